/*
 * Joins shops and users into staff rows. Owners are derived from the shops, other members come
 * from a short table, and both pass through `rowOf`, which looks up the account and the boss and
 * adds the defaults. A shop made later gets its owner's row the same way, so shops and users must
 * exist before any staff.
 */
import type { StaffInfo } from '@/core/account/session';
import { pictureUrl } from '../pictures';
import type { Shop } from './shops';
import type { User } from './users';

/** A member of a shop's staff. The owner is in the list too, with `is_default` 1. */
export interface Staff extends StaffInfo {
  /** The owner's user id, as `boss_user_id`. */
  user_id: number;
  region_code: string;
  /**
   * 1 marks the owner's row, 0 all others.
   */
  is_default: number;
  is_knowledge_base: number;
  /** The phone was verified. */
  is_complete: number;
}

/**
 * `shop` and `user` are ids to look up; they do not reach the finished row under these names.
 */
type Member = Partial<Staff> & { id: number; shop: number; user: number };

/**
 * `user` 0 means no account, so such a row brings its own name and phone. Ids start at 11 because
 * the owners take 1 to 7, one for each sample shop.
 */
const members: Member[] = [
  { id: 11, shop: 101, user: 2, role_ids: [2, 3, 4], is_chat: 1, is_knowledge_base: 1 },
  { id: 12, shop: 101, user: 4, role_ids: [5] },
  { id: 13, shop: 101, user: 11, role_ids: [4] },
  { id: 14, shop: 101, user: 0, staff_name: '罗一帆', staff_phone: '13800000014', role_ids: [2], is_enable: 0 },
  { id: 15, shop: 101, user: 0, staff_name: '唐可', staff_phone: '13800000015', is_complete: 0 },
  { id: 16, shop: 102, user: 2, is_admin: 1 },
  { id: 17, shop: 102, user: 0, staff_name: '白露', staff_phone: '13800000017', role_ids: [6] },
];

function rowOf({ shop, user, role_ids = [], ...member }: Member, shops: Shop[], users: User[]): Staff {
  const boss = shops.find(({ id }) => id === shop)?.user_id ?? 0;
  const account = users.find(({ id }) => id === user);
  // Account data and defaults come first, then the member's own values over them. Member 14 has no
  // account, so the empty name and phone give way to those in its row, and the avatar is
  // `woman/14.jpg`. Member 11 takes name, phone and avatar from user 2.
  return {
    staff_name: account?.nickname ?? '',
    staff_phone: account?.phone ?? '',
    staff_user_id: user,
    avatar: account?.avatar ?? pictureUrl(`woman/${member.id}.jpg`),
    region_code: '86',
    is_default: 0,
    is_admin: 0,
    is_chat: 0,
    is_knowledge_base: 0,
    is_complete: 1,
    is_enable: 1,
    boss_shop_id: shop,
    boss_user_id: boss,
    user_id: boss,
    ...member,
    role_ids: [...role_ids],
  };
}

const ownerOf = (id: number, shop: Shop): Member => ({
  id,
  shop: shop.id,
  user: shop.user_id,
  is_default: 1,
  is_admin: 1,
});

/** The row that the owner of a new shop gets. */
export const ownerRow = (id: number, shop: Shop, owner: User) => rowOf(ownerOf(id, shop), [shop], [owner]);

/**
 * An owner's id is the place of the shop from 1, so the owner of shop 103 is staff 3, the number
 * that its warehouse and places of sale list.
 */
export const makeStaff = (shops: Shop[], users: User[]): Staff[] =>
  [...shops.map((shop, index) => ownerOf(index + 1, shop)), ...members].map((member) => rowOf(member, shops, users));
