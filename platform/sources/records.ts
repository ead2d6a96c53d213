/*
 * Seeds recent trade goods and holds the settings by which a mini-shop takes in goods of others. A
 * setting is a set of rules, not a list of goods: `isTakenBy` tests a piece against it whenever a
 * list is asked for, and `miniShopGoods` joins the result with the shop's own goods.
 */
import { categoryIds } from '@/core/codes/categories';
import type { SyncSetting } from '@/features/sources/types';
import type { Asker } from '../answer';
import { daysAgo } from '../clock';
import { collections, marketGoods } from '../market/records';
import { records } from '../records';
import { type Goods, sampleGoods, type World } from '../world';
import { deskShopId } from '../world/shops';

/** What the chain and its franchisee have listed in the last weeks. */
records(
  (world) => {
    // Places 2, 5, 8 and so on go to shop 103 and the others to the chain. The ids lie 500 apart:
    // 715, 1215, up to 11215 for place 21.
    const fresh = Array.from({ length: 22 }, (_, place) =>
      sampleGoods(world, (7 + place * 5) * 100 + 15, {
        shop_id: place % 3 === 2 ? 103 : deskShopId,
        degree: [990, 1000, 900, 980, 950][place % 5],
        offered: 'trade',
        days: 2 + place,
      }),
    );
    // Only the first piece is put into user 1's collection.
    for (const { id } of fresh.slice(0, 1))
      collections(world).push({ user_id: 1, goods_id: id, created_at: daysAgo(5) });
    return fresh;
  },
  { early: true },
);

/** The chain's own goods source. */
export const chainGoods = (world: World) => marketGoods(world).filter(({ shop_id }) => shop_id === deskShopId);

export const syncSettings = records((): (SyncSetting & { shop_id: number })[] => {
  // Empty lists set no limit, so each sample names just the rules that it narrows.
  const any = { category_ids: [], degrees: [], brand_ids: [], shop_ids: [] };
  return [
    { ...any, id: 1, shop_id: 103, shop_ids: [deskShopId], profit: 10 },
    {
      ...any,
      id: 2,
      shop_id: 103,
      category_ids: [categoryIds.bags, categoryIds.watches],
      degrees: [1000, 990],
      peer_price_end: 8_000_000,
      profit: 20,
    },
  ];
});

/**
 * An empty list means that the rule isn't set and admits everything.
 */
const isAmong = (wanted: number[], own: number) => wanted.length === 0 || wanted.includes(own);

/**
 * All rules must hold, and both price bounds are inclusive: with an end of 8,000,000 a piece at
 * just that price is taken. Without an end, the piece's own price serves as the bound and passes.
 */
export const isTakenBy = (setting: SyncSetting, goods: Goods) =>
  isAmong(setting.category_ids, goods.category_id) &&
  isAmong(setting.degrees, goods.degree) &&
  isAmong(setting.brand_ids, goods.brand_id) &&
  isAmong(setting.shop_ids, goods.shop_id) &&
  goods.peer_price >= (setting.peer_price_start ?? 0) &&
  goods.peer_price <= (setting.peer_price_end ?? goods.peer_price);

export const ownSettings = ({ world, session }: Asker) =>
  syncSettings(world).filter(({ shop_id }) => shop_id === session.shopId);

/** A mini-shop shows its own goods and those that one of its settings takes. */
export function miniShopGoods(call: Asker) {
  // Read once before the filter, which runs over the whole market. A piece that several settings
  // take still appears once.
  const settings = ownSettings(call);
  return marketGoods(call.world).filter(
    (goods) => goods.shop_id === call.session.shopId || settings.some((setting) => isTakenBy(setting, goods)),
  );
}
