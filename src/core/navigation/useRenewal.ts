import { NavigationContext } from '@react-navigation/native';
import { useContext, useRef } from 'react';
import { hasDoubts } from '../doubts';
import { useSignal } from '../useSignal';
import { useComeBack } from './useComeBack';

/**
 * Calls `renew` when the screen may show less than the server holds. That is so after a sending without an answer: then
 * it is called at once, or on the next return to the screen, and on each further one while the server may still be at
 * work. With `always`, every return counts.
 */
export function useRenewal(renew: (isBack: boolean) => unknown, always = false) {
  const navigation = useContext(NavigationContext);
  const isOld = useRef(false);
  useSignal('outcomeUnknown', () => {
    if (navigation?.isFocused() === false) isOld.current = true;
    else renew(false);
  });
  useComeBack(() => {
    if (always || isOld.current || hasDoubts()) renew(true);
    isOld.current = false;
  });
}
