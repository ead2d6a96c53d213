import { useEffect, useEffectEvent } from 'react';
import { useInFront } from '@/core/navigation/useInFront';
import type { LoadedRecord } from '@/ui/page/useRecord';

const interval = 6000;

/** Asks for an order again and again while an expert has it and the user looks on; not after a failure. */
export function useWatch({ failure, reload }: Pick<LoadedRecord<unknown>, 'failure' | 'reload'>, isInWork: boolean) {
  const isWatched = useInFront() && isInWork && !failure;
  const look = useEffectEvent(reload);
  useEffect(() => {
    if (!isWatched) return;
    const timer = setInterval(() => look(), interval);
    return () => clearInterval(timer);
  }, [isWatched]);
}
