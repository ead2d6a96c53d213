import { entries } from './entries';

/** Key-value storage of the phone: every value is kept as its JSON text, and a damaged entry reads as null. */
// biome-ignore lint/complexity/noStaticOnlyClass: call sites read StorageUtil.get, and the class groups them.
export class StorageUtil {
  static async get<T = unknown>(key: string): Promise<T | null> {
    try {
      const text = await entries.getItem(key);
      return text ? (JSON.parse(text) as T) : null;
    } catch {
      return null;
    }
  }

  static async save(key: string, value: unknown): Promise<void> {
    if (value === undefined) return entries.removeItem(key);
    await entries.setItem(key, JSON.stringify(value));
  }

  static async update(key: string, value: unknown): Promise<void> {
    if (typeof value === 'string') return StorageUtil.save(key, value);
    const stored = await StorageUtil.get<object>(key);
    await StorageUtil.save(key, { ...stored, ...(value as object) });
  }

  static async deleteItem(key: string): Promise<void> {
    await entries.removeItem(key);
  }

  static deleteOptional(keys: string[]): void {
    for (const key of keys) entries.removeItem(key).catch(() => undefined);
  }

  static async clear(): Promise<void> {
    await entries.clear();
  }
}

/** Removes every entry but the named ones. */
export async function clearExcept(kept: string[]) {
  const keys = await entries.getAllKeys();
  await Promise.all(keys.filter((key) => !kept.includes(key)).map((key) => entries.removeItem(key)));
}

const silent = (..._given: unknown[]) => undefined;

/** Log calls of the screens; nothing is printed or written anywhere. */
export const LogUtil = { m: silent, o: silent, obj: silent, e: silent, d: silent, r: silent, i: silent };
