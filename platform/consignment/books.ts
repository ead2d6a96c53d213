import { goodsTypes, recoverStatus, shelfStatus } from '@/core/codes/goods';
import type { SettlePriceField } from '@/erp/common/codes/types';
import { type FlowLogEntry, orderStatus, returnStatus, transferStatus } from '@/features/consignment/types';
import { refuseUnless } from '../answer';
import { nowText } from '../clock';
import { consignNotes } from '../finance/records';
import type { Actor, Reason } from '../history';
import { takeOffMarket } from '../market/records';
import { nextId } from '../records';
import { shopById, staffOf } from '../standing';
import { addGoods, type Moved, moveStock, type Place } from '../stock';
import { refuseWhileCounted } from '../stockChecks/records';
import type { Goods, World } from '../world';
import { deskShopId } from '../world/shops';

/**
 * An item of a shop that another one sells. The seller books a `copy` into its own stock; what becomes of that copy
 * is the state of the line.
 */
export interface Line {
  id: number;
  goods: Goods;
  goods_title: string;
  settle_price: number;
  copy?: Goods;
}

/** One piece in a send-out order: locked while that is packed, then travelling until it is sold or back. */
export interface OrderLine extends Line {
  order: Order;
  log: FlowLogEntry[];
}

export interface Order {
  id: number;
  shop_id: number;
  name: string;
  status: number;
  settle_price_field: SettlePriceField;
  staff_name: string;
  created_at: string;
  tracking_number: string;
  sent_at: string;
  sign_voucher: string;
}

/** Goods that the desk sends back; their copies are locked until then. */
export interface Return {
  id: number;
  shop_id: number;
  status: number;
  staff_name: string;
  created_at: string;
  tracking_number: string;
  sent_at: string;
  return_voucher: string;
  lines: OrderLine[];
}

export interface TransferLine extends Line {
  count: number;
  deletedBy?: 'sender' | 'receiver';
}

export interface Transfer {
  id: number;
  shop_id: number;
  name: string;
  extract_code: string;
  status: number;
  settle_price_field: SettlePriceField;
  staff_name: string;
  created_at: string;
  send_is_del: number;
  receiver?: { shop_id: number; staff_name: string; at: string; hasDeleted?: boolean };
  lines: TransferLine[];
}

export interface Books {
  orders: Order[];
  lines: OrderLine[];
  returns: Return[];
  transfers: Transfer[];
}

/** `at` is when it was done, for samples. */
type Doer = Actor & { at?: string };

export function checkedPrice(fen: unknown) {
  refuseUnless(Number.isSafeInteger(Number(fen)) && Number(fen) >= 0, '结算价不正确');
  return Number(fen);
}

export function checkedBasis(field: SettlePriceField) {
  refuseUnless(['cost_price', 'peer_price', 'agent_price', 'retail_price'].includes(field), '价格类型不正确');
  return field;
}

export function checkedName(name: string) {
  refuseUnless(name?.trim() && name.length <= 10, '名称须为1至10个字符');
  return name;
}

const timeOf = ({ at }: Doer) => at ?? nowText();

export const doerName = ({ world, session }: Doer, shopId: number) =>
  (session ? staffOf({ world, session }) : world.staff.find(({ boss_shop_id }) => boss_shop_id === shopId))
    ?.staff_name ?? '';

export const movePieces = (doer: Doer, entry: string, all: (Goods | undefined)[], from: Place, to: Place, count = 1) =>
  moveStock(
    doer,
    { entry, at: doer.at },
    all.flatMap((goods) => (goods ? { goods_id: goods.id, count, from, to } : [])),
  );

const blankCustomer = { gender: 0, wechat: '', year: '', birthday: '', memo: '' } as const;

export function addCustomer(
  world: World,
  shop_id: number,
  name: string,
  phone: string,
  customer_shop_id: number | null,
) {
  const type = customer_shop_id ? (1 as const) : (2 as const);
  const customer = {
    ...blankCustomer,
    id: nextId(world.customers),
    shop_id,
    name,
    phone,
    type,
    customer_shop_id,
    account: [],
  };
  world.customers.push(customer);
  return customer;
}

/** The owner of consigned goods as a customer of the shop that sells them, and pays for them. */
export function customerFor(world: World, sellerId: number, ownerId: number) {
  const { shop_name, shop_phone } = shopById(world, ownerId);
  return (
    world.customers.find(({ shop_id, customer_shop_id }) => shop_id === sellerId && customer_shop_id === ownerId) ??
    addCustomer(world, sellerId, shop_name, shop_phone, ownerId)
  );
}

/** Books the line into the seller's stock, at the settlement price as its cost and without what only its owner knows. */
function bookCopy(doer: Doer, line: Line, shop_id: number, count: number, isShelved: boolean) {
  const { payee, position_id, cargo_number, ...goods } = line.goods;
  const { id, name } = customerFor(doer.world, shop_id, goods.shop_id);
  line.copy = addGoods(
    doer,
    {
      ...goods,
      shop_id,
      goods_title: line.goods_title,
      cost_price: line.settle_price,
      goods_type: goodsTypes.consigned,
      source: 1,
      source_name: '同行',
      customer: { id, name },
      staff: null,
      remark: '',
      remark_img: '',
      recover_status: recoverStatus.paid,
      goods_status_v2: isShelved ? shelfStatus.on : shelfStatus.off,
      sales_channel: [],
      is_sync_trade: 0,
      in_stock_time: timeOf(doer),
    },
    // The copies of samples stay among the ids of samples.
    { entry: '寄卖入库', count, at: doer.at, goods_id: doer.at ? goods.id + 50 : undefined },
  );
}

/** When the seller's finance paid the owner for the item. */
export const settledAt = (world: World, { copy }: Line) =>
  consignNotes(world).findLast(({ lines }) => lines.some(({ goods }) => goods === copy))?.payment_time;

// Send-out orders

export const linesOf = (books: Books, order: Order) => books.lines.filter((line) => line.order === order);

function note(doer: Doer, lines: OrderLine[], dot: string, title: string, message: string, images = '') {
  for (const { log } of lines) log.unshift({ dot, title, message, images, created_at: timeOf(doer) });
}

const placeIn = ({ status }: Order): Place => (status === orderStatus.toSend ? 'locked' : 'travelling');

/** Whether another shop offers the item too. The chain can't get it then: a sale there couldn't take it back. */
export const isTransferred = (books: Books, item: Goods) =>
  books.transfers.some(({ lines }) =>
    lines.some(({ goods, copy }) => Boolean(copy?.stock_num) && (goods === item || copy === item)),
  );

export function addLines(books: Books, doer: Doer, order: Order, wanted: { goods: Goods; settle_price: number }[]) {
  const all = wanted.map(({ goods }) => goods);
  refuseUnless(wanted.length > 0, '请添加商品');
  refuseUnless(linesOf(books, order).length + wanted.length <= 100, '最多支持100件商品');
  refuseUnless(
    all.every(({ goods_type, in_stock_type }) => goods_type !== goodsTypes.pledged && in_stock_type === 2),
    '质押商品和标品不支持寄卖',
  );
  refuseUnless(!all.some((goods) => isTransferred(books, goods)), '寄卖传送中的商品不能寄出');
  if (doer.session) refuseWhileCounted(doer.world, ...all.map(({ id }) => id));
  movePieces(doer, '寄卖寄出', all, 'sellable', placeIn(order));
  for (const { goods, settle_price } of wanted) {
    takeOffMarket(doer, goods);
    const line = {
      id: nextId(books.lines, firstLineId),
      order,
      goods,
      goods_title: goods.goods_title,
      settle_price,
      log: [],
    };
    books.lines.push(line);
    note(doer, [line], '建', '加入寄出单', `商品已加入寄出单「${order.name}」`);
  }
}

/** Lines have higher ids than goods, as a picker may be told to leave out either. */
const firstLineId = 9_000_001;

export function openOrder(
  books: Books,
  doer: Doer,
  fields: Pick<Order, 'shop_id' | 'name' | 'settle_price_field'>,
  wanted: Parameters<typeof addLines>[3],
) {
  const staff_name = doerName(doer, fields.shop_id);
  const order: Order = {
    ...fields,
    id: nextId(books.orders),
    status: 0,
    staff_name,
    created_at: timeOf(doer),
    tracking_number: '',
    sent_at: '',
    sign_voucher: '',
  };
  addLines(books, doer, order, wanted);
  books.orders.push(order);
  return order;
}

export function dropLines(books: Books, doer: Doer, order: Order, lines: OrderLine[]) {
  movePieces(
    doer,
    '取消寄卖',
    lines.map(({ goods }) => goods),
    placeIn(order),
    'sellable',
  );
  books.lines = books.lines.filter((line) => !lines.includes(line));
}

export function shipOrder(books: Books, doer: Doer, order: Order, tracking_number: string) {
  const lines = linesOf(books, order);
  refuseUnless(order.status === orderStatus.toSend, '该寄出单已发货');
  refuseUnless(lines.length > 0, '商品数量不能为空');
  refuseUnless(tracking_number, '请输入快递单号');
  refuseUnless(!books.orders.some((one) => one.tracking_number === tracking_number), '该快递单号已被使用');
  movePieces(
    doer,
    '寄卖发货',
    lines.map(({ goods }) => goods),
    'locked',
    'travelling',
  );
  Object.assign(order, { status: orderStatus.toSign, tracking_number, sent_at: timeOf(doer) });
  customerFor(doer.world, deskShopId, order.shop_id);
  note(doer, lines, '寄', '商品寄出', `快递单号：${tracking_number}`);
}

function checkVouchers(text: string) {
  refuseUnless(text && text.split(',').length <= 8, '请上传1至8张凭证');
}

export function signOrder(books: Books, doer: Doer, order: Order, sign_voucher: string) {
  refuseUnless(order.status === orderStatus.toSign, '该寄出单已签收');
  checkVouchers(sign_voucher);
  Object.assign(order, { status: orderStatus.toCheck, sign_voucher });
  note(doer, linesOf(books, order), '签', '门店签收', '包裹已签收，等待核对商品', sign_voucher);
}

export function storeOrder(books: Books, doer: Doer, order: Order) {
  refuseUnless(
    order.status === orderStatus.toCheck,
    order.status === orderStatus.stored ? '该寄出单已入库' : '请先签收',
  );
  order.status = orderStatus.stored;
  for (const line of linesOf(books, order)) {
    bookCopy(doer, line, deskShopId, 1, true);
    note(doer, [line], '入', '入库上架', `内部编码：${line.copy?.stock_code}`);
  }
}

// Returns

export const returnOf = (books: Books, line: OrderLine) => books.returns.find(({ lines }) => lines.includes(line));

export function addToReturn(doer: Doer, order: Return, lines: OrderLine[]) {
  refuseUnless(lines.length > 0, '请先添加商品');
  movePieces(
    doer,
    '寄卖退回',
    lines.map(({ copy }) => copy),
    'sellable',
    'locked',
  );
  order.lines.push(...lines);
}

export function takeFromReturn(doer: Doer, order: Return, lines: OrderLine[]) {
  movePieces(
    doer,
    '取消退回',
    lines.map(({ copy }) => copy),
    'locked',
    'sellable',
  );
  order.lines = order.lines.filter((line) => !lines.includes(line));
}

export function openReturn(books: Books, doer: Doer, shop_id: number, lines: OrderLine[]) {
  const staff_name = doerName(doer, deskShopId);
  const order: Return = {
    id: nextId(books.returns),
    shop_id,
    status: 0,
    staff_name,
    created_at: timeOf(doer),
    tracking_number: '',
    sent_at: '',
    return_voucher: '',
    lines: [],
  };
  addToReturn(doer, order, lines);
  books.returns.push(order);
  return order;
}

export function shipReturn(doer: Doer, order: Return, tracking_number: string, return_voucher: string) {
  refuseUnless(
    order.status === returnStatus.toShip,
    order.status === returnStatus.shipped ? '该退回单已发货' : '商家尚未确认',
  );
  refuseUnless(tracking_number, '请填写快递单号');
  checkVouchers(return_voucher);
  moveStock(
    doer,
    { entry: '寄卖退回', at: doer.at },
    order.lines.flatMap(({ goods, copy }) => [
      { goods_id: Number(copy?.id), count: 1, from: 'locked', to: 'outside' } as const,
      { goods_id: goods.id, count: 1, from: 'travelling', to: 'sellable' } as const,
    ]),
  );
  Object.assign(order, { status: returnStatus.shipped, tracking_number, return_voucher, sent_at: timeOf(doer) });
  note(doer, order.lines, '退', '商品退回', '门店已寄回商品', return_voucher);
}

// Transfers

/** What the receiver gets of the line: until it has that, no more than its owner can still sell. */
export const piecesIn = ({ copy, count, goods }: TransferLine) =>
  copy ? count : Math.min(count, goods.available_stock_num);

export function bookTransfer(doer: Doer, transfer: Transfer, shopId: number) {
  refuseUnless(transfer.status === transferStatus.takenUp && !transfer.send_is_del, '该寄卖传送已确认或已被删除');
  const lines = transfer.lines.filter(({ deletedBy }) => !deletedBy);
  refuseUnless(lines.some(piecesIn), '没有可入库的商品');
  for (const line of lines) {
    line.count = piecesIn(line);
    if (line.count > 0) bookCopy(doer, line, shopId, line.count, false);
  }
  transfer.status = transferStatus.confirmed;
}

/** Takes from the seller what it could still sell of the line beyond `kept` pieces. */
export function withdraw(doer: Doer, { copy }: Line, kept = 0) {
  const count = (copy?.available_stock_num ?? 0) - kept;
  if (count > 0) movePieces(doer, '货主收回', [copy], 'sellable', 'outside', count);
}

/** A piece is sold once: the owner's stock follows the seller's, and the seller loses what the owner has parted with. */
export function followSale(books: Books, world: World, goods: Goods, { from, to, count }: Moved, { at }: Reason) {
  const doer = { world, at };
  const transferred = books.transfers.flatMap(({ lines }) => lines);
  if (to === 'sold' || to === 'outside') {
    for (const line of transferred) if (line.goods === goods) withdraw(doer, line, goods.stock_num);
  }
  if ((from === 'sold') === (to === 'sold')) return;
  const sent = books.lines.find(({ copy }) => copy === goods);
  const own = (sent ?? transferred.find(({ copy }) => copy === goods))?.goods;
  if (!own || !world.goods.includes(own)) return;
  const isSale = to === 'sold';
  const place = sent ? 'travelling' : 'sellable';
  const pieces = Math.min(count, isSale ? (sent ? own.on_way_num : own.available_stock_num) : own.sold_num);
  if (pieces === 0) return;
  if (isSale) movePieces(doer, '寄卖售出', [own], place, 'sold', pieces);
  else movePieces(doer, '寄卖退货', [own], 'sold', place, pieces);
  if (sent)
    note(doer, [sent], '售', isSale ? '商品售出' : '售后退货', isSale ? '商品已售出，等待结款' : '商品已回到门店');
}
