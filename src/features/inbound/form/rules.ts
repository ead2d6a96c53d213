/*
 * Holds the rules of the goods form that work on plain values: checking a typed amount, clearing
 * fields, and turning a catalogue style into form values. The reset and prefill values are partial
 * form records. Laid over the form data, a key they leave out keeps its old value, while a key set
 * to null or '' clears it, so leaving out and clearing are not interchangeable here.
 */
import { pickBy } from 'es-toolkit/object/pickBy';
import type { CatalogueEntry, PlatformItem } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { stockTypes } from '@/core/codes/goods';
import { isOneOf } from '@/core/codes/isOneOf';
import { cleanYuan } from '@/core/format/price';
import { generateUniqueId } from '@/core/format/text';
import type { GoodsPicture, StorageData } from '../types';

export const standardStock = { id: stockTypes.standard, name: '标品' };
export const uniqueStock = { id: stockTypes.unique, name: '非标品' };
export const noStandardConsignment = '标品不支持寄卖，请修改入库类型';

/** The record without its empty fields; 0 and false are no empty ones. */
export const removeEmptyValues = <T extends object>(record: T) =>
  pickBy(record, (value) => value != null && value !== '' && !(Array.isArray(value) && value.length === 0)) as T;

/** The amount that was typed, false when it is below `min` or above `max`. */
export function inputValidation(text: string, min: number, max: number): string | false {
  // Number('') is 0, so with a `min` of 0 an empty text passes and comes back as ''. That is falsy
  // as well: compare the result with false to tell a refusal from an empty field. A leading dot
  // gets its zero, so '.5' becomes '0.5'.
  const amount = cleanYuan(text).replace(/^\./, '0.');
  return Number(amount) >= min && Number(amount) <= max && amount;
}

export const toPictures = (urls: string[]): GoodsPicture[] => urls.map((img) => ({ img, key: generateUniqueId() }));

/**
 * Both records below spread this one, so a key added here is cleared by a change of category and
 * by taking back a prefill.
 */
const noEntries = {
  brand: null,
  child_category: null,
  p_series: null,
  series: null,
  material_classification: null,
  color_classification: null,
  size_classification: null,
};

/** Another category, without what belonged to the last one. */
export const resetData = (category_id: number): StorageData => ({
  ...noEntries,
  category_id,
  parts: null,
  watch_movement: '',
  watch_shell_material: '',
  watch_belt_material: '',
  watch_dial_color: '',
  watch_dial_diameter: '',
  watch_dial_shape: '',
  size: '',
  jewelry_material: '',
});

/** Takes back what a recognised style has filled in, but for the title. */
export const noPrefill: StorageData = {
  ...noEntries,
  watch_dial_color: '',
  watch_shell_material: '',
  jewelry_material: '',
};

/** Photos are recognised in these categories only. */
export const isAiSearch = (category_id?: number) =>
  isOneOf(Number(category_id), [categoryIds.bags, categoryIds.watches, categoryIds.jewellery, categoryIds.shoes]);

/**
 * An id that is missing or 0 counts as no entry. Just id and name are taken over, so other
 * properties of the record stay out of the form.
 */
export const entryOf = (record?: Partial<CatalogueEntry> | null) =>
  record?.id ? { id: record.id, name: record.name } : null;

/** What a style of the catalogue fills in. */
export function prefillOf(item: PlatformItem, { erp_brand }: StorageData): StorageData {
  // The later spread wins where the item and its extensions share a property; an extension that is
  // null or undefined adds nothing.
  const facts = {
    ...item,
    ...item.platform_item_watch_ext,
    ...item.platform_item_jewelry_ext,
    ...item.platform_item_footwear,
  };
  const brand = entryOf(item.brand);
  const { p_series } = item;
  // The trim removes the space left over when one of the two names is missing.
  const series = {
    p_series: p_series?.id
      ? { id: p_series.id, name: `${p_series.name ?? ''} ${p_series.other_name ?? ''}`.trim() }
      : null,
    series: entryOf(item.series),
  };
  // Spreading null or false adds no keys. A style without a brand therefore leaves the series and
  // the erp_brand of such a form untouched, while one with a brand sets its series and clears
  // erp_brand.
  return {
    ai_goods_id: item.id,
    goods_title: item.title ?? '',
    watch_dial_color: facts.watch_dial_color ?? '',
    watch_shell_material: facts.watch_shell_material ?? '',
    watch_belt_material: facts.watch_belt_material ?? '',
    jewelry_material: facts.jewelry_material ?? '',
    watch_dial_shape: facts.watch_dial_shape || null,
    watch_movement: facts.watch_movement || null,
    watch_dial_diameter: facts.watch_dial_diameter || null,
    size: facts.size || facts.general_size || null,
    brand,
    child_category: entryOf(item.child_category),
    material_classification: entryOf(item.material_classification),
    color_classification: entryOf(item.color_classification),
    size_classification: entryOf(item.size_classification),
    ...((brand || !erp_brand) && series),
    ...(brand && { erp_brand: null }),
  };
}
