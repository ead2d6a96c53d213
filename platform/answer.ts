import type { RoleRight } from '@/core/account/permission';
import type { Endpoint, Method, Params } from '@/core/request/endpoint';
import type { Session } from './sessions';
import type { World } from './world';

/** What an answering function knows about the request beside its parameters. */
export interface Call {
  world: World;
  /** Who asks; answers for nobody yet (`open`) must not read it. */
  session: Session;
  /** The device that asks. */
  device: string;
}

/** The part of a call that says who asks. */
export type Asker = Pick<Call, 'world' | 'session'>;

/** Thrown by an answering function: the server says no. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    message = '',
    readonly data: unknown = null,
  ) {
    super(message);
  }
}

/** For whatever the app only shows the text of. */
export function refuseUnless(isFine: unknown, message: string): asserts isFine {
  if (!isFine) throw new Refusal(42200, message);
}

interface AnswerOptions {
  /** Needs no session. */
  open?: boolean;
  /** Goes out encrypted. */
  encrypted?: boolean;
  /** The permission tag that staff need. */
  right?: RoleRight;
  /** Staff are refused, whatever their rights; administrators pass, unless it is "strictly" so. */
  ownerOnly?: boolean | 'strictly';
}

type Answering = (params: never, call: Call) => unknown;
interface Entry extends AnswerOptions {
  answering: Answering;
}

const entries = new Map<string, Entry>();
const keyOf = (method: string, path: string) => `${method.toLowerCase()} ${path.replace(/^\/+/, '')}`;

/**
 * Says what the platform answers at an endpoint: the `data` of the envelope, or a thrown `Refusal`. Values of a get
 * arrive as texts and are turned back into numbers when they are short ones.
 */
export function answer<P extends Params, R>(
  endpoint: Endpoint<P, R>,
  answering: (params: P, call: Call) => R | Promise<R>,
  options: AnswerOptions = {},
) {
  const key = keyOf(endpoint.method, endpoint.path);
  if (entries.has(key)) throw new Error(`Answered twice: ${key}`);
  entries.set(key, { ...options, answering: answering as Answering });
}

export const findAnswer = (method: string, path: string) => entries.get(keyOf(method, path));

/** What a test wants to happen at the next request of an endpoint. */
export type Next =
  | { code: number; message?: string; data?: unknown; is_encrypt?: boolean }
  | { text: string }
  | { status: number }
  /** The answer gets lost after the server has done the work. */
  | 'lost'
  /** The request never arrives. */
  | 'unreachable'
  /** The answer waits for this promise. */
  | { after: Promise<unknown> };

const planned = new Map<string, Next[]>();

export function next(endpoint: { method: Method; path: string }, ...what: Next[]) {
  const key = keyOf(endpoint.method, endpoint.path);
  planned.set(key, [...(planned.get(key) ?? []), ...what]);
}

export const takeNext = (method: string, path: string) => planned.get(keyOf(method, path))?.shift();

export function forgetNext() {
  planned.clear();
}

/** The page of `rows` that a paged list asks for; a request that names neither page nor size gets them all. */
export function page<T>(rows: T[], { page, per_page = page ? 10 : rows.length }: { page?: number; per_page?: number }) {
  const size = Math.max(1, Number(per_page));
  const current_page = Math.max(1, Number(page ?? 1));
  return {
    data: rows.slice((current_page - 1) * size, current_page * size),
    current_page,
    last_page: Math.max(1, Math.ceil(rows.length / size)),
    total: rows.length,
  };
}
