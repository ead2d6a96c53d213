/*
 * Draws up to three cards for a goods item: its accessories, its facts, and its description with
 * pictures. The category id picks a list of titles, each title picks a reader that takes its value
 * from the record or its attributes, and the pairs go to `FactCard`. A title is thus both the
 * label on the screen and the key of its reader.
 */
import { StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { scaleSizeW } from '@/core/screen';
import { ImageCustom } from '@/ui/image/ImageCustom';
import type { SizedPicture } from '@/ui/image/sizePictures';
import { colors, textStyles } from '@/ui/theme';
import type { ErpGoodsAttribute, ErpGoodsRecord } from '../api';
import { blockCard } from '../form/blockCard';
import { type Fact, FactCard } from './FactCard';

type Goods = Partial<ErpGoodsRecord>;

/**
 * The second argument is the attributes, which the caller replaces by {} when they are missing, so
 * a reader gives undefined instead of throwing. `satisfies` checks the readers but keeps the exact
 * keys, so a title without a reader doesn't compile in `titlesOf`.
 */
const tell = {
  类目: ({ category }) => category?.name,
  二级类目: ({ child_category }) => child_category?.name,
  // An empty name falls through to `brand` too, not just a missing one.
  品牌: ({ erp_brand, brand }) => erp_brand?.name || brand?.name,
  // Mind the names: 系列 reads `p_series`, while 款式 below reads `series`.
  系列: (_, own) => own.p_series?.name,
  款式: (_, own) => own.series?.name,
  材质: (_, own) => own.material_classification?.name,
  表壳材质: (_, own) => own.watch_shell_material,
  颜色: (_, own) => own.color_classification?.name,
  表盘颜色: (_, own) => own.watch_dial_color,
  机芯类型: (_, own) => own.watch_movement,
  表盘直径: (_, own) => own.watch_dial_diameter,
  表带材质: (_, own) => own.watch_belt_material,
  表盘形状: (_, own) => own.watch_dial_shape,
  尺寸: (_, own) => own.size_classification?.name,
  尺码: (_, own) => own.size,
  首饰材质: (_, own) => own.jewelry_material,
} satisfies Record<string, (goods: Goods, own: ErpGoodsAttribute) => string | undefined>;
type Title = keyof typeof tell;

/** What is told of the goods of each category. */
const titlesOf: Record<number, Title[]> = {
  [categoryIds.bags]: ['类目', '二级类目', '品牌', '系列', '款式', '材质', '颜色', '尺寸'],
  [categoryIds.watches]: [
    '类目',
    '品牌',
    '系列',
    '款式',
    '机芯类型',
    '表盘直径',
    '表盘颜色',
    '表壳材质',
    '表带材质',
    '表盘形状',
  ],
  [categoryIds.clothes]: ['类目', '二级类目', '品牌', '颜色', '尺码'],
  [categoryIds.jewellery]: ['类目', '二级类目', '品牌', '系列', '首饰材质', '尺码'],
  [categoryIds.shoes]: ['类目', '二级类目', '品牌', '颜色', '尺码'],
  [categoryIds.accessories]: ['类目', '二级类目', '品牌'],
  [categoryIds.other]: ['类目', '品牌'],
};

/** What belongs to a goods item, what it is like, and how it is described. */
export function GoodsInfo({ goods, pictures }: { goods: Goods; pictures: (SizedPicture | undefined)[] }) {
  const { category_id, in_stock_type, inner_code, word_description } = goods;
  // The record may be partial, and without a category nothing can be chosen, so nothing is drawn.
  if (!category_id) return null;
  // The accessories card appears even when this list is empty, except in the category `other`,
  // where it needs at least one entry.
  const accessories = goods.accessories ?? [];
  // Undefined for a category that isn't in the table; the facts and the description are then left
  // out, and the accessories card stands alone.
  const titles = titlesOf[category_id];
  // An `in_stock_type` of 2 adds the row 内码 after the others, so a bag shows 8 + 1 = 9 facts.
  return (
    <>
      {(category_id !== categoryIds.other || accessories.length > 0) && (
        <View style={[styles.card, styles.accessories]}>
          <Text style={styles.title}>配件</Text>
          <View style={styles.tags}>
            {accessories.map(({ name }, index) => (
              <View key={index}>{blockCard(name, colors.accentSoft, colors.accent)}</View>
            ))}
          </View>
        </View>
      )}
      {titles && (
        <FactCard
          facts={[
            ...titles.map((title): Fact => [title, tell[title](goods, goods.erp_goods_attribute ?? {})]),
            ...(in_stock_type === 2 ? [['内码', inner_code] satisfies Fact] : []),
          ]}
        />
      )}
      {titles && (
        <View style={[styles.card, styles.description]}>
          <Text style={styles.title}>商品描述</Text>
          {Boolean(word_description) && <Text style={styles.text}>{word_description}</Text>}
          {pictures.map((picture, index) => {
            // A gap in the list draws nothing but still counts, so the other pictures keep their
            // keys when it is filled.
            if (!picture) return null;
            const { uri, ...size } = picture;
            return <ImageCustom key={index} url={uri} style={[styles.picture, size]} />;
          })}
        </View>
      )}
    </>
  );
}

/**
 * Each tag brings a right margin of 12 from `blockCard`; the -12 on `tags` takes back that of the
 * last one, so the tags end flush with the card's padding.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  accessories: { flexDirection: 'row', gap: scaleSizeW(24), paddingVertical: scaleSizeW(24) },
  title: { color: colors.text, fontSize: scaleSizeW(30), lineHeight: scaleSizeW(42), fontWeight: 'bold' },
  tags: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    rowGap: scaleSizeW(12),
    marginRight: scaleSizeW(-12),
  },
  description: { gap: scaleSizeW(16), paddingVertical: scaleSizeW(24) },
  text: { ...textStyles.label, lineHeight: scaleSizeW(44) },
  // A little wider than the text.
  picture: { alignSelf: 'center' },
});
