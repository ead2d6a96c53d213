import { afterSaleStatus, refundWays, saleStatus } from '@/core/codes/sales';
import type { Call } from '../answer';
import { nowText } from '../clock';
import { event } from '../events';
import type { Actor } from '../history';
import { byId, found, records } from '../records';
import { timeText, type World } from '../world';
import { day, momentOf } from '../world/time';
import { type AfterSaleWish, type NewSale, type Sale, writeAfterSale, writeSale } from './book';
import { makeSampleBook, type SampleName, sampleId } from './samples';

export type { AfterSale, Sale } from './book';
export {
  amountOf,
  closeSale,
  figuresOf,
  payRefund,
  receiveReturn,
  refundedNum,
  refundingNum,
  shipSale,
  takenBackNum,
  unitCostOf,
} from './book';

const book = records(makeSampleBook, { early: true });

export const saleOpened = event<Sale>();

/** The sale orders of a shop, the newest first. */
export const salesOf = (world: World, shopId: number) =>
  book(world)
    .sales.filter(({ shop_id }) => shop_id === shopId)
    .reverse()
    .sort((one, other) => other.created_at.localeCompare(one.created_at));

/** The after-sales of a shop, the newest first, each with its order. */
export const afterSalesOf = (world: World, shopId: number) =>
  salesOf(world, shopId)
    .flatMap((sale) => sale.afterSales.map((afterSale) => ({ sale, afterSale })))
    .sort((one, other) => other.afterSale.created_at.localeCompare(one.afterSale.created_at));

/** What finance sees: the refunds that it has to pay, and all that have been paid. */
export const refundsOf = (world: World, shopId: number) =>
  afterSalesOf(world, shopId).filter(
    ({ afterSale: { paid, order_way, order_status } }) =>
      paid || (order_way === refundWays.byFinance && order_status === afterSaleStatus.awaitsRefund),
  );

/** Writes a sale order and takes its pieces. */
export function openSale(actor: Actor, fields: NewSale) {
  const sale = writeSale(book(actor.world), actor, fields);
  saleOpened.tell(actor.world, sale);
  return sale;
}

export const openAfterSale = (actor: Actor, sale: Sale, wish: AfterSaleWish) =>
  writeAfterSale(book(actor.world), actor, sale, wish);

/** Takes the order out of the book; its pieces stay where they are. */
export function removeSale(world: World, sale: Sale) {
  book(world).sales = book(world).sales.filter((other) => other !== sale);
}

export const ownSale = ({ world, session }: Call, order_no: string) =>
  found(
    salesOf(world, session.shopId).find((sale) => sale.order_no === order_no),
    '订单不存在',
  );

export const ownAfterSale = ({ world, session }: Call, order_no: string) =>
  found(
    afterSalesOf(world, session.shopId).find(({ afterSale }) => afterSale.order_no === order_no),
    '售后单不存在',
  );

export const lastShippingDay = ({ created_at, delivery_timeout_days }: Sale) =>
  timeText(momentOf(`${created_at.slice(0, 10)} 12:00:00`) + delivery_timeout_days * day).slice(0, 10);

export const isOverdue = (sale: Sale) =>
  sale.order_status === saleStatus.toShip && lastShippingDay(sale) < nowText().slice(0, 10);

/** For tests and pictures: the sample order in a certain state. */
export const sampleSale = (world: World, name: SampleName) => byId(book(world).sales, sampleId(name), '订单不存在');
