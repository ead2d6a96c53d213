import { replyCodes } from '@/core/request/codes';
import { ColorPalette } from '../colors';
import { askUser, type Question } from '../dialog/askUser';

const warning = { hideCancel: true, confirmColor: ColorPalette.color_FF7F09 };

const unpaid = { ...warning, title: '支付失败', content: '支付未成功，请前往待支付订单重新支付' };
const refusals: Record<number, Omit<Question, 'handleConfirm'>> = {
  [replyCodes.unpaidOrder]: {
    title: '提示',
    content: '您有一笔待支付订单，请处理后再进行购买～',
    confirmColor: ColorPalette.color_blue,
  },
  [replyCodes.stockChanged]: { ...warning, title: '下单失败', content: '商品库存发生变化，请重新下单' },
};

const offerOrders = (question: Omit<Question, 'handleConfirm'>, showOrders: () => void) =>
  askUser({ ...question, confirmText: '查看订单', handleConfirm: showOrders });

/** Says that an order wasn't paid at its checkout, and leads to the list where it waits. */
export const tellUnpaid = (showOrders: () => void) => offerOrders(unpaid, showOrders);

/** Says why a checkout got no order, if the code is one that the list of orders explains; else false. */
export function tellRefused(code: number | undefined, showOrders: () => void) {
  const refusal = refusals[code ?? 0];
  if (refusal) offerOrders(refusal, showOrders);
  return refusal !== undefined;
}
