import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useRenewal } from '@/core/navigation/useRenewal';
import type { Reply } from '@/core/request/endpoint';
import { isHollow, isOk, refusalText, untoldText } from '@/core/request/outcome';
import { holdSpinner } from '@/core/request/spinner';
import { ToastBox } from '@/core/toast';
import { useLatest } from '../useLatest';

export interface RecordOptions<R, T = R> {
  /** Undefined when there is nothing to ask, as in the form of a new record. */
  ask: (() => Promise<Reply<R>>) | undefined;
  /** Which record it is, `[id]`: when that changes, the old one goes and the new one is asked. */
  of?: readonly unknown[];
  /** Asks again when this changes, and the old record stays meanwhile: the `loads` of a record that it follows, a day. */
  renewOn?: number | string;
  /** Makes what the screen shows out of an answer that holds something. */
  read?: (data: R) => T | undefined;
  /** Stands in when there is nothing to ask or the answer holds nothing. */
  blank?: T;
  /**
   * Loads again each time the screen comes back to the front, not only after an unknown outcome. Not for forms:
   * `onLoaded` would undo the typing.
   */
  focus?: boolean;
  /** Hears of each record that arrives, before it is drawn; a form fills its fields here. */
  onLoaded?: (record: T) => void;
  /** For trimmings that a screen can do without: a refusal that the request client keeps to itself stays untold. */
  isQuiet?: boolean;
}

/** Where a record comes from and what is made of it, for screens that serve several kinds. */
export type RecordSource<R, T> = RecordOptions<R, T> & Required<Pick<RecordOptions<R, T>, 'read'>>;

type AsItComes<R> = Pick<RecordOptions<R>, 'ask'> &
  Omit<RecordOptions<NoInfer<R>>, 'ask' | 'read'> & { read?: undefined };

interface RecordState<T> {
  /** The record; it stays while it is loaded again, also when that fails. */
  data: T | undefined;
  /** The record has come, or there was nothing to ask: a form may be saved. */
  hasLoaded: boolean;
  /** How many answers have come. */
  loads: number;
  /** An answer or a failure has come, or there was nothing to ask; another try changes nothing about it. */
  answered: boolean;
  loading: boolean;
  pulling: boolean;
  searching: boolean;
  /** The last request failed; `text` is the server's reason, "" when it gave none. */
  failure?: { text: string };
}

export interface LoadedRecord<T> extends RecordState<T> {
  /** Asks after the next drawing, so `ask` knows the state set by the same tap. Settles with the answer or failure. */
  reload(): Promise<void>;
  /** The same for the user's search: while what was found before still stands, the app's spinner shows. */
  search(): void;
  /** For `<PullDown refreshing={order.pulling} onRefresh={order.pull} />`. */
  pull(): void;
  /**
   * Changes the record on the phone, to what the server holds too or is about to. An answer that is still on its way is
   * changed likewise, so a function may meet a record that has the change already. Not for what the user types: a later
   * answer would undo it.
   */
  change(fields: Partial<T> | ((record: T) => T)): void;
}

/**
 * Whether it is known what each of these holds, or that it can't be had for now. What decides about money, or about what
 * is sent, waits for that; what merely lies below a part that may stay away stands in `Below`.
 */
export const isSettled = (...records: Pick<RecordState<unknown>, 'answered'>[]) =>
  records.every(({ answered }) => answered);

const idle = { answered: true, loading: false, pulling: false, searching: false };

async function answerTo<R, T>({ ask, read }: RecordOptions<R, T>): Promise<{ data?: T } | { refusal: unknown }> {
  try {
    const reply = await ask?.();
    if (!isOk(reply)) return { refusal: reply };
    if (isHollow(reply.data)) return {};
    return { data: read ? read(reply.data) : (reply.data as unknown as T) };
  } catch (refusal) {
    // A TypeError is no refusal of the server, but a fault of `ask` or `read`.
    if (__DEV__ && refusal instanceof TypeError) console.warn(refusal);
    return { refusal };
  }
}

/**
 * One record of a screen: `useRecord({ ask: () => orderDetail({ id }), of: [id] })`, drawn by `RecordView`. It is asked
 * when the screen opens; of several requests only the newest counts.
 */
export function useRecord<R>(options: AsItComes<R>): LoadedRecord<R>;
export function useRecord<R, T>(options: RecordSource<R, T>): LoadedRecord<T>;
export function useRecord<R, T>(options: RecordOptions<R, T>): LoadedRecord<T> {
  const canAsk = Boolean(options.ask);
  const key = JSON.stringify([canAsk, options.of]);
  const start: RecordState<T> & { key: string } = {
    key,
    data: canAsk ? undefined : options.blank,
    hasLoaded: !canAsk,
    loads: 0,
    answered: !canAsk,
    loading: canAsk,
    pulling: false,
    searching: false,
  };
  const [kept, setState] = useState<RecordState<T> & { key: string }>(start);
  const state = kept.key === key ? kept : start;
  if (state !== kept) setState(start);

  const latest = useLatest({ options, state });
  const newest = useRef(0);
  const askedKey = useRef('');
  const renewedOn = useRef(options.renewOn);
  const waiting = useRef<(() => void)[]>([]);

  const [{ load, renew, ...actions }] = useState(() => {
    const merge = (changes: Partial<RecordState<T>>) => setState((current) => ({ ...current, ...changes }));
    /** What was changed while the newest answer is on its way, which may have been read before. */
    let edits: ((record: T) => T)[] | undefined;

    async function load() {
      askedKey.current = latest.current.state.key;
      newest.current += 1;
      if (!latest.current.options.ask) return;
      const made: typeof edits = [];
      edits = made;
      const own = newest.current;
      const answer = await answerTo(latest.current.options);
      if (own !== newest.current || askedKey.current !== latest.current.state.key) return;
      edits = undefined;
      const { blank, onLoaded, isQuiet } = latest.current.options;
      if ('refusal' in answer) {
        const untold = untoldText(answer.refusal);
        if (untold && !isQuiet) ToastBox.show(untold);
        return merge({ ...idle, failure: { text: refusalText(answer.refusal) } });
      }
      const { data: shown, loads } = latest.current.state;
      const came = answer.data ?? blank;
      const fresh = came === undefined ? came : made.reduce<T>((record, edit) => edit(record), came);
      // If the same record comes again, the screen stays as it is, and lists keep their place.
      const data = isEqual(shown, fresh) ? shown : fresh;
      merge({ ...idle, data, hasLoaded: data !== undefined, loads: loads + 1, failure: undefined });
      if (data !== undefined) onLoaded?.(data);
    }

    function again(how?: Partial<RecordState<T>>) {
      if (!latest.current.options.ask) return Promise.resolve();
      newest.current += 1;
      merge({ ...how });
      return new Promise<void>((resolve) => waiting.current.push(resolve));
    }

    return {
      load,
      reload: () => again({ loading: true, pulling: false, failure: undefined }),
      search() {
        again({ loading: true, pulling: false, searching: true, failure: undefined });
      },
      pull() {
        again({ loading: true, pulling: true, failure: undefined });
      },
      /** Loads again without the user's doing, so the screen only changes with the answer. */
      renew: () => again(),
      change(fields: Partial<T> | ((record: T) => T)) {
        if (latest.current.state.data === undefined) return;
        const edit = (record: T) => (typeof fields === 'function' ? fields(record) : { ...record, ...fields });
        edits?.push(edit);
        setState((current) => ({ ...current, data: current.data === undefined ? undefined : edit(current.data) }));
      },
    };
  });

  useEffect(() => {
    if (askedKey.current !== key || renewedOn.current !== options.renewOn) load();
    renewedOn.current = options.renewOn;
  }, [key, options.renewOn, load]);
  useEffect(
    () => () => {
      askedKey.current = '';
    },
    [],
  );

  useLayoutEffect(() => {
    const callers = waiting.current.splice(0);
    if (callers.length === 0) return;
    load().then(() => {
      for (const settle of callers) settle();
    });
  });

  const needsSpinner = state.searching && state.data !== undefined;
  useEffect(() => (needsSpinner ? holdSpinner() : undefined), [needsSpinner]);

  // A refusal of the server stands until the user tries again.
  const hasFailed = state.failure?.text === '' && !(options.onLoaded && state.hasLoaded);
  useRenewal(
    (isBack) => {
      if (isBack && options.focus) return actions.reload();
      // A form has taken the record into its fields, where the user may have typed since: it isn't loaded again.
      return !options.onLoaded || hasFailed ? renew() : undefined;
    },
    { always: options.focus, hasFailed },
  );

  return { ...state, ...actions };
}
