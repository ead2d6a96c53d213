import './permissions';
import { playPermission } from '@test/phone/permissions';
import { hostModule } from './hostModule';

test('a permission that Android asks for no more may be asked for again once the settings were open', async () => {
  playPermission('CAMERA', 'denied');
  const { check, request, openSettings } = hostModule('RNPermissions');
  expect([await request?.('CAMERA'), await check?.('CAMERA')]).toEqual(['blocked', 'blocked']);
  openSettings?.();
  expect(await check?.('CAMERA')).toBe('denied');
});
