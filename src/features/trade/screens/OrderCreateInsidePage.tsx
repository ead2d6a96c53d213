import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { payTypes, tradeStatus } from '@/core/codes/trade';
import { swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { replyCodes } from '@/core/request/codes';
import type { Envelope } from '@/core/request/endpoint';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { AmountText, Line, OrderCard } from '@/erp/common/order/OrderBlocks';
import { useAddresses } from '@/features/address/shared/useAddresses';
import type { UserAddress } from '@/features/address/types';
import { nonePSAGoodsDetail } from '@/features/market/api';
import type { TradeGoodsItem } from '@/features/market/types';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { KeptRoom } from '@/ui/page/KeptRoom';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { tellNewAmount } from '@/ui/pay/tellNewAmount';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { createOrderInside, orderDetailInside, updateCommercialAddress } from '../api';
import { Receiver } from '../order/blocks';
import { type Choices, GoodsChoices, givenWith } from '../pay/GoodsChoices';
import { BalancePayDialog, TradePayWays } from '../pay/PaySheets';
import { useOrderPrice } from '../pay/useOrderPrice';
import { useTradePay } from '../pay/useTradePay';
import { identPayers } from '../types';

const rowOf = ({ stock_code, ident_type, ident_type_detection }: TradeGoodsItem, { num, added }: Choices) => ({
  stock_code,
  num,
  ident_type: added === 'image' ? identPayers.buyer : Number(Boolean(ident_type)),
  ident_type_detection: added === 'physical' ? identPayers.buyer : Number(Boolean(ident_type_detection)),
});

/** A merchant orders one goods item of the market and pays it. */
export default function OrderCreateInsidePage({ route }: ScreenProps<'OrderCreateInsidePage'>) {
  const { stock_code, liveId } = route.params ?? {};
  const page = usePage();
  const [choices, setChoices] = useState<Choices>({ num: 1 });
  const [payType, setPayType] = useState(0);
  const [balanceSheet, setBalanceSheet] = useState<{ visible: boolean; money: number; address?: UserAddress }>({
    visible: false,
    money: 0,
  });
  /** The order made here, from which choices and for which address: another try pays it rather than making a second. */
  const made = useRef<{ order_no: string; from: string; to: string }>(undefined);

  const goods = useRecord({
    ask: stock_code
      ? () => nonePSAGoodsDetail({ stock_code, source: liveId ? 2 : 1, live_broadcast_id: liveId })
      : undefined,
    focus: true,
  });
  // The seller may add an authentication while the checkout is open.
  if (goods.data && givenWith(goods.data) && (choices.num > 1 || choices.added)) setChoices({ num: 1 });
  const { book, chosen, usual, choose } = useAddresses<'receiver'>();
  // While the sheet asks for the SMS code, the order goes where it was to go when that opened.
  const address = balanceSheet.visible ? balanceSheet.address : (chosen.receiver ?? usual.at(-1));
  const row = goods.data && rowOf(goods.data, choices);
  const price = useOrderPrice(row && { stock_code: [row], broadcast_id: liveId, address_id: address?.id }, goods.loads);

  const showResult = (isPaid: boolean) =>
    swapPage(page, 'PayStatusInsidePage', { status: isPaid ? 0 : 1, order_no: made.current?.order_no });
  const offerOrders = (content?: string) =>
    askUser({
      title: '提示',
      content,
      confirmText: '查看订单',
      confirmColor: colors.accent,
      handleConfirm: () => swapPage(page, 'OrderListInsidePage', { type: 1 }),
    });
  const showOrder = () => swapPage(page, 'OrderDetailInsidePage', { order_no: made.current?.order_no ?? '' });
  const pay = useTradePay(
    { onPaid: () => showResult(true), onUnpaid: () => showResult(false), showOrder },
    {
      isPayable: Boolean(stock_code),
      onChanged(reason) {
        goods.reload();
        offerOrders(reason);
      },
    },
  );

  async function placeOrder(money: number) {
    if (!row || !address) return undefined;
    const from = JSON.stringify(row);
    const to = JSON.stringify(address);
    const last = made.current?.from === from ? made.current : undefined;
    const order = last && (await dataOf(orderDetailInside({ order_no: last.order_no })));
    // An order left unpaid closes by itself, also while its checkout is open.
    if (last && order?.status !== tradeStatus.closed) {
      const { order_no } = last;
      // The order keeps the address that it was made with, also when the address book is corrected.
      const isMoved = last.to !== to;
      if (isMoved && !(await succeed(updateCommercialAddress({ address_id: address.id, order_no })))) return undefined;
      made.current = { order_no, from, to };
      // The seller may have changed the price of the goods or of the order since.
      if (order && order.final_amount_sum !== money) {
        tellNewAmount();
        showOrder();
        return undefined;
      }
      return order_no;
    }
    // The price of a live room ends with it, and giving up an order made there costs the bail. So the buyer has to have
    // seen what it comes to.
    if (liveId) {
      const due = await price.ask();
      if (due === undefined) return undefined;
      if (due !== money || due !== price.shown) {
        tellNewAmount();
        // The SMS code was sent for the old amount.
        pay.sms.setCode('');
        goods.reload();
        return undefined;
      }
    }
    // An authentication that the seller gives stays out: the server takes it from the listing.
    const line = {
      ...row,
      ident_type: row.ident_type === identPayers.seller ? undefined : row.ident_type,
      ident_type_detection:
        row.ident_type_detection !== identPayers.seller
          ? row.ident_type_detection
          : payType === payTypes.balance
            ? undefined
            : 0,
    };
    const reply = await succeed(
      createOrderInside({ address_id: address.id, stock_code: [line], broadcast_id: liveId, loading: true }).catch(
        (failure: Envelope) => {
          if (failure?.code !== replyCodes.unpaidOrder) throw failure;
          offerOrders(failure.message);
          return undefined;
        },
      ),
    );
    const order_no = reply?.data?.order_no;
    if (order_no) made.current = { order_no, from, to };
    return order_no;
  }

  async function submit() {
    if (!address?.id) {
      if (book.hasLoaded) ToastBox.show('请选择收货地址！');
      else book.reload();
      return;
    }
    if (!payType) return ToastBox.show('请选择支付方式！');
    eventWithUserId('Trade.GoodsDetail.SubmitOrder');
    const money = await price.exact();
    if (money === undefined) return;
    if (payType === payTypes.balance) {
      if (!pay.covers(money)) return ToastBox.show('余额不足！');
      if (!pay.sms.isCounting || pay.sms.sentFor !== money) pay.sms.ask(money);
      return setBalanceSheet({ visible: true, money, address });
    }
    const order_no = await placeOrder(money);
    if (!order_no) return;
    if (payType === payTypes.transfer) {
      return swapPage(page, 'CompanyPayView', { orderNo: order_no, shouldNotGoBack: true });
    }
    await pay.byWallet({ order_no, pay_type: payType, final_amount_sum: money, sys_version: '', platform_type: '' });
  }

  const closeSheet = () => setBalanceSheet((sheet) => ({ ...sheet, visible: false }));
  async function payFromBalance() {
    closeSheet();
    const order_no = await placeOrder(balanceSheet.money);
    if (order_no && (await pay.byBalance(order_no, balanceSheet.money))) {
      setBalanceSheet({ ...balanceSheet, visible: true });
    }
  }

  return (
    <PageFrame title="订单支付">
      <RecordView record={goods} also={[book]}>
        {(item) => (
          <>
            <ScrollView style={pay.isBusy && styles.held}>
              <OrderCard onPress={() => choose('receiver')}>
                <KeptRoom>
                  {address ? (
                    <Receiver
                      limit={11}
                      address={{ ...address, receiver: address.name, county: address.area, detail: address.address }}
                    >
                      <Icon name="chevron-right" size={32} color={colors.hint} />
                    </Receiver>
                  ) : (
                    <RecordView isSmall record={book}>
                      <Line style={styles.blank}>
                        <Text style={textStyles.value}>请填写收货地址</Text>
                        <Tag text="填写地址" />
                      </Line>
                    </RecordView>
                  )}
                </KeptRoom>
              </OrderCard>
              <GoodsChoices goods={item} choices={choices} onChange={setChoices}>
                <OrderCard>
                  <TradePayWays pay={pay} money={price.shown ?? 0} payType={payType} onChoose={setPayType} />
                </OrderCard>
              </GoodsChoices>
              <Text style={styles.notice}>支付订单前，请与卖家沟通库存状态和商品成色，避免交易纠纷</Text>
            </ScrollView>
            <BottomBar>
              <Line>
                <AmountText words="实付金额:" fen={price.shown} />
                <MainButton
                  title={pay.isUnsure ? '查看订单' : pay.isChecking ? '支付确认中' : '提交订单'}
                  disabled={pay.isBusy || (!address && book.loading)}
                  style={styles.button}
                  onPress={() => pay.submit(submit)}
                />
              </Line>
            </BottomBar>
          </>
        )}
      </RecordView>
      <BalancePayDialog
        {...balanceSheet}
        sms={pay.sms}
        onClose={closeSheet}
        onTapPay={() => pay.submit(payFromBalance)}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  held: { pointerEvents: 'none' },
  blank: { height: scaleSizeW(64) },
  notice: { ...textStyles.caption, margin: scaleSizeW(24), color: colors.danger, textAlign: 'center' },
  button: { width: scaleSizeW(280) },
});
