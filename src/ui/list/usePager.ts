import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { useComeBack } from '@/core/navigation/useComeBack';
import { createPager, type Pager, type PagerOptions } from './pager';

export interface UsePagerOptions<T, F extends object = object> extends PagerOptions<T, F> {
  /** Loads again each time the screen comes back to the front. */
  focus?: 'no' | 'quiet' | 'spinner';
  /** Waits for the first `reload` of its owner. */
  manual?: boolean;
}

/**
 * A paged list of a screen: `usePager({ ask: (paging) => orderList({ ...paging, status }) })`. Page 1 is asked when the
 * screen opens. `reload` sends its request after the next drawing, so `ask` knows the state set by the same tap.
 */
export function usePager<T, F extends object = object>(options: UsePagerOptions<T, F>): Pager<T, F> {
  const latest = useRef(options);
  const waiting = useRef<(() => void)[]>([]);
  const [pager] = useState(() =>
    createPager<T, F>(
      () => latest.current,
      () => setShown({ ...pager }),
      (send) => waiting.current.push(send),
    ),
  );
  const [shown, setShown] = useState(() => ({ ...pager }));

  useLayoutEffect(() => {
    latest.current = options;
    for (const send of waiting.current.splice(0)) send();
  });

  const open = useEffectEvent(() => {
    if (!options.manual) pager.reload();
  });
  useEffect(() => open(), []);

  useComeBack(() => {
    const { focus = 'no', perPage = 10 } = options;
    if (focus === 'no') return;
    // As many rows as were there, or the list would lose its place.
    const pages = Math.max(1, Math.ceil(pager.rows.length / perPage));
    pager.reload({ spinner: focus === 'spinner', toTop: false, perPage: pages * perPage });
  });

  return shown;
}
