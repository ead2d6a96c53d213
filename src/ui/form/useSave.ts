import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { ToastBox } from '@/core/toast';
import { type Doubt, useSureSend } from '../useSureSend';

/** Sends a form once; when the server has taken it, says `toast` and closes the screen. One that creates has a `doubt`. */
export function useSave(toast?: string, doubt: Doubt = { isHarmless: true }) {
  const page = usePage();
  const send = useSureSend();
  return (call: () => Promise<Reply<unknown>>) =>
    send({
      ...doubt,
      call,
      onDone() {
        if (toast) ToastBox.show(toast);
        closePage(page);
      },
    });
}
