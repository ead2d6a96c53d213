import '@/host/secureStorage';
import { hostModule } from '@/host/hostModule';
import { storage } from '@/host/storage';

/** The keys of logins: whoever reads one of them can act as the user. */
const logins = ['token', 'courseToken', 'xetInfo'];

/** Stands in the place of a login that lies in the phone's secure storage. */
const elsewhere = 'secured';

const secure = () => hostModule('RNSecureStorage');
const isSecured = (key: string) => logins.includes(key) && secure().read !== undefined;
const ignore = () => undefined;

type Text = string | null;

/** The logins read so far. The phone takes a while to decrypt one, so each is read once. */
const known = new Map<string, Promise<Text>>();

async function writeLogin(key: string, text: string) {
  const own = Promise.resolve(text);
  known.set(key, own);
  const writing: Promise<void> = secure().write?.(key, text);
  // If the secure storage fails, the login stays in the plain one.
  const place = await writing.then(
    () => elsewhere,
    () => text,
  );
  // By now the user may have left, or logged in again.
  if (known.get(key) === own) await storage.setItem(key, place);
}

async function removeLogin(key: string) {
  known.set(key, Promise.resolve(null));
  // If removing fails, the login stays in the secure storage, but is never read again.
  await Promise.all([storage.removeItem(key), secure().remove?.(key).catch(ignore)]);
}

function readLogin(key: string): Promise<Text> {
  const held = known.get(key);
  if (held) return held;
  const stored = storage.getItem(key);
  const text: Promise<Text> = stored.then((found) => (found === elsewhere ? secure().read?.(key) : found));
  known.set(key, text);
  const tidy = async () => {
    const found = await stored;
    if (known.get(key) !== text || found === elsewhere) return;
    if (found) await writeLogin(key, found);
    else await secure().remove?.(key);
  };
  tidy().catch(ignore);
  text.catch(() => known.get(key) === text && known.delete(key));
  return text;
}

/** The phone's key-value storage, except that the logins in it are encrypted and in no backup. */
export const entries = {
  getItem: (key: string): Promise<Text> => (isSecured(key) ? readLogin(key) : storage.getItem(key)),
  setItem: (key: string, text: string) => (isSecured(key) ? writeLogin(key, text) : storage.setItem(key, text)),
  removeItem: (key: string) => (isSecured(key) ? removeLogin(key) : storage.removeItem(key)),
  getAllKeys: async () => [...new Set([...(await storage.getAllKeys()), ...logins.filter(isSecured)])],
  async clear() {
    await Promise.all([storage.clear(), ...logins.filter(isSecured).map(removeLogin)]);
  },
};

/**
 * Reads the logins while the app is being set up. Those that a release without secure storage has left in the open
 * move; those that a keychain has kept from an app that was deleted go.
 */
export const readLogins = () => {
  for (const key of logins.filter(isSecured)) readLogin(key).catch(ignore);
};
