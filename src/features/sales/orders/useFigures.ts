import { useRef, useState } from 'react';
import type { Reply } from '@/core/request/endpoint';
import { dataOf } from '@/core/request/outcome';

/** Counts that are asked along with a list. Only the newest call counts, and a failed one leaves them as they were. */
export function useFigures<T extends object>() {
  const [figures, setFigures] = useState<Partial<T>>({});
  const newest = useRef<Promise<Reply<T>>>(undefined);
  const follow = async (call: Promise<Reply<T>>) => {
    newest.current = call;
    const data = await dataOf(call);
    if (data && newest.current === call) setFigures(data);
  };
  return [figures, follow] as const;
}
