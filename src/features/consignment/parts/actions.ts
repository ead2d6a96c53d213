import { delay } from 'es-toolkit/promise/delay';
import { useState } from 'react';
import { useLockFn } from '@/core/lock';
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

/** Runs a sending, and stays busy for half a second after its answer. */
export function useHeldSending() {
  const [isSending, setIsSending] = useState(false);
  const hold = useLockFn(async (send: () => Promise<unknown>) => {
    setIsSending(true);
    await send();
    await delay(500);
    setIsSending(false);
  });
  return [isSending, hold] as const;
}
