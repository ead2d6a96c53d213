import type { PermissionItem, StaffInfo } from '@/core/session';
import { pictureUrl } from '../pictures';
import type { Shop } from './shops';
import type { User } from './users';

/** A right, or a group of rights, as the role editor shows them. */
export interface Permission extends PermissionItem {
  id: number;
  permission_name: string;
  children: Permission[];
}

// biome-ignore format: one row for each
const tree: [group: string, ...rights: [tag: string, name: string][]][] = [
  ['销售', ['order_sale', '销售订单'], ['order_sale_create', '销售开单'], ['order_sale_delivery', '订单发货'], ['order_sale_return', '销售售后'], ['order_return_delete', '删除售后单'], ['trade_bargaining', '贸易议价'], ['sales_channel_quor_trade', '贸易售卖']],
  ['商品', ['goods', '在售商品'], ['goods_in', '商品入库'], ['goods_edit', '编辑商品'], ['goods_delete', '删除商品'], ['goods_on_sale_off', '商品上下架'], ['goods_in_return', '入库退货'], ['goods_edit_stock', '修改库存'], ['goods_reserve', '商品锁单'], ['goods_position_modify', '商品位置'], ['goods_peer_price', '查看同行价'], ['goods_cost_price', '查看成本价'], ['ident_trace', '鉴定挂牌']],
  ['仓库', ['warehouse_manage', '仓库管理'], ['warehouse_move', '商品移库'], ['warehouse_goods_list', '仓库商品']],
  ['客户与财务', ['customer_manage', '客户管理'], ['finance_recover_payment', '回收打款']],
  ['店铺', ['shop_setting', '店铺设置'], ['shop_staff_permission', '员工与权限'], ['live', '直播管理']],
  ['其他', ['other_share', '分享'], ['mini_app_shop_share', '分享店铺小程序']],
];

export const makePermissions = (): Permission[] =>
  tree.map(([group, ...rights], index) => ({
    id: (index + 1) * 100,
    permission_name: group,
    front_end_tag: '',
    children: rights.map(([front_end_tag, permission_name], place) => ({
      id: (index + 1) * 100 + place + 1,
      permission_name,
      front_end_tag,
      children: [],
    })),
  }));

export interface Role {
  id: number;
  shop_id: number;
  role_name: string;
  permission_ids: number[];
}

/** Rights by their tags; a role also has all of the group "其他". */
// biome-ignore format: one row for each
const roles: [id: number, shop: number, name: string, ...tags: string[]][] = [
  [2, 101, '销售', 'order_sale', 'order_sale_create', 'order_sale_delivery', 'order_sale_return', 'trade_bargaining', 'goods', 'goods_peer_price', 'goods_reserve', 'customer_manage'],
  [3, 101, '仓管', 'goods', 'goods_in', 'goods_edit', 'goods_edit_stock', 'goods_position_modify', 'warehouse_manage', 'warehouse_move', 'warehouse_goods_list'],
  [4, 101, '采购财务', 'goods_in', 'goods_in_return', 'goods_cost_price', 'goods_peer_price', 'finance_recover_payment', 'customer_manage'],
  [5, 101, '实习', 'goods', 'order_sale'],
  [6, 102, '店员', 'goods', 'goods_peer_price', 'order_sale', 'order_sale_create'],
];

export function makeRoles(permissions: Permission[]): Role[] {
  const rights = permissions.flatMap(({ children }) => children);
  const given = permissions.find(({ permission_name }) => permission_name === '其他')?.children ?? [];
  return roles.map(([id, shop_id, role_name, ...tags]) => ({
    id,
    shop_id,
    role_name,
    permission_ids: [...rights.filter(({ front_end_tag }) => tags.includes(front_end_tag)), ...given].map(
      (right) => right.id,
    ),
  }));
}

/** A member of a shop's staff. The owner is in the list too, with `is_default` 1. */
export interface Staff extends StaffInfo {
  /** The owner's user id, as `boss_user_id`. */
  user_id: number;
  region_code: string;
  is_default: number;
  is_knowledge_base: number;
  /** The phone was verified. */
  is_complete: number;
}

const members: (Partial<Staff> & { id: number; shop: number; user: number })[] = [
  { id: 11, shop: 101, user: 2, role_ids: [2, 3, 4], is_chat: 1, is_knowledge_base: 1 },
  { id: 12, shop: 101, user: 4, role_ids: [5] },
  { id: 13, shop: 101, user: 11, role_ids: [4] },
  { id: 14, shop: 101, user: 0, staff_name: '罗一帆', staff_phone: '13800000014', role_ids: [2], is_enable: 0 },
  { id: 15, shop: 101, user: 0, staff_name: '唐可', staff_phone: '13800000015', is_complete: 0 },
  { id: 16, shop: 102, user: 2, is_admin: 1 },
  { id: 17, shop: 102, user: 0, staff_name: '白露', staff_phone: '13800000017', role_ids: [6] },
];

export function makeStaff(shops: Shop[], users: User[]): Staff[] {
  const owners = shops.map((shop, index) => ({
    id: index + 1,
    shop: shop.id,
    user: shop.user_id,
    is_default: 1,
    is_admin: 1,
  }));
  return [...owners, ...members].map(({ shop, user, ...member }) => {
    const boss = shops.find(({ id }) => id === shop)?.user_id ?? 0;
    const account = users.find(({ id }) => id === user);
    return {
      staff_name: account?.nickname ?? '',
      staff_phone: account?.phone ?? '',
      staff_user_id: user,
      avatar: account?.avatar ?? pictureUrl(`woman/${member.id}.svg`),
      region_code: '86',
      role_ids: [],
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
    };
  });
}

/** The rights that the roles of a member add up to. */
export function permissionsOf(member: Staff, world: { roles: Role[]; permissions: Permission[] }): Permission[] {
  const held = new Set(
    world.roles.filter(({ id }) => member.role_ids.includes(id)).flatMap((role) => role.permission_ids),
  );
  return world.permissions.flatMap(({ children }) => children).filter(({ id }) => held.has(id));
}
