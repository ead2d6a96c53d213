/*
 * Shows a testing order and offers the actions its current status allows: paying, cancelling,
 * handing over, choosing a return address, entering a tracking number, reading the report and
 * confirming receipt. The outer component loads the order and works out status and countdown from
 * the order and a ticking clock; Order draws them and acts on them. Actions go to the server and
 * then reload the record, so the new state comes from the order and isn't guessed locally. Payment
 * has its own path through usePayment and a panel that may be offered again.
 */
import { useIsFocused } from '@react-navigation/native';
import { compact } from 'es-toolkit/array/compact';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { inspectionStatus } from '@/core/codes/inspection';
import { isOneOf } from '@/core/codes/isOneOf';
import { buildSettings } from '@/core/config';
import { useLockFn } from '@/core/lock';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useComeBack } from '@/core/navigation/useComeBack';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { ServiceDialog } from '@/features/chat/shared/ServiceDialog';
import { useCountdownClock } from '@/features/identifyOrders/shared/deadline';
import { NumberRow, OrderItem, orderLayout, Yuan } from '@/features/identifyOrders/shared/OrderParts';
import { ContactCard, postalOf } from '@/features/identifyOrders/shared/parcel';
import { StateBanner, type StateLook, stateLook, verdictLook } from '@/features/identifyOrders/shared/Verdict';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { PullDown } from '@/ui/list/PullDown';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { useRecord } from '@/ui/page/useRecord';
import { useWatch } from '@/ui/page/useWatch';
import { earlierPayments, unlessPaying } from '@/ui/pay/earlierPayments';
import { usePayment } from '@/ui/pay/usePayment';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import {
  cancelDetectionShipment,
  cancelOrderDetection,
  getDetectionOrderDetail,
  postConfirmReceipt,
  updateDetectionAddress,
  updateDetectionTracking,
} from '../api';
import { paidOrder, payDetection } from '../order/DetectionPayWays';
import { ParcelCard } from '../order/ParcelCard';
import { PayPanel } from '../order/PayPanel';
import { detectionStateAt, detectionStates, stampOf, timedDetection } from '../order/states';
import type { DetectionOrder, DetectionPayType } from '../types';

/**
 * Look and optional line of text per status. A countdown, when there is one, takes the place of
 * the text. The unpaid and hand-over states have no text of their own, so without a countdown
 * their banner has only a title.
 */
const banners: Record<number, [look: StateLook, text?: string]> = {
  [inspectionStatus.unpaid]: [stateLook('wallet', 'warning')],
  [inspectionStatus.toHandOver]: [stateLook('package', 'warning')],
  [inspectionStatus.pickupBooked]: [stateLook('clock'), '请保持电话畅通，等待快递员上门取件'],
  [inspectionStatus.onItsWay]: [stateLook('truck'), '物品正在寄往检测中心'],
  [inspectionStatus.received]: [stateLook('package-check'), '检测中心已签收，正在排队检测'],
  [inspectionStatus.inWork]: [stateLook('microscope'), '鉴定师正在检测您的物品'],
  [inspectionStatus.tested]: [stateLook('file-check', 'success'), '检测已完成'],
  [inspectionStatus.toSendBack]: [stateLook('file-check', 'success'), '检测已完成，物品即将寄回'],
  [inspectionStatus.sentBack]: [stateLook('truck', 'success'), '物品已寄回，请当面验收'],
  [inspectionStatus.completed]: [stateLook('circle-check', 'success'), '感谢您使用Quor检测'],
  [inspectionStatus.closed]: [stateLook('ban', 'grey'), '订单已关闭'],
};

/** Traded goods that have passed go on to their buyer, not back to the seller who looks at this. */
const tradedTexts: Record<number, { title?: string; text: string }> = {
  [inspectionStatus.toSendBack]: { text: '检测已完成' },
  [inspectionStatus.sentBack]: { title: '已寄出', text: '物品已从检测中心寄出' },
};

/** One order of the testing service, from paying it to getting the item back. */
export default function QORealIdentificationDetailView({
  route: { params },
}: ScreenProps<'QORealIdentificationDetailView'>) {
  const id = params?.order_id;
  const [showService, setShowService] = useState(false);
  const record = useRecord({
    ask: id ? () => getDetectionOrderDetail({ id }) : undefined,
    of: [id],
    read: timedDetection,
    focus: true,
  });
  // Feeds detectionStateAt below, so status and countdown are worked out afresh from the order and
  // the time on every render.
  const now = useCountdownClock([record.data]);
  // Any type other than the exact string 'merchat', a missing one included, counts as the user's
  // own order. The same spelling is passed to the hand-over screen further down, and the two must
  // stay alike.
  return (
    <PageFrame title="订单详情" rightIcon="headset" rightAction={() => setShowService(true)}>
      <RecordView record={record}>
        {(order) => (
          <Order
            order={order}
            record={record}
            isOwn={params?.type !== 'merchat'}
            isShowPay={params?.isShowPay}
            {...detectionStateAt(order, now)}
          />
        )}
      </RecordView>
      <ServiceDialog visible={showService} onClose={() => setShowService(false)} />
    </PageFrame>
  );
}

interface OrderProps {
  order: DetectionOrder;
  /**
   * The data type is unknown because Order reads the order from its own prop; the record serves
   * for reloading, pulling and watching.
   */
  record: LoadedRecord<unknown>;
  /**
   * Comes from detectionStateAt, so use this value for decisions about what to show or allow.
   */
  status: number;
  countdown?: string;
  /** False for the goods of a trade order, which decides about its end; the way to the centre is still the seller's. */
  isOwn: boolean;
  isShowPay?: boolean;
}

/**
 * Draws the order and holds its actions. The payment panel is wanted while categoryshow is true,
 * but it is visible only if the order is also unpaid, the screen is focused and no payment is
 * busy.
 */
function Order({ order, record, status, countdown, isOwn, isShowPay = false }: OrderProps) {
  const { reload, pull, pulling, loads } = record;
  const page = usePage();
  const { id, order_no, payment_paid } = order;
  // A status without an entry leaves both undefined instead of failing on the destructuring.
  const [look, text] = banners[status] ?? [];
  // Keeps the payment panel from staying open over another screen that has been opened on top of
  // this one.
  const isFocused = useIsFocused();
  // The server may hear of a payment later than the app does.
  useWatch(record, status === inspectionStatus.unpaid);
  // The route's wish counts only as the starting value; from then on the buttons, the panel and
  // offerAgain set it.
  const [categoryshow, setCategoryshow] = useState(isShowPay);
  /** Opened for paying, the screen offers that again, unless an earlier payment may still arrive. */
  const offerAgain = async () => setCategoryshow(isShowPay && (await earlierPayments(paidOrder(id))).length === 0);
  useComeBack(offerAgain);
  // Closed is left out on purpose of the checks below: without isTested, a closed order could pass
  // the plain comparison with sentBack that decides about the return parcel.
  const isTested = isOneOf(status, [
    inspectionStatus.tested,
    inspectionStatus.toSendBack,
    inspectionStatus.sentBack,
    inspectionStatus.completed,
  ]);
  // The overall picture comes first, and compact drops it when it is missing, so the grid gets no
  // empty tile. The fallback to an empty list is needed because spreading null or undefined into
  // an array throws.
  const idenP = compact([order.positive_overall_image, ...(order.other_images ?? [])]);

  // Returns the promise of the reload so that the payment by cards below stays busy until the
  // order has been read again.
  const paySuccess = () => {
    ToastBox.show('支付成功');
    return reload();
  };
  const payment = usePayment(page, {
    reload,
    onlyFocused: true,
    onPaid: paySuccess,
    // The reload isn't awaited, so offerAgain runs beside it. If the screen wasn't opened for
    // paying, offerAgain just leaves the panel closed.
    onUnpaid() {
      ToastBox.show('用户取消支付');
      reload();
      offerAgain();
    },
  });
  const payForRealIdentityAction = (pay_type: DetectionPayType) =>
    payment.submit(async () => {
      // The panel is hidden during payment anyway because of isBusy. Clearing the flag keeps it
      // from popping up again when the payment ends, unless offerAgain decides so.
      setCategoryshow(false);
      const outcome = await payDetection(payment, { id, pay_type, payment_paid });
      // Cards settle the order without a separate payment callback here, so success is handled
      // directly.
      if (outcome === 'byCards') await paySuccess();
      // The order may have been paid or closed elsewhere.
      else if (!outcome) {
        // The order is read before the panel is offered again: if it turns out to be paid or
        // closed, the panel isn't rendered, whatever the flag says.
        await reload();
        await offerAgain();
      }
    });

  // Whatever the answer was, the order itself tells what has become of it.
  const change = useLockFn(async (call: () => Promise<Reply<unknown>>) => {
    await succeed(call());
    await reload();
  });
  // Builds a press handler and asks nothing yet. The request is made only once the user confirms,
  // and it goes through change, so it shares that lock with the other changes to the order.
  const confirmed = (content: string, call: () => Promise<Reply<unknown>>) => () =>
    askUser({ content, handleConfirm: () => change(call) });
  // An order waiting to be handed over has been paid, so its question also mentions the refund;
  // for an unpaid one that sentence would be wrong.
  const askToCancel = confirmed(
    status === inspectionStatus.toHandOver ? '确定取消订单吗？已付的费用将原路退回。' : '确定取消订单吗？',
    () => cancelOrderDetection({ id, loading: true }),
  );
  // While the order is unpaid, an earlier payment might still go through, so the question is
  // passed to unlessPaying instead of being asked directly. A paid order has no such doubt.
  const cancelAPIAction = () =>
    status === inspectionStatus.unpaid ? unlessPaying(paidOrder(id), reload, askToCancel) : askToCancel();
  // Cancels the courier's visit, not the order. This call, the address change and the tracking
  // number identify the order by order_no, while cancelling the order and confirming receipt use
  // its id.
  const cancelAPISend = confirmed('确定取消上门取件吗？取消后可以重新发货。', () =>
    cancelDetectionShipment({ order_no, loading: true }),
  );
  const confirmReceipt = confirmed('确认已收到寄回的物品吗？', () => postConfirmReceipt({ id, loading: true }));
  // The address list gets a callback. Picking an entry there converts it with postalOf, sends it
  // and reloads this order, with no further question.
  const chooseReturn = () =>
    skipPage(page, 'AddressListView', {
      fetchAddress: (address) =>
        change(() => updateDetectionAddress({ order_no, ...postalOf(address), loading: true })),
    });
  const updateNumber = (shipment_number: string) =>
    change(() => updateDetectionTracking({ order_no, shipment_number, loading: true }));

  // Every condition must yield a real boolean, since the filter removes exactly false: a 0 or
  // undefined would slip through and break the destructuring in the bottom bar. For an own order
  // that was sent back with result 1, this gives the report as an outlined button and the receipt
  // confirmation as the blue one; for a trade order the report alone remains, in blue.
  const buttons = [
    isOwn &&
      (status === inspectionStatus.unpaid || status === inspectionStatus.toHandOver) && {
        title: '取消订单',
        onPress: cancelAPIAction,
      },
    status === inspectionStatus.unpaid && { title: '去付款', isMain: true, onPress: () => setCategoryshow(true) },
    status === inspectionStatus.toHandOver && {
      title: '去发货',
      isMain: true,
      // The type is carried along so that the detail screen shown after sending still knows
      // whether this is a trade order.
      onPress: () => skipPage(page, 'QOSendCommercialView', { order_id: id, type: isOwn ? 'mine' : 'merchat' }),
    },
    status === inspectionStatus.pickupBooked && { title: '取消取件', onPress: cancelAPISend },
    // What the centre couldn't take is sent back without a result.
    isTested &&
      order.appraisal_result > 0 && {
        title: '查看检测报告',
        isMain: !(isOwn && status === inspectionStatus.sentBack),
        onPress: () => skipPage(page, 'IdenReport', { order_no }),
      },
    isOwn && status === inspectionStatus.sentBack && { title: '确认收货', isMain: true, onPress: confirmReceipt },
  ].filter((button) => button !== false);

  // Several parts compare status by size, so they rely on the codes rising in the order of the
  // process. The banner shows the verdict's look until the item is sent back. The traded texts are
  // spread last and so override title and text; toSendBack has no title there and keeps the usual
  // one. The return address can be changed after the hand-over step and before the item is sent
  // back.
  return (
    <>
      <ScrollView
        contentContainerStyle={orderLayout.content}
        refreshControl={<PullDown refreshing={pulling} onRefresh={pull} />}
      >
        <StateBanner
          look={isTested && status < inspectionStatus.sentBack ? verdictLook(order.appraisal_result) : look}
          title={detectionStates[status === inspectionStatus.tested ? inspectionStatus.toSendBack : status]}
          text={countdown ?? text}
          {...(!isOwn && tradedTexts[status])}
        />
        {(status === inspectionStatus.onItsWay ||
          (status >= inspectionStatus.sentBack && isTested && order.return_tracking_number)) && (
          <ParcelCard order={order} loads={loads} onNumber={updateNumber} />
        )}
        {status === inspectionStatus.pickupBooked && order.pickup_time_str ? (
          <View style={card}>
            <FactRow label="预计上门取件" value={order.pickup_time_str} />
          </View>
        ) : null}
        <View style={orderLayout.card}>
          <OrderItem
            image={order.brand_logo}
            brand={order.brand_name}
            category={order.category_name}
            note={order.service_name}
            stamp={isTested ? stampOf(order) : undefined}
          />
          <PhotoGrid urls={idenP} columns={4} largeOf={(url) => `${url}?x-oss-process=style/preview-iden`} />
        </View>
        {isOneOf(status, [inspectionStatus.toHandOver, inspectionStatus.pickupBooked, inspectionStatus.onItsWay]) && (
          <ContactCard title="寄往" contact={buildSettings.inspectionCentre} copied="平台收货信息已复制" />
        )}
        {order.return && (
          <ContactCard
            title="回寄地址"
            contact={order.return}
            onChoose={
              status > inspectionStatus.toHandOver && status < inspectionStatus.sentBack ? chooseReturn : undefined
            }
          />
        )}
        <View style={card}>
          <NumberRow number={order_no} />
          <FactRow label="下单时间" value={order.created_at} />
          <FactRow label="支付时间" value={order.pay_time} />
          <FactRow label="鉴定费" value={<Yuan sign="¥" fen={order.original_price} />} />
          {order.pay_time || status === inspectionStatus.unpaid ? (
            <FactRow label={order.pay_time ? '实付款' : '应付款'} value={<Yuan isMain sign="¥" fen={payment_paid} />} />
          ) : null}
        </View>
      </ScrollView>
      {buttons.length > 0 && (
        <BottomBar style={orderLayout.buttons}>
          {buttons.map(({ title, isMain, onPress }) => (
            <MainButton
              key={title}
              title={title}
              kind={isMain ? 'blue' : 'outlined'}
              disabled={payment.isBusy}
              style={orderLayout.wide}
              onPress={onPress}
            />
          ))}
        </BottomBar>
      )}
      {status === inspectionStatus.unpaid && (
        <PayPanel
          order={order}
          visible={isFocused && categoryshow && !payment.isBusy}
          onClose={() => setCategoryshow(false)}
          onPay={payForRealIdentityAction}
        />
      )}
    </>
  );
}
