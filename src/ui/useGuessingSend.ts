import { useRef } from 'react';
import { useLockFn } from '@/core/lock';
import type { Reply } from '@/core/request/endpoint';
import { isOk, untoldText } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { askUser } from './dialog/askUser';

export interface Guessing<T> {
  call: () => Promise<Reply<T>>;
  /** Reads from the server whether the call took effect; undefined when that can't be learnt. */
  hasHappened: () => Promise<boolean | undefined>;
  /** Without `data` when the answer was lost. */
  onDone: (data?: T) => void;
  /** True when the screen shows the refusal itself. */
  onRefused?: (reply: Reply<unknown>) => boolean;
}

/**
 * Sends what must not happen twice, one call at a time. When an answer is lost it looks whether the server did the
 * work: at once, and again before the next try goes out. `subject` names the record, where one sheet serves several.
 */
export function useGuessingSend<T = unknown>(subject = '') {
  const inDoubt = useRef(new Map<string, Guessing<T>>());

  async function settle(sending: Guessing<T>, told?: string) {
    const hasHappened = await sending.hasHappened();
    if (hasHappened) {
      inDoubt.current.delete(subject);
      ToastBox.show(told);
      sending.onDone();
    }
    return hasHappened;
  }

  async function attempt(sending: Guessing<T>) {
    inDoubt.current.delete(subject);
    const outcome = await sending.call().catch((refusal: unknown) => refusal);
    if (isOk(outcome)) return sending.onDone(outcome.data as T);
    if (outcome instanceof Error) {
      inDoubt.current.set(subject, sending);
      await settle(sending);
    } else if (!sending.onRefused?.(outcome as Reply<unknown>) && untoldText(outcome)) {
      ToastBox.show(untoldText(outcome));
    }
  }

  const locked = useLockFn((work: () => Promise<unknown>) => work());

  return (sending: Guessing<T>) =>
    locked(async () => {
      const earlier = inDoubt.current.get(subject);
      const hasHappened = earlier ? await settle(earlier, '上次提交已成功') : false;
      if (hasHappened === false) await attempt(sending);
      if (hasHappened !== undefined) return;
      askUser({
        content: '暂时无法确认上次提交是否成功，再次提交可能会重复，是否继续？',
        confirmText: '继续提交',
        handleConfirm: () => locked(() => attempt(sending)),
      });
    });
}
