import { hostModule } from '@/host/hostModule';
import { dispatch } from '@/store/store';
import { pushRIDLogout, reportUserOffline } from '../api';
import { clearExcept, LogUtil, StorageUtil } from '../storage';
import { IMUtil } from './im';
import { SessionStore } from './session';

/** Guides and tips that a user who logs out from the settings needn't see again. */
const keptKeys = [
  'identityPhotoGuide',
  'priceEstimateGuide',
  'PriceGuide',
  'PublishGuide',
  'honorWallGuide',
  'newIdentifyDetailTipShow',
  'valuationDetailTipShow',
  'isFirstSearch',
  'bidMessageLocal',
];

/** Records fetched anew at each login or by the home. All others wait for the same user, drafts above all. */
const renewedKeys = [
  'token',
  'courseToken',
  'xetInfo',
  'pushKey',
  'userMsg',
  'userPhone',
  'userLabel',
  'identLook',
  'shopInfo',
  'staffInfo',
  'staffPermission',
  'bossInfo',
  'isIdentify',
  'exhibitionInfo',
];

let mark = 0;
let isEnding = false;

/** Changes at each login and logout: a slow answer may write account records only while the mark is the same. */
export const sessionMark = () => mark;

/** Every login comes through here before it stores its first record. */
export async function beginSession(userId: number) {
  mark += 1;
  isEnding = false;
  dispatch({ type: 'UnReadCommunity', unReadCommunity: 0 });
  const last = await SessionStore.getUserID();
  // Rights, drafts and searches of one account are none of the next one's business.
  if (last !== null && last !== userId) await clearExcept(['root', 'firstGoTrade', 'appProperties', ...keptKeys]);
}

/** Texts that the phone's own screens read. */
export function shareWithHost(texts: Partial<Record<'token' | 'user_msg' | 'nickname' | 'avatar', string>>) {
  for (const [key, text] of Object.entries(texts)) hostModule('RnStoreHelper').putString?.(key, text);
}

async function dropPush() {
  const user_id = await SessionStore.getJPushKey();
  pushRIDLogout({ user_id }).catch(() => undefined);
}

const leavePushService = () => hostModule('RNJPushManager').logout?.();

/** A full phone may refuse to remove anything. Whoever leaves is logged out all the same. */
const forget = (removal: Promise<unknown>) => removal.catch(LogUtil.e);

const endings = {
  /** The server ended the session; the token is already gone. */
  async token() {
    await dropPush();
    leavePushService();
    await forget(Promise.all(renewedKeys.map(StorageUtil.deleteItem)));
  },
  /** The user closed the server's message. Without a connection the next request offers it again. */
  async tip() {
    leavePushService();
    await reportUserOffline({ loading: true });
    await dropPush();
    dispatch({ type: 'SHOW_LOCK', lockVisible: false });
    await forget(StorageUtil.clear());
  },
  async settings() {
    leavePushService();
    reportUserOffline().catch(() => undefined);
    await dropPush();
    const kept = await Promise.all(keptKeys.map(async (key) => [key, await StorageUtil.get(key)] as const));
    await forget(StorageUtil.clear());
    setTimeout(() => {
      for (const [key, value] of kept) if (value !== null) StorageUtil.save(key, value).catch(LogUtil.e);
    }, 200);
  },
};

/** Logs out in one of three ways. Only one logout runs at a time, and only one until the next login. */
export async function endSession(kind: keyof typeof endings) {
  if (isEnding) return;
  isEnding = true;
  // The mark changes before and after the storage is cleared, so that no answer meanwhile fills it again.
  mark += 1;
  try {
    await endings[kind]();
  } catch {
    isEnding = false;
    return;
  }
  mark += 1;
  shareWithHost({ token: '', user_msg: '', nickname: '', avatar: '' });
  IMUtil.logoutIM();
  dispatch({ type: 'UnReadIMMessageCountUpdate', UnReadIMMessageCount: 0 });
  dispatch({ type: 'SET_LOGIN_OUT' });
}
