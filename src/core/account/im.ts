import { hostModule } from '@/host/hostModule';

const manager = () => hostModule('RNIMManager');

/** The one-to-one chat service behind the phone's own chat views. Nobody waits for it and nobody hears of its failures. */
export const IMUtil = {
  /** `callback` runs after the sign-in has succeeded. */
  loginWithNameToken(username: string, access_token: string, callback?: () => void) {
    manager().login?.(username, access_token, callback ?? (() => undefined));
  },
  loginWithNameTokenCallback(username: string, access_token: string, callback: () => void) {
    IMUtil.loginWithNameToken(username, access_token, callback);
  },
  /** The sender's name on the chat notifications of this phone. */
  updatePushName(name: string) {
    manager().updatePushName?.(name);
  },
  logoutIM() {
    manager().logout?.();
  },
  /** Unread messages over all conversations. */
  getUnreadMessageCount(callback: (count: number) => void) {
    manager().getUnreadMessageCount?.(callback);
  },
};
