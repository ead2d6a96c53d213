import { standIn } from './hostModule';

export type PermissionState = 'granted' | 'denied' | 'blocked';

/** iOS asks by itself when a feature is used; the app only looks whether it has been refused. */
standIn('RNPermissions', {
  async check(name: string): Promise<PermissionState> {
    const picker = await import('expo-image-picker');
    const look = name === 'CAMERA' ? picker.getCameraPermissionsAsync : picker.getMediaLibraryPermissionsAsync;
    return (await look()).granted ? 'granted' : 'denied';
  },
});
