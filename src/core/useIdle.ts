import { useEffect, useState } from 'react';

const longestWait = 1000;

/** Turns true once the app has had a moment with nothing to do; true at once where the system doesn't tell. */
export function useIdle() {
  const [isIdle, setIsIdle] = useState(typeof requestIdleCallback === 'undefined');
  useEffect(() => {
    if (isIdle) return;
    const wait = requestIdleCallback(() => setIsIdle(true), { timeout: longestWait });
    return () => cancelIdleCallback(wait);
  }, [isIdle]);
  return isIdle;
}
