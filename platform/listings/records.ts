/*
 * Keeps a log of bumps for each world and reads a shop's daily quota from it. Nothing is reset
 * overnight: an entry stops counting once its created_at no longer starts with today's date.
 */
import { replyCodes } from '@/core/request/codes';
import { type Call, Refusal } from '../answer';
import { nowText } from '../clock';
import { listingOf } from '../market/records';
import { records } from '../records';
import { isOnMarket, ownGoods } from '../stock';
import type { World } from '../world';

export const bumps = records((): { shop_id: number; goods_id: number; created_at: string }[] => []);

export function bumpQuotaOf(world: World, shopId: number) {
  const today = nowText().slice(0, 10);
  const used = bumps(world).filter(({ shop_id, created_at }) => shop_id === shopId && created_at.startsWith(today));
  return { use: used.length, total: 5 };
}

/** Brings a goods item of the asker's shop to the top of the market, as often a day as the shop may. */
export function bump(call: Call, stock_code: string) {
  const { world } = call;
  const goods = ownGoods(call, { stock_code });
  if (!isOnMarket(goods)) throw new Refusal(41703, '商品未上架，无法擦亮');
  // Counted before the new entry is pushed: the fifth bump of a day sees 4 used and passes, the
  // sixth sees 5 and is refused.
  const { use, total } = bumpQuotaOf(world, goods.shop_id);
  if (use >= total) throw new Refusal(replyCodes.bumpsUsedUp, '今日擦亮次数已用完');
  bumps(world).push({ shop_id: goods.shop_id, goods_id: goods.id, created_at: nowText() });
  listingOf(world, goods).listed_at = nowText();
  return bumpQuotaOf(world, goods.shop_id);
}
