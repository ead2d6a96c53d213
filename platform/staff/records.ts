import { records } from '../records';
import type { World } from '../world';

/** Members who work only in sub-shops, by id. */
export const awayFromMainShop = records(() => new Set<number>());

/** Tests for records that name a member, who then can't be deleted. An area with such records adds its own. */
export const staffTies: ((world: World, staffId: number) => boolean)[] = [
  (world, staffId) => world.goods.some(({ staff }) => staff?.id === staffId),
];
