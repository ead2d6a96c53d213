import type { Pager } from '@/ui/list/pager';

/** Asks for all the rows that are shown in one request, so the list keeps its place. */
export const reloadShown = <T>(pager: Pager<T>, perPage = 10) =>
  pager.reload({ spinner: false, perPage: Math.max(1, Math.ceil(pager.rows.length / perPage)) * perPage });
