/*
 * Supplies the workbench with totals for a period, rankings of sales and buying, and the numbers
 * of waiting tasks. `sold` and `bought` pick the records that fit a query, and in both `counts`
 * decides whose records the caller gets; the handlers then sum or group the rest. Tasks go through
 * `counts` as well, but as bare staff ids and without a period.
 */
import { groupBy, mapValues, sumBy } from 'es-toolkit';
import { goodsTypes } from '@/core/codes/goods';
import { saleStatus } from '@/core/codes/sales';
import { saleSources } from '@/core/saleSources';
import {
  statisticsRecoveryList,
  statisticsSaleList,
  statisticsSaleWayList,
  workStatistics,
  workTodo,
} from '@/features/workbench/api';
import { perspectives } from '@/features/workbench/codes';
import type { FiguresQuery, TodoKey } from '@/features/workbench/types';
import { answer, type Call } from '../answer';
import { afterSalesOf, isOverdue, type Sale, salesOf } from '../sales/records';
import { isInCharge, shopGoods, staffOf } from '../standing';
import { awaitsPayment, type Goods, piecesOf } from '../world/goods';
import { todoSources } from './records';
import { ifCostShown, isWithin, nameOf, salesSum, salesWithin } from './sums';

/** Only owners and administrators get the whole shop's figures, whatever is asked. */
const counts = (call: Call, { show_type }: FiguresQuery, staffId?: number) =>
  (show_type === perspectives.shop && isInCharge(call)) || staffId === staffOf(call)?.id;

/**
 * Keeps 0 as a value that can be asked for, which a plain falsy test would take for no filter.
 */
const isAny = (wanted: unknown) => wanted == null || wanted === '';

/**
 * The conditions given must hold together. For the category and brand ids, 0 means no filter, just
 * like a missing value.
 */
const fits = (goods: Goods, { goods_type, category_id, brand_id, erp_brand_id }: FiguresQuery) =>
  (isAny(goods_type) || goods.goods_type === goods_type) &&
  (!category_id || goods.category_id === category_id) &&
  (!brand_id || goods.brand_id === brand_id) &&
  (!erp_brand_id || goods.erp_brand_id === erp_brand_id);

function sold(call: Call, query: FiguresQuery) {
  const { order_source, lock_start_time: first, lock_end_time: last } = query;
  // One bound of the lock period is enough to switch that condition on, and sales that never had a
  // lock then drop out. Without either bound the lock is not looked at.
  return salesWithin(call, query.start_time, query.end_time).filter(
    (sale) =>
      counts(call, query, sale.sale_staff_id) &&
      fits(sale.goods, query) &&
      (!order_source || sale.order_source === order_source) &&
      (!(first || last) || (sale.lock && isWithin(sale.lock.created_at, first, last))),
  );
}

/**
 * Bought-in goods are placed in the period by `in_stock_time` and belong to the staff member on
 * the goods item, where a sale belongs to its seller.
 */
const bought = (call: Call, query: FiguresQuery) =>
  shopGoods(call).filter(
    (goods) =>
      goods.goods_type === goodsTypes.boughtIn &&
      isWithin(goods.in_stock_time, query.start_time, query.end_time) &&
      counts(call, query, goods.staff?.id) &&
      fits(goods, query),
  );

const costOf = (items: Goods[]) => sumBy(items, (goods) => goods.cost_price * piecesOf(goods));

answer(workStatistics, (query, call) => {
  const { num, money, profit, refunded } = salesSum(sold(call, query));
  // The money paid for goods is a cost figure and hidden like the profit; the number of pieces and
  // the sales money are shown to whoever gets the record.
  const items = bought(call, query);
  return {
    orders_sale_money: money,
    orders_sale_num: num,
    orders_profit: ifCostShown(call, profit),
    orders_refund_money: refunded,
    goods_recovery_money: ifCostShown(call, costOf(items)),
    goods_recovery_num: sumBy(items, piecesOf),
  };
});

/**
 * `groupOf` names the number to group by, a seller or a source. Grouping makes it a text key, so
 * it is turned back into a number and kept as `id` for the callers to find a name by. Groups with
 * neither pieces nor money are left out.
 */
const saleRanking = (call: Call, query: FiguresQuery, groupOf: (sale: Sale) => number) =>
  Object.entries(groupBy(sold(call, query), groupOf))
    .map(([id, sales]) => ({ id: Number(id), ...salesSum(sales) }))
    .filter(({ num, money }) => num || money)
    .sort((one, other) => other.money - one.money)
    .map(({ id, num, money, profit }) => ({ id, sale_num: num, sale_money: money, profit: ifCostShown(call, profit) }));

answer(statisticsSaleList, (query, call) =>
  saleRanking(call, query, (sale) => sale.sale_staff_id).map((row) => ({
    ...row,
    staff_name: nameOf(call.world, row.id),
  })),
);

// A source id that `saleSources` does not know gets the fallback name.
answer(statisticsSaleWayList, (query, call) =>
  saleRanking(call, query, (sale) => sale.order_source).map((row) => ({
    ...row,
    order_source: saleSources.find(({ id }) => id === row.id)?.name ?? 'Quor贸易',
  })),
);

// Goods without a staff member share the group 0. Unlike in `saleRanking`, groups are kept even
// when their sums are 0.
answer(statisticsRecoveryList, (query, call) =>
  Object.values(groupBy(bought(call, query), (goods) => goods.staff?.id ?? 0))
    .sort((one, other) => costOf(other) - costOf(one))
    .map((items) => ({
      staff_name: nameOf(call.world, items[0]?.staff?.id),
      recovery_num: sumBy(items, piecesOf),
      recovery_money: ifCostShown(call, costOf(items)),
    })),
);

/** What waits, waits whatever the period. */
answer(workTodo, (query, call) => {
  const { world, session } = call;
  const inGoods = (isWaiting: (goods: Goods) => boolean) =>
    shopGoods(call)
      .filter(isWaiting)
      .map(({ staff }) => staff?.id);
  const inSales = (isWaiting: (sale: Sale) => boolean) =>
    salesOf(world, session.shopId)
      .filter(isWaiting)
      .map(({ sale_staff_id }) => sale_staff_id);
  // Filters and maps in one go: an after-sale in another status gives an empty list, which
  // `flatMap` drops.
  const inAfterSales = (status: number) =>
    afterSalesOf(world, session.shopId).flatMap(({ afterSale }) =>
      afterSale.order_status === status ? afterSale.staff_id : [],
    );

  // Each list holds one staff id per waiting item, repeats included, because the length is what
  // counts in the end.
  const waiting: Partial<Record<TodoKey, (number | undefined)[]>> = {
    recovery_count: inGoods((goods) => goods.goods_type === goodsTypes.boughtIn && awaitsPayment(goods)),
    orders_count: inSales((sale) => sale.order_status === saleStatus.toShip),
    orders_timeout: inSales(isOverdue),
    refund_gooods_count: inAfterSales(0),
    refund_pay_count: inAfterSales(1),
  };
  // Adds the counts that other modules supply. A key that is already there is replaced, not added
  // up.
  for (const [key, source] of Object.entries(todoSources)) waiting[key as TodoKey] = source(world, session.shopId);
  // For ids 3, 5 and 3, staff member 3 asking for their own view gets 2, and someone in charge
  // asking for the shop gets 3.
  return mapValues(waiting, (staffIds) => staffIds?.filter((id) => counts(call, query, id)).length);
});
