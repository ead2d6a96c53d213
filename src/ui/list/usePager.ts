import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { useRenewal } from '@/core/navigation/useRenewal';
import { createPager, type Pager, type PagerOptions } from './pager';

export interface UsePagerOptions<T, F extends object = object> extends PagerOptions<T, F> {
  /** Brings the rows up to date each time the screen comes back to the front, not only after an unknown outcome. */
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
  useEffect(() => {
    open();
    return pager.end;
  }, [pager]);

  const { focus = 'no' } = options;
  useRenewal(
    async () => {
      const lacksPage = pager.hasFailed && !pager.reason && pager.rows.length > 0;
      await pager.refresh({ spinner: focus === 'spinner' });
      if (lacksPage && !pager.hasFailed) pager.next();
    },
    { always: focus !== 'no', hasFailed: shown.hasFailed && !shown.reason },
  );

  return shown;
}
