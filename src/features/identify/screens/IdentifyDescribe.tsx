import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { PageTop } from '@/ui/page/PageTop';
import { CommonStyles } from '@/ui/styles';
import { textStyles } from '@/ui/theme';
import { identPicture } from '../shared/pictures';

/** Tells a shop how its stock goods are authenticated by photos. */
export default function IdentifyDescribe() {
  return (
    <View style={CommonStyles.safe_container}>
      <PageTop title="如何鉴定" />
      <ScrollView contentContainerStyle={styles.content}>
        <Text style={styles.text}>1，商品入库后，可在库存商品详情中图片鉴定</Text>
        <ImageCustom url={identPicture('describe-1', 'png')} style={styles.stock} />
        <Text style={styles.text}>2，图片鉴定通过后，将会在商品详情展示图</Text>
        <ImageCustom url={identPicture('describe-2', 'png')} style={styles.detail} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingBottom: scaleSizeW(48) },
  text: { ...textStyles.value, marginVertical: scaleSizeW(36), textAlign: 'center' },
  stock: { width: scaleSizeW(694), height: scaleSizeW(996) },
  detail: { width: scaleSizeW(750), height: scaleSizeW(996) },
});
