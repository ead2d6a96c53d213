import type { RoleRight } from '@/core/account/permission';
import { type Asker, Refusal } from './answer';
import { now } from './clock';
import { byId, found, records } from './records';
import { permissionsOf, timeText, type World } from './world';
import type { Shop } from './world/shops';
import { day } from './world/time';

export const userOf = (world: World, userId: number) => byId(world.users, userId, '用户不存在', 40401);

/** The shop that the session works in, if any. */
export const findShop = ({ world, session }: Asker) => world.shops.find(({ id }) => id === session.shopId);

export const shopOf = (call: Asker) => found(findShop(call), '您还没有店铺', 40402);

/** Whose money the session deals with: the owner of the shop, or the user without one. */
export const ownerIdOf = (call: Asker) => findShop(call)?.user_id ?? call.session.userId;

export const shopById = (world: World, shopId: number) => byId(world.shops, shopId, '店铺不存在');

/** A shop presents itself with its owner's own words. */
export const introductionOf = (world: World, shop?: Shop) =>
  world.users.find(({ id }) => id === shop?.user_id)?.introduction ?? '';

/** All goods and all staff of the shop that the session works in. */
export const shopGoods = ({ world, session }: Asker) => world.goods.filter(({ shop_id }) => shop_id === session.shopId);
export const shopStaffOf = ({ world, session }: Asker) =>
  world.staff.filter(({ boss_shop_id }) => boss_shop_id === session.shopId);

/** The asker's row in the shop's staff list; the owner has one too. */
export const staffOf = ({ world, session }: Asker) =>
  world.staff.find(
    ({ boss_shop_id, staff_user_id }) => boss_shop_id === session.shopId && staff_user_id === session.userId,
  );

/** How records name a member of staff. */
export function staffNamed(world: World, staffId?: number) {
  const member = world.staff.find(({ id }) => id === staffId);
  return member ? { id: member.id, staff_name: member.staff_name } : null;
}

/** Owners and administrators. */
export const isInCharge = ({ session: { staff } }: Asker) => !staff || Boolean(staff.is_enable && staff.is_admin);

/** Read from the roles as they are now, so that a right taken away is gone at the next request. */
export function hasRight(call: Asker, tag: RoleRight) {
  const { staff } = call.session;
  if (!staff || isInCharge(call)) return true;
  return Boolean(staff.is_enable) && permissionsOf(staff, call.world).some((right) => right.front_end_tag === tag);
}

export function needRight(call: Asker, tag: RoleRight) {
  if (!hasRight(call, tag)) throw new Refusal(50011, '暂无此功能权限');
}

/** What a member's phone is told of their place in the shop; one who was let go keeps nothing. */
export function employmentOf({ world, session: { staff } }: Asker) {
  if (!staff) return {};
  return staff.is_enable
    ? { staff, staff_permission: permissionsOf(staff, world) }
    : { staff: { ...staff, is_admin: 0, is_chat: 0 }, staff_permission: [] };
}

/** When memberships end, by user. */
const memberships = records(
  (world) =>
    new Map([
      [1, world.now.getTime() + 200 * day],
      [6, world.now.getTime() + 45 * day],
    ]),
);

/** A running membership is lengthened, any other starts now. */
export function extendMembership(world: World, userId: number, days: number) {
  const ends = memberships(world);
  ends.set(userId, Math.max(now(), ends.get(userId) ?? 0) + days * day);
}

/** What an account is, as the server's flags. A verification changes the user's `certifications` or `label`. */
export function standingOf(world: World, userId: number) {
  const { certifications, label } = userOf(world, userId);
  const end = memberships(world).get(userId);
  return {
    is_member: Number(end !== undefined && end > now()),
    /** Empty for one who never was a member. */
    member_end_at: end === undefined ? '' : timeText(end),
    is_student: certifications.is_student ?? 0,
    is_merchant: certifications.is_merchant ?? 0,
    is_franchisees: Number(label === '加盟商'),
    is_inside: Number(label === '内部'),
  };
}

/** What decides whether the asker may see the goods of the trade market. */
export function tradeInfoOf(call: Asker) {
  const { world, session } = call;
  const { is_franchisees, is_inside, is_member, is_student } = standingOf(world, session.userId);
  const goods = findShop(call)?.erp_shop_created ? shopGoods(call) : [];
  return { erp_goods_count: goods.length, is_franchisees, is_inside, is_member, is_student, goods_permission: 0 };
}
