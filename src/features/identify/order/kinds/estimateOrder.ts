/*
 * Takes a price estimate through the checkout, paid with cards alone. Charging first submits the
 * form's data if there is no order number yet, and writes the number and id into the shared order
 * record. A later attempt finds them there and charges the same order.
 */
import { eventWithUserId } from '@/core/analytics';
import { identPayTypes } from '@/core/codes/identification';
import { emit } from '@/core/emitter';
import { swapPage } from '@/core/navigation/navigation';
import { isHollow, isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { getPriceEstimatePayInfo, submitPriceEstimateOrder } from '@/features/estimates/api';
import { payForPriceEstimateOrder } from '../api';
import { byCard } from '../payCards';
import type { Terms } from '../types';
import type { OrderKind } from './kind';

/**
 * A failed or hollow reply gives undefined, which means unknown terms, not free ones. Price and
 * points are 0 since cards are the only way to pay.
 */
async function askTerms(): Promise<Terms | undefined> {
  const reply = await getPriceEstimatePayInfo();
  if (!isOk(reply) || isHollow(reply.data)) return undefined;
  const { card_num, valuation_card_num } = reply.data;
  return { price: 0, cardneeded: card_num, cardnum: valuation_card_num, scoreneeded: 0, scoreavailable: 0 };
}

/** A price estimate: the checkout makes the order of what the form has gathered, and only cards pay it. */
export const estimateOrder: OrderKind = {
  askTerms,
  payCards: (terms) => [byCard(terms, '估价卡')],
  find: ({ orderNo = '', orderId = 0 }) => ({ no: orderNo, id: orderId }),
  paidOrder: ({ no }) => ({ kind: 'estimate', id: no }),

  async charge({ params, order }, charge) {
    eventWithUserId('FillEstimateInfo.ConfirmPay');
    // Without a number in the reply the method ends before anything is charged.
    if (!order.no) {
      const reply = await succeed(submitPriceEstimateOrder(params.submitparam ?? {}));
      if (!reply?.data?.order_num) return;
      Object.assign(order, { no: reply.data.order_num, id: reply.data.order_id });
    }
    // A successful charge becomes an empty object: paid, with no wallet to open. A failed one
    // stays falsy.
    return (await charge(() => payForPriceEstimateOrder({ order_num: order.no, pay_type: identPayTypes.card }))) && {};
  },

  show({ page, params: { toDetail = false, isAOrder = false }, order }) {
    swapPage(page, 'PriceEstimateResultView', { orderNum: order.id, toDetail, isAOrder });
  },
  // The event goes out before the checkout is swapped for the result.
  showPaid(checkout) {
    emit('estimatePaid');
    estimateOrder.show(checkout);
  },
};
