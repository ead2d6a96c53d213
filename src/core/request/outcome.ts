import { handlingOf } from './codes';
import type { Envelope, Page, Reply } from './endpoint';

const needsNoWords = (code: number) => ['done', 'told', 'outdated'].includes(handlingOf(code));

const isEnvelope = (value: unknown): value is Envelope =>
  typeof value === 'object' && value !== null && !(value instanceof Error) && 'code' in value;

/** Did the server do what was asked? Everything else, no answer included, is a refusal. */
export function isOk<T>(reply: Reply<T>): reply is Envelope<T>;
export function isOk(reply: unknown): reply is Envelope;
export function isOk(reply: unknown) {
  return isEnvelope(reply) && reply.code === 0;
}

/** What a successful answer holds; nothing for null and `{}` and after any other end, for callers that can do without. */
export async function dataOf<T>(call: Promise<Reply<T>>): Promise<T | undefined> {
  const reply = await call.catch(() => undefined);
  return isOk(reply) && (Array.isArray(reply.data) || !isHollow(reply.data)) ? reply.data : undefined;
}

/** Why a call did not succeed, from what it resolved or rejected with; "" when there is no text. */
export function refusalText(outcome: unknown): string {
  if (typeof outcome === 'string') return outcome;
  return isEnvelope(outcome) && typeof outcome.message === 'string' ? outcome.message : '';
}

/** The text of `refusalText`, but only where the request client has not shown it yet. */
export function untoldText(outcome: unknown): string {
  return isEnvelope(outcome) && !needsNoWords(outcome.code) ? refusalText(outcome) : '';
}

/** For an answer that says no with `code` 0: the refusal that it means, which nobody has been told yet. */
export const asRefusal = <T>(reply: Envelope<T>, otherwise = ''): Envelope<T> => ({
  ...reply,
  code: -1,
  message: reply.message || otherwise,
});

/** The rows of a list that may come as a page; nothing where there are none, or where the answer can't be read. */
export function rowsIn<T>(data: T[] | Page<T> | undefined): T[] | undefined {
  const rows = Array.isArray(data) ? data : data?.data;
  return Array.isArray(rows) && rows.length > 0 ? rows : undefined;
}

/** The server writes "nothing" as null, `{}` or `[]`. */
export const isHollow = (data: unknown) => data == null || (typeof data === 'object' && Object.keys(data).length === 0);
