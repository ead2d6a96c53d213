import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { ToastBox } from '../toast';
import * as pickers from './picker';

const picture = (name: string) => ({ path: `file:///${name}`, mime: 'image/jpeg', size: 1, width: 10, height: 10 });
const [a, b] = [picture('a'), picture('b')];
const androidAnswer = (picked: unknown) => (_: unknown, done: (text?: string) => void) =>
  done(picked ? JSON.stringify(picked) : undefined);

beforeEach(() => {
  answerHost('RNPermissions', 'check', async () => 'granted');
  answerHost('ImagePicker', 'openCamera', async () => [a]);
  answerHost('ImagePicker', 'openPicker', async () => [a, b]);
  answerHost('RnImageHelper', 'pickImage', androidAnswer([a, b]));
  answerHost('RnImageHelper', 'pickVideo', androidAnswer(a));
  answerHost('RNAlbumPickerManager', 'pickImage', (_count, done) => done({ images: [a, b] }));
  answerHost('RNAlbumPickerManager', 'pickImageCWithCancellation', (_count, _quality, done) =>
    done({ images: [a, b] }),
  );
});

type Done = (picked: unknown) => void;
const settled = () => new Promise((resolve) => setTimeout(resolve));
/** What a picker hands over. */
const picked = (open: (done: Done) => unknown) => new Promise((resolve) => open(resolve));

const members: Record<string, (source: number, multiple: boolean, done: Done) => unknown> = {
  uploadImag: pickers.uploadImag,
  uploadImagCompress: pickers.uploadImagCompress,
  uploadCropImag: (source, multiple, done) => pickers.uploadCropImag(source, multiple, 1, done),
  uploadImagAuto: (source, multiple, done) => pickers.uploadImagAuto(source, multiple, 1, done),
  uploadImg: (source, multiple, done) => pickers.uploadImg(source, multiple, 1, done),
  uploadCropImagP: (source, multiple, done) => pickers.uploadCropImagP(source, multiple, 1, done),
};

describe.each(['android', 'ios'] as const)('on %s', (system) => {
  beforeEach(() => playSystem(system));

  test.each(Object.entries(members))('%s gives a list only from an album with several', async (_, pick) => {
    expect(await picked((done) => pick(1, true, done))).toEqual(a);
    expect(await picked((done) => pick(2, true, done))).toEqual([a, b]);
    expect(await picked((done) => pick(2, false, done))).toEqual(a);
    expect(await picked((done) => pick(3, true, done))).toEqual([a, b]);
  });

  test('the others give one kind', async () => {
    expect(await picked((done) => pickers.uploadCropImags(1, 3, 1, done))).toEqual([a]);
    expect(await picked((done) => pickers.uploadCropImags(2, 3, 1, done))).toEqual([a, b]);
    expect(await picked((done) => pickers.uploadCropVideo(2, true, 1, done))).toEqual(a);
    expect(await picked((done) => pickers.uploadCroppedImages(2, 5, done))).toEqual(a);
  });

  test('a closed album and a broken camera are a cancel', async () => {
    answerHost('ImagePicker', 'openCamera', () => Promise.reject(new Error('No camera')));
    answerHost('RnImageHelper', 'pickImage', androidAnswer(undefined));
    answerHost('RNAlbumPickerManager', 'pickImageCWithCancellation', (_count, _quality, _done, cancel) => cancel());
    const fail = () => {
      throw new Error('Nothing was picked.');
    };
    for (const source of [1, 2]) {
      await new Promise<void>((resolve) => pickers.uploadCropImagP(source, false, 1, fail, resolve));
    }
    answerHost('RnImageHelper', 'pickVideo', androidAnswer(undefined));
    answerHost('ImagePicker', 'openPicker', async () => []);
    await pickers.uploadCropVideo(2, false, 1, fail);
    await settled();
  });
});

test('a refusal is told, and nothing opens', async () => {
  answerHost('RNPermissions', 'check', async () => 'denied');
  answerHost('RNPermissions', 'request', async () => 'denied');
  await pickers.uploadCropImags(2, 3, 1, jest.fn());
  expect(ToastBox.toast?.text).toBe('无相册权限，请手动打开权限');
  playSystem('ios');
  await pickers.uploadCropVideo(1, false, 1, jest.fn());
  expect(ToastBox.toast?.text).toBe('相机权限未开启，请开启权限重试');
  expect(hostCalls.some(({ module }) => module === 'RnImageHelper')).toBe(false);
});
