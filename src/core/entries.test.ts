/**
 * Runs the stored logins against two maps, one behind the plain storage and one behind the
 * keychain. Each `start` loads the modules afresh, so what it reads can only come from these maps.
 * Between starts the tests save, clear or break the storage, then compare what the app reads with
 * where the text lies.
 */
const mockEntries = new Map<string, string>();
const mockKeychain = new Map<string, string>();
let mockIsBroken = false;

// Jest hoists this call above the declarations, and its factory may refer only to outside
// variables whose names begin with `mock`.
jest.mock('@react-native-async-storage/async-storage', () => ({
  getItem: async (key: string) => mockEntries.get(key) ?? null,
  setItem: async (key: string, text: string) => void mockEntries.set(key, text),
  removeItem: async (key: string) => void mockEntries.delete(key),
  getAllKeys: async () => [...mockEntries.keys()],
  clear: async () => mockEntries.clear(),
}));
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockKeychain.get(key) ?? null,
  async setItemAsync(key: string, text: string) {
    // Only writing fails; reading and deleting still work.
    if (mockIsBroken) throw new Error('No key.');
    mockKeychain.set(key, text);
  },
  deleteItemAsync: async (key: string) => void mockKeychain.delete(key),
}));

/** The app as it starts: it knows only what the phone has stored. */
async function start() {
  // Without this the import would return the same module, and the token would come from its
  // `known` map instead of the storage.
  jest.resetModules();
  const { readLogins } = await import('./entries');
  const storage = await import('./storage');
  readLogins();
  const token = await storage.StorageUtil.get('token');
  // A login found in the open is moved after the reader already has its answer, so the maps are
  // settled only once that is done.
  await settle();
  return { ...storage, token };
}

/** What nobody waits for comes to its end. */
const settle = () => new Promise((resolve) => setTimeout(resolve, 10));

beforeEach(() => {
  mockEntries.clear();
  mockKeychain.clear();
  mockIsBroken = false;
});

test('the token is back after a start, and lies nowhere in the open', async () => {
  const { StorageUtil } = await start();
  const saving = StorageUtil.save('token', 'abc');
  // Read before the save is awaited: `writeLogin` puts the text into `known` before it starts to
  // write.
  expect(await StorageUtil.get('token')).toBe('abc');
  await saving;
  expect([...mockEntries.values()].join()).not.toContain('abc');
  expect((await start()).token).toBe('abc');
});

test('a login that an older version has left in the open stays, and moves', async () => {
  mockEntries.set('token', '"abc"').set('xetInfo', '{"token_key":"abc"}');
  expect((await start()).token).toBe('abc');
  expect([...mockEntries.values()].join()).not.toContain('abc');
  // The second start finds only the mark "secured" in the plain storage, so these values must come
  // from the keychain.
  const { token, StorageUtil } = await start();
  expect([token, await StorageUtil.get('xetInfo')]).toEqual(['abc', { token_key: 'abc' }]);
});

test('a new install knows nothing of what the keychain has kept from the last one, and drops it', async () => {
  // The plain storage is empty here, and it decides: without the mark there, `readLogin` never
  // returns what the keychain holds.
  mockKeychain.set('token', '"abc"').set('xetInfo', '{}');
  expect((await start()).token).toBeNull();
  expect(mockKeychain.size).toBe(0);
});

test('the token goes with the storage, also while it is being written', async () => {
  const { StorageUtil, clearExcept } = await start();
  for (const clear of [StorageUtil.clear, () => clearExcept(['root']), () => StorageUtil.deleteItem('token')]) {
    await StorageUtil.save('token', 'abc');
    // This save is still under way when the clearing begins. `removeLogin` replaces the promise in
    // `known`, so `writeLogin` no longer sees its own and leaves out the mark; otherwise one entry
    // would remain.
    const saving = StorageUtil.save('token', 'def');
    await clear();
    await saving;
    expect([await StorageUtil.get('token'), mockEntries.size, mockKeychain.size]).toEqual([null, 0, 0]);
    expect((await start()).token).toBeNull();
  }
});

test('a phone whose secure storage fails keeps its user logged in', async () => {
  mockIsBroken = true;
  mockEntries.set('token', '"old"');
  const { token, StorageUtil } = await start();
  expect(token).toBe('old');
  await StorageUtil.save('token', 'new');
  // The failed write made `writeLogin` store the text itself instead of the mark, and the next
  // start reads it from there.
  expect((await start()).token).toBe('new');
});
