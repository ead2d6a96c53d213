import { eventWithUserId } from '@/core/analytics';
import { closePage, frontPage, goPage, isInFront, openPage, swapPage } from '@/core/navigation/navigation';
import { succeed } from '@/core/request/succeed';
import { cancelIdentityOrderAction } from '@/features/identifyOrders/api';
import { askUser } from '@/ui/dialog/askUser';
import { submitAuthenOrder } from '../api';
import { isOnline } from '../price';
import { type Checkout, type OrderKind, showResult } from './kind';

const listParams = ({ choice }: Checkout) => ({ index: 0, orderstatus: 1, tabIndex: choice.isTraced ? 2 : 1 }) as const;

const openOrders = (checkout: Checkout) =>
  openPage(checkout.page, 'CombineListView', { ...listParams(checkout), from: 'IdentificationConfirmView' });

/** A judgement by photos: the photo screen has made the order, and a wallet may pay for a guarantee. */
export const photoOrder: OrderKind = {
  find: ({ data }) => ({ no: data?.order_jd?.order_num ?? '', id: data?.id ?? 0 }),

  async charge({ order, choice: { payway, insurance_pay_type, currentItem } }, charge) {
    const reply = await charge(
      submitAuthenOrder({
        order_num: order.no,
        pay_type: isOnline(payway) ? insurance_pay_type : payway,
        ...(currentItem && { insured_amount: currentItem.insured_amount * 100, insurance_pay_type }),
      }),
    );
    if (!reply) return;
    eventWithUserId('Identification.ImageIdentification.ConfirmPay');
    return { way: isOnline(payway) || currentItem ? insurance_pay_type : undefined, body: reply.data?.body };
  },

  show({ page, params, order }) {
    // The checkout was opened from the order's detail, which loads anew when it is in front again.
    if (params.from) closePage(page);
    else swapPage(page, 'IdentificationResultView', { order_num: order.no });
  },
  showPaid(checkout) {
    if (!isInFront(checkout.page)) return photoOrder.show(checkout);
    goPage('Tabbar', { screen: 'Mine' });
    openPage(frontPage(), 'CombineListView', listParams(checkout));
    openPage(frontPage(), 'IdentificationResultView', { order_num: checkout.order.no });
  },
  showUnpaid: openOrders,

  cancel(checkout, submit) {
    askUser({
      title: '取消订单',
      content: '取消后需要重新提交鉴定图片，确定取消吗？',
      cancelText: '暂不取消',
      handleConfirm: () =>
        submit(async () => {
          if (await succeed(cancelIdentityOrderAction({ order_num: checkout.order.no }))) showResult(checkout, false);
        }),
    });
    return false;
  },
  leave: (checkout) => (checkout.params.from ? closePage(checkout.page) : openOrders(checkout)),
};
