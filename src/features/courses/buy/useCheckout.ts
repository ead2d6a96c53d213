import { useRef, useState } from 'react';
import { swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { replyCodes } from '@/core/request/codes';
import type { Reply } from '@/core/request/endpoint';
import { isOk, untoldText } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { ColorPalette } from '@/ui/colors';
import { askUser, type Question } from '@/ui/dialog/askUser';
import { tellOpen } from '@/ui/pay/makePayment';
import { walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import type { PlacedOrder } from '../types';

const refusals: Record<number, Omit<Question, 'handleConfirm'>> = {
  [replyCodes.unpaidOrder]: {
    title: '提示',
    content: '您有一笔待支付订单，请处理后再进行购买～',
    confirmColor: ColorPalette.color_blue,
  },
  [replyCodes.stockChanged]: { title: '下单失败', content: '商品库存发生变化，请重新下单', hideCancel: true },
};

/** Places one course order and has it paid; what stays unpaid is found on the tab `tab` of the lessons hub. */
export function useCheckout(tab: number, showResult: (order_num: string) => void) {
  const page = usePage();
  const order = useRef('');
  const [payType, setPayType] = useState(1);
  const showOrder = () => swapPage(page, 'MyLesson', { tab });
  const offerOrder = (question: Omit<Question, 'handleConfirm'>) =>
    askUser({
      confirmText: '查看订单',
      confirmColor: ColorPalette.color_FF7F09,
      ...question,
      handleConfirm: showOrder,
    });
  const { submit, pay, isBusy, isUnsure } = usePayment(page, {
    onlyFocused: true,
    onPaid: () => showResult(order.current),
    onUnpaid: () =>
      offerOrder({ title: '支付失败', content: '支付未成功，请前往待支付订单重新支付', hideCancel: true }),
    showOrder,
  });

  // A lost answer needs no care here: the server refuses a second order while the first is unpaid.
  const place = (create: (pay_type: number) => Promise<Reply<PlacedOrder>>) =>
    submit(async () => {
      const outcome = await create(payType).catch((refusal: unknown) => refusal);
      const refusal = refusals[(outcome as Reply<unknown>)?.code ?? 0];
      if (refusal) return offerOrder(refusal);
      if (!isOk(outcome)) return untoldText(outcome) && ToastBox.show(untoldText(outcome));
      const placed = outcome.data as PlacedOrder | null;
      order.current = placed?.order_num ?? '';
      if (placed?.is_paid) return showResult(order.current);
      const body = placed?.payment?.body;
      if (body || !order.current) return pay({ way: walletOf(payType), body });
      // The order exists without a payment: it may have cost nothing, which the list of orders shows.
      tellOpen();
      showOrder();
    });

  return { payType, setPayType, place, isBusy, isUnsure };
}
