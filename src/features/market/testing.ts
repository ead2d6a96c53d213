import { listingOf, marketGoods } from '@platform/market/records';
import { currentWorld } from '@platform/server';
import type { Goods } from '@platform/world';

/** Goods of the second shop that have neither a service nor a sale nor a live session. */
export function plainGoods() {
  const world = currentWorld();
  const goods = marketGoods(world).find(({ shop_id }) => shop_id === 102) as Goods;
  Object.assign(listingOf(world, goods), { service: 0, is_physical: 0, activity: undefined, live_broadcast_id: 0 });
  return goods;
}
