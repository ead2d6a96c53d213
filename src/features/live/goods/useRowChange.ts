import { useLockFn } from '@/core/lock';
import type { Reply } from '@/core/request/endpoint';
import { succeed } from '@/core/request/succeed';
import type { Pager } from '@/ui/list/pager';

/** Sends a change to a list's rows, then loads them again. The next change can begin while they load. */
export const useRowChange = <T>(pager: Pager<T>) =>
  useLockFn(async (call: () => Promise<Reply<unknown>>, onDone?: () => void) => {
    if (!(await succeed(call()))) return;
    onDone?.();
    pager.refresh({ spinner: true });
  });
