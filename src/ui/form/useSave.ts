import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';

/** Sends a form once; when the server has taken it, says `toast` and closes the screen. */
export function useSave(toast?: string) {
  const page = usePage();
  return useLockFn(async (send: () => Promise<Reply<unknown>>) => {
    if (!(await succeed(send()))) return;
    if (toast) ToastBox.show(toast);
    closePage(page);
  });
}
