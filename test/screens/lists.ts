import { act } from '@testing-library/react-native';
import type { Pager, PagerOptions } from '@/ui/list/pager';
import * as engine from '@/ui/list/pager';

interface Opened {
  list: Pager<unknown>;
  read: () => PagerOptions<unknown>;
}

/** Longer lists take too long to read. */
const most = 200;

async function ask(page: () => unknown, hasCome: () => boolean) {
  await act(async () => void page());
  while (!hasCome()) await act(() => jest.advanceTimersByTimeAsync(0));
}

/** What names the rows of a list that is read to its end in such pages. */
async function rowsOf({ list, read }: Opened, perPage: number) {
  const own = engine.createPager(
    read,
    () => undefined,
    (send) => send(),
  );
  await ask(
    () => own.reload({ fields: list.fields, perPage, spinner: false }),
    () => own.answered,
  );
  for (let had = 0; own.rows.length > had && !own.atEnd; ) {
    had = own.rows.length;
    await ask(own.next, () => !own.place.pagerLoading);
  }
  return own.rows.map((row) => read().idOf?.(row) ?? (row as { id?: number }).id ?? JSON.stringify(row)).sort();
}

/** Hears of each list that a screen opens. */
export function watchLists() {
  const opened: Opened[] = [];
  const { createPager } = engine;
  const spy = jest.spyOn(engine, 'createPager').mockImplementation((read, ...others) => {
    const list = createPager(read, ...others);
    opened.push({ list, read } as unknown as Opened);
    return list;
  });
  return {
    spy,
    /** A list whose last page is partly full has the rows that it has when they come at once. */
    async faults() {
      spy.mockRestore();
      const faults: string[] = [];
      for (const one of opened) {
        if (one.list.rows.length < 3 || one.list.total > most || one.read().end === 'once') continue;
        const whole = await rowsOf(one, most);
        const size = [2, 3, 4].map((pages) => Math.ceil(whole.length / pages)).find((rows) => whole.length % rows > 0);
        const read = size ? await rowsOf(one, size) : whole;
        if (`${read}` !== `${whole}`)
          faults.push(`In pages of ${size}, a list of ${whole.length} rows has ${read.length}.`);
      }
      return faults;
    },
  };
}
