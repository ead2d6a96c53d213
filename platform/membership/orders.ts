/*
 * Keeps the orders for memberships and cards and turns them into bills. `placeOrder` stores a
 * purchase together with its callbacks, and `payOrder` finds it again by number and wraps those
 * callbacks with the `isPaid` flag. What the buyer gets is up to the purchase's own `settle`.
 */
import { type Call, Refusal } from '../answer';
import { type Charge, charge } from '../bills';
import { found, nextId, records } from '../records';

type Purchase = Pick<Charge, 'title' | 'amount' | 'check' | 'settle'>;

interface Order extends Purchase {
  id: number;
  order_num: string;
  user_id: number;
  isPaid: boolean;
}

/** Of memberships and of cards. */
export const purchases = records((): Order[] => []);

export function placeOrder({ world, session }: Call, prefix: string, purchase: Purchase) {
  // The number is built from the id: id 1 with the prefix TG gives TG2600001.
  const id = nextId(purchases(world));
  const order = { ...purchase, id, order_num: `${prefix}${2_600_000 + id}`, user_id: session.userId, isPaid: false };
  purchases(world).push(order);
  return order;
}

export function payOrder({ order_num, pay_type }: { order_num: string; pay_type: number }, { world, session }: Call) {
  // The user is part of the search, so the number of somebody else's order is refused just like an
  // unknown one.
  const order = found(
    purchases(world).find((one) => one.order_num === order_num && one.user_id === session.userId),
    '订单不存在',
  );
  return charge(world, {
    way: pay_type === 2 ? 'alipay' : 'wechat',
    order_no: order_num,
    title: order.title,
    amount: order.amount,
    // The flag comes first, so that paying twice is refused as such and not, for example, because
    // the first payment has spent the coupon.
    check() {
      if (order.isPaid) throw new Refusal(41922, '订单已支付，请勿重复支付');
      order.check?.();
    },
    // The flag is set last: if the purchase's `settle` throws, the order stays unpaid.
    settle() {
      order.settle();
      order.isPaid = true;
    },
  });
}
