import { getToday } from './format/date';
import { StorageUtil } from './storage';

/** True once on each calendar day for a reminder, whose last showing is kept under `key`. */
export async function onceADay(key: string) {
  const today = getToday();
  if ((await StorageUtil.get<Record<string, boolean>>(key))?.[today]) return false;
  await StorageUtil.save(key, { [today]: true });
  return true;
}
