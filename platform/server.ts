/*
 * Runs the platform's HTTP side on one world held in memory. Each request first has the early
 * records made and the clock caught up; then a planned outcome, if there is one, may replace or
 * delay the usual work. That work finds the entry for the path, checks signature, session and
 * rights in this order, and hands the entry its parameters. Refusals come back as envelopes with
 * their own code and HTTP status 200, while other errors end as an empty 500.
 */
import { type Context, Hono } from 'hono';
import { cors } from 'hono/cors';
import { encryptText } from '@/core/request/cipher';
import type { Envelope } from '@/core/request/endpoint';
import { genSign } from '@/core/request/signature';
import { type Call, findAnswer, forgetNext, Refusal, takeNext } from './answer';
import { catchUp, resetClock } from './clock';
import './login';
import { forAsker, fromAsker } from './origin';
import { makeEarlyRecords } from './records';
import { bindSession, endAllSessions, findSession, type Session } from './sessions';
import { settings } from './settings';
import { isInCharge, needRight } from './standing';
import { makeWorld, type World } from './world';

let world: World = makeWorld();
/**
 * Nonces of accepted requests, kept until the platform is reset; a second request with the same
 * one is refused.
 */
const nonces = new Set<string>();

/** Minutes that a phone's clock may differ. */
const tolerance = 10;

/**
 * Makes the early records first, so a caller that comes before any request finds them too.
 */
export function currentWorld() {
  makeEarlyRecords(world);
  return world;
}

/** A fresh world, nobody signed in, nothing planned. */
export function resetPlatform() {
  resetClock();
  world = makeWorld();
  nonces.clear();
  endAllSessions();
  forgetNext();
}

type Value = string | number | boolean | Value[] | { [name: string]: Value };
type Record_ = Record<string, Value>;

/**
 * Only plain numbers of up to nine digits before the point are converted. "12" becomes 12, but
 * "007" and an eleven-digit phone number stay text, as conversion would lose the zeros or turn a
 * phone into a number.
 */
function plainValue(text: string): Value {
  if (/^-?(0|[1-9]\d{0,8})(\.\d+)?$/.test(text)) return Number(text);
  return text === 'true' ? true : text === 'false' ? false : text;
}

/** Reads `a=1&ids[]=2&filter[name]=x`. */
function readQuery(url: string): Record_ {
  const record: Record_ = {};
  for (const [name, text] of new URL(url).searchParams) {
    // `ids[]` gives the key ids and an empty inner part, `filter[name]` gives filter and name. A
    // name without brackets doesn't match, so the key falls back to the whole name and the inner
    // part stays undefined.
    const [, key = name, inner] = /^([^[]+)\[(.*)\]$/.exec(name) ?? [];
    if (inner === undefined) record[key] = plainValue(text);
    else if (inner === '') record[key] = [...((record[key] as Value[]) ?? []), plainValue(text)];
    else record[key] = { ...(record[key] as Record_), [inner]: plainValue(text) };
  }
  return record;
}

/** The texts as they were signed: lists and records take no part. */
const signedQuery = (url: string) =>
  Object.fromEntries([...new URL(url).searchParams].filter(([name]) => !name.includes('[')));

function checkSignature(context: Context, signed: Record<string, unknown>) {
  const header = (name: string) => context.req.header(name) ?? '';
  const noncestr = header('noncestr');
  const timestamp = Number(header('timestamp'));
  // The client's nonce and timestamp are signed along with the parameters, so neither can be
  // changed without breaking the signature.
  const expected = genSign({ ...signed, noncestr, timestamp }, settings.signingKey);
  if (!noncestr || header('scenestr') !== expected) throw new Refusal(50001, '签名错误');
  if (Math.abs(Date.now() / 1000 - timestamp) > tolerance * 60) throw new Refusal(50002, '请校准手机时间后重试');
  if (nonces.has(noncestr)) throw new Refusal(50003, '重复请求');
  // Remembered only after all checks have passed, so a refused request doesn't use up its nonce.
  nonces.add(noncestr);
}

function checkSession(context: Context): Session {
  const token = (context.req.header('Authorization') ?? '').replace(/^Bearer ?/, '');
  const session = findSession(token);
  if (!session) throw new Refusal(20001, '请先登录');
  if (session.isReplaced) throw new Refusal(21001, '您的账号已在其他设备登录，请重新登录');
  // Binding happens on a session's first checked request, and that is when sessions of the same
  // user on other devices become replaced.
  bindSession(session, context.req.header('registrationid') ?? 'unknown');
  return session;
}

async function work(context: Context): Promise<Envelope> {
  const path = context.req.path;
  const entry = findAnswer(context.req.method, path);
  if (!entry) throw new Refusal(404, `本地平台没有此接口：${path}`);
  const isGet = context.req.method === 'GET';
  const params: Record_ = isGet ? readQuery(context.req.url) : await context.req.json();
  // Queries are checked in their raw text form, because converting "1.50" to 1.5 would change what
  // was signed. Bodies are checked as parsed.
  if (!path.includes('api/v1/auth/login')) checkSignature(context, isGet ? signedQuery(context.req.url) : params);
  // Open entries run without a session; the cast only satisfies the type, so their answers must
  // not read it.
  const session = entry.open ? (undefined as unknown as Session) : checkSession(context);
  const call: Call = { world, session, device: context.req.header('registrationid') ?? 'unknown' };
  // Strict entries admit the owner's session alone; for the others the standing decides.
  const isOwner = () => (entry.ownerOnly === 'strictly' ? !session.staff : isInCharge(call));
  if (session && entry.ownerOnly && !isOwner()) throw new Refusal(50010, '仅主账号可操作');
  if (session && entry.right) needRight(call, entry.right);
  // An entry that returns nothing answers with null, so the envelope still has its data field.
  const data = forAsker(context, (await entry.answering(fromAsker(context, params) as never, call)) ?? null);
  if (!entry.encrypted) return { code: 0, message: 'success', data };
  const text = JSON.stringify(data);
  const iv = crypto.getRandomValues(new Uint8Array(16));
  return { code: 0, message: 'success', data: encryptText(text, settings.decryptionKey, iv), is_encrypt: true };
}

/** Marks an answer that the connection swallows; `serve.ts` and the tests' fetch cut the line when they see it. */
export const lostHeader = 'x-lost';

async function respond(context: Context) {
  const next = takeNext(context.req.method, context.req.path);
  // Here the work never runs, whereas a "lost" answer is dropped after the work is done and its
  // changes stay.
  if (next === 'unreachable') return context.body(null, 200, { [lostHeader]: '1' });
  if (next && typeof next === 'object') {
    // Waits for the given promise, then goes on to the usual work; the other planned objects
    // answer at once.
    if ('after' in next) await next.after;
    else if ('status' in next) return context.text('', next.status as 500);
    else if ('text' in next) return context.text(next.text);
    else return context.json({ message: '', data: null, ...next });
  }
  let envelope: Envelope;
  try {
    envelope = await work(context);
  } catch (error) {
    // Only refusals are part of the protocol; the rest goes on to the error handler below.
    if (!(error instanceof Refusal)) throw error;
    envelope = { code: error.code, message: error.message, data: error.data };
  }
  return next === 'lost' ? context.body(null, 200, { [lostHeader]: '1' }) : context.json(envelope);
}

export const platform = new Hono();
platform.use(cors({ origin: '*', maxAge: 86400 }));
platform.use((_, next) => {
  makeEarlyRecords(world);
  catchUp();
  return next();
});
platform.onError((error, context) => {
  console.error(error);
  return context.text('', 500);
});
for (const base of ['/api/*', '/app/*']) platform.all(base, respond);
