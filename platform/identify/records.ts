import type { Call } from '../answer';
import { event } from '../events';
import { found, records } from '../records';
import type { World } from '../world';
import type { IdentOrder } from './orders';

/** The orders that have been made since the start. */
export const identOrders = records((): IdentOrder[] => []);

/** Those of earlier days, which `identifyOrders/samples.ts` fills in. */
export const pastOrders = records((): IdentOrder[] => []);

export const identPaid = event<IdentOrder>();

/** The oldest first. */
export const ordersOf = (world: World, userId: number) =>
  [...pastOrders(world), ...identOrders(world)].filter(({ user_id }) => user_id === userId);

/** Everybody's own orders only. */
export const findOrder = ({ world, session }: Call, key: Partial<Pick<IdentOrder, 'id' | 'order_num'>>) =>
  found(
    ordersOf(world, session.userId).find(({ id, order_num }) =>
      key.id ? id === Number(key.id) : order_num === key.order_num,
    ),
    '订单不存在',
    40420,
  );
