import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import type { PrintDevice } from '@/store/reducer';
import { useStore } from '@/store/store';
import { ConfirmMask } from '@/ui/dialog/ConfirmMask';
import { Icon } from '@/ui/Icon';
import { PageFrame } from '@/ui/page/PageFrame';
import { Spinner } from '@/ui/Spinner';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { blockCard } from '../../form/blockCard';
import { changePrinter, choosePrinter, isLabelPrinter, refreshPrinterState, useBluetooth } from '../chosenPrinter';
import { initPrint, openLocationSetting } from '../printer';
import { useNearbyDevices } from '../useNearbyDevices';

/** Finds the Bluetooth devices around the phone; a tap makes a label printer the shop's own. */
export default function ConnectPrinter() {
  const page = usePage();
  const printer = useStore((state) => state.connectedPrintDevice);
  const nearby = useNearbyDevices();
  const { devices, isSearching, isBluetoothOn, search } = nearby;
  useBluetooth(true, {
    onOff: () => {
      nearby.onBluetoothOff();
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

  const rows = devices.filter(({ uuid }) => uuid !== printer?.uuid);

  return (
    <PageFrame title="连接打印机">
      <Text style={styles.tip}>支持 HM-A300 系列蓝牙标签打印机，请先打开打印机电源</Text>
      <ScrollView contentContainerStyle={styles.page}>
        {printer && (
          <>
            <Text style={styles.title}>当前打印机</Text>
            <View style={styles.card}>
              <Device device={printer} onPress={connect}>
                <Text style={[styles.state, printer.connected && styles.link]}>
                  {printer.connected ? '已连接' : '未连接'}
                </Text>
              </Device>
            </View>
          </>
        )}
        <View style={styles.head}>
          <Text style={styles.title}>附近的设备</Text>
          {isSearching ? (
            <Spinner size={32} color={colors.caption} />
          ) : (
            <Touch style={styles.again} onPress={search}>
              <Text style={styles.link}>重新搜索</Text>
            </Touch>
          )}
        </View>
        <View style={styles.card}>
          {rows.map((device, index) => (
            <Device key={device.uuid} device={device} hasLine={index < rows.length - 1} onPress={connect}>
              {isLabelPrinter(device) && blockCard('可连接', 'rgba(207, 230, 255, 0.35)', '#349FFA')}
            </Device>
          ))}
          {rows.length === 0 && (
            <View style={styles.empty}>
              <Icon
                name={isBluetoothOn ? 'printer' : 'bluetooth-off'}
                size={72}
                color={colors.hint}
                strokeWidth={1.4}
              />
              <Text style={styles.note}>
                {!isBluetoothOn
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
        visible={nearby.needsLocation}
        title="搜索附近的打印机需要打开手机的定位服务"
        confirmText="去打开"
        handleClose={nearby.closeLocation}
        handleConfirm={() => {
          nearby.closeLocation();
          openLocationSetting();
        }}
      />
    </PageFrame>
  );
}

interface DeviceProps {
  device: PrintDevice;
  /** There is another one below. */
  hasLine?: boolean;
  onPress: (device: PrintDevice) => void;
  /** At the right end. */
  children: ReactNode;
}

const Device = ({ device, hasLine, onPress, children }: DeviceProps) => (
  <Touch style={[styles.device, hasLine && styles.line]} onPress={() => onPress(device)}>
    <Icon name="bluetooth" size={40} color={isLabelPrinter(device) ? colors.accent : colors.hint} />
    <Text numberOfLines={1} style={styles.name}>
      {device.name || device.uuid}
    </Text>
    {children}
  </Touch>
);

const styles = StyleSheet.create({
  tip: {
    paddingVertical: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.accentSoft,
    color: colors.accent,
    fontSize: scaleSizeW(24),
  },
  page: { padding: scaleSizeW(24) },
  head: { minHeight: scaleSizeW(80), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { color: colors.caption, fontSize: scaleSizeW(26), paddingVertical: scaleSizeW(16) },
  again: { minHeight: scaleSizeW(80), justifyContent: 'center' },
  link: { color: colors.accent, fontSize: scaleSizeW(26) },
  card: { paddingHorizontal: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  device: { height: scaleSizeW(104), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.line },
  name: { ...textStyles.value, flex: 1 },
  state: { color: colors.caption, fontSize: scaleSizeW(26) },
  note: textStyles.caption,
  empty: { alignItems: 'center', gap: scaleSizeW(24), paddingVertical: scaleSizeW(96) },
});
