/*
 * Drives the `MediaTests` screen as a user would, from the button through the sheet to the album,
 * and counts the pictures that the form then shows. The platform's storage and the host's answers
 * are played, so a test can let an upload fail, wait or finish when it chooses.
 */
import { next } from '@platform/answer';
import { endAccess } from '@platform/storage';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen } from '@test/render';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { getStsToken } from '@/core/api';
import { goBack, goPage } from '@/core/navigation/navigation';
import { answerHost } from '@/host/hostModule';

/**
 * The query gives an empty list when nothing matches, so it can be polled before the first picture
 * is there.
 */
const shown = () => screen.queryAllByLabelText('已上传的图片');

/**
 * User events wait between their steps; with fake timers they would hang unless they move the
 * clock themselves.
 */
const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });

/** The user picks these pictures from the album. */
async function pick(...names: string[]) {
  // Only the number of names counts: each stands for one empty picture.
  playPhotos(names.map(() => ({})));
  await user.press(await screen.findByRole('button', { name: '添加图片' }));
  await user.press(await screen.findByRole('button', { name: '相册' }));
}

beforeEach(() => {
  jest.useFakeTimers();
});

test('pictures of the album join the form up to its limit; a failed upload loses none of them', async () => {
  await renderScreen('MediaTests');
  await pick('a', 'b');
  await waitFor(() => expect(shown()).toHaveLength(2));

  endAccess();
  await pick('c');
  expect(await screen.findByText('上传失败，请重试')).toBeOnTheScreen();
  expect(shown()).toHaveLength(2);

  // Two are there and five come, which makes seven: the form keeps six and says so.
  await pick('c', 'd', 'e', 'f', 'g');
  expect(await screen.findByText('最多上传6张图片')).toBeOnTheScreen();
  expect(shown()).toHaveLength(6);

  await user.press(screen.getAllByRole('button', { name: '删除图片' })[0] as never);
  expect(shown()).toHaveLength(5);
});

test('a picture goes up also from a form that was opened without a network, or hours ago', async () => {
  endAccess();
  next(getStsToken, 'unreachable', 'unreachable');
  await renderScreen('MediaTests');
  await pick('a');
  await waitFor(() => expect(shown()).toHaveLength(1));
  // The form stays open while two hours pass, so whatever access served the first picture is old
  // by the second.
  jest.setSystemTime(Date.now() + 2 * 60 * 60 * 1000);
  await pick('b');
  await waitFor(() => expect(shown()).toHaveLength(2));
});

test('pictures on their way go on while another screen covers their form, and end with it', async () => {
  const waiting: ((isStored: boolean) => void)[] = [];
  // Answers the oldest waiting upload, and does nothing if none waits.
  const arrive = () => act(async () => waiting.shift()?.(true));
  answerHost('AliyunOSS', 'upload', () => new Promise((resolve) => waiting.push(resolve)));
  await renderScreen('MediaTests');
  await pick('a', 'b');
  // Two pictures were picked but one call waits, as the second goes up only after the first is
  // answered. That is why `arrive` comes twice below.
  await waitFor(() => expect(waiting).toHaveLength(1));
  await user.press(screen.getByRole('button', { name: '添加图片' }));
  expect(await screen.findByText('图片上传中，请稍候')).toBeOnTheScreen();
  await act(() => goPage('AddressListView'));
  await arrive();
  await arrive();
  await act(() => goBack());
  await waitFor(() => expect(shown()).toHaveLength(2));

  await pick('c');
  await waitFor(() => expect(waiting).toHaveLength(1));
  await act(() => goPage('AddressListView'));
  // The host reports a failure, and the message has to appear although another screen covers the
  // form.
  await act(async () => waiting.shift()?.(false));
  expect(await screen.findByText('上传失败，请重试')).toBeOnTheScreen();
  await act(() => goBack());

  await pick('c', 'd');
  await waitFor(() => expect(waiting).toHaveLength(1));
  // This time the form itself is left, with one picture under way and one still to be sent.
  await act(() => goBack());
  await arrive();
  // `arrive` took out the first call; a second one would stand here if the upload had gone on
  // without its form.
  expect(waiting).toHaveLength(0);
});
