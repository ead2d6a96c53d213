import { FlatList, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUrlUi } from '@/ui/list/EmptyUi';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { IdentBrand } from '../types';

interface BrandGridProps<T> {
  data: T[];
  nameOf?: (brand: T) => string | undefined;
  goDetail: (brand: T) => void;
  style?: StyleProp<ViewStyle>;
}

const bothNames = ({ name }: IdentBrand) => name?.replace('/', '\n');

/** Brands by their logos, three to a row. */
export const BrandGrid = <T extends IdentBrand>({ data, nameOf = bothNames, goDetail, style }: BrandGridProps<T>) => (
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
          {nameOf(item)}
        </Text>
      </Touch>
    )}
  />
);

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
