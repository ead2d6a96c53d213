import { Platform } from 'react-native';

type System = 'android' | 'ios';

// A browser plays an Android 12 phone: the app knows only the two systems, and permission questions end with Android 13.
let system: { name: System; version: number } =
  Platform.OS === 'ios'
    ? { name: 'ios', version: Number.parseInt(String(Platform.Version), 10) }
    : { name: 'android', version: Platform.OS === 'android' ? Number(Platform.Version) : 31 };

export const isANDROID = () => system.name === 'android';
export const isIOS = () => system.name === 'ios';

/** The API level of Android, or the main version of iOS. */
export const systemVersion = () => system.version;

/** For tests and the stand-ins of a browser. */
export function playSystem(name: System, version = name === 'ios' ? 18 : 31) {
  system = { name, version };
}
