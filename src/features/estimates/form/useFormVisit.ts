import { useRef, useState } from 'react';
import { SessionStore } from '@/core/account/session';
import { beginLogPageView, endLogPageView, eventParam, eventWithUserId } from '@/core/analytics';
import { closePage } from '@/core/navigation/navigation';
import { useBackKey } from '@/core/navigation/useBackKey';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { generateUniqueKey } from '@/features/itemForm/shared/rules';
import { askUser } from '@/ui/dialog/askUser';

/** What both estimate forms do around their fields: the token, the analytics and the question before leaving. */
export function useFormVisit(hasInput: boolean) {
  const page = usePage();
  const [form_token] = useState(generateUniqueKey);
  const comeintime = useRef(0);
  useFocus(() => {
    comeintime.current = Date.now();
    beginLogPageView('估价首页');
    return () => void endLogPageView('估价首页');
  });

  const leave = () => closePage(page);
  const goBackAction = () =>
    hasInput
      ? askUser({
          content: '估价信息尚未提交，确定离开吗？',
          cancelText: '继续填写',
          confirmText: '离开',
          handleConfirm: leave,
        })
      : leave();
  useBackKey(goBackAction);

  async function reportSubmit() {
    eventWithUserId('FillEstimateInfo');
    const duration = Math.floor((Date.now() - comeintime.current) / 1000);
    eventParam('FillEstimateInfo.HomePageDuration', { userId: await SessionStore.getUserID(), duration });
  }
  return { form_token, goBackAction, reportSubmit };
}
