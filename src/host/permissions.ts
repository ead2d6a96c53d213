import { Linking } from 'react-native';
import { standIn } from './hostModule';
import { imagePicker } from './imagePicker';

export type PermissionState = 'granted' | 'denied' | 'blocked';

/** iOS asks by itself when a picker is used; the app only looks whether it has been refused. */
standIn('RNPermissions', {
  async check(name: string): Promise<PermissionState> {
    const picker = await imagePicker();
    const look = name === 'CAMERA' ? picker.getCameraPermissionsAsync : picker.getMediaLibraryPermissionsAsync;
    return (await look()).granted ? 'granted' : 'denied';
  },
  async request(name: string): Promise<PermissionState> {
    if (name === 'MICROPHONE') {
      const { Camera } = await import('expo-camera');
      return (await Camera.requestMicrophonePermissionsAsync()).granted ? 'granted' : 'denied';
    }
    const picker = await imagePicker();
    const ask = name === 'CAMERA' ? picker.requestCameraPermissionsAsync : picker.requestMediaLibraryPermissionsAsync;
    return (await ask()).granted ? 'granted' : 'denied';
  },
  openSettings: () => Linking.openSettings(),
});
