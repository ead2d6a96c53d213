import { waitFor } from '@testing-library/react-native';
import { UIImagePickerPreferredAssetRepresentationMode } from 'expo-image-picker';
import { Image } from 'react-native';
import { freeForms, isReading, subscribeReading } from '@/core/media/reading';
import { ToastBox } from '@/core/toast';
import { chooseFiles } from './chooseFiles.web';
import { hostModule } from './hostModule';
import './pickers';

const photo = (name: string, width: number, mimeType = 'image/jpeg') => ({
  uri: `file:///${name}`,
  mimeType,
  width,
  height: 1000,
  fileSize: 1000,
});

const mockOpen = jest.fn(async (_options: object) => ({
  assets: [
    photo('large', 3000),
    photo('huge', 16_000),
    photo('small', 800),
    photo('heic', 800, 'image/heic'),
    photo('chat', 12_000),
  ],
}));
jest.mock('./imagePicker', () => ({
  imagePicker: async () => ({ ...jest.requireActual('expo-image-picker'), launchImageLibraryAsync: mockOpen }),
}));
const mockDrawing = jest.fn();
jest.mock('./resizer', () => ({
  drawPicture: async (path: string, { width }: { width: number }) => {
    await Promise.resolve().then(mockDrawing);
    if (path.includes('huge')) throw new Error('Out of memory');
    return { path: `${path}-drawn`, width, size: 100 };
  },
}));

test('Android: large pictures and HEIC are drawn anew, and one that the phone can’t draw takes no others with it', async () => {
  const picked = await new Promise<string>((resolve) => {
    hostModule('RnImageHelper').pickImage?.({ maxSelect: 9, maxSize: 1500 }, resolve);
  });
  expect(JSON.parse(picked ?? '[]')).toMatchObject([
    { path: 'file:///large-drawn', width: 1500 },
    { path: 'file:///huge', width: 16_000 },
    { path: 'file:///small', width: 800 },
    { path: 'file:///heic-drawn', width: 800, mime: 'image/jpeg' },
    { path: 'file:///chat-drawn', width: 6000 },
  ]);
});

test('an iPhone is asked for JPEG, but leaves a video as it is', async () => {
  const { Compatible, Current } = UIImagePickerPreferredAssetRepresentationMode;
  for (const [mediaType, form] of [
    ['photo', Compatible],
    ['video', Current],
  ]) {
    await hostModule('ImagePicker').openPicker?.({ mediaType });
    expect(mockOpen).toHaveBeenLastCalledWith(expect.objectContaining({ preferredAssetRepresentationMode: form }));
  }
});

test('a form waits while a picture is cut or made smaller, and from one step to the next', async () => {
  const seen: boolean[] = [];
  const stopWatching = subscribeReading(() => seen.push(isReading()));
  mockDrawing.mockImplementation(() => seen.push(isReading()));
  mockOpen.mockResolvedValueOnce({ assets: [photo('face', 3000)] });
  await hostModule('ImagePicker').openPicker?.({ crop: { width: 1080, height: 1080 } });
  await new Promise((resolve) => hostModule('RnImageHelper').pickImage?.({ maxSelect: 1, maxSize: 1500 }, resolve));
  stopWatching();
  expect(seen).not.toContain(false);
  await waitFor(() => expect(isReading()).toBe(false));
});

test('who won’t wait for the first of several photos isn’t held up by the next ones', async () => {
  const seen: boolean[] = [];
  mockDrawing.mockImplementation(() => seen.push(isReading()));
  mockDrawing.mockImplementationOnce(freeForms);
  await new Promise((resolve) => hostModule('RnImageHelper').pickImage?.({ maxSelect: 9, maxSize: 1500 }, resolve));
  expect(seen).toEqual([false, false, false]);
});

test('who won’t wait while the album is read isn’t held up again once its photos are there', async () => {
  const seen: boolean[] = [];
  mockDrawing.mockImplementation(() => seen.push(isReading()));
  const album = Promise.withResolvers<{ assets: ReturnType<typeof photo>[] }>();
  mockOpen.mockReturnValueOnce(album.promise);
  const picking = hostModule('ImagePicker').openPicker?.({ crop: { width: 1080, height: 1080 } });
  expect(isReading()).toBe(true);
  freeForms();
  album.resolve({ assets: [photo('a', 3000)] });
  await picking;
  expect(seen).toEqual([false]);
});

test('a form waits for an open album until that answers or fails', async () => {
  const album = Promise.withResolvers<never>();
  mockOpen.mockReturnValueOnce(album.promise);
  const picking = hostModule('ImagePicker').openPicker?.({});
  expect(isReading()).toBe(true);
  album.reject(new Error('No album'));
  await expect(picking).rejects.toThrow('No album');
  await waitFor(() => expect(isReading()).toBe(false));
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
  expect(ToastBox.toast?.text).toBe('有文件无法打开，请换成 JPG 或 PNG 图片\n一次最多选2张，多出的没有添加');
  await waitFor(() => expect(isReading()).toBe(false));
});
