import { useRef } from 'react';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { cancelRealOrder } from '@/features/identifyOrders/api';
import { walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import type { IdentifyOrderType } from '../types';
import { estimateOrder } from './kinds/estimateOrder';
import { itemOrder } from './kinds/itemOrder';
import type { Checkout, Choice, OrderKind } from './kinds/kind';
import { photoOrder } from './kinds/photoOrder';
import type { IdentificationConfirmParams } from './types';

const kinds: Record<IdentifyOrderType, OrderKind> = { 0: photoOrder, 1: itemOrder, 2: itemOrder, 4: estimateOrder };

/** Has an order charged once, and leads on; also cancels it and leaves the screen. */
export function useCheckout(params: IdentificationConfirmParams, choice: Choice) {
  const kind = kinds[params.type ?? 0];
  const page = usePage();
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
        const bill = await kind.charge(checkout(), charge);
        if (bill?.way) await pay({ way: walletOf(bill.way), body: bill.body });
        else if (bill) kind.showPaid(checkout());
      }),

    /** True: first ask for the reason. */
    cancelAction: () => !holdsBack() && Boolean(kind.cancel?.(checkout(), submit)),

    cancelAPIAction: (cancel_reason: string) =>
      submit(async () => {
        if (await succeed(cancelRealOrder({ id: order.current.id, cancel_reason }))) closePage(page);
      }),

    backAction() {
      if (holdsBack()) return;
      if (kind.leave) kind.leave(checkout());
      else closePage(page);
    },
  };
}
