import { Refusal } from './answer';
import type { World } from './world';

const early: ((world: World) => unknown)[] = [];

/**
 * Declares records of an area: `make` gives the samples, once for each world, when they are first asked for.
 * Samples that add goods or move pieces or money are `early`: made before the first request, so that what other
 * areas show doesn't depend on which screen was opened first.
 */
export function records<T extends object>(make: (world: World) => T, options: { early?: boolean } = {}) {
  const made = new WeakMap<World, T>();
  const of = (world: World): T => {
    const known = made.get(world) ?? make(world);
    made.set(world, known);
    return known;
  };
  if (options.early) early.push(of);
  return of;
}

export function makeEarlyRecords(world: World) {
  for (const of of early) of(world);
}

export const nextId = (rows: readonly { id: number }[], first = 1) =>
  rows.reduce((next, { id }) => Math.max(next, id + 1), first);

/** The record that a search has found; without one the request is refused with `message`. */
export function found<T>(record: T | null | undefined, message: string, code = 40400): T {
  if (record === undefined || record === null) throw new Refusal(code, message);
  return record;
}

/** The row with that id, or a refusal. */
export const byId = <T extends { id: number }>(
  rows: readonly T[],
  wanted: number | string | undefined,
  message: string,
  code?: number,
): T =>
  found(
    rows.find(({ id }) => id === Number(wanted)),
    message,
    code,
  );

/** For a filter: no condition, or one of the values that it joins by commas. */
export const isAmong = (wanted: unknown, value: unknown) =>
  wanted == null || wanted === '' || String(wanted).split(',').includes(String(value));

/** For a search: nothing was typed, or one of the texts holds it. */
export const hasWord = (typed: unknown, ...texts: (string | undefined)[]) =>
  texts
    .join('\n')
    .toLowerCase()
    .includes(
      String(typed ?? '')
        .trim()
        .toLowerCase(),
    );
