import { useRef } from 'react';
import { eventWithUserId } from '@/core/analytics';
import { emit } from '@/core/emitter';
import { closePage, frontPage, goPage, isInFront, openPage, swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { submitPriceEstimateOrder } from '@/features/estimates/api';
import { cancelIdentityOrderAction, cancelRealOrder } from '@/features/identifyOrders/api';
import { askUser } from '@/ui/dialog/askUser';
import type { PayBody } from '@/ui/pay/makePayment';
import { walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import type { IdentifyOrderType, IdentPayType } from '../types';
import { createRealIdentityOrder, payForPriceEstimateOrder, payForRealIdentityOrder, submitAuthenOrder } from './api';
import type { GuaranteeTier } from './guarantee';
import { isOnline } from './price';
import type { IdentificationConfirmParams } from './types';
import { categoryIdOf } from './useTerms';

interface Choice {
  payway: IdentPayType;
  /** What a wallet pays for an order by photos goes through this one: 1 WeChat Pay, 2 Alipay. */
  insurance_pay_type: IdentPayType;
  currentItem?: GuaranteeTier;
  /** Is the item traced by a listing code? */
  isTraced: boolean;
}

const noOrder = -1;

/** Creates the order where there is none yet, charges it once, and leads on; also cancels it and leaves the screen. */
export function useCheckout(params: IdentificationConfirmParams, choice: Choice) {
  const { type = 0, data, from, isAOrder = false, toDetail = false } = params;
  const { payway, insurance_pay_type, currentItem, isTraced } = choice;
  const page = usePage();
  const order = useRef({
    no: (type === 0 ? data?.order_jd?.order_num : params.orderNo) ?? '',
    id: (type === 0 ? data?.id : params.orderId) ?? noOrder,
  });
  /** The answer to making the order got lost: it may be there, under an id that only the list knows. */
  const mayExist = useRef(false);

  const listParams = { index: 0, orderstatus: 1, tabIndex: isTraced ? 2 : 1 } as const;
  const openOrders = () => openPage(page, 'CombineListView', { ...listParams, from: 'IdentificationConfirmView' });

  const showResult = (payed: boolean) => {
    const { no: order_num, id: order_id } = order.current;
    swapPage(page, 'IdentificationPayDoneView', { ...params, type, order_num, order_id, payed });
  };

  const showOrder = () => {
    const { id, no } = order.current;
    if (type === 4) swapPage(page, 'PriceEstimateResultView', { orderNum: id, toDetail, isAOrder });
    // Opened from the order, which loads anew when it is in front again.
    else if (from || params.orderId) closePage(page);
    else if (type === 0) swapPage(page, 'IdentificationResultView', { order_num: no });
    else swapPage(page, 'RealIdentificationDetailView', { order_id: id });
  };

  function paySuccess() {
    if (type === 4) {
      emit('estimatePaid');
      showOrder();
    } else if (type !== 0) {
      showResult(true);
    } else if (isInFront(page)) {
      goPage('Tabbar', { screen: 'Mine' });
      openPage(frontPage(), 'CombineListView', listParams);
      openPage(frontPage(), 'IdentificationResultView', { order_num: order.current.no });
    } else {
      showOrder();
    }
  }

  const { isBusy, isUnsure, submit, charge, pay, holdsBack } = usePayment(page, {
    showOrder,
    onlyFocused: true,
    onPaid: paySuccess,
    onUnpaid() {
      ToastBox.show('用户取消支付');
      if (type === 0) openOrders();
      else if (type !== 4) showOrder();
    },
  });
  const handOver = (way: IdentPayType, body: PayBody | undefined) => pay({ way: walletOf(way), body });

  async function submitImageIdentityOrderAction() {
    const reply = await charge(
      submitAuthenOrder({
        order_num: order.current.no,
        pay_type: isOnline(payway) ? insurance_pay_type : payway,
        ...(currentItem && { insured_amount: currentItem.insured_amount * 100, insurance_pay_type }),
      }),
    );
    if (!reply) return;
    eventWithUserId('Identification.ImageIdentification.ConfirmPay');
    if (isOnline(payway) || currentItem) await handOver(insurance_pay_type, reply.data?.body);
    else paySuccess();
  }

  async function createRealOrder() {
    const { zj_c_id, zj_b_id, brand } = params;
    const reply = await succeed(
      createRealIdentityOrder({
        type,
        category_id: categoryIdOf(params),
        b_id: brand?.id ?? 0,
        ...(type === 1 && { zj_c_id, zj_b_id }),
      }).catch((failure: unknown) => {
        if (failure instanceof Error) mayExist.current = true;
        throw failure;
      }),
    );
    if (reply?.data?.id) order.current = { no: reply.data.order_no, id: reply.data.id };
  }

  async function submitRealIdentityOrder() {
    if (order.current.id === noOrder) await createRealOrder();
    const { id } = order.current;
    if (id === noOrder) return;
    const reply = await charge(payForRealIdentityOrder({ id, pay_type: payway }));
    if (!reply) return;
    if (isOnline(payway)) await handOver(payway, reply.data?.body);
    else paySuccess();
  }

  async function submitPriceEstimateAction() {
    if (!order.current.no) {
      const reply = await succeed(submitPriceEstimateOrder(params.submitparam ?? {}));
      if (!reply?.data?.order_num) return;
      order.current = { no: reply.data.order_num, id: reply.data.order_id };
    }
    if (await charge(payForPriceEstimateOrder({ order_num: order.current.no, pay_type: 3 }))) paySuccess();
  }

  const submissions: Record<IdentifyOrderType, { event?: string; send: () => Promise<void> }> = {
    0: { send: submitImageIdentityOrderAction },
    1: { event: 'Identification.CI.ConfirmPay', send: submitRealIdentityOrder },
    2: { event: 'Identification.RealIdentification.ConfirmPay', send: submitRealIdentityOrder },
    4: { event: 'FillEstimateInfo.ConfirmPay', send: submitPriceEstimateAction },
  };

  return {
    submitting: isBusy,
    isUnsure,

    submitAction: () =>
      submit(() => {
        const { event, send } = submissions[type];
        if (event) eventWithUserId(event);
        return send();
      }),

    /** True: first ask for the reason. */
    cancelAction() {
      if (holdsBack()) return false;
      if (type !== 0 && order.current.id !== noOrder) return true;
      if (mayExist.current) {
        ToastBox.show('订单可能已生成，请在订单列表中取消');
        swapPage(page, 'CombineListView', { index: 1, orderstatus: 1 });
      } else if (type !== 0) {
        showResult(false);
      } else {
        askUser({
          title: '取消订单',
          content: '取消后需要重新提交鉴定图片，确定取消吗？',
          cancelText: '暂不取消',
          handleConfirm: () =>
            submit(async () => {
              if (await succeed(cancelIdentityOrderAction({ order_num: order.current.no }))) showResult(false);
            }),
        });
      }
      return false;
    },

    cancelAPIAction: (cancel_reason: string) =>
      submit(async () => {
        if (await succeed(cancelRealOrder({ id: order.current.id, cancel_reason }))) closePage(page);
      }),

    backAction() {
      if (holdsBack()) return;
      if (type === 0 && !from) openOrders();
      else closePage(page);
    },
  };
}
