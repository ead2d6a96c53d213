import { ToastBox } from '@/core/toast';
import { hostModule } from '@/host/hostModule';
import { isANDROID, isIOS } from '@/host/platform';
import type { LabelElement, LabelPage } from '@/host/printer';
import '@/host/printer';
import type { PrintDevice } from '@/store/reducer';

/** The label printer, called the same way on both systems. */
const native = () => hostModule('RNPrinter');

const androidOnly = (method: string) => async () => (isANDROID() ? native()[method]?.() : undefined);

export interface PrinterStatus {
  /** Android: 0 when the printer is ready. */
  code?: number;
  /** iOS: true when the printer is ready. */
  ready?: boolean;
  msg?: string;
}

export const initPrint = androidOnly('init');
export const destroyPrint = androidOnly('destroy');
/** Looks for Bluetooth devices, which the event "printListener" then tells. */
export const queryBLEDevice = () => native().queryBLEDevice?.();
export const stopScan = androidOnly('stopScan');
/** Only Android's module needs the phone's location; where it is missing, nobody does. */
export const checkLocationSwitch = async (): Promise<boolean> => (await androidOnly('checkLocationSwitch')()) ?? true;
export const openLocationSetting = androidOnly('openLocationSetting');
export const getBindDevice: () => Promise<{ status: number; address: string } | undefined> =
  androidOnly('getBindDevice');

export const getPrinterStatus = async (uuid: string): Promise<PrinterStatus | undefined> =>
  isIOS() ? native().getPrinterStatus?.(uuid) : native().getPrinterStatus?.();

/** 1 or true: connected. */
export const connectDevice = async (uuid: string, name = ''): Promise<unknown> =>
  isIOS() ? native().connectPrinter?.(uuid) : native().connectPrinter?.(name, uuid);
export const disconnectDevice = async (uuid: string) => native().disconnectPrinter?.(uuid);

/** Rejects where there is no printer module: otherwise a label that nobody has printed would count as printed. */
async function print(method: 'printImage' | 'printArray', ...job: unknown[]) {
  if (!native()[method]) throw new Error('打印机未连接');
  return native()[method]?.(...job);
}

export const printImage = (image: string, options: object) => print('printImage', image, options);
export const printArray = (elements: LabelElement[], page: LabelPage, copies: 1, count: number) =>
  print('printArray', elements, page, copies, count);

export default {
  initPrint,
  destroyPrint,
  queryBLEDevice,
  stopScan,
  checkLocationSwitch,
  openLocationSetting,
  getBindDevice,
  getPrinterStatus,
  connectDevice,
  disconnectDevice,
  printImage,
  printArray,
};

export const isConnected = (result: unknown) => result === 1 || result === true;

export const failureText = (error: unknown, otherwise = '连接失败') =>
  (error as Error | undefined)?.message || otherwise;

/** Can the printer print now? `showMessage` tells the user why not. */
export async function checkPrinterReady(uuid: string, showMessage = false) {
  const status = await getPrinterStatus(uuid).catch(() => undefined);
  const isReady = isIOS() ? status?.ready === true || status?.msg === 'success' : status?.code === 0;
  if (!isReady && showMessage && status?.msg) ToastBox.show(status.msg);
  return isReady;
}

/** Gives up after `ms`; what the printer answers later doesn't count. */
export async function connectWithTimeout({ uuid, name }: PrintDevice, ms = 10000) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const end = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('连接超时')), ms);
  });
  try {
    return await Promise.race([connectDevice(uuid, name), end]);
  } finally {
    clearTimeout(timer);
  }
}
