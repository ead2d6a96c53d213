import { StorageUtil } from '../storage';
import { SessionStore } from './session';

/**
 * Where the phone keeps what this user leaves unfinished in this shop, such as a draft: under `key` itself for whoever
 * was the first to keep something there, as a session that the server ends leaves the storage as it is.
 */
export async function ownKey(key: string) {
  const [userId, staff] = await Promise.all([SessionStore.getUserID(), SessionStore.getStaffInfo()]);
  const own = `${userId}/${staff?.id ?? 0}`;
  const first = await StorageUtil.get<string>(`${key}Writer`);
  if (first === null) await StorageUtil.save(`${key}Writer`, own);
  return first === null || first === own ? key : `${key}/${own}`;
}
