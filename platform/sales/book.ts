import {
  type AfterSaleOrderStatus,
  afterSaleStatus,
  afterSaleTypes,
  refundStatus,
  type SaleOrderStatus,
  saleStatus,
} from '@/core/codes/sales';
import type { ReceiverAddress } from '@/erp/common/order/types';
import type { NewAfterSale, SaleOrderShipment, SaleType } from '@/features/sales/types';
import { refuseUnless } from '../answer';
import { nowText } from '../clock';
import type { Actor } from '../history';
import { settingsOf } from '../shopSettings/records';
import { findGoods, moveStock, type Place } from '../stock';
import type { Goods } from '../world';

/** A sale order; amounts are fen. */
export interface Sale extends ReceiverAddress, Partial<SaleOrderShipment> {
  id: number;
  shop_id: number;
  order_no: string;
  order_status: SaleOrderStatus;
  /** How long it may wait to be shipped: the shop's setting when it was written. */
  delivery_timeout_days: number;
  sale_type: SaleType;
  order_source: number;
  trade_order_no?: string;
  authorize_id?: number;
  sub_shop_id?: number;
  temporary_warehouse_id?: number;
  c_id: number;
  sale_staff_id: number;
  sales_time: string;
  created_at: string;
  remark: string;
  leave_bottom_img: string;
  /** The item itself, so that the order still shows it after it has been deleted. */
  goods: Goods;
  goods_num: number;
  w_id: number;
  order_reality_price: number;
  /** Of one piece, where the seller has named another cost than the item's own. */
  cost_price?: number;
  /** Pieces that are in stock again. */
  returned_num: number;
  shipped_at?: string;
  express_goods_num?: number;
  /** The lock that it came from. */
  lock?: { remark: string; staff_id: number; created_at: string };
  afterSales: AfterSale[];
}

export interface AfterSale extends Omit<NewAfterSale, 'refund_num'> {
  id: number;
  order_status: AfterSaleOrderStatus;
  goods_num: number;
  staff_id: number;
  created_at: string;
  updated_at: string;
  /** Set once the goods are back. */
  receive_image?: string;
  /** Set once the customer has the money, which may be another amount than `refund_money`. */
  paid?: { amount: number; refund_image: string; at: string };
}

/** All orders, the oldest first. Numbers count on, so that a deleted one is never given again. */
export interface Book {
  sales: Sale[];
  lastSale: number;
  lastAfterSale: number;
}

export type NewSale = Pick<Sale, 'goods' | 'order_reality_price' | 'order_source'> &
  Partial<Omit<Sale, 'id' | 'order_no' | 'shop_id' | 'afterSales' | 'returned_num'>> & {
    /** Where the pieces are now; "sold" when the caller has moved them itself. */
    from?: Place;
  };

/** A day alone gets the time of day of `base`. */
export const timeOf = (given: string | undefined, base = nowText()) =>
  given ? given.slice(0, 10) + base.slice(10) : base;

const numberOf = (letters: string, time: string, id: number) =>
  `${letters}${time.slice(2, 10).replaceAll('-', '')}${String(id).padStart(4, '0')}`;

export const checkFen = (amount: number) => refuseUnless(Number.isSafeInteger(amount) && amount >= 0, '金额不正确');

const piecesOf = (afterSales: AfterSale[]) => afterSales.reduce((sum, { goods_num }) => sum + goods_num, 0);
export const refundingNum = (sale: Sale) =>
  piecesOf(sale.afterSales.filter(({ order_status }) => order_status < afterSaleStatus.completed));
export const refundedNum = (sale: Sale) =>
  piecesOf(sale.afterSales.filter(({ order_status }) => order_status === afterSaleStatus.completed));
export const amountOf = (afterSale: AfterSale) => afterSale.paid?.amount ?? afterSale.refund_money;
const sumOf = (afterSales: AfterSale[]) => afterSales.reduce((sum, one) => sum + amountOf(one), 0);
/** What has been refunded or promised. */
export const claimedMoney = (sale: Sale) =>
  sumOf(sale.afterSales.filter(({ order_status }) => order_status !== afterSaleStatus.closed));

/** Pieces that the shop has paid back for, or only cancelled: their cost leaves the order with their money. */
export function takenBackNum(sale: Sale) {
  const open = sale.afterSales.filter(({ order_status }) => order_status < afterSaleStatus.completed);
  const backUnpaid = open.filter(({ receive_image, paid }) => receive_image !== undefined && !paid);
  const paidNotBack = open.filter(({ receive_image, paid }) => receive_image === undefined && paid);
  return sale.returned_num - piecesOf(backUnpaid) + piecesOf(paidNotBack);
}

export const unitCostOf = (sale: Sale) => sale.cost_price ?? sale.goods.cost_price;

/** What an order has brought in and cost, less what was paid back; a closed one nothing. */
export function figuresOf(sale: Sale) {
  if (sale.order_status === saleStatus.closed) return { money: 0, cost: 0, profit: 0 };
  const money = sale.order_reality_price - sumOf(sale.afterSales.filter(({ paid }) => paid));
  const cost = unitCostOf(sale) * (sale.goods_num - takenBackNum(sale));
  return { money, cost, profit: money - cost };
}

export function writeSale(book: Book, actor: Actor, { from = 'sellable', ...given }: NewSale): Sale {
  const { goods, goods_num = 1, w_id = goods.warehouse.id, created_at = nowText() } = given;
  checkFen(given.order_reality_price);
  const id = book.lastSale + 1;
  const order_no = numberOf('XS', created_at, id);
  if (from !== 'sold') {
    moveStock(actor, { entry: '销售开单', order_no, at: created_at }, [
      { goods_id: goods.id, warehouse_id: w_id, count: goods_num, from, to: 'sold' },
    ]);
  }
  const sale: Sale = {
    ...given,
    id,
    order_no,
    shop_id: goods.shop_id,
    order_status: given.order_status ?? saleStatus.toShip,
    delivery_timeout_days: settingsOf(actor.world, goods.shop_id).delivery_timeout_days,
    sale_type: given.sale_type ?? 0,
    c_id: given.c_id ?? 1,
    sale_staff_id: given.sale_staff_id ?? 0,
    sales_time: given.sales_time ?? created_at,
    created_at,
    remark: given.remark ?? '',
    leave_bottom_img: given.leave_bottom_img ?? '',
    express_name: given.express_name ?? '',
    express_phone: given.express_phone ?? '',
    express_area: given.express_area ?? '',
    express_address: given.express_address ?? '',
    goods_num,
    w_id,
    returned_num: 0,
    afterSales: [],
  };
  book.lastSale = id;
  book.sales.push(sale);
  return sale;
}

/** Puts pieces back into the row they were sold from; a negative count takes them again. */
export function giveBack(actor: Actor, sale: Sale, count: number, entry: string, at?: string) {
  if (count === 0) return;
  const [from, to] = count > 0 ? (['sold', 'sellable'] as const) : (['sellable', 'sold'] as const);
  const move = { goods_id: sale.goods.id, warehouse_id: sale.w_id, count: Math.abs(count), from, to };
  // The order of an item that was deleted for good goes on without it.
  if (findGoods(actor.world, sale.goods.id)) moveStock(actor, { entry, order_no: sale.order_no, at }, [move]);
  sale.returned_num += count;
}

export function shipSale(sale: Sale, shipment: SaleOrderShipment, at = nowText()) {
  refuseUnless(sale.order_status === saleStatus.toShip, '该订单不是待发货状态');
  refuseUnless(refundingNum(sale) === 0, '当前订单有正在售后中的商品');
  const express_goods_num = sale.goods_num - refundedNum(sale);
  Object.assign(sale, shipment, { order_status: saleStatus.shipped, shipped_at: at, express_goods_num });
}

/** Closes the order and gives its pieces back. */
export function closeSale(actor: Actor, sale: Sale, at?: string) {
  refuseUnless(sale.order_status !== saleStatus.closed, '该订单已关闭');
  refuseUnless(refundingNum(sale) === 0, '该订单有未完成的售后，请先处理售后单');
  giveBack(actor, sale, sale.goods_num - sale.returned_num, '订单关闭', at);
  sale.order_status = saleStatus.closed;
}

/** Moves an after-sale to the state that what has been received and paid means. */
function advance(actor: Actor, sale: Sale, afterSale: AfterSale, at: string) {
  const awaitsGoods = afterSale.order_type === afterSaleTypes.returnAndRefund && afterSale.receive_image === undefined;
  const isFinished = !awaitsGoods && Boolean(afterSale.paid);
  // Pieces that were never shipped needn't come back to be sellable again.
  if (isFinished && afterSale.order_type === afterSaleTypes.refundOnly && sale.order_status < saleStatus.shipped) {
    giveBack(actor, sale, afterSale.goods_num, '售后退款', at);
  }
  Object.assign(afterSale, {
    order_status: awaitsGoods
      ? afterSaleStatus.awaitsGoods
      : isFinished
        ? afterSaleStatus.completed
        : afterSaleStatus.awaitsRefund,
    updated_at: at,
  });
  if (sale.order_status < saleStatus.shipped && refundedNum(sale) === sale.goods_num)
    sale.order_status = saleStatus.closed;
}

export type AfterSaleWish = Omit<NewAfterSale, 'order_no'> & { staff_id: number; at?: string };

export function writeAfterSale(book: Book, actor: Actor, sale: Sale, wish: AfterSaleWish) {
  const { refund_num, at = nowText(), ...given } = wish;
  const left = sale.goods_num - refundedNum(sale) - refundingNum(sale);
  refuseUnless(sale.order_status !== saleStatus.closed, '该订单已关闭');
  refuseUnless(Number.isInteger(refund_num) && refund_num > 0 && refund_num <= left, '售后数量超过可售后数量');
  checkRefund(sale, given.refund_money);
  const id = book.lastAfterSale + 1;
  const afterSale: AfterSale = {
    ...given,
    id,
    order_no: numberOf('SH', at, id),
    order_status: afterSaleStatus.awaitsGoods,
    goods_num: refund_num,
    created_at: at,
    updated_at: at,
    paid: given.refund_status ? { amount: given.refund_money, refund_image: '', at } : undefined,
  };
  book.lastAfterSale = id;
  sale.afterSales.push(afterSale);
  advance(actor, sale, afterSale, at);
  return afterSale;
}

/** `instead`: the promised amount whose place it takes. */
function checkRefund(sale: Sale, amount: number, instead = 0) {
  checkFen(amount);
  const most = sale.order_reality_price - claimedMoney(sale) + instead;
  refuseUnless(amount <= most, `退款金额不能超过可退金额${most / 100}元`);
}

export function receiveReturn(actor: Actor, sale: Sale, afterSale: AfterSale, pictures: string, at = nowText()) {
  refuseUnless(afterSale.order_status === afterSaleStatus.awaitsGoods, '该售后单不是待退货状态');
  giveBack(actor, sale, afterSale.goods_num, '售后退货', at);
  afterSale.receive_image = pictures;
  advance(actor, sale, afterSale, at);
}

/** The shop's staff or its finance have paid the customer. */
export function payRefund(
  actor: Actor,
  sale: Sale,
  afterSale: AfterSale,
  { amount, refund_image, at = nowText() }: { amount: number; refund_image: string; at?: string },
) {
  refuseUnless(afterSale.order_status === afterSaleStatus.awaitsRefund, '该售后单不是待退款状态');
  checkRefund(sale, amount, afterSale.refund_money);
  Object.assign(afterSale, { refund_status: refundStatus.paid, paid: { amount, refund_image, at } });
  advance(actor, sale, afterSale, at);
}

/** The sale stands again, so goods that had come back are the customer's once more. */
export function closeAfterSale(actor: Actor, sale: Sale, afterSale: AfterSale, at = nowText()) {
  refuseUnless(afterSale.order_status < afterSaleStatus.completed, '该售后单已结束');
  if (afterSale.receive_image !== undefined) giveBack(actor, sale, -afterSale.goods_num, '取消售后', at);
  Object.assign(afterSale, { order_status: afterSaleStatus.closed, updated_at: at, paid: undefined });
}
