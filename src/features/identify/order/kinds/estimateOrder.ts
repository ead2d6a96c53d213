import { eventWithUserId } from '@/core/analytics';
import { emit } from '@/core/emitter';
import { swapPage } from '@/core/navigation/navigation';
import { succeed } from '@/core/request/succeed';
import { submitPriceEstimateOrder } from '@/features/estimates/api';
import { payForPriceEstimateOrder } from '../api';
import type { OrderKind } from './kind';

/** A price estimate: the checkout makes the order of what the form has gathered, and only cards pay it. */
export const estimateOrder: OrderKind = {
  find: ({ orderNo = '', orderId = 0 }) => ({ no: orderNo, id: orderId }),

  async charge({ params, order }, charge) {
    eventWithUserId('FillEstimateInfo.ConfirmPay');
    if (!order.no) {
      const reply = await succeed(submitPriceEstimateOrder(params.submitparam ?? {}));
      if (!reply?.data?.order_num) return;
      Object.assign(order, { no: reply.data.order_num, id: reply.data.order_id });
    }
    return (await charge(payForPriceEstimateOrder({ order_num: order.no, pay_type: 3 }))) && {};
  },

  show({ page, params: { toDetail = false, isAOrder = false }, order }) {
    swapPage(page, 'PriceEstimateResultView', { orderNum: order.id, toDetail, isAOrder });
  },
  showPaid(checkout) {
    emit('estimatePaid');
    estimateOrder.show(checkout);
  },
};
