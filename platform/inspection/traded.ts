import { inspectionStatus } from '@/core/codes/inspection';
import { tradeStatus } from '@/core/codes/trade';
import type { Call } from '../answer';
import { type Order, sellerIdOf } from '../trade/book';
import { isBuyer, isSeller, tradeOrders } from '../trade/records';
import type { Detection } from './records';

/** What the seller has said at the hand-over; all else stands in the trade order. */
export const tradeShipments = new WeakMap<Order, Detection['shipment']>();

/** The tests of the trade orders in which the user buys or sells. */
export const tradedDetections = (call: Call) =>
  tradeOrders(call.world).flatMap((order): Detection[] => {
    const test = order.detection?.physical_detection_order;
    if (!order.detection || !test || !(isBuyer(call, order) || isSeller(call, order))) return [];
    const { brand, category_id } = order.goods;
    const paid_at = order.paid_at ?? order.created_at;
    const result = test.physical_detection_results?.result;
    return [
      {
        id: test.id,
        order_no: order.detection.order_no_jc,
        trace_code: order.serial_string,
        user_id: sellerIdOf(call.world, order),
        order_status: order.status === tradeStatus.closed && !result ? inspectionStatus.closed : test.order_status,
        brand: call.world.brands.find(({ id }) => id === brand.id) ?? { ...brand, logo: '' },
        category_id,
        goods: order.goods,
        created_at: paid_at,
        pay_time: paid_at,
        payment_paid: order.physical_fee,
        shipment: isSeller(call, order) ? tradeShipments.get(order) : undefined,
        verdict: result ? { result, at: paid_at } : undefined,
      },
    ];
  });
