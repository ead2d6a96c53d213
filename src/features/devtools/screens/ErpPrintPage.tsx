/*
 * Puts the label printer's operations on a test screen, one button each. The actions live at
 * module level and work on the shared `printer`, while the component holds only the devices found.
 * Those arrive as `printListener` events rather than through the scan button, and tapping a
 * device's line connects to it. The printer is set up on mount and torn down on unmount, so the
 * actions count on the screen being open.
 */
import { useEffect, useState } from 'react';
import { nativeEmitter } from '@/core/emitter';
import { holdSpinner } from '@/core/request/spinner';
import { LogUtil } from '@/core/storage';
import { ToastBox } from '@/core/toast';
import printer, { isConnected } from '@/erp/common/print/printer';
import { readDevices } from '@/erp/common/print/useNearbyDevices';
import type { LabelElement } from '@/host/printer';
import { FormCard } from '@/ui/form/FormCard';
import { FormLine } from '@/ui/form/FormRow';
import { TestFrame } from '../components/TestFrame';

const label: LabelElement[] = [
  {
    type: '0',
    text: '这是一张测试标签',
    x: 0,
    y: 180,
    font: 8,
    fontSize: 55,
    maxHeight: 50,
    maxWidth: 200,
    lineSpacing: 5,
  },
  { type: '1', text: 'abc', x: 10, y: 10, model: 2, unitWidth: 5 },
  { type: '2', text: '123456789', x: 30, y: 30, codeType: '128', barWidth: 2, height: 40, ratio: 2 },
];

const actions = {
  // Scanning needs the location switch on; while it is off, the button opens the setting instead,
  // and the scan has to be started by a second press.
  扫描打印机: async () =>
    (await printer.checkLocationSwitch()) ? printer.queryBLEDevice() : printer.openLocationSetting(),
  停止扫描打印机: printer.stopScan,
  获取打印机状态: () => printer.getPrinterStatus('').then((status) => ToastBox.show(status?.msg), LogUtil.e),
  已经连接的打印机: () =>
    printer
      .getBindDevice()
      .then((bound) => ToastBox.show(bound?.status === 0 ? bound.address : '当前未连接'), LogUtil.e),
  断开打印机: () => printer.disconnectDevice('').catch(LogUtil.e),
  打印测试: () => printer.printArray(label, { width: 300, height: 400 }, 1, 1).catch(LogUtil.e),
};

/**
 * A failed connection is logged and not rethrown, so `isConnected` also gets to judge whatever the
 * log call returned. `holdSpinner()` runs at once and hands `finally` its release, which frees the
 * spinner on success and failure alike.
 */
async function connect(address: string, name?: string) {
  const result = await printer.connectDevice(address, name).catch(LogUtil.e).finally(holdSpinner());
  if (isConnected(result)) ToastBox.show('连接成功');
}

/** Drives the label printer one step at a time. */
export default function ErpPrintPage() {
  const [found, setFound] = useState<ReturnType<typeof readDevices>>([]);
  useEffect(() => {
    printer.initPrint();
    // Only events with `scan_status` 1 carry devices for the list, and each one replaces the list
    // instead of adding to it.
    const stopHearing = nativeEmitter.on('printListener', (event: { scan_status?: number }) => {
      if (event.scan_status === 1) setFound(readDevices(event));
    });
    // Listening stops before the printer is torn down, so no late event can set state on a closed
    // screen.
    return () => {
      stopHearing();
      printer.destroyPrint();
    };
  }, []);
  return (
    <TestFrame title="erp功能页面" actions={actions}>
      <FormCard title="扫描">
        {found.map(({ uuid, name }) => (
          <FormLine key={uuid} label={`打印机${name}`} onPress={() => connect(uuid, name)} />
        ))}
      </FormCard>
    </TestFrame>
  );
}
