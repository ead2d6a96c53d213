import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { isReading } from '@/core/media/reading';
import { closePage, goBack } from '@/core/navigation/navigation';
import { useBackKey } from '@/core/navigation/useBackKey';
import { usePage } from '@/core/navigation/usePage';
import { askUser } from '../dialog/askUser';
import { hasEntries, hasUploads, usePageKey } from './entries';

// After a lost answer, what was entered may have been sent.
const lostEntries = '离开后不会保留已填写的内容，确定离开吗？';
const lostPhotos = '照片还在上传，离开后需要重新添加，确定离开吗？';

/** Of each open form, the question if leaving it would lose something, and what follows once the user has agreed. */
const openForms = new Set<{ question: () => string | undefined; giveUp: () => unknown }>();

const ask = (content: string, handleConfirm: () => unknown) =>
  askUser({
    content,
    cancelText: '继续填写',
    confirmText: '离开',
    isLeaving: true,
    handleConfirm,
  });

/**
 * The way back from a form, which asks before entries are lost; for its header, and set for the back key. Fields and
 * pictures tell of themselves; `hasInput` tells of what was chosen, as a function where the form isn't drawn anew with
 * it. "kept": the entries stay behind as a draft, all but photos on their way. Without a `leave` of its own the form
 * closes. `onGivenUp` hears that the user agreed to lose the entries, here or for a notification.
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
  const question = () => {
    // Photos are read only for the page in front.
    const awaitsPhotos = hasUploads(key) || (isReading() && (navigation?.isFocused() ?? true));
    if (hasInput === 'kept') return awaitsPhotos ? lostPhotos : undefined;
    const isFilled = awaitsPhotos || (typeof hasInput === 'function' ? hasInput() : hasInput) || hasEntries(key);
    return isFilled ? lostEntries : undefined;
  };
  const giveUp = () => hasInput !== 'kept' && onGivenUp?.();
  const goBackAction = () => {
    const content = question();
    if (!content) return goOn();
    ask(content, () => {
      giveUp();
      return goOn();
    });
  };
  useBackKey(goBackAction);

  const latestQuestion = useEffectEvent(question);
  const latestGiveUp = useEffectEvent(giveUp);
  useEffect(() => {
    const form = { question: () => latestQuestion(), giveUp: () => latestGiveUp() };
    openForms.add(form);
    return () => void openForms.delete(form);
  }, []);
  return goBackAction;
}

/** For what closes all screens at once, such as a notification: asks first if that would lose entries. */
export function leaveForms(goOn: () => unknown) {
  const atRisk = () => [...openForms].filter((form) => form.question());
  if (atRisk().length === 0) return goOn();
  const losesEntries = atRisk().some((form) => form.question() === lostEntries);
  ask(losesEntries ? lostEntries : lostPhotos, () => {
    for (const form of atRisk()) form.giveUp();
    goOn();
  });
}
