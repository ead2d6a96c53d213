import { useRef, useState, useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { goPage, openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ImageUploadView2 } from '@/erp/common/pictures/ImageUploadView';
import { SelectImageView, type SelectImageViewRef } from '@/erp/common/pictures/SelectImageView';
import { changeDevice, type NearbyDevice, nearbyDevices, subscribePrinters, switchBluetooth } from '@/host/printer';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { testGoods } from '../api';

/** Scans, prints with printers that can be switched off or run out of paper, and adds photos to a form. */
export default function PrintTests() {
  const page = usePage();
  const devices = useSyncExternalStore(subscribePrinters, nearbyDevices, nearbyDevices);
  const [code, setCode] = useState('');
  const [photos, setPhotos] = useState<string[]>([]);
  const viewer = useRef<SelectImageViewRef>(null);

  const printMany = async (per_page: number) => {
    const goods = await dataOf(testGoods({ per_page, loading: true }));
    if (goods) openPage(page, 'PrintLabel', { print_list: goods.data });
  };

  return (
    <PageFrame title="扫码、打印、图片">
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.card}>
          <Text style={styles.title}>扫码结果：{code || '无'}</Text>
          <MainButton
            title="扫码"
            kind="outlined"
            onPress={() => goPage('ScanQRCode', { showText: true, callBack: (result) => setCode(result.code) })}
          />
          <MainButton title="扫码打开商品" kind="outlined" onPress={() => goPage('ErpScan')} />
        </View>
        <View style={styles.card}>
          <MainButton title="连接打印机" kind="outlined" onPress={() => goPage('ConnectPrinter')} />
          <MainButton title="打印一件" onPress={() => goPage('PrintLabel', { id: 100 })} />
          <MainButton title="打印 100 件" onPress={() => printMany(100)} />
        </View>
        <View style={styles.card}>
          <Text style={styles.title}>附近的设备</Text>
          {devices.map((device) => (
            <Device key={device.address} device={device} />
          ))}
          <View style={layout.row}>
            <Text style={styles.name}>手机蓝牙</Text>
            <Action title="关闭" onPress={() => switchBluetooth(false)} />
            <Action title="打开" onPress={() => switchBluetooth(true)} />
          </View>
        </View>
        <View style={styles.card}>
          <Text style={styles.title}>凭证图片</Text>
          <ImageUploadView2 title="添加图片" max={3} onResult={setPhotos} />
          <MainButton
            title="查看大图"
            kind="outlined"
            disabled={photos.length === 0}
            onPress={() =>
              viewer.current?.showPreview(
                photos.map((url) => ({ url })),
                0,
              )
            }
          />
        </View>
      </ScrollView>
      <SelectImageView ref={viewer} />
    </PageFrame>
  );
}

function Device({ device: { name, address, isOn, paper } }: { device: NearbyDevice }) {
  return (
    <View style={layout.row}>
      <Text style={styles.name}>{name || address}</Text>
      {paper !== undefined && (
        <Action title={`余 ${paper} 张`} onPress={() => changeDevice(address, { paper: paper ? 0 : 500 })} />
      )}
      <Action title={isOn ? '已开机' : '已关机'} onPress={() => changeDevice(address, { isOn: !isOn })} />
    </View>
  );
}

const Action = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Touch style={styles.action} onPress={onPress}>
    <Text style={styles.caption}>{title}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  page: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: { gap: scaleSizeW(24), padding: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  title: textStyles.title,
  name: { ...textStyles.value, flex: 1 },
  action: { paddingVertical: scaleSizeW(16) },
  caption: { color: colors.accent, fontSize: scaleSizeW(26) },
});
