import { useState } from 'react';
import { ConvertStrToDate } from './format/time';
import { useEverySecond } from './navigation/useInFront';

interface Deadline {
  key: number | string;
  /** The server's time, "YYYY-MM-DD HH:mm:ss". */
  at: string | null | undefined;
}

/** The seconds to wait before `onEnd` is called for the first, the second and each later time. */
const patience = [0, 10, 60] as const;

/**
 * The present time, once a second, for countdowns. `onEnd` is called with each key whose time has come, but not while
 * the promise that it returned last is pending. A phone whose clock is ahead calls it too early: as long as the list
 * holds the key, it is called again.
 */
export function useDeadlines(list: Deadline[], onEnd?: (key: Deadline['key']) => unknown) {
  const [now, setNow] = useState(Date.now);
  const [tellings] = useState(() => new Map<string, { times: number; last: number }>());
  const [run] = useState({ isBusy: false });

  useEverySecond(() => {
    const time = Date.now();
    setNow(time);
    for (const { key, at } of list) {
      const end = at ? ConvertStrToDate(at) : null;
      if (!onEnd || run.isBusy || !end || end.getTime() > time) continue;
      const name = `${key} ${at}`;
      const { times, last } = tellings.get(name) ?? { times: 0, last: 0 };
      if (time - last < (patience[times] ?? 60) * 1000) continue;
      tellings.set(name, { times: times + 1, last: time });
      const result = onEnd(key);
      if (!(result instanceof Promise)) continue;
      run.isBusy = true;
      const free = () => {
        run.isBusy = false;
      };
      result.then(free, free);
    }
  });
  return now;
}
