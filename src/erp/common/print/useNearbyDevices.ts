import { uniqBy } from 'es-toolkit/array/uniqBy';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { nativeEmitter } from '@/core/emitter';
import { useLockFn } from '@/core/lock';
import { hasAndroidBlueTooth, hasAndroidBlueTooth2, hasAndroidLocation } from '@/core/media/permission';
import type { PrintDevice } from '@/store/reducer';
import { enableBle } from './chosenPrinter';
import { checkLocationSwitch, queryBLEDevice, stopScan } from './printer';

const patience = 12_000;

interface Found {
  scan_status?: number;
  /** JSON text. */
  list?: string;
}

export function readDevices({ scan_status, list }: Found): PrintDevice[] {
  if (scan_status !== 1 || !list) return [];
  try {
    const devices: { name?: string; address: string }[] = JSON.parse(list);
    return devices.map(({ name, address }) => ({ name: name ?? '', uuid: address }));
  } catch {
    return [];
  }
}

/** Looks for Bluetooth devices around the phone while the screen is open. */
export function useNearbyDevices() {
  const [devices, setDevices] = useState<PrintDevice[]>([]);
  const [isSearching, setIsSearching] = useState(false);
  const [isBluetoothOn, setIsBluetoothOn] = useState(true);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [needsLocation, setNeedsLocation] = useState(false);

  const stop = () => {
    clearTimeout(timer.current);
    stopScan();
    setIsSearching(false);
  };

  const search = useLockFn(async () => {
    setIsSearching(true);
    const isAllowed = (await hasAndroidBlueTooth()) && (await hasAndroidBlueTooth2()) && (await hasAndroidLocation());
    if (!isAllowed) return stop();
    const isOn = await enableBle();
    setIsBluetoothOn(isOn);
    if (!isOn) return stop();
    if (!(await checkLocationSwitch())) {
      setNeedsLocation(true);
      return stop();
    }
    queryBLEDevice();
    clearTimeout(timer.current);
    timer.current = setTimeout(stop, patience);
  });

  useEffect(
    () =>
      nativeEmitter.on('printListener', (event: Found) =>
        setDevices((known) => uniqBy([...known, ...readDevices(event)], ({ uuid }) => uuid)),
      ),
    [],
  );
  const end = useEffectEvent(stop);
  useEffect(() => () => end(), []);

  return {
    devices,
    isSearching,
    isBluetoothOn,
    search,
    /** The phone's location is off, which Android needs for the search. */
    needsLocation,
    closeLocation: () => setNeedsLocation(false),
    onBluetoothOff: () => {
      stop();
      setDevices([]);
      setIsBluetoothOn(false);
    },
  };
}
