import { beginSession, sessionMark, shareWithHost } from '@/core/account/account';
import { IMUtil } from '@/core/account/im';
import { SessionStore } from '@/core/account/session';
import {
  getIMToken,
  type LoginResult,
  reportUserOnline,
  type ShopChoice,
  selectIdentityLogin,
  uploadPushRID,
} from '@/core/api';
import type { Reply } from '@/core/request/endpoint';
import { isOk } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';
import { dispatch } from '@/store/store';

// The steps that all logins share, by SMS code, one-click token, registration or the choice of a shop.

/** The data of an answer that says yes; every other end of a call is thrown on. */
export function accepted<T>(reply: Reply<T>): T {
  if (!isOk(reply)) throw reply;
  return reply.data;
}

/** A login needs room on the phone: whoever lacks it reads why nobody is logged in. */
const stored = (writing: Promise<unknown>) =>
  writing.catch((error) => {
    ToastBox.show('手机存储空间不足，请清理后重试');
    throw error;
  });

/** Keeps who has logged in, for the screens, for the phone's own pages and for the next start. */
export async function saveLogin(result: LoginResult) {
  const { user, access_token, nickname = '', avatar = '' } = result;
  await stored(beginSession(user.id));
  const written = Promise.all([
    SessionStore.saveIdentLook(result.ident_look),
    SessionStore.saveToken(access_token),
    SessionStore.saveUserInfo(result.dezuv_token || ''),
    SessionStore.saveUserID(user.id),
    SessionStore.saveJPushKey(user.jpush),
    SessionStore.saveUserPhone(user.phone),
    SessionStore.savePushStatue(true),
    SessionStore.saveUserLabel(user.label),
    SessionStore.saveShopInfo(user.shop_id === undefined ? null : { id: user.shop_id }),
    SessionStore.saveUserMsg(user),
    SessionStore.saveStaffInfo(result.staff),
    SessionStore.saveStaffPermission([]),
  ]);
  shareWithHost({
    nickname: JSON.stringify(nickname),
    avatar: JSON.stringify(avatar),
    user_msg: JSON.stringify(user),
    token: access_token,
  });
  dispatch({ type: 'SET_USERINFO', userInfo: result });
  dispatch({ type: 'SET_PHONE', phone: user.phone });
  await stored(written);
}

/** Chat and notifications may fail: the user is logged in all the same. */
async function joinChatAndPush(alias: string) {
  try {
    const { username, access_token, shop_name } = accepted(await getIMToken());
    IMUtil.loginWithNameToken(username, access_token, () => IMUtil.updatePushName(shop_name));
    const push = hostModule('RNJPushManager');
    push.setAlias?.(alias);
    push.getRegistrationID?.((rid: string) => {
      uploadPushRID({ rid, equipment_type: isIOS() ? 1 : 2 }).catch(() => undefined);
    });
  } catch {
    // The request client has told the user why it failed.
  }
}

/** The last steps of every login; the tabs take the place of the login screens. */
async function openTabs(perspective: 1 | 2, alias: string, onJoined?: () => Promise<unknown>) {
  const mark = sessionMark();
  accepted(await reportUserOnline());
  await joinChatAndPush(alias);
  await onJoined?.();
  if (mark !== sessionMark()) throw new Error('The server has ended the session meanwhile.');
  dispatch({ type: 'CHANGE_PERSPECTIVE', perspective });
  dispatch({ type: 'SET_LOGIN', isLogin: true });
}

/** For an account without a choice of shops. */
export const enterAsOwner = (alias: string, successText?: string) =>
  openTabs(2, alias, () => {
    if (successText) ToastBox.show(successText);
    return stored(SessionStore.saveStaffInfo(null));
  });

/** Logs in again for one of the shops that the first login offered. */
export async function enterShop(shop: ShopChoice, alias: string) {
  const { access_token, staff, staff_permission } = accepted(await selectIdentityLogin({ shop_id: shop.id }));
  const isOwn = shop.identity_type === 1;
  // Without its staff record the account would count as the owner.
  if (!isOwn && !staff) throw new Error('No staff record came with the shop.');
  shareWithHost({ token: access_token });
  await stored(
    Promise.all([
      SessionStore.saveToken(access_token),
      SessionStore.saveStaffInfo(staff),
      SessionStore.saveStaffPermission(staff_permission),
    ]),
  );
  await openTabs(isOwn || staff?.is_admin ? 2 : 1, alias);
}
