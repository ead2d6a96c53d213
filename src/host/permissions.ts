import { Linking } from 'react-native';
import { standIn } from './hostModule';

export type PermissionState = 'granted' | 'denied' | 'blocked';

standIn('RNPermissions', {
  /** iOS asks by itself when a picker is used. The app only looks whether it has been refused. */
  async check(name: string): Promise<PermissionState> {
    const picker = await import('expo-image-picker');
    const look = name === 'CAMERA' ? picker.getCameraPermissionsAsync : picker.getMediaLibraryPermissionsAsync;
    const { granted, status } = await look();
    return granted || status === 'undetermined' ? 'granted' : 'denied';
  },
  async request(name: string): Promise<PermissionState> {
    if (name === 'MICROPHONE') {
      const { Camera } = await import('expo-camera');
      return (await Camera.requestMicrophonePermissionsAsync()).granted ? 'granted' : 'denied';
    }
    const picker = await import('expo-image-picker');
    const ask = name === 'CAMERA' ? picker.requestCameraPermissionsAsync : picker.requestMediaLibraryPermissionsAsync;
    return (await ask()).granted ? 'granted' : 'denied';
  },
  openSettings: () => Linking.openSettings(),
});
