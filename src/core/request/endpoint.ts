/** One line names an endpoint for the app, the local platform and the tests; nothing here needs React Native. */

export interface Envelope<T = unknown> {
  code: number;
  message?: string;
  data: T;
  is_encrypt?: boolean;
}

/**
 * What a call resolves with: codes that callers test themselves resolve too. Two ends have no value: `undefined` when the
 * session is over, `null` when an answer came that can't be read.
 */
export type Reply<T> = Envelope<T> | null | undefined;

export type Method = 'get' | 'post' | 'put' | 'delete';
export type Params = object;

export interface EndpointOptions {
  /** Sent while logging out: its answer never ends the session a second time. */
  isParting?: boolean;
  /** Asked without the user's doing: nobody is told when it fails. */
  isUnasked?: boolean;
  /** Asked again by itself: nobody is told of a missing answer, but of a refusal. */
  isRepeated?: boolean;
}

/** `loading: true` asks for the global spinner; it never reaches the server. */
type Given<P> = P & { loading?: boolean };
type Arguments<P> = Partial<P> extends P ? [params?: Given<P>] : [params: Given<P>];

export interface Endpoint<P extends Params = Params, R = unknown> {
  (...args: Arguments<P>): Promise<Reply<R>>;
  readonly method: Method;
  readonly path: string;
  /** Types only: lets the platform and the tests read what goes in and what comes out. */
  readonly types?: { params: P; data: R };
}

type Client = (method: Method, path: string, params: Params, options: EndpointOptions) => Promise<Reply<unknown>>;

let client: Client = () => Promise.reject(new Error('No request client is set.'));

export function setClient(next: Client) {
  client = next;
}

function define<P extends Params, R>(method: Method, path: string, options: EndpointOptions = {}): Endpoint<P, R> {
  const call = (params: Params = {}) => client(method, path, params, options);
  return Object.assign(call, { method, path }) as Endpoint<P, R>;
}

export const get = <P extends Params = Params, R = unknown>(path: string, options?: EndpointOptions) =>
  define<P, R>('get', path, options);
export const post = <P extends Params = Params, R = unknown>(path: string, options?: EndpointOptions) =>
  define<P, R>('post', path, options);

export interface Paging {
  page?: number;
  per_page?: number;
}

/** The rows of a paged list with the place of this page. */
export interface Page<T> {
  data: T[];
  current_page: number;
  /** Not every endpoint tells it. */
  last_page?: number;
  total?: number;
}
