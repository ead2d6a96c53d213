/*
 * Registers handlers for the price catalogue's endpoints as a side effect of being imported;
 * nothing is exported. List handlers split the filters from the paging values, select rows from
 * the world and let page cut the result. Detail handlers look up a record by id, collect the
 * styles that belong to it and have one shared function write the text and the figures.
 */
import { sumBy, uniqBy } from 'es-toolkit';
import {
  getAiBrands,
  getAiCategories,
  getBrandDetailAi,
  getCategoryDetailAi,
  getCheckCategory,
  getCheckMaterial,
  getPriceQueryColorListData,
  getPriceQueryMaterialListData,
  getPriceQuerySerialListData,
  getSeriesDetailAi,
} from '@/features/prices/api';
import { answer, page } from '../answer';
import { byId, found } from '../records';
import type { World } from '../world';
import { dealsOf } from './deals';
import { pricedStyles, type Style } from './records';

/**
 * The comparison is strict, so Number lets an id that arrives as a string still match.
 */
const stylesWith = (world: World, key: 'category_id' | 'brand_id' | 'p_series_id', id: number) =>
  pricedStyles(world).filter((style) => style[key] === Number(id));

/**
 * The first row with an id wins and the order stays.
 */
const distinct = <T extends { id: number }>(rows: T[]) => uniqBy(rows, ({ id }) => id);

/**
 * A style without a child category adds nothing. Since the first duplicate stays, a kind's logo is
 * the picture of the first style that has it.
 */
const kindsOf = (styles: Style[]) =>
  distinct(
    styles.flatMap(({ child_category, media }) =>
      child_category ? { ...child_category, logo: media.official_positive_images } : [],
    ),
  );

/**
 * Rows with a parent are left out. Without a brand id the whole category's series are returned.
 */
const seriesOf = (world: World, categoryId: number, brandId?: number) =>
  world.series.filter(
    ({ pid, category_id, brand_id }) => !pid && category_id === categoryId && (!brandId || brand_id === brandId),
  );

answer(getCheckCategory, (paging, { world }) =>
  page(
    world.categories.map(({ id, name }) => ({ id, name })),
    paging,
  ),
);

// Only what some style of the category has is offered.
for (const [endpoint, key] of [
  [getCheckMaterial, 'material_classification'],
  [getPriceQueryMaterialListData, 'material_classification'],
  [getPriceQueryColorListData, 'color_classification'],
] as const) {
  answer(endpoint, ({ category_id, ...paging }, { world }) =>
    page(distinct(stylesWith(world, 'category_id', category_id).map((style) => style[key])), paging),
  );
}

answer(getPriceQuerySerialListData, ({ category_id, brand_id, ...paging }, { world }) =>
  page(seriesOf(world, category_id, brand_id), paging),
);

answer(getAiCategories, ({ parent_id, ...paging }, { world }) =>
  page(kindsOf(stylesWith(world, 'category_id', parent_id)), paging),
);

answer(getAiBrands, ({ category_id, ...paging }, { world }) => {
  // Filtered once here, then narrowed for each brand below.
  const styles = stylesWith(world, 'category_id', category_id);
  const brands = world.brands.filter(({ category_ids }) => category_ids.includes(category_id));
  return page(
    brands.map((brand) => ({
      ...brand,
      series_items: seriesOf(world, category_id, brand.id),
      child_category_items: kindsOf(styles.filter(({ brand_id }) => brand_id === brand.id)),
    })),
    paging,
  );
});

function storyOf(name: string, styles: Style[]) {
  // An empty list goes to found with its message before any field is read.
  const first = found(styles[0], '暂无介绍');
  const picture = first.media.official_positive_images;
  const kinds = kindsOf(styles).map((kind) => kind.name);
  // Names at most four kinds, while curing_count below uses all of them: five kinds give 15.
  const introduce = `${name}在库共 ${styles.length} 款，涵盖${kinds.slice(0, 4).join('、')}。经典款流通稳定，成色与配件是否齐全对价格影响最大。`;
  return {
    name,
    logo: picture,
    category: first.category,
    price_count: sumBy(styles, (style) => dealsOf(style).length),
    dict_count: styles.length,
    curing_count: kinds.length * 3,
    introduce,
    introduce_rich: `<p>${introduce}</p><img src="${picture}"><p>代表款「${first.series.name}」选用${first.material_classification.name}，多年来轮廓几乎未改，是二手市场上询价最多的款式之一。</p>`,
  };
}

answer(getCategoryDetailAi, ({ id }, { world }) => {
  const { name } = byId(world.categories, id, '品类不存在');
  return storyOf(name, stylesWith(world, 'category_id', id));
});

answer(getBrandDetailAi, ({ id }, { world }) => {
  const { name, logo } = byId(world.brands, id, '品牌不存在');
  // The brand's own logo must follow the spread, or the style picture from storyOf would stay.
  return { ...storyOf(name, stylesWith(world, 'brand_id', id)), logo };
});

answer(getSeriesDetailAi, ({ id }, { world }) => {
  const { name, other_name, series } = byId(world.series, id, '系列不存在');
  // Matches on the parent series field, so styles are gathered through the series above theirs.
  const story = storyOf(name, stylesWith(world, 'p_series_id', id));
  // The category comes from the story, which took it from the first style.
  return { ...story, other_name, series, brand: { category: story.category } };
});
