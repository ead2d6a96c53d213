import assert from 'node:assert/strict';
import { test } from 'node:test';
import { posts } from '@platform/community/records';
import { currentWorld } from '@platform/server';
import { storedFile } from '@platform/storage';
import sharp from 'sharp';
import { openApp } from './app';
import { handsOn } from './hands';
import { logIn } from './logIn';

const clear = { r: 0, g: 0, b: 0, alpha: 0 };
const plain = (width: number, height: number, background: string | typeof clear) =>
  sharp({ create: { width, height, channels: 4, background } });
const files = async () => [
  { name: 'photo.jpg', mimeType: 'image/jpeg', buffer: await plain(4000, 3000, '#8b4a2b').jpeg().toBuffer() },
  { name: 'cut-out bag.png', mimeType: 'image/png', buffer: await plain(2000, 2000, clear).png().toBuffer() },
  { name: 'chat.png', mimeType: 'image/png', buffer: await plain(1080, 12_000, '#ededed').png().toBuffer() },
  { name: 'damaged.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('no picture') },
];

test('a post waits for the large photos chosen for it, and what the browser can’t open is told', async (t) => {
  const { page } = await openApp(t);
  const { button, tap, open, follow, sees } = handsOn(page);
  await logIn(page, '13800000001');
  await page.getByRole('tab', { name: '首页' }).waitFor();
  await page.evaluate(() => globalThis.goPage('PublishPost'));
  await follow('行情交流');

  await tap('添加图片');
  const [album] = await Promise.all([page.waitForEvent('filechooser'), follow('相册', '确定')]);
  // On a busy machine, the photos may otherwise be up before the tap.
  const tapped = Promise.withResolvers<void>();
  await page.route('**/oss/**', (route) => tapped.promise.then(() => route.continue()));
  await album.setFiles(await files());
  await Promise.all([sees('有文件无法打开，请换成 JPG 或 PNG 图片'), button('发布').tap({ force: true })]);
  tapped.resolve();
  await button('图片3').waitFor();
  await open('发布');
  await sees('发布成功');

  const urls =
    posts(currentWorld())
      .at(-1)
      ?.material.map(({ material_url }) => material_url) ?? [];
  const stored = urls.map((url) => sharp(storedFile(url)?.bytes));
  const widths = await Promise.all(stored.map(async (picture) => (await picture.metadata()).width));
  assert.deepEqual(widths, [1500, 1500, 500]);
  const ground = await stored[1]?.raw().toBuffer();
  assert.deepEqual(ground?.subarray(0, 3), Buffer.from([255, 255, 255]));
});
