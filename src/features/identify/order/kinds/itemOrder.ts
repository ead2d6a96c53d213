import { eventWithUserId } from '@/core/analytics';
import { closePage, swapPage } from '@/core/navigation/navigation';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { createRealIdentityOrder, payForRealIdentityOrder } from '../api';
import { isOnline } from '../price';
import type { IdentificationConfirmParams } from '../types';
import { categoryIdOf } from '../useTerms';
import { type Order, type OrderKind, showResult } from './kind';

const listing = 1;

async function make(order: Order, params: IdentificationConfirmParams) {
  const { type = listing, zj_c_id, zj_b_id, brand } = params;
  const reply = await succeed(
    createRealIdentityOrder({
      type,
      category_id: categoryIdOf(params),
      b_id: brand?.id ?? 0,
      ...(type === listing && { zj_c_id, zj_b_id }),
    }).catch((failure: unknown) => {
      if (failure instanceof Error) order.mayExist = true;
      throw failure;
    }),
  );
  if (reply?.data?.id) Object.assign(order, { no: reply.data.order_no, id: reply.data.id });
}

/** An item that is sent in, for a CCIC listing or a judgement: the checkout makes the order. */
export const itemOrder: OrderKind = {
  find: ({ orderNo = '', orderId = 0 }) => ({ no: orderNo, id: orderId }),

  async charge({ params, order, choice: { payway } }, charge) {
    eventWithUserId(`Identification.${params.type === listing ? 'CI' : 'RealIdentification'}.ConfirmPay`);
    if (!order.id) await make(order, params);
    if (!order.id) return;
    const reply = await charge(payForRealIdentityOrder({ id: order.id, pay_type: payway }));
    return reply && { way: isOnline(payway) ? payway : undefined, body: reply.data?.body };
  },

  show({ page, params, order }) {
    // The checkout was opened from the order's detail, which loads anew when it is in front again.
    if (params.orderId) closePage(page);
    else swapPage(page, 'RealIdentificationDetailView', { order_id: order.id });
  },
  showPaid: (checkout) => showResult(checkout, true),
  showUnpaid: (checkout) => itemOrder.show(checkout),

  cancel(checkout) {
    const { page, order } = checkout;
    if (order.id) return true;
    if (order.mayExist) {
      ToastBox.show('订单可能已生成，请在订单列表中取消');
      swapPage(page, 'CombineListView', { index: 1, orderstatus: 1 });
    } else {
      showResult(checkout, false);
    }
    return false;
  },
};
