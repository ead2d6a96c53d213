import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { hasDoubts } from '../doubts';
import { useSignal } from '../useSignal';
import { useComeBack } from './useComeBack';

const mostRetries = 3;

/**
 * Calls `renew` when the screen may show less than the server holds. That is so after a sending without an answer: then
 * it is called at once, or on the next return to the screen, and on each further one while the server may still be at
 * work. With `always`, every return counts. What `hasFailed` to load is tried again on a return, and by itself when the
 * server can be reached again.
 */
export function useRenewal(renew: (isBack: boolean) => unknown, { always = false, hasFailed = false } = {}) {
  const navigation = useContext(NavigationContext);
  const isOld = useRef(false);
  const renewInFront = async () => {
    if (navigation?.isFocused() === false) isOld.current = true;
    else await renew(false);
  };
  useSignal('outcomeUnknown', renewInFront);

  // A phone says that it has a network before it can use it; and what never comes must not be asked for without end.
  const retries = useRef(0);
  const isRetrying = useRef(false);
  useEffect(() => {
    if (!hasFailed) retries.current = 0;
  }, [hasFailed]);
  useSignal('lineBack', async () => {
    if (!hasFailed || isRetrying.current || retries.current === mostRetries) return;
    retries.current += 1;
    isRetrying.current = true;
    await renewInFront();
    isRetrying.current = false;
  });

  useComeBack(() => {
    if (always || hasFailed || isOld.current || hasDoubts()) renew(true);
    isOld.current = false;
  });
}
