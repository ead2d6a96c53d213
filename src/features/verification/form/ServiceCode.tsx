import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { usePreview } from '@/ui/image/usePreview';
import { layout } from '@/ui/page/layout';
import { Touch } from '@/ui/Touch';
import { look } from './styles';

/** The customer service's QR code, which a tap enlarges. */
export function ServiceCode({ label = '客服二维码：' }: { label?: string }) {
  const { showPreview, overlay } = usePreview();
  return (
    <View style={layout.row}>
      <Text style={[look.text, look.wide]}>{label}</Text>
      <Touch label="查看客服二维码" onPress={() => showPreview([buildSettings.verifyServiceCode], 0)}>
        <ImageCustom url={buildSettings.verifyServiceCode} style={styles.code} />
      </Touch>
      {overlay}
    </View>
  );
}

const styles = StyleSheet.create({
  code: { width: scaleSizeW(200), height: scaleSizeW(200) },
});
