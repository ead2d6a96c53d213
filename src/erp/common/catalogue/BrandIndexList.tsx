import { StyleSheet, Text, View } from 'react-native';
import type { CatalogueBrand } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { LetterIndexList } from '../LetterIndexList';
import type { ChosenBrand } from './routes';

interface BrandIndexListProps {
  brands: CatalogueBrand[];
  hotLine?: number;
  handleSelect: (brand: ChosenBrand) => void;
}

/** Brands by their first letter, the best known ones above. */
export function BrandIndexList({ brands, hotLine = 1, handleSelect }: BrandIndexListProps) {
  const lines = hotLine || 1;
  return (
    <LetterIndexList
      highlight
      rows={brands}
      letterOf={({ english_brand_name }) => english_brand_name?.charAt(0).toUpperCase()}
      headerHeight={scaleSizeW(78)}
      rowHeight={scaleSizeW(96)}
      hotHeight={scaleSizeW(100 + 154 * lines)}
      hot={
        <View style={styles.hot}>
          <Text style={styles.title}>热门品牌</Text>
          {brands.length === 0 && <Text style={styles.name}>没有找到相关品牌</Text>}
          <View style={styles.tiles}>
            {brands.slice(0, 5 * lines).map((brand) => (
              <Touch key={brand.id} label={brand.name} onPress={() => handleSelect(brand)}>
                <ImagePre url={brand.logo} resizeMode="contain" style={styles.tile} />
              </Touch>
            ))}
          </View>
        </View>
      }
      renderRow={({ logo, name }) => (
        <View style={styles.row}>
          <ImagePre url={logo} resizeMode="contain" style={styles.logo} />
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
        </View>
      )}
      onPress={({ id, name, logo, chinese_brand_name }) => handleSelect({ id, name, logo, chinese_brand_name })}
    />
  );
}

const styles = StyleSheet.create({
  hot: { flex: 1, marginBottom: scaleSizeW(16), padding: scaleSizeW(20), backgroundColor: colors.card },
  title: { ...textStyles.title, marginBottom: scaleSizeW(20) },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(20) },
  tile: {
    width: scaleSizeW(126),
    height: scaleSizeW(126),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: scaleSizeW(12),
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  logo: { width: scaleSizeW(64), height: scaleSizeW(64), borderRadius: scaleSizeW(8) },
  name: { ...textStyles.label, flex: 1 },
});
