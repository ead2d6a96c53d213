import type { CatalogueEntry, PlatformItem } from '@/core/api';
import { event } from '../events';
import { goodsPath, pictureUrl } from '../pictures';
import { colours } from '../pictures/materials';
import { records } from '../records';
import type { Goods } from '../world';
import { kinds } from '../world/categories';
import { attributesOf, materials, sizes } from '../world/goods';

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

/** The product library: each style of the catalogue in each of its colours. */
export const platformItems = records((world) =>
  world.models.map((model, place) => {
    const { brand, series, style, price, look } = model;
    const { material_classification, color_classification, size_classification, ...facts } = attributesOf(model);
    const category = world.categories.find(({ id }) => id === style.category_id);
    const p_series = { id: series.id, name: series.name, other_name: series.other_name };
    const { p_series: _, series: __, size, jewelry_material, ...watch } = facts;
    return {
      id: 5001 + place,
      title: `${brand.chinese_brand_name} ${series.name} ${style.name} ${color_classification.name}`,
      media: { official_positive_images: pictureUrl(goodsPath(look)) },
      // The makers of pens and suitcases publish no prices.
      official_price: style.category_id === 180 ? 0 : price * 100,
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
      platform_item_watch_ext: style.category_id === 157 ? watch : null,
      platform_item_jewelry_ext: jewelry_material ? { jewelry_material } : null,
      platform_item_footwear: style.category_id === 160 ? { size } : null,
    } satisfies PlatformItem;
  }),
);
