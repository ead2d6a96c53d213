import { answerHost, hostCalls } from '@/host/hostModule';
import { ToastBox } from '../toast';
import { imageCompress } from './compress';

const picture = { path: 'file:///a', mime: 'image/png', size: 900_000, width: 1000, height: 800 };

/** The phone makes files as large as `sizeAt` says for a quality. */
const resizeTo = (sizeAt: (quality: number) => number) =>
  answerHost('ImageResizer', 'createResizedImage', async (_path, { width, height, quality }) => ({
    path: `file:///${quality}`,
    size: sizeAt(quality),
    width,
    height,
  }));

test.each([
  ['in the band at once', () => 180_000, 1, 'file:///50'],
  ['found by steps', (quality: number) => quality * 2500, 2, 'file:///75'],
  ['always too small: the largest', (quality: number) => quality * 1000, 7, 'file:///99.21875'],
])('a wanted file size, %s', async (_, sizeAt, encodes, path) => {
  resizeTo(sizeAt);
  const [result] = await imageCompress([picture], { size: 200 });
  expect(result).toMatchObject({ path, mime: 'image/png' });
  expect(hostCalls).toHaveLength(encodes);
});

test('a picture that stays too large is refused', async () => {
  resizeTo(() => 300_000);
  await expect(imageCompress([picture], { size: 200 })).rejects.toThrow('Image abnormality');
  expect(ToastBox.toast?.text).toBe('图片异常, 请重新上传');
});

test.each([
  [{ size: 200 }, { size: 150_000 }, 0],
  [{ limitation: 1500 }, { width: 1499 }, 0],
  [{ limitation: 1500 }, { width: 1500 }, 1],
  [{}, {}, 1],
])('with %j a picture of %j is drawn anew %d times', async (config, change, encodes) => {
  resizeTo(() => 100_000);
  await imageCompress([{ ...picture, ...change }], config);
  expect(hostCalls).toHaveLength(encodes);
});
