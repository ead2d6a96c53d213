import { useEffect, useEffectEvent, useState } from 'react';
import { useInFront } from '@/core/navigation/useInFront';

/**
 * A search that starts once its field was left: the screen says so with `true`. The tap that left the field comes first,
 * since the search would take what was tapped from under the finger; a tap that chooses something says `false`.
 */
export function useSearchOnLeave(search: () => void) {
  const [hasLeft, setHasLeft] = useState(false);
  const isWaiting = useInFront() && hasLeft;
  const run = useEffectEvent(() => {
    setHasLeft(false);
    search();
  });
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => run(), 300);
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return setHasLeft;
}
