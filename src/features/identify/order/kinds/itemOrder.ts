/*
 * Takes an item to be sent in through the checkout, paid with cards, points or a wallet. The order
 * is made at the first charge and its number and id are kept in the shared record, so further
 * attempts charge the same one. That record also decides what cancelling does.
 */
import { eventWithUserId } from '@/core/analytics';
import { identKinds } from '@/core/codes/identification';
import { closePage, swapPage } from '@/core/navigation/navigation';
import { isHollow, isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { createRealIdentityOrder, getRealIdentityMetaInfo, payForRealIdentityOrder } from '../api';
import { byCard, byPoints } from '../payCards';
import { isOnline } from '../price';
import type { IdentificationConfirmParams, Terms } from '../types';
import { type Order, type OrderKind, showResult } from './kind';

const { listing } = identKinds;

/**
 * Returns undefined when the reply failed or is hollow, so the caller can tell a missing price
 * from a price of 0.
 */
async function askTerms({ type = listing }: IdentificationConfirmParams): Promise<Terms | undefined> {
  const reply = await getRealIdentityMetaInfo({ type });
  if (!isOk(reply) || isHollow(reply.data)) return undefined;
  const { payment_paid, card_num, all_card_num, payment_points, avail_point } = reply.data;
  return {
    price: payment_paid,
    cardneeded: card_num,
    cardnum: all_card_num,
    scoreneeded: payment_points,
    scoreavailable: avail_point,
  };
}

/**
 * Fills in the given order and returns nothing; the caller checks order.id to see whether it
 * worked. The brand's category wins unless it is missing or 0, in which case category_id is sent.
 */
async function make(
  order: Order,
  { type = listing, zj_c_id, zj_b_id, brand, category_id = 0 }: IdentificationConfirmParams,
) {
  const reply = await succeed(
    createRealIdentityOrder({
      type,
      category_id: brand?.category_id || category_id,
      b_id: brand?.id ?? 0,
      ...(type === listing && { zj_c_id, zj_b_id }),
    }).catch((failure: unknown) => {
      // A thrown Error leaves open whether the server made the order, so this is noted for cancel.
      // The failure is thrown on for succeed to handle.
      if (failure instanceof Error) order.mayExist = true;
      throw failure;
    }),
  );
  if (reply?.data?.id) Object.assign(order, { no: reply.data.order_no, id: reply.data.id });
}

/** An item that is sent in, for a CCIC listing or a judgement: the checkout makes the order. */
export const itemOrder: OrderKind = {
  askTerms,
  payCards: (terms) => [byCard(terms), byPoints(terms)],
  find: ({ orderNo = '', orderId = 0 }) => ({ no: orderNo, id: orderId }),
  paidOrder: ({ id }) => ({ kind: 'item', id }),

  async charge({ params, order, choice: { payway } }, charge) {
    eventWithUserId(`Identification.${params.type === listing ? 'CI' : 'RealIdentification'}.ConfirmPay`);
    if (!order.id) await make(order, params);
    // The id is still 0 when making the order failed, and then nothing is charged.
    if (!order.id) return;
    const ask = () => payForRealIdentityOrder({ id: order.id, pay_type: payway });
    const reply = await charge(ask, isOnline(payway));
    // `way` is set only for online payment; cards and points are settled by the charge itself.
    return reply && { way: isOnline(payway) ? payway : undefined, body: reply.data?.body };
  },

  show({ page, params, order }) {
    // The checkout was opened from the order's detail, which loads anew when it is in front again.
    if (params.orderId) closePage(page);
    else swapPage(page, 'RealIdentificationDetailView', { order_id: order.id });
  },
  showPaid: (checkout) => showResult(checkout, true),
  showUnpaid: (checkout) => itemOrder.show(checkout),

  // With an id there is something to cancel, so the reason is asked for. Without one the user is
  // led on from here: to the order list if the order may exist, otherwise to the unpaid result.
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
