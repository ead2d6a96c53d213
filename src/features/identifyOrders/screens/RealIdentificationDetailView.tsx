/*
 * Shows one order for which the item travels to the experts and back, and lets the user pay,
 * cancel, send it or correct the parcel number. The screen loads the order and keeps a clock;
 * realStateAt turns the two into the status and the time left, and Order works from these. Order
 * asks for the traces of both parcels and shows the one that fits the current stage. Steps that
 * change the order end in a reload, in closing the page or on another page.
 */
import { useState } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { CancelReasonSheet } from '@/features/identify/shared/CancelReasonSheet';
import { queryLogisticInfo } from '@/features/trade/api';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { PullDown } from '@/ui/list/PullDown';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useWatch } from '@/ui/page/useWatch';
import { unlessPaying } from '@/ui/pay/earlierPayments';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { cancelRealOrder, getRealOrderDetail } from '../api';
import { BoundGoods } from '../BoundGoods';
import { itemOrderStatus } from '../codes';
import { verdictTexts } from '../image/rules';
import {
  isJudged,
  openLetter,
  payRealOrder,
  realStateAt,
  realStates,
  sendCommodity,
  timedRealOrder,
} from '../physical/states';
import { clockText, useCountdownClock } from '../shared/deadline';
import { NumberRow, OrderItem, orderLayout, Yuan } from '../shared/OrderParts';
import { ContactCard, ParcelSteps, type ParcelTrace } from '../shared/parcel';
import { RecommandEntryView } from '../shared/RecommandEntryView';
import { StateBanner, type StateLook, stateLook, verdictLook } from '../shared/Verdict';
import type { RealOrder } from '../types';

/**
 * One object for the three statuses that look the same to the user while the item is being judged.
 */
const judging = { look: stateLook('scan-search'), text: '您的物品平台已经签收，正在鉴定中' };
/**
 * Look and text by status, for those that bannerOf handles neither as unpaid nor as judged. The
 * titles come from realStates.
 */
const banners: Record<number, { look: StateLook; text: string }> = {
  35: { look: stateLook('package', 'warning'), text: '订单已付款，请尽快发货' },
  1: { look: stateLook('truck'), text: '您的物品已发货，请等待平台签收' },
  2: judging,
  3: judging,
  8: judging,
  16: { look: stateLook('ban', 'grey'), text: '' },
  40: { look: stateLook('ban', 'grey'), text: '订单已关闭' },
};

/**
 * The order of the tests decides: unpaid shows the countdown, a status not yet judged uses the
 * table, a parcel on its way back hides the verdict, and only then is the verdict itself the
 * title.
 */
function bannerOf({ shipping_status, appraisal_result }: RealOrder, status: number, left?: number) {
  const title = realStates[status];
  if (status === itemOrderStatus.unpaid)
    return { title, look: stateLook('wallet', 'warning'), text: `${clockText(left)}后自动关闭` };
  // Spreading an undefined entry adds nothing, so a status outside the table yields its title
  // alone.
  if (!isJudged(status)) return { title, ...banners[status] };
  // Checked before the verdict: once the item has been sent back, the banner speaks of the parcel,
  // and the result is left to the stamp and the letter.
  if (shipping_status)
    return { title: '已回寄', look: stateLook('package-check', 'success'), text: '平台已回寄鉴定物品' };
  return {
    title: verdictTexts[appraisal_result] ?? '无结果',
    look: verdictLook(appraisal_result),
    text: '物品已完成鉴定',
  };
}

/**
 * Follows one parcel. It is called for the outgoing and the returning one alike, and has to be
 * called for both on every render because it uses hooks.
 */
function useTrace(renewOn: number, tracking_code?: string, shipping_code?: string, phone?: string) {
  const ask =
    tracking_code && shipping_code && phone
      ? () => queryLogisticInfo({ tracking_code, shipping_code, phone })
      : undefined;
  // No request is built until number, courier code and phone are all there. An order that hasn't
  // been sent back therefore asks nothing for its return parcel.
  const trace = useRecord({
    ask,
    of: [tracking_code, shipping_code],
    renewOn,
    isQuiet: true,
    // Evens out the entries for ParcelSteps: time goes before ftime, and a missing time or context
    // becomes an empty string. Missing data stays undefined and isn't turned into an empty list.
    read: ({ data }): ParcelTrace => ({
      data: data?.map(({ time, ftime, context = '' }) => ({ time: time ?? ftime ?? '', context })),
    }),
  });
  // The number is returned beside the trace, so its row can be shown even when the missing phone
  // or courier code prevents a request.
  return { number: tracking_code, trace };
}

/** One order for which the item itself is sent in: paying it, following the parcels, the opinion letter. */
export default function RealIdentificationDetailView({ route }: ScreenProps<'RealIdentificationDetailView'>) {
  const id = route.params?.order_id;
  const record = useRecord({
    ask: id ? () => getRealOrderDetail({ id }) : undefined,
    of: [id],
    read: timedRealOrder,
    focus: true,
  });
  // The same reload serves payments reported here and, as onChanged, the actions inside Order.
  useOthersPaid(record.reload);
  // The server may hear of a payment later than the app does.
  useWatch(record, record.data?.status === itemOrderStatus.unpaid);
  // Status and time left are worked out from this one value, so the banner and the buttons agree
  // with each other on each render.
  const now = useCountdownClock([record.data]);
  return (
    <PageFrame title="订单详情">
      <RecordView record={record}>
        {(order) => (
          <Order
            order={order}
            loads={record.loads}
            onChanged={record.reload}
            {...realStateAt(order, now)}
            refresh={<PullDown refreshing={record.pulling} onRefresh={record.pull} />}
          />
        )}
      </RecordView>
    </PageFrame>
  );
}

/**
 * Status and left come from realStateAt and not straight from the order, which is why they are
 * separate props.
 */
interface OrderProps {
  order: RealOrder;
  /**
   * Passed on to both traces as renewOn, which ties them to the loading of the order.
   */
  loads: number;
  onChanged: () => unknown;
  /**
   * Use this one inside Order, not order.status: it also takes the clock into account.
   */
  status: number;
  /**
   * Only the banner of an unpaid order reads it, as the time until the order closes.
   */
  left?: number;
  refresh: ScrollViewProps['refreshControl'];
}

function Order({ order, loads, onChanged, status, left, refresh }: OrderProps) {
  const page = usePage();
  const { server, merchant_goods_stock: stock, category_id } = order;
  // One value for both sheets, so at most one of them can be open.
  const [sheet, setSheet] = useState<'cancel' | 'trace'>();
  const out = useTrace(loads, order.send_out_shipment_number, order.send_out_code, order.send_out_phone);
  const back = useTrace(loads, order.send_back_shipment_number, order.send_back_code, order.send_back_phone);
  const isSent = status === itemOrderStatus.sent;
  // Both conditions are needed: a judged item whose shipping_status is 0 or missing is still with
  // the experts, and the page keeps to the outgoing parcel.
  const isBack = isJudged(status) && order.shipping_status > 0;
  const leg = isBack ? back : out;
  // The bound goods' brand wins; with || an id of 0 also gives way to the order's own brand.
  const brand_id = stock?.brand_id || order.brand?.id;
  // Others than members pay the full fee, and a card leaves nothing to pay.
  const isMemberPrice = server && order.payment_paid === server.service_member_price;
  // With a fee of 10000, a member price of 8000 and 8000 paid, this is 2000, shown as a negative
  // amount. If 10000 or 0 was paid, it is 0 and the row is left out.
  const discount_deduct = isMemberPrice ? server.appraisal - server.service_member_price : 0;
  // Closes a sheet only if it is the one shown, so a late close of the cancel sheet can't shut the
  // parcel steps opened since.
  const hide = (name: typeof sheet) => setSheet((shown) => (shown === name ? undefined : shown));

  // SendCommercialView tells a correction from a first sending by whether senderid is defined. The
  // -1 keeps it defined for an order without a return address.
  const modifyLogistic = () =>
    sendCommodity(page, order, {
      senderid: order.send_back?.id ?? -1,
      logisticcode: order.send_out_code,
      logisticOrderNo: order.send_out_shipment_number,
    });
  // Asks for the steps anew on each opening, as the parcel may have moved since the page loaded.
  const showLogisticListAction = () => {
    leg.trace.reload();
    setSheet('trace');
  };
  // On a refusal the reload brings in the order's real status and the page stays open. On success
  // the sheet is closed first and then the page, without a reload.
  const cancelAPIAction = useLockFn(async (cancel_reason: string) => {
    // An order that was paid or closed elsewhere can't be cancelled.
    if (!(await succeed(cancelRealOrder({ id: order.id, cancel_reason })))) return onChanged();
    hide('cancel');
    closePage(page);
  });

  // The cancel sheet is tied to the unpaid status as well as to its own state, so it disappears if
  // the order is paid or times out while it is open. The amount is labelled as paid once there is
  // a pay_time and as due while unpaid; an order closed without payment has no such row. A judged
  // order without a result is stamped 3, but a result of 0 is kept, because ?? replaces only null
  // and undefined.
  return (
    <>
      <ScrollView contentContainerStyle={orderLayout.content} refreshControl={refresh}>
        <StateBanner {...bannerOf(order, status, left)}>
          {(isSent || isJudged(status)) && (
            <View style={[orderLayout.buttons, styles.middle]}>
              {isSent && <MainButton isSmall kind="outlined" title="修改物流单号" onPress={modifyLogistic} />}
              {isJudged(status) && (
                <MainButton
                  isSmall
                  kind={isBack ? 'outlined' : 'blue'}
                  title="鉴定意见书"
                  onPress={() => openLetter(page, order)}
                />
              )}
              {(isSent || isBack) && <MainButton isSmall title="查看物流" onPress={showLogisticListAction} />}
            </View>
          )}
        </StateBanner>
        <View style={card}>
          <OrderItem
            image={order.brand?.logo}
            brand={order.brand?.name}
            category={order.category || '箱包'}
            note={server?.service_name}
            stamp={isJudged(status) ? (order.appraisal_result ?? 3) : undefined}
          />
        </View>
        {stock?.stock_code && !stock.deleted_at ? <BoundGoods stock_code={stock.stock_code} /> : null}
        {order.send_back?.name ? <ContactCard title="回寄地址" contact={order.send_back} /> : null}
        <View style={card}>
          <NumberRow number={order.order_no} />
          <FactRow label="下单时间" value={order.created_at || '--'} />
          <FactRow label="支付时间" value={order.pay_time || '--'} />
          {out.number ? <FactRow label="寄出单号" value={out.number} /> : null}
          {back.number ? <FactRow label="回寄单号" value={back.number} /> : null}
          <FactRow label="鉴定费" value={<Yuan fen={server?.appraisal} />} />
          {discount_deduct > 0 && <FactRow label="会员优惠" value={<Yuan fen={-discount_deduct} />} />}
          {order.pay_time || status === itemOrderStatus.unpaid ? (
            <FactRow label={order.pay_time ? '实付款' : '应付款'} value={<Yuan isMain fen={order.payment_paid} />} />
          ) : null}
        </View>
        {brand_id && category_id ? (
          <RecommandEntryView
            category_id={category_id}
            brand_id={brand_id}
            series_id={stock?.p_series_id}
            shape_id={stock?.series_id}
            ci_type={order.appraisal_classify?.id}
            suggest_type={3}
          />
        ) : null}
      </ScrollView>
      {status === itemOrderStatus.unpaid && (
        <BottomBar style={orderLayout.buttons}>
          <MainButton
            kind="outlined"
            title="取消订单"
            style={orderLayout.wide}
            onPress={() => unlessPaying({ kind: 'item', id: order.id }, onChanged, () => setSheet('cancel'))}
          />
          <MainButton title="去付款" style={orderLayout.wide} onPress={() => payRealOrder(page, order)} />
        </BottomBar>
      )}
      {status === itemOrderStatus.toSend && (
        <BottomBar>
          <MainButton title="去发货" onPress={() => sendCommodity(page, order)} />
        </BottomBar>
      )}
      <CancelReasonSheet
        visible={sheet === 'cancel' && status === itemOrderStatus.unpaid}
        onClose={() => hide('cancel')}
        onConfirm={cancelAPIAction}
      />
      <ParcelSteps visible={sheet === 'trace'} number={leg.number} trace={leg.trace} onClose={() => hide('trace')} />
    </>
  );
}

const styles = StyleSheet.create({ middle: { marginTop: scaleSizeW(12) } });
