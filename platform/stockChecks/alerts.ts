/*
 * Keeps a shop's alerts for goods that have lain in stock too long, and works out which goods they
 * catch. An alert stores its conditions and no goods: `caughtBy` applies them to the present stock
 * at each request, so counts change as goods age or leave. The list of alerts and the goods list
 * of one alert both go through it. Alerts of all shops share one store, and `alertsOf` narrows it
 * to the session's shop.
 */
import { sumBy } from 'es-toolkit';
import { goodsTypes } from '@/core/codes/goods';
import {
  delStockWarning,
  erpStockWarningList,
  erpWarningGoodsList,
  saveStockWarning,
} from '@/features/stockChecks/api';
import { answer, type Call, page, Refusal } from '../answer';
import { daysAgo, now, nowText } from '../clock';
import { goodsFor, goodsPage } from '../erp/goods';
import { typeNames } from '../goods/typeNames';
import { byId, isAmong, nextId, records } from '../records';
import { hasRight, staffOf } from '../standing';
import type { Goods } from '../world';
import { day, momentOf } from '../world/time';

interface Alert {
  id: number;
  shop_id: number;
  /**
   * Whole days from 1 to 999, as `saveStockWarning` demands.
   */
  reminder_days: number;
  /** Ids joined by commas; empty for all. */
  types: string;
  categories: string;
  staff_id: number;
  created_at: string;
}

const alerts = records((): Alert[] => [
  { id: 1, shop_id: 101, reminder_days: 90, types: '1,2', categories: '1', staff_id: 11, created_at: daysAgo(40) },
  { id: 2, shop_id: 101, reminder_days: 180, types: '', categories: '', staff_id: 11, created_at: daysAgo(12) },
]);

const managing = { right: 'warehouse_manage' } as const;

const alertsOf = ({ world, session }: Call) => alerts(world).filter(({ shop_id }) => shop_id === session.shopId);

const ownAlert = (call: Call, id?: number) => byId(alertsOf(call), id, '库存预警不存在');

/**
 * A fraction, not whole days: 36 hours give 1.5.
 */
const daysInStock = ({ in_stock_time }: Pick<Goods, 'in_stock_time'>) => (now() - momentOf(in_stock_time)) / day;

/**
 * The limit itself must be passed: with 90 days, goods at exactly 90 aren't caught, but those at
 * 90.1 are. Pledged goods and items without pieces are left out.
 */
const caughtBy = ({ reminder_days, types, categories }: Alert, goodsList: Goods[]) =>
  goodsList.filter(
    (goods) =>
      goods.stock_num > 0 &&
      goods.goods_type !== goodsTypes.pledged &&
      daysInStock(goods) > reminder_days &&
      isAmong(types, goods.goods_type) &&
      isAmong(categories, goods.category_id),
  );

/**
 * Counts pieces, not items: two items with 3 and 1 pieces give 4.
 */
const piecesOf = (goodsList: Goods[]) => sumBy(goodsList, ({ stock_num }) => stock_num);
/**
 * Splitting an empty text would give [''] and so the id 0, hence the check.
 */
const idsOf = (text: string) => (text ? text.split(',').map(Number) : []);

answer(erpStockWarningList, (paging, call) => {
  const { categories, staff } = call.world;
  // Fetched once, without a filter, and used for every alert below.
  const stock = goodsFor({}, call);
  const rows = alertsOf(call).map((alert) => ({
    id: alert.id,
    records_id: alert.id,
    reminder_days: alert.reminder_days,
    goods_count: piecesOf(caughtBy(alert, stock)),
    goods_type_list: idsOf(alert.types).map((id) => ({ id, name: typeNames[id] ?? '' })),
    category_list: idsOf(alert.categories).map((id) => ({
      id,
      name: categories.find((one) => one.id === id)?.name ?? '',
    })),
    created_staff_name: staff.find(({ id }) => id === alert.staff_id)?.staff_name ?? '',
    created_at: alert.created_at,
  }));
  // New alerts are pushed at the end, so reversing shows the latest first. `rows` is a fresh array
  // and the store keeps its order.
  return page(rows.reverse(), paging);
});

answer(
  saveStockWarning,
  ({ reminder_days, goods_type_str: types = '', goods_category_str: categories = '' }, call) => {
    if (!Number.isInteger(reminder_days) || reminder_days < 1 || reminder_days > 999)
      throw new Refusal(41500, '请选择预警时间');
    const isSame = (alert: Alert) =>
      alert.reminder_days === reminder_days && alert.types === types && alert.categories === categories;
    if (alertsOf(call).some(isSame)) throw new Refusal(41500, '已有相同的库存预警');
    const all = alerts(call.world);
    // 0 when the asker has no row in the shop's staff list.
    const staff_id = staffOf(call)?.id ?? 0;
    all.push({
      id: nextId(all),
      shop_id: call.session.shopId,
      reminder_days,
      types,
      categories,
      staff_id,
      created_at: nowText(),
    });
  },
  managing,
);

answer(
  delStockWarning,
  ({ records_id }, call) => {
    const all = alerts(call.world);
    // `ownAlert` looks in the session's shop and runs before the splice, so an id it refuses
    // removes nothing.
    all.splice(all.indexOf(ownAlert(call, records_id)), 1);
  },
  managing,
);

answer(erpWarningGoodsList, (query, call) => {
  const caught = caughtBy(ownAlert(call, query.records_id), goodsFor(query, call));
  const { data, ...place } = goodsPage(call, caught, query);
  // The totals cover all goods caught, not just the page shown. Days are rounded down, so 90.5
  // reads as 90. The cost sum is price times pieces, 3 at 200 making 600, and is 0 for those
  // without the right to see cost prices.
  return {
    ...place,
    data: data.map((goods) => ({ ...goods, stagnant_content: `已在库${Math.floor(daysInStock(goods))}天` })),
    stock_num: piecesOf(caught),
    sum_cost_price: hasRight(call, 'goods_cost_price')
      ? sumBy(caught, (goods) => goods.cost_price * goods.stock_num)
      : 0,
  };
});
