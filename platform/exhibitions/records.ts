/*
 * Stores exhibitions, attendees, invitations and orders for each world, and derives from the
 * orders what the handlers need: status, people admitted, stock and taken booths. Only the amount
 * is written down when an order is made; the rest follows as soon as its payment or closure
 * changes. Samples and new orders both go through `newOrder` and `takePlace`, and both refer to
 * the shared exhibition objects, because holding stock depends on identity with the one on sale.
 */
import { sumBy } from 'es-toolkit';
import {
  type ExhibitionContactInfo,
  type ExhibitionInvite,
  type ExhibitionPartner,
  orderStatus,
} from '@/features/exhibitions/types';
import { daysAgo, later, nowText } from '../clock';
import { pictureUrl } from '../pictures';
import { byId, found, nextId, records } from '../records';
import type { World } from '../world';
import { exhibitionGoods, exhibitionName } from './catalogue';

interface Exhibition {
  name: string;
  actual_start_time: string;
  end_time: string;
}

interface Partner extends ExhibitionPartner {
  user_id: number;
}

export interface Place {
  id: number;
  /** 0 while nobody is on it. */
  partner_id: number;
  /** Of somebody who was invited and hasn't answered. */
  phone?: string;
  destroy_at?: string;
}

export interface Order {
  id: number;
  user_id: number;
  order_num: string;
  exhibition: Exhibition;
  lines: { sku_id: number; count: number }[];
  /** In fen. */
  amount: number;
  location_id?: number;
  dates: string[];
  places: Place[];
  contact?: ExhibitionContactInfo;
  referrer_id?: number;
  created_at: string;
  pre_closure_at: string;
  payment_at?: string;
  refund_at?: string;
  /** Set once it is closed. */
  closure_type?: number;
}

/**
 * Counts days from today, positive ahead: 20 and 22 mean an opening in twenty days at 09:00 and an
 * end two days later at 18:00, while -1 began yesterday.
 */
const between = (name: string, from: number, to: number): Exhibition => ({
  name,
  actual_start_time: `${daysAgo(-from).slice(0, 10)} 09:00:00`,
  end_time: `${daysAgo(-to).slice(0, 10)} 18:00:00`,
});

export const exhibitions = records(() => ({
  onSale: between(exhibitionName, 20, 22),
  running: between('上海中古腕表专场', -1, 2),
  past: between('深圳二奢行业交流展', -62, -60),
}));

export const invitedUsers = records(() => new Set([1, 3, 6]));

export const partners = records((): Partner[] =>
  [
    ['沈知远', '13800000001', 'man/1'],
    ['林小满', '13800000002', 'woman/6'],
    ['沈若琳', '13957100236', 'woman/2'],
    ['欧阳明睿', '13857100918', ''],
  ].map(([name = '', phone = '', face], index) => ({
    id: index + 1,
    user_id: 1,
    name,
    phone,
    photo: face ? pictureUrl(`${face}.jpg`) : '',
    id_card: `33010219900307000${index + 1}`,
    province: '浙江省',
    city: '杭州市',
    area: '上城区',
    wx_num: `yunqi_${index + 1}`,
  })),
);

/** An open invitation fills a place of the sample tickets. */
export const invites = records((): (ExhibitionInvite & { id: number })[] => [
  { id: 1, invite_type: 1, invitee_phone: '13800000001', attendee_id: 1 },
  { id: 2, invite_type: 1, invitee_phone: '13957100236', attendee_id: 3 },
  { id: 3, invite_type: 2, attendee_id: 0 },
]);

export const suggestions = records((): { user_id: number; phone: string; desc: string }[] => []);

export function skuOf(id: number) {
  const goods = found(
    exhibitionGoods.find(({ skus }) => skus.some((sku) => sku.id === id)),
    '商品不存在',
  );
  return { goods, sku: byId(goods.skus, id, '商品不存在') };
}

/** What the order's first line bought. */
export const boughtBy = ({ lines }: Pick<Order, 'lines'>) => skuOf(lines[0]?.sku_id ?? 0);
/**
 * Counts people, not units: four three-day tickets admit four, one booth admits two.
 */
export const admitted = ({ lines }: Pick<Order, 'lines'>) =>
  sumBy(lines, ({ sku_id, count }) => skuOf(sku_id).goods.admits * count);
/**
 * Without nights the factor is 1, so tickets and booths aren't multiplied down to zero. One room
 * at 42800 for two nights comes to 85600.
 */
export const priceOf = ({ lines, dates }: Pick<Order, 'lines' | 'dates'>) =>
  sumBy(lines, ({ sku_id, count }) => skuOf(sku_id).sku.price * count) * Math.max(1, dates.length);

export function statusOf({ closure_type, payment_at, exhibition }: Order) {
  // Closure is tested first, so a refunded order counts as closed although it has a payment time.
  if (closure_type !== undefined) return orderStatus.closed;
  if (!payment_at) return orderStatus.unpaid;
  return exhibition.end_time <= nowText() ? orderStatus.finished : orderStatus.usable;
}

export function takePlace(order: Order, place: Omit<Place, 'id'>) {
  // The order's id times 100 goes in as the base, 600 for order 6. Place ids have to differ
  // between orders, since a place given by phone is looked up across all of them.
  order.places.push({ ...place, id: nextId(order.places, order.id * 100) });
}

const payMinutes = 30;

/** An unpaid order, which closes when its time to pay is over. */
export function newOrder(
  id: number,
  fields: Pick<Order, 'user_id' | 'exhibition' | 'lines' | 'dates'> & Partial<Order>,
) {
  // The given fields come last and win over these defaults: a quoted amount replaces the full
  // price, and most samples bring their own creation time.
  const order: Order = {
    id,
    order_num: `ZH${26_000_000 + id}`,
    amount: priceOf(fields),
    places: [],
    created_at: nowText(),
    pre_closure_at: daysAgo(-payMinutes / (24 * 60)),
    ...fields,
  };
  later(payMinutes * 60, () => {
    // The status is read when the time is up, so an order paid or cancelled meanwhile keeps its
    // state. The timer holds this very object: change orders in place, since a copy put in the
    // list would never time out.
    if (statusOf(order) === orderStatus.unpaid) order.closure_type = 1;
  });
  return order;
}

const sampleIds = { unpaid: 7, tickets: 6, booth: 5, running: 4, finished: 3, refunded: 2, timedOut: 1 };

/** The newest first. */
export const exhibitionOrders = records((world) => {
  const { onSale, running, past } = exhibitions(world);
  const paid = (days: number) => ({ created_at: daysAgo(days), payment_at: daysAgo(days) });
  const sample = (
    name: keyof typeof sampleIds,
    sku_id: number,
    count: number,
    more: Partial<Order>,
    places: Omit<Place, 'id'>[],
  ) => {
    const order = newOrder(sampleIds[name], {
      user_id: 1,
      exhibition: onSale,
      lines: [{ sku_id, count }],
      dates: [],
      ...more,
    });
    for (const place of places) takePlace(order, place);
    return order;
  };
  const own = { partner_id: 1 };
  // The tickets have two named attendees, a place reserved by phone and an open one for the
  // invitation. They and the booth hold stock of the exhibition on sale, as does the unpaid room
  // until it closes.
  return [
    sample('unpaid', 40, 1, { dates: nightsOf(onSale).slice(0, 2) }, []),
    sample('tickets', 10, 4, paid(2), [
      own,
      { partner_id: 4 },
      { partner_id: 0, phone: '13606500417' },
      { partner_id: 0 },
    ]),
    sample('booth', 20, 1, { ...paid(5), location_id: 2 }, [{ partner_id: 2 }]),
    sample('running', 11, 1, { ...paid(12), exhibition: running }, [own]),
    sample('finished', 10, 1, { ...paid(70), exhibition: past }, [{ ...own, destroy_at: past.actual_start_time }]),
    sample('refunded', 11, 1, { ...paid(75), exhibition: past, closure_type: 3, refund_at: daysAgo(73) }, []),
    sample('timedOut', 30, 1, { created_at: daysAgo(80), exhibition: past, closure_type: 1 }, []),
  ];
});

/** The hotel's nights: from the eve of the exhibition on. */
export function nightsOf({ actual_start_time }: Exhibition) {
  // A date without a time is parsed as UTC and `toISOString` writes UTC, so the local time zone
  // can't shift the day. An opening on the 10th gives the 9th, 10th and 11th.
  const start = Date.parse(actual_start_time.slice(0, 10));
  return [-1, 0, 1].map((days) => new Date(start + days * 86_400_000).toISOString().slice(0, 10));
}

export const sampleOrder = (world: World, name: keyof typeof sampleIds) =>
  byId(exhibitionOrders(world), sampleIds[name], '订单不存在');

export const ordersOf = (world: World, userId: number) =>
  exhibitionOrders(world).filter(({ user_id }) => user_id === userId);

/** Those that wait to be paid or used. */
export const openOrdersOf = (world: World, userId: number) =>
  ordersOf(world, userId).filter((order) => statusOf(order) <= orderStatus.usable);

/** The orders that hold stock and booths of the exhibition on sale. */
const holdingOrders = (world: World) =>
  exhibitionOrders(world).filter(
    (order) => order.exhibition === exhibitions(world).onSale && statusOf(order) !== orderStatus.closed,
  );

/**
 * Worked out anew on each call: 500 three-day tickets less the four in the sample order leave 496.
 * Unpaid orders count too, and closing one gives its units back.
 */
export const stockOf = (world: World, id: number) =>
  skuOf(id).sku.sku_count -
  sumBy(
    holdingOrders(world).flatMap(({ lines }) => lines.filter(({ sku_id }) => sku_id === id)),
    ({ count }) => count,
  );

export const isBoothTaken = (world: World, id: number) =>
  holdingOrders(world).some(({ location_id }) => location_id === id);
