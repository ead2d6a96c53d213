import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { ToastBox } from '../toast';
import { hasAndroidBlueTooth, hasAndroidCamera, hasAndroidGallery, hasAndroidStorage } from './permission';

jest.mock('@/host/device', () => ({ deviceBrand: () => mockBrand }));
let mockBrand = 'Google';

/** What the system says before and after the question, and whether the user agrees to be asked. */
function phone(before: string, isWilling = true, after = 'granted') {
  answerHost('RNPermissions', 'check', async () => before);
  answerHost('RNPermissions', 'request', async () => after);
  answerHost('RNPermissions', 'openSettings', () => undefined);
  answerHost('RnAlterHelper', 'showAlert', async () => isWilling);
  answerHost('RnAlterHelper', 'showAlert2', async () => isWilling);
}
const calls = () => hostCalls.map(({ method }) => method);

test.each([
  ['granted', true, '', true, ['check'], undefined],
  ['denied', true, 'granted', true, ['check', 'showAlert', 'request'], undefined],
  ['denied', false, '', false, ['check', 'showAlert'], '您取消了权限申请，暂不能使用该功能'],
  ['denied', true, 'denied', false, ['check', 'showAlert', 'request'], '您拒绝了权限申请,暂不能使用该功能'],
  ['denied', true, 'blocked', false, ['check', 'showAlert', 'request', 'showAlert', 'openSettings'], undefined],
  ['blocked', true, '', false, ['check', 'showAlert', 'openSettings'], undefined],
])('a permission that is %s, user willing: %s, then %s', async (before, isWilling, after, result, order, toast) => {
  phone(before, isWilling, after);
  expect(await hasAndroidCamera('为了拍照')).toBe(result);
  await Promise.resolve();
  expect(calls()).toEqual(order);
  expect(ToastBox.toast?.text).toBe(toast);
  if (order[1] === 'showAlert' && before === 'denied') {
    expect(hostCalls[1]?.args[0]).toMatchObject({ title: '提示', message: '为了拍照' });
  }
});

test.each([
  ['ios', 18, [hasAndroidCamera, hasAndroidGallery, hasAndroidBlueTooth]],
  ['android', 33, [hasAndroidGallery, hasAndroidStorage]],
  ['android', 30, [hasAndroidBlueTooth]],
] as const)('%s %d asks nothing where the system has no such question', async (system, version, tests) => {
  playSystem(system, version);
  phone('denied', false);
  for (const isAllowed of tests) expect(await isAllowed()).toBe(true);
  expect(hostCalls).toEqual([]);
});

test.each([true, false])('on a Huawei phone the explanation closes after either answer (%s)', async (isWilling) => {
  mockBrand = 'HUAWEI';
  phone('denied', isWilling);
  expect(await hasAndroidCamera()).toBe(isWilling);
  expect(calls().at(-1)).toBe('hideAlert2');
});
