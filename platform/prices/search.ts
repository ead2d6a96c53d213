/*
 * Searches the style library by keyword and filters for the price check, and turns a picture into
 * search terms. Each style is described by a table of facts under the same keys as the query, so a
 * new filter needs only a new fact. Watch filters are the exception, as they need ranges and
 * partial matches. The endpoints share `search` and differ in what they add: remembered keywords,
 * a price for a chosen grade, or similar styles.
 */
import { sortBy, uniq } from 'es-toolkit';
import { categoryIds } from '@/core/codes/categories';
import {
  clothOcr,
  getCheckPriceListNew,
  getClothList,
  getHemersList,
  getJewelryOptions,
  getPriceQueryListData,
  type JewelryAttribute,
  type StyleQuery,
} from '@/features/prices/api';
import { answer, page } from '../answer';
import { recognise } from '../recognition/recognise';
import { isAmong } from '../records';
import type { World } from '../world';
import type { Model } from '../world/series';
import { heatOf, keywords, pricedStyles, priceOf, type Style, styleOf } from './records';

/**
 * An option's id is its place in the list plus one, and `jewelFacts` returns those numbers.
 * Reordering a list without changing them there would make the filters pick the wrong pieces.
 */
const jewelry: Record<JewelryAttribute, string[]> = {
  metal_material: ['18K金', '铂金', '925银'],
  metal_color: ['金色', '银色', '玫瑰金色'],
  diamond_material: ['钻石', '珍珠', '彩色宝石'],
  diamond_color: ['白色', '彩色'],
};

answer(getJewelryOptions, ({ attribute }) =>
  page(
    (jewelry[attribute] ?? []).map((name, place) => ({ id: place + 1, name })),
    {},
  ),
);

/**
 * A white piece in gold, not pearls, gives material 1, metal colour 1, gem 1 and gem colour 1, and
 * counts as a diamond; with pearls the gem becomes 2 and `is_diamond` 0.
 */
function jewelFacts({ shape, metal, colour }: Model['look']) {
  const isWhite = colour === 'white' || colour === 'cream';
  const gem = shape === 'pearls' ? 2 : isWhite ? 1 : 3;
  return {
    metal_material: metal === 'silver' ? 2 : metal === 'dark' ? 3 : 1,
    metal_color: metal === 'gold' ? 1 : metal === 'rose' ? 3 : 2,
    diamond_material: gem,
    diamond_color: isWhite ? 1 : 2,
    is_diamond: Number(gem === 1),
  };
}

const shoeKeys = [
  'shoes_type',
  'gender',
  'height_type',
  'upper_height',
  'toe_style',
  'closing_method',
  'sole_material',
  'seasons',
];
/**
 * Each row lists its values in the order of `shoeKeys`, so a key added there needs a value at the
 * same place in every row.
 */
const shoes: Record<string, (number | string)[]> = {
  pump: [40, '女士', 30, 10, 20, 20, '真皮鞋底', 1],
  sneaker: [10, '男女通用', 20, 20, 10, 10, '橡胶底', 3],
  loafer: [20, '男士', 10, 20, 30, 20, '真皮鞋底', 3],
  boot: [30, '女士', 20, 40, 10, 40, '牛筋底', 2],
};

/** What a style is, under the keys of the filters. */
function factsOf(style: Style, { look }: Model): Record<string, unknown> {
  // A shape that isn't a shoe gets undefined under each key. `isAmong` then rejects it as soon as
  // such a filter is set and ignores the key otherwise.
  const shoe = Object.fromEntries(shoeKeys.map((key, place) => [key, shoes[look.shape]?.[place]]));
  // The jewellery keys are first set to undefined for every style and then overwritten for
  // jewellery. Without that step the keys would be missing from a bag's facts, and a metal filter
  // would let the bag through.
  return {
    category_id: style.category_id,
    child_category_id: style.child_category?.id,
    brand_id: style.brand_id,
    p_series_id: style.p_series_id,
    series_id: style.series_id,
    material_classification_id: style.material_classification.id,
    color_classification_id: style.color_classification.id,
    ...shoe,
    season: shoe.seasons,
    ...Object.fromEntries([...Object.keys(jewelry), 'is_diamond'].map((key) => [key, undefined])),
    ...(style.category_id === categoryIds.jewellery && jewelFacts(look)),
  };
}

/** As it stands on a wash label: the style in twelve signs, then its colour. */
const labelOf = (style: Style) => ({
  theme: `P${style.series_id}V${String(style.brand_id).padStart(5, '0')}`,
  color: `C${String(style.color_classification.id).padStart(2, '0')}`,
});

function fitsWatch({ platform_item_watch_ext: watch }: Style, query: StyleQuery) {
  const { watch_movement, watch_shell_material, length_start = 0, length_end } = query;
  // Without watch data this is NaN, which fails the check below, so a size range leaves out
  // everything that isn't a watch. The lower bound takes effect only together with an upper one.
  const diameter = Number(watch?.watch_dial_diameter);
  // "机械" takes in "自动机械", and "精钢" is a stainless steel.
  const shell = watch?.watch_shell_material.replace('精钢', '不锈钢');
  return (
    (!watch_movement || watch?.watch_movement.includes(String(watch_movement))) &&
    (!watch_shell_material || shell?.includes(String(watch_shell_material))) &&
    (!length_end || (diameter > 0 && diameter >= Number(length_start) && diameter <= Number(length_end)))
  );
}

function search(world: World, query: StyleQuery) {
  // Every word has to occur somewhere in the text, in any order. Splitting at hyphens lets
  // `P12V00003-C05` match a style's two label parts. An empty keyword becomes one empty word,
  // which every text contains.
  const words = String(query.keyword ?? '')
    .toLowerCase()
    .split(/[\s-]+/);
  const fitting = pricedStyles(world).filter((style, place) => {
    const { theme, color } = labelOf(style);
    const { title, brand, p_series, category, child_category } = style;
    const text = [title, brand.name, p_series.other_name, category?.name, child_category?.name, theme, color]
      .join(' ')
      .toLowerCase();
    // Models are paired with styles by position, so `pricedStyles` has to keep the order of
    // `world.models`; narrowing the list before this filter would attach the wrong looks.
    const facts = Object.entries(factsOf(style, world.models[place] as Model));
    return (
      words.every((word) => text.includes(word)) &&
      facts.every(([key, held]) => isAmong(query[key], held)) &&
      fitsWatch(style, query)
    );
  });
  return sortBy(fitting, [(style) => -heatOf(style)]);
}

answer(getCheckPriceListNew, (query, { world, session: { userId } }) => {
  const known = keywords(world).get(userId) ?? [];
  // The latest keyword goes first and a repeated one moves up instead of appearing twice: after
  // `a, b`, searching for `b` leaves `b, a`. The list stops at ten.
  if (query.keyword) keywords(world).set(userId, uniq([String(query.keyword), ...known]).slice(0, 10));
  return page(search(world, query), query);
});

answer(getPriceQueryListData, (query, { world }) => {
  const degree = Number(query.degree);
  // The grade's price goes into a copy, because the styles are shared between requests. A missing,
  // zero or non-numeric degree leaves the style as it is.
  const inGrade = (style: Style) =>
    degree && style.market_price
      ? { ...style, market_price: { ...style.market_price, degree, price: priceOf(style, degree) } }
      : style;
  return page(search(world, query).map(inGrade), query);
});

for (const endpoint of [getClothList, getHemersList]) {
  answer(endpoint, (query, { world }) => {
    const exact = search(world, query);
    // Dropping only the keyword keeps the other filters in force, so similar styles still meet
    // them.
    const others = search(world, { ...query, keyword: '' }).filter((style) => !exact.includes(style));
    // The first exact hit, the hottest, decides which series counts as similar; with no hit both
    // similar lists stay empty.
    const series = others.filter(({ p_series_id }) => p_series_id === exact[0]?.p_series_id);
    return {
      ...page(exact, query),
      similar_1: series.filter(({ series_id }) => series_id === exact[0]?.series_id),
      similar_2: series.filter(({ series_id }) => series_id !== exact[0]?.series_id).slice(0, 4),
    };
  });
}

answer(clothOcr, ({ image_src, image_type }, { world }) => {
  const [best] = recognise(world, image_src, image_type === 1 ? categoryIds.bags : categoryIds.clothes);
  if (!best) return {};
  const style = styleOf(world, best.id);
  // Type 0 reads a label, and its two parts occur in the text that `search` looks through. Other
  // types return a keyword made of names.
  if (image_type === 0) return { ...labelOf(style), size: '36' };
  return { keyword: `${style.p_series.other_name} ${style.series.name} ${style.color_classification.name}` };
});
