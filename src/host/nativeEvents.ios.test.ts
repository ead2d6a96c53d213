import { DeviceEventEmitter, Linking, NativeModules } from 'react-native';
import { nativeEmitter } from '@/core/emitter';

test('the push module is told of its listeners, and what it sends arrives once, as links do', () => {
  const addListener = jest.fn();
  NativeModules.RNPushEventEmitterManager = { addListener, removeListeners: jest.fn() };
  const listen = jest.spyOn(Linking, 'addEventListener');
  require('./nativeEvents');
  expect(addListener.mock.calls).toEqual([['NotificationComes'], ['nativeLoadSuc']]);

  const heard = jest.fn();
  nativeEmitter.on('NotificationComes', heard);
  DeviceEventEmitter.emit('NotificationComes', { address_url: 'ServicePage' });
  expect(heard.mock.calls).toEqual([[{ address_url: 'ServicePage' }]]);

  nativeEmitter.on('openUrl', heard);
  listen.mock.calls[0]?.[1]({ url: 'tosvi://CommunityDetail' });
  expect(heard).toHaveBeenLastCalledWith('tosvi://CommunityDetail');
});
