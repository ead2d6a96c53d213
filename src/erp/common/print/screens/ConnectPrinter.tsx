import { partition } from 'es-toolkit';
import { useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { closePage } from '@/core/navigation';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { usePage } from '@/core/usePage';
import type { PrintDevice } from '@/store/reducer';
import { useStore } from '@/store/store';
import { ConfirmMask } from '@/ui/ConfirmMask';
import { Icon } from '@/ui/Icon';
import { PageFrame } from '@/ui/PageFrame';
import { Spinner } from '@/ui/Spinner';
import { Touch } from '@/ui/Touch';
import { changePrinter, choosePrinter, isLabelPrinter, refreshPrinterState, useBluetooth } from '../chosenPrinter';
import { initPrint, openLocationSetting } from '../printer';
import { useNearbyDevices } from '../useNearbyDevices';

/** Finds the Bluetooth devices around the phone; a tap makes a label printer the shop's own. */
export default function ConnectPrinter() {
  const page = usePage();
  const printer = useStore((state) => state.connectedPrintDevice);
  const { devices, isSearching, search, clear, needsLocation, closeLocation } = useNearbyDevices();
  const isOn = useBluetooth(true, {
    onOff: () => {
      clear();
      choosePrinter(null);
    },
    onOn: search,
  });

  const open = useEffectEvent(() => {
    initPrint();
    refreshPrinterState();
    search();
  });
  useEffect(() => open(), []);

  const connect = async (device: PrintDevice) => {
    if (!(await changePrinter(device))) return;
    closePage(page);
    ToastBox.show('连接成功');
  };

  const [printers, others] = partition(
    devices.filter(({ uuid }) => uuid !== printer?.uuid),
    isLabelPrinter,
  );
  const rows = [...printers, ...others];

  return (
    <PageFrame title="连接打印机">
      <Text style={styles.tip}>支持 HM-A300 系列蓝牙标签打印机，请先打开打印机电源</Text>
      <ScrollView contentContainerStyle={styles.page}>
        {printer && (
          <>
            <Text style={styles.title}>当前打印机</Text>
            <View style={styles.card}>
              <Device device={printer} onPress={connect} />
            </View>
          </>
        )}
        <View style={styles.head}>
          <Text style={styles.title}>附近的设备</Text>
          {isSearching ? (
            <Spinner size={32} color="#858B9C" />
          ) : (
            <Touch style={styles.again} onPress={search}>
              <Text style={styles.link}>重新搜索</Text>
            </Touch>
          )}
        </View>
        <View style={styles.card}>
          {rows.map((device) => (
            <Device key={device.uuid} device={device} onPress={connect} />
          ))}
          {rows.length === 0 && (
            <View style={styles.empty}>
              <Icon name={isOn ? 'printer' : 'bluetooth-off'} size={72} color="#A9B4C6" strokeWidth={1.4} />
              <Text style={styles.note}>
                {!isOn
                  ? '蓝牙已关闭，请打开手机蓝牙'
                  : isSearching
                    ? '正在搜索…'
                    : '没有找到设备，请靠近打印机后重新搜索'}
              </Text>
            </View>
          )}
        </View>
      </ScrollView>
      <ConfirmMask
        visible={needsLocation}
        title="搜索附近的打印机需要打开手机的定位服务"
        confirmText="去打开"
        handleClose={closeLocation}
        handleConfirm={() => {
          closeLocation();
          openLocationSetting();
        }}
      />
    </PageFrame>
  );
}

interface DeviceProps {
  device: PrintDevice;
  onPress: (device: PrintDevice) => void;
}

function Device({ device, onPress }: DeviceProps) {
  const { name, uuid, connected } = device;
  const isUsable = isLabelPrinter(device);
  return (
    <Touch style={styles.device} onPress={() => onPress({ name, uuid, connected })}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, !isUsable && styles.pale]}>
          {name || '未知设备'}
        </Text>
        <Text style={styles.note}>{uuid}</Text>
      </View>
      {isUsable && <Text style={styles.link}>{connected ? '已连接' : '连接'}</Text>}
    </Touch>
  );
}

const styles = StyleSheet.create({
  tip: {
    paddingVertical: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: '#E6F3FF',
    color: '#1D6FB8',
    fontSize: scaleSizeW(24),
  },
  page: { padding: scaleSizeW(24) },
  head: { minHeight: scaleSizeW(80), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { color: '#858B9C', fontSize: scaleSizeW(26), paddingVertical: scaleSizeW(16) },
  again: { minHeight: scaleSizeW(80), justifyContent: 'center' },
  link: { color: '#028BFE', fontSize: scaleSizeW(26) },
  card: { paddingHorizontal: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: '#ffffff' },
  device: { minHeight: scaleSizeW(128), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  texts: { flex: 1, gap: scaleSizeW(8) },
  name: { color: '#111A34', fontSize: scaleSizeW(30), fontWeight: '500' },
  pale: { color: '#858B9C' },
  note: { color: '#858B9C', fontSize: scaleSizeW(24) },
  empty: { alignItems: 'center', gap: scaleSizeW(24), paddingVertical: scaleSizeW(96) },
});
