/*
 * Turns the steps of an `OrderKind` into the actions of the confirmation screen: submit, cancel
 * and go back. Each action passes the kind a fresh `Checkout` built from the current choice and
 * the one order kept in a ref. `usePayment` supplies the locking, the charge and the wallet, and
 * calls back into the kind when a payment ends.
 */
import { useRef } from 'react';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { cancelRealOrder } from '@/features/identifyOrders/api';
import { unlessPaying } from '@/ui/pay/earlierPayments';
import { walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import type { Checkout, Choice, OrderKind } from './kinds/kind';
import type { IdentificationConfirmParams } from './types';

/** Has an order charged once, and leads on; also cancels it and leaves the screen. */
export function useCheckout(kind: OrderKind, params: IdentificationConfirmParams, choice: Choice) {
  const page = usePage();
  // Keeps the first result of `find` across renders, so a number that a kind writes into this
  // object while charging is still there for later steps.
  const order = useRef(kind.find(params));
  const checkout = (): Checkout => ({ page, params, choice, order: order.current });

  const { isBusy, isUnsure, submit, charge, pay, holdsBack } = usePayment(page, {
    showOrder: () => kind.show(checkout()),
    onlyFocused: true,
    onPaid: () => kind.showPaid(checkout()),
    onUnpaid() {
      ToastBox.show('用户取消支付');
      kind.showUnpaid?.(checkout());
    },
  });

  return {
    submitting: isBusy,
    isUnsure,

    submitAction: () =>
      submit(async () => {
        // A function, so that the order is read when it is needed and not before the kind has had
        // a chance to create it.
        const paid = () => kind.paidOrder(order.current);
        // Three outcomes: no bill ends here, a bill with a way opens that wallet, and a bill
        // without one is already settled.
        const bill = await kind.charge(checkout(), (ask, isBill) => charge(paid(), ask, isBill));
        if (bill?.way) await pay({ order: paid(), way: walletOf(bill.way), body: bill.body });
        else if (bill) kind.showPaid(checkout());
      }),

    /** True: first ask for the reason. */
    cancelAction: () => !holdsBack() && Boolean(kind.cancel?.(checkout(), submit)),

    cancelAPIAction: (cancel_reason: string) =>
      unlessPaying(
        kind.paidOrder(order.current),
        () => kind.show(checkout()),
        () =>
          submit(async () => {
            if (await succeed(cancelRealOrder({ id: order.current.id, cancel_reason }))) closePage(page);
          }),
      ),

    backAction() {
      // While the payment holds the user back, neither the kind's own exit nor closing the page
      // happens.
      if (holdsBack()) return;
      if (kind.leave) kind.leave(checkout());
      else closePage(page);
    },
  };
}
