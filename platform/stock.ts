import { shelfStatus } from '@/core/codes/goods';
import { type Call, Refusal } from './answer';
import { nowText } from './clock';
import { event } from './events';
import { goodsDeleted, recycleBin, takeOut } from './goods/records';
import { type Actor, type Reason, writeHistory } from './history';
import { found, nextId, records } from './records';
import { staffOf } from './standing';
import { refuseWhileCounted } from './stockChecks/records';
import type { World } from './world';
import { blankGoods, codesOf, countStock, emptyRow, type Goods, type Stock } from './world/goods';

const counts = {
  sellable: 'available_stock_num',
  locked: 'locked_stock_num',
  travelling: 'on_way_num',
  sold: 'sold_num',
} as const;

/** Where a piece is; "outside" before it is booked in, and after it is given back or written off. */
export type Place = keyof typeof counts | 'outside';

const placeNames: Record<Place, string> = {
  sellable: '可售',
  locked: '锁定',
  travelling: '在途',
  sold: '已售',
  outside: '库外',
};

export interface Move {
  goods_id: number;
  count: number;
  from: Place;
  to: Place;
  /** Left out: the pieces are taken wherever they lie, and new ones go to the item's own warehouse. */
  warehouse_id?: number;
  /** When they change the warehouse. */
  to_warehouse_id?: number;
}

/** A move as it was made; a record keeps these to give its pieces back. */
export type Moved = Required<Move>;

export const stockMoved = event<{ goods: Goods; moved: Moved; reason: Reason }>();

/** An area adds here how many pieces of an item may be locked or sold at most, whatever its own stock says. */
export const saleLimits: ((world: World, goods: Goods) => number)[] = [];

/** Also a deleted item, until it is deleted for good: what was sold of it may still come back. */
export const findGoods = (world: World, goodsId: number): Goods | undefined =>
  world.goods.find(({ id }) => id === goodsId) ?? recycleBin(world).find(({ id }) => id === goodsId);

const goodsById = (world: World, goodsId: number) => found(findGoods(world, goodsId), '商品不存在');

/** A goods item of the session's own shop, by one of its keys. */
export function ownGoods({ world, session }: Call, key: { id?: number; stock_code?: string; goods_code?: string }) {
  const isMeant = ({ id, stock_code, goods_code }: Goods) =>
    id === Number(key.id) || stock_code === key.stock_code || goods_code === key.goods_code;
  return found(
    world.goods.find((goods) => goods.shop_id === session.shopId && isMeant(goods)),
    '商品不存在',
  );
}

/** Whether the trade market shows it. */
export const isOnMarket = (goods: Goods) =>
  goods.is_sync_trade === 1 && goods.goods_status_v2 === shelfStatus.on && goods.available_stock_num > 0;

const warehouseFor = (world: World, goods: Goods, warehouseId: number) =>
  found(
    world.warehouses.find(({ id, shop_id }) => id === warehouseId && [0, goods.shop_id].includes(shop_id)),
    '仓库不存在',
  );

/** Plays the moves through on paper: what they would do row by row, and which of them lack pieces. */
function plan<M extends Move>(world: World, moves: M[]) {
  const steps: Moved[] = [];
  const lacking: M[] = [];
  for (const move of moves) {
    const { goods_id, count, from, to, to_warehouse_id } = move;
    const goods = goodsById(world, goods_id);
    if (!Number.isInteger(count) || count <= 0) throw new Refusal(40940, '数量不正确');
    const step = (warehouse_id: number, pieces: number) =>
      steps.push({
        goods_id,
        count: pieces,
        from,
        to,
        warehouse_id,
        to_warehouse_id: warehouseFor(world, goods, to_warehouse_id ?? warehouse_id).id,
      });
    if (from === 'outside') {
      step(to_warehouse_id ?? move.warehouse_id ?? goods.warehouse.id, count);
      continue;
    }
    const leftIn = (row: Stock) =>
      steps
        .filter((made) => made.goods_id === goods_id)
        .reduce(
          (left, made) =>
            left +
            made.count * Number(made.to === from && made.to_warehouse_id === row.warehouse_id) -
            made.count * Number(made.from === from && made.warehouse_id === row.warehouse_id),
          row[counts[from]],
        );
    const rows = goods.goods_warehouse_stocks
      .filter(({ warehouse_id }) => warehouse_id === (move.warehouse_id ?? warehouse_id))
      .map((row) => ({ warehouse_id: row.warehouse_id, left: leftIn(row) }));
    const limits = from === 'sellable' && (to === 'sold' || to === 'locked') ? saleLimits : [];
    if (rows.reduce((sum, { left }) => sum + left, 0) < count || limits.some((limit) => limit(world, goods) < count)) {
      lacking.push(move);
      continue;
    }
    let wanted = count;
    for (const { warehouse_id, left } of rows) {
      const taken = Math.min(wanted, left);
      if (taken > 0) step(warehouse_id, taken);
      wanted -= taken;
    }
  }
  return { steps, lacking };
}

/** The moves that `moveStock` would refuse; for an answer that names the rows, or asks before money is taken. */
export const lackingMoves = <M extends Move>(world: World, moves: M[]) => plan(world, moves).lacking;

/** Above the rows of all samples. */
const firstNewRow = 10_000_000;

function rowIn(world: World, goods: Goods, warehouseId: number) {
  const known = goods.goods_warehouse_stocks.find(({ warehouse_id }) => warehouse_id === warehouseId);
  if (known) return known;
  const allRows = world.goods.flatMap((one) => one.goods_warehouse_stocks);
  const row = emptyRow(nextId(allRows, firstNewRow), warehouseFor(world, goods, warehouseId));
  goods.goods_warehouse_stocks.push(row);
  return row;
}

function make(actor: Actor, reason: Reason, moved: Moved) {
  const { world } = actor;
  const { count, from, to } = moved;
  const goods = goodsById(world, moved.goods_id);
  const source = rowIn(world, goods, moved.warehouse_id);
  const target = rowIn(world, goods, moved.to_warehouse_id);
  const lines = [
    `仓库：${source.warehouse_name}${source === target ? '' : ` → ${target.warehouse_name}`}`,
    `数量：${count}${from === to ? '' : `（${placeNames[from]} → ${placeNames[to]}）`}`,
    ...(reason.order_no ? [`单号：${reason.order_no}`] : []),
  ];
  // First, while the counts are still those that a sample's history begins with.
  writeHistory(actor, goods, reason, lines, moved);
  const add = (row: Stock, place: Place, pieces: number) =>
    place !== 'outside' && Object.assign(row, { [counts[place]]: row[counts[place]] + pieces });
  add(source, from, -count);
  add(target, to, count);
  countStock(goods);
  const isLeft = source.available_stock_num + source.locked_stock_num === 0;
  if (isLeft && goods.warehouse.id === source.warehouse_id) {
    goods.warehouse = { id: target.warehouse_id, name: target.warehouse_name, code: target.warehouse_code };
  }
}

/** The one way in which pieces move: all of the moves, or none when pieces are lacking. It writes the history. */
export function moveStock(actor: Actor, reason: Reason, moves: Move[]): Moved[] {
  const { world } = actor;
  const { steps, lacking } = plan(world, moves);
  if (lacking[0]) throw new Refusal(40941, `${placeNames[lacking[0].from]}库存不足`);
  for (const moved of steps) make(actor, reason, moved);
  for (const moved of steps) stockMoved.tell(world, { goods: goodsById(world, moved.goods_id), moved, reason });
  return steps;
}

/** The moves that undo those made: each piece returns to the row it came from. */
export const reversed = (moves: Moved[]): Moved[] =>
  moves
    .map((moved) => ({
      ...moved,
      from: moved.to,
      to: moved.from,
      warehouse_id: moved.to_warehouse_id,
      to_warehouse_id: moved.warehouse_id,
    }))
    .reverse();

/** The highest id given, from above those of all samples: orders and history still name an item that was deleted. */
const lastGoods = records(() => ({ id: 50_000 }));

/** Books a new goods item in. It gets its own id, codes, counts and times, so `fields` may be another item. */
export function addGoods(
  actor: Actor,
  fields: Partial<Goods> & Pick<Goods, 'shop_id' | 'goods_title'>,
  {
    warehouse_id = 1,
    count = 1,
    entry = '商品入库',
    goods_id,
    ...reason
  }: Partial<Reason & Pick<Move, 'goods_id' | 'warehouse_id' | 'count'>> = {},
) {
  const { world } = actor;
  const time = reason.at ?? nowText();
  if (!goods_id) lastGoods(world).id += 1;
  const goods: Goods = countStock({
    ...blankGoods(),
    in_stock_time: time,
    ...structuredClone(fields),
    ...codesOf(goods_id ?? lastGoods(world).id),
    goods_warehouse_stocks: [],
    created_at: time,
    updated_at: time,
  });
  const { id, name, code } = warehouseFor(world, goods, warehouse_id);
  goods.warehouse = { id, name, code };
  world.goods.push(goods);
  try {
    moveStock(actor, { entry, ...reason }, [{ goods_id: goods.id, count, from: 'outside', to: 'sellable' }]);
  } catch (error) {
    world.goods.splice(world.goods.indexOf(goods), 1);
    throw error;
  }
  return goods;
}

/** Puts a goods item into the recycle bin. */
export function deleteGoods(call: Call, goods: Goods) {
  refuseWhileCounted(call.world, goods.id);
  if (goods.locked_stock_num + goods.on_way_num > 0) throw new Refusal(41207, '该商品有锁定或在途库存，不可删除');
  writeHistory(call, goods, { entry: '删除商品' }, ['移入回收站']);
  const deleted = takeOut(call.world, goods, staffOf(call));
  recycleBin(call.world).push(deleted);
  goodsDeleted.tell(call.world, deleted);
}

/** For sample orders of the first account: an item of that kind in its shop. */
export const ownersGoods = (world: World, brandId: number, categoryId: number) =>
  world.goods.find(
    ({ shop_id, brand, category_id }) => shop_id === 101 && brand.id === brandId && category_id === categoryId,
  );

/** How an order names the goods item that it was made for, as long as there is one. */
export const boundGoods = (world: World, stock_code: string) =>
  world.goods.some((goods) => goods.stock_code === stock_code) ? { stock_code } : null;
