import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { ResultPage } from '@/ui/page/ResultPage';
import { colors, textStyles } from '@/ui/theme';
import { Fact } from '../order/components/Fact';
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
        <Fact label="鉴定套餐" value="专家鉴定" />
        <Fact label="鉴定费" value="￥29.9" />
        <Fact label="实付金额" value="￥19.9" />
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
  card: { marginHorizontal: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingHorizontal: 10 },
  photo: { width: side, height: side, borderRadius: scaleSizeW(12) },
  caption: { ...textStyles.caption, marginTop: scaleSizeW(8), textAlign: 'center' },
});
