/*
 * Tests the inline video, the page over the whole screen, the cells of both systems and the time
 * text against fake players. `players` holds those players in the order they were made, and
 * `loadFilm` brings one to a state, ready unless another is named. The clock is fake as well, so a
 * test has to load its film and let time pass by hand before it looks at the result.
 */
import { playApp } from '@test/phone/app';
import { loadFilm, players, playFilm } from '@test/phone/video';
import { renderScreen } from '@test/render';
import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { OrientationLock } from 'expo-screen-orientation';
import orientation from 'expo-screen-orientation/build/ExpoScreenOrientation';
import type { VideoPlayer } from 'expo-video';
import { useState } from 'react';
import { Alert } from 'react-native';
import { nativeEmitter } from '@/core/emitter';
import { goBack, goPage } from '@/core/navigation/navigation';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { AndroidVideo } from './AndroidVideo';
import { FullVideoOutlet } from './FullVideoOutlet';
import { playVideo } from './playVideo';
import { timeText } from './source';
import { Video } from './Video';
import { VideoComponents } from './VideoComponents';

const url = 'https://media.velquor.example/a.mp4';
/**
 * Looks up the newest player at each call, because a retry or another cell makes a new one.
 */
const player = () => players.at(-1) as VideoPlayer;
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
const press = (name: string) => user.press(screen.getByRole('button', { name }));

let user: ReturnType<typeof userEvent.setup>;
beforeEach(() => {
  jest.useFakeTimers();
  // With a fake clock the waits inside a press would never end unless they advance it themselves.
  user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  playFilm({ isSlow: true });
});
afterEach(() => jest.useRealTimers());

test('a video plays, is scrubbed, and stands at its start with all buttons after its end', async () => {
  await render(<Video url={url} title="云拱链条包" />);
  await loadFilm();
  await press('播放');
  expect(player().playing).toBe(true);

  const slider = screen.getByLabelText('播放进度');
  // The slider deals in shares of the length: 0.65 of this film is 65 seconds, shown as 01:05.
  await fireEvent(slider, 'valueChange', 0.65);
  // The thumb is still held, so neither the player's own time nor six seconds of waiting may
  // change the shown time or hide it.
  player().currentTime = 3;
  await pass(6000);
  expect(screen.getByText('01:05')).toBeOnTheScreen();
  // Only letting go moves the player.
  await fireEvent(slider, 'slidingComplete', 0.65);
  expect(player().currentTime).toBe(65);

  // Untouched, the controls go away, and the end of the film has to bring them back.
  await pass(5000);
  expect(screen.queryByText('云拱链条包')).toBeNull();
  await act(() => player().emit('playToEnd'));
  expect(screen.getByRole('button', { name: '播放' })).toBeOnTheScreen();
  expect(player()).toMatchObject({ playing: false, currentTime: 0 });
});

test.each([
  { end: { isPlay: true, muted: false }, after: { playing: true, muted: false } },
  { end: { isPlay: false, muted: false }, after: { playing: false, muted: false } },
  { end: { isPlay: false, muted: true }, after: { playing: false, muted: true } },
])('back from the whole screen the video goes on as it was left there: $end', async ({ end, after }) => {
  // Without this method on the host, the button for the whole screen does nothing.
  answerHost('RnSkipHelper', 'toFullVideo', () => undefined);
  const transPlay = jest.fn();
  await render(<Video url={url} autoPlay transPlay={transPlay} />);
  await loadFilm();
  player().currentTime = 12.5;
  // The position handed over is read from the component's state, which needs a moment to follow
  // the player: 12.5 seconds become 12500.
  await pass(300);
  await press('全屏');
  const [, , position, muted, uid, play] = hostCalls.at(-1)?.args ?? [];
  expect([position, muted, play]).toEqual([12500, false, true]);
  expect(player().playing).toBe(false);

  // A return meant for another player must leave this one where it is.
  await act(() => nativeEmitter.emit('onPlayerCallBack', { uid: Number(uid) + 1, seek: 1000, ...end }));
  expect(player().currentTime).toBe(12.5);
  // The right number counts even when it comes as text.
  await act(() => nativeEmitter.emit('onPlayerCallBack', { uid: String(uid), seek: 40000, ...end }));
  // A video that was left paused plays silently for half a second first, so its final state shows
  // only after that.
  await pass(500);
  expect(player()).toMatchObject({ currentTime: 40, ...after });
  expect(transPlay).toHaveBeenCalledWith(end.isPlay, end.muted);
});

test('while the page for one video is open, the videos of the screen wait', async () => {
  await render(
    <>
      <Video url={url} autoPlay />
      <FullVideoOutlet />
    </>,
  );
  await loadFilm();
  // The player in the screen is kept by name, as the page adds a second one to the list.
  const [inline] = players;
  expect(inline?.playing).toBe(true);
  await act(() => playVideo('https://media.velquor.example/guide.mp4'));
  await loadFilm();
  expect(players.map(({ playing }) => playing)).toEqual([false, true]);
  await press('关闭');
  expect(inline?.playing).toBe(true);
});

test('under another screen a video waits', async () => {
  await renderScreen('VideoTests');
  const [video] = players;
  await loadFilm('readyToPlay', video);
  await press('播放');
  expect(video?.playing).toBe(true);
  await act(async () => goPage('WidgetTests'));
  expect(video?.playing).toBe(false);
  await act(async () => goBack());
  expect(video?.playing).toBe(true);
});

test('a video that the phone has stopped goes on at a tap, and when the user comes back to the app', async () => {
  await render(<Video url={url} autoPlay />);
  await loadFilm();
  const comeBack = () => act(async () => playApp('active'));
  // Pausing the player directly stands for a stop by the phone: the user's wish to play is
  // unchanged, so coming back resumes it.
  player().pause();
  await comeBack();
  expect(player().playing).toBe(true);

  Object.assign(player(), { status: 'readyToPlay' });
  player().pause();
  // The button still reads as for a playing video, yet a tap on it must start the stopped player.
  await press('暂停');
  expect(player().playing).toBe(true);

  // This time the tap is a real pause, which coming back must respect.
  await press('暂停');
  await comeBack();
  expect(player().playing).toBe(false);
});

test('on an iPhone a stopped video stays so when its sound is switched off', async () => {
  playSystem('ios');
  await render(<Video url={url} autoPlay />);
  await loadFilm();
  await press('暂停');
  await press('静音');
  expect(player()).toMatchObject({ playing: false, muted: true });
});

// Android turns as the phone is held even for an upright film, while an iPhone turns for a wide
// one only. The turns are compared before the page closes, so the one back to portrait isn't among
// them.
test.each([
  ['android', true, [[OrientationLock.ALL]]],
  ['ios', true, []],
  ['ios', false, [[OrientationLock.LANDSCAPE]]],
] as const)('on %s a film fills the screen as it was taken, upright: %s', async (system, isUpright, turns) => {
  playSystem(system);
  playFilm({ isSlow: true, isUpright });
  const turn = jest.spyOn(orientation, 'lockAsync').mockClear();
  await render(<FullVideoOutlet />);
  await act(() => playVideo(url));
  await loadFilm();
  expect(turn.mock.calls).toEqual(turns);
  await press('关闭');
});

/**
 * Two cells share index and sound as in a real list; -1 matches neither id, so no player exists at
 * first.
 */
function Feed() {
  const [videoIndex, onChangeVideoIndex] = useState(-1);
  const [muted, onChangeMuted] = useState(true);
  const cell = { videoIndex, onChangeVideoIndex, muted, onChangeMuted };
  return [1, 2].map((id) => <AndroidVideo key={id} {...cell} data={{ id, material_url: `${url}?${id}` }} />);
}

test('a list plays the one video it names, with the sound that all share', async () => {
  await render(<Feed />);
  expect(players).toHaveLength(0);
  await user.press(screen.getAllByRole('button', { name: '播放视频' })[0] as never);
  await loadFilm();
  expect(player()).toMatchObject({ playing: true, muted: true });
  await user.press(screen.getAllByRole('button', { name: '打开声音' })[0] as never);
  expect(player().muted).toBe(false);

  // The first cell is playing, so just one button has this name, and `press` would fail if there
  // were two.
  await press('播放视频');
  await loadFilm();
  expect(players).toHaveLength(2);
  // The second player is new, yet starts with the sound that was switched on in the first cell.
  expect(player()).toMatchObject({ playing: true, muted: false });
  expect(screen.getAllByRole('button', { name: '播放视频' })).toHaveLength(1);
});

test('on iOS a cell loads its video when the list names it, and stops and mutes with the list', async () => {
  const onChangeMuted = jest.fn();
  const cell = (videoIndex: number) => (
    <VideoComponents
      data={{ id: 1, material_url: url }}
      videoIndex={videoIndex}
      muted={false}
      autoPlay
      onChangeMuted={onChangeMuted}
    />
  );
  // Neither the index of another cell nor -1 may load anything or show a spinner.
  await render(cell(2));
  expect(players).toHaveLength(0);
  expect(screen.queryByLabelText('加载中')).toBeNull();
  await screen.rerender(cell(-1));
  expect(screen.queryByLabelText('加载中')).toBeNull();
  await screen.rerender(cell(1));
  expect(screen.getByLabelText('加载中')).toBeOnTheScreen();
  await loadFilm();
  expect(screen.queryByLabelText('加载中')).toBeNull();
  expect(player()).toMatchObject({ playing: true, muted: false, loop: true });
  await press('全屏播放');
  expect(screen.getByTestId('film').props.nativeControls).toBe(true);
  // When the list names no video, the cell stops and also reports that the sound is off.
  await screen.rerender(cell(-1));
  expect(player().playing).toBe(false);
  expect(onChangeMuted).toHaveBeenCalledWith(true);
});

test('a video that fails tells so, and goes on from there when asked', async () => {
  const alert = jest.spyOn(Alert, 'alert');
  await render(<Video url={url} autoPlay />);
  await loadFilm();
  player().currentTime = 30;
  await pass(300);
  await loadFilm('error');
  expect(alert.mock.lastCall?.[0]).toBe('Oops!');
  // The retry makes a second player, which must begin at the 30 seconds where the first one
  // failed.
  await user.press(screen.getByText('重试'));
  expect(players).toHaveLength(2);
  await loadFilm();
  expect(player()).toMatchObject({ playing: true, currentTime: 30 });
});

test.each([AndroidVideo, VideoComponents])('a cell whose video has failed can be played again', async (Cell) => {
  jest.spyOn(Alert, 'alert');
  const cell = { data: { id: 1, material_url: url }, videoIndex: 1, muted: true, onChangeMuted: jest.fn() };
  await render(<Cell {...cell} autoPlay={false} />);
  await loadFilm();
  const [failed] = players;
  // A cell may recover with a new player or by loading the old one again; the check below accepts
  // either.
  const replaceAsync = jest.fn(async () => undefined);
  Object.assign(player(), { status: 'error', replaceAsync });
  await loadFilm('error');
  await user.press(screen.queryByRole('button', { name: '播放视频' }) ?? screen.getByText('重试'));
  expect(player() !== failed || replaceAsync.mock.calls.length === 1).toBe(true);
});

test('so does one over the whole screen', async () => {
  await render(<FullVideoOutlet />);
  await act(() => playVideo(url));
  await loadFilm();
  player().currentTime = 30;
  await pass(300);
  await loadFilm('error');
  await user.press(screen.getByText('重试'));
  expect(players).toHaveLength(2);
  await loadFilm();
  expect(player()).toMatchObject({ playing: true, currentTime: 30 });
  await press('关闭');
});

// Fractions are cut off, not rounded, so 59.9 stays 00:59. The hours appear from 3600 seconds on.
test.each([
  [0, '00:00'],
  [59.9, '00:59'],
  [65, '01:05'],
  [3599, '59:59'],
  [3600, '01:00:00'],
  [36005, '10:00:05'],
])('%s seconds read %s', (seconds, text) => expect(timeText(seconds)).toBe(text));
