/*
 * Holds one set of consignment books per world and fills it with sample orders, returns and
 * transfers. The raw books come from kept, and consignments writes the samples into that same
 * object before handing it out. Two hooks tie the books to stock: stock moves are passed on to
 * followSale, and a sale limit caps what the receiver of transferred goods can sell.
 */
import { goodsTypes } from '@/core/codes/goods';
import { orderStatus, returnStatus, transferStatus } from '@/features/consignment/types';
import { refuseUnless } from '../answer';
import { daysAgo } from '../clock';
import { consignNotes } from '../finance/records';
import { nextId, records } from '../records';
import { saleLimits, stockMoved } from '../stock';
import type { World } from '../world';
import { sampleGoods } from '../world/goods';
import {
  type Books,
  bookTransfer,
  doerName,
  followSale,
  type Line,
  linesOf,
  movePieces,
  openOrder,
  openReturn,
  returnOf,
  shipOrder,
  shipReturn,
  signOrder,
  storeOrder,
  type Transfer,
} from './books';

/** Empty until the samples below are written into them. */
const kept = records((): Books => ({ orders: [], lines: [], returns: [], transfers: [] }));

// Reads kept, not consignments: a stock move made while the samples are being written must not ask
// for those samples again.
stockMoved.on(({ goods, moved, reason }, world) => followSale(kept(world), world, goods, moved, reason));

// What the owner of transferred goods has locked, the receiver can't give away.
saleLimits.push((world, goods) => {
  // The limit applies just while the owner has something locked. With 1 piece locked and 2
  // available it is 2; with none locked, or for goods that are no transfer copy, Infinity sets no
  // limit.
  const line = kept(world)
    .transfers.flatMap(({ lines }) => lines)
    .find(({ copy }) => copy === goods);
  return line?.goods.locked_stock_num ? line.goods.available_stock_num : Number.POSITIVE_INFINITY;
});

const ago = (world: World, days: number) => ({ world, at: daysAgo(days) });

const item = (world: World, model: number, shop_id: number) =>
  sampleGoods(world, model * 100 + 26, { shop_id, goods_type: goodsTypes.other });

/**
 * Dates the sale 9 days ago and the payment note 4 days ago, so payment follows the sale. A
 * missing line or one without a copy is passed over. For a copy with id 57 the order number is
 * JM10005701.
 */
function sell(world: World, line: Line | undefined, isSettled: boolean) {
  const goods = line?.copy;
  if (!goods) return;
  movePieces(ago(world, 9), '销售开单', [goods], 'sellable', 'sold');
  if (!isSettled) return;
  const notes = consignNotes(world);
  notes.push({
    id: nextId(notes),
    shop_id: goods.shop_id,
    c_id: goods.customer?.id ?? 0,
    staff_id: world.staff.find(({ boss_shop_id }) => boss_shop_id === goods.shop_id)?.id ?? 0,
    payment_time: daysAgo(4),
    memo: '',
    payment_voucher: goods.inner_code_img,
    lines: [
      { order_no: `JM${100_000 + goods.id}01`, goods, pieces: 1, due: goods.cost_price, amount: goods.cost_price },
    ],
  });
}

/**
 * The inner write replays an order's life up to the given status. With status 3 and 30 days it is
 * opened 30 days ago, shipped 29.8, signed 28 and stored 27.9; with status 0 it is just opened.
 */
function writeOrders(books: Books, world: World) {
  const write = (shop_id: number, name: string, status: number, days: number, models: number[]) => {
    const wanted = models
      .map((model) => item(world, model, shop_id))
      .map((goods) => ({ goods, settle_price: goods.peer_price }));
    const order = openOrder(books, ago(world, days), { shop_id, name, settle_price_field: 'peer_price' }, wanted);
    const photos = wanted.slice(0, 2).map(({ goods }) => goods.inner_code_img);
    if (status > orderStatus.toSend) shipOrder(books, ago(world, days - 0.2), order, `SF13800260${order.id}`);
    if (status > orderStatus.toSign) signOrder(books, ago(world, days - 2), order, photos.join());
    if (status > orderStatus.toCheck) storeOrder(books, ago(world, days - 2.1), order);
    return linesOf(books, order);
  };
  const stored = write(101, '秋季中古包袋', 3, 30, [1, 2, 3, 4, 5, 6, 7]);
  write(102, '首批寄卖', 3, 20, [8, 9]);
  write(101, '小包补货', 2, 3, [10, 11]);
  write(101, '年末清仓第一批', 1, 1.3, [12, 13]);
  write(101, '新到箱包', 0, 0.1, [14, 15]);

  sell(world, stored[2], false);
  sell(world, stored[3], true);
  for (const status of [returnStatus.shipped, returnStatus.toShip, returnStatus.toConfirm]) {
    const lines = stored.slice(4 + status, 5 + status);
    const order = openReturn(books, ago(world, 1 + status * 3), 101, lines);
    // A return that is to end as shipped is first set to toShip, and shipReturn takes it from
    // there.
    order.status = Math.min(status, returnStatus.toShip);
    if (status === returnStatus.shipped)
      shipReturn(ago(world, 5), order, 'SF1380026099', lines[0]?.goods.inner_code_img ?? '');
  }
}

function writeTransfers(books: Books, world: World) {
  const write = (
    shop_id: number,
    name: string,
    extract_code: string,
    days: number,
    models: number[],
    receiverId?: number,
  ) => {
    const id = nextId(books.transfers);
    const transfer: Transfer = {
      id,
      shop_id,
      name,
      extract_code,
      status: receiverId ? transferStatus.takenUp : transferStatus.open,
      settle_price_field: 'peer_price',
      staff_name: doerName({ world }, shop_id),
      created_at: daysAgo(days),
      send_is_del: 0,
      receiver: receiverId
        ? { shop_id: receiverId, staff_name: doerName({ world }, receiverId), at: daysAgo(days - 0.5) }
        : undefined,
      lines: models.map((model) => {
        const goods = item(world, model, shop_id);
        // The model number serves as line id, which works because no model appears twice among
        // these transfers.
        return { id: model, goods, goods_title: goods.goods_title, settle_price: goods.peer_price, count: 1 };
      }),
    };
    books.transfers.push(transfer);
    return transfer;
  };
  const booked = write(101, '拾光代售', 'K7M2Q9XA', 15, [16, 17], 102);
  // Taken up 14.5 days ago and booked at 14. The booking comes before the sale below, since sell
  // passes over a line without a copy.
  bookTransfer(ago(world, 14), booked, 102);
  sell(world, booked.lines[0], false);
  write(104, '半糖清仓', 'T4W8N3CE', 6, [], 101).send_is_del = 1;
  write(102, '手袋联卖', 'R5H6D2PB', 2, [18, 19], 101);
  write(101, '同城调货', 'B3F7L8VN', 1, [20]);
  write(102, '周末专场', 'JM8X4A2C', 1, [21]);
}

/** The send-out orders with their lines, the desk's returns, and the transfers between shops. */
export const consignments = records(
  (world) => {
    writeOrders(kept(world), world);
    writeTransfers(kept(world), world);
    return kept(world);
  },
  { early: true },
);

/**
 * Matches the owner's goods, not the copy. A line counts from the moment it is in an order, stored
 * or not, until its return has been shipped; a return still waiting leaves it consigned.
 */
export function isConsigned(world: World, goodsId: number) {
  const books = consignments(world);
  return books.lines.some(
    (line) => line.goods.id === goodsId && returnOf(books, line)?.status !== returnStatus.shipped,
  );
}

/** A piece that is with the chain comes back by a return only. */
export function refuseWhileConsigned(world: World, goodsId: number) {
  refuseUnless(!isConsigned(world, goodsId), '该商品正在寄卖中，请通过寄卖退回收回');
}
