/*
 * Keeps the orders by which goods go back to their seller and moves the stock that goes with them.
 * An order starts with status 1 and its pieces outside; a refund sets status 2, and a cancellation
 * puts the stock back by reversing the recorded moves and sets status 3. The samples are made
 * through the same functions, so their stock and history agree with their status.
 */
import type { InboundReturnOrder } from '@/features/sellerReturns/types';
import { daysAgo, nowText } from '../clock';
import type { Actor } from '../history';
import { nextId, records } from '../records';
import { type Moved, moveStock, reversed } from '../stock';
import { type Goods, sampleGoods } from '../world';

export interface SellerReturn extends Omit<InboundReturnOrder, 'staff' | 'warehouse' | 'customer'> {
  /** The item itself, so that the order still shows it after it has been deleted. */
  goods: Goods;
  w_id: number;
  staff_id: number;
  reason: string;
  /**
   * The moves made on opening, kept so that a cancellation undoes exactly these.
   */
  moved: Moved[];
}

type NewReturn = Pick<SellerReturn, 'goods' | 'w_id' | 'staff_id' | 'reason' | 'return_num' | 'refund_amount_c'>;

/** Takes the pieces out of stock and adds the order, which awaits its refund. */
export function openReturn(actor: Actor, orders: SellerReturn[], fields: NewReturn, at = nowText()) {
  const { goods, w_id, return_num } = fields;
  // The id must be known before the stock moves, because the history entry carries the order
  // number made from it: id 3 gives RT100003.
  const id = nextId(orders);
  const return_no = `RT${100_000 + id}`;
  const moved = moveStock(actor, { entry: '入库退货', order_no: return_no, at }, [
    { goods_id: goods.id, warehouse_id: w_id, count: return_num, from: 'sellable', to: 'outside' },
  ]);
  const unpaid = { status: 1, is_refunded: 0, refund_amount: 0, refund_voucher: '' };
  const order: SellerReturn = {
    ...fields,
    ...unpaid,
    id,
    return_no,
    goods_type: goods.goods_type,
    created_at: at,
    moved,
  };
  orders.push(order);
  return order;
}

export const recordRefund = (order: SellerReturn, refund_amount: number, refund_voucher: string) =>
  Object.assign(order, { status: 2, is_refunded: 1, refund_amount, refund_voucher });

export function cancelReturn(actor: Actor, order: SellerReturn, at?: string) {
  moveStock(actor, { entry: '取消退货', order_no: order.return_no, at }, reversed(order.moved));
  order.status = 3;
}

/** The samples: 1 and 2 await their refund, 3 is completed, 4 cancelled. */
export const sellerReturns = records(
  (world) => {
    const orders: SellerReturn[] = [];
    for (const [index, id] of [1522, 1622, 1722, 1822].entries()) {
      const goods = sampleGoods(world, id, { days: 200 });
      // Even places get staff 11 and odd ones staff 1. The fourth order is opened 2 + 3 * 3 = 11
      // days ago, so its cancellation 10 days ago falls a day later.
      const fields = { goods, w_id: 1, staff_id: index % 2 ? 1 : 11, reason: '鉴定不通过', return_num: 1 };
      const order = openReturn(
        { world },
        orders,
        { ...fields, refund_amount_c: goods.cost_price },
        daysAgo(2 + index * 3),
      );
      if (order.id === 3) recordRefund(order, goods.cost_price, goods.inner_code_img);
      if (order.id === 4) cancelReturn({ world }, order, daysAgo(10));
    }
    return orders;
  },
  { early: true },
);
