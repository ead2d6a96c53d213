import { sumBy } from 'es-toolkit';
import { saleStatus } from '@/core/codes/sales';
import type { Call } from '../answer';
import { amountOf, figuresOf, type Sale, salesOf, takenBackNum } from '../sales/records';
import { hasRight } from '../standing';
import type { World } from '../world';

type Day = string | number | null | undefined | unknown[];

/** Both days count; one that is left out sets no bound. */
export const isWithin = (time: string, first: Day, last: Day) =>
  (!first || time.slice(0, 10) >= String(first)) && (!last || time.slice(0, 10) <= String(last).slice(0, 10));

export const salesWithin = ({ world, session }: Call, first: Day, last: Day) =>
  salesOf(world, session.shopId).filter(({ sales_time }) => isWithin(sales_time, first, last));

export const nameOf = (world: World, staffId?: number) =>
  world.staff.find(({ id }) => id === staffId)?.staff_name ?? '未指定';

export const percent = (part: number, whole: number) => (whole ? Math.round((part / whole) * 10_000) / 100 : 0);

/** Amounts are fen, less what was refunded; a closed order counts as nothing sold. */
export function salesSum(sales: Sale[]) {
  const paidBack = sales.flatMap(({ afterSales }) => afterSales.filter(({ paid }) => paid));
  return {
    num: sumBy(sales, (sale) => (sale.order_status === saleStatus.closed ? 0 : sale.goods_num - takenBackNum(sale))),
    money: sumBy(sales, (sale) => figuresOf(sale).money),
    profit: sumBy(sales, (sale) => figuresOf(sale).profit),
    refunded: sumBy(paidBack, amountOf),
  };
}

/** What tells of cost prices is a dash for those who may not see them. */
export const ifCostShown = <F extends number | string>(call: Call, figure: F) =>
  hasRight(call, 'goods_cost_price') ? figure : '-';
