import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { Platform } from 'react-native';

/** Facts of the phone that every request carries. */
export const packageId = () => Application.applicationId ?? 'com.velquor.tosvi';
export const deviceBrand = () => Device.brand ?? '';

/** iOS has no id to give between a restart and the first unlocking. */
const idOfThisRun = `${Date.now()}${Math.random()}`;

export async function deviceId() {
  if (Platform.OS === 'android') return Application.getAndroidId();
  return (await Application.getIosIdForVendorAsync().catch(() => null)) ?? idOfThisRun;
}
