import { categoryIds } from '@/core/codes/categories';
import { fenToYuan, formatPriceNew } from '@/core/format/price';
import type { AiRecognitionResult, PlatformItem } from '../types';

const scoreOf = (style: PlatformItem) => style.ai_score ?? 0;

/** Recognised and similar styles, each once with its later record, the likeliest first. */
export function candidatesOf({ items, similarPlatformItem }: AiRecognitionResult = {}) {
  const byId = new Map([...(items ?? []), ...(similarPlatformItem ?? [])].map((style) => [style.id, style]));
  return [...byId.values()].sort((one, other) => scoreOf(other) - scoreOf(one));
}

/** Whether the picture shows one thing, and one style is far ahead for it. */
export const isClear = ([best, second]: PlatformItem[], things: number) =>
  things <= 1 && best !== undefined && (!second || scoreOf(best) - scoreOf(second) > 0.1);

/** How much longer the search is shown after an answer that took `took` milliseconds. */
export const restOfWait = (took: number) => Math.max(0, 2 - Math.floor(took / 1000)) * 1000;

/** The prices of the last 90 days; the best match shows none that begin at 0. */
export function rangeText({ average_market_price: market }: PlatformItem, isBest: boolean) {
  const low = market?.min_average_market_price_month ?? 0;
  const high = market?.max_average_market_price_month ?? low;
  if (!market?.average_market_price || (isBest && !low)) return '--';
  return (high === low ? [low] : [low, high]).map((fen) => `¥${formatPriceNew(fenToYuan(fen))}`).join(' - ');
}

export const bagSizeText = ({ category_id, official_size_subtable: size }: PlatformItem) =>
  category_id === categoryIds.bags && size?.length
    ? `尺寸 ${size.name ?? ''} ${size.length}*${size.height ?? 0}CM`
    : '';

/** What was recognised, as filters of the style search; the candidates know the names. */
export function filtersOf(query: AiRecognitionResult['similarQuery'], candidates: PlatformItem[]) {
  type Field = 'brand' | 'p_series' | 'series' | 'child_category' | 'material_classification' | 'color_classification';
  const entry = (field: Field) => {
    const id = query?.[`${field}_id`];
    return id ? { id, name: candidates.find((style) => style[field]?.id === id)?.[field]?.name ?? '' } : null;
  };
  return {
    brand: entry('brand'),
    p_series: entry('p_series'),
    series: entry('series'),
    child_category: entry('child_category'),
    material: entry('material_classification'),
    color: entry('color_classification'),
  };
}
