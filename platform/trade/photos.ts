import { tradeStatus } from '@/core/codes/trade';
import { type Call, refuseUnless } from '../answer';
import type { IdentOrder } from '../identify/orders';
import { identOrders } from '../identify/records';
import type { World } from '../world';
import type { Order } from './book';
import { isBuyer, ownOrder } from './records';

/** The authentication by photos that was begun for the goods of an order. */
export const photoOrderOf = (world: World, { order_no }: Order) =>
  identOrders(world).find(({ photos }) => photos?.given.trade_no === order_no);

/** The asker's order whose price holds the fee for these photos, or a refusal. It pays for one authentication. */
export function orderCovering(call: Call, order_no: string, origin: IdentOrder['origin']) {
  const order = ownOrder(call, { order_no }, isBuyer);
  refuseUnless(order.image, '该订单不含图片鉴定服务');
  refuseUnless(order.status === tradeStatus.received, '请在确认收货后3天内发起图片鉴定');
  refuseUnless((photoOrderOf(call.world, order)?.origin ?? origin) === origin, '该订单已发起图片鉴定');
  return order;
}
