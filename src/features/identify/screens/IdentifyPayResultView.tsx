import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/ImagePre';
import { ResultPage } from '@/ui/ResultPage';

const rows = [
  ['鉴定套餐', '专家鉴定'],
  ['鉴定费', '￥29.9'],
  ['实付金额', '￥19.9'],
];
const photos = [1, 2, 3, 4, 5, 6];
/** A quarter of the screen less the margins. */
const side = (scaleSizeW(750) - 50) / 4;
const nothing = () => undefined;

/** What a paid authentication looks like, with sample content. */
export default function IdentifyPayResultView() {
  return (
    <ResultPage
      title="支付结果"
      outcome="success"
      line="支付成功"
      buttons={[
        { title: '鉴定详情', onPress: nothing },
        { title: '去首页', onPress: nothing },
      ]}
    >
      <View style={styles.card}>
        <View style={styles.goods}>
          <ImagePre url={buildSettings.identSample} style={styles.picture} />
          <View style={styles.names}>
            <Text style={styles.brand}>CORVELLE/珂薇尔</Text>
            <Text style={styles.label}>小号菱格链条包</Text>
          </View>
        </View>
        {rows.map(([label, value]) => (
          <View key={label} style={styles.row}>
            <Text style={styles.label}>{label}</Text>
            <Text style={styles.value}>{value}</Text>
          </View>
        ))}
      </View>
      <View style={styles.photos}>
        {photos.map((photo) => (
          <View key={photo}>
            <ImagePre url={buildSettings.identSample} style={styles.photo} />
            <Text style={styles.caption}>正面</Text>
          </View>
        ))}
      </View>
      <Text style={styles.caption}>其他部位不好拍</Text>
    </ResultPage>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: scaleSizeW(24),
    marginHorizontal: scaleSizeW(24),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: '#ffffff',
  },
  goods: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24) },
  picture: { width: scaleSizeW(144), height: scaleSizeW(144), borderRadius: scaleSizeW(12) },
  names: { flex: 1, gap: scaleSizeW(8) },
  brand: { color: '#111A34', fontSize: scaleSizeW(32), fontWeight: 'bold' },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  label: { color: '#858B9C', fontSize: scaleSizeW(26) },
  value: { color: '#111A34', fontSize: scaleSizeW(26) },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingHorizontal: 10 },
  photo: { width: side, height: side, borderRadius: scaleSizeW(12) },
  caption: { marginTop: scaleSizeW(8), color: '#858B9C', fontSize: scaleSizeW(24), textAlign: 'center' },
});
