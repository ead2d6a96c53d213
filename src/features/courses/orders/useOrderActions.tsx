import { pick } from 'es-toolkit/object/pick';
import { useState } from 'react';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ExpressDialog, type ExpressObj } from '@/features/trade/shared/ExpressDialog';
import { ColorPalette } from '@/ui/colors';
import { askUser } from '@/ui/dialog/askUser';
import { unlessPaying } from '@/ui/pay/earlierPayments';
import { PayTypeDialog, type PayTypeObj } from '@/ui/pay/PayTypeDialog';
import { walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import { cancelOfflineOrder, expressDetail, getNewPayInfo, xetCancelOrder, xetPayOrder } from '../api';
import type { CourseOrder, Delivery } from '../types';

const paidOrder = (order_num: string) => ({ kind: 'course', id: order_num }) as const;

/** Pays, cancels and traces the orders of a list. Draw `overlay` on the screen. */
export function useOrderActions(isOffline: boolean, onRefresh: () => unknown) {
  const page = usePage();
  const [payTypeObj, setPayTypeObj] = useState<PayTypeObj>({ visible: false, payType: 1, money: 0, orderNum: '' });
  const [buyerInfo, setBuyerInfo] = useState<Delivery | null>();
  const [expressObj, setExpressObj] = useState<ExpressObj>({ visible: false });
  const { submit, pay } = usePayment(page, {
    onPaid: onRefresh,
    onUnpaid: () =>
      askUser({
        title: '支付失败',
        content: payTypeObj.payType === 2 ? '支付未成功，请前重试' : '支付未成功，请重试',
        hideCancel: true,
        confirmColor: ColorPalette.color_FF7F09,
        handleConfirm: () => undefined,
      }),
    reload: onRefresh,
  });

  const onTapPay = () =>
    submit(async () => {
      const { orderNum, payType } = payTypeObj;
      const fields = { order_num: orderNum, pay_type: payType, loading: true };
      const delivery = buyerInfo && pick(buyerInfo, ['receiver', 'phone', 'province', 'city', 'county', 'detail']);
      const reply = await succeed(isOffline ? getNewPayInfo(fields) : xetPayOrder({ ...fields, ...delivery }));
      if (reply) await pay({ order: paidOrder(orderNum), way: walletOf(payType), body: reply.data?.body });
    });

  const cancel = (order_id: number) =>
    submit(async () => {
      await succeed((isOffline ? cancelOfflineOrder : xetCancelOrder)({ order_id, loading: true }));
      // The list loads also after a failure: the answer may have been lost, or the order paid meanwhile.
      onRefresh();
    });
  const askToCancel = ({ id }: CourseOrder) =>
    askUser({
      title: '提示',
      content: '是否取消本次付款',
      cancelText: '晚点考虑',
      confirmText: '确认',
      confirmColor: ColorPalette.color_blue,
      handleConfirm: () => cancel(id),
    });

  return {
    showPay({ order_num, pay_type, goods_original_total_price: money = 0, vqo_ship_inf }: CourseOrder) {
      setPayTypeObj({ visible: true, payType: pay_type === 2 ? 2 : 1, money, orderNum: order_num });
      setBuyerInfo(vqo_ship_inf);
    },
    showCancel: (order: CourseOrder) => unlessPaying(paidOrder(order.order_num), onRefresh, () => askToCancel(order)),
    async expressData({ order_num, vqo_ship_inf }: CourseOrder) {
      const reply = await succeed(expressDetail({ order_num, loading: true }), page);
      if (reply) setExpressObj({ visible: true, expressData: reply.data, vqo_ship_inf });
    },
    overlay: (
      <>
        <PayTypeDialog obj={payTypeObj} update={setPayTypeObj} onTapPay={onTapPay} />
        <ExpressDialog obj={expressObj} update={setExpressObj} />
      </>
    ),
  };
}
