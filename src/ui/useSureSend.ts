import { getNetworkStateAsync } from 'expo-network';
import { useEffect, useState } from 'react';
import { raiseDoubt, settleDoubt } from '@/core/doubts';
import { useLockFn } from '@/core/lock';
import type { Reply } from '@/core/request/endpoint';
import { isOk, untoldText } from '@/core/request/outcome';
import { countUnreadable, isUnanswered } from '@/core/request/request';
import { holdSpinner } from '@/core/request/spinner';
import { ToastBox } from '@/core/toast';
import { useStore } from '@/store/store';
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
  /** The toast of a success. */
  told?: string;
  /** After a lost answer, `data` is the record that `find` gave, if any. */
  onDone: (data?: T) => void;
  /** True when the screen shows the refusal itself. */
  onRefused?: (reply: Reply<unknown>) => boolean;
};

const isOffline = async () => (await getNetworkStateAsync().catch(() => undefined))?.isConnected === false;

/** Without a network a request fails at once. One that takes longer may have met a network on its way. */
const atOnce = 3000;

/** Call it as a request sets out. The function that comes back tells from its end whether it may take effect unheard. */
export function watchRequest() {
  const start = Date.now();
  const wasOffline = isOffline();
  const unreadable = countUnreadable();
  return async (outcome: unknown) => {
    if (outcome === undefined) return countUnreadable() > unreadable;
    if (!isUnanswered(outcome)) return false;
    if (outcome.status || Date.now() - start > atOnce) return true;
    return !((await wasOffline) && (await isOffline()));
  };
}

interface Unsettled {
  /** Where to look, and for which record. */
  place: string;
  doubt: Doubt;
  sender: object;
  isUnderWay: boolean;
}

/** They outlast their sheets and screens, so that the same form opened anew asks too, but not the session. */
const unsettled = new Set<Unsettled>();
function settle(one: Unsettled) {
  unsettled.delete(one);
  settleDoubt(one);
}
useStore.subscribe(({ isLogin }) => isLogin || unsettled.forEach(settle));

const adviceOf = (doubt: Doubt) =>
  'lookIn' in doubt ? `请先到${doubt.lookIn}查看，以免重复提交` : '请刷新查看或再试一次';

/** What can be proved of the unknown sendings: that this very form is booked, or that another one is. */
async function look<T>(sendings: Doubt[], { form }: Sending<T>) {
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
 * it: the user is told so, and asked before another try. `subject` names the record that the sending belongs to.
 */
export function useSureSend<T = unknown>(subject: string | number = '') {
  const [sender] = useState({});
  const locked = useLockFn((work: () => Promise<unknown>) => work());

  useEffect(
    () => () => {
      for (const one of unsettled) {
        if (one.sender !== sender) continue;
        if (one.isUnderWay) raiseDoubt(one);
        if (!('lookIn' in one.doubt)) settle(one);
        else if (one.isUnderWay) ToastBox.show(`提交仍在进行，可能会生效。${adviceOf(one.doubt)}`);
      }
    },
    [sender],
  );

  const placeOf = (doubt: Doubt) => `${'lookIn' in doubt ? doubt.lookIn : ''} ${subject}`;
  const earlierThan = (sending: Doubt) =>
    [...unsettled].filter((one) => one.place === placeOf(sending) && ('lookIn' in sending || one.sender === sender));
  // What another screen has sent proves nothing of this one's form.
  const own = (all: Unsettled[]) => all.filter((one) => one.sender === sender).map(({ doubt }) => doubt);

  function finish(sending: Sending<T>, settled: Unsettled[], data?: T) {
    settled.forEach(settle);
    if (sending.told) ToastBox.show(sending.told);
    sending.onDone(data);
  }

  async function tellUnknown(sending: Sending<T>, all: Unsettled[]) {
    const content = `没有收到答复，本次提交可能已经生效。${adviceOf(sending)}`;
    // The look may take as long as the call did.
    ToastBox.show(content);
    const { isDone, data } = await look(own(all), sending);
    ToastBox.hide();
    if (isDone) finish(sending, all, data);
    else askUser({ title: '提交结果未知', content, hideCancel: true, confirmText: '我知道了', handleConfirm() {} });
  }

  async function attempt(sending: Sending<T>) {
    const mine = { place: placeOf(sending), doubt: sending, sender, isUnderWay: true };
    const all = [mine, ...earlierThan(sending)];
    const mayTakeEffect = watchRequest();
    const answer = sending.call().catch((refusal: unknown) => refusal);
    unsettled.add(mine);
    const outcome = await answer;
    mine.isUnderWay = false;
    if (isOk(outcome)) return finish(sending, all, outcome.data as T);
    if (await mayTakeEffect(outcome)) {
      raiseDoubt(mine);
      return tellUnknown(sending, all);
    }
    settle(mine);
    if (outcome instanceof Error || sending.onRefused?.(outcome as Reply<unknown>)) return;
    if (untoldText(outcome)) ToastBox.show(untoldText(outcome));
  }

  async function send(sending: Sending<T>) {
    const earlier = earlierThan(sending);
    if (earlier.length === 0) return attempt(sending);
    const { isDone, isOther, data } = await look(own(earlier), sending);
    if (isDone) {
      ToastBox.show('上次提交已成功');
      return finish(sending, earlier, data);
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
