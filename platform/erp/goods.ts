import { erpEditLog, erpGoodsList, erpGoodsList2, type GoodsQuery } from '@/erp/common/api';
import { answer, type Call, page } from '../answer';
import { historyOf } from '../history';
import { hasRight } from '../standing';
import { countStock, type Goods } from '../world';

/** A goods item as the session may see it: two of the prices are for the owner and for staff with the right. */
export function shownTo(call: Call, goods: Goods) {
  return {
    ...goods,
    cost_price: hasRight(call, 'goods_cost_price') ? goods.cost_price : '-',
    peer_price: hasRight(call, 'goods_peer_price') ? goods.peer_price : '-',
  };
}

/** The goods item as far as it lies in one warehouse. */
function partIn(warehouse: unknown, goods: Goods, { warehouses }: Call['world']): Goods {
  const part = goods.goods_warehouse_stocks.filter(({ warehouse_id }) => warehouse_id === warehouse);
  const { id, name, code } = warehouses.find((one) => one.id === warehouse) ?? goods.warehouse;
  return countStock({ ...goods, goods_warehouse_stocks: part, warehouse: { id, name, code } });
}

const sameFields = [
  'goods_type',
  'source',
  'category_id',
  'brand_id',
  'degree',
  'in_stock_type',
  'goods_status_v2',
] as const;

const sortKeys: Record<number, (goods: Goods) => number | string> = {
  1: (goods) => goods.in_stock_time,
  2: (goods) => goods.retail_price,
  3: (goods) => goods.peer_price,
  4: (goods) => goods.created_at,
};

/** The shop's goods that meet the conditions, in their order. */
function goodsFor(query: GoodsQuery, { world, session }: Call) {
  const { goods_status, w_id, c_id, erp_brand_id, keyword = '', filter_goods_id = '' } = query;
  const { sort_type = 1, sort_rule = 2 } = query;
  const left = String(filter_goods_id).split(',').map(Number);
  const keyOf = sortKeys[sort_type] ?? ((goods) => goods.id);
  const direction = sort_rule === 1 ? 1 : -1;
  return world.goods
    .filter(({ shop_id }) => shop_id === session.shopId)
    .map((goods) => (w_id ? partIn(w_id, goods, world) : goods))
    .filter(
      (goods) =>
        sameFields.every((field) => query[field] === undefined || query[field] === goods[field]) &&
        (goods_status !== 1 || goods.available_stock_num > 0) &&
        (goods_status !== 4 || goods.stock_num > 0) &&
        !(query.filter_no_goods_type && goods.goods_type < 0) &&
        (!c_id || goods.customer?.id === c_id) &&
        // None of the sample goods has a brand of the shop's own.
        !erp_brand_id &&
        !left.includes(goods.id) &&
        `${goods.goods_title}${goods.stock_code}${goods.goods_code}`.includes(keyword),
    )
    .sort((one, other) => {
      const [first, second] = [keyOf(one), keyOf(other)];
      return (first < second ? -1 : first > second ? 1 : 0) * direction || other.id - one.id;
    });
}

for (const list of [erpGoodsList, erpGoodsList2]) {
  answer(list, (query, call) => {
    const { data, ...place } = page(goodsFor(query, call), query);
    return { ...place, data: data.map((goods) => shownTo(call, goods)) };
  });
}

answer(erpEditLog, ({ id }, { world, session }) => {
  const goods = world.goods.find((one) => one.id === id && one.shop_id === session.shopId);
  if (!goods) return [];
  return historyOf(world, goods).map(({ at, by, entry, lines }) => ({
    record_date: at,
    operation_user_name: by.staff_name,
    operation_entry: entry,
    parsed_change_data: lines,
  }));
});
