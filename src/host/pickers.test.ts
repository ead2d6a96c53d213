import { imageManipulator } from '@test/phone/imageManipulator';
import { playPhotos } from '@test/phone/imagePicker';
import { playPermission } from '@test/phone/permissions';
import { sizeOf } from '@test/phone/photos';
import { waitFor } from '@testing-library/react-native';
import { Image } from 'react-native';
import { freeForms, isReading, subscribeReading } from '@/core/media/reading';
import { ToastBox } from '@/core/toast';
import { chooseFiles } from './chooseFiles.web';
import { hostModule } from './hostModule';
import { playSystem } from './platform';
import './pickers';

const photo = (width: number, height = 1000, mimeType = 'image/jpeg') => ({ width, height, mimeType });
const toast = () => ToastBox.toast?.text;

/** What happens when the phone begins to draw a picture anew. */
function onDrawing(look: () => void) {
  const { manipulate } = imageManipulator;
  jest.spyOn(imageManipulator, 'manipulate').mockImplementation((uri) => {
    look();
    return manipulate(uri);
  });
}

const pickMany = (): Promise<string> =>
  new Promise((resolve) => hostModule('RnImageHelper').pickImage?.({ maxSelect: 9, maxSize: 1500 }, resolve));
const pickSquare = () => hostModule('ImagePicker').openPicker?.({ crop: { width: 1080, height: 1080 } });

afterEach(() => jest.restoreAllMocks());

test('Android: large pictures and HEIC are drawn anew, and one that the phone can’t draw takes no others with it', async () => {
  playPhotos([photo(3000), photo(16_000, 12_000), photo(800), photo(800, 1000, 'image/heic'), photo(12_000)]);
  const drawn = expect.stringContaining('drawn');
  expect(JSON.parse(await pickMany())).toMatchObject([
    { path: drawn, width: 1500 },
    { path: 'file:///photo1', width: 16_000 },
    { path: 'file:///photo2', width: 800 },
    { path: drawn, width: 800, mime: 'image/jpeg' },
    { path: drawn, width: 6000 },
  ]);
});

test('an iPhone is asked for JPEG, but leaves a video as it is', async () => {
  playSystem('ios');
  for (const [mediaType, own, given] of [
    ['photo', 'image/heic', 'image/jpeg'],
    ['video', 'video/quicktime', 'video/quicktime'],
  ]) {
    playPhotos([{ mimeType: own }]);
    expect(await hostModule('ImagePicker').openPicker?.({ mediaType })).toMatchObject([{ mime: given }]);
  }
});

const wide = { width: 750, height: 562 };
const square = { width: 1000, height: 1000 };

test.each([
  ['android', wide, 4032, 3024, 4032],
  ['android', square, 2015, 3024, 2015],
  ['ios', wide, 4032, 3024, 4032],
  ['ios', square, 4032, 3024, 3024],
] as const)(
  '%s: a photo cut to %j keeps what fits of its %i × %i pixels',
  async (system, crop, width, height, kept) => {
    playSystem(system);
    playPhotos([{ width, height }]);
    const drawing = jest.spyOn(imageManipulator, 'manipulate');
    expect(await hostModule('ImagePicker').openCamera?.({ crop })).toMatchObject([crop]);
    expect(drawing.mock.calls.map(([uri]) => sizeOf(uri)?.width)).toEqual([kept]);
  },
);

test.each(['android', 'ios'] as const)('%s: who has refused the camera is told so at each try', async (system) => {
  playSystem(system);
  playPhotos([photo(800)]);
  playPermission('CAMERA', 'undetermined', 'denied');
  for (let tries = 0; tries < 2; tries += 1) {
    ToastBox.hide();
    expect(await hostModule('ImagePicker').openCamera?.({})).toEqual([]);
    expect(toast()).toBe('相机权限未开启，请开启权限重试');
  }
});

test('a form waits while a picture is cut or made smaller, and from one step to the next', async () => {
  const seen: boolean[] = [];
  const stopWatching = subscribeReading(() => seen.push(isReading()));
  onDrawing(() => seen.push(isReading()));
  playPhotos([photo(3000)]);
  await pickSquare();
  await pickMany();
  stopWatching();
  expect(seen).not.toContain(false);
  await waitFor(() => expect(isReading()).toBe(false));
});

test('who won’t wait for the first of several photos isn’t held up by the next ones', async () => {
  const seen: boolean[] = [];
  onDrawing(() => {
    if (seen.length === 0) freeForms();
    seen.push(isReading());
  });
  playPhotos([photo(3000), photo(3000)]);
  await pickMany();
  expect(seen).toEqual([false, false]);
});

test('who won’t wait while the album is read isn’t held up again once its photos are there', async () => {
  const seen: boolean[] = [];
  onDrawing(() => seen.push(isReading()));
  const album = Promise.withResolvers<object[]>();
  playPhotos(() => album.promise);
  const picking = pickSquare();
  expect(isReading()).toBe(true);
  freeForms();
  album.resolve([photo(3000)]);
  await picking;
  expect(seen).toEqual([false]);
});

test('a form waits for an open album until that answers or fails, which the user is told unless they have left', async () => {
  for (const hasLeft of [false, true]) {
    const album = Promise.withResolvers<never>();
    playPhotos(() => album.promise);
    const picking = hostModule('ImagePicker').openPicker?.({});
    expect(isReading()).toBe(true);
    if (hasLeft) freeForms();
    // One photo lies in the cloud, and the line is bad.
    album.reject(new Error('Failed to read picked image'));
    expect(await picking).toEqual([]);
    expect(toast()).toBe(hasLeft ? undefined : '有文件无法读取，请检查网络或换一张重试');
    ToastBox.hide();
    await waitFor(() => expect(isReading()).toBe(false));
  }
});

test('a browser’s form waits from the choice on, gets what can be opened, and is told of the rest', async () => {
  const field = Object.assign(new EventTarget(), { click() {}, remove() {}, files: [] as File[] });
  Object.assign(globalThis, { document: { createElement: () => field, body: { append() {} } } });
  jest.spyOn(URL, 'createObjectURL').mockImplementation((file) => (file as File).name);
  const opened = Promise.withResolvers<void>();
  jest.spyOn(Image, 'getSize').mockImplementation((path, onSize, onError) => {
    opened.promise.then(() => (path === 'damaged' ? onError?.(new Error('No picture')) : onSize?.(800, 600)));
  });
  const choosing = chooseFiles('album', { maxFiles: 2 }, async (chosen) => chosen);
  expect(isReading()).toBe(false);

  field.files = ['a', 'damaged', 'b', 'c'].map((name) => new File([name], name, { type: 'image/jpeg' }));
  field.dispatchEvent(new Event('change'));
  await Promise.resolve();
  expect(isReading()).toBe(true);
  opened.resolve();
  expect(await choosing).toMatchObject([{ path: 'a' }, { path: 'b' }]);
  expect(toast()).toBe('有文件无法打开，请换成 JPG 或 PNG 图片\n一次最多选2张，多出的没有添加');
  await waitFor(() => expect(isReading()).toBe(false));
});
