import { staysOn } from '@test/phone/awake';
import { renderScreen, shownScreen } from '@test/render';
import { act, screen, userEvent } from '@testing-library/react-native';
import { delay } from 'es-toolkit';
// biome-ignore lint/correctness/useReactNativePlatformComponents: the tests' phone is an Android one.
import { NativeModules, PermissionsAndroid } from 'react-native';
import { nativeEmitter } from '@/core/emitter';
import { goPage } from '@/core/navigation/navigation';
import { ToastBox } from '@/core/toast';
import { answerHost, hostCalls, resetHost } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { changeDevice, printedLabels, resetPrinters, switchBluetooth } from '@/host/printer';
import type { PrintDevice } from '@/store/reducer';
import { getState } from '@/store/store';
import { choosePrinter } from './chosenPrinter';

const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
const press = async (text: string) => user.press(await screen.findByText(text));
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const toast = () => ToastBox.toast?.text;

const good = { name: 'HM-A300-7C21', uuid: 'DC:0D:30:7C:21:A3' };
const nearlyEmpty = { name: 'HM-A300-19EF', uuid: 'DC:0D:30:19:EF:5B' };
const other = { name: 'HM-A300-4B08', uuid: 'DC:0D:30:4B:08:C6' };
const goods = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ goods_title: `第${index + 1}件`, stock_code: `VQ${index + 1}` }));
const printed = () => printedLabels().map(({ elements }) => elements[1]?.text);

beforeEach(() => {
  jest.useFakeTimers();
  // As in Expo Go, which doesn't hold the Bluetooth permissions.
  jest.spyOn(PermissionsAndroid, 'check').mockResolvedValue(false);
  resetPrinters();
});

const choose = (printer: PrintDevice) => act(async () => choosePrinter(printer));

/** With the printer beside the phone and switched on. */
async function openLabels(params: object, printer = good) {
  await renderScreen('PrintLabel', params);
  await choose(printer);
  await wait(1500);
  expect(getState().connectedPrintDevice).toEqual({ ...printer, connected: true });
}

test('without a printer nothing is printed, and the way leads over the connection', async () => {
  await renderScreen('PrintLabel', { id: 100 });
  await press('打印');
  expect(shownScreen()?.name).toBe('ConnectPrinter');
  await wait(2500);
  await press('门店音箱');
  expect(toast()).toBe('该设备暂不支持连接');
  await press(good.name);
  await wait(1000);
  expect(shownScreen()?.name).toBe('PrintLabel');
  expect(toast()).toBe('连接成功');

  await user.press(screen.getByLabelText('增加'));
  await press('打印');
  expect(printed()).toEqual(['VQ100100', 'VQ100100']);
  expect(screen.getAllByText('VQ100100')).toHaveLength(1);
});

test('a batch pauses, goes on with the rest and ends once', async () => {
  await openLabels({ print_list: goods(3) });
  await press('批量打印');
  await wait(500);
  expect(staysOn()).toBe(true);
  await press('暂停');
  await wait(1000);
  expect(staysOn()).toBe(false);
  expect(printed()).toEqual(['VQ1']);
  await press('批量打印');
  await wait(700);
  expect(screen.getByText('打印中 67%')).toBeOnTheScreen();
  await wait(1000);
  expect(printed()).toEqual(['VQ1', 'VQ2', 'VQ3']);
  await press('批量打印');
  expect(toast()).toBe('批量打印已完成');
  expect(printed()).toHaveLength(3);
});

test('who leaves before the printer answers gets no labels', async () => {
  await openLabels({ print_list: goods(3) });
  const status = Promise.withResolvers<object>();
  answerHost('RNPrinter', 'getPrinterStatus', () => status.promise);
  await press('批量打印');
  await act(() => goPage('AboutPage'));
  status.resolve({ code: 0 });
  await wait(2000);
  expect(printed()).toEqual([]);
});

test('labels that the printer has no paper for count as not printed', async () => {
  await openLabels({ print_list: goods(5) }, nearlyEmpty);
  await press('批量打印');
  await wait(3000);
  expect(toast()).toBe('打印机缺纸，请更换标签纸');
  expect(screen.getByText('3 / 5 件')).toBeOnTheScreen();
  await press('批量打印');
  expect(shownScreen()?.name).toBe('ConnectPrinter');
  changeDevice(nearlyEmpty.uuid, { paper: 500 });
  await user.press(screen.getByLabelText('返回'));
  await wait(1000);
  await press('批量打印');
  await wait(3000);
  expect(printed()).toEqual(['VQ1', 'VQ2', 'VQ3', 'VQ4', 'VQ5']);
});

test('a printer that is gone in the middle, and says so late, leaves the rest in its order', async () => {
  await openLabels({ print_list: goods(6) });
  await press('批量打印');
  await wait(600);
  answerHost('RNPrinter', 'printArray', async () => {
    await delay(800);
    throw new Error('打印机未连接');
  });
  await wait(4000);
  expect(toast()).toBe('打印机未连接');
  expect(screen.getByText('1 / 6 件')).toBeOnTheScreen();
  resetHost();
  await press('批量打印');
  await wait(3000);
  expect(printed()).toEqual(['VQ1', 'VQ2', 'VQ3', 'VQ4', 'VQ5', 'VQ6']);
});

test.each([
  ['nobody answers for ten seconds', () => new Promise(() => undefined), 10_000, '连接超时'],
  ['the printer refuses', async () => 0, 0, '连接失败'],
  ['the module breaks', () => Promise.reject(new Error('蓝牙异常')), 0, '蓝牙异常'],
])('no printer is chosen when %s', async (_, connect, ms, text) => {
  await renderScreen('ConnectPrinter');
  await choose({ ...good, connected: true });
  answerHost('RNPrinter', 'connectPrinter', connect);
  await wait(2500);
  await press(other.name);
  expect(hostCalls).toContainEqual({ module: 'RNPrinter', method: 'disconnectPrinter', args: [good.uuid] });
  await wait(ms);
  expect(toast()).toBe(text);
  expect(getState().connectedPrintDevice).toBeNull();
  expect(shownScreen()?.name).toBe('ConnectPrinter');
});

test('a phone without the module for printers finds none, and asks for no location', async () => {
  for (const method of ['checkLocationSwitch', 'queryBLEDevice']) answerHost('RNPrinter', method, undefined);
  await renderScreen('ConnectPrinter');
  await wait(13_000);
  expect(await screen.findByText(/没有找到设备/)).toBeOnTheScreen();
  expect(screen.queryByText(/需要打开手机的定位服务/)).toBeNull();
});

test('switching Bluetooth off forgets printer and devices, switching it on searches again', async () => {
  await renderScreen('ConnectPrinter');
  await choose(good);
  await wait(2500);
  await act(async () => switchBluetooth(false));
  expect(getState().connectedPrintDevice).toBeNull();
  expect(screen.queryByText(other.name)).toBeNull();
  await press('允许');
  await wait(2500);
  expect(screen.getByText(other.name)).toBeOnTheScreen();
});

test('a printer that was off is connected again when Bluetooth comes back', async () => {
  await openLabels({ id: 100 });
  await act(async () => switchBluetooth(false));
  expect(getState().connectedPrintDevice).toEqual({ ...good, connected: false });
  await press('允许');
  await wait(1000);
  expect(getState().connectedPrintDevice).toEqual({ ...good, connected: true });
});

test.each([
  ['android', []],
  ['ios', [good.uuid]],
] as const)('on %s the printer module is asked in its own way', async (system, args) => {
  playSystem(system);
  await renderScreen('PrintLabel', { id: 100 });
  await choose(good);
  await press('打印');
  expect(hostCalls).toContainEqual({ module: 'RNPrinter', method: 'getPrinterStatus', args });
});

test.each([
  ['owner', 'ShopPrintSettingPage', undefined],
  ['trainee', 'PrintLabel', '暂无此功能权限，请联系管理员开通权限'],
] as const)('the label settings for the %s', async (as, name, text) => {
  await renderScreen('PrintLabel', undefined, { as });
  await press('打印配置');
  expect(shownScreen()?.name).toBe(name);
  expect(toast()).toBe(text);
});

test('device lists that make no sense are passed over', async () => {
  await renderScreen('ConnectPrinter');
  await act(async () => nativeEmitter.emit('printListener', { scan_status: 1, list: '[{"name"' }));
  expect(screen.getByText('附近的设备')).toBeOnTheScreen();
});

test('a phone whose Bluetooth answers by a callback finds its printers too', async () => {
  NativeModules.BleManager = { enableBluetooth: (tell: () => void) => tell() };
  await renderScreen('ConnectPrinter');
  await screen.findByText('HM-A300-7C21').finally(() => delete NativeModules.BleManager);
});
