import type { Reply } from '@/core/request/endpoint';
import { ToastBox } from '@/core/toast';
import { type Doubt, useSureSend } from '@/ui/useSureSend';

/** Sends one change at a time; when the server has made it, says `told` and goes on. */
export function useAction(subject?: number) {
  const send = useSureSend(subject);
  return (
    call: () => Promise<Reply<unknown>>,
    told: string,
    onDone: () => unknown,
    doubt: Doubt = { isHarmless: true },
  ) =>
    send({
      ...doubt,
      call,
      onDone() {
        if (told) ToastBox.show(told);
        onDone();
      },
    });
}
