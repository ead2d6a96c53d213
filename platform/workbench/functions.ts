/*
 * Builds the function menu of the workbench from a fixed table and keeps the shortcuts that staff
 * choose from it. `groupsOf` cuts the table down to what the caller may use; the full menu is that
 * result, and the shortcuts are picked out of it on each call, so a saved one stays away while its
 * right is missing. Shop details and a QR code address are answered here too.
 */
import type { RoleRight } from '@/core/account/permission';
import { allPermissionFun, commonFun, getFWxCode, getPartnerShopDetail, setCommonFun } from '@/features/workbench/api';
import type { FunctionEntry } from '@/features/workbench/types';
import { answer, type Call, Refusal } from '../answer';
import { settings } from '../settings';
import { hasRight, ownerIdOf, shopOf, staffOf, standingOf } from '../standing';
import { stockChecks } from '../stockChecks/records';
import { commonFunctions, workingTimes } from './records';

/** Staff need the right of the tag's name, unless the row names another. */
type Row = [tag: RoleRight, name: string] | [tag: string, name: string, right: RoleRight];

/**
 * The order matters: ids come from the positions of group and row, so `goods_reserve`, third in
 * the first group, is 1003. Saved shortcuts hold these ids, and a row put in between or moved
 * would make them point to other functions. New rows go at the end of a group, new groups at the
 * end of the table.
 */
const groups: [tag: string, name: string, ...rows: Row[]][] = [
  [
    'main_goods',
    '商品管理',
    ['goods', '在售商品'],
    ['goods_in', '商品入库'],
    ['goods_reserve', '锁单商品'],
    ['goods_in_return', '入库退货'],
    ['pledge_goods', '质押商品', 'warehouse_goods_list'],
    ['recycle_goods', '回收站', 'goods_delete'],
  ],
  [
    'main_sales',
    '销售管理',
    ['order_sale_create', '销售开单'],
    ['order_sale', '销售订单'],
    ['order_sale_delivery', '订单发货'],
    ['order_sale_return', '销售售后'],
  ],
  [
    'main_warehouse',
    '仓库管理',
    ['warehouse_manage', '仓库列表'],
    ['warehouse_goods_list', '仓库商品'],
    ['warehouse_move', '批量移库'],
    ['goods_position', '商品位置', 'goods'],
    ['temporary_warehouse', '临时仓', 'goods'],
    ['stock_check', '库存盘点', 'warehouse_manage'],
    ['stock_warning', '库存预警', 'warehouse_manage'],
  ],
  [
    'main_finance',
    '客户与财务',
    ['customer_manage', '客户管理'],
    ['finance_recover_payment', '回收打款'],
    ['finance_refund', '售后退款', 'finance_recover_payment'],
    ['finance_consign', '寄卖结款', 'finance_recover_payment'],
    ['finance_bills', '结款明细', 'finance_recover_payment'],
    ['finance_transfer', '回收转账', 'finance_recover_payment'],
  ],
  [
    'main_channels',
    '销售渠道',
    ['sales_channel_quor_trade', 'Quor贸易'],
    ['plessa_consignment', 'Plessa寄卖', 'goods_edit'],
    ['send_to_sale', '寄卖传送', 'goods_edit'],
    ['live', '直播管理'],
    ['xianyu_shops', '闲鱼店铺', 'goods_on_sale_off'],
    ['xianyu_goods', '闲鱼商品', 'goods_on_sale_off'],
  ],
  ['main_share', '分享', ['mini_app_shop_share', '分享小程序'], ['franchise_share_store', '分享加盟店']],
  ['main_shop', '店铺', ['shop_staff_permission', '员工管理'], ['shop_setting', '店铺设置']],
];

/**
 * Shown in this order until a staff member saves a choice. Listed by tag, so it does not depend on
 * positions in the table.
 */
const usual = [
  'goods',
  'order_sale',
  'order_sale_delivery',
  'goods_reserve',
  'customer_manage',
  'warehouse_manage',
  'stock_check',
  'mini_app_shop_share',
];

/** The app adds this one to its list itself, and may save it with the others. */
const shareGoods = { id: 'sale_goods_share', permission_name: '分享商品', front_end_tag: 'sale_goods_share' };

/**
 * Being named as a checker in any stock check opens that function even without the right for it.
 */
const mayCount = (call: Call) =>
  stockChecks(call.world).some(({ checker_ids }) => checker_ids.includes(staffOf(call)?.id ?? 0));

function groupsOf(call: Call) {
  // Goes by the shop's owner, so staff of a franchise see the franchise entry too.
  const isFranchise = standingOf(call.world, ownerIdOf(call)).is_franchisees;
  // `place` counts over the full rows, before any is dropped, so an entry has the same id for
  // everyone whatever their rights. A group whose rows all drop out stays, with no children.
  return groups.map(([front_end_tag, permission_name, ...rows], group) => ({
    id: (group + 1) * 1000,
    front_end_tag,
    permission_name,
    children: rows.flatMap(([tag, name, right = tag as RoleRight], place): FunctionEntry[] =>
      (hasRight(call, right) || (tag === 'stock_check' && mayCount(call))) &&
      (isFranchise || tag !== 'franchise_share_store')
        ? [{ id: (group + 1) * 1000 + place + 1, front_end_tag: tag, permission_name: name }]
        : [],
    ),
  }));
}

answer(allPermissionFun, (_, call) => groupsOf(call));

answer(commonFun, (_, call) => {
  const allowed = groupsOf(call).flatMap(({ children }) => children);
  // This entry is in no group, so it has to be added before the choice is looked up; otherwise its
  // saved id would find nothing.
  if (hasRight(call, 'goods')) allowed.push(shareGoods);
  const chosen = commonFunctions(call.world).get(staffOf(call)?.id ?? 0);
  // A saved choice keeps its own order, and ids that are not allowed at the moment are skipped.
  return chosen
    ? chosen.flatMap((id) => allowed.find((entry) => entry.id === id) ?? [])
    : usual.flatMap((tag) => allowed.find((entry) => entry.front_end_tag === tag) ?? []);
});

answer(setCommonFun, ({ permission_id }, call) => {
  // The negation also catches a missing list: its length is undefined, and comparing that with 1
  // is false.
  if (!(permission_id?.length >= 1 && permission_id.length <= 12)) throw new Refusal(42200, '常用功能须为1至12个');
  // Ids are stored as given and replace the earlier choice; whether they are allowed is decided
  // when they are read.
  commonFunctions(call.world).set(staffOf(call)?.id ?? 0, permission_id);
  return null;
});

answer(getPartnerShopDetail, (_, call) => {
  const { id, shop_name: name, new_avatar: cover, address, shop_phone: phone, shop_wechat_code } = shopOf(call);
  const working_time = workingTimes(call.world).get(id) ?? '';
  return { shop_id: id, name, cover, address, phone, working_time, customer_wechat: shop_wechat_code };
});

// The page path is encoded as a whole, so its `t` and `uid` stay part of `text` and do not become
// parameters of the picture address.
answer(getFWxCode, ({ code_params: { id, t, uid } }) => ({
  qrcode_url: `${settings.baseUrl}h5/code.png?text=${encodeURIComponent(`pages/index/check?id=${id}&t=${t}&uid=${uid}`)}`,
}));
