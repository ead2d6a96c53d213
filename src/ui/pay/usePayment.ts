import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useState } from 'react';
import type { PageRef } from '@/core/navigation/routes';
import { dropEntries, usePageKey } from '../form/entries';
import { useLatest } from '../useLatest';
import { makePayment, type PaymentHandlers, type PaymentState, watchOthers } from './makePayment';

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
  // Preventing the removal doesn't stop a swipe on iOS, so there are no more swipes once a payment has begun.
  useEffect(() => {
    if (state.isBusy) navigation?.setOptions({ gestureEnabled: false });
  }, [navigation, state.isBusy]);

  const { submit, charge, pay, holdsBack } = payment;
  return { ...state, submit, charge, pay, holdsBack };
}

/** For a screen that shows an order without paying it: the wallet may report after the checkout has closed. */
export function useOthersPaid(reload: () => unknown) {
  const key = use(NavigationRouteContext)?.key;
  const onOthersPaid = useEffectEvent(reload);
  useEffect(() => watchOthers(key, () => onOthersPaid()), [key]);
}
