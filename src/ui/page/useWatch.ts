import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';
import { useInFront } from '@/core/navigation/useInFront';
import type { Pager } from '../list/pager';
import type { LoadedRecord } from './useRecord';

const interval = 6000;

/** The request client tells the user of each lost answer, so after one only every tenth look asks again. */
const looksAfterLoss = 10;

/**
 * Asks for a record again and again while it may move on by itself and the user looks on. It waits for a slow answer,
 * and ends when the server refuses.
 */
export function useWatch(
  { failure, loading, reload }: Pick<LoadedRecord<unknown>, 'failure' | 'loading' | 'reload'>,
  mayMove: boolean,
) {
  const isWatched = useInFront() && mayMove && !failure?.text;
  const passed = useRef(0);
  const look = useEffectEvent((isBack = false) => {
    if (isBack) passed.current = looksAfterLoss;
    // An iPhone's timers run on for a while, and a request that it ends then would be told as a broken network.
    if (loading || AppState.currentState === 'background') return;
    passed.current += 1;
    if (failure && passed.current < looksAfterLoss) return;
    passed.current = 0;
    reload();
  });
  useEffect(() => {
    if (!isWatched) return;
    const timer = setInterval(() => look(), interval);
    const returns = AppState.addEventListener('change', (state) => state === 'active' && look(true));
    return () => {
      clearInterval(timer);
      returns.remove();
    };
  }, [isWatched]);
}

/** The same for a list, which keeps its place. */
export const useListWatch = (
  { hasFailed, reason = '', place, refresh }: Pick<Pager<unknown>, 'hasFailed' | 'reason' | 'place' | 'refresh'>,
  mayMove: boolean,
) =>
  useWatch(
    { failure: hasFailed ? { text: reason } : undefined, loading: place.pagerLoading, reload: refresh },
    mayMove,
  );
