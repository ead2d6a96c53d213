import { delay } from 'es-toolkit/promise/delay';
import { useState } from 'react';
import { useLockFn } from '@/core/lock';
import type { Reply } from '@/core/request/endpoint';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';

/** Sends one change at a time; when the server has made it, says `told` and goes on. */
export const useAction = () =>
  useLockFn(async (call: () => Promise<Reply<unknown>>, told: string, onDone: () => unknown) => {
    if (!(await succeed(call()))) return;
    if (told) ToastBox.show(told);
    onDone();
  });

/** For `useSureSend`: whether the record has got as far as that state. */
export async function hasReached(status: number, call: Promise<Reply<{ status: number }>>) {
  const record = await dataOf(call);
  return record && record.status >= status;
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
