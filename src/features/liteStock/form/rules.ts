/*
 * Defines the goods form and its rules, apart from any screen. A form starts from `blankForm` or,
 * for a stored item, from `formOf`; the screens then change it by patches, among them those of
 * `recognised` and `unrecognised`. Before sending, `lackOf` must find nothing, and `fieldsOf` then
 * turns the form into the request. The key lists below feed the types as well as the conversions,
 * so a key added to a list reaches both.
 */
import { pickBy } from 'es-toolkit/object/pickBy';
import type { CatalogueEntry, PlatformItem } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import type { ListingStart } from '@/core/codes/goods';
import { isOneOf } from '@/core/codes/isOneOf';
import { formatDateTime } from '@/core/format/date';
import { type Amount, isHiddenPrice, yuanToFen } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import type { TradeGoodsItem } from '@/features/market/types';
import { type ServiceKind, serviceOf } from '../listing/service';
import type { StockGoodsFields } from '../types';

/** Recognition knows these categories, and their goods have a series. */
export const isCatalogued = (category?: CatalogueEntry) =>
  isOneOf(category?.id ?? 0, [categoryIds.bags, categoryIds.watches, categoryIds.jewellery]);

/**
 * The names double as form keys and, with `_id` appended, as request fields, so renaming one
 * changes what is sent.
 */
export const classifications = ['material_classification', 'color_classification', 'size_classification'] as const;
export type Classification = (typeof classifications)[number];
const entries = ['category', 'brand', 'p_series', 'series', ...classifications] as const;

const watchTexts = [
  'watch_movement',
  'watch_dial_shape',
  'watch_dial_diameter',
  'watch_dial_color',
  'watch_shell_material',
  'watch_belt_material',
] as const;
/**
 * Kept apart from the other texts because they convert between fen outside and yuan inside the
 * form.
 */
const prices = ['peer_price', 'cost_price', 'retail_price'] as const;
const plainTexts = ['goods_title', 'word_description', 'cargo_number', 'in_stock_time', 'remark'] as const;
const texts = [...plainTexts, ...watchTexts, 'jewelry_material'] as const;
export type TextKey = (typeof texts)[number] | (typeof prices)[number];

/** Prices are texts in yuan; `p_series` is the series, `series` the style. */
export interface GoodsForm extends Partial<Record<(typeof entries)[number], CatalogueEntry>>, Record<TextKey, string> {
  id?: number;
  shop_id?: number;
  goods_id?: number;
  degree?: number;
  service: ServiceKind;
  /**
   * The first picture is the main one and the rest are detail pictures; `formOf` and `fieldsOf`
   * both rely on this order.
   */
  picList: string[];
}

/**
 * The cast restores the key type, which `Object.fromEntries` widens to string.
 */
const keyed = <K extends string, V>(keys: readonly K[], value: (key: K) => V) =>
  Object.fromEntries(keys.map((key) => [key, value(key)])) as Record<K, V>;

/**
 * `in_stock_time` has to follow the spread, which has already set it to an empty text.
 */
export const blankForm = (category?: CatalogueEntry): GoodsForm => ({
  ...keyed([...texts, ...prices], () => ''),
  in_stock_time: formatDateTime(Date.now()),
  service: 0,
  picList: [],
  category,
});

/**
 * 12345 fen becomes '123.45'. Zero, hidden and non-numeric prices become an empty text, which
 * `lackOf` can then report for the peer price.
 */
const yuanOrEmpty = (fen: Amount) => (isHiddenPrice(fen) || !Number(fen) ? '' : String(Number(fen) / 100));

export function formOf(detail: TradeGoodsItem): GoodsForm {
  // `detail` is spread last, so its own value wins where `extAttrib` has the same key.
  const goods = { ...detail.extAttrib, ...detail };
  return {
    ...keyed(texts, (key) => goods[key] ?? ''),
    ...keyed(prices, (key) => yuanOrEmpty(goods[key])),
    ...keyed(entries, (key) => {
      // For `brand` this reads `brand_id` and `brand_name`. A missing or zero id gives no entry at
      // all, even if a name is present.
      const id = goods[`${key}_id`];
      return id ? { id, name: goods[`${key}_name`] ?? '' } : undefined;
    }),
    id: goods.id,
    shop_id: goods.shop?.id,
    goods_id: goods.platform_item?.id,
    degree: goods.degree,
    service: serviceOf(goods),
    picList: [...commaList(goods.front_pic).slice(0, 1), ...commaList(goods.image_description)],
  };
}

/** What no longer holds when the brand changes. */
export const belowBrand = keyed(['p_series', 'series', ...classifications] as const, () => undefined);

/**
 * Joins both names: 'A' with other name 'B' gives 'A B', and `trim` removes the space when one is
 * missing. A level without an id counts as absent.
 */
export const levelOf = (level?: (CatalogueEntry & { other_name?: string }) | null) =>
  level?.id ? { id: level.id, name: `${level.name ?? ''} ${level.other_name ?? ''}`.trim() } : undefined;

/**
 * An item without a brand name does not count as unknown.
 */
export const isUnknown = ({ brand }: PlatformItem) => Boolean(brand?.name?.includes('未知'));

/** What a recognised style fills in. */
export function recognised(form: GoodsForm, item: PlatformItem): Partial<GoodsForm> {
  // The keys are present with the value undefined on purpose: merged as a patch, they wipe the old
  // entries. Category and title are not in the patch and stay as they are.
  if (isUnknown(item)) return { ...belowBrand, brand: undefined, goods_id: item.id };
  // The first-class series stands in for a missing series, and the result in turn stands in for a
  // missing style, so `series` can equal `p_series`.
  const p_series = levelOf(item.p_series) ?? levelOf(item.first_class_series);
  return {
    ...keyed(['brand', ...classifications] as const, (key) => item[key] ?? undefined),
    category: item.category ?? form.category,
    goods_id: item.id,
    p_series,
    series: levelOf(item.series) ?? p_series,
    goods_title: form.goods_title || (item.title ?? ''),
  };
}

/** Takes back what a recognised style has filled in; a title of the user's own stays. */
export const unrecognised = ({ goods_title }: GoodsForm, item: PlatformItem): Partial<GoodsForm> => ({
  ...belowBrand,
  brand: undefined,
  goods_id: undefined,
  goods_title: goods_title === item.title ? '' : goods_title,
});

/** The first thing that keeps the form from being saved, after the name of its section. */
export function lackOf(form: GoodsForm) {
  // The order decides which message the user sees, since only the first falsy value is reported.
  // The trimmed texts make blanks count as missing.
  const checks = [
    [form.picList[0], '商品信息-请上传商品主图'],
    [form.goods_title.trim(), '商品信息-商品标题不能为空'],
    [form.category, '商品信息-请选择商品类目'],
    [form.brand, '商品信息-请选择商品品牌'],
    [form.degree, '商品信息-请选择商品成色'],
    [yuanToFen(form.peer_price), '价格信息-同行价不能为空'],
    [form.cargo_number.trim(), '仓储信息-商品货号不能为空'],
  ] as const;
  return checks.find(([value]) => !value)?.[1];
}

/** The request for a form that lacks nothing: only its category's attributes, and no empty field. */
export function fieldsOf(form: GoodsForm, status: ListingStart) {
  const category_id = form.category?.id;
  // Pictures a, b, c become `front_pic` 'a' and `image_description` 'b,c'. Values left from a
  // former category may still sit in the form, such as watch texts after a switch to bags; the
  // conditions below keep them out of the request.
  const fields = {
    ...keyed(plainTexts, (key) => form[key].trim()),
    ...keyed(prices, (key) => yuanToFen(form[key])),
    id: form.id,
    shop_id: form.shop_id,
    goods_id: form.goods_id,
    front_pic: form.picList[0],
    image_description: form.picList.slice(1).join(),
    category_id,
    brand_id: form.brand?.id,
    degree: form.degree,
    ...(isCatalogued(form.category) && { p_series_id: form.p_series?.id }),
    ...((category_id === categoryIds.bags || category_id === categoryIds.watches) && { series_id: form.series?.id }),
    ...(category_id === categoryIds.bags &&
      Object.fromEntries(classifications.map((key) => [`${key}_id`, form[key]?.id]))),
    ...(category_id === categoryIds.watches && keyed(watchTexts, (key) => form[key])),
    ...(category_id === categoryIds.jewellery && { jewelry_material: form.jewelry_material }),
  };
  // `status` is added after the filter, so it is sent whatever its value.
  return { ...pickBy(fields, Boolean), status } as StockGoodsFields;
}

export interface FormProps {
  form: GoodsForm;
  /**
   * A key set to undefined in the patch clears that field. Pass a function when the patch depends
   * on the form after an await, so that it works on the current state.
   */
  setForm: (patch: Partial<GoodsForm> | ((form: GoodsForm) => Partial<GoodsForm>)) => void;
}
