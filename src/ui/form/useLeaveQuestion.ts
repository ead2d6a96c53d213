import { closePage } from '@/core/navigation/navigation';
import { useBackKey } from '@/core/navigation/useBackKey';
import { usePage } from '@/core/navigation/usePage';
import { askUser } from '../dialog/askUser';
import { hasEntries, usePageKey } from './entries';

/**
 * The way back from a form, which asks before entries are lost; for its header, and set for the back key. Fields and
 * pictures tell of themselves; `hasInput` tells of what was chosen, as a function where the form isn't drawn anew with
 * it. "kept": the entries stay behind as a draft. Without a `leave` of its own the form closes.
 */
export function useLeaveQuestion(
  hasInput: boolean | (() => boolean) | 'kept' = false,
  content = '填写的内容尚未提交，确定离开吗？',
  leave?: () => unknown,
) {
  const page = usePage();
  const key = usePageKey();
  const goOn = () => (leave ? leave() : closePage(page));
  const wouldLose = () =>
    hasInput !== 'kept' && ((typeof hasInput === 'function' ? hasInput() : hasInput) || hasEntries(key));
  const goBackAction = () =>
    wouldLose() ? askUser({ content, cancelText: '继续填写', confirmText: '离开', handleConfirm: goOn }) : goOn();
  useBackKey(goBackAction);
  return goBackAction;
}
