import { postMessage } from '@platform/chat/records';
import { currentWorld } from '@platform/server';
import { playApp } from '@test/phone/app';
import { playNetwork } from '@test/phone/network';
import { renderScreen } from '@test/render';
import { press } from '@test/user';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { UIManager } from 'react-native';
import { buildSettings } from '@/core/config';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';

// The test renderer gives its views no handles.
jest.mock('@/host/nativeView', () => ({
  ...jest.requireActual('@/host/nativeView'),
  handleOf: (view: unknown) => (view ? 7 : undefined),
}));

const pushUrl = 'rtmp://localhost/live/13';
const commands = jest.fn();

function bringViews(names: string[]) {
  Object.assign(UIManager, {
    hasViewManagerConfig: (name: string) => names.includes(name),
    getViewManagerConfig: () => ({ Commands: { connect: 1, destroy: 2 } }),
    dispatchViewManagerCommand: commands,
  });
}

beforeEach(() => {
  commands.mockClear();
  bringViews(['RNHostLiveRoomView', 'RnLivePushView', 'RNLivePlayerView', 'RnLivePlayView']);
  for (const name of ['RNHostLiveRoomViewManager', 'RNLivePlayerViewManager'])
    for (const method of ['reconnect', 'dispose']) answerHost(name, method, () => undefined);
});
afterEach(() => Object.assign(buildSettings, { standIns: true }));

const inputsOf = (name: string) => screen.container.queryAll(({ type }) => type === name)[0]?.props;
const report = (name: string, event: string, nativeEvent: object) =>
  act(async () => inputsOf(name)?.[event]({ nativeEvent }));
const moveApp = (state: 'active' | 'background') => act(async () => playApp(state));
const hostComes = (room: number) =>
  act(async () => {
    const body = { type: 'custom', data: JSON.stringify({ type: 9, key: '2099-01-01 00:00:001' }) } as const;
    postMessage(currentWorld(), { from: 'velquor_2', to: `live_${room}`, is_group: true, body });
  });
/** What the views were told: by their module on iOS, by their commands on Android. */
const orders = () => [
  ...hostCalls
    .filter(({ module }) => module.endsWith('ViewManager') && module.includes('Live'))
    .map(({ method, args }) => [method, args]),
  ...commands.mock.calls.map(([, command, args]) => [command, args]),
];

test.each([
  ['ios', 'RNHostLiveRoomView', { pushURL: pushUrl }, 'reconnect', 'dispose'],
  ['android', 'RnLivePushView', { push_url: pushUrl }, '1', '2'],
] as const)('on %s the host pushes with %s', async (system, name, address, reconnect, dispose) => {
  playSystem(system);
  await renderScreen('LivePusherPageView', { roomID: 13, is_pusher: true, continuePlay: true });
  await screen.findByLabelText('聊天内容');
  expect(inputsOf(name)).toMatchObject({ ...address, isPushing: true, stopCapture: false, beautyLevel: 0 });
  expect(screen.queryByTestId('camera')).toBeNull();
  await moveApp('active');
  await hostComes(13);
  await screen.findByText(/您已被强制退出直播间/);
  expect(orders()).toEqual([
    [reconnect, [7]],
    [dispose, [7]],
  ]);
});

test('a release goes on air only with the view, whose errors the host reads', async () => {
  playSystem('ios');
  await renderScreen('LivePusherPageView', { roomID: 12, is_pusher: true });
  await screen.findByText('开始直播');
  expect(inputsOf('RNHostLiveRoomView')).toMatchObject({ isPushing: false });
  await report('RNHostLiveRoomView', 'onErrorBlock', { msg: '麦克风被占用' });
  await screen.findByText('麦克风被占用');

  Object.assign(buildSettings, { standIns: false });
  bringViews([]);
  await press('开始直播');
  await screen.findByText('当前版本暂不支持开播');
  bringViews(['RNHostLiveRoomView']);
  await press('开始直播');
  await screen.findByLabelText('聊天内容');
});

test.each([
  ['ios', 'RNLivePlayerView', 'isPlaying', 'reconnect', ['onErrBlock', { code: 3 }], ['onConnected', {}]],
  [
    'android',
    'RnLivePlayView',
    'play',
    '1',
    ['onPlay', { status: false }],
    ['onPlay', { status: true, msg: 'connect' }],
  ],
] as const)(
  'on %s, %s rests after an error until the viewer taps, or they or the host are back',
  async (system, name, plays, order, error, back) => {
    playSystem(system);
    await renderScreen('LivePlayerListView', { selectedRoomID: 1 });
    await screen.findByLabelText('聊天内容');
    expect(inputsOf(name)).toMatchObject({ url: expect.stringContaining('http'), [plays]: true });
    await report(name, error[0], error[1]);
    expect(inputsOf(name)?.[plays]).toBe(false);
    const command = [order, [7]];
    await userEvent.press(screen.getByTestId('picture'));
    expect(orders()).toEqual([command]);
    await moveApp('active');
    expect(orders()).toEqual([command, command]);
    await hostComes(1);
    await waitFor(() => expect(orders()).toEqual([command, command, command]));
    await report(name, back[0], back[1]);
    expect(inputsOf(name)?.[plays]).toBe(true);
    await moveApp('background');
    expect(inputsOf(name)?.[plays]).toBe(system === 'ios');
  },
);

test('a viewer who leaves the Wi-Fi connects anew, before the player has noticed that its line is dead', async () => {
  playSystem('ios');
  await renderScreen('LivePlayerListView', { selectedRoomID: 1 });
  await screen.findByLabelText('聊天内容');
  for (const network of ['CELLULAR', 'CELLULAR'] as const) await act(async () => playNetwork(network));
  await moveApp('active');
  expect(orders()).toEqual([['reconnect', [7]]]);
});
