import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { type Doubt, useSureSend } from '../useSureSend';

/** Sends a form once; when the server has taken it, says `toast` and closes the screen. One that creates has a `doubt`. */
export function useSave(toast?: string, doubt: Doubt = { isHarmless: true }) {
  const page = usePage();
  const send = useSureSend();
  return (call: () => Promise<Reply<unknown>>) => send({ ...doubt, call, told: toast, onDone: () => closePage(page) });
}
