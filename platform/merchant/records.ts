/*
 * Holds the titles of bail movements and the state of each return, with a sample history for
 * account 1. The history is written as movements while the map is being built, and its one return
 * is entered under the number of its movement, BZ1. Whoever adds a return has to keep these two in
 * step.
 */
import { returnStatus } from '@/features/merchant/codes';
import type { BailRecord } from '@/features/merchant/types';
import { daysAgo } from '../clock';
import { bail, moveMoney } from '../money';
import { records } from '../records';
import { bounceOf } from '../wallet/records';

export const titles = { paid: '缴纳保证金', returned: '退回保证金', bounced: '退回失败' };

/** Applications for bail back, by the number that their movement has. */
export const bailReturns = records(
  (world) => {
    const own = bail(1);
    // Each sum that goes out comes back, 20,000 and then 100,000, so the history leaves the
    // balance unchanged.
    moveMoney(
      world,
      { from: own, amount: 20_000, title: '订单超时未发货，赔付买家', at: daysAgo(120) },
      { to: own, amount: 20_000, title: '申诉成立，退还已扣除的保证金', at: daysAgo(117) },
      { from: own, amount: 100_000, title: titles.returned, order_no: 'BZ1', at: daysAgo(48) },
      { to: own, amount: 100_000, title: titles.bounced, at: daysAgo(47) },
    );
    // Refused, to agree with the last movement, which brings the money back a day after it left.
    const refused: NonNullable<BailRecord['order']> = {
      order_status: returnStatus.refused,
      order_type: 1,
      fail_reason: bounceOf('0000'),
    };
    return new Map([['BZ1', refused]]);
  },
  { early: true },
);
