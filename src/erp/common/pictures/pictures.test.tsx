import { renderScreen } from '@test/render';
import { act, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { ImageUploadView, ImageUploadView2, type ImageUploadViewRef } from './ImageUploadView';
import { SelectImageView, type SelectImageViewRef } from './SelectImageView';

const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
const press = async (text: string) => user.press(await screen.findByText(text));
const stored = ['https://cdn/1.jpg', 'https://cdn/2.jpg'];
const photos = () => screen.queryAllByLabelText(/^图片\d$/);

const album = jest.fn();
const onResult = jest.fn();
const showLoad = jest.fn();
const strip = { imageList: stored, title: '添加图片', max: 3, onResult, showLoad };

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  // Whoever uploads is signed in.
  await renderScreen('PrintTests');
  await screen.unmount();
  playSystem('ios');
  // An album that hands over more than it was asked for.
  answerHost('RNAlbumPickerManager', 'pickImage', (count, onDone) => {
    album(count);
    onDone({ images: ['a', 'b'].map((name) => ({ path: `file:///${name}`, mime: 'image/jpeg', size: 9 })) });
  });
});

test.each([
  ['ImageUploadView', ImageUploadView, 3],
  ['ImageUploadView2', ImageUploadView2, 4],
])('%s asks for the photo that is missing and tells its whole list', async (_, Strip, count) => {
  await render(<Strip {...strip} />);
  await press('添加图片');
  await press('相册');
  await screen.findByLabelText('图片3');
  expect(album).toHaveBeenCalledWith(1);
  expect(photos()).toHaveLength(count);
  expect(screen.queryByText('添加图片')).toBeNull();
  expect(onResult).toHaveBeenCalledWith([...stored, ...Array(count - 2).fill(expect.stringMatching(/^http/))]);

  for (let left = count; left > 0; left -= 1) await user.press(screen.getByLabelText('删除图片1'));
  expect(onResult).toHaveBeenLastCalledWith([]);
  expect(screen.getByText('添加图片')).toBeOnTheScreen();
});

test('a failed upload leaves the photos as they were', async () => {
  answerHost('AliyunOSS', 'upload', () => new Promise((resolve) => setTimeout(() => resolve(false), 100)));
  await render(<ImageUploadView {...strip} />);
  await press('添加图片');
  await press('相册');
  await waitFor(() => expect(showLoad.mock.calls).toEqual([[true], [false]]));
  expect(photos()).toHaveLength(2);
  expect(onResult).not.toHaveBeenCalled();
});

test('a form can put its stored photos into the strip', async () => {
  const ref = createRef<ImageUploadViewRef>();
  await render(<ImageUploadView {...strip} imageList={undefined} ref={ref} />);
  expect(photos()).toHaveLength(0);
  await act(async () => ref.current?.setImageList(stored));
  expect(photos()).toHaveLength(2);
  expect(onResult).not.toHaveBeenCalled();
});

test('the photos of a row open at the one that was tapped', async () => {
  const ref = createRef<SelectImageViewRef>();
  const list = stored.map((url) => ({ url }));
  await render(<SelectImageView ref={ref} />);
  await act(async () => ref.current?.showPreview(list, 1));
  await user.press(await screen.findByText('2/2'));
  expect(screen.queryByText('2/2')).toBeNull();

  playSystem('android');
  await act(async () => ref.current?.showPreview(list, 1));
  expect(hostCalls.at(-1)).toEqual({ module: 'RnSkipHelper', method: 'selectImage', args: [JSON.stringify(list), 1] });
});
