/*
 * Guides a user into identity verification. One path is a dialog for features that need a verified
 * name, the other a choice between two kinds of verification. The hook keeps the statuses it was
 * offered as state, draws the dialog while they are set, and clears them when the user closes it
 * or goes on to the next page.
 */
import { useState } from 'react';
import type { CertificationState, IdentifyStatus } from '@/core/account/session';
import { ownerOnly } from '@/core/gates';
import { openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { askUser } from '@/ui/dialog/askUser';
import { IdentifyChoiceDialog2 } from '@/ui/gates/IdentifyChoiceDialog2';
import { colors } from '@/ui/theme';

export const askForRealName = (page: PageRef) =>
  askUser({
    title: '认证提示',
    content: '该功能仅对认证用户开放，完成实名认证即可使用该功能',
    confirmText: '实名认证',
    confirmColor: colors.accent,
    // Without a truthy answer from the owner check, the page stays closed.
    async handleConfirm() {
      if (await ownerOnly('当前用户为员工账号，无法认证身份信息，请使用主账号操作')) openPage(page, 'NameIdentifyPage');
    },
  });

/** The choice between the two verifications; it stays while the chosen one is under review or passed. Draw `dialog`. */
export function useVerificationChoice() {
  const page = usePage();
  // Undefined means that no choice is on offer, so this state also decides whether the dialog
  // exists.
  const [statue, offer] = useState<IdentifyStatus>();

  const choose = (state: CertificationState, tell: (text: string) => void, passedText: string) => {
    if (state === 1) return tell('正在认证中，请耐心等待结果！');
    if (state === 2) return tell(passedText);
    // Close first, so that the dialog is gone when the user comes back.
    offer(undefined);
    openPage(page, 'CreditIdentifyListPage');
  };

  const dialog = statue && (
    <IdentifyChoiceDialog2
      visible
      statue={statue}
      dialogEsc={() => offer(undefined)}
      onTapBus={() => choose(statue.busStatue, (text) => ToastBox.show(text), '正在认证中，请已经认证！')}
      onTapStudent={() => choose(statue.studentStatue, (text) => ToastBox.showBottom(text), '正在认证中，请耐心等待！')}
    />
  );
  return { offer, dialog };
}
