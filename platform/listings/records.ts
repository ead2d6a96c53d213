import { nowText } from '../clock';
import { records } from '../records';
import type { World } from '../world';

export const bumps = records((): { shop_id: number; goods_id: number; created_at: string }[] => []);

export function bumpQuotaOf(world: World, shopId: number) {
  const today = nowText().slice(0, 10);
  const used = bumps(world).filter(({ shop_id, created_at }) => shop_id === shopId && created_at.startsWith(today));
  return { use: used.length, total: 5 };
}
