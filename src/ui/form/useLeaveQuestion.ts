import { closePage } from '@/core/navigation/navigation';
import { useBackKey } from '@/core/navigation/useBackKey';
import { usePage } from '@/core/navigation/usePage';
import { askUser } from '../dialog/askUser';

/**
 * The way back from a form, which asks before photos and entries are lost; for its header, and set for the back key.
 * Without a `leave` of its own the form closes. A form that isn't drawn anew with its entries gives `hasInput` as a function.
 */
export function useLeaveQuestion(hasInput: boolean | (() => boolean), content: string, leave?: () => unknown) {
  const page = usePage();
  const goOn = () => (leave ? leave() : closePage(page));
  const goBackAction = () =>
    (typeof hasInput === 'function' ? hasInput() : hasInput)
      ? askUser({ content, cancelText: '继续填写', confirmText: '离开', handleConfirm: goOn })
      : goOn();
  useBackKey(goBackAction);
  return goBackAction;
}
