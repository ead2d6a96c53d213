/*
 * Derives what a user sees of a physical order, and opens the pages that act on it.
 * `timedRealOrder` attaches the remaining payment time to an order as it arrives, and
 * `realStateAt` later turns that and the current time into a status. The page openers share
 * `typeOf`, so that payment, parcel and letter agree on the kind of order.
 */
import { identKinds } from '@/core/codes/identification';
import { ConvertStrToDate } from '@/core/format/time';
import { skipPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { itemOrderStatus } from '../codes';
import { secondsLeft, type Timed, timed } from '../shared/deadline';
import type { RealOrder } from '../types';

const daySeconds = 86_400;

export const realStates: Record<number, string> = {
  30: '待付款',
  35: '待发货',
  1: '待鉴定',
  2: '鉴定中',
  3: '鉴定中',
  8: '鉴定中',
  11: '已鉴定',
  15: '已鉴定',
  16: '已过期',
  40: '已关闭',
};

export const isJudged = (status: number) => status === itemOrderStatus.judged || status === itemOrderStatus.judgedAgain;

/** An unpaid order closes a day after it was made. */
export function timedRealOrder(order: RealOrder) {
  const made = order.status === itemOrderStatus.unpaid && order.created_at ? ConvertStrToDate(order.created_at) : null;
  // An order made 3600 seconds ago gets -3600 + 86400 = 82800 seconds. Orders that are not unpaid,
  // or have no creation time, get no deadline.
  return timed(order, made ? Math.floor((made.getTime() - Date.now()) / 1000) + daySeconds : undefined);
}

/** The state that the user sees, and the seconds left to pay. */
export function realStateAt(order: Timed<RealOrder>, now: number) {
  // Without a deadline nothing is left to count, so only an exact 0 closes the order; a test for
  // any falsy value would close paid orders as well.
  const left = secondsLeft(order, now);
  return { status: left === 0 ? itemOrderStatus.closed : order.status, left };
}

const typeOf = ({ zj_c_id }: RealOrder) => (zj_c_id ? identKinds.listing : identKinds.item);

export function payRealOrder(page: PageRef, order: RealOrder) {
  const { brand, category: category_name, category_id, order_no: orderNo, id: orderId } = order;
  skipPage(page, 'IdentificationConfirmView', {
    type: typeOf(order),
    brand,
    category_name,
    category_id,
    orderNo,
    orderId,
  });
}

export const sendCommodity = (page: PageRef, order: RealOrder, change?: object) =>
  skipPage(page, 'SendCommercialView', { order_id: order.id, type: typeOf(order), ...change });

/**
 * Hands over the order's id under the name `order_num`, since the letter screen looks physical
 * orders up by id.
 */
export const openLetter = (page: PageRef, order: RealOrder) =>
  skipPage(page, 'IdentificationFinalResultView', { order_num: order.id, type: typeOf(order) });
