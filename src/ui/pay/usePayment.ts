import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useState } from 'react';
import type { PageRef } from '@/core/navigation/routes';
import { useLatest } from '../useLatest';
import { makePayment, type PaymentHandlers, type PaymentState, watchOthers } from './makePayment';

/** Lets a screen pay and guards its way back; calls the handlers as they stand when the outcome comes. */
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
  // A swipe can't be held back.
  useEffect(() => {
    if (state.isBusy) navigation?.setOptions({ gestureEnabled: false });
  }, [navigation, state.isBusy]);

  const { submit, charge, pay, holdsBack } = payment;
  return { ...state, submit, charge, pay, holdsBack };
}

/** For a screen that shows an order without paying it: a wallet may speak when the checkout has long closed. */
export function useOthersPaid(reload: () => unknown) {
  const key = use(NavigationRouteContext)?.key;
  const onOthersPaid = useEffectEvent(reload);
  useEffect(() => watchOthers(key, () => onOthersPaid()), [key]);
}
