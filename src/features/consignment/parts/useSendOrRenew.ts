import { type Sending, useSendOnce } from '@/ui/useSendOnce';

/** `useSendOnce` for what both sides change: after a refusal the screen shows what has become of the order. */
export function useSendOrRenew(renew: () => unknown, subject?: string | number) {
  const send = useSendOnce(subject);
  return (sending: Sending) => send({ ...sending, onRefused: () => renew() });
}
