import { useLockFn } from '@/core/lock';
import type { Reply } from '@/core/request/endpoint';
import { succeed } from '@/core/request/succeed';
import type { Pager } from '@/ui/list/pager';

/** Asks for all the rows that are shown in one request, so the list keeps its place. */
export const reloadShown = <T>(pager: Pager<T>, { perPage = 10, spinner = false } = {}) =>
  pager.reload({ spinner, toTop: false, perPage: Math.max(1, Math.ceil(pager.rows.length / perPage)) * perPage });

/** Sends a change to a list's rows, then loads them again under the spinner. Only the sending shuts out another. */
export const useRowChange = <T>(pager: Pager<T>) =>
  useLockFn(async (call: () => Promise<Reply<unknown>>, onDone?: () => void) => {
    if (!(await succeed(call()))) return;
    onDone?.();
    reloadShown(pager, { spinner: true });
  });
