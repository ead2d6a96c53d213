import { AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY, deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import { standIn } from './hostModule';

/** A notification may start the app while the phone is locked. */
const options = { keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

let last: Promise<unknown> = Promise.resolve();

/** Runs one call after the other: the phone may carry out two open calls in any order. */
function inTurn<T>(act: () => Promise<T>): Promise<T> {
  const result = last.then(act);
  last = result.catch(() => undefined);
  return result;
}

/** Texts that the phone encrypts, and that no backup holds. A browser has no such place. */
standIn('RNSecureStorage', {
  read: (key: string) => inTurn(() => getItemAsync(key, options)),
  write: (key: string, text: string) => inTurn(() => setItemAsync(key, text, options)),
  remove: (key: string) => inTurn(() => deleteItemAsync(key, options)),
});
