import { useState } from 'react';
import { FlatList, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { getBrandListAction } from '@/core/api';
import type { Page } from '@/core/request/endpoint';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUrlUi } from '@/ui/list/EmptyUi';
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
  const [brands, setBrands] = useState<IdentBrand[]>();
  useAsyncEffect(async () => {
    setBrands((await dataOf<Page<IdentBrand>>(askBrands(type, category_id)))?.data ?? []);
  }, []);
  return (
    <FlatList
      data={brands}
      numColumns={3}
      keyExtractor={({ id }) => String(id)}
      style={style}
      contentContainerStyle={styles.content}
      columnWrapperStyle={styles.row}
      ListEmptyComponent={brands && EmptyUrlUi()}
      renderItem={({ item }) => (
        <Touch style={styles.tile} onPress={() => goDetail(item)}>
          <ImagePre url={item.logo} resizeMode="contain" style={styles.logo} />
          <Text numberOfLines={2} style={styles.name}>
            {item.name?.replace('/', '\n')}
          </Text>
        </Touch>
      )}
    />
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
