/*
 * Bundles what a buyer can do with an existing order, so that screens showing orders share it.
 * askPayWay stores the order in the dialog's state, and the dialog's pay button runs payOrder,
 * which reads that state back. Paying and cancelling both run through submit and end in the
 * caller's reload. The overlay holds the dialog and the busy sign, so nothing can be paid unless
 * the screen draws it.
 */
import { useState } from 'react';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { askUser } from '@/ui/dialog/askUser';
import { Load } from '@/ui/page/Load';
import { unlessPaying } from '@/ui/pay/earlierPayments';
import { PayTypeDialog } from '@/ui/pay/PayTypeDialog';
import { walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import { useSendOnce } from '@/ui/useSendOnce';
import { meetingCancelOrder, meetingPayOrder } from '../api';
import type { ExhibitionOrder } from '../types';
import { paidOrder } from './paidOrder';
import { freePlaces, peopleOn } from './rules';

/** Paying again, cancelling and adding people, for a screen that shows orders. Draw `overlay` last on it. */
export function useOrderActions(reload: () => unknown, alipayFailure = '支付未成功，请重试') {
  const page = usePage();
  // The order number waits here between opening the dialog and paying.
  const [payTypeObj, setPayTypeObj] = useState({ visible: false, payType: 1, money: 0, orderNum: '' });
  const { orderNum, payType } = payTypeObj;
  const { submit, pay, isBusy } = usePayment(page, {
    reload,
    onPaid: reload,
    // Pay type 2 gets the caller's own wording; the others get the standard one.
    onUnpaid: () =>
      askUser({
        title: '支付失败',
        content: payType === 2 ? alipayFailure : '支付未成功，请重试',
        hideCancel: true,
        confirmColor: '#FF7F09',
        handleConfirm: () => undefined,
      }),
  });

  const send = useSendOnce();

  // Needs askPayWay to have run first, since order number and pay type come from the state.
  const payOrder = () =>
    submit(async () => {
      // Without a reply the payment isn't started.
      const reply = await succeed(meetingPayOrder({ order_num: orderNum, pay_type: payType }));
      if (reply) await pay({ order: paidOrder(orderNum), way: walletOf(payType), body: reply.data?.body });
    });

  return {
    // Spreading the old state keeps the pay type chosen before.
    askPayWay: ({ order_num }: ExhibitionOrder, money = 0) =>
      setPayTypeObj({ ...payTypeObj, visible: true, money, orderNum: order_num }),
    // The question is asked only from the callback given to unlessPaying, which gets the same
    // order identity as payOrder uses.
    onTapCancelOrder: ({ id, order_num }: ExhibitionOrder) =>
      unlessPaying(paidOrder(order_num), reload, () =>
        askUser({
          title: '提示',
          content: '是否确认取消订单？',
          confirmText: '确认',
          handleConfirm: () =>
            submit(() => send({ call: () => meetingCancelOrder({ id }), isHarmless: true, onDone: reload })),
        }),
      ),
    // People already on the order are left out of the list, and no more can be picked than there
    // are free places.
    addPeople: (order: ExhibitionOrder) =>
      skipPage(page, 'ExhibitionAddUserListView', {
        orderNum: order.order_num,
        maxCount: freePlaces(order),
        exceptUsers: peopleOn(order),
      }),
    overlay: (
      <>
        <PayTypeDialog obj={payTypeObj} update={setPayTypeObj} onTapPay={payOrder} />
        {isBusy && <Load />}
      </>
    ),
  };
}
