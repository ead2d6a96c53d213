/*
 * Sells memberships and hands out the rights of new users; its two bare imports also bring in the
 * answers for cards and coupons. A membership is priced from the options open to the asker, less a
 * coupon if one is given, and is extended when the bill settles. The rights cost nothing and take
 * effect at once, so their only guard against being taken twice is the record of ids in `taken`.
 */
import {
  createVipOrderV2,
  distributorOrderList,
  getMemberSave,
  getMerchantDetail,
  getNewUserRights,
  getVipPriceList,
  memberOrderStatus,
  payMemberOrder,
  takeNewUserRight,
} from '@/features/membership/api';
import { answer, type Call, page, Refusal } from '../answer';
import { daysAgo } from '../clock';
import { newUsers } from '../home/records';
import { byId, records } from '../records';
import { extendMembership, standingOf, userOf } from '../standing';
import { purseOf } from '../world/purses';
import './cards';
import './coupons';
import { payOrder, placeOrder } from './orders';
import { membershipBought, priceAfter, spendCoupon, usableCoupon } from './records';

/**
 * Two ids are referred to by number further down: 1 is hidden from anybody who has had a
 * membership, and 4 is the only one that takes a coupon. Prices are in fen.
 */
const options = [
  { id: 1, days: 30, price: 990, line_price: 5900, description: '新会员专享' },
  { id: 2, days: 30, price: 3900, line_price: 5900, description: '灵活体验' },
  { id: 3, days: 90, price: 9900, line_price: 17_700, description: '每月33元' },
  { id: 4, days: 365, price: 29_800, line_price: 59_800, description: '每天不到1元' },
];

/** The first month is for those who have never been members. */
const optionsOf = ({ world, session }: Call) =>
  options.filter(({ id }) => id !== 1 || !standingOf(world, session.userId).member_end_at);

answer(getMerchantDetail, (_, { world, session }) => {
  const { is_member, member_end_at } = standingOf(world, session.userId);
  const { nickname, avatar } = userOf(world, session.userId);
  return { is_member, member_end_at, users: { nickname, avatar } };
});

/**
 * Sample figures for users 1 and 6; for others the saving is 0.
 */
const savings: Record<number, [days: number, fen: number]> = { 1: [165, 86_450], 6: [320, 41_000] };
answer(getMemberSave, (_, { world, session }) => {
  const [member_days, member_save_money] = savings[session.userId] ?? [standingOf(world, session.userId).is_member, 0];
  return { member_days, member_save_money };
});

answer(getVipPriceList, (_, call) => [{ goods_sku: optionsOf(call) }]);

answer(
  createVipOrderV2,
  ({ member_goods_sku_id, coupon_id }, call) => {
    // Runs twice: now, to price the order, and again as the order's `check` when it is paid. So
    // payment is refused if the coupon has been spent or has expired since, or if the first-month
    // offer has closed because the user became a member in between. The amount stays as it was
    // when the order was placed.
    function terms() {
      const option = byId(optionsOf(call), member_goods_sku_id, '该套餐暂不可购买');
      if (coupon_id && option.id !== 4) throw new Refusal(41925, '优惠券仅可用于年卡');
      return { ...option, coupon: coupon_id ? usableCoupon(call, 'member', coupon_id, option.price) : undefined };
    }
    const { days, price, coupon } = terms();
    // The yearly option with a coupon of 3000 fen comes to 29,800 - 3000 = 26,800.
    const { order_num, amount } = placeOrder(call, 'HY', {
      title: `Velquor会员${days}天`,
      amount: priceAfter(price, coupon),
      check: terms,
      // The coupon is spent here and not when the order is placed, so an order left unpaid does
      // not use it up. Listeners are told last, after the membership has been extended.
      settle() {
        if (coupon) spendCoupon(coupon);
        extendMembership(call.world, call.session.userId, days);
        membershipBought.tell(call.world, { user_id: call.session.userId });
      },
    });
    // A coupon that covers the whole price leaves 0. Such an order is paid right here, and the
    // status tells the client that no second request is needed.
    if (amount === 0) payOrder({ order_num, pay_type: 1 }, call);
    return { order_num, status: amount === 0 ? memberOrderStatus.paid : memberOrderStatus.unpaid };
  },
  { ownerOnly: 'strictly' },
);
answer(payMemberOrder, payOrder, { ownerOnly: 'strictly' });

answer(distributorOrderList, (paging, { world, session }) => {
  // `slice` makes a copy, so `reverse` leaves `options` as it is. User 1 sees options 4, 3 and 2,
  // bought by users 6, 7 and 8, 320, 340 and 360 days ago.
  const rows = (session.userId === 1 ? options.slice(1).reverse() : []).map(({ days, price }, index) => {
    const { nickname, phone } = userOf(world, 6 + index);
    const created_at = daysAgo(320 + 20 * index);
    return { id: index + 1, member_days: days, payment_deduct: price, user: { nickname, phone }, created_at };
  });
  return page(rows, paging);
});

// The rights of new users

const rights = [
  { id: 1, right_type: 1, title: '图片鉴定1次', subtitle: '专家在线鉴定，快速出结果', card: 'ident_card_num' },
  { id: 2, right_type: 2, title: '实物鉴定1次', subtitle: '寄送实物，出具检测报告', card: 'all_card_num' },
  { id: 3, right_type: 3, title: '专家估价1次', subtitle: '了解手中好物的行情价', card: 'valuation_card_num' },
  { id: 4, right_type: 4, title: '7天会员体验', subtitle: '鉴定、养护享会员价', card: undefined },
] as const;

/** The ids of the rights that each user has taken. */
const taken = records(() => new Map<number, number[]>());

/**
 * Somebody who has taken a right keeps seeing the list even after leaving `newUsers`. A user with
 * neither gets an empty list, which also makes `takeNewUserRight` refuse any id.
 */
function rightsOf({ world, session: { userId } }: Call) {
  const ids = taken(world).get(userId);
  if (!ids && !newUsers(world).has(userId)) return [];
  return rights.map((right) => ({ ...right, user_receive_status: Number(ids?.includes(right.id) ?? false) }));
}

answer(getNewUserRights, (_, call) => rightsOf(call));

answer(takeNewUserRight, ({ id }, call) => {
  const { world, session } = call;
  const { card, user_receive_status } = byId(rightsOf(call), id, '该权益不可领取');
  // A repeated request ends quietly and gives nothing more.
  if (user_receive_status) return;
  // The right without a `card` is the trial membership of 7 days.
  if (card) purseOf(world.purses, session.userId)[card] += 1;
  else extendMembership(world, session.userId, 7);
  const ids = [...(taken(world).get(session.userId) ?? []), id];
  taken(world).set(session.userId, ids);
  // With the fourth right taken the user no longer counts as new; the ids in `taken` still mark
  // all four as received.
  if (ids.length === rights.length) newUsers(world).delete(session.userId);
});
