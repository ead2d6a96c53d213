import { isEqual, sumBy } from 'es-toolkit';
import type { Endpoint } from '@/core/request/endpoint';
import { type Ask, rowsOf } from './phone';

/** What stands behind a figure: the length of the list that it opens, a sum over rows, or another figure. */
type Behind = (ask: Ask) => Promise<unknown>;
type Compared = [name: string, shown: unknown, behind: unknown];
/** Some figures, each beside what stands behind it. */
export type Line = (ask: Ask) => Promise<Compared[]>;

type List<P extends object, T> = Endpoint<P, T[] | { data?: T[] }>;

export const length =
  <P extends object>(list: Endpoint<P, { total?: number }>, query: NoInfer<P>): Behind =>
  async (ask) =>
    (await ask(list, { ...query, page: 1, per_page: 1 })).total;

export const sum =
  <P extends object, T>(list: List<P, T>, query: NoInfer<P>, of: (row: T) => unknown): Behind =>
  async (ask) =>
    sumBy(await rowsOf(ask, list, query), (row) => Number(of(row)));

/** One figure for several lists. */
export const together =
  (parts: Behind[]): Behind =>
  async (ask) =>
    sumBy(await Promise.all(parts.map((part) => part(ask))), Number);

/** Where figures are shown: an answer, or a record that has been read. */
interface Shown {
  name: string;
  read: Behind;
}

export const answerOf = <P extends object, R>(
  endpoint: Endpoint<P, R>,
  ...[query]: Partial<P> extends P ? [query?: NoInfer<P>] : [query: NoInfer<P>]
): Shown => ({
  name: [endpoint.path, ...Object.entries(query ?? {}).map(([key, value]) => `${key}=${value}`)].join(' '),
  read: (ask) => ask(endpoint, (query ?? {}) as NoInfer<P>),
});

export const row = (name: string, record: object): Shown => ({ name, read: async () => record });

const fieldOf = (record: unknown, path: string) =>
  path.split('.').reduce((value, key) => (value as Record<string, unknown> | undefined)?.[key], record);

/** Each field beside what it counts; a point leads into a record within the shown one. */
export const figures =
  ({ name, read }: Shown, fields: Record<string, Behind>): Line =>
  async (ask) => {
    const record = await read(ask);
    const compared = Object.entries(fields).map(
      async ([field, behind]): Promise<Compared> => [`${name}: ${field}`, fieldOf(record, field), await behind(ask)],
    );
    return Promise.all(compared);
  };

/** The figures of each row of a list. */
export const each =
  <P extends object, T>(list: List<P, T>, query: NoInfer<P>, linesOf: (row: T) => Line[]): Line =>
  async (ask) =>
    compare((await rowsOf(ask, list, query)).flatMap(linesOf), ask);

const compare = async (lines: Line[], ask: Ask) => (await Promise.all(lines.map((line) => line(ask)))).flat();

/** The figures that are missing or differ from what stands behind them. */
export async function differing(lines: Line[], ask: Ask) {
  const answers = new Map<string, Promise<unknown>>();
  const askOnce: Ask = (endpoint, params) => {
    const key = endpoint.path + JSON.stringify(params);
    const known = answers.get(key) ?? ask(endpoint, params);
    answers.set(key, known);
    return known as ReturnType<typeof ask<typeof params, never>>;
  };
  const compared = await compare(lines, askOnce);
  const wrong = compared.filter(([, shown, behind]) => shown === undefined || !isEqual(shown, behind));
  return Object.fromEntries(wrong.map(([name, ...both]) => [name, both]));
}
