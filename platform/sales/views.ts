/*
 * Shapes stored sales for the screens that show them and decides whether one matches a list query.
 * The list row and the detail both start from common, which holds back the raw parts of a sale,
 * and then add their own fields. The detail takes the whole call instead of the world, since what
 * it shows of costs depends on the caller's rights. The query test gets the values in which an
 * order and its after-sale differ from outside, so that one test serves both.
 */
import type { RoleRight } from '@/core/account/permission';
import { saleStatus } from '@/core/codes/sales';
import type { OrderQuery, SaleOrder, SaleOrderRow } from '@/features/sales/types';
import type { Call } from '../answer';
import { xianYuShops } from '../marketplace/records';
import { hasWord, isAmong } from '../records';
import { hasRight, staffNamed } from '../standing';
import type { World } from '../world';
import { lastShippingDay, refundedNum, refundingNum, type Sale, unitCostOf } from './records';

/**
 * Null stands for a warehouse that is no longer found, so a reader of the result has to allow for
 * it.
 */
export function warehouseOf(world: World, { w_id }: Sale) {
  const warehouse = world.warehouses.find(({ id }) => id === w_id);
  return warehouse ? { id: w_id, name: warehouse.name, code: warehouse.code } : null;
}

/**
 * An unknown customer gives an empty text, which keeps the search words in meets and c_name in the
 * detail plain strings.
 */
const customerName = (world: World, { c_id }: Sale) => world.customers.find(({ id }) => id === c_id)?.name ?? '';

export const soldGoods = ({ goods }: Sale) => ({
  goods_title: goods.goods_title,
  goods_stock_code: goods.stock_code,
  front_pic: goods.front_pic,
});

function common(world: World, sale: Sale) {
  // The names before the rest are taken out so that they do not go out unasked. cost_price in
  // particular would otherwise pass by the rights check in saleDetail. A field newly added to Sale
  // does go out, unless it is named here too.
  const { goods, afterSales, lock, returned_num, cost_price, ...fields } = sale;
  return {
    ...fields,
    refund_num: refundedNum(sale),
    refunding_num: refundingNum(sale),
    warehouse: warehouseOf(world, sale),
  };
}

/**
 * The shipping deadline is filled in just while the order waits to be shipped; in other states it
 * is an empty text.
 */
export const saleRow = (world: World, sale: Sale): SaleOrderRow => ({
  ...common(world, sale),
  goods: soldGoods(sale),
  saleUsers: staffNamed(world, sale.sale_staff_id),
  timeout_date: sale.order_status === saleStatus.toShip ? lastShippingDay(sale) : '',
});

/**
 * Amounts for the whole order are unit amounts times goods_num. With a unit cost of 1000, two
 * pieces and an agreed price of 2600, cost is 2000 and profit 600. Without a lock, reserve_order
 * passes on the empty value of lock itself.
 */
export function saleDetail(call: Call, sale: Sale): SaleOrder {
  const { world } = call;
  const { goods, goods_num, lock } = sale;
  // A caller without the right gets a dash in place of the number, so these fields may be text.
  // Profit is guarded by the cost right, because price minus profit would give the cost away.
  const guarded = (right: RoleRight, fen: number) => (hasRight(call, right) ? fen : '-');
  // Cost and profit are those of the agreed price beside them; refunds stand in their own rows.
  const cost = unitCostOf(sale) * goods_num;
  return {
    ...common(world, sale),
    ...soldGoods(sale),
    // What was handed over at the sale has no shipment.
    express_goods_num: sale.order_status === saleStatus.shipped ? (sale.express_goods_num ?? goods_num) : undefined,
    xianyu_shop: xianYuShops(world).find(({ authorize_id }) => authorize_id === sale.authorize_id),
    sub_shop_name: world.subShops.find(({ id }) => id === sale.sub_shop_id)?.shop_name ?? '',
    c_name: customerName(world, sale),
    sale_users: staffNamed(world, sale.sale_staff_id),
    goods_id: goods.id,
    goods_code: goods.goods_code,
    goods_type: goods.goods_type,
    goods_source: goods.source,
    order_peer_price: guarded('goods_peer_price', goods.peer_price * goods_num),
    order_retail_price: goods.retail_price * goods_num,
    goods_retail_price: goods.retail_price,
    goods_cost_price: guarded('goods_cost_price', goods.cost_price),
    cost: guarded('goods_cost_price', cost),
    profit: guarded('goods_cost_price', sale.order_reality_price - cost),
    refund: sale.afterSales.map(({ order_no, goods_num, order_status }) => ({ order_no, goods_num, order_status })),
    reserve_order: lock && { ...lock, reserve_user: staffNamed(world, lock.staff_id) },
  };
}

/** What differs between an order and its after-sale when a list is searched. */
interface Listed {
  order_no: string;
  order_status: number;
  staff_id: number;
  /**
   * Compared with price_start and price_end, so it has to be in the same unit as they are.
   */
  amount: number;
}

/**
 * All conditions must hold. Both price bounds are inclusive: 100 to 200 keeps 100 and 200 and
 * drops 201, and a missing bound leaves its side open. The keyword is tried on the listed number
 * and on the sale's own, so an after-sale is also found by the number of its order.
 */
export function meets(world: World, query: OrderQuery, sale: Sale, listed: Listed) {
  const { goods } = sale;
  return (
    isAmong(query.order_status, listed.order_status) &&
    isAmong(query.staff_id, listed.staff_id) &&
    isAmong(query.w_id, sale.w_id) &&
    isAmong(query.goods_source, goods.source) &&
    (['goods_type', 'category_id', 'brand_id', 'degree'] as const).every((key) => isAmong(query[key], goods[key])) &&
    isAmong(query.erp_brand_id, 'erp_brand_id' in goods && goods.erp_brand_id) &&
    listed.amount >= Number(query.price_start ?? 0) &&
    listed.amount <= Number(query.price_end ?? Infinity) &&
    hasWord(
      query.keyword,
      listed.order_no,
      sale.order_no,
      goods.goods_title,
      goods.stock_code,
      customerName(world, sale),
    )
  );
}
