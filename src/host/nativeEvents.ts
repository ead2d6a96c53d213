import { DeviceEventEmitter } from 'react-native';
import { nativeEmitter } from '@/core/emitter';

/** What the app's own modules on a phone report, handed on to the one emitter that the app listens to. */
const events = [
  'BleManagerDidUpdateState',
  'NotificationComes',
  'WeChat_Resp',
  'goBack',
  'initAndroid',
  'loadUrl',
  'nativeLoadSuc',
  'onImageResult',
  'onPlayerCallBack',
  'printListener',
  'pushIM',
  'synchronizePhoto',
  'synchronizePush',
  'toIdentifyDetail',
  'tokenExpired',
  'uploadProgress',
];

for (const name of events) {
  DeviceEventEmitter.addListener(name, (...given: unknown[]) => nativeEmitter.emit(name, ...given));
}
