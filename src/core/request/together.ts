import type { Reply } from './endpoint';
import { isHollow, isOk } from './outcome';

type Parts<R> = { [K in keyof R]: R[K] | undefined };

/**
 * Several calls as one, which succeeds when all do: `together(orderDetail({ id }), orderLog({ id }))`. The first brings
 * the record itself; any other part that comes empty is `undefined`.
 */
export async function together<F, R extends unknown[]>(
  first: Promise<Reply<F>>,
  ...others: { [K in keyof R]: Promise<Reply<R[K]>> }
): Promise<Reply<[F, ...Parts<R>]>> {
  const parts: unknown[] = [];
  for (const reply of await Promise.all<Reply<unknown>>([first, ...others])) {
    if (!isOk(reply)) return reply;
    parts.push(isHollow(reply.data) ? undefined : reply.data);
  }
  return { code: 0, data: (parts[0] === undefined ? [] : parts) as [F, ...Parts<R>] };
}
