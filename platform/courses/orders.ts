/*
 * Sells the school's courses: it prices them, places orders, bills them and hands over what was
 * paid for. An order starts unpaid and leaves that state by payment, by cancelling or by running
 * out of time. Payment goes through a charge whose `settle` spends the coupon and then delivers: a
 * subscription for a course, a confirmed place for a tail payment. Tail payments have their own
 * requests, and the two kinds of order are kept apart throughout.
 */
import { partition, sumBy } from 'es-toolkit';
import { replyCodes } from '@/core/request/codes';
import {
  cancelOfflineOrder,
  createCourseOrder,
  createOfflineCourseOrder,
  expressDetail,
  getCouponListCon,
  getNewPayInfo,
  getOfflineCourseDetail,
  getOfflineCourseOrderList,
  getOrderDetail,
  getShareGift,
  goodsDetail,
  xetCancelOrder,
  xetOrderList,
  xetPayOrder,
} from '@/features/courses/api';
import { courseOrderStates, type Delivery, placeStatus } from '@/features/courses/types';
import { couponState } from '@/features/membership/types';
import { answer, type Call, page, Refusal } from '../answer';
import { charge } from '../bills';
import { aMoment, daysAgo, later, nowText } from '../clock';
import { traceOf } from '../courier';
import { courseOf } from '../h5/courses';
import { couponsOf, type OwnCoupon, rulesOf, spendCoupon, stateOf, usableCoupon } from '../membership/records';
import { found, nextId } from '../records';
import { standingOf } from '../standing';
import {
  advisers,
  boundAdvisers,
  type CourseGoods,
  courseGoods,
  courseGoodsOf,
  courseOrders,
  type OwnOrder,
  orderOf,
  selectionOf,
  subscribe,
  subscriptionOf,
} from './records';

const minutesToPay = 30;

const isTail = ({ goods_type }: OwnOrder) => goods_type === 6;

/**
 * No timer closes orders; this happens when they are read. The times are compared as text, and an
 * order without `pre_closure_at` stays open, since "undefined" sorts after digits. Close type 1
 * stands for lateness, 2 for cancelling.
 */
function closeIfLate(order: OwnOrder) {
  if (order.order_state === courseOrderStates.unpaid && String(order.pre_closure_at) <= nowText())
    Object.assign(order, { order_state: courseOrderStates.closed, order_close_type: 1 });
  return order;
}

/**
 * Late orders are closed on the way, so callers see current states.
 */
const ordersOf = ({ world, session }: Call) =>
  courseOrders(world)
    .filter(({ user_id }) => user_id === session.userId)
    .map(closeIfLate);

/**
 * Searches the caller's orders alone, so another user's order is reported as missing.
 */
const ownOrder = (call: Call, isMeant: (order: OwnOrder) => boolean) =>
  found(ordersOf(call).find(isMeant), '订单不存在');

/**
 * Closes a late order first, so it can't be paid after its deadline even if nobody has listed it
 * since.
 */
function refuseUnlessUnpaid(order: OwnOrder) {
  if (closeIfLate(order).order_state !== courseOrderStates.unpaid)
    throw new Refusal(42501, order.order_state === courseOrderStates.closed ? '订单已关闭' : '订单已支付');
}

/** A student's promotion takes the place of any coupon; a member's price takes one on top. */
function priceOf(call: Call, goods: CourseGoods, couponId?: number | null) {
  const { is_student, is_member } = standingOf(call.world, call.session.userId);
  // Cuts of zero are left out of the discounts, and the fee stops at 0 when the cuts exceed the
  // price.
  const priced = (cuts: [promotions_type: number, discount_value: number][], coupon_id?: number) => ({
    fee: Math.max(0, goods.sell_price - sumBy(cuts, ([, fen]) => fen)),
    discounts: cuts
      .filter(([, fen]) => fen > 0)
      .map(([promotions_type, discount_value]) => ({ promotions_type, discount_value })),
    coupon_id,
  });
  // Goods 2 cost a student 39,900 - 10,000 = 29,900 fen. The result carries no `coupon_id`, so a
  // coupon sent along is neither held nor spent.
  if (is_student && goods.studentCut) return priced([[2, goods.studentCut]]);
  // Goods 3 cost a member 59,900 - 12,000 = 47,900 fen; a coupon of 5,000 would bring that to
  // 42,900.
  const forMember: [number, number] = [30, (is_member && goods.memberCut) || 0];
  if (!couponId) return priced([forMember]);
  // The coupon is judged by the full price, before the member's cut.
  const coupon = usableCoupon(call, 'school', couponId, goods.sell_price);
  const reason = reasonAgainst(call, coupon, goods);
  if (reason) throw new Refusal(42502, reason);
  return priced([forMember, [10, coupon.amount]], coupon.id);
}

/**
 * Empty when the coupon fits. A coupon is spent at settlement, so an unpaid order has to hold it
 * until then; otherwise two orders could count on the same one. Cancelling or closing that order
 * frees it.
 */
function reasonAgainst(call: Call, { id, contents, from, threshold }: OwnCoupon, goods: CourseGoods) {
  if (contents && !contents.includes(goods.id)) return '不适用于该课程';
  if (from > nowText()) return '未到使用时间';
  if (goods.sell_price < threshold) return `未满${threshold / 100}元`;
  return ordersOf(call).some(
    ({ order_state, coupon_id }) => order_state === courseOrderStates.unpaid && coupon_id === id,
  )
    ? '已用于待支付订单'
    : '';
}

/**
 * Runs once the payment settles. The state set first is provisional: a tail payment replaces it
 * below.
 */
function deliver({ world }: Call, order: OwnOrder) {
  const goods = courseGoodsOf(world, order.goods_id);
  const { user_id } = order;
  Object.assign(order, {
    order_state: order.vqo_ship_inf ? courseOrderStates.toShip : courseOrderStates.completed,
    pay_state_time: nowText(),
    payment_at: nowText(),
  });

  const place = goods.tailOf && selectionOf(world, user_id, goods.tailOf);
  // The place goes into review and is confirmed a moment later, together with the order. The early
  // return keeps a tail payment from becoming a subscription.
  if (place) {
    place.status = placeStatus.tailInReview;
    order.order_state = courseOrderStates.paid;
    return later(aMoment, () => {
      place.status = placeStatus.confirmed;
      order.order_state = courseOrderStates.completed;
    });
  }
  subscribe(world, user_id, goods.id, goods.is_can_share === 1);
  // Presents of type 1 are goods to ship; the others are courses. Goods 1 thus also subscribe the
  // buyer to goods 21.
  for (const { id, type } of goods.presents ?? []) if (type !== 1) subscribe(world, user_id, id);
  const adviser = advisers.find(({ id }) => id === order.adviser_id);
  // The first adviser stays: a later order with another one doesn't change the binding.
  if (adviser && !boundAdvisers(world).has(user_id)) boundAdvisers(world).set(user_id, adviser.staff.id);
  // Scheduled for orders without an address too, which is why the callback checks and leaves those
  // completed.
  later(aMoment, () => {
    if (!order.vqo_ship_inf) return;
    order.order_state = courseOrderStates.shipped;
    order.vqo_ship_inf.company = '顺丰速运';
  });
}

function bill(call: Call, order: OwnOrder, pay_type: number) {
  // Looked up afresh at each use, as the coupon may have changed since the order was placed. The
  // threshold is again measured against the full price.
  const couponOfOrder = () =>
    order.coupon_id && usableCoupon(call, 'school', order.coupon_id, order.original_price ?? 0);
  return charge(call.world, {
    way: pay_type === 2 ? 'alipay' : 'wechat',
    order_no: order.order_num,
    title: order.goods_name ?? '课程',
    amount: order.actual_fee,
    check() {
      refuseUnlessUnpaid(order);
      couponOfOrder();
    },
    settle() {
      // Comes before the changes to the order, so if the lookup throws, the order is still unpaid
      // and nothing is delivered.
      const coupon = couponOfOrder();
      if (coupon) spendCoupon(coupon);
      order.pay_type = pay_type;
      deliver(call, order);
    },
  });
}

/**
 * Stores the order before billing it. `fields` come last and replace the defaults, such as the
 * full price in `actual_fee`.
 */
function place(call: Call, goods: CourseGoods, pay_type: number, fields?: Partial<OwnOrder>) {
  const all = courseOrders(call.world);
  const order = {
    ...orderOf(nextId(all), call.session.userId, goods),
    pay_type,
    pre_closure_at: daysAgo(-minutesToPay / 1440),
    ...fields,
  };
  all.unshift(order);
  // `payment` is evaluated before `is_paid`, so a charge that settles at once is already reflected
  // there.
  return {
    order_num: order.order_num,
    payment: bill(call, order, pay_type),
    is_paid: order.order_state !== courseOrderStates.unpaid,
  };
}

/**
 * An order past its deadline doesn't block a new one, because ordersOf has closed it by then.
 */
function refuseSecondOrder(call: Call, goods: CourseGoods) {
  if (
    ordersOf(call).some(
      ({ goods_id, order_state }) => goods_id === goods.id && order_state === courseOrderStates.unpaid,
    )
  )
    throw new Refusal(replyCodes.unpaidOrder, '您有一笔待支付订单');
}

/**
 * Takes the cuts, the subject and `tailOf` out of the reply. The clip, of type 2 at 2900 fen, goes
 * out under `type_two` with type 3 and that price as `sell_price`.
 */
function detailOf({ presents = [], subject, studentCut, memberCut, tailOf, ...goods }: CourseGoods) {
  return {
    ...goods,
    presentation_list: presents.map((present) =>
      present.type === 1
        ? { type: 1, type_one: present }
        : { type: 2, type_two: { ...present, type: 3, sell_price: present.price } },
    ),
    presentation_goods: presents.filter(({ type }) => type === 1),
  };
}

answer(goodsDetail, ({ is_not_visit, ...named }, { world }) => {
  // The id comes under varying names, so the first value left after removing `is_not_visit` is
  // used.
  const id = String(Object.values(named)[0]);
  const sold = courseGoods(world).find((goods) => String(goods.id) === id);
  if (sold) return detailOf(sold);
  // Content that isn't sold on its own has no price, but still a name and a cover.
  const course = courseOf(id);
  // An id that isn't a number is answered as 0.
  return {
    id: Number(id) || 0,
    name: course.name,
    introduction: course.introduction,
    cover_img_url: course.cover,
  };
});
answer(getOfflineCourseDetail, ({ goods_id }, { world }) => detailOf(courseGoodsOf(world, goods_id)));

answer(getOrderDetail, ({ goods_id, user_coupon_id }, call) => {
  const goods = courseGoodsOf(call.world, goods_id);
  // The same pricing as in createCourseOrder, so the preview matches the order and an unfit coupon
  // is refused here already.
  const { fee, discounts } = priceOf(call, goods, user_coupon_id);
  return { goods_info: { name: goods.name, final_price: fee }, goods_discount_info: discounts };
});

answer(getCouponListCon, ({ goods_id }, call) => {
  const goods = courseGoodsOf(call.world, goods_id);
  const rows = couponsOf(call.world, call.session.userId, 'school')
    .filter((coupon) => stateOf(coupon) === couponState.usable)
    .sort((one, other) => other.amount - one.amount)
    .map((coupon) => ({
      id: coupon.id,
      coupon_id: coupon.id,
      name: coupon.name,
      remark: rulesOf(coupon),
      discount_type: 2,
      discount_amount: coupon.amount,
      threshold_amount: coupon.threshold,
      use_status: Number(coupon.from <= nowText()),
      use_time_end: coupon.until,
      state: 1,
      expiredate: coupon.until,
      rel_type: coupon.contents ? 2 : 1,
      use_goods: coupon.contents?.map((id) => courseGoodsOf(call.world, id).name),
      is_choose: 0,
      can_not_use_reason: reasonAgainst(call, coupon, goods),
    }));
  // Partition keeps the order by amount, so the coupon preselected below is the largest that fits.
  const [can_not_use, can_use] = partition(rows, ({ can_not_use_reason }) => Boolean(can_not_use_reason));
  if (can_use[0]) can_use[0].is_choose = 1;
  return { can_use, can_not_use };
});

answer(createCourseOrder, ({ goods_id, pay_type, user_coupon_id, adviser_id, ...delivery }, call) => {
  const goods = courseGoodsOf(call.world, goods_id);
  // Tail payments depend on a place in the class, which createOfflineCourseOrder checks.
  if (goods.tailOf) throw new Refusal(42503, '请在线下选课中缴纳尾款');
  refuseSecondOrder(call, goods);
  if (subscriptionOf(call.world, call.session.userId, goods.id)) throw new Refusal(42504, '您已购买该课程');
  const isSent = goods.presents?.some(({ type }) => type === 1);
  if (isSent && !delivery.receiver) throw new Refusal(42505, '请填写收货信息');
  // Takes `coupon_id` from the pricing rather than from the request, as a student's price drops
  // the coupon.
  const { fee, coupon_id } = priceOf(call, goods, user_coupon_id);
  return place(call, goods, pay_type, {
    actual_fee: fee,
    goods_original_total_price: fee,
    coupon_id,
    adviser_id,
    vqo_ship_inf: isSent ? (delivery as Delivery) : null,
  });
});

answer(createOfflineCourseOrder, ({ goods_id, pay_type }, call) => {
  const goods = courseGoodsOf(call.world, goods_id);
  refuseSecondOrder(call, goods);
  // Goods without `tailOf` find no place, so their status is undefined and they are refused as
  // well.
  const status = selectionOf(call.world, call.session.userId, goods.tailOf)?.status;
  if (status !== placeStatus.tailDue && status !== placeStatus.tailRefused)
    throw new Refusal(replyCodes.stockChanged, '商品库存发生变化');
  // No fields are passed, so the tail is billed at full price.
  return place(call, goods, pay_type);
});

// Without `order_state` the orders of every state are listed.
answer(xetOrderList, ({ order_state, ...paging }, call) =>
  page(
    ordersOf(call).filter((order) => !isTail(order) && (order_state?.includes(order.order_state) ?? true)),
    paging,
  ),
);
answer(getOfflineCourseOrderList, (paging, call) => page(ordersOf(call).filter(isTail), paging));

// Both pairs work alike; `ofTails` keeps an order of one kind from being paid or cancelled through
// the requests of the other.
for (const [paying, cancelling, ofTails] of [
  [xetPayOrder, xetCancelOrder, false],
  [getNewPayInfo, cancelOfflineOrder, true],
] as const) {
  answer(paying as typeof getNewPayInfo, ({ order_num, pay_type }, call) =>
    bill(
      call,
      ownOrder(call, (order) => order.order_num === order_num && isTail(order) === ofTails),
      pay_type,
    ),
  );
  answer(cancelling, ({ order_id }, call) => {
    const order = ownOrder(call, (one) => one.id === order_id && isTail(one) === ofTails);
    refuseUnlessUnpaid(order);
    Object.assign(order, { order_state: courseOrderStates.closed, order_close_type: 2 });
  });
}

answer(expressDetail, ({ order_num }, call) => {
  const { id, pay_state_time = '', vqo_ship_inf } = ownOrder(call, (order) => order.order_num === order_num);
  // The steps count from the payment. Without an address the city is undefined, and traceOf falls
  // back on its default.
  const data = traceOf(pay_state_time, '杭州市', vqo_ship_inf?.city).map(({ time, context }) => ({
    time,
    ftime: time,
    context,
  }));
  // Built from the order's id, so it stays the same between requests: order 102 gets
  // SF1400000000102.
  return { data, nu: `SF${1_400_000_000_000 + id}` };
});

answer(getShareGift, ({ order_num }, call) => {
  const { goods_id, user_id } = ownOrder(call, (order) => order.order_num === order_num);
  // Follows the subscription, not the order, so `canGive` decides however the course was obtained.
  return { remain_user_count: subscriptionOf(call.world, user_id, goods_id)?.canGive ? 1 : 0 };
});
