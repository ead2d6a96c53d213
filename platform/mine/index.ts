/*
 * Answers for the user's own pages: profile, counts, points, activities, favourites and followers.
 * Nearly all of it is worked out on request from records that other modules keep, so the counts
 * follow those records without being stored. Only two answers write, one to the user's profile and
 * the region of a shop they own, the other to the shop's SMS setting. `findShop` may give nothing,
 * and the answers that use it go on without a shop.
 */
import { omitBy } from 'es-toolkit';
import { mineInfoAction } from '@/core/api';
import { couponState } from '@/features/membership/types';
import {
  editNickNameAction,
  getActivityDetail,
  getActivityList,
  getCommercialCollectList,
  getMineAllInformation,
  getShopFansList,
  scoreListAction,
  setShopSms,
} from '@/features/mine/api';
import { answer, page, Refusal } from '../answer';
import { follows, isFollowing } from '../community/records';
import { publicUser } from '../community/shown';
import { openOrdersOf } from '../exhibitions/records';
import { collections } from '../market/records';
import { tradeRows } from '../market/rows';
import { coupons, referralCodeOf, stateOf } from '../membership/records';
import { amountIn, bail, buyerBail } from '../money';
import { byId } from '../records';
import { findShop, ownerIdOf, shopOf, standingOf, userOf } from '../standing';
import { isBuyer, isSeller, tradeOrders } from '../trade/records';
import { identCardsIn, purseOf } from '../world/purses';
import { deskShopId } from '../world/shops';
import { activities, pointLogOf } from './records';

answer(mineInfoAction, (_, call) => {
  const { world, session } = call;
  const { id, avatar = '', nickname = '', introduction, province, city, area, phone } = userOf(world, session.userId);
  // Undefined for somebody who isn't logged in as staff; `staff_info` is then undefined too.
  const { staff } = session;
  const shop = findShop(call);
  // The purse is the user's own, for staff as well, while the shop's fields come from the shop
  // they work for.
  const purse = purseOf(world.purses, id);
  // An admin gets one fixed role whatever `role_ids` holds. Other staff get the names of their
  // roles, and a user who isn't staff gets an empty list.
  return {
    id,
    avatar,
    nickname,
    phone,
    introduction,
    province,
    city,
    area,
    is_member: standingOf(world, id).is_member,
    point: { avail_point: purse.points },
    coupon_ident: identCardsIn(purse),
    valuation_card_num: purse.valuation_card_num,
    shop: shop ? { id: shop.id, name: shop.shop_name, user_id: shop.user_id } : null,
    staff_info: staff && {
      ...staff,
      shop_name: shop?.shop_name,
      province: shop?.province,
      city: shop?.city,
      area: shop?.area,
    },
    role_list: staff?.is_admin
      ? [{ role_name: '管理员' }]
      : world.roles.filter((role) => staff?.role_ids.includes(role.id)).map(({ role_name }) => ({ role_name })),
  };
});

/** Trade orders that wait for payment, shipping, receipt or the testing centre. */
const underWay = [0, 1, 2, 6];

answer(getMineAllInformation, (_, call) => {
  const { world } = call;
  const { userId } = call.session;
  const shop = findShop(call);
  // Narrowed once and then counted from both sides, so finished orders are in neither count.
  const orders = tradeOrders(world).filter(({ status }) => underWay.includes(status));
  // An empty code means that the user may not distribute: `is_distribution` is then 0. A verified
  // user 1 gets FX6601 and 1.
  const distribution_code = referralCodeOf(world, userId);
  // `is_self_shop` is true for the owner only; it is false for staff and for users without a shop.
  // `shop_bond` belongs to the shop's owner and `user_bond` to the asker as a buyer.
  return {
    sell_order_count: orders.filter((order) => isSeller(call, order)).length,
    buy_order_count: orders.filter((order) => isBuyer(call, order)).length,
    coupon_count: coupons(world).filter((coupon) => coupon.user_id === userId && stateOf(coupon) === couponState.usable)
      .length,
    collect_count: collections(world).filter(({ user_id }) => user_id === userId).length,
    exhibition_order_count: openOrdersOf(world, userId).length,
    is_self_shop: shop?.user_id === userId,
    erp_shop_created: Boolean(shop?.erp_shop_created),
    member_end_time: standingOf(world, userId).member_end_at,
    shop_bond: amountIn(world, bail(ownerIdOf(call))),
    user_bond: amountIn(world, buyerBail(userId)),
    is_distribution: Number(distribution_code !== ''),
    distribution_code,
  };
});

answer(editNickNameAction, ({ nickname, introduction, province, city, area }, call) => {
  // A nickname left out passes and stays as it was; an empty one or one of spaces is refused.
  if (nickname?.trim() === '') throw new Refusal(41510, '昵称不能为空');
  const user = userOf(call.world, call.session.userId);
  // Fields left out are dropped first, as `Object.assign` would otherwise write undefined over the
  // stored values. An empty string is kept, so an introduction can be cleared.
  Object.assign(
    user,
    omitBy({ nickname, introduction, province, city, area }, (value) => value === undefined),
  );
  // An owner's region is that of the shop.
  const shop = findShop(call);
  // Compares the ids because `findShop` also finds a shop for its staff, whose own region must not
  // move it.
  if (area && shop?.user_id === user.id) Object.assign(shop, { province, city, area });
});

answer(
  setShopSms,
  ({ is_open_sms }, call) => {
    shopOf(call).is_open_sms = is_open_sms;
  },
  { ownerOnly: true },
);

// Only the rows of the page go out, beside the balance of points.
answer(scoreListAction, (paging, { world, session }) => ({
  avail_point: purseOf(world.purses, session.userId).points,
  point_change_log: page(pointLogOf(world, session.userId), paging).data,
}));

answer(getActivityList, (paging, { world }) => page(activities(world), paging));
answer(getActivityDetail, ({ id }, { world }) => byId(activities(world), id, '活动不存在'));

answer(getCommercialCollectList, (paging, call) => {
  const { world, session } = call;
  // Going from the favourites to the goods keeps the order of the favourites, and one whose goods
  // no longer exist simply falls out.
  const goods = collections(world)
    .filter(({ user_id }) => user_id === session.userId)
    .flatMap(({ goods_id }) => world.goods.filter(({ id }) => id === goods_id));
  const rows = tradeRows(call, goods).map(({ id, stock_code, front_pic, goods_title, peer_price, shop }) => {
    // Goods of the desk shop are not a merchant's and get `shop_id` 0; the others carry the id of
    // their shop.
    const is_merchant_goods = shop?.id !== deskShopId;
    const shop_id = (is_merchant_goods && shop?.id) || 0;
    return { id, stock_code, front_pic, goods_title, peer_price, is_merchant_goods, shop_id };
  });
  return page(rows, paging);
});

// Followers are the entries that point at the asker through `follow_id`. `is_interrelation` is 1
// if the asker follows that user back.
answer(getShopFansList, (paging, { world, session }) =>
  page(
    follows(world)
      .filter(({ follow_id }) => follow_id === session.userId)
      .map(({ user_id }) => ({
        follow_user_id: user_id,
        follow: publicUser(world, user_id),
        is_interrelation: Number(isFollowing(world, session.userId, user_id)),
      })),
    paging,
  ),
);
