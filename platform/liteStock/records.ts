import type { RoleRight } from '@/core/account/permission';
import { listingStatus, stockStatus } from '@/core/codes/goods';
import type { TradeGoodsItem } from '@/features/market/types';
import { type Call, Refusal } from '../answer';
import { estimates } from '../estimates/records';
import { authenticationsOf } from '../goods/records';
import { pastOrders } from '../identify/records';
import { returnOf } from '../liteSales/records';
import { tradeItemOf } from '../market/rows';
import { salesOf } from '../sales/records';
import { findShop, hasRight } from '../standing';
import type { Goods } from '../world';

const roles = { book: 1, sell: 2, cost: 4 };

/** The simple books go by role numbers, not by rights; the owner has them all, one who was let go has none. */
export const hasRole = ({ session: { staff } }: Call, role: keyof typeof roles) =>
  !staff || Boolean(staff.is_enable && staff.role_ids.includes(roles[role]));

export function needRole(call: Call, role: keyof typeof roles) {
  if (!hasRole(call, role)) throw new Refusal(41140, '您没有权限');
}

/** For what the workbench does with the same goods: its right will do, too. */
export function needRightOrRole(call: Call, right: RoleRight, role: keyof typeof roles) {
  if (!hasRight(call, right)) needRole(call, role);
}

/** The chain's own and leased shops keep neither book. */
export function needOrdinaryShop(call: Call) {
  if ([1, 2].includes(findShop(call)?.shop_type ?? 0)) throw new Refusal(41141, '该店铺不可使用此功能');
}

export const cargoNumberOf = (goods: Goods) => goods.cargo_number ?? goods.goods_code;

/** A row of the own shop's list. */
export const stockRowOf = (call: Call, goods: Goods): TradeGoodsItem => ({
  ...tradeItemOf(call, goods),
  ...(goods.goods_status === stockStatus.locked && { status: listingStatus.locked }),
  cost_price: hasRole(call, 'cost') ? goods.cost_price : '-',
  retail_price: goods.retail_price,
  cargo_number: cargoNumberOf(goods),
  in_stock_time: goods.in_stock_time,
  remark: goods.remark,
});

/** The same with what has happened to it. */
export const stockItemOf = (call: Call, goods: Goods): TradeGoodsItem => ({
  ...stockRowOf(call, goods),
  ...salesOf(call.world, goods.shop_id)
    .filter((sale) => sale.goods === goods)
    .map(returnOf)
    .find(Boolean),
  order_jd: authenticationsOf(call.world, goods).map(({ id, order_num, payment_at }) => ({
    id,
    order_num,
    updated_at: payment_at,
  })),
  zj_authentication_order: pastOrders(call.world)
    .filter(({ stock_code }) => stock_code === goods.stock_code)
    .map(({ id, type, order_num, verdict }) => ({ id, type, order_no: order_num, result_time: verdict?.at })),
  order_gj: estimates(call.world)
    .filter(({ stock_code }) => stock_code === goods.stock_code)
    .map(({ id, order_number, created_at }) => ({ id, order_number, updated_at: created_at })),
});
