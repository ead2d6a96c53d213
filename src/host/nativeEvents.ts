import { DeviceEventEmitter, Linking, NativeEventEmitter, NativeModules, Platform } from 'react-native';
import { nativeEmitter } from '@/core/emitter';

/** What the app's own modules on a phone report, handed on to the one emitter that the app listens to. */
const events = [
  'BleManagerDidUpdateState',
  'NotificationComes',
  'QYUnreadMessageCountUpdate',
  'WeChat_Resp',
  'goBack',
  'imLogin',
  'initAndroid',
  'loadUrl',
  'nativeLoadSuc',
  'onImageResult',
  'onOpenNewWindow',
  'onPlayerCallBack',
  'printListener',
  'pushIM',
  'synchronizePhoto',
  'synchronizePush',
  'toIdentifyDetail',
  'tokenExpired',
  'uploadProgress',
];

/** A module of iOS sends nothing until somebody has subscribed with the module itself. */
const senders: Record<string, string> = {
  BleManagerDidUpdateState: 'BleManager',
  NotificationComes: 'RNPushEventEmitterManager',
  nativeLoadSuc: 'RNPushEventEmitterManager',
};

for (const name of events) {
  const sender = Platform.OS === 'ios' && senders[name] && NativeModules[senders[name]];
  const handOn = (...given: unknown[]) => nativeEmitter.emit(name, ...given);
  if (sender) new NativeEventEmitter(sender).addListener(name, handOn);
  else DeviceEventEmitter.addListener(name, handOn);
}

Linking.addEventListener('url', ({ url }) => nativeEmitter.emit('openUrl', url));
