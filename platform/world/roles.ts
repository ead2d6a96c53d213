/*
 * Numbers the rights in a fixed tree, gives the sample roles their rights and tells what a staff
 * member may do. `makePermissions` turns the tree into records with ids; `makeRoles` looks up each
 * role's tags in such a list and keeps only the ids; `permissionsOf` goes back from a member's
 * role ids to the full records. Roles and permissions must therefore come from lists with the same
 * numbering, which is why `makeWorld` makes the permissions first and hands them on.
 */
import type { RoleRight } from '@/core/account/permission';
import type { PermissionItem, StaffInfo } from '@/core/account/session';

/** A right, or a group of rights, as the role editor shows them. */
interface Permission extends PermissionItem {
  /**
   * Groups count 100, 200 and so on; a right has its group's id plus its place from 1. `goods_in`,
   * second in the second group, is 202.
   */
  id: number;
  permission_name: string;
  /**
   * Two levels only: a group holds rights, and a right's own list is empty. The lookups below open
   * just this one level.
   */
  children: Permission[];
}

/**
 * Ids come from the order here, so a right put in the middle renumbers those after it in its
 * group, and a moved group renumbers all its rights. A group has room for 99 rights; the hundredth
 * would get the id of the next group.
 */
const tree: [group: string, ...rights: [tag: RoleRight, name: string][]][] = [
  [
    '销售',
    ['order_sale', '销售订单'],
    ['order_sale_create', '销售开单'],
    ['order_sale_delivery', '订单发货'],
    ['order_sale_return', '销售售后'],
    ['order_return_delete', '删除售后单'],
    ['trade_bargaining', '贸易议价'],
    ['sales_channel_quor_trade', '贸易售卖'],
    ['trade_buy_goods', '贸易采购'],
    ['order_delete', '删除订单'],
  ],
  [
    '商品',
    ['goods', '在售商品'],
    ['goods_in', '商品入库'],
    ['goods_edit', '编辑商品'],
    ['goods_delete', '删除商品'],
    ['goods_on_sale_off', '商品上下架'],
    ['goods_in_return', '入库退货'],
    ['goods_edit_stock', '修改库存'],
    ['goods_reserve', '商品锁单'],
    ['goods_position_modify', '商品位置'],
    ['goods_peer_price', '查看同行价'],
    ['goods_cost_price', '查看成本价'],
    ['ident_trace', '鉴定挂牌'],
  ],
  ['仓库', ['warehouse_manage', '仓库管理'], ['warehouse_move', '商品移库'], ['warehouse_goods_list', '仓库商品']],
  ['客户与财务', ['customer_manage', '客户管理'], ['finance_recover_payment', '回收打款']],
  [
    '店铺',
    ['shop_setting', '店铺设置'],
    ['shop_staff_permission', '员工与权限'],
    ['live', '直播管理'],
    ['franchise_share_store', '分享加盟店'],
    ['franchise_sync_goods', '同步加盟商品'],
  ],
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

interface Role {
  id: number;
  shop_id: number;
  role_name: string;
  /**
   * Ids of single rights, not of groups.
   */
  permission_ids: number[];
}

/** A role also has all of the group "其他". */
const roles: (Omit<Role, 'permission_ids'> & { tags: RoleRight[] })[] = [
  {
    id: 2,
    shop_id: 101,
    role_name: '销售',
    tags: [
      'order_sale',
      'order_sale_create',
      'order_sale_delivery',
      'order_sale_return',
      'trade_bargaining',
      'goods',
      'goods_peer_price',
      'goods_reserve',
      'customer_manage',
    ],
  },
  {
    id: 3,
    shop_id: 101,
    role_name: '仓管',
    tags: [
      'goods',
      'goods_in',
      'goods_edit',
      'goods_edit_stock',
      'goods_position_modify',
      'warehouse_manage',
      'warehouse_move',
      'warehouse_goods_list',
    ],
  },
  {
    id: 4,
    shop_id: 101,
    role_name: '采购财务',
    tags: [
      'goods_in',
      'goods_in_return',
      'goods_cost_price',
      'goods_peer_price',
      'finance_recover_payment',
      'customer_manage',
    ],
  },
  { id: 5, shop_id: 101, role_name: '实习', tags: ['goods', 'order_sale'] },
  { id: 6, shop_id: 102, role_name: '店员', tags: ['goods', 'goods_peer_price', 'order_sale', 'order_sale_create'] },
];

/** What a shop without roles can begin with: those of the first sample shop. */
export const defaultRoles = (permissions: Permission[]) => makeRoles(permissions).slice(0, 3);

/**
 * The ids follow the order of the tree, not of the tags, with the group "其他" at the end. The role
 * with id 5 has the tags `goods` and `order_sale` and gets 101, 201, 601, 602.
 */
export function makeRoles(permissions: Permission[]): Role[] {
  const rights = permissions.flatMap(({ children }) => children);
  // The group is found by its shown name, so a new name in the tree has to be changed here too;
  // without a match the roles get nothing extra.
  const given = permissions.find(({ permission_name }) => permission_name === '其他')?.children ?? [];
  return roles.map(({ tags, ...role }) => ({
    ...role,
    permission_ids: [...rights.filter(({ front_end_tag }) => tags.some((tag) => tag === front_end_tag)), ...given].map(
      (right) => right.id,
    ),
  }));
}

/** The rights that the roles of a member add up to. */
export function permissionsOf(member: StaffInfo, world: { roles: Role[]; permissions: Permission[] }): Permission[] {
  // Roles can overlap, as roles 2 and 3 both hold `goods`; the set counts it once. Only `role_ids`
  // matter here: a member without roles gets an empty list, even with `is_admin` 1.
  const held = new Set(
    world.roles.filter(({ id }) => member.role_ids.includes(id)).flatMap((role) => role.permission_ids),
  );
  // Filtering the world's list keeps the order of the tree and returns its own records, not
  // copies.
  return world.permissions.flatMap(({ children }) => children).filter(({ id }) => held.has(id));
}
