import { FlatList, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { getBrandListAction } from '@/core/api';
import type { Page } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUrlUi } from '@/ui/list/EmptyUi';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { IdentBrand, IdentifyOrderType } from '../../types';
import { getRealIdentityBrandList } from '../api';

interface BrandListViewProps {
  type?: IdentifyOrderType;
  category_id?: number;
  goDetail: (brand: IdentBrand) => void;
  style?: StyleProp<ViewStyle>;
}

const askBrands = (type: IdentifyOrderType, category_id?: number) =>
  type === 0
    ? getBrandListAction({ is_merchant_valuation: 0, is_online: 1, ...(category_id && { category_id }) })
    : getRealIdentityBrandList({ c_id: category_id, type, page: 1, per_page: 1000 });

/** The brands of a category that are open for a kind of authentication. */
export function BrandListView({ type = 0, category_id, goDetail, style }: BrandListViewProps) {
  const brands = useRecord<Page<IdentBrand>, IdentBrand[]>({
    ask: () => askBrands(type, category_id),
    of: [type, category_id],
    read: ({ data }) => data,
  });
  return (
    <RecordView record={brands}>
      {(data) => (
        <FlatList
          data={data}
          numColumns={3}
          keyExtractor={({ id }) => String(id)}
          style={style}
          contentContainerStyle={styles.content}
          columnWrapperStyle={styles.row}
          ListEmptyComponent={EmptyUrlUi()}
          renderItem={({ item }) => (
            <Touch style={styles.tile} onPress={() => goDetail(item)}>
              <ImagePre url={item.logo} resizeMode="contain" style={styles.logo} />
              <Text numberOfLines={2} style={styles.name}>
                {item.name?.replace('/', '\n')}
              </Text>
            </Touch>
          )}
        />
      )}
    </RecordView>
  );
}

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(18), padding: scaleSizeW(24) },
  row: { gap: scaleSizeW(18) },
  tile: {
    width: scaleSizeW(222),
    minHeight: scaleSizeW(232),
    alignItems: 'center',
    paddingVertical: scaleSizeW(24),
    paddingHorizontal: scaleSizeW(16),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  logo: { width: scaleSizeW(112), height: scaleSizeW(112) },
  name: {
    marginTop: scaleSizeW(12),
    color: colors.text,
    fontSize: scaleSizeW(24),
    lineHeight: scaleSizeW(32),
    textAlign: 'center',
  },
});
