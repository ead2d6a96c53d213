import { ScrollView, StyleSheet, Text } from 'react-native';
import { goPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getRealIdentityCategory, type RealIdentityCategory } from '../order/api';

/** Where an order for an item that is sent in begins: with its category. */
export default function RealIdentityADView({ route }: ScreenProps<'RealIdentityADView'>) {
  const { type = 0 } = route.params ?? {};
  const categories = useRecord({ ask: () => getRealIdentityCategory({ type }), of: [type] });

  const toChooseBrandView = ({ category_id, category_name, zj_category }: RealIdentityCategory) =>
    goPage('IdentifyChooseBrandView', {
      category_id,
      category_name,
      type,
      ...(type !== 0 && { zj_c_id: zj_category?.zj_c_id ?? 0 }),
    });

  return (
    <PageFrame title={type === 1 ? '中检挂牌鉴定' : '实物鉴定'}>
      <RecordView record={categories}>
        {(list) => (
          <ScrollView contentContainerStyle={styles.content}>
            <Text style={styles.question}>您要鉴定哪一类物品？</Text>
            {list.map((category) => (
              <Touch key={category.category_id} style={styles.row} onPress={() => toChooseBrandView(category)}>
                <ImagePre url={category.category_pic} style={styles.picture} />
                <Text style={styles.name}>{category.category_name}</Text>
                <Icon name="chevron-right" size={32} color={colors.caption} />
              </Touch>
            ))}
          </ScrollView>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  question: { ...textStyles.title, marginVertical: scaleSizeW(12) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(24),
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  picture: { width: scaleSizeW(96), height: scaleSizeW(96), borderRadius: scaleSizeW(12) },
  name: { flex: 1, color: colors.text, fontSize: scaleSizeW(30) },
});
