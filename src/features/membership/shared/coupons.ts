/*
 * Turns the two row formats of the server into one `Coupon` and answers questions about its time.
 * The functions take `now` in milliseconds from the caller, except `schoolCouponOf`, which reads
 * the clock once while mapping; its `state` therefore stays as it was until the rows are mapped
 * again.
 */
import { ConvertStrToDate, clockParts } from '@/core/format/time';
import { type Coupon, type CouponRow, couponState, type SchoolCouponRow } from '../types';

const day = 86_400;

/** Whole seconds until a time of the server; without a time there is no end. */
export function secondsUntil(time: string | undefined, now: number) {
  const end = time ? ConvertStrToDate(time)?.getTime() : undefined;
  // Truncates towards zero, so an end passed less than a second ago doesn't count as below 0 yet.
  return Math.trunc(((end ?? Number.POSITIVE_INFINITY) - now) / 1000);
}

export const couponOf = ({ id, money, expire_time, status, point, coupon }: CouponRow): Coupon => ({
  id,
  amount: money ?? 0,
  expiredate: expire_time ?? '',
  state: status,
  name: coupon?.coupon_name ?? '',
  remark: coupon?.remark ?? '',
  point: point ?? 0,
});

/**
 * A row still marked usable after its end becomes expired here; used and void ones keep their
 * status.
 */
export const schoolCouponOf = ({ coupon, use_time_end, use_status, ...row }: SchoolCouponRow): Coupon => ({
  id: row.coupon_id,
  amount: coupon?.discount_amount ?? 0,
  expiredate: use_time_end ?? '',
  start_time: row.use_time_start,
  state:
    use_status === couponState.usable && secondsUntil(use_time_end, Date.now()) < 0 ? couponState.expired : use_status,
  name: coupon?.name ?? '',
  remark: coupon?.remark ?? '',
  point: row.point ?? 0,
  threshold_amount: coupon?.threshold_amount,
  rel_type: coupon?.rel_type,
  has_goods: row.has_goods,
  couponType: 'sxy',
});

export const isNotYetValid = ({ start_time }: Coupon, now: number) =>
  Boolean(start_time) && secondsUntil(start_time, now) > 0;

export function willExpire({ state, expiredate }: Coupon, now: number) {
  const left = secondsUntil(expiredate, now);
  // Exactly two days, 172800 seconds, is already too long; 172799 counts.
  return state === couponState.usable && left > 0 && left < 2 * day;
}

/** How long a coupon holds: a countdown on its last day, else its end as `endText` writes it. */
export function validityOf(coupon: Coupon, now: number, endText = (time: string) => time.replaceAll('-', '.')) {
  // Held at 0, so that a countdown never turns negative.
  const left = Math.max(0, secondsUntil(coupon.expiredate, now));
  const isUrgent = coupon.state === couponState.usable && left < day;
  // Comes before the countdown: a coupon that hasn't started shows its start, even when its end is
  // less than a day away.
  if (coupon.state === couponState.usable && isNotYetValid(coupon, now))
    return { text: `${endText(coupon.start_time ?? '')}可用`, isUrgent };
  if (!isUrgent) return { text: coupon.expiredate ? endText(coupon.expiredate) : '', isUrgent };
  return { text: `仅剩${clockParts(left).join(':')}`, isUrgent };
}
