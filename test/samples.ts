import { existsSync, readdirSync } from 'node:fs';
import path from 'node:path';
import { findAnswer } from '@platform/answer';
import '@platform/index';
import type { SampleAccount } from '@platform/login';
import { currentWorld } from '@platform/server';
import { endSession, findSession, type Session } from '@platform/sessions';
import type { World } from '@platform/world';
import { requestAutoLogin, selectIdentityLogin } from '@/core/api';
import type { AppRoutes } from '@/core/navigation/routes';
import type { Endpoint } from '@/core/request/endpoint';
import { withoutNulls } from '@/core/request/nulls';

/** For a sample whose parameters hold a record, or whose record has to be made first. */
export interface Stage {
  world: World;
  /** The `data` that the platform answers the sample's account; a refusal is thrown. */
  ask: <P extends object, R>(endpoint: Endpoint<P, R>, params: NoInfer<P>) => Promise<R>;
}

/** One state of a screen. */
export interface Sample<P = object | undefined> {
  params?: P | ((stage: Stage) => P | Promise<P>);
  /** Left out: the owner of a shop, and nobody on the login's screens. */
  as?: SampleAccount | 'nobody';
  /** Texts or labels that are pressed after the screen has opened: a tab, a button that opens a sheet. */
  tap?: string[];
  /** Is also tried with hollow answers, as a screen's first sample always is: for a state that asks other endpoints. */
  hollow?: true;
  /** Shows a spinner on purpose, like a screen that waits for a payment. */
  waits?: true;
  /** A state that an iPhone doesn't have. */
  androidOnly?: true;
}

/** What an area's `samples.ts` exports as `samples`: for each screen its states by name, the usual one first. */
export type Samples = { [N in keyof AppRoutes]?: Record<string, Sample<AppRoutes[N]>> } & {
  [name: string]: Record<string, Sample> | undefined;
};

const src = path.join(__dirname, '../src');

/** Every folder with a `routes.ts` that brings screens, from `src`. */
export const areaFolders = () =>
  readdirSync(src, { recursive: true, encoding: 'utf8' })
    .map((file) => file.replaceAll(path.sep, '/'))
    .filter((file) => /^(features|erp|shell)\/(.+\/)?routes\.ts$/.test(file))
    .map((file) => path.posix.dirname(file))
    .sort();

export function samplesIn(folder: string): Samples {
  const file = path.resolve(src, folder, 'samples.ts');
  if (!existsSync(file)) return {};
  const { samples } = require(file) as { samples?: Samples };
  if (!samples) throw new Error(`${file} exports no \`samples\`.`);
  return samples;
}

const device = 'sample';

async function call<P extends object, R>({ method, path }: Endpoint<P, R>, params: NoInfer<P>, session?: Session) {
  const entry = findAnswer(method, path);
  if (!entry) throw new Error(`The platform has no answer at ${path}.`);
  const data = await entry.answering(params as never, { world: currentWorld(), session: session as Session, device });
  return withoutNulls(JSON.parse(JSON.stringify(data ?? null))) as R;
}

async function sessionOf(as: SampleAccount) {
  const login = await call(requestAutoLogin, { token: `one-click-${as}`, platform: 1 });
  if (login.is_register !== 1) throw new Error(`There is no sample account "${as}".`);
  const session = findSession(login.access_token);
  const [shop] = login.shop_list ?? [];
  if (!shop) return session;
  return findSession((await call(selectIdentityLogin, { shop_id: shop.id }, session)).access_token);
}

/** The number with which a sample account logs in, and for staff the name of the shop that they then choose. */
export async function loginOf(as: SampleAccount) {
  const session = await sessionOf(as);
  if (session) endSession(session.token);
  const { users, shops } = currentWorld();
  return {
    phone: users.find(({ id }) => id === session?.userId)?.phone ?? '',
    shop: session?.staff && shops.find(({ id }) => id === session.shopId)?.shop_name,
  };
}

const isNested = (value: unknown): value is object => typeof value === 'object' && value !== null;
const partsOf = (value: unknown): object[] =>
  isNested(value) ? [value, ...Object.values(value).flatMap(partsOf)] : [];

/**
 * The parameters of a sample, worked out on the platform of this process. Those that are records of an answer, or lists
 * of such, pass `alter`.
 */
export async function paramsOf(
  { params, as = 'owner' }: Sample,
  alter?: (record: object) => unknown,
): Promise<object | undefined> {
  if (typeof params !== 'function') return params;
  const session = as === 'nobody' ? undefined : await sessionOf(as);
  const answers: unknown[] = [];
  const ask: Stage['ask'] = async (endpoint, given) => {
    const data = await call(endpoint, given, session);
    answers.push(data);
    return data;
  };
  const made = await params({ world: currentWorld(), ask });
  if (session) endSession(session.token);
  if (!made || !alter) return made;
  const answered = new Set<unknown>(partsOf(answers));
  const isAnswered = (value: unknown): value is object => [value].flat().some((one) => answered.has(one));
  if (isAnswered(made)) return alter(made) as object;
  return Object.fromEntries(Object.entries(made).map(([name, one]) => [name, isAnswered(one) ? alter(one) : one]));
}
