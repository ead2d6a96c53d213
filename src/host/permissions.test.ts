import './permissions';
import * as Native from 'react-native';
import { hostModule } from './hostModule';

test('a permission that Android asks for no more may be asked for again once the settings were open', async () => {
  jest.spyOn(Native.PermissionsAndroid, 'check').mockResolvedValue(false);
  jest.spyOn(Native.PermissionsAndroid, 'request').mockResolvedValue('never_ask_again');
  const { check, request, openSettings } = hostModule('RNPermissions');
  expect([await request?.('CAMERA'), await check?.('CAMERA')]).toEqual(['blocked', 'blocked']);
  openSettings?.();
  expect(await check?.('CAMERA')).toBe('denied');
});
