import { getNetworkStateAsync } from 'expo-network';
import { useRef } from 'react';
import { useLockFn } from '@/core/lock';
import type { Reply } from '@/core/request/endpoint';
import { isOk, untoldText } from '@/core/request/outcome';
import { isUnanswered } from '@/core/request/request';
import { holdSpinner } from '@/core/request/spinner';
import { ToastBox } from '@/core/toast';
import { askUser } from './dialog/askUser';

/** Looks for what only this sending could have made. Whatever isn't false or undefined proves it, and nothing disproves. */
type Find<T> = () => Promise<T | boolean | undefined>;

/** What stands between a lost answer and a repeat. */
export type Doubt<T = unknown> =
  /** `lookIn` names where the user can see whether it was booked; `form` is what was entered for it. */
  | ({ lookIn: string } & ({ find?: undefined; form?: undefined } | { find: Find<T>; form: unknown }))
  /** Cancelling, deleting, setting a state: no question, and the wanted state is proof enough. */
  | { isHarmless: true; find?: Find<T>; form?: unknown };

export type Sending<T = unknown> = Doubt<T> & {
  call: () => Promise<Reply<T>>;
  /** After a lost answer, `data` is the record that `find` gave, if any. */
  onDone: (data?: T) => void;
  /** True when the screen shows the refusal itself. */
  onRefused?: (reply: Reply<unknown>) => boolean;
};

export const isOffline = async () => (await getNetworkStateAsync().catch(() => undefined))?.isConnected === false;

/** What can be proved of the unknown sendings: that this very form is booked, or that another one is. */
async function look<T>(sendings: Sending<T>[], { form }: Sending<T>) {
  const release = holdSpinner();
  const finds = await Promise.all(sendings.map(({ find }) => find?.().catch(() => undefined)));
  release();
  // Two forms may share their proof, such as a waybill.
  const isOther = sendings.some((one, place) => finds[place] && JSON.stringify(one.form) !== JSON.stringify(form));
  const found = finds.find(Boolean);
  return { isOther, isDone: Boolean(found) && !isOther, data: found === true ? undefined : (found as T) };
}

/**
 * Sends what must not happen twice, one call at a time. After a lost answer the outcome is unknown until `find` proves
 * it: the user is told so, and asked before another try. `subject` names the record, where one sheet serves several.
 */
export function useSureSend<T = unknown>(subject = '') {
  const unknown = useRef(new Map<string, Sending<T>[]>());
  const locked = useLockFn((work: () => Promise<unknown>) => work());

  function finish(sending: Sending<T>, data?: T) {
    unknown.current.delete(subject);
    sending.onDone(data);
  }

  async function doubt(sending: Sending<T>) {
    const sendings = [sending, ...(unknown.current.get(subject) ?? [])];
    unknown.current.set(subject, sendings);
    const advice = 'lookIn' in sending ? `请先到${sending.lookIn}查看，以免重复提交` : '请刷新查看或再试一次';
    const content = `没有收到答复，本次提交可能已经生效。${advice}`;
    // The look may take as long as the call did.
    ToastBox.show(content);
    const { isDone, data } = await look(sendings, sending);
    ToastBox.hide();
    if (isDone) finish(sending, data);
    else askUser({ title: '提交结果未知', content, hideCancel: true, confirmText: '我知道了', handleConfirm() {} });
  }

  async function attempt(sending: Sending<T>) {
    const wasOffline = isOffline();
    const outcome = await sending.call().catch((refusal: unknown) => refusal);
    if (isOk(outcome)) return finish(sending, outcome.data as T);
    // Without a network from first to last, the request never left the phone.
    if (isUnanswered(outcome) && !((await wasOffline) && (await isOffline()))) return doubt(sending);
    if (outcome instanceof Error || sending.onRefused?.(outcome as Reply<unknown>)) return;
    if (untoldText(outcome)) ToastBox.show(untoldText(outcome));
  }

  async function send(sending: Sending<T>) {
    const earlier = unknown.current.get(subject);
    if (!earlier) return attempt(sending);
    const { isDone, isOther, data } = await look(earlier, sending);
    if (isDone) {
      ToastBox.show('上次提交已成功');
      return finish(sending, data);
    }
    if (!('lookIn' in sending)) return attempt(sending);
    const known = isOther ? '上次提交已经生效，但不包含之后的修改' : '上次提交可能已经生效';
    askUser({
      content: `${known}，请先到${sending.lookIn}查看。再次提交可能会重复，是否继续？`,
      confirmText: '继续提交',
      handleConfirm: () => locked(() => attempt(sending)),
    });
  }

  return (sending: Sending<T>) => locked(() => send(sending));
}
