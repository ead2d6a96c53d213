/*
 * Decides whether the current user may put an item up for bids, and tells the user when the answer
 * is no.
 */
import { SessionStore } from '@/core/account/session';
import { getUserCertification, mineInfoAction } from '@/core/api';
import { openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { together } from '@/core/request/together';
import { ToastBox } from '@/core/toast';
import { askUser } from '@/ui/dialog/askUser';

/** Only verified accounts and members put items up for bids, and no staff; all others are told why not. */
export async function mayOfferItem(page: PageRef, loading = true) {
  if (!(await SessionStore.isBoss())) {
    ToastBox.show('员工账号暂不支持使用');
    return false;
  }
  // A falsy reply ends in false without the membership dialog, since the user's standing is then
  // unknown.
  const reply = await succeed(together(getUserCertification({ loading }), mineInfoAction()), page);
  if (!reply) return false;
  const [standing, mine] = reply.data;
  // One flag equal to the number 1 is enough; `includes` compares strictly, so true or '1' would
  // not count.
  if ([standing?.is_merchant, standing?.is_student, standing?.is_franchisee, mine?.is_member].includes(1)) return true;
  askUser({
    title: '提示',
    content: '完成同行、学员或加盟商认证，或开通会员后，即可发起竞价',
    confirmText: '开通会员',
    // The dialog is not awaited: the caller already has false, and must ask again after the user
    // has joined.
    handleConfirm: () => openPage(page, 'OpenVip'),
  });
  return false;
}
