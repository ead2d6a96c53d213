import { playPhotos } from '@test/phone/imagePicker';
import { playPermission } from '@test/phone/permissions';
import { File, Paths } from 'expo-file-system';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { ToastBox } from '../toast';
import * as pickers from './picker';

const [a, b] = [/^a/, /^b/].map((path) => expect.objectContaining({ path: expect.stringMatching(path) }));

beforeEach(() => playPhotos([{ uri: 'a' }, { uri: 'b' }]));

type Done = (picked: unknown) => void;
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
    const fail = () => {
      throw new Error('Nothing was picked.');
    };
    for (const choice of [() => [], () => Promise.reject(new Error('No camera'))]) {
      playPhotos(choice);
      for (const source of [1, 2]) {
        await new Promise<void>((resolve) => pickers.uploadCropImagP(source, false, 1, fail, resolve));
      }
      await pickers.uploadCropVideo(2, false, 1, fail);
    }
  });
});

test('an iPhone’s refused camera is told once, and is a cancel', async () => {
  playSystem('ios');
  playPermission('CAMERA', 'denied');
  const toasts = jest.spyOn(ToastBox, 'show');
  const onCancel = jest.fn();
  await pickers.uploadCropImagP(1, false, 1, jest.fn(), onCancel);
  await new Promise((resolve) => setTimeout(resolve));
  expect([toasts.mock.calls, onCancel.mock.calls]).toEqual([[['相机权限未开启，请开启权限重试']], [[]]]);
});

test.each([
  ['limited', undefined],
  ['denied', '相册权限未开启，请开启权限重试'],
] as const)('an iPhone whose album is %s to the app gives its videos all the same', async (state, word) => {
  playSystem('ios');
  playPermission('PHOTO_LIBRARY', state);
  expect(await picked((done) => pickers.uploadCropVideo(2, false, 1, done))).toEqual(a);
  expect(ToastBox.toast?.text).toBe(word);
});

test('files that an Android phone’s own album names by plain paths can be read, also beside one without a path', async () => {
  const name = '我的 包 50%#1.jpg';
  await new File(Paths.cache, name).write('bag');
  const plain = { path: `/mock/cache/${name}` };
  answerHost('RnImageHelper', 'pickImage', (_, onPicked) =>
    onPicked(JSON.stringify([plain, { path: 'content://media/7' }, { path: null }])),
  );
  answerHost('RnImageHelper', 'pickVideo', (_, onPicked) => onPicked(JSON.stringify(plain)));

  const fromAlbum = await picked((done) => pickers.uploadImg(2, true, 1, done));
  const video = await picked((done) => pickers.uploadCropVideo(2, false, 1, done));
  const [file, shared] = [fromAlbum, video].flat() as pickers.PickedMedia[];
  expect(shared?.path).toBe('content://media/7');
  for (const { path } of [file, video] as pickers.PickedMedia[]) expect(await new File(path).text()).toBe('bag');
});

test('a refusal is told, and nothing opens', async () => {
  playPermission('WRITE_EXTERNAL_STORAGE', 'denied');
  await pickers.uploadCropImags(2, 3, 1, jest.fn());
  expect(ToastBox.toast?.text).toBe('无相册权限，请手动打开权限');
  expect(hostCalls.some(({ module }) => module === 'RnImageHelper')).toBe(false);
});
