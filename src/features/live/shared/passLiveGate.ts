import { SessionStore } from '@/core/account/session';
import { getUserCertification } from '@/core/api';
import { frontPage, openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { askUser } from '@/ui/dialog/askUser';
import { colors } from '@/ui/theme';

const ask = { title: '提示', confirmColor: colors.accent };

/**
 * Who may buy, bargain and ask in a live room: peers, students and invited peers who have shown their real name. Others
 * are led to do so.
 */
export async function passLiveGate(page: PageRef, onVerified?: () => void) {
  const user = (await succeed(getUserCertification(), page))?.data;
  if (!user) return false;
  if (![user.is_merchant, user.is_student, user.is_merchant_invite].includes(1)) {
    askUser({
      ...ask,
      content: '完成同行认证或学员认证后，即可在直播间购买、砍价和求讲解',
      confirmText: '去认证',
      handleConfirm: () => openPage(page, 'CreditIdentifyListPage', { callBackFromLive: onVerified }),
    });
    return false;
  }
  if (user.is_real_people === 1) return true;
  askUser({
    ...ask,
    content: '为保障交易安全，请先完成实名认证',
    confirmText: '去实名',
    async handleConfirm() {
      const opener = frontPage();
      if (await SessionStore.getStaffInfo()) ToastBox.show('当前用户为员工账号，无法认证身份信息，请使用主账号操作');
      else openPage(opener, 'NameIdentifyPage');
    },
  });
  return false;
}
