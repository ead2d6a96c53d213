import { useImperativeHandle } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useSetState } from '@/core/useSetState';
import { FilterDrawer } from '@/erp/common/filter/FilterDrawer';
import type { FilterOption, FilterSelection } from '@/erp/common/filter/types';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getCheckBrand } from '../api';
import type { LibraryFilterProps } from './SpuFilter';
import { useOptions } from './useOptions';

/** A drawer that narrows styles of the catalogue by category, brand and grade. */
export function SpuGradeFilter({ ref, ...drawer }: LibraryFilterProps) {
  const [selected, setSelected, resetSelected] = useSetState<FilterSelection>({});
  useImperativeHandle(ref, () => ({ setSelected }));
  const category = Number((selected.category_id as FilterOption | null | undefined)?.id);
  const brands = useOptions(category, (category_id) => getCheckBrand({ page: 1, per_page: 1000, category_id }));
  return (
    <FilterDrawer
      {...drawer}
      {...{ selected, setSelected, resetSelected }}
      config={[
        { title: '类目', key: 'category_id', type: 'category' },
        { title: '品牌', key: 'brand_id', options: brands },
        { title: '成色', key: 'degree', type: 'degree' },
      ]}
    />
  );
}

interface FilterSelectProps {
  /** The filter's label. */
  keys: string;
  /** The name of what is chosen. */
  value?: string;
  /** Its chooser is open. */
  show?: boolean;
  showMask: () => void;
}

/** A chip that says what a filter is set to, and opens its chooser. */
export function FilterSelect({ keys, value, show = false, showMask }: FilterSelectProps) {
  const isActive = Boolean(value) || show;
  return (
    <Touch
      aria-selected={isActive}
      hitSlop={scaleSizeW(14)}
      style={[styles.chip, isActive && styles.active]}
      onPress={showMask}
    >
      <Text numberOfLines={1} style={[textStyles.caption, isActive && styles.activeText]}>
        {value || keys}
      </Text>
      <Icon
        name={isActive ? 'chevron-up' : 'chevron-down'}
        size={24}
        color={isActive ? colors.accent : colors.caption}
      />
    </Touch>
  );
}

interface BrandLogoStripProps<T> {
  brands: T[];
  /** `more`: it was chosen elsewhere and isn't in the strip. */
  current?: { id?: number; more?: boolean } | null;
  onPress: (brand: T, position: number) => void;
}

const logos = 15;

/** The first brands as logos, and a tile that leads to the others. */
export const BrandLogoStrip = <T extends { id: number; name?: string; logo?: string }>({
  brands,
  current,
  onPress,
}: BrandLogoStripProps<T>) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
    {brands.slice(0, logos + 1).map((brand, position) => {
      const isMore = position === logos;
      const isActive = isMore ? Boolean(current?.more) : current?.id === brand.id;
      return (
        <Touch
          key={brand.id}
          label={isMore ? undefined : brand.name}
          aria-selected={isActive}
          style={[styles.tile, isActive && styles.activeTile]}
          onPress={() => onPress(brand, position)}
        >
          {isMore ? (
            <Text style={[textStyles.caption, isActive && styles.activeText]}>更多</Text>
          ) : (
            <ImagePre url={brand.logo} resizeMode="contain" style={styles.logo} />
          )}
        </Touch>
      );
    })}
  </ScrollView>
);

const styles = StyleSheet.create({
  chip: {
    height: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(6),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: 14,
    backgroundColor: colors.field,
  },
  active: { backgroundColor: colors.accentSoft },
  activeText: { maxWidth: scaleSizeW(192), color: colors.accent, fontWeight: 'bold' },
  strip: { gap: scaleSizeW(16), padding: scaleSizeW(24) },
  tile: {
    width: scaleSizeW(104),
    height: scaleSizeW(104),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.card,
  },
  activeTile: { borderColor: colors.accent },
  logo: { width: scaleSizeW(88), height: scaleSizeW(88) },
});
