import { readBossInfo } from '../account/identity';
import { type BossInfo, currentShopId, SessionStore } from '../account/session';
import { getMyShopDetail, mineInfoAction } from '../api';
import { isInFront } from '../navigation/inFront';
import type { PageRef } from '../navigation/routes';
import { dataOf, isOk } from '../request/outcome';
import { holdSpinner } from '../request/spinner';
import { ToastBox } from '../toast';

/** "open" the goods form, ask for the missing "region" or "account", or "stop": the user knows why, or has left. */
type Verdict = 'open' | 'region' | 'account' | 'stop';

export const hasRegion = (place?: BossInfo | null) => Boolean(place?.province && place.city && place.area);

/** True, after a toast, when the main account doesn't say where it is. */
export async function isBossNotAddress() {
  const boss = await readBossInfo(hasRegion);
  // If the record of the main account can't be read, staff may go on, as with the check of its real name.
  if (!boss || hasRegion(boss)) return false;
  ToastBox.show('主账号未完善地址信息！');
  return true;
}

async function checkRegion(): Promise<Verdict> {
  if (!(await SessionStore.isBoss())) return (await isBossNotAddress()) ? 'stop' : 'open';
  const reply = await mineInfoAction();
  return isOk(reply) && hasRegion(reply.data) ? 'open' : 'region';
}

/** The owner of a shop needs an account for the money; staff don't. */
async function checkAccount(ifUnknown: Verdict): Promise<Verdict> {
  // The first goods bring a shop to whoever has none; until then there is no account to ask for.
  if (!(await currentShopId())) return 'open';
  const shop = await dataOf(getMyShopDetail());
  if (!shop) return ifUnknown;
  const { user_id, is_open_account } = shop;
  return Number(user_id) !== Number(await SessionStore.getUserID()) || is_open_account === 1 ? 'open' : 'account';
}

interface PublishOptions {
  /** Also asks where the shop is. */
  region?: boolean;
  /** When the shop's record can't be read. */
  ifUnknown?: 'open' | 'stop';
}

async function check({ region, ifUnknown = 'open' }: PublishOptions) {
  const place = region ? await checkRegion() : 'open';
  return place === 'open' ? checkAccount(ifUnknown) : place;
}

/** Asked before goods are published, after the verification; the app's spinner shows meanwhile. */
export async function publishGate(page: PageRef, options: PublishOptions = {}) {
  const verdict = await check(options).finally(holdSpinner());
  return isInFront(page) ? verdict : 'stop';
}
