import { sessionMark, shareWithHost } from '@/core/account/account';
import { IMUtil } from '@/core/account/im';
import { SessionStore } from '@/core/account/session';
import { eventParam } from '@/core/analytics';
import { getIMToken, getTIMUserLoginInfoApi, xetRefresh } from '@/core/api';
import { readPayload } from '@/core/links';
import { dataOf } from '@/core/request/outcome';
import { LogUtil } from '@/core/storage';
import { hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';

/** The advert that the phone's side showed while the app started. */
async function countLaunchAdvert() {
  const { setup: _, ...advert } = readPayload(await hostModule('RnStoreHelper').getString?.('launch_entity'));
  if (Object.keys(advert).length === 0) return;
  const userId = await SessionStore.getUserID();
  eventParam('AD.Explosure', { ...advert, userId, uid_aid: `${userId}_${advert.id}` });
}

async function synctoken(isCurrent: () => boolean) {
  const token = await SessionStore.getToken();
  if (!token || !isCurrent()) return;
  if (isIOS()) {
    hostModule('RNVersionHelper').fetchAppVersion?.(() => hostModule('RNTokenBridgeManager').transferToken?.(token));
    return;
  }
  countLaunchAdvert().catch(LogUtil.e);
  shareWithHost({ token });
  const pair = await dataOf(xetRefresh({}));
  if (pair && isCurrent()) await SessionStore.saveXetInfo(pair);
}

/** First the one-to-one chat, then that of the live rooms. */
async function loginIM(isCurrent: () => boolean) {
  const chat = await dataOf(getIMToken());
  if (!chat || !isCurrent()) return;
  IMUtil.loginWithNameToken(chat.username, chat.access_token, () => IMUtil.updatePushName(chat.shop_name));
  const live = await dataOf(getTIMUserLoginInfoApi());
  if (!live || !isCurrent()) return;
  const rooms = hostModule('TencentIM');
  await rooms.login?.(live.userid, live.usersig);
  await rooms.setSelfInfo?.({ userID: live.userid, nickName: live.nickname, faceUrl: live.avatar });
}

/** Tells the phone's side and the chat services who is signed in; nobody waits for it or hears of its failures. */
export function startSession() {
  const mark = sessionMark();
  for (const step of [synctoken, loginIM]) step(() => mark === sessionMark()).catch(LogUtil.e);
}
