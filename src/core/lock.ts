import { delay } from 'es-toolkit/promise/delay';
import { useCallback, useState } from 'react';

function makeLock() {
  let isLocked = false;
  return async <R>(action: () => R | Promise<R>): Promise<R | undefined> => {
    if (isLocked) return undefined;
    isLocked = true;
    try {
      return await action();
    } finally {
      isLocked = false;
    }
  };
}

/** One run at a time: a call made while the last one is still going does nothing. */
export function lockFn<A extends unknown[], R>(action: (...given: A) => R | Promise<R>) {
  const lock = makeLock();
  return (...given: A) => lock(() => action(...given));
}

/** The same for a component's action; every component has a lock of its own. */
export function useLockFn<A extends unknown[], R>(action: (...given: A) => R | Promise<R>) {
  const [lock] = useState(makeLock);
  return useCallback((...given: A) => lock(() => action(...given)), [action, lock]);
}

/** A lock that the screen shows: `run` does one piece of work at a time, and stays busy `holdFor` milliseconds longer. */
export function useBusy({ holdFor = 0 } = {}) {
  const [lock] = useState(makeLock);
  const [isBusy, setBusy] = useState(false);
  const run = <R>(work: () => Promise<R>) =>
    lock(() => {
      setBusy(true);
      return work().finally(async () => {
        if (holdFor) await delay(holdFor);
        setBusy(false);
      });
    });
  return [isBusy, run] as const;
}
