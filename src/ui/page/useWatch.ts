import { useEffect, useEffectEvent } from 'react';
import { useInFront } from '@/core/navigation/useInFront';
import type { LoadedRecord } from './useRecord';

const interval = 6000;

/** Asks for a record again and again while it may move on by itself and the user looks on; not after a failure. */
export function useWatch({ failure, reload }: Pick<LoadedRecord<unknown>, 'failure' | 'reload'>, mayMove: boolean) {
  const isWatched = useInFront() && mayMove && !failure;
  const look = useEffectEvent(reload);
  useEffect(() => {
    if (!isWatched) return;
    const timer = setInterval(() => look(), interval);
    return () => clearInterval(timer);
  }, [isWatched]);
}
