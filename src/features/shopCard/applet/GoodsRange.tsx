import { xor } from 'es-toolkit/array/xor';
import { StyleSheet, Text, View } from 'react-native';
import { brandName } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { categoryList } from '@/erp/common/codes/erpGoodsConstants';
import { shareDays, useSharePrices } from '@/erp/common/goodsList/shareOptions';
import { Chip, chipRow } from '@/ui/form/Chip';
import { layout } from '@/ui/page/layout';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { allCategories, type ShareChoices, tapCategory } from './choices';

const modes = [
  { id: 1, name: '按类目' },
  { id: 2, name: '按品牌' },
] as const;
const categoryTiles = [{ id: allCategories, name: '全部' }, ...categoryList];

interface GoodsRangeProps {
  choices: ShareChoices;
  choose: (change: Partial<ShareChoices>) => void;
  pickBrands: () => void;
}

/** Which goods a shared shop shows, with which price, and for how long. */
export function GoodsRange({ choices, choose, pickBrands }: GoodsRangeProps) {
  const { mode, categories, brands, show_price, day } = choices;
  const sharePrices = useSharePrices();
  return (
    <>
      <View style={layout.row}>
        <Text style={[styles.title, styles.wide]}>商品范围</Text>
        {modes.map(({ id, name }) => (
          <Chip key={id} role="radio" text={name} isChosen={id === mode} onPress={() => choose({ mode: id })} />
        ))}
      </View>
      {mode === 1 ? (
        <View style={chipRow}>
          {categoryTiles.map(({ id, name }) => (
            <Chip
              key={id}
              role="checkbox"
              text={name}
              isChosen={categories.includes(id) || categories.includes(allCategories)}
              style={styles.tile}
              onPress={() => choose({ categories: tapCategory(categories, id) })}
            />
          ))}
        </View>
      ) : (
        <View style={chipRow}>
          {brands.map((brand) => (
            <View key={`${brand.id}_${brand.erp_brand_id}_${brand.category_name}`} style={[styles.tile, styles.brand]}>
              <Text numberOfLines={2} style={styles.brandName}>
                {brandName(brand)}-{brand.category_name}
              </Text>
              <RemoveMark label={`移除${brandName(brand)}`} onPress={() => choose({ brands: xor(brands, [brand]) })} />
            </View>
          ))}
          <Touch style={[styles.tile, styles.brand]} onPress={pickBrands}>
            <Text style={styles.link}>选择品牌</Text>
          </Touch>
        </View>
      )}
      <Text style={styles.title}>展示价格</Text>
      <View style={chipRow}>
        {sharePrices.map(({ id, name }) => (
          <Chip
            key={id}
            role="radio"
            text={name}
            isChosen={id === show_price}
            style={styles.tile}
            onPress={() => choose({ show_price: id })}
          />
        ))}
      </View>
      <Text style={styles.title}>有效期</Text>
      <View style={chipRow}>
        {shareDays.map((days) => (
          <Chip
            key={days}
            role="radio"
            text={`${days}天`}
            isChosen={days === day}
            style={styles.tile}
            onPress={() => choose({ day: days })}
          />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  title: { ...textStyles.value, fontWeight: 'bold' },
  wide: { flex: 1 },
  tile: { width: scaleSizeW(158), paddingHorizontal: 0 },
  brand: {
    alignItems: 'center',
    justifyContent: 'center',
    height: scaleSizeW(96),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  brandName: { ...textStyles.caption, paddingHorizontal: scaleSizeW(12), color: colors.text, textAlign: 'center' },
  link: { ...textStyles.caption, color: colors.accent },
});
