import { playPermission } from '@test/phone/permissions';
import { renderScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { press } from '@test/user';
import { act, screen } from '@testing-library/react-native';
import { UIManager } from 'react-native';
import { goBack, goPage } from '@/core/navigation/navigation';
import { erpGoodsDetail } from '@/erp/common/api';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { getAiImgV2 } from './api';
import { frame } from './live/useCycle';

// The test renderer gives its views no handles.
jest.mock('@/host/nativeView', () => ({
  ...jest.requireActual('@/host/nativeView'),
  handleOf: (view: unknown) => (view ? 7 : undefined),
}));

const name = 'RNLiveCameraView';
const view = () => screen.container.queryAll(({ type }) => type === name)[0];
const camera = () => view()?.props;
const report = (event: string, nativeEvent: object) => act(async () => camera()?.[event]({ nativeEvent }));
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const hint = /请将要识别的物体放在框内/;

/** An iPhone sends its photo as an event, Android answers with it. */
function answerShutter(photo?: { path: string }) {
  answerHost('LiveCameraModule', 'takePhoto2', async () => photo ?? new Promise(() => undefined));
  answerHost('RNLiveCameraViewManager', 'takePhoto', () => photo && camera()?.onTakePhoto({ nativeEvent: photo }));
}

beforeEach(() => {
  jest.useFakeTimers({ advanceTimers: true });
  Object.assign(UIManager, { hasViewManagerConfig: (view: string) => view === name });
  answerHost('RNToolsManager', 'fetchAppVersion', (done) => done('1.2.0', '1.2.0'));
});
afterEach(() => jest.useRealTimers());

test.each([
  ['android', { base64: 'frame' }, 'file:///frame', '/a photo'],
  ['ios', { path: '/a frame' }, 'file:///a%20frame', 'file:///a%20photo'],
] as const)(
  'on %s the phone’s own camera sees a thing in %j, and takes photos',
  async (system, picture, file, path) => {
    playSystem(system);
    answerHost('RNFiles', 'writeBase64', async (_, base64) => `file:///${base64}`);
    answerShutter({ path });
    const resize = jest.fn(async (path: string) => ({ path, size: 9 }));
    answerHost('ImageResizer', 'createResizedImage', resize);
    const requests = jest.spyOn(globalThis, 'fetch');
    await renderScreen('LiveIdentPage');
    await screen.findByText(hint);
    await pass(2500);

    const boundingBox = { x: 0, y: 0, width: 1, height: 1 };
    const drawBox = { ...frame, width: frame.width * 0.8 };
    const metaData = [{ category: 'HANDBAGS', confidence: 1, drawBox, boundingBox, ...picture }];
    for (let time = 0; time < 10; time += 1) await report('onRecognizeObject', { metaData });
    await screen.findByText('查看详情');
    expect(resize.mock.calls.map(([path]) => path)).toEqual([file]);
    const search = requests.mock.calls.findLast(([address]) => String(address).includes(getAiImgV2.path));
    expect(JSON.stringify(search)).toMatch(/target_detection_results(?!.*base64)/);
    expect(camera()?.stop).toBe(true);

    await act(async () => goPage('AddressListView'));
    await act(async () => goBack());
    expect(camera()).toBeUndefined();
    await press('关闭');
    await press('拍照');
    await screen.findByText('查看详情');
    // The phone's detector gets the path as the phone has told it, all others get an address.
    expect(hostCalls.find(({ method }) => method === 'recognizeImage')?.args).toEqual([path]);
    expect(resize.mock.lastCall?.[0]).toBe('file:///a%20photo');
  },
);

test.each(['android', 'ios'] as const)('on %s a photo that never comes holds nothing up', async (system) => {
  playSystem(system);
  answerShutter();
  await renderScreen('LiveIdentPage');
  await screen.findByText(hint);
  await press('拍照');
  expect(screen.queryByText(hint)).toBeNull();
  await act(async () => goPage('AddressListView'));
  // The camera and its lamp are free for the other screen.
  expect(camera()).toBeUndefined();
  await act(async () => goBack());
  expect(await screen.findByText(hint)).toBeOnTheScreen();
  expect(screen.queryByText('无法处理该图片')).toBeNull();

  const stillView = view();
  await press('拍照');
  await pass(10_000);
  await screen.findByText('无法处理该图片');
  expect(screen.getByText(hint)).toBeOnTheScreen();
  expect(view()).toBeTruthy();
  expect(view()).not.toBe(stillView);
});

test('the phone’s own camera tells codes, and opens only once the user has allowed it', async () => {
  playPermission('CAMERA', 'denied');
  await renderScreen('LiveIdentificationView');
  await pass(1000);
  expect(camera()).toBeUndefined();
  await screen.unmount();
  playPermission('CAMERA', 'granted');
  await renderScreen('LiveIdentPage');
  await screen.findByText(hint);
  const asked = watchRequests();
  await report('onPickCode', { results: ['VQ1', 'VQ2'] });
  await pass(600);
  expect(asked(erpGoodsDetail)).toMatchObject([{ stock_code: 'VQ1', source: 'scan' }]);
});
