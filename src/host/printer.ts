import { nativeEmitter } from '@/core/emitter';
import { makeSubscribers } from '@/core/subscribers';
import { pretend } from './hostModule';
import { ask } from './question';

interface Placed {
  text: string;
  /** Dots from the upper left corner of the label. */
  x: number;
  y: number;
}

interface TextBlock extends Placed {
  type: '0';
  font: number;
  fontSize: number;
  /** The box that the text wraps and ends in. */
  maxWidth: number;
  maxHeight: number;
  width?: number;
  lineSpacing: number;
}

interface SquareCode extends Placed {
  type: '1';
  model: number;
  /** Dots a module. */
  unitWidth: number;
}

interface Barcode extends Placed {
  type: '2';
  codeType: '128';
  /** Dots of the thinnest bar. */
  barWidth: number;
  height: number;
  ratio: number;
}

export type LabelElement = TextBlock | SquareCode | Barcode;

/** In dots: eight of them are a millimetre. */
export interface LabelPage {
  width: number;
  height: number;
}

export interface Label {
  elements: LabelElement[];
  page: LabelPage;
}

/** A Bluetooth device near a browser, which has no Bluetooth of its own. */
export interface NearbyDevice {
  name: string;
  address: string;
  isOn: boolean;
  /** Labels left on the roll; a device without a roll is no printer. */
  paper?: number;
}

const makeDevices = (): NearbyDevice[] => [
  { name: 'HM-A300-7C21', address: 'DC:0D:30:7C:21:A3', isOn: true, paper: 500 },
  { name: 'HM-A300-19EF', address: 'DC:0D:30:19:EF:5B', isOn: true, paper: 3 },
  { name: 'HM-A300-4B08', address: 'DC:0D:30:4B:08:C6', isOn: false, paper: 500 },
  { name: '门店音箱', address: '41:42:8E:10:77:02', isOn: true },
  { name: '', address: '5A:11:0C:93:2D:E8', isOn: true },
];

let devices = makeDevices();
let isBluetoothOn = true;
let connected: string | undefined;
let searches: ReturnType<typeof setTimeout>[] = [];
let labels: Label[] = [];
const { redraw, subscribe } = makeSubscribers();

export const subscribePrinters = subscribe;
export const nearbyDevices = () => devices;
/** Everything that the printers have put out, the newest last. */
export const printedLabels = () => labels;

/** Switches a device off or on, or gives it another roll. */
export function changeDevice(address: string, change: Partial<NearbyDevice>) {
  devices = devices.map((device) => (device.address === address ? { ...device, ...change } : device));
  if (change.isOn === false && connected === address) connected = undefined;
  redraw();
}

export function switchBluetooth(isOn: boolean) {
  const states = isOn ? ['on'] : ['turning_off', 'off'];
  isBluetoothOn = isOn;
  if (!isOn) connected = undefined;
  for (const state of states) nativeEmitter.emit('BleManagerDidUpdateState', { state });
  redraw();
}

export function tearOffLabels() {
  labels = [];
  redraw();
}

/** For tests. */
export function resetPrinters() {
  devices = makeDevices();
  isBluetoothOn = true;
  connected = undefined;
  tearOffLabels();
}

const find = (address: string | undefined) => devices.find((device) => device.address === address);

function trouble(address: string | undefined) {
  const device = find(address);
  if (!device?.isOn || device.address !== connected) return '打印机未连接';
  return device.paper ? '' : '打印机缺纸，请更换标签纸';
}

const stopScan = () => searches.splice(0).forEach(clearTimeout);

pretend('BleManager', {
  /** Android's: done when Bluetooth is on, rejected when the user leaves it off. */
  async enableBluetooth() {
    if (isBluetoothOn) return;
    const pressed = await ask({ title: '“Velquor”想要打开蓝牙', buttons: ['拒绝', '允许'], cancel: 0 });
    if (pressed !== 1) throw new Error('蓝牙未开启');
    switchBluetooth(true);
  },
});

pretend('RNPrinter', {
  init: () => undefined,
  destroy: () => undefined,
  stopScan,
  checkLocationSwitch: async () => true,
  openLocationSetting: () => undefined,

  /** Devices answer one after the other. */
  queryBLEDevice() {
    stopScan();
    if (!isBluetoothOn) return;
    searches = devices.map(({ name, address }, index) =>
      setTimeout(
        () => nativeEmitter.emit('printListener', { scan_status: 1, list: JSON.stringify([{ name, address }]) }),
        300 + index * 350,
      ),
    );
  },

  /** Takes the address last, as both systems do. Nobody answers for a device that is off. */
  connectPrinter: (...given: string[]) =>
    new Promise((resolve) => {
      const device = find(given.at(-1));
      if (!isBluetoothOn || !device?.isOn) return;
      setTimeout(() => {
        if (device.paper !== undefined) connected = device.address;
        resolve(Number(connected === device.address));
      }, 900);
    }),
  disconnectPrinter(address: string) {
    if (connected === address) connected = undefined;
  },
  getBindDevice: async () => ({ status: connected ? 0 : 1, address: connected }),
  async getPrinterStatus(address = connected) {
    const msg = trouble(address);
    return { code: msg ? 1 : 0, ready: !msg, msg: msg || 'success' };
  },

  async printArray(elements: LabelElement[], page: LabelPage, _: number, count: number) {
    const paper = find(connected)?.paper ?? 0;
    const msg = trouble(connected);
    if (msg) throw new Error(msg);
    changeDevice(connected as string, { paper: Math.max(0, paper - count) });
    labels = [...labels, ...Array.from({ length: Math.min(count, paper) }, () => ({ elements, page }))];
    redraw();
    if (count > paper) throw new Error('打印机缺纸，请更换标签纸');
  },
});
