import AsyncStorage from '@react-native-async-storage/async-storage';
import { ask } from './question';

/** The entries that tell who is logged in, and for which shop. */
const loginKeys = ['token', 'userId', 'staffInfo'];

/** All windows of a browser share one storage, and with it one login: who it is, and for which shop. */
function storedLogin() {
  try {
    const [token, userId, staff] = loginKeys.map((key) => JSON.parse(localStorage.getItem(key) ?? 'null'));
    return token ? `${userId}/${staff?.boss_shop_id}` : undefined;
  } catch {
    // A browser may refuse storage.
    return undefined;
  }
}

let ownLogin = storedLogin();
const isOwn = () => ownLogin === undefined || ownLogin === storedLogin();

let isTold = false;

/** Whoever uses another window meanwhile may be about to log in again for the same shop. */
async function tellChange() {
  if (isTold || isOwn() || !document.hasFocus()) return;
  isTold = true;
  const message = '您已在其他窗口退出或切换了账号、店铺。本页需重新加载，未提交的内容不会保存。';
  await ask({ title: '登录已变更', message, buttons: ['重新加载'], looks: ['main'] });
  location.reload();
}
addEventListener('focus', tellChange);

const untilOwn = () =>
  new Promise<void>((resolve) => {
    const look = () => {
      if (!isOwn()) return;
      removeEventListener('storage', look);
      resolve();
    };
    addEventListener('storage', look);
  });

/**
 * While the login is another window's, nothing is read or written. Each request reads the token first, so this window
 * sends nothing for the wrong shop either.
 */
async function access<T>(work: () => Promise<T>, isLogin = false) {
  if (!isOwn()) {
    tellChange();
    await untilOwn();
  }
  const done = work();
  if (isLogin) ownLogin = storedLogin();
  return done;
}

export const storage = {
  getItem: (key: string) => access(() => AsyncStorage.getItem(key)),
  setItem: (key: string, text: string) => access(() => AsyncStorage.setItem(key, text), loginKeys.includes(key)),
  removeItem: (key: string) => access(() => AsyncStorage.removeItem(key), loginKeys.includes(key)),
  getAllKeys: () => access(() => AsyncStorage.getAllKeys()),
  clear: () => access(() => AsyncStorage.clear(), true),
};
