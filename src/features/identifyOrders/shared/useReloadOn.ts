import { useEffect, useEffectEvent, useRef } from 'react';

/** Loads a list again each time what it is asked with has changed. */
export function useReloadOn(conditions: string, reload: () => unknown) {
  const last = useRef(conditions);
  const load = useEffectEvent(reload);
  useEffect(() => {
    if (last.current !== conditions) load();
    last.current = conditions;
  }, [conditions]);
}
