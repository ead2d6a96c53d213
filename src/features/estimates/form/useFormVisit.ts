import { useRef, useState } from 'react';
import { SessionStore } from '@/core/account/session';
import { beginLogPageView, endLogPageView, eventParam, eventWithUserId } from '@/core/analytics';
import { useFocus } from '@/core/navigation/useFocus';
import { useSignal } from '@/core/useSignal';
import { useFormToken } from '@/ui/form/useFormToken';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';

/** What both estimate forms do around their fields: the token, the analytics and the question before leaving. */
export function useFormVisit(hasInput: boolean) {
  const tokenOf = useFormToken();
  // The form may still lie below the paid order, and its next item needs a token of its own, also when it is alike.
  const [paid, setPaid] = useState(0);
  useSignal('estimatePaid', () => setPaid((count) => count + 1));
  const comeintime = useRef(0);
  useFocus(() => {
    comeintime.current = Date.now();
    beginLogPageView('估价首页');
    return () => void endLogPageView('估价首页');
  });

  const goBackAction = useLeaveQuestion(hasInput);

  async function reportSubmit() {
    eventWithUserId('FillEstimateInfo');
    const duration = Math.floor((Date.now() - comeintime.current) / 1000);
    eventParam('FillEstimateInfo.HomePageDuration', { userId: await SessionStore.getUserID(), duration });
  }
  return { tokenOf: (fields: object) => tokenOf({ ...fields, paid }), goBackAction, reportSubmit };
}
