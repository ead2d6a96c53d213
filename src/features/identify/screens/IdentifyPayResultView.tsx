import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { ResultPage } from '@/ui/page/ResultPage';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { ItemCard } from '../order/components/ItemCard';

const picture = buildSettings.identSample;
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
        <ItemCard image={picture} brand="CORVELLE/珂薇尔" series="小号菱格链条包" />
        <View style={styles.facts}>
          <FactRow label="鉴定套餐" value="专家鉴定" />
          <FactRow label="鉴定费" value={<Price yuan={29.9} size={28} kind="plain" sign="￥" format={formatPrice} />} />
          <FactRow label="实付金额" value={<Price yuan={19.9} sign="￥" format={formatPrice} />} />
        </View>
      </View>
      <View style={styles.photos}>
        {photos.map((photo) => (
          <View key={photo}>
            <ImagePre url={picture} style={styles.photo} />
            <Text style={styles.caption}>正面</Text>
          </View>
        ))}
      </View>
      <Text style={styles.caption}>其他部位不好拍</Text>
    </ResultPage>
  );
}

const styles = StyleSheet.create({
  facts: { paddingHorizontal: scaleSizeW(24), paddingBottom: scaleSizeW(12) },
  card: { marginHorizontal: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingHorizontal: 10 },
  photo: { width: side, height: side, borderRadius: scaleSizeW(12) },
  caption: { ...textStyles.caption, marginTop: scaleSizeW(8), textAlign: 'center' },
});
