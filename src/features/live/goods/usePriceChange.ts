import type { Reply } from '@/core/request/endpoint';
import { useSendOnce } from '@/ui/useSendOnce';
import { serviceFields } from './pricing';

interface PriceChange {
  /** Whose price it is. */
  subject?: string;
  /** Where the user can see the price. */
  lookIn: string;
  call: (terms: ReturnType<typeof serviceFields> & { peer_price: number; loading: true }) => Promise<Reply<unknown>>;
  onDone: () => void;
  /** Loads what shows the price. It runs after a refusal too, as the goods may be sold or the order paid by then. */
  renew: () => unknown;
}

/** Sends what a price dialog hands over. Another price asks first while the one before may still be booked over it. */
export function usePriceChange({ subject, lookIn, call, onDone, renew }: PriceChange) {
  const send = useSendOnce(subject);
  return (peer_price: number, option: number) =>
    send({
      call: () => call({ peer_price, ...serviceFields(option), loading: true }),
      lookIn,
      isEdit: true,
      form: [peer_price, option],
      onDone() {
        onDone();
        renew();
      },
      onRefused: () => renew(),
    });
}
