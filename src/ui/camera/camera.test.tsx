import { lamp, playCamera, shots } from '@test/phone/camera';
import { renderScreen } from '@test/render';
import { press } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { mapValues } from 'es-toolkit/object/mapValues';
import { goBack, goPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import * as resizer from '@/host/resizer';

async function layOut(height: number) {
  const view = (await screen.findByTestId('camera')).parent?.parent;
  const layout = { width: scaleSizeW(750), height: scaleSizeW(height) };
  await fireEvent(view as never, 'layout', { nativeEvent: { layout } });
}

test('a shutter that is pressed before the camera has opened says so, and holds nothing up', async () => {
  playCamera({ isSlow: true });
  await renderScreen('IdentificationView', { data: [{ name: '表背' }], beginIndex: 0 });
  await press('拍照');
  expect(await screen.findByText('拍照失败，请重试')).toBeOnTheScreen();
  for (const name of ['拍照', '相册', '完成']) expect(screen.getByRole('button', { name })).toBeEnabled();
});

test('a photo is no heavier than those of the phone', async () => {
  await renderScreen('IdentificationView', { data: [{ name: '表背' }], beginIndex: 0 });
  await press('拍照');
  expect(shots.at(-1)?.quality).toBeLessThan(1);
});

test('who presses an iPhone’s shutter again gets the one photo, and hears of no failure', async () => {
  const { promise: photo, resolve } = Promise.withResolvers<void>();
  playSystem('ios');
  playCamera({ photo });
  const callBack = jest.fn();
  await renderScreen('CameraGuide', { type: 'bank', callBack });
  await layOut(750);
  await press('拍照');
  await press('拍照');
  resolve();
  await waitFor(() => expect(callBack).toHaveBeenCalledTimes(1));
  expect(screen.queryByText('拍照失败，请重试')).toBeNull();
});

test('an iPhone’s lamp is lit again when the user comes back from another screen', async () => {
  playSystem('ios');
  await renderScreen('IdentificationView', { data: [{ name: '表背' }], beginIndex: 0 });
  await press('开灯');
  await act(async () => goPage('AddressListView'));
  await act(async () => goBack());
  await screen.findByRole('button', { name: '关灯' });
  expect(lamp.isLit).toBe(true);
});

test('who leaves while the camera takes a thing by itself hears of no failure', async () => {
  const { promise: photo, resolve } = Promise.withResolvers<void>();
  playCamera({ photo });
  const before = shots.length;
  answerHost('RNToolsManager', 'fetchAppVersion', (done) => done('1.2.0', '1.2.0'));
  await renderScreen('LiveIdentPage');
  await waitFor(() => expect(shots.length).toBeGreaterThan(before), { timeout: 15_000 });
  await press('返回');
  await screen.findByText('起点');
  await act(async () => resolve());
  expect(screen.queryByText('无法处理该图片')).toBeNull();
});

test.each(['android', 'ios'] as const)('held on its side, an %s phone finds what was in the frame', async (system) => {
  const drawPicture = jest.spyOn(resizer, 'drawPicture');
  playSystem(system);
  playCamera({ isOnSide: true });
  answerHost('RNToolsManager', 'fetchAppVersion', (done) => done('1.2.0', '1.2.0'));
  await renderScreen('LiveIdentPage');
  await layOut(1600);
  expect(await screen.findByText('查看详情', {}, { timeout: 15_000 })).toBeOnTheScreen();
  // The frame's longer way from the middle, on both sides of it.
  const part = mapValues(drawPicture.mock.lastCall?.[1].part ?? {}, Math.round);
  expect(part).toEqual({ originX: 690, originY: 660, width: 2620, height: 1680 });
  expect(hostCalls.filter(({ method }) => method === 'createResizedImage')).toHaveLength(0);
});
