import { pretend } from './hostModule';
import { ask } from './question';

/** Said by the one-click service when the user closes its page. */
const closedByUser = { code: 700001 };

// The local platform finds the phone number in such a token.
const ownNumber = { shown: '138****0001', token: 'one-click-13800000001' };

pretend('RNAliAutoLoginManager', {
  setAuthSDKInfo: async () => undefined,
  checkIfSupport: async () => true,
  shouldAutoLogin: async () => false,
  quitLoginPage: () => undefined,
  async getLoginToken() {
    const pressed = await ask({
      title: '本机号码一键登录',
      message: `本机号码 ${ownNumber.shown}`,
      buttons: ['其他方式', '一键登录'],
      cancel: 0,
    });
    if (pressed !== 1) throw closedByUser;
    return ownNumber.token;
  },
});

pretend('RnStoreHelper', {
  isAgreePolicy: (callback: (isAgreed: boolean) => void) => callback(true),
  putString: () => undefined,
});
