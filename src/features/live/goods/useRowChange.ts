import type { Reply } from '@/core/request/endpoint';
import type { Pager } from '@/ui/list/pager';
import { useSendOnce } from '@/ui/useSendOnce';

/**
 * Sends a change to a list's rows that does no harm when it is sent again, then loads them again: after a refusal too,
 * since somebody else may have changed them. The next change can begin while they load.
 */
export function useRowChange<T>(pager: Pager<T>) {
  const send = useSendOnce();
  const renew = () => void pager.refresh({ spinner: true });
  return (call: () => Promise<Reply<unknown>>, onChanged?: () => void) =>
    send({
      call,
      isHarmless: true,
      onDone() {
        onChanged?.();
        renew();
      },
      onRefused: renew,
    });
}
