import './permissions';
import { hostModule } from './hostModule';

let mockStatus = '';
jest.mock('./imagePicker', () => ({
  imagePicker: async () => ({
    getCameraPermissionsAsync: async () => ({ status: mockStatus, granted: mockStatus === 'granted' }),
  }),
}));

test.each([
  ['undetermined', 'granted'],
  ['granted', 'granted'],
  ['denied', 'denied'],
])('a camera that iOS calls %s counts as %s: what it has not asked yet is no refusal', async (status, state) => {
  mockStatus = status;
  expect(await hostModule('RNPermissions').check?.('CAMERA')).toBe(state);
});
