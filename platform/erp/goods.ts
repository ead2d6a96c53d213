/*
 * Answers the shop's goods lists, the details of one item and its edit log. A list query goes
 * through goodsFor, which picks the whole shop, one warehouse or the goods on their way and then
 * searches, and through goodsPage, which cuts the page and builds the rows. Lists and details both
 * use shownTo, so prices and warehouse rows are hidden by the same rules.
 */
import { goodsTypes } from '@/core/codes/goods';
import {
  erpEditLog,
  erpGoodsDetail,
  erpGoodsList,
  erpGoodsList2,
  type GoodsQuery,
  workbenchGoodsList,
} from '@/erp/common/api';
import { answer, type Call, page, Refusal } from '../answer';
import { isToBeUpdated, recycleBin, statesOf } from '../goods/records';
import { search } from '../goods/search';
import { historyOf } from '../history';
import { hasRight, shopGoods } from '../standing';
import { heldIn, placedBy, seesInto, stockRowsOf, temporaryNamesOf } from '../warehouses/records';
import { isOnItsWay, travellingPart } from '../warehouses/travelling';
import { countStock, type Goods } from '../world';

/**
 * A goods item as the session may see it: two of the prices are for the owner and for staff with the right, and a
 * warehouse's row is for its staff. The totals are the whole shop's.
 */
export function shownTo(call: Call, goods: Goods) {
  // The later fields replace those of the spread item, and the result is a new object, so the
  // world keeps the real prices. A hidden price becomes a dash, so readers must expect text as
  // well as numbers. The stock id comes from the first of all rows, even one the session may not
  // see.
  return {
    ...goods,
    ...statesOf(call.world, goods),
    goods_warehouse_stocks: goods.goods_warehouse_stocks.filter((row) => seesInto(call, row.warehouse_id)),
    goods_warehouse_stock_id: goods.goods_warehouse_stocks[0]?.id,
    cost_price: hasRight(call, 'goods_cost_price') ? goods.cost_price : '-',
    peer_price: hasRight(call, 'goods_peer_price') ? goods.peer_price : '-',
  };
}

/** The goods item as far as it lies in one warehouse. */
function partIn(warehouse: unknown, goods: Goods, { warehouses }: Call['world']): Goods {
  const part = goods.goods_warehouse_stocks.filter(({ warehouse_id }) => warehouse_id === warehouse);
  // If the warehouse is unknown, the item keeps its own.
  const { id, name, code } = warehouses.find((one) => one.id === warehouse) ?? goods.warehouse;
  // countStock is given a copy with just this warehouse's rows, so its totals can differ from
  // those of the whole item.
  return countStock({ ...goods, goods_warehouse_stocks: part, warehouse: { id, name, code } });
}

/** The shop's goods that meet the conditions, in their order. */
export function goodsFor(query: GoodsQuery, call: Call) {
  const { world } = call;
  const own = shopGoods(call);
  // 0 is a real choice here, goods on their way, so it must be tested before the truthiness checks
  // below, which would take it for no warehouse.
  if (query.w_id === 0) {
    return search(own.filter((goods) => isOnItsWay(world, goods)).map(travellingPart), query, world);
  }
  // A warehouse closed to the session gives an empty list, not a refusal.
  if (query.w_id && !seesInto(call, Number(query.w_id))) return [];
  return search(query.w_id ? own.map((goods) => partIn(query.w_id, goods, world)) : own, query, world);
}

export function goodsPage(call: Call, rows: Goods[], query: GoodsQuery) {
  // Cutting the page first means that rights, states and places are looked up for the shown rows
  // alone.
  const { data, ...place } = page(rows, query);
  const rowOf = (goods: Goods) => ({
    ...heldIn(call, query.temporary_warehouse_id, shownTo(call, goods)),
    ...placedBy(call.world, goods),
  });
  return { ...place, data: data.map(rowOf) };
}

const goodsInStock = (query: GoodsQuery, call: Call) => goodsPage(call, goodsFor(query, call), query);

answer(erpGoodsList2, goodsInStock);
answer(workbenchGoodsList, goodsInStock);

answer(erpGoodsList, (query, call) => {
  // The pending figures cover the whole shop and ignore the query, so they stay the same while the
  // user filters the list.
  const pending = call.world.goods.filter((goods) => goods.shop_id === call.session.shopId && isToBeUpdated(goods));
  return {
    ...goodsInStock(query, call),
    pending_total: pending.length,
    pending_goods_type_count: pending.filter(({ goods_type }) => goods_type === goodsTypes.notSet).length,
    pending_source_count: pending.filter(({ source }) => source === -1).length,
  };
});

answer(erpGoodsDetail, ({ id, stock_code, delete_status, temporary_warehouse_id, show_all_warehouse }, call) => {
  const { world, session } = call;
  // An id takes precedence over the stock code. Items in the recycle bin are found just with
  // delete_status 1.
  const goods = (delete_status === 1 ? recycleBin(world) : world.goods).find(
    (one) => one.shop_id === session.shopId && (id ? one.id === id : one.stock_code === stock_code),
  );
  if (!goods) throw new Refusal(40403, '没有找到该商品');
  return {
    ...heldIn(call, temporary_warehouse_id, shownTo(call, goods)),
    temp_warehouse_name: temporaryNamesOf(world, goods),
    ...goods.payee,
    is_recover: goods.recover_status,
    customer_name: goods.customer?.name,
    customer_phone: world.customers.find(({ id }) => id === goods.customer?.id)?.phone,
    position_name: world.positions.find(({ id }) => id === goods.position_id)?.name,
    stock_distribution: stockRowsOf(call, goods, show_all_warehouse === 1),
    spu_info: { sell_point: { content: goods.word_description } },
  };
});

answer(erpEditLog, ({ id }, { world, session }) => {
  // The log can be read for deleted goods too. Unlike the details, an unknown item gives an empty
  // list and no refusal.
  const goods = [...world.goods, ...recycleBin(world)].find((one) => one.id === id && one.shop_id === session.shopId);
  if (!goods) return [];
  return historyOf(world, goods).map(({ at, by, entry, lines }) => ({
    record_date: at,
    operation_user_name: by.staff_name,
    operation_entry: entry,
    parsed_change_data: lines,
  }));
});
