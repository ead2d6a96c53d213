import { throttle } from 'es-toolkit/function/throttle';
import { deviceId, packageId } from '@/host/device';
import { hostModule } from '@/host/hostModule';
import { isANDROID, isIOS } from '@/host/platform';
import { systemAlert } from '@/host/systemAlert';
import { SessionStore } from '../account/session';
import { AppConfig } from '../config';
import { emit, nativeEmitter } from '../emitter';
import { LogUtil } from '../storage';
import { ToastBox } from '../toast';
import { handlingOf } from './codes';
import { type EndpointOptions, type Envelope, type Method, type Params, type Reply, setClient } from './endpoint';
import { noteEnd } from './line';
import { withoutNulls } from './nulls';
import { genNoncestr, genSign } from './signature';
import { dropSpinner, holdSpinner } from './spinner';

const timeout = 20000;

type Body = Record<string, unknown>;

interface RequestConfiguration extends EndpointOptions {
  method: Method;
  /** The query of a get. */
  params?: Body;
  /** The JSON body of the others. */
  data?: Body;
  headers?: Record<string, string>;
  customData?: { loading?: boolean; release?: () => void };
}

/** A request that got no usable answer; `status` is set when the server did answer. */
class TransportError extends Error {
  constructor(
    message: string,
    readonly status?: number,
  ) {
    super(message);
  }
}

/** Did a call end without the server's word, so that the work may be done, now or later? A 4xx turns it away. */
export const isUnanswered = (outcome: unknown): outcome is TransportError | null =>
  outcome === null || (outcome instanceof TransportError && Math.trunc((outcome.status ?? 0) / 100) !== 4);

export function fetchVersions() {
  const module = hostModule(isIOS() ? 'RNVersionHelper' : 'RNToolsManager');
  return new Promise<[app: string, business: string]>((resolve, reject) => {
    const fail = () => reject(new Error('Failed to fetch versions'));
    if (!module.fetchAppVersion) return fail();
    module.fetchAppVersion((app: string, business: string) => {
      if (app && (isIOS() || business)) resolve([app, business]);
      else fail();
    });
  });
}

const keyText = async (method: 'getEncryptKey' | 'getDecryptKey') =>
  String((await hostModule('RNKeyAccessManager')[method]?.()) ?? '');

/** Who is asking, from which device and when, and the signature over it all. */
async function signedHeaders(record: Body, storedToken: Promise<string | null>) {
  const [app, business] = await fetchVersions();
  const [device, token] = await Promise.all([deviceId(), storedToken]);
  const timestamp = Math.trunc(Date.now() / 1000);
  const noncestr = genNoncestr();
  return {
    registrationid: device,
    platform: isANDROID() ? 'android' : 'ios',
    appversion: app,
    businessversion: business,
    timestamp: String(timestamp),
    Authorization: `Bearer ${token ?? ''}`,
    appname: packageId(),
    noncestr,
    scenestr: genSign({ ...record, noncestr, timestamp }, await keyText('getEncryptKey')),
  };
}

/** Takes the `loading` flag out of the caller's record and holds the spinner when it was true. */
export function openLoading(configuration: RequestConfiguration) {
  const record = configuration.method === 'get' ? configuration.params : configuration.data;
  if (!record || !('loading' in record)) return false;
  const wanted = record.loading === true;
  delete record.loading;
  if (wanted) configuration.customData = { loading: true, release: holdSpinner() };
  return wanted;
}

export function closeLoading(force = false, configuration?: RequestConfiguration) {
  if (force) dropSpinner();
  else configuration?.customData?.release?.();
}

const outdated = '系统检测到您的版本过旧，请关闭应用并重新打开，以完成升级';
export const alertFunc = throttle(() => systemAlert(outdated), 8000, { edges: ['leading', 'trailing'] });

/** An answer that was on its way while somebody logged in again says nothing about the new session. */
const isCurrent = async (token: string | null) => ((await SessionStore.getToken()) || '') === (token || '');

let lostToken: string | null = null;

/** Of several answers to one lost session only the first ends it. */
async function loseSession(token: string | null, message: string) {
  if (token && token === lostToken) return;
  lostToken = token;
  // A full phone may refuse; the token isn't read any more all the same.
  await SessionStore.removeToken().catch(LogUtil.e);
  // Later answers to the lost session no longer find its token stored, unless a login hands it out again.
  lostToken = null;
  nativeEmitter.emit('tokenExpired', { message: 'tokenExpired' });
  ToastBox.show(message);
}

/** What the answer's `code` means for the caller and for the user. */
async function judge(envelope: Envelope, token: string | null, options: EndpointOptions): Promise<Reply<unknown>> {
  const { code } = envelope;
  const message = envelope.message ?? '';
  const handling = handlingOf(code);
  if (handling === 'loggedOut' || handling === 'replaced') {
    // A request of the logout that hears that the session is over has got what it wanted.
    if (options.isParting) return undefined;
    const isReplaced = handling === 'replaced';
    const isOver = await isCurrent(token);
    if (isOver && isReplaced && isANDROID()) emit('showTip', true, message);
    else if (isOver) await loseSession(token, isReplaced ? message : '登录失效，请重新登录');
    if (isOver && isReplaced) return undefined;
    throw message;
  }
  if (handling === 'throw') throw envelope;
  if (handling === 'outdated') alertFunc();
  if ((handling === 'told' || handling === 'refuse') && !options.isUnasked) ToastBox.show(message);
  if (handling === 'refuse') throw message;
  return envelope;
}

async function decryptData(text: string): Promise<unknown> {
  const { decryptText } = await import('./cipher');
  const json = text && decryptText(text, await keyText('getDecryptKey'));
  return json ? JSON.parse(json) : {};
}

/** Half an emoji, as a text that was cut elsewhere may end with, can't be signed. */
const withoutHalves = (_: string, value: unknown) =>
  typeof value === 'string' ? value.replace(/\p{Cs}/gu, '') : value;

const address = (path: string) => `${AppConfig.baseUrl.replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`;

function query(params: Body) {
  const search = new URLSearchParams();
  const add = (name: string, value: unknown) => {
    if (value == null) return;
    if (Array.isArray(value)) for (const one of value) add(`${name}[]`, one);
    else if (typeof value === 'object') for (const [key, one] of Object.entries(value)) add(`${name}[${key}]`, one);
    else search.append(name, String(value));
  };
  for (const [name, value] of Object.entries(params)) add(name, value);
  const text = search.toString();
  return text && `?${text}`;
}

async function send(path: string, { method, headers }: RequestConfiguration, record: Body) {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), timeout);
  try {
    const response = await fetch(address(path) + (method === 'get' ? query(record) : ''), {
      method: method.toUpperCase(),
      headers,
      body: method === 'get' ? undefined : JSON.stringify(record),
      signal: abort.signal,
    });
    if (!response.ok) throw new TransportError(`HTTP ${response.status}`, response.status);
    return JSON.parse(await response.text()) as Envelope;
  } catch (error) {
    if (error instanceof TransportError) throw error;
    // An answer that isn't JSON did come from a server, though not from a healthy one.
    throw new TransportError(String(error), error instanceof SyntaxError ? 200 : undefined);
  } finally {
    clearTimeout(timer);
  }
}

async function request(path: string, configuration: RequestConfiguration): Promise<Reply<unknown>> {
  const storedToken = SessionStore.getToken();
  configuration.headers = { 'Content-Type': 'application/json', 'app-version': '1.0.0', ...configuration.headers };

  let envelope: Envelope;
  try {
    // Signed and sent is what the record holds now, as JSON; its owner may change it while the host answers.
    const given = configuration.method === 'get' ? configuration.params : configuration.data;
    const { loading: _, ...record } = JSON.parse(JSON.stringify(given ?? {}), withoutHalves) as Body;
    // Logins go out before there is a session, so they carry no signature.
    if (!path.includes('api/v1/auth/login')) {
      Object.assign(configuration.headers, await signedHeaders(record, storedToken));
    }
    openLoading(configuration);
    envelope = await send(path, configuration, record);
    noteEnd();
  } catch (error) {
    const isSilent = configuration.isUnasked || (configuration.isRepeated && isUnanswered(error));
    // Nobody waits for what was asked without the user's doing: its loss ends no other request's spinner.
    closeLoading(!isSilent, configuration);
    if (error instanceof TransportError) noteEnd(error);
    if (error instanceof TransportError && !isSilent) {
      ToastBox.show(error.status ? '服务器异常' : '网络异常，请检查网络');
    }
    throw error;
  }

  closeLoading(false, configuration);
  if (typeof envelope?.code !== 'number') throw new TransportError('The answer has no code.', 200);
  // A refusal may come without any data to decrypt, and must be heard all the same.
  if (envelope.is_encrypt && typeof envelope.data === 'string') {
    try {
      envelope.data = await decryptData(envelope.data);
    } catch (error) {
      LogUtil.e(error);
      return null;
    }
  }
  envelope.data = withoutNulls(envelope.data);
  return judge(envelope, await storedToken, configuration);
}

type Extras = Omit<RequestConfiguration, 'method'>;
const sendBody =
  (method: Method) =>
  (path: string, data: Body = {}, configuration: Extras = {}) =>
    request(path, { ...configuration, method, data });

/** The one HTTP client of the app; screens reach it through endpoint functions. */
export const RequestUtil = {
  request,
  get: (path: string, params: Body = {}, configuration: Extras = {}) =>
    request(path, { ...configuration, method: 'get', params }),
  post: sendBody('post'),
  put: sendBody('put'),
  del: sendBody('delete'),
};

setClient((method, path, params: Params, options) => {
  // The client takes the spinner's flag out of its record, and a screen may ask again with the same one.
  const record = { ...params } as Body;
  return method === 'get' ? RequestUtil.get(path, record, options) : sendBody(method)(path, record, options);
});
