import { couponState } from '@/features/membership/types';
import { type Call, Refusal } from '../answer';
import { daysAgo, nowText } from '../clock';
import { event } from '../events';
import { byId, nextId, records } from '../records';
import { standingOf } from '../standing';
import type { World } from '../world';

export const membershipBought = event<{ user_id: number }>();

export type CouponKind = 'member' | 'sync' | 'school';

export interface OwnCoupon {
  id: number;
  user_id: number;
  kind: CouponKind;
  name: string;
  /** What it takes off, and the least price that it counts for; in fen. */
  amount: number;
  threshold: number;
  from: string;
  until: string;
  /** One of `couponState`, as it was last written: `stateOf` also sees that its time has run out. */
  status: number;
  /** The ids of the contents that a coupon of the school is for; left out, it is for all. */
  contents?: number[];
}

const samples: [CouponKind, name: string, yuan: number, daysLeft: number, more?: Partial<OwnCoupon>][] = [
  ['member', '会员年卡立减券', 30, 25],
  ['member', '老友回归专享券', 50, 0.4],
  ['member', '周年庆会员券', 20, -12],
  ['member', '新店开业会员券', 40, 60, { status: couponState.used }],
  ['sync', '闲鱼同步体验券', 20, 15],
  ['sync', '闲鱼同步年费券', 100, 40],
  ['school', '商学院全场通用券', 50, 30, { threshold: 19_900 }],
  ['school', '鉴定课程专享券', 200, 1.5, { threshold: 99_900, contents: [1] }],
  ['school', '实操班早鸟券', 1000, 45, { threshold: 680_000, contents: [2, 3] }],
  ['school', '公开课回馈券', 20, -6],
  ['school', '直播间限时券', 30, 9, { status: couponState.void }],
];

/** The sample owner, the student, the buyer and the dealer have the same ones. */
export const coupons = records(() =>
  [1, 5, 3, 8].flatMap((user_id, at) =>
    samples.map(
      ([kind, name, yuan, daysLeft, more], index): OwnCoupon => ({
        id: at * 100 + index + 1,
        user_id,
        kind,
        name,
        amount: yuan * 100,
        threshold: 0,
        from: daysAgo(name.includes('早鸟') ? -3 : 20),
        until: daysAgo(-daysLeft),
        status: couponState.usable,
        ...more,
      }),
    ),
  ),
);

export const couponsOf = (world: World, userId: number, kind: CouponKind) =>
  coupons(world).filter((coupon) => coupon.user_id === userId && coupon.kind === kind);

/** Gives a user the coupon of the offers page, once; answers what the page then says. */
export function claimCoupon(world: World, user_id: number) {
  const name = '商学院满减券';
  const own = couponsOf(world, user_id, 'school');
  if (own.some((coupon) => coupon.name === name)) return '您已领取过这张优惠券';
  const id = nextId(coupons(world));
  const terms = {
    name,
    amount: 3000,
    threshold: 19_900,
    from: nowText(),
    until: daysAgo(-30),
    status: couponState.usable,
  };
  coupons(world).push({ id, user_id, kind: 'school', ...terms });
  return '已放入您的卡包：我的 → 卡券';
}

/** The state of a coupon now: an unused one expires by itself. */
export const stateOf = ({ status, until }: OwnCoupon) =>
  status === couponState.usable && until <= nowText() ? couponState.expired : status;

/** The asker's coupon, if it counts now for `price` fen. Ask again in the bill's `check`, and `spendCoupon` in `settle`. */
export function usableCoupon({ world, session }: Call, kind: CouponKind, id: number, price: number) {
  const coupon = byId(couponsOf(world, session.userId, kind), id, '优惠券不存在');
  if (stateOf(coupon) !== couponState.usable) throw new Refusal(41920, '优惠券已使用或已失效');
  if (coupon.from > nowText() || price < coupon.threshold) throw new Refusal(41921, '未满足优惠券的使用条件');
  return coupon;
}

export function spendCoupon(coupon: OwnCoupon) {
  coupon.status = couponState.used;
}

/** What is left to pay of `price`. */
export const priceAfter = (price: number, coupon?: OwnCoupon) => Math.max(0, price - (coupon?.amount ?? 0));

const ranges = {
  member: '仅可用于开通12个月Velquor会员',
  sync: '仅可用于购买闲鱼同步服务',
  school: '可用于商学院的指定课程',
};

export const rulesOf = ({ kind, from, until }: OwnCoupon) =>
  [`${ranges[kind]}。`, `有效期：${from.slice(0, 10)} 至 ${until.slice(0, 10)}。`, '每笔订单限用一张，不找零、不兑现。']
    .map((rule, index) => `<p>${index + 1}、${rule}</p>`)
    .join('');

/** Verified peers may offer memberships and cards to others under a code of their own; "" for everybody else. */
export const referralCodeOf = (world: World, userId: number) =>
  standingOf(world, userId).is_merchant ? `FX${6600 + userId}` : '';
