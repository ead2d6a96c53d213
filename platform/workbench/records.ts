import type { TodoKey } from '@/features/workbench/types';
import { records } from '../records';
import type { World } from '../world';

/** The staff member behind each piece of work that waits in a shop; none where nobody is named. */
type Waiting = (world: World, shopId: number) => (number | undefined)[];

export const todoSources: Partial<Record<TodoKey, Waiting>> = {};

/** An area says here what waits in its list, for the workbench's to-do card. */
export function countAsTodo(key: TodoKey, waiting: Waiting) {
  todoSources[key] = waiting;
}

/** The ids of the common functions, by the staff row of the one who chose them. */
export const commonFunctions = records(() => new Map<number, (number | string)[]>());

/** What the mini-program knows of a franchise shop beyond its record. */
export const workingTimes = records(() => new Map([[103, '10:00 - 21:30']]));
