import { LogUtil, StorageUtil } from '../storage';
import { SessionStore } from './session';

/**
 * The storage key for what this user leaves unfinished in this shop, such as a draft. Whoever is the first on this
 * phone to keep something gets `key` itself, any other user or shop a key of its own, as a session that the server ends
 * leaves what is stored.
 */
export async function ownKey(key: string) {
  const [userId, staff] = await Promise.all([SessionStore.getUserID(), SessionStore.getStaffInfo()]);
  const own = `${userId}/${staff?.id ?? 0}`;
  const first = await StorageUtil.get<string>(`${key}Writer`);
  if (first === null) await StorageUtil.save(`${key}Writer`, own).catch(LogUtil.e);
  return first === null || first === own ? key : `${key}/${own}`;
}
