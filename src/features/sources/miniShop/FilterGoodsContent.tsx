/*
 * Renders the form in which a mini-shop's sync conditions are picked, without holding any of them.
 * The values come in through `data`, and a tap or a typed character goes back as a partial change
 * through `update`; the caller has to merge it and pass the result down again. Only the folding of
 * the brand section is kept here. Brands follow categories: a change of category clears the chosen
 * brands and may have the caller load another brand list.
 */
import { xor } from 'es-toolkit/array/xor';
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { brandName, type CatalogueBrand } from '@/core/api';
import { GoodClassArray } from '@/core/constants';
import { scaleSizeW } from '@/core/screen';
import { titleCategoryLay } from '@/features/market/shared/titleCategoryLay';
import { Chip, chipRow } from '@/ui/form/Chip';
import { CustomInput } from '@/ui/form/CustomInput';
import { layout } from '@/ui/page/layout';
import { card } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { cappedPrice, type Named, type SyncGoodsFilter } from './rules';
import { ShopChoice } from './ShopChoice';

/**
 * The category section is left out until `category` arrives, while a missing `brandList` counts as
 * empty, so the brand section still shows, with no tiles in it.
 */
interface FilterGoodsContentProps {
  data: SyncGoodsFilter;
  category?: Named[];
  brandList?: CatalogueBrand[];
  update: (change: Partial<SyncGoodsFilter>) => void;
  /** Loads the brands of a category, once it is the only one chosen. */
  getBrandData: (categoryId: number) => void;
}

/** The catalogue's entry for goods of an unknown brand. */
const unknownBrand = 299;
/**
 * While folded, this many entries of `brandList` are taken; a ninth one brings up the chip that
 * shows the rest.
 */
const fewBrands = 8;
/**
 * Percentages added to the price. The 10 of `noFilter` is among them, so a new setting starts with
 * one chip chosen.
 */
const profits = [0, 5, 10, 20, 30, 50];

/** The conditions under which a mini-shop takes goods of the market, and what it adds to their prices. */
export function FilterGoodsContent({ data, category, brandList = [], update, getBrandData }: FilterGoodsContentProps) {
  const [showBrand, setShowBrand] = useState(true);
  const [showBrandAll, setShowBrandAll] = useState(false);
  const brands = (showBrandAll ? brandList : brandList.slice(0, fewBrands))
    .filter(({ id }) => id !== unknownBrand)
    .map(({ id, ...brand }) => ({ id, name: brandName(brand) }));

  // With [5] the brands of 5 are loaded; [5, 7] and [] load nothing. The chosen brands are dropped
  // in the same update, since they were picked for the former categories.
  const chooseCategories = (categoryId: number[]) => {
    const [only, second] = categoryId;
    if (only !== undefined && second === undefined) getBrandData(only);
    update({ categoryId, brandId: [] });
  };
  // Both bounds stay text while they are typed, so a half-finished "12." survives. The eight
  // characters allowed are just enough for the cap of 20000000: "99999999" turns into it at the
  // last digit.
  const price = (key: 'peer_price_start' | 'peer_price_end', placeholder: string) => (
    <CustomInput
      value={data[key]}
      placeholder={placeholder}
      keyboardType="numeric"
      maxLength={8}
      containerStyle={styles.wide}
      style={styles.price}
      onChangeText={(text) => update({ [key]: cappedPrice(text) })}
    />
  );

  return (
    <>
      {category && (
        <Section title="类目">
          <Tiles options={category} chosen={data.categoryId} onChange={chooseCategories} />
        </Section>
      )}
      <Section title="选择成色">
        <Tiles options={GoodClassArray} chosen={data.levelId} onChange={(levelId) => update({ levelId })} />
      </Section>
      <Section title="同行价区间（元）">
        <View style={layout.row}>
          {price('peer_price_start', '输入最低价格')}
          <Text style={textStyles.caption}>—</Text>
          {price('peer_price_end', '输入最高价格')}
        </View>
      </Section>
      <View style={styles.card}>
        {titleCategoryLay('品牌', () => setShowBrand(!showBrand), showBrand)}
        {showBrand && (
          <View style={styles.brands}>
            <Tiles options={brands} chosen={data.brandId} onChange={(brandId) => update({ brandId })}>
              {brandList.length > fewBrands && (
                <Chip
                  text={showBrandAll ? '收起更多' : '查看更多'}
                  style={styles.tile}
                  onPress={() => setShowBrandAll(!showBrandAll)}
                />
              )}
            </Tiles>
          </View>
        )}
      </View>
      <Section title="店铺">
        <ShopChoice shops={data.selectShops} onChange={(selectShops) => update({ selectShops })} />
      </Section>
      <Section title="加价比例">
        <View style={chipRow}>
          {profits.map((profit) => (
            <Chip
              key={profit}
              role="radio"
              text={`${profit}%`}
              isChosen={profit === data.profit}
              style={styles.tile}
              onPress={() => update({ profit })}
            />
          ))}
        </View>
      </Section>
    </>
  );
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.card}>
    <SectionTitle title={title} />
    {children}
  </View>
);

/**
 * `chosen` holds ids only, not whole options. `children` follow the tiles in the same row of
 * chips.
 */
interface TilesProps {
  options: readonly Named[];
  chosen: number[];
  onChange: (ids: number[]) => void;
  children?: ReactNode;
}

/**
 * `xor` with a single id toggles it: with 1 and 2 chosen, a tap on 2 gives [1] and a tap on 3
 * gives [1, 2, 3]. The result is a new array, so the caller's own one is not changed.
 */
const Tiles = ({ options, chosen, onChange, children }: TilesProps) => (
  <View style={chipRow}>
    {options.map(({ id, name = '' }) => (
      <Chip
        key={id}
        role="checkbox"
        text={name}
        isChosen={chosen.includes(id)}
        style={styles.tile}
        onPress={() => onChange(xor(chosen, [id]))}
      />
    ))}
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  // Three rows, which the few brands of most categories fill: those of the next one push nothing away.
  brands: { minHeight: scaleSizeW(224) },
  wide: { flex: 1 },
  tile: { width: scaleSizeW(206) },
  price: {
    ...textStyles.value,
    height: scaleSizeW(76),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
    textAlign: 'center',
  },
});
