/*
 * Builds the trade orders that a world starts with, from a table of short stories. Each story
 * gives an age in days, the fields that differ from a plain unpaid order, and the steps the order
 * has gone through. makeSampleOrders fills in the rest and replays the steps with past times
 * through the functions of the book, so that money and status come about as the steps demand.
 */
import { inspectionResults } from '@/core/codes/inspection';
import { payTypes, type TradePayType, tradeStatus, transferStatus } from '@/core/codes/trade';
import { deliveryTypes, identPayers } from '@/features/trade/types';
import { addressesOf } from '../address/records';
import { daysAgo } from '../clock';
import { escrow, moveMoney } from '../money';
import { pictureUrl } from '../pictures';
import { found } from '../records';
import { sampleSale } from '../sales/records';
import { sampleGoods, type World } from '../world';
import {
  amountOf,
  markClosed,
  markInspected,
  markPaid,
  markReceived,
  markShipped,
  type Order,
  receiverOf,
  refund,
} from './book';

type Step = 'paid' | 'shipped' | 'handed' | 'sentIn' | 'refunded' | 'received' | 'settled' | 'closed';

/**
 * Fields taken from Order overwrite the defaults; the others only steer how the order is made.
 */
interface Story extends Partial<Order> {
  days: number;
  steps?: Step[];
  /** Of the inspection. */
  result?: number;
  /** The first shop sells to the second; without it, the second to the first. */
  isSold?: true;
}

const image = { image: identPayers.seller, image_fee: 1990 };
/**
 * A story can override a part after spreading it: toInspect makes the seller the payer and keeps
 * the fee of 7900.
 */
const physical = { physical: identPayers.buyer, physical_fee: 7900 };

/**
 * The position of a story sets its id, and with it the order number, goods and way of payment, so
 * inserting one shifts those after it. They run from the oldest to the newest, as tradeOrders
 * promises. Stories without steps stay unpaid.
 */
const stories = {
  settled: { days: 21, steps: ['paid', 'shipped', 'refunded', 'received', 'settled'] },
  soldSettled: { days: 18, isSold: true, steps: ['paid', 'shipped', 'received', 'settled'] },
  rejected: {
    days: 12,
    pay_type: payTypes.transfer,
    transfer: { audit_status: transferStatus.rejected, audit_reason: '转账金额与订单金额不符', payment_doc: '' },
    steps: ['closed'],
  },
  soldClosed: { days: 10, isSold: true, steps: ['closed'] },
  cancelled: { days: 9, steps: ['paid', 'closed'] },
  received: { days: 5, ...image, steps: ['paid', 'shipped', 'received'] },
  soldReceived: { days: 4.5, isSold: true, broadcast_id: 14, steps: ['paid', 'shipped', 'received'] },
  handed: { days: 4, appeal_reason: '包底有一处划痕，商品描述里没有提到', steps: ['paid', 'handed'] },
  passed: { days: 3.5, ...physical, result: inspectionResults.passed, steps: ['paid', 'sentIn'] },
  undecided: { days: 3, ...physical, result: inspectionResults.undecided, steps: ['paid', 'sentIn'] },
  soldShipped: { days: 2.5, isSold: true, broadcast_id: 13, steps: ['paid', 'shipped'] },
  shipped: { days: 2, ...image, steps: ['paid', 'shipped'] },
  toInspect: { days: 0.9, ...physical, physical: identPayers.seller, steps: ['paid'] },
  inspected: { days: 0.7, is_physical: 1, steps: ['paid'] },
  toShip: { days: 0.5, num: 2, steps: ['paid'] },
  inReview: {
    days: 0.2,
    pay_type: payTypes.transfer,
    transfer: { audit_status: transferStatus.inReview, payment_doc: '' },
  },
  soldToShip: { days: 0.1, isSold: true, steps: ['paid'] },
  soldUnpaid: { days: 0.05, isSold: true, broadcast_id: 13 },
  repriced: { days: 0.04, change_price_total: 1 },
  unpaid: { days: 0.02 },
} satisfies Record<string, Story>;

export type SampleName = keyof typeof stories;

/**
 * Ids start at 1: settled is 1, soldSettled 2. sampleOrder takes the 1 off again to find the place
 * in the list.
 */
export const sampleId = (name: SampleName) => Object.keys(stories).indexOf(name) + 1;

export const makeSampleOrders = (world: World) =>
  Object.entries<Story>(stories).map(([name, { days, steps = [], result, isSold, ...given }], index) => {
    const id = index + 1;
    // This one order takes goods, number and price from a sales record, so that the two agree.
    const sale = name === 'soldToShip' ? sampleSale(world, 'trade') : undefined;
    // Stocks as many pieces as the order asks for: 2 for toShip, otherwise 1.
    const facts = { shop_id: isSold ? 101 : 102, pieces: [[1, given.num ?? 1, 0] as [number, number, number]] };
    const goods = sale?.goods ?? sampleGoods(world, id * 100 + 17, facts);
    const buyer_id = isSold ? 6 : 1;
    // The spread of the story must follow the defaults, and the transfer comes last so that its
    // picture replaces the empty payment_doc. An order closes one day after it was made: at 0.2
    // days old, 0.8 days are left.
    const order: Order = {
      id,
      order_no: sale?.trade_order_no ?? `MY${800_000 + id}`,
      status: tradeStatus.unpaid,
      pay_type: 0,
      buyer_id,
      goods,
      num: 1,
      unit_price: sale?.order_reality_price ?? goods.peer_price,
      image: 0,
      physical: 0,
      image_fee: 0,
      physical_fee: 0,
      is_physical: 0,
      created_at: daysAgo(days),
      closes_at: daysAgo(days - 1),
      address: receiverOf(found(addressesOf(world, buyer_id)[0], '地址不存在')),
      refunds: [],
      ...given,
      transfer: given.transfer && { ...given.transfer, payment_doc: pictureUrl('slip/transfer.jpg') },
    };
    const { order_no } = order;
    // Derived from the id, so no two orders share a waybill: id 2 gives SF1417015838.
    const parcel = {
      company: '顺丰快运',
      company_code: 'shunfengkuaiyun',
      express_id: `SF${1_417_000_000 + id * 7919}`,
    };
    // Calls the book directly, because confirmPayment and receive would also send notices, and
    // receive would start a timer.
    const act: Record<Step, (at: string) => unknown> = {
      paid(at) {
        moveMoney(world, { to: escrow(order_no), amount: amountOf(order), title: '贸易货款', order_no, at });
        // Alternates the way of payment by id: 6 gives 1, and 9 gives 2. It replaces a pay_type
        // set before.
        markPaid(world, order, (1 + (id % 2)) as TradePayType, at);
      },
      shipped: (at) =>
        markShipped(
          world,
          order,
          { deliver_type: deliveryTypes.courier, ...parcel, delivery_img: goods.replenish_pic },
          at,
        ),
      handed: (at) => markShipped(world, order, { deliver_type: deliveryTypes.noWaybill }, at),
      // The order is put at the centre before its result is entered; a story without a result
      // passes.
      sentIn: () =>
        markInspected(Object.assign(order, { status: tradeStatus.atCentre }), result ?? inspectionResults.passed),
      refunded: (at) => refund(world, order, 30_000, '缺少防尘袋，经双方协商退还部分货款', at),
      received: (at) => markReceived(world, order, at),
      settled: () => Object.assign(order, { status: tradeStatus.settled }),
      closed: (at) => markClosed(world, order, '卖家取消订单', at),
    };
    // Spreads the steps over the order's age, each a fifth of it after the last. For 21 days, the
    // first lies 20.979 days back, the second 16.779 and the fifth 4.179. A sixth step would fall
    // in the future, since 0.999 - 1 is negative.
    for (const [place, step] of steps.entries()) act[step](daysAgo(days * (0.999 - place * 0.2)));
    return order;
  });
