import { isEqual } from 'es-toolkit/predicate/isEqual';
import type { Page } from '@/core/request/endpoint';

interface Asked {
  page: number;
  per_page: number;
}

type Answer = Partial<Page<unknown>>;

const countOf = ({ data }: Answer) => data?.length ?? 0;

/** Not every endpoint names its last page, or even its total: then a full page means that more follow. */
export function lastPageOf(answer: Answer, { page, per_page }: Asked) {
  const { last_page, total } = answer;
  if (last_page !== undefined) return last_page;
  if (total !== undefined) return Math.ceil(total / per_page);
  return countOf(answer) < per_page ? page : Number.POSITIVE_INFINITY;
}

/**
 * Whether a page was the last one: by its answer, what was asked, the answer to page 1, and whether it brings a list up
 * to date that was complete.
 */
export const isComplete = {
  last: (answer, asked) => asked.page >= lastPageOf(answer, asked),
  /** For endpoints that always name their last page: an answer without it is the only page. */
  named: ({ last_page = 1 }, { page }) => page >= last_page,
  /** The same, as the answer to page 1 said. */
  first: (_, { page }, { last_page = 1 }) => page >= last_page,
  empty: (answer, { per_page }, _, wasComplete) => countOf(answer) < (wasComplete ? per_page : 1),
  short: (answer, { per_page }) => countOf(answer) < per_page,
  never: () => false,
  once: () => true,
} satisfies Record<string, (answer: Answer, asked: Asked, first: Answer, wasComplete: boolean) => boolean>;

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
