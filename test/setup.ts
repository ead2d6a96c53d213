/*
 * Puts a played phone under the app for the tests. The mocks swap native modules for the ones in
 * `./phone`, whose `play…` functions then set what the app meets there. Babel lifts `jest.mock`
 * above the imports, so the factories fetch their modules with `jest.requireActual` instead of
 * using imported names. Requests are connected once, while the hooks renew the phone's state
 * before a test and clear the screen after it.
 */
import '@/host/basics';
import { holdClock } from '@platform/clock';
import { resetPlatform } from '@platform/index';
import { cleanup, configure } from '@testing-library/react-native';
import { Image, Platform } from 'react-native';
import { resetTapClock } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { resetHost } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { dropQuestions } from '@/host/question';
import { connect, leaveRequests } from './connection';
import { playApp } from './phone/app';
import { playCamera } from './phone/camera';
import { playPhotos } from './phone/imagePicker';
import { playAlbum } from './phone/mediaLibrary';
import { playNetwork } from './phone/network';
import { allowAll } from './phone/permissions';
import { sizeOf } from './phone/photos';
import { endTimersWithFile } from './timers';

jest.mock('@react-native-async-storage/async-storage', () =>
  jest.requireActual('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);

jest.mock('@/host/marks');
// The map is made once, when the factory runs, so a key stored in one test is still there in the
// next until it is deleted. A missing key reads as null, while an empty text is returned as it is,
// since `??` replaces only null and undefined.
jest.mock('expo-secure-store', () => {
  const kept = new Map<string, string>();
  return {
    getItemAsync: async (key: string) => kept.get(key) ?? null,
    setItemAsync: async (key: string, text: string) => void kept.set(key, text),
    deleteItemAsync: async (key: string) => void kept.delete(key),
  };
});

jest.mock('@/ui/chart/ChartPage');
jest.mock('@/features/courses/notes/EditorPage');
jest.mock('@/ui/image/ZoomViewer');
jest.mock('expo-camera/build/ExpoCamera', () => jest.requireActual('./phone/camera'));
// `__esModule` makes a default import yield `cameraManager` itself, not the object around it.
jest.mock('expo-camera/build/ExpoCameraManager', () => ({
  __esModule: true,
  default: jest.requireActual('./phone/camera').cameraManager,
}));
jest.mock('expo-video/build/ExpoVideo', () => jest.requireActual('./phone/video'));
jest.mock('expo-video/build/NativeVideoView', () => jest.requireActual('./phone/videoView'));
// The later entry wins: the package's other exports stay real, and only `ImageManipulator` is
// replaced.
jest.mock('expo-image-manipulator', () => ({
  ...jest.requireActual('expo-image-manipulator'),
  ImageManipulator: jest.requireActual('./phone/imageManipulator').imageManipulator,
}));
jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  ...jest.requireActual('./phone/imagePicker').imagePicker,
}));
jest.mock('expo-media-library', () => ({
  ...jest.requireActual('expo-media-library'),
  ...jest.requireActual('./phone/mediaLibrary').mediaLibrary,
}));
jest.mock('expo-network', () => jest.requireActual('./phone/network').networkModule);
jest.mock('expo-keep-awake', () => jest.requireActual('./phone/awake'));
jest.mock('react-native-webview', () => jest.requireActual('./phone/webView'));
jest.mock('react-native/Libraries/AppState/AppState', () => ({
  __esModule: true,
  default: jest.requireActual('./phone/app').AppState,
}));
jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn(async () => true) }));
jest.mock('react-native-view-shot', () => jest.requireActual('./phone/viewShot').viewShotModule);

jest.mock('react-native/Libraries/Modal/Modal', () => jest.requireActual('./phone/window'));
jest.mock('react-native/Libraries/Components/TextInput/TextInput', () => jest.requireActual('./phone/field'));
jest.mock('react-native/Libraries/Components/ScrollView/ScrollView', () => jest.requireActual('./phone/list'));
jest.mock('react-native/Libraries/PermissionsAndroid/PermissionsAndroid', () => ({
  default: jest.requireActual('./phone/permissions').androidPermissions,
}));

// The preset's own measuring doesn't fit this React Native.
Object.assign(Image, {
  // Calls `onSize` before it returns, so a caller has the size at once. A photo that `sizeOf`
  // doesn't know counts as 320 by 240.
  getSize(uri: string, onSize: (width: number, height: number) => void) {
    const { width, height } = sizeOf(uri) ?? { width: 320, height: 240 };
    onSize(width, height);
  },
});

// A search ends as soon as it finds. The usual limit of a second is less than an upload takes on a busy machine.
configure({ asyncUtilTimeout: 5000 });

connect();
// Must run while the file loads, as it registers an `afterAll`. Timers started before this call
// are not noted.
endTimersWithFile();

// These hooks run before a test file's own `beforeEach`, so a file can replace a setting made
// here, as the upload tests do with `playPhotos`.
beforeEach(() => {
  playSystem(Platform.OS === 'ios' ? 'ios' : 'android');
  playApp('active');
  playNetwork('WIFI');
  playCamera();
  playPhotos([]);
  playAlbum();
  allowAll();
  resetPlatform();
  holdClock();
  resetHost();
  resetTapClock();
  dropQuestions();
});

afterEach(async () => {
  // The screen is unmounted first, so its components are gone when the requests are left and the
  // toast is hidden.
  await cleanup();
  leaveRequests();
  ToastBox.hide();
});
