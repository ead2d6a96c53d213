import dayjs from 'dayjs';
import { digestOf, doubtsAbout, type KeptDoubt, raiseDoubt, settleDoubt } from '@/core/doubts';
import { askUser } from '../dialog/askUser';
import { colors } from '../theme';

/**
 * What is paid. `status` is the one in which it is due, for orders that are paid twice, or can be cancelled once they
 * are paid.
 */
export interface PaidOrder {
  kind: 'care' | 'course' | 'estimate' | 'exhibition' | 'item' | 'photos' | 'test' | 'trade';
  id: number | string;
  status?: number;
}

const placeOf = ({ kind, id }: PaidOrder) => `${kind} ${id}`;

/**
 * Notes that a payment of the order may arrive from now on, also when the app is closed meanwhile. The note ends with
 * `settleDoubt` when the payment was refused, and is no longer heeded once the order has another status.
 */
export const notePayment = (order: PaidOrder) => raiseDoubt(placeOf(order), order.status, 'user');

export async function earlierPayments(order: PaidOrder) {
  // Phones may still hold notes of staff that were kept by shop.
  const notes = await Promise.all([doubtsAbout(placeOf(order)), doubtsAbout(placeOf(order), 'user')]);
  return notes.flat().filter(({ form }) => form === digestOf(order.status));
}

/** Asks the user to look at the order first, as these payments may still arrive. `goOn` runs once they have. */
export const askToLook = (payments: KeptDoubt[], showOrder: () => unknown, goOn: () => unknown) =>
  askUser({
    title: '提示',
    content: `${dayjs(payments.at(-1)?.since).format('M月D日 HH:mm')} 的支付可能已成功\n请先查看订单，以免重复付款或误取消`,
    confirmText: '已查看，继续',
    confirmColor: colors.accent,
    handleConfirm() {
      payments.forEach(settleDoubt);
      goOn();
    },
    otherText: '查看订单',
    handleOther: showOrder,
  });

/** For what ends an order or pays it by other means than `usePayment`: cancelling, a bank transfer. */
export async function unlessPaying(order: PaidOrder, showOrder: () => unknown, goOn: () => unknown) {
  const payments = await earlierPayments(order);
  return payments.length > 0 ? askToLook(payments, showOrder, goOn) : goOn();
}
