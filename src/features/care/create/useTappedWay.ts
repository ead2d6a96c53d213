import { useEffect, useEffectEvent, useState } from 'react';
import { useFocus } from '@/core/navigation/useFocus';
import { useInFront } from '@/core/navigation/useInFront';
import { useLatest } from '@/ui/useLatest';
import type { NursePayType } from '../types';

/**
 * The way to pay that the user has tapped. It stands while they look on, whatever arrives meanwhile, and ends when they
 * come back to other `amounts` than they left. Those are known again once `isReading` ends.
 */
export function useTappedWay(amounts: string | undefined, isReading: boolean) {
  const [{ payType, left }, setChoice] = useState<{ payType?: NursePayType; left?: string }>({});
  const isInFront = useInFront();
  const latest = useLatest(amounts);
  useFocus(() => () => setChoice((choice) => ({ ...choice, left: choice.left ?? latest.current })));
  const compare = useEffectEvent(() => {
    if (isInFront && left !== undefined) setChoice(left === amounts ? { payType } : {});
  });
  useEffect(() => {
    if (!isReading) compare();
  }, [isReading]);
  return [payType, (chosen?: NursePayType) => setChoice({ payType: chosen })] as const;
}
