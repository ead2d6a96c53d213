import dayjs from 'dayjs';
import { getNetworkStateAsync } from 'expo-network';
import { useEffect, useState } from 'react';
import {
  digestOf,
  doubtsAbout,
  type KeptDoubt,
  mayStillBook,
  raiseDoubt,
  settleDoubt,
  tellUnheard,
} from '@/core/doubts';
import { useLockFn } from '@/core/lock';
import type { Reply } from '@/core/request/endpoint';
import { isOk, untoldText } from '@/core/request/outcome';
import { isUnanswered } from '@/core/request/request';
import { holdSpinner } from '@/core/request/spinner';
import { ToastBox } from '@/core/toast';
import { askUser } from './dialog/askUser';
import { dropEntries, usePageKey } from './form/entries';
import { colors } from './theme';

/**
 * Looks for what only this sending could have made. A find proves that it was booked; finding nothing proves nothing.
 */
type Find<T> = () => Promise<T | boolean | undefined>;

/** What stands between a lost answer and a repeat. */
export type Doubt<T = unknown> =
  /**
   * `lookIn` names where the user can see whether it was booked, so exactly that no other kind of sending has the name:
   * "订单详情的收货地址". `form` is what was entered for it.
   */
  | ({ lookIn: string } & (
      | { find?: undefined; form?: undefined; isEdit?: false }
      /** `isEdit`: the same form again does no harm, but the server may book an earlier one over another. */
      | { find?: Find<T>; form: unknown; isEdit?: boolean }
    ))
  /**
   * Cancelling, deleting, confirming: nothing but the same can follow, and that does no harm. Where one hook sends
   * several such things, `form` tells them apart, or `find` takes the one for the other.
   */
  | { isHarmless: true; find?: Find<T>; form?: unknown };

export type Sending<T = unknown> = Doubt<T> & {
  call: () => Promise<Reply<T>>;
  successToast?: string;
  /** After a lost answer, `data` is the record that `find` gave, if any. */
  onDone: (data?: T) => void;
  /** Here a screen renews what somebody else may have changed. True when it shows the refusal itself. */
  onRefused?: (reply: Reply<unknown>) => unknown;
};

const isOffline = async () => (await getNetworkStateAsync().catch(() => undefined))?.isConnected === false;

/** Milliseconds in which a request without a network fails. One that takes longer may have met a network on its way. */
const atOnce = 3000;

/**
 * Call it when a request sets out. The function that it returns takes the end of the request, and tells whether the
 * server may still carry it out unheard.
 */
export function watchRequest() {
  const start = Date.now();
  const wasOffline = isOffline();
  return async (outcome: unknown) => {
    if (!isUnanswered(outcome)) return false;
    if (!outcome || outcome.status || Date.now() - start > atOnce) return true;
    return !((await wasOffline) && (await isOffline()));
  };
}

/** One sending of this screen that can still be proved. */
interface Attempt<T> {
  sending: Sending<T>;
  /** The doubt that the phone keeps of it; a harmless sending has none. */
  kept?: KeptDoubt;
  isUnderWay: boolean;
}

const adviceOf = (doubt: Doubt) =>
  'lookIn' in doubt
    ? `请先到${doubt.lookIn}查看，以免${doubt.isEdit ? '互相覆盖' : '重复提交'}`
    : '请刷新查看或再试一次';

/** What can be proved of the unknown sendings: that this very form is booked, or that another one is. */
async function look<T>(attempts: Attempt<T>[], { form }: Sending<T>) {
  const release = holdSpinner();
  const finds = await Promise.all(attempts.map(({ sending }) => sending.find?.().catch(() => undefined)));
  release();
  const proved = attempts.filter((_, place) => finds[place]);
  // Two forms may share their proof, such as a waybill.
  const isOther = proved.some(({ sending }) => digestOf(sending.form) !== digestOf(form));
  const found = finds.find(Boolean);
  return { proved, isOther, isDone: Boolean(found) && !isOther, data: found === true ? undefined : (found as T) };
}

/**
 * Sends what must not happen twice, one call at a time. After a lost answer the outcome is unknown until `find` proves
 * it or the user has looked: they are told so, and asked before another try, also after a restart or a new login.
 * `subject` names the record that the sending belongs to.
 */
export function useSendOnce<T = unknown>(subject: string | number = '') {
  const [own] = useState(() => new Set<Attempt<T>>());
  const page = usePageKey();
  const locked = useLockFn((work: () => Promise<unknown>) => work());

  useEffect(
    () => () => {
      for (const { sending, isUnderWay } of own) {
        if (!isUnderWay) continue;
        tellUnheard();
        if ('lookIn' in sending) ToastBox.show(`提交仍在进行，可能会生效。${adviceOf(sending)}`);
      }
    },
    [own],
  );

  const placeOf = (doubt: Doubt) => ('lookIn' in doubt ? `${doubt.lookIn} ${subject}`.trim() : '');
  const ownAt = (place: string) => [...own].filter(({ sending }) => placeOf(sending) === place);

  function finish(sending: Sending<T>, proved: Attempt<T>[], data?: T) {
    for (const { kept } of proved) if (kept) settleDoubt(kept);
    // From now on a like record may stem from this sending, so it proves none of the others.
    for (const one of ownAt(placeOf(sending))) own.delete(one);
    if ('lookIn' in sending) dropEntries(page);
    if (sending.successToast) ToastBox.show(sending.successToast);
    sending.onDone(data);
  }

  async function tellUnknown(sending: Sending<T>) {
    tellUnheard();
    const content = `没有收到答复，本次提交可能已经生效。${adviceOf(sending)}`;
    // The user is told at once, as the search for a proof may take as long as the call did.
    ToastBox.show(content);
    const { isDone, proved, data } = await look(ownAt(placeOf(sending)), sending);
    ToastBox.hide();
    if (isDone) finish(sending, proved, data);
    else askUser({ title: '提交结果未知', content, hideCancel: true, confirmText: '我知道了', handleConfirm() {} });
  }

  async function attempt(sending: Sending<T>) {
    const mine: Attempt<T> = { sending, isUnderWay: true };
    own.add(mine);
    if ('lookIn' in sending) mine.kept = await raiseDoubt(placeOf(sending), sending.form);
    const mayTakeEffect = watchRequest();
    const outcome = await sending.call().catch((refusal: unknown) => refusal);
    mine.isUnderWay = false;
    if (isOk(outcome)) return finish(sending, [mine], outcome.data as T);
    if (await mayTakeEffect(outcome)) return tellUnknown(sending);
    own.delete(mine);
    if (mine.kept) settleDoubt(mine.kept);
    if (outcome instanceof Error || sending.onRefused?.(outcome as Reply<unknown>) === true) return;
    if (untoldText(outcome)) ToastBox.show(untoldText(outcome));
  }

  async function send(sending: Sending<T>) {
    const place = placeOf(sending);
    const earlier = ownAt(place);
    const known = earlier.length > 0 ? await look(earlier, sending) : undefined;
    if (known?.isDone) {
      ToastBox.show('上次提交已成功');
      return finish(sending, known.proved, known.data);
    }
    if (!('lookIn' in sending)) return attempt(sending);
    const matters = ({ form, since }: KeptDoubt) =>
      !sending.isEdit || (form !== digestOf(sending.form) && mayStillBook(since));
    const doubts = (await doubtsAbout(place)).filter(matters);
    const latest = doubts.at(-1);
    if (!latest) return attempt(sending);
    const state = known?.isOther
      ? '上次提交已生效，但不包含之后的修改'
      : `${dayjs(latest.since).format('M月D日 HH:mm')} 的提交可能已生效`;
    const repeat = () => locked(() => attempt(sending));
    askUser({
      content: `${state}\n${adviceOf(sending)}`,
      confirmText: '已查看，继续提交',
      confirmColor: colors.accent,
      async handleConfirm() {
        await Promise.all(doubts.map(settleDoubt));
        repeat();
      },
      // The doubts stay, so whoever hasn't looked is asked again next time.
      otherText: '未查看，继续提交',
      handleOther: repeat,
    });
  }

  return (sending: Sending<T>) => locked(() => send(sending));
}
