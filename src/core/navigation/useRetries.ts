import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { useSignal } from '../useSignal';

const mostRetries = 3;

/**
 * Calls `retry` for what a screen in front has failed to load, when the server can be reached again. A phone says that it
 * has a network before it can use it, so that is done a few times, but never without end.
 */
export function useRetries(retry: () => unknown, hasFailed: boolean) {
  const navigation = useContext(NavigationContext);
  const retries = useRef(0);
  const isRetrying = useRef(false);
  useEffect(() => {
    if (!hasFailed) retries.current = 0;
  }, [hasFailed]);
  useSignal('lineBack', async () => {
    const isBehind = navigation?.isFocused() === false;
    if (!hasFailed || isBehind || isRetrying.current || retries.current === mostRetries) return;
    retries.current += 1;
    isRetrying.current = true;
    await retry();
    isRetrying.current = false;
  });
}
