import { inspectionStatus } from '@/core/codes/inspection';
import { type TradePayType, tradeStatus } from '@/core/codes/trade';
import { type Call, refuseUnless } from '../answer';
import { chatNameOf, hostNameOf, notify, postMessage } from '../chat/records';
import { aMoment, later } from '../clock';
import { event } from '../events';
import { found, records } from '../records';
import { needRight, ownerIdOf } from '../standing';
import type { World } from '../world';
import { markClosed, markInspected, markPaid, markReceived, type Order, sellerIdOf } from './book';
import { makeSampleOrders, type SampleName, sampleId } from './samples';

export { type Order, serviceRate, takeHomeOf } from './book';

/** All trade orders, the oldest first. */
export const tradeOrders = records(makeSampleOrders, { early: true });

export const orderPaid = event<Order>();

export const isBuyer = (call: Call, order: Order) => order.buyer_id === ownerIdOf(call);
export const isSeller = ({ session }: Call, order: Order) => order.goods.shop_id === session.shopId;
const isParty = (call: Call, order: Order) => isBuyer(call, order) || isSeller(call, order);

/** An order in which the asker has that role, or a refusal. */
export const ownOrder = (call: Call, key: { order_no?: string; id?: number }, hasRole = isParty) =>
  found(
    tradeOrders(call.world).find((one) => (one.order_no === key.order_no || one.id === key.id) && hasRole(call, one)),
    '订单不存在',
  );

/** An order that the asker has bought, to do something about it: for that, staff need the right to buy. */
export function ownPurchase(call: Call, key: { order_no?: string; id?: number }) {
  needRight(call, 'trade_buy_goods');
  return ownOrder(call, key, isBuyer);
}

/** For tests and pictures. The owner has bought it from the peer; those named "sold…" went the other way. */
export const sampleOrder = (world: World, name: SampleName) =>
  found(tradeOrders(world)[sampleId(name) - 1], '订单不存在');

export function tell(world: World, order: Order, whom: 'buyer' | 'seller', title: string) {
  notify(world, whom === 'buyer' ? order.buyer_id : sellerIdOf(world, order), {
    title,
    content: `${order.goods.goods_title}（订单 ${order.order_no}）`,
    message_type: 2,
    route: 'OrderDetailInsidePage',
    setup: { order_no: order.order_no },
  });
}

export const daySeconds = 24 * 3600;

/** To be called once the money lies in the order's escrow. */
export function confirmPayment(world: World, order: Order, pay_type: TradePayType) {
  markPaid(world, order, pay_type);
  tell(world, order, 'seller', '买家已付款，请尽快发货');
  postMessage(world, {
    from: chatNameOf(order.buyer_id),
    to: hostNameOf(world, sellerIdOf(world, order)),
    body: { type: 'card', card: { cmd: 'Trade', order_no: order.order_no } },
  });
  orderPaid.tell(world, order);
}

/** An order stays open three more days, for an appeal or its authentication by photos. */
export function receive(world: World, order: Order) {
  markReceived(world, order);
  tell(world, order, 'seller', '买家已确认收货');
  later(3 * daySeconds, () => {
    order.status = tradeStatus.settled;
  });
}

export function awaitReceipt(world: World, order: Order) {
  tell(world, order, 'buyer', '您购买的商品已发货');
  receiveInTime(world, order);
}

/** A parcel counts as received after a week, or ten days when the buyer has asked for that; never under appeal. */
export function receiveInTime(world: World, order: Order) {
  const isDue = () => order.status === tradeStatus.shipped && !order.appeal_reason;
  later(7 * daySeconds, () => isDue() && !order.is_delayed && receive(world, order));
  later(10 * daySeconds, () => isDue() && receive(world, order));
}

export function closeOrder(world: World, order: Order, reason: string) {
  markClosed(world, order, reason);
  for (const whom of ['buyer', 'seller'] as const) tell(world, order, whom, `订单已关闭：${reason}`);
}

/** The order whose goods an inspection order is about. */
export const orderOfDetection = (world: World, detectionId: number) =>
  tradeOrders(world).find(({ detection }) => detection?.physical_detection_order?.id === Number(detectionId));

/** The seller has sent the goods to the testing centre, which passes them a moment later. */
export function sendToInspection(world: World, order: Order) {
  refuseUnless(order.status === tradeStatus.toShip && order.physical, '该订单不是待发货状态');
  order.status = tradeStatus.atCentre;
  Object.assign(order.detection?.physical_detection_order ?? {}, { order_status: inspectionStatus.inWork });
  later(aMoment, () => {
    if (order.status !== tradeStatus.atCentre) return;
    markInspected(order, 1);
    tell(world, order, 'buyer', '实物鉴定已完成，请确认平台发货');
  });
}
