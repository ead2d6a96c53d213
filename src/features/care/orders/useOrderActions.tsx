/*
 * Gives a screen the handlers for paying, cancelling and asking about its care orders, plus the
 * overlay that goes with them. `paying` holds the order whose pay sheet is open. Payment takes two
 * steps: checkAndPay fetches the order and opens the sheet, then payOrder fetches it again and
 * charges only if status and amount are unchanged. Both kinds of cancelling go through `cancel`,
 * which refreshes the screen after a success.
 */
import { delay } from 'es-toolkit/promise/delay';
import { useState } from 'react';
import { openBrowser } from '@/core/links/openLink';
import { useLockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { isIOS } from '@/host/platform';
import { askUser } from '@/ui/dialog/askUser';
import { Load } from '@/ui/page/Load';
import { unlessPaying } from '@/ui/pay/earlierPayments';
import { tellNewAmount } from '@/ui/pay/tellNewAmount';
import { usePayment } from '@/ui/pay/usePayment';
import { openServiceChat } from '@/ui/share/wechat';
import { useLatest } from '@/ui/useLatest';
import { type Sending, useSendOnce } from '@/ui/useSendOnce';
import {
  cancelNurseOrder,
  cancelNurseOrderShipment,
  createNurseOrderPay,
  getCustomerService,
  getNurseOrderDetail,
} from '../api';
import { carePayTypes, paidOrder } from '../codes';
import type { NurseOrder, NursePayType } from '../types';
import { careWalletOf } from './CarePayWays';
import { amountDue } from './OrderItem';
import { PayModal } from './PayModal';

/** How long a wallet's refund takes to show in the order. */
const refundDelay = 2500;

export type OrderActions = ReturnType<typeof useOrderActions>;

/** What the buttons of a screen's care orders do. Draw `overlay` last on the screen. */
export function useOrderActions(refresh: () => unknown) {
  const page = usePage();
  const [paying, setPaying] = useState<NurseOrder>();
  // Code that runs after an await reads this to see whether the sheet is still open, as its own
  // `paying` is the value of an earlier render.
  const sheet = useLatest(paying);
  const [checkedId, setCheckedId] = useState<number>();
  const [isCancelling, setCancelling] = useState(false);
  const send = useSendOnce();

  const closeSheet = () => setPaying(undefined);
  const reload = () => {
    closeSheet();
    refresh();
  };
  const { submit, charge, pay, isBusy } = usePayment(page, {
    reload,
    onPaid() {
      openPage(page, 'PayResult', { type: 'success' });
      reload();
    },
    // Unlike onPaid this doesn't refresh the screen; it only closes the sheet.
    onUnpaid() {
      openPage(page, 'PayResult', { type: 'error' });
      closeSheet();
    },
  });

  /** The order as the server has it now; none if it can't be had, or no longer waits for this payment. */
  async function renewed(order: NurseOrder) {
    const reply = await succeed(getNurseOrderDetail({ id: order.id, loading: true }), page);
    if (!reply) return undefined;
    // The server's fields replace those of the list, and fields missing from the reply are kept.
    if (reply.data?.status === order.status) return { ...order, ...reply.data };
    ToastBox.show('订单状态变更，已刷新数据');
    reload();
    return undefined;
  }

  const payOrder = (order: NurseOrder, pay_type: NursePayType) =>
    submit(async () => {
      const current = await renewed(order);
      // The user may have closed the sheet meanwhile.
      if (!current || !sheet.current) return;
      // The pay call names no amount, and the workshop may have corrected it.
      if (amountDue(current) !== amountDue(order)) {
        // Nothing is charged yet. If the sheet said 5000 and the order now owes 6000, it stays
        // open with the new sum and the user has to confirm again.
        tellNewAmount();
        return setPaying(current);
      }
      // Charging, paying and the check before cancelling all name the order through paidOrder, so
      // they mean the same one.
      const paid = paidOrder(order);
      const reply = await charge(
        paid,
        () => createNurseOrderPay({ id: order.id, pay_type }),
        pay_type !== carePayTypes.balance,
      );
      if (!reply) return;
      // A payment from the balance is complete with this reply, while a wallet still has to be
      // opened with the returned body.
      if (pay_type === carePayTypes.balance) {
        ToastBox.show('支付成功');
        return reload();
      }
      // For WeChat the sheet goes before the wallet opens; for Alipay it stays until onPaid or
      // onUnpaid closes it.
      if (pay_type === carePayTypes.wechat) closeSheet();
      await pay({ order: paid, way: careWalletOf(pay_type), body: reply.data?.body });
    });

  const checkAndPay = useLockFn(async (order: NurseOrder) => {
    setCheckedId(order.id);
    const current = await renewed(order);
    // Cleared before the result is looked at, because the button would stay disabled if the order
    // can't be paid now.
    setCheckedId(undefined);
    if (current) setPaying(current);
  });

  // Shared by both cancellations; `wait` is in milliseconds, and 0 refreshes at once.
  const cancel = useLockFn(async (call: Sending['call'], successToast: string, wait: number) => {
    let isDone = false;
    setCancelling(true);
    await send({
      call,
      isHarmless: true,
      onDone() {
        // Set only on success, so a failed call skips both the wait and the refresh.
        isDone = true;
        ToastBox.show(successToast);
      },
    });
    // The spinner stays up during the wait, since a refresh right away could still show the order
    // without its refund.
    if (isDone && wait) await delay(wait);
    setCancelling(false);
    if (isDone) refresh();
  });

  const askToCancel = ({ id, pay_type }: NurseOrder) =>
    askUser({
      title: '取消订单',
      content: '是否确定取消订单？',
      confirmText: '取消订单',
      isView: true,
      immediatelyClose: true,
      // Any pay_type other than the balance waits the 2500 ms, also when none is set.
      handleConfirm: () =>
        cancel(
          () => cancelNurseOrder({ id, platform: 0 }),
          '取消订单成功',
          pay_type === carePayTypes.balance ? 0 : refundDelay,
        ),
    });

  // The question is passed on as a callback, so it appears only when unlessPaying calls it.
  const cancelOrder = (order: NurseOrder) => unlessPaying(paidOrder(order), refresh, () => askToCancel(order));

  const cancelShipment = ({ order_no }: NurseOrder) =>
    askUser({
      title: '取消寄件',
      content: '是否确定取消寄件？',
      confirmText: '确认',
      isView: true,
      immediatelyClose: true,
      handleConfirm: () => cancel(() => cancelNurseOrderShipment({ order_no }), '取消寄件成功', 0),
    });

  const contact = useLockFn(async () => {
    // A rejected call ends here without a message; a reply that isn't ok goes on to the contact
    // page.
    const reply = await getCustomerService({ loading: true }).catch(() => undefined);
    if (!reply) return;
    const chat = isOk(reply) ? reply.data?.com_we_url : undefined;
    // iOS opens the chat link in the browser. Elsewhere the service chat is tried first, and the
    // contact page follows if that fails or there is no link.
    if (chat && isIOS()) return openBrowser(chat);
    if (!chat || !(await openServiceChat(chat))) openPage(page, 'ContactCustomerService');
  });

  // The sheet shows `isBusy` itself, so the separate spinner is needed only while it is closed, as
  // after the switch to WeChat or during a cancellation.
  const overlay = paying ? (
    <PayModal detail={paying} isBusy={isBusy} onPay={(payType) => payOrder(paying, payType)} handleClose={closeSheet} />
  ) : (
    (isBusy || isCancelling) && <Load />
  );
  return { checkedId, checkAndPay, cancelOrder, cancelShipment, contact, overlay };
}
