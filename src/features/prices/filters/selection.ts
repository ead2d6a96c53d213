import { omit } from 'es-toolkit/object/omit';
import { categoryIds } from '@/core/codes/categories';
import type { AttributeOption, CheckPriceNewSearchParams } from '../types';
import * as tables from './options';

interface Filter {
  title: string;
  /** The request's field. */
  key: string;
  /** The categories that have it; left out: all. */
  of?: number[];
  /** Left out: the server has them. */
  options?: readonly AttributeOption[];
  isMulti?: boolean;
}

const watch = (title: string, key: string, options: Filter['options']) => ({
  title,
  key,
  options,
  of: [categoryIds.watches],
});
const jewel = (title: string, key: string) => ({ title, key, isMulti: true, of: [categoryIds.jewellery] });
const shoe = (title: string, key: string, options: Filter['options']) => ({
  title,
  key,
  options,
  of: [categoryIds.shoes],
});

/** In the order of the panels and of the summary. */
const table = {
  category: { title: '品类', key: 'category_id' },
  childCategory: { title: '类型', key: 'child_category_id', of: [categoryIds.jewellery, categoryIds.shoes] },
  brand: { title: '品牌', key: 'brand_id' },
  series: { title: '系列', key: 'p_series_id' },
  style: { title: '款式', key: 'series_id' },
  material: {
    title: '材质',
    key: 'material_classification_id',
    of: [categoryIds.bags, categoryIds.jewellery, categoryIds.shoes],
  },
  color: {
    title: '颜色',
    key: 'color_classification_id',
    of: [categoryIds.bags, categoryIds.jewellery, categoryIds.shoes],
  },
  cases: watch('表壳材质', 'watch_shell_material', tables.casesListConst),
  size: watch('表径', 'length_start', tables.sizeListConst),
  move: watch('机芯', 'watch_movement', tables.moveListConst),
  metalMaterial: jewel('金属材质', 'metal_material'),
  metalColor: jewel('金属颜色', 'metal_color'),
  gemstoneMaterial: jewel('宝石材质', 'diamond_material'),
  gemstoneColor: jewel('宝石颜色', 'diamond_color'),
  isDiamond: { title: '是否有钻石', key: 'is_diamond', of: [categoryIds.jewellery], options: tables.diamondListConst },
  shoesType: shoe('鞋跟类型', 'shoes_type', tables.shoesTypeListConst),
  gender: shoe('性别', 'gender', tables.sexListConst),
  heelHeight: shoe('鞋跟高度', 'height_type', tables.heelHeightListConst),
  upperHeight: shoe('鞋帮高度', 'upper_height', tables.upperHeightListConst),
  toeStyle: shoe('鞋头款式', 'toe_style', tables.toeStyleListConst),
  closingMethod: shoe('闭合方式', 'closing_method', tables.closingMethodListConst),
  soleMaterial: shoe('鞋底材质', 'sole_material', tables.soleMaterialListConst),
  seasons: shoe('适用季节', 'seasons', tables.seasonListConst),
  // Only a route can set this one.
  season: { ...shoe('适用季节', 'season', tables.seasonListConst), of: [] },
} satisfies Record<string, Filter>;

export type FilterName = keyof typeof table;
export const filters: Record<FilterName, Filter> = table;
const names = Object.keys(filters) as FilterName[];

/** The chosen options of each filter. */
export type PriceFilterSelection = Partial<Record<FilterName, AttributeOption[]>>;

export const idOf = (selection: PriceFilterSelection, name: FilterName) =>
  Number(selection[name]?.[0]?.id) || undefined;
export const nameOf = (chosen: AttributeOption[] = []) => chosen.map(({ name }) => name).join('、');
export const labelOf = (name: FilterName, option: AttributeOption) =>
  name === 'style' && option.other_name ? `${option.name} ${option.other_name}` : option.name;

/** The filters of the chosen category, and any other that is set, so that it can be taken off. */
export function filtersOf(selection: PriceFilterSelection, withKinds: number[] = []) {
  const category = idOf(selection, 'category');
  return names.filter((name) => {
    if (name === 'category' || selection[name]?.length) return true;
    if (!category) return false;
    if (name === 'style') return Boolean(selection.series?.length);
    return (filters[name].of?.includes(category) ?? true) || (name === 'childCategory' && withKinds.includes(category));
  });
}

const below: Partial<Record<FilterName, FilterName[]>> = { brand: ['series', 'style'], series: ['style'] };

/** Takes a filter off, with those that depend on it; the category stays. */
export const without = (selection: PriceFilterSelection, name: FilterName): PriceFilterSelection =>
  name === 'category' ? selection : omit(selection, [name, ...(below[name] ?? [])]);

/** The selection after a tap on an option; with `keepsSeries`, taking the brand off leaves its series. */
export function onTapItem(
  selection: PriceFilterSelection,
  name: FilterName,
  option: AttributeOption,
  { keepsSeries = false } = {},
): PriceFilterSelection {
  const chosen = selection[name] ?? [];
  const isChosen = chosen.some(({ id }) => id === option.id);
  if (name === 'category') return isChosen ? selection : { category: [option] };
  if (filters[name].isMulti) {
    return { ...selection, [name]: isChosen ? chosen.filter(({ id }) => id !== option.id) : [...chosen, option] };
  }
  if (!isChosen) return { ...without(selection, name), [name]: [option] };
  return name === 'brand' && keepsSeries ? omit(selection, [name]) : without(selection, name);
}

/** What a request says of a selection. */
export function getSearchData(selection: PriceFilterSelection) {
  const params: Record<string, number | string | undefined> = {};
  for (const name of names) {
    const [first, ...more] = selection[name] ?? [];
    if (!first) continue;
    if (name === 'size') Object.assign(params, { length_start: first.length_start, length_end: first.length_end });
    else params[filters[name].key] = filters[name].isMulti ? [first, ...more].map(({ id }) => id).join() : first.id;
  }
  return params;
}

export const summaryOf = (selection: PriceFilterSelection) =>
  names
    .flatMap((name) => selection[name] ?? [])
    .map(({ name }) => name)
    .join('/');

/** The route's names for filters that are called otherwise here; its `style` counts over its `series`. */
const routeNames: Partial<Record<FilterName, (keyof CheckPriceNewSearchParams)[]>> = {
  childCategory: ['child_category'],
  series: ['p_series'],
  style: ['style', 'series'],
  seasons: [],
};

export function convertParams(params: CheckPriceNewSearchParams = {}): PriceFilterSelection {
  const optionsIn = (key: keyof CheckPriceNewSearchParams) =>
    [params[key]].flat().flatMap((option) => (option?.id ? { ...option, id: option.id, name: option.name ?? '' } : []));
  const selection: PriceFilterSelection = {};
  for (const name of names) {
    const keys = routeNames[name] ?? [name as keyof CheckPriceNewSearchParams];
    const chosen = keys.map(optionsIn).find((options) => options.length > 0);
    if (chosen) selection[name] = chosen;
  }
  return selection;
}

/** A picked option stands first; a new one pushes the list to `max` at most. */
export function toFront(list: readonly AttributeOption[], picked: AttributeOption | undefined, max: number) {
  if (!picked) return list;
  const others = list.filter(({ id }) => id !== picked.id);
  return [picked, ...others].slice(0, others.length < list.length ? list.length : max);
}
