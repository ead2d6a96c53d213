import { shelfStatus } from '@/core/codes/goods';
import { replyCodes } from '@/core/request/codes';
import { type Asker, Refusal } from '../answer';
import { daysAgo, nowText } from '../clock';
import { type Actor, writeHistory } from '../history';
import { pictureUrl } from '../pictures';
import { found, records } from '../records';
import { isOnMarket } from '../stock';
import type { Goods, World } from '../world';

/** What the market knows of a goods item beyond the goods table. Whether it is listed stands there: `isOnMarket`. */
export interface Listing {
  /** When it was listed or last bumped; the latest come first. */
  listed_at: string;
  /** The authentication that the seller gives: 0 none, 1 by photos, 2 physical. */
  service: 0 | 1 | 2;
  /** It has passed a physical inspection. */
  is_physical: 0 | 1;
  /** A timed sale. */
  activity?: { id: number; active_start_time: string; active_end_time: string; active_detail_label: string };
  /** The live session that offers it. */
  live_broadcast_id?: number;
  views: number;
}

/** What the shops have on the market now. */
export const marketGoods = (world: World) => world.goods.filter(isOnMarket);

const sale = (id: number, begins: number, ends: number) => ({
  id,
  active_start_time: daysAgo(-begins),
  active_end_time: daysAgo(-ends),
  active_detail_label: pictureUrl('label/sale.png'),
});

const listings = records((world) => {
  const listed = marketGoods(world).map((goods, place): [number, Listing] => [
    goods.id,
    {
      listed_at: goods.created_at,
      service: ([0, 1, 0, 2, 0] as const)[place % 5] ?? 0,
      is_physical: place % 7 === 6 ? 1 : 0,
      activity: place % 16 === 4 ? sale(1, -1, 2) : place % 16 === 12 ? sale(2, 0.25, 3) : undefined,
      views: (goods.id * 7) % 230,
    },
  ]);
  return new Map(listed);
});

/** The record itself, to read or to change. */
export function listingOf(world: World, goods: Goods): Listing {
  const known = listings(world).get(goods.id) ?? { listed_at: goods.updated_at, service: 0, is_physical: 0, views: 0 };
  listings(world).set(goods.id, known);
  return known;
}

const tradeChannel = 1;

/** Lists a goods item, or lists it anew; without a peer price or a sellable piece it is refused. */
export function putOnMarket(actor: Actor, goods: Goods, terms: Partial<Listing> = {}) {
  if (!(goods.peer_price > 0)) throw new Refusal(41601, '请先填写同行价');
  if (goods.available_stock_num === 0) throw new Refusal(41602, '可售库存不足');
  writeHistory(actor, goods, { entry: '上架共享仓' }, []);
  const sales_channel = [...new Set([...goods.sales_channel, tradeChannel])];
  Object.assign(goods, { is_sync_trade: 1, goods_status_v2: shelfStatus.on, sales_channel });
  Object.assign(listingOf(actor.world, goods), { listed_at: nowText() }, terms);
}

/** Takes a goods item off the market; it stays on the shop's own shelf. */
export function takeOffMarket(actor: Actor, goods: Goods) {
  if (goods.is_sync_trade === 0) return;
  writeHistory(actor, goods, { entry: '下架共享仓' }, []);
  Object.assign(goods, { is_sync_trade: 0, sales_channel: goods.sales_channel.filter((id) => id !== tradeChannel) });
}

/** Goods of any shop. Those that were never on the market, or were taken off it unsold, only their own shop finds. */
function findTradeGoods({ world, session }: Asker, stock_code: string) {
  const goods = world.goods.find((one) => one.stock_code === stock_code);
  const isKnown = goods && (goods.is_sync_trade === 1 || goods.sold_num > 0 || goods.shop_id === session.shopId);
  return isKnown ? goods : undefined;
}

export const tradeGoods = (call: Asker, stock_code: string) =>
  found(findTradeGoods(call, stock_code), '商品已删除', replyCodes.goodsDeleted);

/** Came on the market within these days. */
export const isRecent = (world: World, goods: Goods, days = 30) => listingOf(world, goods).listed_at >= daysAgo(days);

/** A user's mark on a goods item; the latest stand first. */
export interface Mark {
  user_id: number;
  goods_id: number;
  created_at: string;
}

/** Goods of other shops than the first, which its owner has looked at. */
const peersGoods = (world: World) => marketGoods(world).filter(({ shop_id }) => shop_id !== 101);

const sampleMarks = (goods: Goods[]) =>
  goods.map(({ id }, place): Mark => ({ user_id: 1, goods_id: id, created_at: daysAgo(place + 0.2) }));

export const collections = records((world) => sampleMarks(peersGoods(world).slice(2, 6)));
export const footprints = records((world) => sampleMarks(peersGoods(world).slice(0, 12)));

interface Offer extends Mark {
  id: number;
  /** Fen. */
  report_price: number;
}

/** The latest stand first. */
export const offers = records((world): Offer[] => {
  const own = marketGoods(world).filter(({ shop_id }) => shop_id === 101);
  const bids = [
    ...peersGoods(world)
      .slice(4, 7)
      .map((goods) => ({ goods, user_id: 1 })),
    ...own.slice(2, 5).map((goods, place) => ({ goods, user_id: 6 + place })),
  ];
  return bids.map(({ goods, user_id }, place) => ({
    id: bids.length - place,
    user_id,
    goods_id: goods.id,
    report_price: Math.round((goods.peer_price * 0.92) / 10_000) * 10_000,
    created_at: daysAgo(place * 0.7 + 0.1),
  }));
});

/** The timed sale of a goods item, until it is over. */
export function saleOf(world: World, goods: Goods) {
  const { activity } = listingOf(world, goods);
  return activity && activity.active_end_time > nowText() ? activity : null;
}
