import { type Sending, useSendOnce } from './useSendOnce';

/** `useSendOnce` for what others change too: after a refusal the screen shows what has become of the record. */
export function useSendOrRenew(renew: () => unknown, subject?: string | number) {
  const send = useSendOnce(subject);
  return (sending: Sending) => send({ ...sending, onRefused: () => renew() });
}
