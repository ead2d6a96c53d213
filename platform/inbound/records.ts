import type { CatalogueEntry, PlatformItem } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { event } from '../events';
import { goodsPath, pictureUrl } from '../pictures';
import { colours } from '../pictures/materials';
import { records } from '../records';
import type { Goods, World } from '../world';
import { kinds } from '../world/categories';
import { attributesOf, grades, materials, sizes } from '../world/goods';

/** A shop has booked a goods item in; with `recover_status` 1 its seller is still to be paid, to `payee`. */
export const goodsBooked = event<Goods>();
export const goodsEdited = event<Goods>();

const numbered = (names: string[]): CatalogueEntry[] => names.map((name, index) => ({ id: index + 1, name }));

/** The catalogue's lists, numbered as the goods name their entries. */
export const dictionaries = {
  material_classification: numbered(Object.values(materials)),
  color_classification: numbered(Object.values(colours).map(({ name }) => name)),
  size_classification: numbered(sizes),
};

/** A share of what a style is worth in a grade: fen, in whole hundreds of yuan. */
export const worth = (official_price: number, degree: number, share: number) =>
  Math.round((official_price * (grades[degree]?.[0] ?? 0) * share) / 10_000) * 10_000;

const marketPriceOf = (official_price: number, place: number) =>
  official_price
    ? {
        average_market_price: worth(official_price, 980, 1),
        min_average_market_price_month: worth(official_price, 980, 0.94),
        max_average_market_price_month: worth(official_price, 980, 1.05),
        price_float_month: (((place * 173) % 1100) - 500) / 10_000,
      }
    : null;

/** The product library: each style of the catalogue in each of its colours. */
export const platformItems = records((world) =>
  world.models.map((model, place) => {
    const { brand, series, style, price, look } = model;
    const { material_classification, color_classification, size_classification, ...facts } = attributesOf(model);
    const category = world.categories.find(({ id }) => id === style.category_id);
    const p_series = { id: series.id, name: series.name, other_name: series.other_name };
    const { p_series: _, series: __, size, jewelry_material, ...watch } = facts;
    // The makers of pens and suitcases publish no prices.
    const official_price = style.category_id === categoryIds.other ? 0 : price * 100;
    const isWatch = style.category_id === categoryIds.watches;
    const length =
      style.category_id === categoryIds.bags ? Number(/\d+/.exec(style.name)?.[0] ?? 18 + (style.id % 5) * 4) : 0;
    const diameter = isWatch ? Number.parseInt(watch.watch_dial_diameter ?? '', 10) || 0 : 0;
    return {
      id: 5001 + place,
      title: `${brand.chinese_brand_name} ${series.name} ${style.name} ${color_classification.name}`,
      media: { official_positive_images: pictureUrl(goodsPath(look)) },
      official_price,
      average_market_price: marketPriceOf(official_price, place),
      tag_hot: Number(place % 4 === 0),
      tag_new: Number(place % 7 === 2),
      official_material_subtable: { name: material_classification.name },
      official_color_subtable: { name: color_classification.name },
      official_size_subtable: length
        ? {
            name: size_classification.name,
            length,
            height: Math.round(length * 0.7),
            tag_default: Number(!size_classification.name),
          }
        : null,
      length: length || diameter,
      width: diameter,
      article_no: isWatch ? `W${style.id}-${100 + place}` : '',
      category_id: style.category_id,
      category: category && { id: category.id, name: category.name },
      child_category: category?.children.find(({ name }) => name === kinds[look.shape][1]),
      brand_id: brand.id,
      brand: { id: brand.id, name: brand.name, logo: brand.logo },
      p_series_id: series.id,
      p_series,
      first_class_series: p_series,
      series_id: style.id,
      series: { id: style.id, name: style.name, other_name: style.other_name },
      material: material_classification,
      material_classification,
      color_classification,
      size_classification: size_classification.id ? size_classification : null,
      platform_item_watch_ext: isWatch ? watch : null,
      platform_item_jewelry_ext: jewelry_material ? { jewelry_material } : null,
      platform_item_footwear: style.category_id === categoryIds.shoes ? { size } : null,
    } satisfies PlatformItem;
  }),
);

/** Whether a shop has this item in stock, and it is of that entry's style, in whatever colour. */
export const isStockOf = (world: World, goods: Goods, itemId: number) =>
  goods.stock_num > 0 &&
  goods.erp_goods_attribute.series.id === platformItems(world).find(({ id }) => id === itemId)?.series_id;
