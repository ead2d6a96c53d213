import { NavigationContext } from '@react-navigation/native';
import { useContext, useRef } from 'react';
import { hasDoubts } from '../doubts';
import { useSignal } from '../useSignal';
import { useComeBack } from './useComeBack';
import { useRetries } from './useRetries';

/**
 * Calls `renew` when the screen may show less than the server holds. That is so after a sending without an answer: then
 * it is called at once, or on the next return to the screen, and on each further one while the server may still be at
 * work. With `always`, every return counts. What `hasFailed` to load is tried again on a return, and by itself when the
 * server can be reached again.
 */
export function useRenewal(renew: (isBack: boolean) => unknown, { always = false, hasFailed = false } = {}) {
  const navigation = useContext(NavigationContext);
  const isOld = useRef(false);
  useSignal('outcomeUnknown', () => {
    if (navigation?.isFocused() === false) isOld.current = true;
    else renew(false);
  });
  useRetries(() => renew(false), hasFailed);
  useComeBack(() => {
    if (always || hasFailed || isOld.current || hasDoubts()) renew(true);
    isOld.current = false;
  });
}
