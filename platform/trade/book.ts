import { sumBy } from 'es-toolkit';
import { inspectionStatus } from '@/core/codes/inspection';
import { payTypes, type TradeOrderStatus, type TradePayType, tradeStatus } from '@/core/codes/trade';
import { identFee, type identServices } from '@/features/identify/shared/identFee';
import { channels } from '@/features/sales/types';
import {
  deliveryTypes,
  identPayers,
  type TradeOrderAddress,
  type TradeOrderDetection,
  type TradeOrderRefund,
  type TradeOrderShipment,
  type TradeOrderTransfer,
} from '@/features/trade/types';
import type { Address } from '../address/records';
import { Refusal } from '../answer';
import { nowText } from '../clock';
import { servicePrices } from '../identify/catalogue';
import { amountIn, balance, escrow, moveMoney } from '../money';
import { closeSale, openSale, salesOf, shipSale } from '../sales/records';
import { shopById, standingOf } from '../standing';
import { moveStock } from '../stock';
import type { Goods, World } from '../world';

/** What an order costs; `image` and `physical` name who pays that authentication. */
export interface Terms {
  goods: Goods;
  num: number;
  unit_price: number;
  image: number;
  physical: number;
  image_fee: number;
  physical_fee: number;
}

/** A trade order; amounts are fen. */
export interface Order extends Terms {
  id: number;
  order_no: string;
  status: TradeOrderStatus;
  pay_type: TradePayType;
  /** Whose money pays it: the owner of the buying shop, or a user without one. */
  buyer_id: number;
  is_physical: number;
  created_at: string;
  closes_at: string;
  paid_at?: string;
  address: TradeOrderAddress;
  refunds: TradeOrderRefund[];
  transfer?: TradeOrderTransfer;
  detection?: TradeOrderDetection;
  appeal_reason?: string;
  serial_string?: string;
  change_price_total?: number;
  is_delayed?: boolean;
  /** The live session that it was bought in, and what a cancellation then takes from the buyer's bail. */
  broadcast_id?: number;
  rush_bail?: number;
}

/** The percentage that the platform keeps of a sale. */
export const serviceRate = 1;

/** What an authentication costs that user. */
export function feeOf(world: World, kind: keyof typeof identServices, payerId: number) {
  const member_grade = standingOf(world, payerId).is_member;
  return (
    identFee(
      servicePrices.map((price) => ({ ...price, member_grade })),
      kind,
    ) ?? 0
  );
}

/** The authentication that a seller gives, 1 by photos and 2 physical, has to cost less than the goods. */
export function checkService(world: World, service: number, price: number, sellerId: number) {
  if (service && price <= feeOf(world, service === 1 ? 'image' : 'physical', sellerId)) {
    throw new Refusal(41702, '售价需大于鉴定费，请重新设置');
  }
}

const feesOf = ({ image, physical, image_fee, physical_fee }: Terms, payer: number) =>
  (image === payer ? image_fee : 0) + (physical === payer ? physical_fee : 0);

export const amountOf = (terms: Terms) => terms.unit_price * terms.num + feesOf(terms, identPayers.buyer);

/** What the seller gets: nothing of a closed order, and less by what has gone back to the buyer. */
export function takeHomeOf(order: Order) {
  if (order.status === tradeStatus.closed) return 0;
  const price = order.unit_price * order.num - feesOf(order, identPayers.seller);
  return Math.max(0, Math.round((price * (100 - serviceRate)) / 100) - sumBy(order.refunds, (one) => one.refund_price));
}

export const sellerIdOf = (world: World, { goods }: Pick<Terms, 'goods'>) => shopById(world, goods.shop_id).user_id;

/** The order in the seller's own book; it is there once it is paid. */
const saleOf = (world: World, { goods, order_no }: Order) =>
  salesOf(world, goods.shop_id).find(({ trade_order_no }) => trade_order_no === order_no);

export const receiverOf = ({ name, phone, province, city, area, address }: Address): TradeOrderAddress => ({
  receiver: name,
  phone,
  province,
  city,
  county: area,
  detail: address,
});

const saleReceiver = ({ receiver, phone, province, city, county, detail }: TradeOrderAddress) => ({
  express_name: receiver,
  express_phone: phone,
  express_area: [province, city, county].join('-'),
  express_address: detail,
});

/** The seller's book follows the address and the waybill. */
export function changeDelivery(world: World, order: Order, changes: Partial<TradeOrderAddress>) {
  const address = Object.assign(order.address, changes);
  Object.assign(saleOf(world, order) ?? {}, saleReceiver(address), { express_no: address.express_id });
}

const detectionOf = ({ id, order_no }: Order, order_status: number): TradeOrderDetection => ({
  order_no_jc: `JC${order_no.slice(2)}`,
  physical_detection_order: { id: 170_000 + id, order_status },
});

/** The money lies in escrow: the pieces leave the seller's stock, and the order enters the seller's book. */
export function markPaid(world: World, order: Order, pay_type: TradePayType, at = nowText()) {
  const { goods, num, order_no } = order;
  if (!saleOf(world, order)) {
    const [moved] = moveStock({ world }, { entry: '贸易售出', order_no, at }, [
      { goods_id: goods.id, count: num, from: 'sellable', to: 'sold' },
    ]);
    openSale(
      { world },
      {
        goods,
        from: 'sold',
        goods_num: num,
        w_id: moved?.warehouse_id,
        order_source: channels.trade,
        trade_order_no: order_no,
        order_reality_price: order.unit_price * num,
        created_at: at,
        ...saleReceiver(order.address),
      },
    );
  }
  Object.assign(order, { status: tradeStatus.toShip, pay_type, paid_at: at });
  if (order.physical) order.detection = detectionOf(order, inspectionStatus.toHandOver);
}

export function markShipped(
  world: World,
  order: Order,
  { serial_string, appraisal_code, ...parcel }: Omit<TradeOrderShipment, 'order_no'>,
  at = nowText(),
) {
  const sale = saleOf(world, order);
  const express_type = parcel.deliver_type === deliveryTypes.noWaybill ? 3 : 2;
  if (sale) shipSale(sale, { express_type, express_no: parcel.express_id, express_image: parcel.delivery_img }, at);
  Object.assign(order.address, parcel, { delivery_time: at });
  Object.assign(order, { status: tradeStatus.shipped, serial_string: serial_string ?? appraisal_code });
  // Goods that had been inspected before the sale bring their report with them.
  if (order.is_physical) {
    order.detection = detectionOf(order, inspectionStatus.completed);
    markInspected(order, 1, 90);
  }
}

/** The seller gets the money; what is left of the escrow is the platform's. */
export function markReceived(world: World, order: Order, at = nowText()) {
  const from = escrow(order.order_no);
  const held = amountIn(world, from);
  const share = takeHomeOf(order);
  const transfers = [
    { to: balance(sellerIdOf(world, order)), amount: share, title: '货款收入' },
    { amount: held - share, title: '平台服务费' },
  ].filter(({ amount }) => amount > 0);
  moveMoney(world, ...transfers.map((transfer) => ({ ...transfer, from, order_no: order.order_no, at })));
  order.status = tradeStatus.received;
  order.address.receive_time = at;
}

/** Money goes back from the escrow the way it came. */
export function refund(world: World, order: Order, amount: number, refund_reason: string, at = nowText()) {
  const { order_no } = order;
  const to = order.pay_type === payTypes.balance ? balance(order.buyer_id) : undefined;
  moveMoney(world, { from: escrow(order_no), to, amount, title: '订单退款', order_no, at });
  order.refunds.push({ refund_price: amount, refund_success_time: at, refund_reason });
}

/** Pieces and money go back. */
export function markClosed(world: World, order: Order, reason: string, at = nowText()) {
  const sale = saleOf(world, order);
  if (sale) closeSale({ world }, sale, at);
  const held = amountIn(world, escrow(order.order_no));
  if (held > 0) refund(world, order, held, reason, at);
  order.status = tradeStatus.closed;
}

/** `result`: one of `inspectionResults`. */
export function markInspected(order: Order, result: number, order_status: number = inspectionStatus.tested) {
  const outcome = { order_status, authentication: { result }, physical_detection_results: { result } };
  Object.assign(order.detection?.physical_detection_order ?? {}, outcome);
}
