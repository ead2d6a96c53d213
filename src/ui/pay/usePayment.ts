import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useState } from 'react';
import type { PageRef } from '@/core/navigation/routes';
import { useAppInFront, useInFront } from '@/core/navigation/useInFront';
import { dropEntries, usePageKey } from '../form/entries';
import { useLatest } from '../useLatest';
import { hasJustPaid, makePayment, type PaymentHandlers, type PaymentState, watchOthers } from './makePayment';

/** Lets a screen pay, and holds its way back while a payment is open. The handlers are those of the latest drawing. */
export function usePayment(page: PageRef, handlers: PaymentHandlers) {
  const latest = useLatest(handlers);
  const [state, setState] = useState<PaymentState>({ isBusy: false, isUnsure: false });
  const [payment] = useState(() => makePayment(page, () => latest.current, setState));
  useEffect(() => payment.listen(), [payment]);

  const navigation = use(NavigationContext);
  useEffect(
    () =>
      navigation?.addListener('beforeRemove', (event) => {
        if (event.data.action.type === 'GO_BACK' && payment.holdsBack()) event.preventDefault();
      }),
    [navigation, payment],
  );
  // From here on an order holds what was entered.
  const key = usePageKey();
  useEffect(() => {
    if (state.isBusy || state.isUnsure) dropEntries(key);
  }, [key, state.isBusy, state.isUnsure]);
  // Preventing the removal doesn't stop a swipe on iOS, so there are no swipes while a payment is open.
  const isOpen = state.isBusy || state.isUnsure;
  useEffect(() => {
    if (!isOpen) return;
    navigation?.setOptions({ gestureEnabled: false });
    return () => navigation?.setOptions({ gestureEnabled: true });
  }, [navigation, isOpen]);

  const { submit, charge, pay, holdsBack } = payment;
  return { ...state, submit, charge, pay, holdsBack };
}

/** Milliseconds between two looks. */
const pause = 6000;

/**
 * For a screen that shows what is paid for elsewhere. The server may hear of a payment later than the app does, and a
 * balance or an end date doesn't tell that it is still old: so it is asked for a few times more. Give 0 `looks` for
 * goods, which would move under the finger each time.
 */
export function useOthersPaid(reload: () => unknown, looks = 5) {
  const key = use(NavigationRouteContext)?.key;
  const [left, setLeft] = useState(() => (hasJustPaid() ? looks : 0));
  const ask = useEffectEvent(reload);
  useEffect(
    () =>
      watchOthers(key, () => {
        setLeft(looks);
        ask();
      }),
    [key, looks],
  );
  const [isAppInFront, isInFront] = [useAppInFront(), useInFront()];
  const isWatched = isAppInFront && isInFront && left > 0;
  useEffect(() => {
    if (!isWatched) return;
    const timer = setTimeout(async () => {
      await ask();
      setLeft(left - 1);
    }, pause);
    return () => clearTimeout(timer);
  }, [isWatched, left]);
}
