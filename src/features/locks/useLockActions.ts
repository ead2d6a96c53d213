/*
 * Provides the release and the sale of one lock. Releasing goes from a confirmation to a guarded
 * request; selling checks the right and the lock's current status, then opens the order page.
 * Either way `onEnded` is called once the end is reached, not when the button is pressed.
 */
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { eventWithUserId } from '@/core/analytics';
import { lockStatus } from '@/core/codes/sales';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { askUser } from '@/ui/dialog/askUser';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { cancelPreGoods, preGoodsDetail } from './api';

/**
 * A status with an entry here stops the sale with that text; one without an entry lets it go on.
 */
export const endedTexts: Record<number, string> = {
  [lockStatus.sold]: '该订单已开单，请刷新数据',
  [lockStatus.released]: '该订单已关闭，请刷新数据',
};

/** The two ends of a lock, for its card and its detail; `onEnded` hears of either. */
export function useLockActions(order_no: string, onEnded: () => void) {
  const page = usePage();
  const send = useSendOnce(order_no);

  const release = () =>
    send({
      call: () => cancelPreGoods({ order_no, loading: true }),
      isHarmless: true,
      // Reads the lock again to tell whether it already stands as released; an answer without data
      // counts as not released.
      find: async () => (await dataOf(preGoodsDetail({ order_no })))?.order_status === lockStatus.released,
      successToast: '解锁成功',
      onDone: () => onEnded(),
    });

  return {
    askToRelease: (confirmText: string) =>
      askUser({ content: '是否确认解锁？', confirmText, confirmColor: colors.accent, handleConfirm: release }),

    /** The list asks for the right first and needs the lock's fresh state; the detail goes on without an answer. */
    async sell(from: 'list' | 'detail') {
      const canSell = await hasPermisson('order_sale_create');
      if (from === 'list' && !canSell) return noPermissionToast();
      const reply = await succeed(preGoodsDetail({ order_no, loading: true }));
      if (from === 'list' && !reply) return;
      // Without a status the lock counts as in force, so the detail can carry on after a failed
      // request.
      const ended = endedTexts[reply?.data?.order_status ?? lockStatus.inForce];
      if (ended) return ToastBox.show(ended);
      if (!canSell) return noPermissionToast();
      eventWithUserId('Erp.App.order_sale_create');
      openPage(page, 'OpenOrderPage', { order_no, is_pre: true, callback: onEnded });
    },
  };
}
