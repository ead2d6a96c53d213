import { SessionStore } from '@/core/account/session';
import { getMyShopDetail, getUserCertification } from '@/core/api';
import { inspectionStatus } from '@/core/codes/inspection';
import { tradeStatus } from '@/core/codes/trade';
import { openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { askUser } from '@/ui/dialog/askUser';
import { colors } from '@/ui/theme';
import { inspectionOf, rowOf } from '../rules';
import type { TradeOrder } from '../types';

/** The market pays into the owner's receiving account, so that has to be there before anything is shipped. */
export async function canBePaid(page: PageRef) {
  const isOwner = await SessionStore.isBoss();
  const ask = isOwner ? getMyShopDetail : getUserCertification;
  const reply = await succeed<{ is_open_account?: number }>(ask({ loading: true }), page);
  if (!reply) return false;
  if (Number(reply.data?.is_open_account) === 1) return true;
  if (isOwner) {
    askUser({
      title: '提示',
      content: '暂未绑定收款账户，请先前往绑定收款账户',
      confirmText: '绑定收款账户',
      confirmColor: colors.accent,
      handleConfirm: () => openPage(page, 'Setting'),
    });
  } else {
    ToastBox.show('主账号未绑定收款账户，无法发货！');
  }
  return false;
}

/**
 * Opens the form that sends the goods to the buyer, or to the testing centre first. While they are there, the shop's book
 * still calls them unsent; then the order is shown instead.
 */
export function openShipping(page: PageRef, order: TradeOrder, params: { callback: () => void; fromDetail?: boolean }) {
  const { order_no, status } = order;
  const { callback } = params;
  const inspection = inspectionOf(order);
  // After a cancelled pickup the goods are to be handed over anew.
  if (status > tradeStatus.toShip && inspection?.order_status !== inspectionStatus.toHandOver)
    return openPage(page, 'OrderDetailInsidePage', { order_no, callback });
  if (!rowOf(order)?.ident_type_detection) return openPage(page, 'SendOutPage', { order_no, ...params });
  if (inspection) openPage(page, 'QOSendCommercialView', { order_id: inspection.id, type: 'merchat', callback });
  else ToastBox.show('鉴定订单尚未生成，请稍后再试');
}
