import { useRef, useState } from 'react';
import { swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { isOk, untoldText } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { tellOpen } from '@/ui/pay/makePayment';
import { tellRefused, tellUnpaid } from '@/ui/pay/orderQuestions';
import { walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import type { PlacedOrder } from '../types';

/** Places one course order and has it paid; what stays unpaid is found on the tab `tab` of the lessons hub. */
export function useCheckout(tab: number, showResult: (order_num: string) => void) {
  const page = usePage();
  const order = useRef('');
  const [payType, setPayType] = useState(1);
  const showOrder = () => swapPage(page, 'MyLesson', { tab });
  const { submit, pay, isBusy, isUnsure } = usePayment(page, {
    onlyFocused: true,
    onPaid: () => showResult(order.current),
    onUnpaid: () => tellUnpaid(showOrder),
    showOrder,
  });

  // A lost answer needs no care here: the server refuses a second order while the first is unpaid.
  const place = (create: (pay_type: number) => Promise<Reply<PlacedOrder>>) =>
    submit(async () => {
      const outcome = await create(payType).catch((refusal: unknown) => refusal);
      if (tellRefused((outcome as Reply<unknown>)?.code, showOrder)) return;
      if (!isOk(outcome)) return untoldText(outcome) && ToastBox.show(untoldText(outcome));
      const placed = outcome.data as PlacedOrder | null;
      order.current = placed?.order_num ?? '';
      if (placed?.is_paid) return showResult(order.current);
      const body = placed?.payment?.body;
      const paid = { kind: 'course', id: order.current } as const;
      if (body || !order.current) return pay({ order: paid, way: walletOf(payType), body });
      // The order exists without a payment: it may have cost nothing, which the list of orders shows.
      tellOpen();
      showOrder();
    });

  return { payType, setPayType, place, isBusy, isUnsure };
}
