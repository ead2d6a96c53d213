import { NavigationContext } from '@react-navigation/native';
import { useContext, useRef } from 'react';
import { hasDoubts } from '../doubts';
import { useSignal } from '../useSignal';
import { useComeBack } from './useComeBack';

/**
 * Runs when what the screen shows may be older than what the server holds: when the outcome of a sending is unknown, at
 * once or as soon as the screen is back in front, and on each return while it may still take effect. `always`: on any.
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
