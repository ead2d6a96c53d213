import './permissions';
import { playPermission } from '@test/phone/permissions';
import { hostModule } from './hostModule';

test.each([
  ['undetermined', 'granted'],
  ['granted', 'granted'],
  ['denied', 'denied'],
] as const)(
  'a camera that iOS calls %s counts as %s: what it has not asked yet is no refusal',
  async (status, state) => {
    playPermission('CAMERA', status);
    expect(await hostModule('RNPermissions').check?.('CAMERA')).toBe(state);
  },
);
