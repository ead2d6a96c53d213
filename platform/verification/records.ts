import { userOf } from '../standing';
import type { World } from '../world';

/** What stands on a user's identity card. */
export const identityOf = (world: World, userId: number) => ({
  real_name: userOf(world, userId).nickname ?? '',
  id_card: `33010219900307${String(userId).padStart(4, '0')}`,
});
