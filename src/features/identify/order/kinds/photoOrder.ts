/*
 * Carries an order by photos through the checkout: reads its terms, has it charged or cancelled,
 * and chooses the page that follows. `useTerms` calls `askTerms`, while `useCheckout` calls the
 * other steps with a `Checkout` that holds the page, params, choice and order. The order number
 * found in the params identifies the order in every request. What `charge` returns decides whether
 * a wallet opens next or `showPaid` follows at once.
 */
import { eventWithUserId } from '@/core/analytics';
import { type IdentPayType, identPayTypes } from '@/core/codes/identification';
import { closePage, frontPage, goPage, isInFront, openPage, swapPage } from '@/core/navigation/navigation';
import { isHollow, isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { cancelIdentityOrderAction } from '@/features/identifyOrders/api';
import { askUser } from '@/ui/dialog/askUser';
import { unlessPaying } from '@/ui/pay/earlierPayments';
import { getImageIdentityMetalInfo, submitAuthenOrder } from '../api';
import { byCard, byPoints } from '../payCards';
import { isOnline } from '../price';
import type { IdentificationConfirmParams, Terms } from '../types';
import { type Checkout, type OrderKind, showResult } from './kind';

const listParams = ({ choice }: Checkout) => ({ index: 0, orderstatus: 1, tabIndex: choice.isTraced ? 2 : 1 }) as const;

const openOrders = (checkout: Checkout) =>
  openPage(checkout.page, 'CombineListView', { ...listParams(checkout), from: 'IdentificationConfirmView' });

async function askTerms({ data: order, order_source }: IdentificationConfirmParams): Promise<Terms | undefined> {
  if (!order?.order_jd) return undefined;
  const reply = await getImageIdentityMetalInfo({ order_num: order.order_jd.order_num });
  if (!isOk(reply) || isHollow(reply.data)) return undefined;
  const { data } = reply;
  const originCode = data.trace_info?.serial_string;
  // The first way that suits wins, so the order of the rows is the preference. With no listing
  // code, no usable free count and 2 cards where 1 is needed, the card is chosen. WeChat suits
  // unconditionally and stays last, so `payway` is set whenever terms come back.
  const ways: [IdentPayType, unknown][] = [
    [identPayTypes.listingTag, originCode],
    [identPayTypes.freeCount, data.erp_ident_card_num && order_source === 2],
    [identPayTypes.card, data.ident_card_num >= data.card_num],
    [identPayTypes.points, data.avail_point >= data.use_point],
    [identPayTypes.wechat, true],
  ];
  return {
    price: data.appraisal,
    cardneeded: data.card_num,
    cardnum: data.ident_card_num,
    scoreneeded: data.use_point,
    scoreavailable: data.avail_point,
    erp_ident_card_num: data.erp_ident_card_num,
    disPrice: data.price - data.member_price,
    originCode,
    payway: ways.find(([, suits]) => suits)?.[0],
  };
}

/** A judgement by photos: the photo screen has made the order, and a wallet may pay for a guarantee. */
export const photoOrder: OrderKind = {
  askTerms,
  payCards: (terms, isTraced) => [
    { payway: identPayTypes.wechat, title: '在线支付', needed: terms.price / 100 },
    byCard(terms),
    byPoints(terms),
    ...(isTraced ? [{ payway: identPayTypes.listingTag, title: 'Quor挂牌', needed: 1, unit: '张' }] : []),
  ],
  find: ({ data }) => ({ no: data?.order_jd?.order_num ?? '', id: data?.id ?? 0 }),
  paidOrder: ({ no }) => ({ kind: 'photos', id: no }),

  // Returns undefined when no reply came, so nothing follows. For a wallet, `pay_type` carries
  // `insurance_pay_type`. A guarantee of 2000 yuan is sent as 200000 fen.
  async charge({ order, choice: { payway, insurance_pay_type, currentItem } }, charge) {
    const ask = () =>
      submitAuthenOrder({
        order_num: order.no,
        pay_type: isOnline(payway) ? insurance_pay_type : payway,
        ...(currentItem && { insured_amount: currentItem.insured_amount * 100, insurance_pay_type }),
      });
    const reply = await charge(ask, isOnline(payway));
    if (!reply) return;
    eventWithUserId('Identification.ImageIdentification.ConfirmPay');
    // `way` is left out when a card, points or the like cover the fee and there is no guarantee;
    // `useCheckout` then opens no wallet. A card with a guarantee still needs one for the
    // guarantee's fee.
    return { way: isOnline(payway) || currentItem ? insurance_pay_type : undefined, body: reply.data?.body };
  },

  show({ page, params, order }) {
    // The checkout was opened from the order's detail, which loads anew when it is in front again.
    if (params.from) closePage(page);
    else swapPage(page, 'IdentificationResultView', { order_num: order.no });
  },
  showPaid(checkout) {
    // The calls below build on whatever is in front, so they run only while the checkout is. They
    // stack the list and then the result above the tab page; `frontPage()` is read anew because
    // each step changes it.
    if (!isInFront(checkout.page)) return photoOrder.show(checkout);
    goPage('Tabbar', { screen: 'Mine' });
    openPage(frontPage(), 'CombineListView', listParams(checkout));
    openPage(frontPage(), 'IdentificationResultView', { order_num: checkout.order.no });
  },
  showUnpaid: openOrders,

  cancel(checkout, submit) {
    const show = () => photoOrder.show(checkout);
    unlessPaying(photoOrder.paidOrder(checkout.order), show, () =>
      askUser({
        title: '取消订单',
        content: '取消后需要重新提交鉴定图片，确定取消吗？',
        cancelText: '暂不取消',
        handleConfirm: () =>
          submit(async () => {
            // A failed cancellation shows no result and leaves the checkout where it is.
            if (await succeed(cancelIdentityOrderAction({ order_num: checkout.order.no }))) showResult(checkout, false);
          }),
      }),
    );
    // Tells `cancelAction` not to ask for a reason, since the dialog above is the whole question.
    return false;
  },
  leave: (checkout) => (checkout.params.from ? closePage(checkout.page) : openOrders(checkout)),
};
