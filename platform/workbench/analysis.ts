/*
 * Works out a shop's sales, stock-in and stock figures. For a period, the sales or goods are
 * selected first and then summed by `ofSales` or `ofGoods`; a trend cuts one such selection into
 * the steps of `stepsOf` and takes a single figure from each. The analysis endpoints are
 * registered with a right on cost prices, while the saas ones are open without it and pass their
 * cost and profit figures through `ifCostShown`.
 */
import { groupBy, range, sumBy } from 'es-toolkit';
import {
  empAnaly,
  produceInAnaly,
  produceOrderAnaly,
  productInMoneyTrendAnaly,
  productInTrendAnaly,
  productOrderMoneyTrendAnaly,
  productOrderTrendAnaly,
  profileAnaly,
  profilePercentTrendAnaly,
  profileTrendAnaly,
  type SaasQuery,
  saasGoodsData,
  saasRefundData,
  saasSalesData,
} from '@/features/workbench/api';
import type { AnalyRange } from '@/features/workbench/types';
import { answer, type Call, Refusal } from '../answer';
import { daysAgo, nowText } from '../clock';
import { figuresOf, type Sale, takenBackNum } from '../sales/records';
import { shopGoods } from '../standing';
import { type Goods, piecesOf } from '../world/goods';
import { day, momentOf, timeText } from '../world/time';
import { ifCostShown, isWithin, nameOf, percent, salesSum, salesWithin } from './sums';

/**
 * Handlers registered with this give profit without `ifCostShown`, so a new one that shows profit
 * needs either of the two.
 */
const owners = { right: 'goods_cost_price' } as const;

const sold = (call: Call, { begin_at, end_at }: AnalyRange) => salesWithin(call, begin_at, end_at);
const booked = (call: Call, { begin_at, end_at }: AnalyRange) =>
  shopGoods(call).filter(({ in_stock_time }) => isWithin(in_stock_time, begin_at, end_at));

function ofSales(sales: Sale[]) {
  const { num, money, profit } = salesSum(sales);
  // The margin comes from the sums, not from an average over sales: profits of 10 on 100 and 90 on
  // 300 count as 100 on 400.
  return { num, deal_price: money, profit_price: profit, profit_margin: percent(profit, money) };
}

/**
 * Prices are per piece: 3 pieces at 50 and 1 at 20 give `num` 4 and `peer_price` 170.
 */
const ofGoods = (items: Goods[]) => ({
  num: sumBy(items, piecesOf),
  peer_price: sumBy(items, (goods) => goods.peer_price * piecesOf(goods)),
});

answer(
  profileAnaly,
  (period, call) => {
    const sales = sold(call, period);
    // What the shop keeps of an order whose goods have all come back.
    const returned = sales.filter((sale) => takenBackNum(sale) === sale.goods_num);
    return { ...ofSales(sales), other_profit_price: sumBy(returned, (sale) => figuresOf(sale).money) };
  },
  owners,
);
answer(produceInAnaly, (period, call) => [ofGoods(booked(call, period))], owners);
answer(produceOrderAnaly, (period, call) => [ofSales(sold(call, period))], owners);

answer(
  empAnaly,
  (period, call) => {
    // Grouping turns the staff ids into text keys, hence `Number(id)` for the name. Prices are
    // divided by 100 here, unlike in `ofSales`: 12300 is given as 123.
    return Object.entries(groupBy(sold(call, period), (sale) => sale.sale_staff_id))
      .map(([id, sales]) => ({ staff_name: nameOf(call.world, Number(id)), ...salesSum(sales) }))
      .filter(({ num, money }) => num || money)
      .sort((one, other) => other.money - one.money)
      .map(({ staff_name, num, money, profit }) => ({
        staff_name,
        num,
        deal_price: money / 100,
        profit_price: profit / 100,
      }));
  },
  owners,
);

/** The days of a range, or the hours of a single day: each with what its times begin with. */
function stepsOf({ begin_at, end_at }: AnalyRange) {
  // Noon leaves hours to spare on both sides, so a small shift in time cannot push a step onto a
  // neighbouring date.
  const first = momentOf(`${begin_at} 12:00:00`);
  // Both ends belong to the range: from the 1st to the 3rd is 3 days.
  const days = (momentOf(`${end_at} 12:00:00`) - first) / day + 1;
  // Put as a negation so that NaN from an unreadable date is refused too. A range that ends before
  // it begins gives 0 or less and fails as well.
  if (!(days >= 1 && days <= 366)) throw new Refusal(42200, '时间范围不正确');
  // Hours are padded to two digits because times are matched by how they begin: '9' would miss
  // '09'.
  if (days === 1)
    return range(24).map((hour) => ({ label: `${hour}时`, start: `${begin_at} ${String(hour).padStart(2, '0')}` }));
  return range(days).map((passed) => {
    const start = timeText(first + passed * day).slice(0, 10);
    return { label: start.slice(5), start };
  });
}

for (const [endpoint, key] of [
  [profileTrendAnaly, 'profit_price'],
  [profilePercentTrendAnaly, 'profit_margin'],
  [productOrderTrendAnaly, 'num'],
  [productOrderMoneyTrendAnaly, 'deal_price'],
] as const) {
  answer(
    endpoint,
    (period, call) => {
      const sales = sold(call, period);
      // Matching by the beginning of the text serves days and hours alike, and a sale falls into
      // one step at most. Steps without sales still get a point, so the line has no gaps.
      return stepsOf(period).map(({ label, start }) => ({
        label,
        value: ofSales(sales.filter(({ sales_time }) => sales_time.startsWith(start)))[key],
      }));
    },
    owners,
  );
}

for (const [endpoint, key] of [
  [productInTrendAnaly, 'num'],
  [productInMoneyTrendAnaly, 'peer_price'],
] as const) {
  answer(
    endpoint,
    (period, call) => {
      const items = booked(call, period);
      return stepsOf(period).map(({ label, start }) => ({
        label,
        value: ofGoods(items.filter(({ in_stock_time }) => in_stock_time.startsWith(start)))[key],
      }));
    },
    owners,
  );
}

function soldSince(call: Call, { time_type, employee_id }: SaasQuery) {
  const today = nowText().slice(0, 10);
  // `getUTCDay` counts from Sunday as 0; the shift makes Monday 0, Wednesday 2 and Sunday 6. A
  // text with only a date is read as UTC, so the UTC day is the right one to ask for.
  const sinceMonday = (new Date(today).getUTCDay() + 6) % 7;
  // Type 1 begins today, 2 on this week's Monday, 3 on the first of the month; other values fall
  // back to today.
  const first = [today, daysAgo(sinceMonday).slice(0, 10), `${today.slice(0, 8)}01`][time_type - 1] ?? today;
  return salesWithin(call, first, today).filter((sale) => !employee_id || sale.sale_staff_id === employee_id);
}

answer(saasSalesData, (query, call) => {
  // Profit and margin are taken out of the spread, so they reach the answer only through
  // `ifCostShown`.
  const { profit_price, profit_margin, ...sums } = ofSales(soldSince(call, query));
  return {
    ...sums,
    profit_price: ifCostShown(call, profit_price),
    profit_margin: ifCostShown(call, `${profit_margin}%`),
  };
});

answer(saasRefundData, (query, call) => {
  const sales = soldSince(call, query);
  // The rate goes by pieces, not orders: 2 of 8 pieces taken back count as 2 in 8, however many
  // orders they came from.
  const pieces = sumBy(sales, ({ goods_num }) => goods_num);
  return { refund_price: salesSum(sales).refunded, return_rate: `${percent(sumBy(sales, takenBackNum), pieces)}%` };
});

answer(saasGoodsData, (_, call) => {
  // Counts what is in stock now and ignores the query, so a chosen period or employee makes no
  // difference.
  const items = shopGoods(call);
  const worth = (price: 'cost_price' | 'peer_price' | 'retail_price') =>
    sumBy(items, (goods) => goods[price] * goods.stock_num);
  return {
    num: sumBy(items, ({ stock_num }) => stock_num),
    cost_price: ifCostShown(call, worth('cost_price')),
    peer_price: worth('peer_price'),
    retail_price: worth('retail_price'),
  };
});
