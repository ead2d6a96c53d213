import { ToastBox } from '@/core/toast';
import { hostCalls } from '@/host/hostModule';
import { saveShot } from './saveShot';

test('a picture that cannot be taken is told, and nothing is saved', async () => {
  const toast = jest.spyOn(ToastBox, 'show');
  await saveShot({ current: null }, async () => true, '保存失败，请打开相册权限重试');
  expect(toast.mock.calls).toEqual([['保存失败']]);
  expect(hostCalls.filter(({ method }) => method === 'saveToAlbum')).toEqual([]);
});
