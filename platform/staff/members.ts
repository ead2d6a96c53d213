/*
 * Answers requests about a shop's staff: listing, adding, editing and deleting members, the shops
 * they work in and their chat accounts. Members are looked up in the session's own shop without
 * its default row, so that row can't be edited or deleted here. Adding and editing both end in
 * `write`, which checks the form, has a new phone number confirmed by a code sent beforehand, and
 * stores the result. Where a member works is kept outside the row, in each sub-shop's `staff_ids`
 * and in `awayFromMainShop`.
 */
import { shopList } from '@/core/api';
import {
  addStaff,
  deleteEmp,
  editStaff,
  getImStaffInfo,
  getNameTokenByStaffId,
  saasStaffList,
  staffAuthsendSms,
} from '@/features/staff/api';
import type { StaffFields } from '@/features/staff/types';
import { answer, type Call, page, Refusal } from '../answer';
import { locks } from '../locks/records';
import { checkCode, findUser, isPhone, numberOf, register, sendCode } from '../login';
import { byId, hasWord, nextId } from '../records';
import { salesOf } from '../sales/records';
import { rejoin } from '../sessions';
import { isInCharge, shopOf, shopStaffOf, userOf } from '../standing';
import { ownerRow, type Staff } from '../world/staff';
import { awayFromMainShop } from './records';
import { rolesOf } from './roles';

const managing = { right: 'shop_staff_permission' } as const;
/**
 * Goes into `numberOf` both when a code is sent and when `write` checks it, so the two must stay
 * the same.
 */
const purpose = '员工验证';

const membersOf = (call: Call) => shopStaffOf(call).filter(({ is_default }) => !is_default);
const subShopsOf = ({ world, session }: Call) => world.subShops.filter(({ shop_id }) => shop_id === session.shopId);

const ownMember = (call: Call, id: number) => byId(membersOf(call), id, '员工不存在或已删除', 140004);

/** Staff can neither take over an administrator's place nor give rights to themselves. */
function changeable(call: Call, id: number) {
  const member = ownMember(call, id);
  const asker = call.session.staff;
  // The owner's session has no `staff` and skips this. An administrator may still change their own
  // row.
  if (asker && member.is_admin && member.id !== asker.id) throw new Refusal(140005, '仅主账号可修改超级管理员');
  if (member.id === asker?.id && !isInCharge(call)) throw new Refusal(140006, '不能修改自己的员工信息');
  return member;
}

/** Whether goods, sales or locks name the member, who then can't be deleted. */
const isTied = ({ world, session }: Call, id: number) =>
  world.goods.some(({ staff }) => staff?.id === id) ||
  salesOf(world, session.shopId).some(({ sale_staff_id }) => sale_staff_id === id) ||
  locks(world).some(({ staff_id }) => staff_id === id);

/**
 * Without `own`, as when a code is requested, rows with `is_complete` 0 don't block the number.
 * With `own`, every other row of the shop that has the number does, complete or not.
 */
function checkFree(call: Call, phone: string, region: string, own?: Staff) {
  if (!isPhone(phone, region)) throw new Refusal(140001, '手机号格式不正确');
  const isTaken = (row: Staff) => row.staff_phone === phone && row.region_code === region;
  if (shopStaffOf(call).some((row) => row !== own && (row.is_complete || own) && isTaken(row))) {
    throw new Refusal(140002, '该手机号已是本店员工');
  }
}

/** Checks all of a form before anything of it is kept. */
function write(call: Call, member: Staff, sent: StaffFields) {
  const { world, session } = call;
  const { staff_name, staff_phone, phone_region: region_code, avatar } = sent;
  // A staff session can't change who is an administrator: the form's `is_admin` counts only
  // without `session.staff`.
  const is_admin = Number(session.staff ? member.is_admin : sent.is_admin);
  // Ids that aren't roles of this shop drop out: [3, 99] becomes [3] if the shop has no role 99.
  // The check for a missing role below sees what is left.
  const role_ids = rolesOf(call).flatMap(({ id }) => (sent.role_id?.includes(id) ? [id] : []));
  if (!staff_name?.trim()) throw new Refusal(140007, '请输入员工名字');
  if (!is_admin && role_ids.length === 0) throw new Refusal(140008, '非超级管理员必须选择员工角色');

  // A complete row with an unchanged number needs no new code. A new member starts with
  // `is_complete` 0 and so has to pass through here.
  if (!member.is_complete || member.staff_phone !== staff_phone || member.region_code !== region_code) {
    checkFree(call, staff_phone, region_code, member);
    checkCode(numberOf(staff_phone, region_code, purpose), sent.captcha ?? '');
    const account = { phone: staff_phone, username: staff_name, avatar, platform: 1, identity: 1 } as const;
    const user = findUser(world, staff_phone, region_code) ?? register(world, region_code, account);
    Object.assign(member, { staff_phone, region_code, staff_user_id: user.id, is_complete: 1 });
  }

  // One chat contact per shop: the flag is taken from all its rows, the default one included,
  // before the member gets it below.
  if (sent.is_chat) for (const other of shopStaffOf(call)) other.is_chat = 0;
  const flags = { is_admin, is_chat: Number(sent.is_chat), is_knowledge_base: Number(sent.is_knowledge_base) };
  Object.assign(member, { staff_name, avatar, role_ids, ...flags });
  assignShops(call, member.id, sent.sub_shop_ids.split(','));
}

function assignShops(call: Call, staffId: number, ids: string[]) {
  // Id 0 stands for the main shop. With '0,3' the member leaves the away set, joins sub-shop 3 and
  // is taken out of the shop's other sub-shops.
  awayFromMainShop(call.world)[ids.includes('0') ? 'delete' : 'add'](staffId);
  for (const shop of subShopsOf(call)) {
    const others = shop.staff_ids.filter((id) => id !== staffId);
    shop.staff_ids = ids.includes(String(shop.id)) ? [...others, staffId] : others;
  }
}

answer(saasStaffList, ({ keyword, ...paging }, call) =>
  page(
    membersOf(call)
      .filter(({ staff_name, staff_phone }) => hasWord(keyword, staff_name, staff_phone))
      .map((member) => ({
        ...member,
        role_list: rolesOf(call).filter(({ id }) => member.role_ids.includes(id)),
      })),
    paging,
  ),
);

answer(shopList, ({ staff_id = 0 }, call) => [
  { id: 0, shop_name: shopOf(call).shop_name, has_permission: Number(!awayFromMainShop(call.world).has(staff_id)) },
  ...subShopsOf(call).map(({ id, shop_name, staff_ids }) => ({
    id,
    shop_name,
    has_permission: Number(staff_ids.includes(staff_id)),
  })),
]);

answer(
  staffAuthsendSms,
  ({ phone, region }, call) => {
    checkFree(call, phone, region);
    sendCode(numberOf(phone, region, purpose));
  },
  managing,
);

answer(
  addStaff,
  (sent, call) => {
    const { world } = call;
    const shop = shopOf(call);
    const row = ownerRow(nextId(world.staff), shop, userOf(world, shop.user_id));
    // Built from the owner's row; these flags make it an ordinary member whose phone is still to
    // be confirmed.
    const member = { ...row, is_default: 0, is_admin: 0, is_complete: 0 };
    // Runs before the push, so that a refused form leaves no row behind.
    write(call, member, sent);
    world.staff.push(member);
    rejoin(member);
  },
  managing,
);

answer(editStaff, (sent, call) => write(call, changeable(call, sent.id), sent), managing);

answer(
  deleteEmp,
  ({ id }, call) => {
    const { world } = call;
    const member = changeable(call, id);
    if (isTied(call, id)) throw new Refusal(140009, '该员工名下还有商品或订单');
    // Open sessions still hold this row; without `is_enable` it gives them no rights.
    member.is_enable = 0;
    // Takes the id out of the away set and out of each sub-shop of this shop.
    assignShops(call, id, ['0']);
    for (const house of world.warehouses) house.staff_ids = house.staff_ids.filter((one) => one !== id);
    world.staff.splice(world.staff.indexOf(member), 1);
  },
  managing,
);

answer(
  getImStaffInfo,
  ({ id }, call) => {
    // The member with the given id is passed over, so the answer names somebody else who holds the
    // chat flag, or is empty.
    const holder = membersOf(call).find((member) => member.is_chat && member.id !== id);
    return holder
      ? {
          staff_user_id: holder.staff_user_id || holder.id,
          staff_name: holder.staff_name,
          staff_phone: holder.staff_phone,
        }
      : {};
  },
  managing,
);

answer(
  getNameTokenByStaffId,
  ({ staff_id }, call) => {
    const { staff_user_id } = ownMember(call, staff_id);
    if (!staff_user_id) throw new Refusal(140010, '该员工还没有登录过');
    return { username: `velquor_${staff_user_id}`, access_token: `chat-${staff_user_id}` };
  },
  { ownerOnly: 'strictly' },
);
