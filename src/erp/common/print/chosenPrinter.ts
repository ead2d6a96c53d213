import { useEffect, useEffectEvent } from 'react';
import { nativeEmitter } from '@/core/emitter';
import { lockFn } from '@/core/lock';
import { holdSpinner } from '@/core/request/spinner';
import { ToastBox } from '@/core/toast';
import { callHost, hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';
import type { PrintDevice } from '@/store/reducer';
import { dispatch, getState } from '@/store/store';
import {
  checkPrinterReady,
  connectDevice,
  connectWithTimeout,
  disconnectDevice,
  failureText,
  getPrinterStatus,
  isConnected,
} from './printer';

export const choosePrinter = (connectedPrintDevice: PrintDevice | null) =>
  dispatch({ type: 'SET_PRINT_DEVICE', connectedPrintDevice });
export const chosenPrinter = () => getState().connectedPrintDevice;

/** Says how the printer is, unless the user has chosen another one meanwhile. */
function markPrinter({ uuid, name }: PrintDevice, connected: boolean) {
  if (chosenPrinter()?.uuid === uuid) choosePrinter({ uuid, name, connected });
}

/** Finds out whether the printer that was chosen earlier, perhaps before a restart, is still there. */
export async function refreshPrinterState() {
  const printer = chosenPrinter();
  if (!printer) return;
  const status = await getPrinterStatus(printer.uuid).catch(() => undefined);
  markPrinter(printer, status?.code === 0 || status?.ready === true);
}

export async function reconnectPrinter() {
  const printer = chosenPrinter();
  if (!printer) return;
  try {
    const isReady = await checkPrinterReady(printer.uuid);
    markPrinter(printer, isReady || isConnected(await connectDevice(printer.uuid, printer.name)));
  } catch (error) {
    markPrinter(printer, false);
    ToastBox.show(failureText(error));
  }
}

const leave = ({ uuid }: PrintDevice) => disconnectDevice(uuid).catch(() => undefined);

async function connectToPrinter(device: PrintDevice) {
  const releaseSpinner = holdSpinner();
  try {
    const isReady = await checkPrinterReady(device.uuid);
    const isNew = !isReady && isConnected(await connectWithTimeout(device));
    choosePrinter(isReady || isNew ? { ...device, connected: true } : null);
    if (!isReady && !isNew) ToastBox.show('连接失败');
    return isNew;
  } catch (error) {
    ToastBox.show(failureText(error));
    choosePrinter(null);
    leave(device);
    return false;
  } finally {
    releaseSpinner();
  }
}

export const isLabelPrinter = ({ name }: PrintDevice) => name.includes('HM-A300');

/** Takes the tapped device as the printer, one at a time; true when it has just been connected. */
export const changePrinter = lockFn(async (device: PrintDevice) => {
  if (!isLabelPrinter(device)) {
    ToastBox.show('该设备暂不支持连接');
    return false;
  }
  const old = chosenPrinter();
  if (old?.uuid === device.uuid && old.connected) return false;
  if (old && old.uuid !== device.uuid) {
    choosePrinter(null);
    await leave(old);
  }
  return connectToPrinter(device);
});

/** Asks the user to switch Bluetooth on, unless it is. iOS asks by itself. */
export async function enableBle(): Promise<boolean> {
  if (isIOS()) return true;
  try {
    await callHost(hostModule('BleManager').enableBluetooth);
    return true;
  } catch {
    return false;
  }
}

/** What a screen does when Bluetooth goes off or on while it is `isActive`. */
export function useBluetooth(isActive: boolean, { onOff, onOn }: { onOff: () => void; onOn: () => void }) {
  const follow = useEffectEvent(({ state }: { state: string }) => {
    const printer = chosenPrinter();
    if (!isActive) return;
    if (state === 'turning_off' && printer) leave(printer);
    if (state === 'on') onOn();
    if (state === 'off') {
      onOff();
      enableBle();
    }
  });
  useEffect(() => nativeEmitter.on('BleManagerDidUpdateState', (event: { state: string }) => follow(event)), []);
}
