import { useEffect, useId } from 'react';
import { useInFront } from '@/core/navigation/useInFront';
import { keepAwake } from '@/host/keepAwake';

/** The phone doesn't lock itself while the screen is in front, for what the user follows without touching it. */
export function useAwake(isNeeded = true) {
  const reason = useId();
  const isOn = useInFront() && isNeeded;
  useEffect(() => {
    if (!isOn) return;
    keepAwake(reason, true);
    return () => keepAwake(reason, false);
  }, [isOn, reason]);
}
