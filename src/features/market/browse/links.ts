/*
 * Opens what an entry or a banner of the market tab points at. Both functions hand ordinary urls
 * to openLink and put a check before the special ones: openEntry compares the user's trade flags,
 * openBanner asks the verify gate and looks up the state of a live room first.
 */
import { eventWithUserId } from '@/core/analytics';
import { getLiveRoomDetailApi } from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import { refreshTradeAccess, verifyGate } from '@/core/gates';
import { openLink } from '@/core/links';
import { openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import type { TradeInfo } from '@/store/reducer';
import type { MarketLink } from '../api';

const sources = new Map<string, [flag: keyof TradeInfo, refusal: string]>([
  ['StudentStock', ['is_student', '仅学员用户可使用，可联系客服咨询学习事宜！']],
  ['FinStock', ['is_franchisees', '仅加盟商用户可使用，可联系客服咨询加盟事宜！']],
]);

/** Opens an entry of the tab; the two goods sources are for their own people and the chain's. */
export async function openEntry(page: PageRef, { url, extra }: MarketLink, known?: TradeInfo) {
  const source = sources.get(url);
  if (!source) return openLink(page, url, extra ?? undefined);
  eventWithUserId('Trade.Student.Stock');
  const [flag, refusal] = source;
  // Flags the caller already holds save the request. If none come back, the tap ends without a
  // page or a refusal.
  const info = known ?? (await refreshTradeAccess());
  // is_inside opens either source, whatever the flag in its row says.
  if (info?.[flag] || info?.is_inside) openLink(page, url);
  else if (info) ToastBox.show(refusal);
}

const forVerified = [
  'CommercialDetailView',
  'IdentifyADView',
  'RealIdentityADView',
  'ValuationSelectBrand',
  'PurchaseGoodsList',
];

export async function openBanner(page: PageRef, { url, extra }: MarketLink) {
  if (forVerified.includes(url) && !(await verifyGate(page, { ask: 'dialog' }))) return;
  if (url !== 'LivePlayerListView') return openLink(page, url, extra ?? undefined);
  const id = Number((extra as { selectedRoomID?: number } | null)?.selectedRoomID);
  const room = await succeed(getLiveRoomDetailApi({ id }));
  // An ended room leads to its data page, any other answer to the player. A failed request opens
  // nothing.
  if (room?.data?.broad_status === liveStatus.ended) openPage(page, 'LiveDataPage', { id });
  else if (room) openPage(page, 'LivePlayerListView', { selectedRoomID: id });
}
