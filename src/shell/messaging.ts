import { endSession } from '@/core/account/account';
import { AppConfig, buildSettings } from '@/core/config';
import { nativeEmitter } from '@/core/emitter';
import { ToastBox } from '@/core/toast';
import { listenToChats } from '@/features/chat/shared/channel';
import { hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';

const listeners = {
  onConnecting: () => undefined,
  onConnectSuccess: () => undefined,
  onConnectFailed: () => undefined,
  onSelfInfoUpdated: () => undefined,
  onUserStatusChanged: () => undefined,
  onKickedOffline: () => ToastBox.showTop('该账号已在其他设备登录！'),
  onUserSigExpired: () => ToastBox.showTop('用户凭证过期，请重新登录'),
};

const logLevelDebug = 3;

function startServices() {
  hostModule('WeChat').registerApp?.(buildSettings.wechatAppId, buildSettings.wechatUniversalLink);
  hostModule('TencentIM').initSDK?.(AppConfig.TIMAppID, logLevelDebug, listeners);
}

/** Sets up chat and WeChat once, and ends the session when the server says so. */
export function startMessaging() {
  if (isIOS()) startServices();
  else nativeEmitter.on('initAndroid', startServices);
  nativeEmitter.on('tokenExpired', () => endSession('token'));
}

/** Keeps the line to the chat service open, so that the tabs count unread messages as they come. Tests open their own. */
export const watchChats = () => (process.env.NODE_ENV === 'test' ? undefined : listenToChats(() => undefined));
