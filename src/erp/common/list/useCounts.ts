import { useRef, useState } from 'react';
import type { Reply } from '@/core/request/endpoint';
import { isOk } from '@/core/request/outcome';

/**
 * Figures that are asked beside a list, undefined until they are known. Only the newest request counts, and a failed
 * one leaves them as they were.
 */
export function useCounts<C extends object>() {
  const [counts, setCounts] = useState<Partial<C>>();
  const newest = useRef(0);
  const recount = async (call: Promise<Reply<C>>) => {
    newest.current += 1;
    const own = newest.current;
    const reply = await call.catch(() => undefined);
    if (isOk(reply) && own === newest.current) setCounts(reply.data ?? {});
  };
  return [counts, recount] as const;
}
