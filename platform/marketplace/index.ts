/*
 * Answers the requests about bound shops: listing them, assigning a salesperson and buying another
 * year of sync, with a gift coupon for new members. Importing `./tasks` registers the handlers for
 * sync tasks and rules as a side effect, so that import must stay although it names nothing.
 */
import dayjs from 'dayjs';
import {
  requestXianYuCouponStatus,
  requestXianYuCreateOrder,
  requestXianYuGetAppid,
  requestXianYuSetSalesperson,
  requestXianYuShopList,
} from '@/features/marketplace/api';
import { couponState } from '@/features/membership/types';
import { answer } from '../answer';
import { daysAgo, nowText } from '../clock';
import { payOrder, placeOrder } from '../membership/orders';
import { coupons, couponsOf, membershipBought, priceAfter, spendCoupon, usableCoupon } from '../membership/records';
import { found, nextId } from '../records';
import type { World } from '../world';
import { expiryOf, ownShop, xianYuShops } from './records';
import './tasks';

/**
 * Serves as both the price of a year and the amount of the gift coupon, so the two stay equal.
 */
const member_price = 19_900;
const gift = '会员赠闲鱼同步券';

answer(requestXianYuShopList, (_, { world, session }) =>
  xianYuShops(world)
    .filter(({ shop_id }) => shop_id === session.shopId)
    .map(({ shop_id, paidUntil, authorisedUntil, rule, ...shop }) => ({
      ...shop,
      valid_end_time: expiryOf(paidUntil) === 1 ? '' : paidUntil.slice(0, 10),
      valid_expire_status: expiryOf(paidUntil),
      authorize_expire_status: expiryOf(authorisedUntil),
    })),
);

answer(requestXianYuGetAppid, () => ({ appid: 'local-partner-app', is_authorize: 0, member_price }));

answer(
  requestXianYuSetSalesperson,
  ({ authorize_id, staff_id }, call) => {
    // The staff member must belong to the asker's shop; an id from another shop counts as not
    // found.
    const staff = call.world.staff.find(
      ({ id, boss_shop_id }) => id === staff_id && boss_shop_id === call.session.shopId,
    );
    ownShop(call, authorize_id).staff_id = found(staff, '员工不存在').id;
    return null;
  },
  { right: 'goods_on_sale_off' },
);

const hasGift = (world: World, userId: number) => couponsOf(world, userId, 'sync').some(({ name }) => name === gift);

answer(requestXianYuCouponStatus, (_, { world, session }) => ({
  is_get_xy_coupon: Number(hasGift(world, session.userId)),
}));

membershipBought.on(({ user_id }, world) => {
  // Keeps a repeated purchase from adding a second gift while `couponsOf` still returns the first.
  if (hasGift(world, user_id)) return;
  const terms = {
    amount: member_price,
    threshold: 0,
    from: nowText(),
    until: daysAgo(-30),
    status: couponState.usable,
  };
  coupons(world).push({ ...terms, id: nextId(coupons(world)), user_id, kind: 'sync', name: gift });
});

answer(
  requestXianYuCreateOrder,
  ({ authorize_id, pay_type, coupon_id }, call) => {
    const shop = ownShop(call, authorize_id);
    // Called at once to work out the price, and also handed to `placeOrder` with the order.
    const check = () => (coupon_id ? usableCoupon(call, 'sync', coupon_id, member_price) : undefined);
    const coupon = check();
    const { order_num } = placeOrder(call, 'XY', {
      title: '闲鱼同步服务一年',
      amount: priceAfter(member_price, coupon),
      check,
      settle() {
        if (coupon) spendCoupon(coupon);
        // Time still paid for is carried over: 10 days left give 375 from now, while a shop that
        // lapsed 12 days ago is held at 0 and gets 365.
        const left = Math.max(0, dayjs(shop.paidUntil).diff(nowText(), 'day', true));
        shop.paidUntil = daysAgo(-365 - left);
      },
    });
    const { body } = payOrder({ order_num, pay_type }, call);
    return { payment: body ? { body } : undefined };
  },
  { ownerOnly: 'strictly' },
);
