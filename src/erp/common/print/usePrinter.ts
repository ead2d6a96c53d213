import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { isInFront, openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { LogUtil } from '@/core/storage';
import { isANDROID } from '@/host/platform';
import { useStore } from '@/store/store';
import { choosePrinter, chosenPrinter, reconnectPrinter, refreshPrinterState, useBluetooth } from './chosenPrinter';
import { checkPrinterReady, initPrint } from './printer';

const findPrinter = () =>
  refreshPrinterState()
    .then(() => (chosenPrinter()?.connected ? undefined : reconnectPrinter()))
    .catch(LogUtil.e);

/** The chosen printer, for a screen that prints: connected again when it can be, and asked before each job. */
export function usePrinter() {
  const page = usePage();
  const isActive = useIsFocused();
  const printer = useStore((state) => state.connectedPrintDevice);

  useEffect(() => {
    initPrint();
    if (!isANDROID()) return void findPrinter();
    // Android's printer module needs a moment before it can answer.
    const timer = setTimeout(findPrinter, 500);
    return () => clearTimeout(timer);
  }, []);

  useBluetooth(isActive, {
    onOff: () => choosePrinter(printer && { ...printer, connected: false }),
    onOn: reconnectPrinter,
  });

  return {
    printer,
    /** Nothing is sent to a printer that can't print: the user connects one first. */
    async withPrinter(print: () => void) {
      const isReady = printer && (await checkPrinterReady(printer.uuid, true));
      if (!isReady) openPage(page, 'ConnectPrinter');
      else if (isInFront(page)) print();
    },
  };
}
