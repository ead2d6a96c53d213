import { next } from '@platform/answer';
import { endAccess, storedFiles } from '@platform/storage';
import { answerHost } from '@/host/hostModule';
import { getStsNoToken } from '../api';
import { AppConfig } from '../config';
import '../request/request';
import { isSpinning } from '../request/spinner';
import { ToastBox } from '../toast';
import { hideUploadLoading, showUploadLoading, subscribeUploading, uploading } from './progress';
import * as sizes from './size';
import {
  aliyunOssUpload,
  getAliyunOSSNoToken,
  newOssUpload,
  ossUpload,
  ossUploadVideo,
  uploadCropImag,
} from './upload';

const { bucket, cdnUrl } = AppConfig;
const tooLarge = '图片过大，请重新选择图片';
const failed = '上传失败，请重试';

const photo = (name: string, size = 20_480_000) => ({ path: `file:///${name}`, mime: 'image/jpg', size });
const large = photo('large', 20_480_001);
const job = (image: object) => ({ type: 2, bucketName: bucket, image: image as [], cdnUrl });
const send = (images: object, extra?: object) => ossUpload(2, bucket, images as [], cdnUrl, false, false, extra);
const sendWhole = (images: object, extra?: object) => newOssUpload({ ...job(images), extra });

const contentOf = async (url: string) => (await fetch(`${url}?x-oss-process=style/list-img`)).text();
const contents = (urls: unknown) => Promise.all((urls as string[]).map(contentOf));
const toast = () => ToastBox.toast?.text;

/** The connection breaks off as often. */
function breakConnection(times: number) {
  const request = jest.spyOn(globalThis, 'fetch');
  for (let time = 0; time < times; time += 1) request.mockRejectedValueOnce(new Error('No network'));
}

beforeEach(() => getAliyunOSSNoToken());
afterEach(() => jest.restoreAllMocks());

test('pictures are shown from the addresses under which they were sent', async () => {
  jest.useFakeTimers({ now: new Date(2024, 2, 5) });
  await getAliyunOSSNoToken();
  const urls = (await send([photo('a'), { ...photo('b'), mime: '/png' }])) as string[];
  jest.useRealTimers();
  expect(urls[0]).toMatch(/^http:\/\/localhost:8790\/oss\/media\/app\/image\/202435\/1709\d{9}\w{5}\.jpg$/);
  expect(urls[1]).toMatch(/\.png$/);
  expect(urls[0]?.slice(-9, -4)).toBe(urls[1]?.slice(-9, -4));
  expect(await contents(urls)).toEqual(['file:///a', 'file:///b']);
  const { headers } = await fetch(String(urls[0]));
  expect([headers.get('content-security-policy'), headers.get('x-content-type-options')]).toEqual([
    'sandbox',
    'nosniff',
  ]);
});

test.each([
  ['a list with a large picture', send, [photo('a'), photo('b'), large, photo('c')], ['a', 'b', 'c'], tooLarge],
  ['the same as a whole', sendWhole, [photo('a'), photo('b'), large, photo('c')], ['a', 'b'], tooLarge],
  ['only a large picture', send, large, [], tooLarge],
  ['only a large picture as a whole', sendWhole, [large, photo('a')], false, tooLarge],
  ['a drawing, which may hold a script', send, [{ ...photo('a'), mime: 'image/svg+xml' }], false, failed],
  ['a page behind a second type', send, [{ ...photo('a'), mime: 'image/png,text/html' }], false, failed],
  ['something without a type', send, [{ path: 'file:///a' }], undefined, failed],
])('%s', async (_, upload, images, expected, text) => {
  const urls = await upload(images);
  expect(Array.isArray(urls) ? await contents(urls) : urls).toEqual(
    Array.isArray(expected) ? expected.map((name) => `file:///${name}`) : expected,
  );
  expect(toast()).toBe(text);
});

test('a broken upload starts anew three times, then the user hears of it', async () => {
  breakConnection(3);
  expect(await send([photo('a')])).toHaveLength(1);
  expect(toast()).toBeUndefined();
  breakConnection(4);
  expect(await send([photo('b')])).toBeUndefined();
  expect(toast()).toBe(failed);
});

test('without access nothing is stored', async () => {
  const stored = storedFiles().length;
  endAccess();
  expect(await send([photo('a')])).toBe(false);
  expect(toast()).toBe(failed);
  ToastBox.hide();
  expect(await ossUploadVideo(1, bucket, { ...photo('film'), mime: 'video/mp4' }, cdnUrl)).toEqual([]);
  expect(toast()).toBe(failed);
  expect(await uploadCropImag('file:///poster')).toBe('');
  expect(storedFiles()).toHaveLength(stored);
});

test('an upload that stands still is given up', async () => {
  jest.useFakeTimers();
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(
      (_, init) =>
        new Promise((_resolve, reject) => init?.signal?.addEventListener('abort', () => reject(new Error()))),
    );
  const upload = send([photo('a')]);
  await jest.advanceTimersByTimeAsync(4 * 30000);
  jest.useRealTimers();
  expect(await upload).toBeUndefined();
});

test.each([
  ['keeps what was sent', send, 2],
  ['gives up the whole', sendWhole, undefined],
])('closing the form ends a list after the file under way and %s', async (_, upload, expected) => {
  const store = jest.fn(async () => true);
  answerHost('AliyunOSS', 'upload', store);
  const isLeft = () => store.mock.calls.length === 2;
  const urls = await upload([photo('a'), photo('b'), photo('c')], { isLeft });
  expect((urls || undefined)?.length).toBe(expected);
  expect(store).toHaveBeenCalledTimes(2);
});

test('an answer without credentials opens nothing and throws nothing', async () => {
  next(getStsNoToken, { code: 0, data: null });
  expect(await getAliyunOSSNoToken()).toBe(false);
});

describe('with smaller pictures and the overlay', () => {
  const upload = (image: object) =>
    aliyunOssUpload({ item: job(image), compressConfig: { limitation: 1500 }, boolUploadLoading: true });

  test('the longer side is cut down to the limit, and the overlay leaves', async () => {
    jest
      .spyOn(sizes, 'getSize')
      .mockImplementation(async (path) =>
        path.endsWith('a') ? { width: 4624, height: 3472 } : { width: 900, height: 1499 },
      );
    const resize = jest.fn(async (_path, { width, height }) => ({ path: `file:///${width}x${height}`, size: 500 }));
    answerHost('ImageResizer', 'createResizedImage', resize);
    const wasVisible: boolean[] = [];
    subscribeUploading(() => wasVisible.push(uploading().visible));
    expect(await contents(await upload([photo('a', 22_000_000), photo('b')]))).toEqual([
      'file:///1500x1126',
      'file:///b',
    ]);
    expect(wasVisible[0]).toBe(true);
    expect(uploading().visible).toBe(false);
  });

  test('a picture that can’t be read leaves no spinner', async () => {
    jest.spyOn(sizes, 'getSize').mockRejectedValue(new Error('No picture.'));
    await expect(upload([photo('a')])).rejects.toThrow('No picture.');
    expect(isSpinning()).toBe(false);
  });

  test('an upload whose form was closed leaves the overlay to that of the next form', async () => {
    let hasLeft = false;
    answerHost('AliyunOSS', 'upload', async () => {
      hasLeft = true;
      showUploadLoading();
      return false;
    });
    const item = { ...job([photo('a')]), extra: { isLeft: () => hasLeft } };
    await expect(aliyunOssUpload({ item, boolUploadLoading: true })).rejects.toBe('取消上传');
    expect(uploading().visible).toBe(true);
    expect(toast()).toBeUndefined();
    hideUploadLoading();

    // Closed while its pictures are made smaller.
    await expect(aliyunOssUpload({ item, boolUploadLoading: true })).rejects.toBe('取消上传');
    expect(uploading().visible).toBe(false);
  });

  test('a failure is a cancel', async () => {
    await expect(aliyunOssUpload({ item: job([large]) })).rejects.toBe('取消上传');
  });
});
