/*
 * Supplies three sets of data for a user's own pages: the main account's standing, a log of
 * points, and a list of activities. The points log joins stored changes with rows worked out from
 * authentication orders, so the second kind is never written here. Purse totals live in the world,
 * and the log exists beside them to explain them, which is why changes go through one function
 * that touches both.
 */
import { type Activity, activityStatus, type PointChange } from '@/features/mine/types';
import type { Asker } from '../answer';
import { daysAgo, nowText } from '../clock';
import { identOrders } from '../identify/records';
import { pictureUrl } from '../pictures';
import { records } from '../records';
import { settings } from '../settings';
import { findShop, ownerIdOf, userOf } from '../standing';
import type { World } from '../world';
import { makePurses, purseOf } from '../world/purses';

/** What staff, too, must know of the account that they work for. */
export function mainAccountOf(call: Asker) {
  // When no shop is found, the empty object keeps the destructuring from throwing: the place
  // fields are then undefined and is_open_account is 0.
  const { province, city, area, is_open_account = 0 } = findShop(call) ?? {};
  const { is_real_people = 0 } = userOf(call.world, ownerIdOf(call)).certifications;
  return { province, city, area, is_open_account, is_real_people };
}

/**
 * One round adds up to 200 - 90 + 600 + 50 = 760 points.
 */
const reasons: [reason: string, points: number][] = [
  ['邀请好友注册', 200],
  ['抵扣估价费用', -90],
  ['完成贸易订单，获得交易奖励积分', 600],
  ['发布优质动态', 50],
];

/** How points came and went, but for those spent on authentications, which stand in their orders. */
const pointChanges = records(() =>
  makePurses().flatMap(({ user_id, points }) => {
    // Three rounds take up 2,280 points, so the limit of 10,000 leaves the opening row well above
    // zero.
    const recent = points > 10_000 ? [...reasons, ...reasons, ...reasons] : [];
    // The opening row is whatever makes the rows add up to the purse: 12,000 points give 12,000 -
    // 2,280 = 9,720.
    const start = points - recent.reduce((sum, [, change]) => sum + change, 0);
    // An empty purse would give an opening row of 0, which is dropped, so its user starts with no
    // rows.
    const rows = [...recent, ['客服充值', start] as const].filter(([, change]) => change !== 0);
    return rows.map(([reason, change], place) => ({
      user_id,
      reason,
      change,
      created_at: daysAgo(place * 6 + 1.3),
    }));
  }),
);

/** Adds points, or takes them, and says why on the user's points page. */
export function changePoints(world: World, user_id: number, change: number, reason: string) {
  // The purse and the log change together; a change to one alone would leave a total that the page
  // can't explain.
  purseOf(world.purses, user_id).points += change;
  pointChanges(world).push({ user_id, reason, change, created_at: nowText() });
}

/** The latest first. */
export function pointLogOf(world: World, userId: number): PointChange[] {
  // These rows come from the orders on each call. Logging the same payment through changePoints as
  // well would show it twice.
  const spent = identOrders(world)
    .filter(({ points }) => points > 0)
    .map(({ user_id, points, payment_at }) => ({
      user_id,
      reason: '抵扣鉴定费用',
      change: -points,
      created_at: payment_at ?? '',
    }));
  // Ids are given before the filter, so they count places in the joined list of all users and one
  // user's ids may have gaps. An order without a payment time has an empty date, which sorts last.
  return [...pointChanges(world), ...spent]
    .map((row, place) => ({ ...row, id: place + 1 }))
    .filter(({ user_id }) => user_id === userId)
    .sort((one, other) => other.created_at.localeCompare(one.created_at))
    .map(({ id, reason, change, created_at }) => ({
      id,
      change_reason: reason,
      change_type: change > 0 ? 1 : 2,
      change_number: Math.abs(change),
      created_at,
    }));
}

export const activities = records((world): Activity[] => {
  const page = (path: string) => `${settings.htmlUrl}/pages/${path}/index`;
  // Begins and ends count days from now, negative for the past. The link may be a page address, a
  // bare name or a plain instruction.
  const rows: [name: string, link: string, begins: number, ends: number, banner?: string][] = [
    ['限时特卖 一口价', page('activity'), -6, 4, 'trade'],
    ['商学院课程满 199 减 30，新老用户都能领', page('coupon'), -12, 3, 'school'],
    ['连锁定向采购周', 'PurchaseFindList', -2, 5],
    ['到店免费清洁', '请到就近门店出示会员码参加', -20, 40],
    ['二奢行业交流展早鸟票', page('exhibition'), 2, 30],
    ['门店荣誉榜', page('storeRanking'), -60, -30],
  ];
  // Days -6 to 4 are running, 2 to 30 still ahead, and -60 to -30 over. The signs are turned for
  // daysAgo, which counts backwards.
  return rows.map(([name, app_url, begins, ends, banner], place) => ({
    id: place + 1,
    name,
    app_url,
    status: begins > 0 ? activityStatus.ahead : ends < 0 ? activityStatus.over : activityStatus.running,
    image_url: banner ? pictureUrl(`banner/${banner}.jpg`) : (world.goods[place * 19]?.front_pic ?? ''),
    width: banner ? 1050 : 800,
    height: banner ? 420 : 800,
    is_top: Number(Boolean(banner)),
    start_time: daysAgo(-begins),
    end_time: daysAgo(-ends),
  }));
});
