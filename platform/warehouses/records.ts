import { pick, sumBy } from 'es-toolkit';
import { goodsTypes } from '@/core/codes/goods';
import type { GoodsQuery } from '@/erp/common/api';
import type { SettlePriceField } from '@/erp/common/codes/types';
import type { StockTransferDetail } from '@/features/warehouses/types';
import type { Call } from '../answer';
import { daysAgo } from '../clock';
import { search } from '../goods/search';
import { historyOf } from '../history';
import { found, records } from '../records';
import { hasRight, isInCharge, staffNamed, staffOf } from '../standing';
import { moveStock } from '../stock';
import { type Goods, sampleGoods, type World } from '../world';
import { emptyRow } from '../world/goods';
import type { Warehouse } from '../world/warehouses';

export const warehousesOf = ({ world, session }: Call) =>
  world.warehouses.filter(({ shop_id }) => [0, session.shopId].includes(shop_id));

export const maySee = (call: Call, { shop_id, staff_ids }: Warehouse) =>
  shop_id === 0 || isInCharge(call) || staff_ids.includes(staffOf(call)?.id ?? 0);

export const seesInto = (call: Call, warehouseId: number) =>
  call.world.warehouses.some((house) => house.id === warehouseId && maySee(call, house));

/** A lock or a return is seen by the staff of its warehouse, and by the one who answers for it. */
export const seesOrder = (call: Call, { w_id, staff_id }: { w_id: number; staff_id: number }) =>
  staff_id === staffOf(call)?.id || seesInto(call, w_id);

/** A warehouse that the asker may see; without an id the default one. */
export const ownWarehouse = (call: Call, id?: number | string) =>
  found(
    warehousesOf(call).find((house) => house.id === (Number(id) || 1) && maySee(call, house)),
    '仓库不存在或无权查看',
  );

export const rowIn = (goods: Goods, warehouseId: number) =>
  goods.goods_warehouse_stocks.find(({ warehouse_id }) => warehouse_id === warehouseId);

/** The stock rows of a goods item that the asker may see; `isEverywhere` adds the warehouses in which it never lay. */
export const stockRowsOf = (call: Call, goods: Goods, isEverywhere: boolean) =>
  (isEverywhere
    ? warehousesOf(call).map((house) => ({
        ...(rowIn(goods, house.id) ?? emptyRow(0, house)),
        warehouse_status: house.status,
      }))
    : goods.goods_warehouse_stocks
  )
    .filter((row) => seesInto(call, row.warehouse_id))
    .map((row) => ({
      ...row,
      stock_num: row.available_stock_num + row.locked_stock_num,
      is_sync_trade: row.available_stock_num > 0 ? goods.is_sync_trade : 0,
    }));

/** Whether a goods item meets what the drawer of a list of orders says about their goods. */
export function fitsGoods(world: World, goods: Goods, query: GoodsQuery & { goods_source?: GoodsQuery['source'] }) {
  const asked = pick(query, ['goods_type', 'category_id', 'brand_id', 'erp_brand_id', 'degree']);
  return search([goods], { ...asked, source: query.goods_source }, world).length > 0;
}

export function totalsOf(call: Call, rows: [goods: Goods, count: number][]) {
  const worth = (price: 'retail_price' | 'cost_price') => sumBy(rows, ([goods, count]) => goods[price] * count);
  return {
    stock_num: sumBy(rows, ([, count]) => count),
    retail_price: worth('retail_price'),
    cost_price: hasRight(call, 'goods_cost_price') ? worth('cost_price') : '-',
  };
}

// Moves

type Transfer = StockTransferDetail & { id: number; shop_id: number };

export const movedLine = (goods: Goods, num: number, from_w_name: string) => ({
  ...pick(goods, ['goods_title', 'goods_type']),
  goods_stock_code: goods.stock_code,
  goods_image: goods.front_pic,
  num,
  from_w_name,
});

export const transfers = records(
  (world): Transfer[] => {
    const goods = sampleGoods(world, 1022, { days: 200 });
    const [order_no, at] = ['YK100001', daysAgo(4)];
    moveStock({ world }, { entry: '商品移库', order_no, at }, [
      { goods_id: goods.id, count: 1, from: 'sellable', to: 'sellable', to_warehouse_id: 3 },
    ]);
    const route = { from_w_name: '默认仓库', to_w_name: '城西仓' };
    const note = { order_no, updated_at: at, operation_name: '林小满', memo: '贵重商品转入恒温仓' };
    return [{ id: 1, shop_id: 101, ...route, ...note, num: 1, goods: [movedLine(goods, 1, route.from_w_name)] }];
  },
  { early: true },
);

// In, out and on the way

/** An order that takes goods out of a warehouse or books them in. */
interface Movement {
  order_no: string;
  apply_staff_id: number;
}

export const movements = records(
  (world): Movement[] =>
    (
      [
        [1122, 2, 11, 0.1],
        [1222, 2, 12, 3],
        [1322, 2, 11, 12],
        [1422, 1, 13, 6],
      ] as const
    ).map(([id, warehouse_id, apply_staff_id, days], index) => {
      const order_no = `CR${100_001 + index}`;
      const goods = sampleGoods(world, id, { days: 200, pieces: [[warehouse_id, 1, 0]] });
      moveStock({ world }, { entry: '仓库出库', order_no, at: daysAgo(days) }, [
        { goods_id: goods.id, count: 1, from: 'sellable', to: 'travelling' },
      ]);
      return { order_no, apply_staff_id };
    }),
  { early: true },
);

export const applicantOf = (world: World, orderNo: string) =>
  staffNamed(world, movements(world).find(({ order_no }) => order_no === orderNo)?.apply_staff_id ?? 0);

// Positions

export function placedBy(world: World, goods: Goods) {
  if (!goods.position_id) return undefined;
  const last = historyOf(world, goods).find(({ entry }) => entry === '修改位置');
  const by = last?.by ?? goods.staff;
  return {
    position_staff_id: by?.id,
    position_staff_name: by?.staff_name,
    position_create_time: last?.at ?? goods.created_at,
  };
}

// Temporary warehouses

export interface Temporary {
  id: number;
  shop_id: number;
  name: string;
  code: string;
  staff_name: string;
  created_at: string;
  settlement_field: SettlePriceField;
  sale_num: number;
  /** By goods item: the pieces put in, and the name that it has only here. */
  lines: Map<number, { count: number; title?: string }>;
}

export const temporaryCode = (id: number) => `LS${String(id).padStart(4, '0')}`;

export const temporaries = records((world): Temporary[] => {
  const stocked = world.goods.filter(
    ({ shop_id, stock_num, goods_type, id }) =>
      shop_id === 101 && stock_num && goods_type === goodsTypes.boughtIn && id % 100 === 1,
  );
  const samples: [string, SettlePriceField, [id: number, count: number][]][] = [
    [
      '周末直播专场',
      'peer_price',
      [
        [100, 1],
        [200, 4],
        [300, 1],
        [400, 0],
        [700, 1],
      ],
    ],
    ['上海同行交流会', 'agent_price', stocked.slice(0, 6).map(({ id }) => [id, 1])],
    ['春节备货', 'retail_price', []],
  ];
  return samples.map(([name, settlement_field, lines], index) => ({
    id: index + 1,
    shop_id: 101,
    name,
    code: temporaryCode(index + 1),
    staff_name: '林小满',
    created_at: daysAgo(20 - index * 7),
    settlement_field,
    sale_num: lines.filter(([, count]) => count === 0).length,
    lines: new Map(lines.map(([id, count]) => [id, { count }])),
  }));
});

export const ownTemporary = ({ world, session }: Call, temporaryId: number) =>
  found(
    temporaries(world).find(({ id, shop_id }) => id === temporaryId && shop_id === session.shopId),
    '临时仓不存在',
  );

export const temporaryNamesOf = (world: World, goods: Goods) =>
  temporaries(world)
    .filter(({ lines }) => lines.has(goods.id))
    .map(({ name }) => name)
    .join('、');

/** Never more than there really are: pieces also leave by ways that the temporary warehouse doesn't hear of. */
export const piecesIn = ({ lines }: Temporary, goods: Pick<Goods, 'id' | 'stock_num'>) =>
  Math.min(lines.get(goods.id)?.count ?? 0, goods.stock_num);

/** As its list shows them: what has left the shop's stock altogether still stands there, as out of stock. */
export const unitsIn = (temporary: Temporary, goods: Pick<Goods, 'id' | 'stock_num'>) =>
  piecesIn(temporary, goods) || (temporary.lines.get(goods.id)?.count ?? 0);

type Shown = Pick<Goods, 'id' | 'stock_num' | 'goods_title'> & Record<SettlePriceField, number | string>;

/** A goods item as a temporary warehouse holds it; as it is when none was asked for. */
export function heldIn<G extends Shown>(call: Call, temporaryId: number | undefined, goods: G) {
  if (!temporaryId) return goods;
  const temporary = ownTemporary(call, temporaryId);
  const line = temporary.lines.get(goods.id);
  const count = piecesIn(temporary, goods);
  return {
    ...goods,
    goods_title: line?.title ?? goods.goods_title,
    settle_price: goods[temporary.settlement_field],
    ...(line && {
      temp_warehouse_stock_num: unitsIn(temporary, goods),
      temp_sale_out_text: count ? '' : line.count ? '仓库无库存' : '本仓售罄',
    }),
  };
}
