import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { closePage, goBack } from '@/core/navigation/navigation';
import { useBackKey } from '@/core/navigation/useBackKey';
import { usePage } from '@/core/navigation/usePage';
import { askUser } from '../dialog/askUser';
import { hasEntries, usePageKey } from './entries';

/** Of each open form, whether leaving it would lose entries, and what follows once the user has agreed to that. */
const openForms = new Set<{ isAtRisk: () => boolean; giveUp: () => unknown }>();

const ask = (handleConfirm: () => unknown) =>
  askUser({
    // After a lost answer, what was entered may have been sent.
    content: '离开后不会保留已填写的内容，确定离开吗？',
    cancelText: '继续填写',
    confirmText: '离开',
    isLeaving: true,
    handleConfirm,
  });

/**
 * The way back from a form, which asks before entries are lost; for its header, and set for the back key. Fields and
 * pictures tell of themselves; `hasInput` tells of what was chosen, as a function where the form isn't drawn anew with
 * it. "kept": the entries stay behind as a draft. Without a `leave` of its own the form closes. `onGivenUp` hears that the
 * user agreed to lose the entries, here or for a notification.
 */
export function useLeaveQuestion(
  hasInput: boolean | (() => boolean) | 'kept' = false,
  leave?: () => unknown,
  onGivenUp?: () => unknown,
) {
  const navigation = use(NavigationContext);
  const page = usePage();
  const key = usePageKey();
  // An open payment hears a step back, and holds it.
  const goOn = leave ?? (() => (navigation?.isFocused() ? goBack() : closePage(page)));
  const wouldLose = () =>
    hasInput !== 'kept' && ((typeof hasInput === 'function' ? hasInput() : hasInput) || hasEntries(key));
  const goBackAction = () => {
    if (!wouldLose()) return goOn();
    ask(() => {
      onGivenUp?.();
      return goOn();
    });
  };
  useBackKey(goBackAction);

  const isAtRisk = useEffectEvent(wouldLose);
  const giveUp = useEffectEvent(() => onGivenUp?.());
  useEffect(() => {
    const form = { isAtRisk: () => isAtRisk(), giveUp: () => giveUp() };
    openForms.add(form);
    return () => void openForms.delete(form);
  }, []);
  return goBackAction;
}

/** For what closes all screens at once, such as a notification: asks first if that would lose entries. */
export function leaveForms(goOn: () => unknown) {
  const atRisk = () => [...openForms].filter((form) => form.isAtRisk());
  if (atRisk().length === 0) return goOn();
  ask(() => {
    for (const form of atRisk()) form.giveUp();
    goOn();
  });
}
