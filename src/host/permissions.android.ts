import { Linking, NativeModules, type Permission, PermissionsAndroid } from 'react-native';
import { standIn } from './hostModule';
import type { PermissionState } from './permissions';

// Permissions for which Android won't ask again, which it tells only after a question.
const blocked = new Set<string>();
const fullName = (name: string) => `android.permission.${name}` as Permission;

/** The pretended printers use no radio, and Expo Go can't be given Bluetooth. */
const isNeedless = (name: string) => /^BLUETOOTH_|_LOCATION$/.test(name) && !NativeModules.RNPrinter;

/** The system's questions about what the app may use. */
standIn('RNPermissions', {
  async check(name: string): Promise<PermissionState> {
    if (isNeedless(name) || (await PermissionsAndroid.check(fullName(name)))) return 'granted';
    return blocked.has(name) ? 'blocked' : 'denied';
  },
  async request(name: string): Promise<PermissionState> {
    const answer = await PermissionsAndroid.request(fullName(name));
    if (answer !== 'never_ask_again') return answer;
    blocked.add(name);
    return 'blocked';
  },
  openSettings() {
    // There the user may let the app ask again.
    blocked.clear();
    return Linking.openSettings();
  },
});
