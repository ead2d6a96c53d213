/*
 * Holds the fixed choices of the estimate form and derives its categories and photo slots from the
 * catalogue for authentications. The tables are built once on loading, while configurations and
 * slots are computed at each call. Other code refers to table entries by position or id, so
 * reordering them changes what those references mean.
 */
import { categoryIds } from '@/core/codes/categories';
import type { OfficialColorGroup, OfficialSize, YearCode } from '@/features/estimates/types';
import { categories } from '../identify/catalogue';
import { pointsOf } from '../identify/photos';
import type { World } from '../world';

/** The place of a category is the id of its configuration. */
export const configurations = (world: World) =>
  categories(world).map(({ is_insured: _, ...category }, place) => ({ ...category, id: place + 1 }));

/**
 * Filtering comes after the numbering, so leaving out a category does not shift the ids of the
 * others.
 */
export const estimateTypes = (world: World) =>
  configurations(world).filter(({ category_id }) => category_id !== categoryIds.other);

/** An estimate asks for fewer photos than an authentication, a bid for the first one only. With a picture they are filled. */
export const slotsOf = (category_id: number, image_url = '') =>
  pointsOf({ id: category_id, brand_id: 0, category_id, image_url }).map(
    ({ appraisal_classify_id: _, appraisal_sample, ...point }, place) => ({
      ...point,
      is_must: place < 2 ? (1 as const) : (0 as const),
      bid_is_must: place === 0 ? (1 as const) : (0 as const),
      image: (image_url && place < 5 && (appraisal_sample || image_url)) || undefined,
    }),
  );

export const brandOf = (world: World, brand_id?: number) => world.brands.find(({ id }) => id === Number(brand_id));

/**
 * Each letter goes one year further back: K is 2025, W 2024, B 2023, down to A for 2017.
 */
export const yearCodes: YearCode[] = [...'KWBUZYDCA'].map((letter, place) => ({
  id: 2025 - place,
  year: 2025 - place,
  name: `${letter}刻 ${2025 - place}`,
}));

const shades = [
  ['89 墨黑', '8F 锡灰', '0S 雾灰'],
  ['37 金棕', '18 岩棕', '1H 太妃棕'],
  ['Q5 正红', '3Q 樱粉', '57 酒红'],
  ['7E 湖蓝', '2Z 午夜蓝', '1K 竹绿'],
];
/**
 * Ids leave room for ten shades in a group: 37 金棕, first in the second group, gets 11 and 18 岩棕
 * gets 12.
 */
export const colorGroups: OfficialColorGroup[] = shades.map((names, group) => ({
  children: names.map((shade, place) => ({
    official_color_subtable_id: group * 10 + place + 1,
    official_color_subtable_name: shade,
  })),
}));

/**
 * The size is its own id. 22 is still 小号, 25 starts 中号 and 32 starts 大号.
 */
export const sizes: OfficialSize[] = [18, 20, 22, 25, 28, 30, 32, 35, 40].map((size) => ({
  id: size,
  name: size < 25 ? '小号' : size < 32 ? '中号' : '大号',
  name_en: String(size),
  width: '0.00',
}));
