import { dataOf } from '@/core/request/outcome';
import type { PaidOrder } from '@/ui/pay/earlierPayments';
import { meetingOrderList } from '../api';
import { orderStatus } from '../types';

export const paidOrder = (order_num: string): PaidOrder => ({ kind: 'exhibition', id: order_num });

/** The order that was just placed. The answer to that doesn't name it, but there is never a second one unpaid. */
export async function placedOrder() {
  const unpaid = await dataOf(meetingOrderList({ page: 1, per_page: 1, status: orderStatus.unpaid }));
  const order_num = unpaid?.data?.[0]?.order_num;
  return order_num ? paidOrder(order_num) : undefined;
}
