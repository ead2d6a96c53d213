/*
 * Turns the orders, lines and returns in the books into the rows that calls are answered with. The
 * state of an order line isn't stored but worked out by stateOf when asked, from its copy, its
 * return and its settlement. linesFor picks the lines that the caller may see and maps them
 * through lineRow and detailOf, and countLines counts that same selection.
 */
import { pick, sumBy } from 'es-toolkit';
import type { LineQuery } from '@/features/consignment/api';
import {
  type ConsignedGoodsStatus,
  type ConsignmentOrderGoods,
  consignedStatus,
  orderStatus,
  returnStatus,
} from '@/features/consignment/types';
import type { Call } from '../answer';
import { traceOf } from '../courier';
import { shownTo } from '../erp/goods';
import { search } from '../goods/search';
import { hasWord, isAmong } from '../records';
import { shopById } from '../standing';
import type { World } from '../world';
import { deskShopId } from '../world/shops';
import { customerFor, type Line, linesOf, type Order, type OrderLine, type Return, returnOf, settledAt } from './books';
import { consignments } from './records';

/** How many rows are in each state; the place of a key is its code. */
export const countBy = (states: number[], keys: string[]) =>
  Object.fromEntries(
    keys.flatMap((key, code) => (key ? [[key, states.filter((state) => state === code).length]] : [])),
  );

export const inState = <T extends { status: number }>(rows: T[], status?: number) =>
  rows.filter((row) => isAmong(status, row.status));

/**
 * The order of the checks matters. A shipped return wins over what the copy's counts say, and sold
 * is tested before availability, or a sold copy with nothing left would read as locked. Locked is
 * what remains: nothing sold, nothing available.
 */
function stateOf(world: World, line: OrderLine): ConsignedGoodsStatus {
  if (!line.copy) return consignedStatus.notStored;
  if (returnOf(consignments(world), line)?.status === returnStatus.shipped) return consignedStatus.returned;
  if (line.copy.sold_num > 0) return settledAt(world, line) ? consignedStatus.settled : consignedStatus.sold;
  return line.copy.available_stock_num > 0 ? consignedStatus.onSale : consignedStatus.locked;
}

/** For the seller the cost is the settlement price, and the owner's other trade prices stay with the owner. */
export function detailOf(call: Call, line: Line) {
  // Title and price come from the line, since they can be edited there without touching the
  // owner's goods. For a viewer other than the owner, a line priced 800 shows a cost_price of 800.
  const { goods, goods_title, settle_price } = line;
  const isOwner = goods.shop_id === call.session.shopId;
  return {
    ...pick(goods, [
      'stock_code',
      'front_pic',
      'replenish_pic',
      'degree',
      'accessories',
      'retail_price',
      'word_description',
    ]),
    ...pick(goods, ['category_id', 'category', 'child_category', 'brand', 'erp_brand', 'erp_goods_attribute']),
    ...(isOwner
      ? pick(shownTo(call, goods), [
          'cost_price',
          'peer_price',
          'agent_price',
          'available_stock_num',
          'locked_stock_num',
          'customer',
        ])
      : { cost_price: settle_price }),
    goods_title,
    settle_price,
    transfer_settle_price: settle_price,
  };
}

/**
 * The status code is also the place in status_text, so the two must keep the same order; a line
 * not yet stored gets an empty text.
 */
export function lineRow(call: Call, line: OrderLine): ConsignmentOrderGoods {
  const status = stateOf(call.world, line);
  return {
    ...detailOf(call, line),
    id: line.id,
    status,
    status_text: ['', '出售中', '锁单中', '已售出', '已结款', '已退回'][status],
    plessa_stock_code: line.copy?.stock_code ?? '',
    plessa_cost_price: line.settle_price,
    payment_time: settledAt(call.world, line) ?? '',
    transfer_stock_num: 1,
  };
}

/** Shops see their own orders, the desk all that were shipped. */
export const maySee = ({ session: { shopId } }: Call, order: Order) =>
  order.shop_id === shopId || (shopId === deskShopId && order.status > orderStatus.toSend);

/** The lines of one order, or else all that were stored; in any state. */
export function linesFor(
  call: Call,
  { consignment_id, shop_id, keyword, category_id, brand_id, erp_brand_id }: LineQuery,
) {
  // Without a consignment_id, just lines with a copy pass. search is given one piece at a time, so
  // its category and brand rules serve as a yes or no for the line.
  const lines = consignments(call.world).lines.filter(
    ({ order, goods, copy, goods_title }) =>
      maySee(call, order) &&
      (consignment_id === undefined ? copy : order.id === consignment_id) &&
      isAmong(shop_id, order.shop_id) &&
      hasWord(keyword, goods_title, goods.stock_code, copy?.stock_code) &&
      search([goods], { category_id, brand_id, erp_brand_id }, call.world).length > 0,
  );
  // filter has made a new array, so reverse leaves the books in their order.
  return (consignment_id === undefined ? lines.reverse() : lines).map((line) => lineRow(call, line));
}

/**
 * The total follows the chosen status, the counts don't. With one line of 500 on sale and one of
 * 300 sold, asking for sold gives a total of 300, while on_sale and sold still count 1 each.
 */
export function countLines(call: Call, query: LineQuery) {
  const rows = linesFor(call, query);
  return {
    total_cost_price: sumBy(inState(rows, query.status), (row) => row.settle_price ?? 0),
    status_count: countBy(
      rows.map(({ status }) => status),
      ['', 'on_sale', 'locked', 'sold', 'settled', 'returned'],
    ),
  };
}

export function orderRow(world: World, order: Order) {
  // An order line stands for one piece, so lines of 800 and 1200 give a goods_num of 2 and a total
  // of 2000.
  const lines = linesOf(consignments(world), order);
  const total = sumBy(lines, (line) => line.settle_price);
  return {
    ...order,
    status_name: ['待寄出', '待签收', '待确认', '已入库'][order.status] ?? '',
    shop_name: shopById(world, order.shop_id).shop_name,
    goods_num: lines.length,
    total_cost_price: total,
    total_price: total,
    goods_front_pics: lines.map(({ goods }) => goods.front_pic),
  };
}

/**
 * Takes lines out of the spread, so the answer carries the trimmed goods list instead of the full
 * records.
 */
export const returnRow = (world: World, { lines, staff_name, ...order }: Return) => ({
  ...order,
  goods_num: lines.length,
  total_price: sumBy(lines, (line) => line.settle_price),
  shop: { nickname: shopById(world, order.shop_id).shop_name },
  staff: { staff_name },
  c_id: customerFor(world, deskShopId, order.shop_id).id,
  goods: lines.map(({ id, goods, copy, goods_title, settle_price }) => ({
    id,
    consignment_goods: {
      id,
      stock_code: goods.stock_code,
      plessa_stock_code: copy?.stock_code,
      goods_title,
      settle_price,
    },
    goods: { front_pic: goods.front_pic, goods_title },
    cost_price: settle_price,
    plessa_goods_id: copy?.id ?? 0,
  })),
});

export const countReturns = (returns: Return[]) =>
  countBy(
    returns.map(({ status }) => status),
    ['wait', 'wait_delivery', 'returned'],
  );

/**
 * Callers set the direction: orders travel from shop to desk, returns from desk to shop. Without a
 * sending time the trace is empty.
 */
export const traceBetween = (world: World, sentAt: string, fromId: number, toId: number) =>
  sentAt ? traceOf(sentAt, shopById(world, fromId).city, shopById(world, toId).city) : [];
