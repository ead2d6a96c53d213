import { withTimeout } from 'es-toolkit/promise/withTimeout';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { AppConfig } from '@/core/config';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { getShopType } from '@/erp/common/api';
import { Icon } from '@/ui/Icon';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getRecommandMaterialList } from '../api';
import type { Material, MaterialSubject } from '../types';

const leasedShop = 2;

/** Only what is set; a brand 0 counts as set. */
const paramsOf = (subject: MaterialSubject): MaterialSubject =>
  Object.fromEntries(Object.entries(subject).filter(([key, value]) => value || (key === 'brand_id' && value === 0)));

/** A card with up to two lessons about an item. It asks once, so draw it when the item is known. */
export function RecommandEntryView({ style, ...subject }: MaterialSubject & { style?: StyleProp<ViewStyle> }) {
  const page = usePage();
  const list = useRecord({
    ask: () => getRecommandMaterialList(paramsOf(subject)),
    read: (all) => all.slice(0, 2),
    isQuiet: true,
  }).data;
  const shop = useRecord({ ask: () => withTimeout(() => getShopType(), 5000), isQuiet: true });
  if (!list || shop.loading || shop.data?.shop_type === leasedShop) return null;

  const jumpAction = ({ id, type }: Material) =>
    skipPage(page, 'WebView', {
      url: `${AppConfig.htmlUrl}/pages/content/${type === 4 ? 'index' : 'content'}?id=${id}`,
    });

  return (
    <View style={[card, style]}>
      <SectionTitle title="你要知道的事" more="查看更多" onMore={() => skipPage(page, 'Web')} />
      {list.map((material) => (
        <Touch key={`${material.type} ${material.id}`} style={styles.row} onPress={() => jumpAction(material)}>
          <Icon name="circle-play" size={36} color={colors.accent} />
          <Text numberOfLines={1} style={styles.name}>
            {material.name}
          </Text>
        </Touch>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16), height: scaleSizeW(80) },
  name: { ...textStyles.value, flex: 1 },
});
