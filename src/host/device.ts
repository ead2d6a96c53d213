import * as Application from 'expo-application';
import * as Device from 'expo-device';

/** Facts of the phone that every request carries. */
export const packageId = () => Application.applicationId ?? 'com.velquor.tosvi';
export const deviceBrand = () => Device.brand ?? '';

export async function deviceId() {
  const id = await Application.getIosIdForVendorAsync().catch(() => null);
  return id ?? Application.getAndroidId();
}
