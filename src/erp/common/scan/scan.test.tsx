import { playPhotos } from '@test/phone/imagePicker';
import { playPermission } from '@test/phone/permissions';
import { renderScreen, shownScreen } from '@test/render';
import { scan } from '@test/scan';
import { act, fireEvent, screen, userEvent } from '@testing-library/react-native';
import { ToastBox } from '@/core/toast';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { readPicture } from '@/host/scanner';

jest.mock('@/host/scanner', () => ({
  ...jest.requireActual('@/host/scanner'),
  readPicture: jest.fn(async () => undefined),
}));

const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });

beforeEach(() => {
  jest.useFakeTimers();
});

test('the first code goes to both callbacks, and the scanner closes', async () => {
  const told: string[] = [];
  await renderScreen('ScanQRCode', {
    callBack: ({ code }) => told.push(`callBack ${code} on ${shownScreen()?.name}`),
    callback: ({ code }) => told.push(`callback ${code}`),
  });
  await scan('', 'VQ100100', 'VQ100200');
  expect(told).toEqual(['callBack VQ100100 on ScanQRCode', 'callback VQ100100']);
  expect(shownScreen()?.name).not.toBe('ScanQRCode');
});

test('a scanner that stays says that the code is worked on', async () => {
  const callBack = jest.fn();
  await renderScreen('ScanQRCode', { callBack, goBack: false, showText: true, title: '请扫描商品编码' });
  expect(await screen.findByText('请扫描商品编码')).toBeOnTheScreen();
  await scan('VQ100100');
  await scan('VQ100200');
  expect(callBack.mock.calls).toEqual([[{ code: 'VQ100100' }]]);
  expect(screen.getByText('识别中...')).toBeOnTheScreen();
});

test.each([
  [{}, null],
  [{ showText: false, title: '请扫描快递单号' }, null],
  [{ showText: true }, '请扫商品条形码'],
  [{ showText: true, islogisticOrderNo: true, fitList: [1] }, '请扫物流单号'],
  [{ showText: true, fitList: [1], title: '请扫描快递单号' }, '请扫配件条形码'],
])('the tip for %j', async (params, tip) => {
  await renderScreen('ScanQRCode', params);
  await screen.findByTestId('camera');
  expect(screen.queryByText(/^请扫/)?.props.children ?? null).toBe(tip);
});

test('the code on a goods item opens it; one that the shop does not know closes the scanner', async () => {
  await renderScreen('ErpScan');
  await scan('VQ100100');
  expect(shownScreen()).toMatchObject({ name: 'ErpGoodsDetail', params: { id: 100 } });

  await screen.unmount();
  await renderScreen('ErpScan');
  await scan('https://example.com');
  expect(await screen.findByText('没有找到该商品')).toBeOnTheScreen();
  expect(shownScreen()?.name).not.toBe('ErpScan');
});

test('without the camera permission Android closes the scanner and iOS leads to the settings', async () => {
  playPermission('CAMERA', 'denied');
  answerHost('RnAlterHelper', 'showAlert', async () => true);
  await renderScreen('ErpScan');
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(shownScreen()?.name).not.toBe('ErpScan');

  await screen.unmount();
  playSystem('ios');
  await renderScreen('ErpScan');
  expect(await screen.findByText('请允许Velquor使用您的相机权限')).toBeOnTheScreen();
  await user.press(screen.getByText('去开启权限'));
  expect(hostCalls.at(-1)).toMatchObject({ method: 'openSettings' });
});

test('where there is no camera, a picture or typing brings the code', async () => {
  const callBack = jest.fn();
  await renderScreen('ScanQRCode', { callBack, goBack: false });
  const camera = await screen.findByTestId('camera');
  await fireEvent(camera, 'mountError', { nativeEvent: { message: 'no camera' } });
  playPhotos([{ uri: 'file:///label.jpg' }]);
  await user.press(screen.getByText('从图片中识别'));
  expect(readPicture).toHaveBeenCalledWith('file:///label.jpg');
  expect(ToastBox.toast?.text).toBe('图片中没有识别到条码或二维码');

  await user.type(screen.getByPlaceholderText('或输入编码'), ' VQ100100 ');
  await user.press(screen.getByText('确定'));
  expect(callBack).toHaveBeenCalledWith({ code: 'VQ100100' });
});
