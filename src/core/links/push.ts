import { SessionStore } from '../account/session';
import { eventParam } from '../analytics';
import { getLiveRoomDetailApi } from '../api';
import { liveStatus } from '../codes/live';
import { verifyGate } from '../gates';
import { openPage } from '../navigation/navigation';
import { hasScreen } from '../navigation/registry';
import type { PageRef } from '../navigation/routes';
import { dataOf } from '../request/outcome';
import { decodeAddress, urlIdentify } from './addresses';
import { isWebAddress } from './hosts';
import { outsideParams } from './outsideParams';

export type Payload = Record<string, unknown>;

/** The screen that receives notifications. */
export interface PushHost extends PageRef {
  /** Opens a route that belongs to the host itself, such as a tab; false for any other. */
  goHome: (route: string) => boolean;
  canJumpWithoutIdentify: (route: string) => boolean;
}

/** Reads a record, or the JSON text of one. Notifications come from outside: anything else counts as empty. */
export function readPayload(given: unknown): Payload {
  let value = given;
  try {
    if (typeof given === 'string') value = JSON.parse(given);
  } catch {
    return {};
  }
  return typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Payload) : {};
}

/** A notification may open any screen that exists, but a web page only by a web address. */
const isOpenable = (route: string, { url }: Payload) =>
  hasScreen(route) && (route !== 'WebView' || (typeof url === 'string' && isWebAddress(decodeAddress(url))));

export const passVerification = (page: PageRef) =>
  verifyGate(page, { real: '主账号未实名！', message: '请先完成同行认证或学员认证', ask: 'hub' });

/** True when the notification is dealt with: its live room is over, or nobody can say. */
export async function isLivePushAndDeal(page: PageRef, route: string, { selectedRoomID }: Payload) {
  if (route !== 'LivePlayerListView' || !selectedRoomID) return false;
  const room = await dataOf(getLiveRoomDetailApi({ id: selectedRoomID as number }));
  if (!room) return true;
  const isOver = room.broad_status === liveStatus.ended || room.broad_status === liveStatus.lapsed;
  if (isOver) openPage(page, 'PurchaseGoodsList');
  return isOver;
}

/** False when the host has dealt with the route itself, or the user may not go there. */
async function passGates(host: PushHost, route: string, params: Payload) {
  if (host.goHome(route) || !isOpenable(route, params)) return false;
  return host.canJumpWithoutIdentify(route) || (await passVerification(host));
}

/** Opens the screen that a notification names, after the gates. `isStart`: the app was started by it. */
export async function openNotified(host: PushHost, route: unknown, params: Payload, isStart = false) {
  if (typeof route !== 'string' || !(await passGates(host, route, params))) return;
  if (!hasScreen(route)) return;
  if (isStart || !(await isLivePushAndDeal(host, route, params))) openPage(host, route, outsideParams(route, params));
}

async function countAdvert(record: Payload) {
  record.userId = await SessionStore.getUserID();
  eventParam('AD.Click', { ...record, uid_aid: `${record.userId ?? ''}_${record.adId}` });
}

/** The page that a notification names, with the notification's other fields in its query. */
function pageAddress({ url, address_url: _, ...fields }: Payload) {
  const page = decodeAddress(url as string).replaceAll('*', '?');
  const extra = Object.entries(fields)
    .filter(([, value]) => typeof value !== 'object')
    .map(([key, value]) => `&${key}=${value}`)
    .join('');
  return urlIdentify(decodeAddress(page.includes('?') ? page + extra : `${page}?${extra.slice(1)}`));
}

/** Opens what an Android notification names, from its JSON text. */
export async function dealPush(host: PushHost, text: string) {
  const record = readPayload(text);
  if (record.type === 'ad') await countAdvert(record);
  const { address_url: route, url } = record;
  const isPage = route === 'WebView' && typeof url === 'string';
  if (route === 'ConversationListView') await passGates(host, route, record);
  else await openNotified(host, route, isPage ? { url: pageAddress(record) } : record);
}
