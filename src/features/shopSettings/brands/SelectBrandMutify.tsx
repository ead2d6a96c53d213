/*
 * Lists brands by letter with a tick each, above a bar that ticks all, shows the count and
 * confirms. The selection lives in the parent: a press computes a new list and passes it to
 * `onChange`, and the ticks follow when `chosen` comes back changed. Two entries are matched by
 * `isSameBrand`, since the shop's own brands and the platform's may share an id.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { categoryObj } from '@/erp/common/codes/erpGoodsConstants';
import { LetterIndexList } from '@/erp/common/LetterIndexList';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CheckMark } from '@/ui/form/CheckMark';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import type { ShopBrandEntry } from '../types';
import { isSameBrand } from './entries';

interface SelectBrandMutifyProps {
  brands: ShopBrandEntry[];
  chosen: ShopBrandEntry[];
  onChange: (chosen: ShopBrandEntry[]) => void;
  /**
   * Gets no argument; the parent confirms the `chosen` list that it already holds.
   */
  handleSelect: () => unknown;
}

/** Brands by letter, to tick one by one or all at once. */
export function SelectBrandMutify({ brands, chosen, onChange, handleSelect }: SelectBrandMutifyProps) {
  const isChosen = (brand: ShopBrandEntry) => chosen.some((one) => isSameBrand(one, brand));
  // Compares lengths alone, which relies on `chosen` holding entries of `brands`, none of them
  // twice.
  const isAll = chosen.length === brands.length;
  // Builds a new array in both cases and leaves the prop untouched. A newly ticked brand goes to
  // the end, so the order is that of ticking.
  const toggle = (brand: ShopBrandEntry) =>
    onChange(isChosen(brand) ? chosen.filter((one) => !isSameBrand(one, brand)) : [...chosen, brand]);
  // Sorts a copy, as `sort` works in place and would reorder the parent's `brands`. Ticking all
  // thus gives the order of titles, not of ticking; a missing title sorts as an empty one.
  const toggleAll = () =>
    onChange(isAll ? [] : [...brands].sort((one, other) => (one.title ?? '').localeCompare(other.title ?? '')));

  // The bar stays below the empty message too, so brands chosen before can still be confirmed.
  return (
    <>
      {brands.length === 0 ? (
        <EmptyUi3 msg="没有找到相关品牌" top={200} />
      ) : (
        <LetterIndexList
          highlight
          rows={brands}
          letterOf={({ title }) => title}
          headerHeight={scaleSizeW(94)}
          rowHeight={scaleSizeW(94)}
          renderRow={(brand) => <BrandRow brand={brand} isChosen={isChosen(brand)} />}
          onPress={toggle}
        />
      )}
      <BottomBar style={layout.row}>
        <Touch
          accessibilityRole="checkbox"
          aria-checked={isAll}
          hitSlop={scaleSizeW(20)}
          style={layout.row}
          onPress={toggleAll}
        >
          <CheckMark isChecked={isAll} />
          <Text style={textStyles.value}>全选</Text>
        </Touch>
        <Text style={styles.count}>
          已选<Text style={styles.number}>{chosen.length}</Text>个
        </Text>
        <MainButton title="确认选择" style={styles.confirm} onPress={handleSelect} />
      </BottomBar>
    </>
  );
}

/**
 * One of the shop's own brands gets a tile with the first character of its name instead of a logo.
 * Spreading the name splits it by code points, so a character outside the basic plane isn't cut in
 * half. The image is keyed by its address, so a changed logo mounts a new image instead of reusing
 * the old one.
 */
const BrandRow = ({ brand, isChosen }: { brand: ShopBrandEntry; isChosen: boolean }) => (
  <View style={[layout.row, styles.brand]}>
    <CheckMark isChecked={isChosen} />
    {brand.erp_brand_id ? (
      <View style={[styles.logo, styles.tile]}>
        <Text style={styles.initial}>{[...(brand.name ?? '')][0]}</Text>
      </View>
    ) : (
      <ImagePre key={brand.logo} url={brand.logo} resizeMode="contain" style={styles.logo} />
    )}
    <Text numberOfLines={1} style={styles.name}>
      {brand.name}
    </Text>
    <Tag text={categoryObj[brand.category_id ?? 0]?.name} />
  </View>
);

/**
 * The name may shrink so that the tag after it keeps its room, while the count takes the free
 * width and pushes the confirm button to the right edge.
 */
const styles = StyleSheet.create({
  brand: { flex: 1, paddingRight: scaleSizeW(24) },
  logo: { width: scaleSizeW(64), height: scaleSizeW(64), borderRadius: scaleSizeW(12) },
  tile: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.accentSoft },
  initial: { ...textStyles.value, color: colors.accent, fontWeight: 'bold' },
  name: { ...textStyles.value, flexShrink: 1 },
  count: {
    ...textStyles.label,
    flex: 1,
    paddingLeft: scaleSizeW(16),
    borderLeftWidth: 1,
    borderLeftColor: colors.line,
  },
  number: { color: colors.accent, fontWeight: 'bold' },
  confirm: { width: scaleSizeW(280) },
});
