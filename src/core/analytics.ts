import { hostModule } from '@/host/hostModule';
import { isANDROID } from '@/host/platform';
import { SessionStore } from './account/session';

type Fields = Record<string, unknown>;

const analytic = () => hostModule('RNAnalytic');

export function event(name: string) {
  if (isANDROID()) analytic().event?.(name);
  else analytic().onEvent?.(name);
}

/** Sends the record without `id`, which the analytics service keeps for itself; callers send `uid_aid`. */
export function eventParam(name: string, record: Fields) {
  delete record.id;
  if (isANDROID()) analytic().eventParam?.(name, record);
  else analytic().onEventWithMap?.(name, record);
}

export async function eventWithUserId(name: string, extra: Fields = {}) {
  const userId = await SessionStore.getUserID();
  const record: Fields = { userId, ...extra };
  if (isANDROID()) analytic().eventParam?.(name, record);
  else analytic().onEventWithMap?.(name, record);
}

/** Ties a sight or a tap to one advert, banner or activity. */
export async function eventWithUidAid(name: string, id?: number | string) {
  const userId = await SessionStore.getUserID();
  await eventWithUserId(name, { uid_aid: `${userId ?? ''}_${id ?? ''}` });
}

export const beginLogPageView = (page: string) => analytic().beginLogPageView?.(page);
export const endLogPageView = (page: string) => analytic().endLogPageView?.(page);

export async function beginEvent(name: string) {
  if (isANDROID()) return;
  analytic().beginEvent?.(name, 'PriceEstimate', { userId: await SessionStore.getUserID() });
}

export function endEvent(name: string) {
  if (!isANDROID()) analytic().endEvent?.(name, 'PriceEstimate');
}
