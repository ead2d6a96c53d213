import { useEffect, useState } from 'react';
import type { PageRef } from '@/core/navigation/routes';
import { useLatest } from '../useLatest';
import { makePayment, type PaymentHandlers } from './makePayment';

/** Lets a screen pay: returns `pay`, and calls the handlers as they stand when the outcome comes. */
export function usePayment(page: PageRef, handlers: PaymentHandlers) {
  const latest = useLatest(handlers);
  const [payment] = useState(() => makePayment(page, () => latest.current));
  useEffect(() => payment.listen(), [payment]);
  return payment.pay;
}
