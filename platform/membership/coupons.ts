/*
 * Shows the asker's coupons in the shapes that the different lists want, and counts them. All of
 * it goes through `listed`, which takes one kind of coupon and keeps those whose state fits the
 * chosen filter. The state is worked out at the moment of asking, so a coupon whose time has run
 * out changes lists by itself. Nothing here writes to a coupon.
 */
import { getMyCouponCanUseList, myCouponCount, myCouponList, myCouponListSxy } from '@/features/membership/api';
import { answer, type Call, page } from '../answer';
import { courseOf } from '../h5/courses';
import { type CouponKind, couponsOf, rulesOf, stateOf } from './records';

/** The states that each filter of a list shows. */
const filters: Record<number, number[]> = { 1: [1], 2: [3, 4], 3: [2] };

/**
 * A filter number that `filters` lacks gives an empty list and no error.
 */
const listed = ({ world, session }: Call, kind: CouponKind, type: number) =>
  couponsOf(world, session.userId, kind).filter((coupon) => filters[type]?.includes(stateOf(coupon)));

answer(myCouponList, ({ type, use_type, ...paging }, call) => {
  const rows = listed(call, use_type === 2 ? 'sync' : 'member', type).map((coupon) => ({
    id: coupon.id,
    money: coupon.amount / 100,
    point: coupon.amount,
    expire_time: coupon.until,
    status: stateOf(coupon),
    coupon: { coupon_name: coupon.name, remark: rulesOf(coupon) },
  }));
  // Without a page number the client gets the plain array, otherwise a page.
  return paging.page ? page(rows, paging) : rows;
});

// A coupon bound to certain contents has `rel_type` 2 and the names of its courses; one for all
// has `rel_type` 1 and no `has_goods`.
answer(myCouponListSxy, ({ type, ...paging }, call) =>
  page(
    listed(call, 'school', type).map((coupon) => ({
      coupon_id: coupon.id,
      use_time_start: coupon.from,
      use_time_end: coupon.until,
      use_status: coupon.status,
      point: coupon.amount,
      has_goods: coupon.contents?.map((id) => courseOf(String(id)).name),
      coupon: {
        name: coupon.name,
        discount_amount: coupon.amount,
        threshold_amount: coupon.threshold,
        rel_type: coupon.contents ? 2 : 1,
        remark: rulesOf(coupon),
      },
    })),
    paging,
  ),
);

// Counts through the same filters as the lists, so that the numbers agree with what they show.
answer(myCouponCount, (_, call) => {
  const count = (kind: CouponKind) => ({
    not_use: listed(call, kind, 1).length,
    expired: listed(call, kind, 2).length,
    use: listed(call, kind, 3).length,
  });
  return { member_coupon: count('member'), content_coupon: count('school'), xianyu_coupon: count('sync') };
});

answer(getMyCouponCanUseList, ({ coupon_id, ...paging }, call) => {
  // Searches only usable coupons of the school, so a spent, expired or unknown id gives an empty
  // page, not a refusal.
  const coupon = listed(call, 'school', 1).find(({ id }) => id === coupon_id);
  // A coupon without `contents` is good for all courses, for which 1 to 3 stand here.
  const rows = (coupon ? (coupon.contents ?? [1, 2, 3]) : []).map((id) => {
    const course = courseOf(String(id));
    return { id, type: 4, name: course.name, cover_img_url: course.cover };
  });
  return page(rows, paging);
});
