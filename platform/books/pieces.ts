import { isEmptyObject, pickBy } from 'es-toolkit';
import { lockStatus } from '@/core/codes/sales';
import { orderStatus, returnStatus } from '@/features/consignment/types';
import { sellerReturnStatus } from '@/features/sellerReturns/types';
import { returnOf } from '../consignment/books';
import { consignments } from '../consignment/records';
import { recycleBin } from '../goods/records';
import { historyOf } from '../history';
import { locks } from '../locks/records';
import { salesOf } from '../sales/records';
import { sellerReturns } from '../sellerReturns/records';
import { movements } from '../warehouses/records';
import type { Goods, World } from '../world';

/** What the history calls the ways by which pieces come and go; for returns their orders answer. */
const doors = ['商品入库', '寄卖入库', '质押赎回', '货主收回'];

type Place = 'locked' | 'travelling' | 'sold' | 'bookedIn';
type Pieces = Record<Place, number>;

/** The pieces of each goods item for which no lock, order, parcel or booking answers. */
export function unexplained(world: World) {
  const books = consignments(world);
  const left = new Map<Goods, Pieces>();
  const explain = (place: Place, goods: Goods | undefined, pieces: number) => {
    const own = goods && left.get(goods);
    if (own) own[place] -= pieces;
  };

  const outStockOrders = new Set(movements(world).map(({ order_no }) => order_no));
  for (const goods of [...world.goods, ...recycleBin(world)]) {
    const { stock_num, locked_stock_num: locked, on_way_num: travelling, sold_num: sold } = goods;
    left.set(goods, { locked, travelling, sold, bookedIn: stock_num + travelling + sold });
    for (const { moved, order_no, entry } of historyOf(world, goods)) {
      const came = (place: string) =>
        moved ? moved.count * (Number(moved.to === place) - Number(moved.from === place)) : 0;
      if (doors.includes(entry)) explain('bookedIn', goods, -came('outside'));
      if (outStockOrders.has(order_no)) explain('travelling', goods, came('travelling'));
    }
  }
  for (const { order_status, goods_id, goods_num } of locks(world)) {
    const goods = world.goods.find(({ id }) => id === goods_id);
    if (order_status === lockStatus.inForce) explain('locked', goods, goods_num);
  }
  for (const sale of world.shops.flatMap(({ id }) => salesOf(world, id))) {
    explain('sold', sale.goods, sale.goods_num - sale.returned_num);
  }
  for (const { goods, return_num, status } of sellerReturns(world)) {
    if (status !== sellerReturnStatus.cancelled) explain('bookedIn', goods, -return_num);
  }
  // A consigned piece is where its order is, until the copy that is sold for it has gone or come back.
  for (const line of books.lines) {
    const { goods, copy, order } = line;
    const giveBack = returnOf(books, line);
    const isSold = Boolean(copy?.sold_num);
    if (giveBack?.status === returnStatus.shipped) {
      explain('bookedIn', copy, -1);
      continue;
    }
    if (giveBack) explain('locked', copy, 1);
    explain(isSold ? 'sold' : order.status === orderStatus.toSend ? 'locked' : 'travelling', goods, 1);
  }
  for (const { goods, copy } of books.transfers.flatMap(({ lines }) => lines)) {
    explain('sold', goods, copy?.sold_num ?? 0);
  }
  return left;
}

/** The goods of which pieces are unexplained. Some samples begin as sold or given back without an order. */
export const lostPieces = (world: World, atFirst: ReturnType<typeof unexplained>) =>
  [...unexplained(world)].flatMap(([goods, { sold, bookedIn, ...pieces }]) => {
    const first = atFirst.get(goods) ?? { sold: 0, bookedIn: 0 };
    const all = { ...pieces, sold: sold - first.sold, bookedIn: bookedIn - first.bookedIn };
    const lost = pickBy(all, (count) => count !== 0);
    return isEmptyObject(lost) ? [] : { id: goods.id, shop_id: goods.shop_id, ...lost };
  });

/** Locks in force whose warehouse doesn't hold the pieces. */
export const emptyLocks = (world: World) =>
  locks(world).filter(({ order_status, goods_id, goods_num, w_id }) => {
    const rows = world.goods.find(({ id }) => id === goods_id)?.goods_warehouse_stocks;
    const row = rows?.find(({ warehouse_id }) => warehouse_id === w_id);
    return order_status === lockStatus.inForce && (row?.locked_stock_num ?? 0) < goods_num;
  });
