import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { knownShopId, SessionStore } from '@/core/account/session';
import { awaitedBy, payTypes, tradeStatus } from '@/core/codes/trade';
import { openPage, skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { PullDown } from '@/ui/list/PullDown';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useWatch } from '@/ui/page/useWatch';
import { unlessPaying } from '@/ui/pay/earlierPayments';
import { PayNote } from '@/ui/pay/PayNote';
import { orderDetailInside, specialPageRead } from '../api';
import { NoteBar } from '../order/blocks';
import { mainOffers, OrderButtons } from '../order/OrderButtons';
import { Amounts, Delivery, GoodsCard, OrderInfo } from '../order/sections';
import { showNotice, useOrderActions } from '../order/useOrderActions';
import { BalancePayDialog, PayTypeDialog } from '../pay/PaySheets';
import { useTradePay } from '../pay/useTradePay';
import { detailTitles, type Offer, offersOf, paidOrder, rowOf } from '../rules';
import type { TradeOrder } from '../types';

const identRules =
  '确认收货后3天内，可在订单中发起在线图片鉴定，无需再次付费。请按示例拍摄清晰的鉴定点，鉴定师需要时会请您补图。鉴定结论仅针对所提交的图片；如对商品有异议，请在此期间提交申诉或联系客服。';

const sideOffers: Offer[] = [
  '申诉',
  '查看申诉',
  '取消订单',
  '修改物流信息',
  '延迟收货',
  '验货报告',
  '鉴定信息',
  '去鉴定',
];

/** By status: which of an order's notices count as read once it has been seen. */
const noticeKinds: Record<number, number> = {
  [tradeStatus.received]: 4,
  [tradeStatus.settled]: 4,
  [tradeStatus.closed]: 5,
};

function markRead({ order_no, status }: TradeOrder) {
  const special_message_type = noticeKinds[status];
  if (special_message_type) dataOf(specialPageRead({ order_num: order_no, special_message_type }));
}

/** One trade order, for its buyer or its seller, with all that can be done to it. */
export default function OrderDetailInsidePage({ route, navigation }: ScreenProps<'OrderDetailInsidePage'>) {
  const { order_no = '', isPay = false, callback } = route.params ?? {};
  const page = usePage();
  /** Staff buy for their shop, so as users they are no buyers. */
  const [viewer, setViewer] = useState<{ shopId?: number; userId?: number | false | null }>({});
  const [isChoosing, setIsChoosing] = useState(isPay);
  const [isAskingCode, setIsAskingCode] = useState(false);
  const [chosen, setChosen] = useState<number>();

  async function getOrderDetail() {
    const userId = (await SessionStore.isBoss()) && (await SessionStore.getUserID());
    setViewer({ shopId: await knownShopId(), userId });
    return orderDetailInside({ order_no });
  }
  const record = useRecord({
    ask: order_no ? getOrderDetail : undefined,
    of: [order_no],
    focus: true,
    onLoaded: markRead,
  });
  const order = record.data;
  // A buyer may have no shop, or have opened one since: then only the user tells who has bought.
  const isSale = order?.buy_user_shop?.id !== viewer.shopId && order?.buy_user?.id !== viewer.userId;
  const money = order?.final_amount_sum ?? 0;
  const offers = order && offersOf(order, isSale);
  const isPayable = Boolean(offers?.去付款);
  // The way from a payment leads here, and the server may hear of it later than the app does.
  useWatch(record, order?.status === tradeStatus.unpaid);

  function refreshData() {
    callback?.();
    return record.reload();
  }
  function showResult(isPaid: boolean) {
    refreshData();
    openPage(page, 'PayStatusInsidePage', { status: isPaid ? 0 : 1, order_no, isReturn: true });
  }
  const pay = useTradePay(
    { onPaid: () => showResult(true), onUnpaid: () => showResult(false), reload: refreshData },
    {
      isPayable,
      onChanged(reason) {
        ToastBox.show(reason);
        refreshData();
      },
    },
  );
  const payType = chosen ?? (pay.covers(money) && pay.isOffered(payTypes.balance) ? payTypes.balance : 0);

  const { actions, overlay } = useOrderActions({
    isSale,
    isDetail: true,
    onChanged: refreshData,
    onPay: () => pay.submit(() => setIsChoosing(true)),
  });

  async function payOrder() {
    if (payType === payTypes.balance && (rowOf(order)?.change_price_total ?? 0) >= 1) {
      return ToastBox.showTop('订单金额已修改，无法使用余额支付，请使用其他支付方式！');
    }
    setIsChoosing(false);
    if (payType === payTypes.transfer) return skipPage(page, 'CompanyPayView', { orderNo: order_no });
    if (payType !== payTypes.balance) return pay.byWallet({ order_no, pay_type: payType, final_amount_sum: money });
    setIsAskingCode(true);
    if (pay.sms.isCounting) return;
    pay.sms.setCode('');
    pay.sms.ask(money);
  }

  function showOrder() {
    setIsChoosing(false);
    refreshData();
  }
  /** Asks here, as a bank transfer is paid on another screen, and the balance only after an SMS code. */
  const askToPay = () => order && unlessPaying(paidOrder(order), showOrder, () => pay.submit(payOrder));

  async function payFromBalance() {
    setIsAskingCode(false);
    if (await pay.byBalance(order_no, money)) setIsAskingCode(true);
  }

  // A seller can cancel an order that hasn't been shipped, but only here, not on its card.
  const isOffered = (name: Offer) =>
    offers?.[name] || (name === '取消订单' && isSale && (order?.status ?? tradeStatus.shipped) <= tradeStatus.toShip);
  const buttons = order
    ? [...sideOffers, ...mainOffers]
        .filter(isOffered)
        .map((name) => ({ title: name, onPress: () => actions[name](order) }))
    : [];

  return (
    <PageFrame
      title={order ? detailTitles[order.status] : ''}
      goBack={() => (navigation.canGoBack() ? navigation.goBack() : swapPage(page, 'Tabbar'))}
      rightTitle={rowOf(order)?.ident_service_type ? '鉴定规则' : undefined}
      rightAction={() => showNotice('在线图片鉴定规则', identRules)}
    >
      <RecordView record={record}>
        {(data) => (
          <ScrollView
            contentContainerStyle={styles.content}
            refreshControl={<PullDown refreshing={record.pulling} onRefresh={record.pull} />}
          >
            {data.status !== tradeStatus.received && <NoteBar isSale={isSale} />}
            {(isPayable || offers?.修改支付凭证) && (
              <PayNote isCard awaited={awaitedBy(data)} deadline={data.close_auto_time} onEnd={refreshData} />
            )}
            <Delivery order={data} isSale={isSale} loads={record.loads} onChanged={refreshData} />
            <GoodsCard order={data} isSale={isSale}>
              <Amounts order={data} isSale={isSale} />
            </GoodsCard>
            <OrderInfo order={data} isSale={isSale} />
          </ScrollView>
        )}
      </RecordView>
      {buttons.length > 0 && (
        <BottomBar>
          <OrderButtons buttons={buttons} isLarge={buttons.length <= 2} />
        </BottomBar>
      )}
      {overlay}
      <PayTypeDialog
        visible={isChoosing && isPayable}
        pay={pay}
        money={money}
        payType={payType}
        onChoose={setChosen}
        onClose={() => isPayable && setIsChoosing(false)}
        onTapPay={askToPay}
      />
      <BalancePayDialog
        visible={isAskingCode && isPayable}
        sms={pay.sms}
        money={money}
        onClose={() => setIsAskingCode(false)}
        onTapPay={() => pay.submit(payFromBalance)}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(24) },
});
