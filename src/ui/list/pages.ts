import { isEqual } from 'es-toolkit/predicate/isEqual';
import type { Page } from '@/core/request/endpoint';

interface Received {
  page: number;
  lastPage: number;
  count: number;
  perPage: number;
}

export const isComplete = {
  last: ({ page, lastPage }: Received) => page >= lastPage,
  /** For endpoints that always name their last page: an answer without it is the only page. */
  named: ({ page, lastPage }: Received) => page >= lastPage,
  /** The same, as the answer of page 1 said. */
  first: ({ page, lastPage }: Received) => page >= lastPage,
  empty: ({ count }: Received) => count === 0,
  short: ({ count, perPage }: Received) => count < perPage,
  never: () => false,
  once: () => true,
};

interface Asked {
  page: number;
  per_page: number;
}

/** Not every endpoint names its last page, or even its total: then a full page means that more follow. */
export function lastPageOf({ data, last_page, total }: Partial<Page<unknown>>, { page, per_page }: Asked) {
  if (last_page !== undefined) return last_page;
  if (total !== undefined) return Math.ceil(total / per_page);
  return (data?.length ?? 0) < per_page ? page : Number.POSITIVE_INFINITY;
}

/** The page that follows. Rows taken out of the list are `gone` on the server too, and the later ones have moved up. */
export const pageAfter = ({ page, per_page }: Asked, gone: number) =>
  Math.max(1, page + 1 - Math.ceil(Math.max(0, gone) / per_page));

export type RowId = number | string;

/**
 * The rows of a page that the list doesn't show yet. Those without an id can only be compared by what they hold, and
 * only a page that is asked again must bring them twice.
 */
export function newRows<T>(received: T[], shown: T[], idOf: (row: T) => RowId | undefined, isAskedAgain: boolean) {
  const ids = new Set(shown.map(idOf));
  return received.filter((row) => {
    if (idOf(row) !== undefined) return !ids.has(idOf(row));
    return !isAskedAgain || !shown.some((one) => isEqual(one, row));
  });
}
