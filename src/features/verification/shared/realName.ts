/*
 * Leads to the real name page, directly or from a prompt, and in both cases past `mayVerify`.
 */
import { ownerOnly } from '@/core/gates';
import { frontPage, openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { askUser } from '@/ui/dialog/askUser';
import { colors } from '@/ui/theme';

/** Only the main account verifies; staff are told so. */
export const mayVerify = () => ownerOnly('当前用户为员工账号，无法认证身份信息，请使用主账号操作');

export async function openRealName(page: PageRef) {
  if (await mayVerify()) openPage(page, 'NameIdentifyPage');
}

export const askForRealName = () =>
  askUser({
    title: '认证提示',
    content: '该功能仅对认证用户开放，完成实名认证即可使用该功能',
    confirmText: '实名认证',
    confirmColor: colors.accent,
    // `frontPage()` is called on confirming, not on asking, so the page opens from the screen that
    // is in front by then.
    handleConfirm: () => openRealName(frontPage()),
  });
