import type { FilterConfig, FilterDrawerResult, FilterHeld, FilterOption, FilterSelection, FilterValue } from './types';

const keysOf = (config: FilterConfig, type: string) =>
  config.flatMap((item) => (item?.type === type ? [String(item.key)] : []));

const isRange = (held?: FilterHeld): held is [string, string] => Array.isArray(held) && typeof held[0] === 'string';

/** The amounts that were typed the wrong way round, in their order. */
export function turnedRanges(config: FilterConfig, selected: FilterSelection): FilterSelection {
  const turned = keysOf(config, 'inputRange').flatMap((key): [string, FilterHeld][] => {
    const held = selected[key];
    if (!isRange(held)) return [];
    const [min, max] = held;
    return min && max && Number(min) > Number(max) ? [[key, [max, min]]] : [];
  });
  return Object.fromEntries(turned);
}

const toFen = (yuan: string) => (yuan ? Number(yuan) * 100 : '');

function fieldOf(held: Exclude<FilterHeld, null>): FilterValue {
  if (typeof held === 'string') return held;
  if (isRange(held)) return [toFen(held[0]), toFen(held[1])];
  if (Array.isArray(held)) return (held as FilterOption[]).map(({ id }) => id).join();
  return held.id ?? null;
}

/** The choices as request fields; a brand fills one of two, as the catalogue's or the shop's own. */
export function toResult(config: FilterConfig, selected: FilterSelection): FilterDrawerResult {
  const brandKeys = keysOf(config, 'brand');
  const result: FilterDrawerResult = {};
  for (const [key, held] of Object.entries(selected)) {
    if (!held) continue;
    if (brandKeys.includes(key)) {
      const { brand_id, erp_brand_id } = held as FilterOption;
      Object.assign(result, { [key]: erp_brand_id ? null : brand_id, erp_brand_id: erp_brand_id || null });
    } else {
      result[key] = fieldOf(held);
    }
  }
  return result;
}

const bound = (value: number | '') => (value === '' ? null : value);

/** The two ends of an amount section as request fields; an empty end is null, and without a choice there are none. */
export const rangeFields = (range: FilterValue | undefined, minKey: string, maxKey: string) =>
  Array.isArray(range) ? { [minKey]: bound(range[0]), [maxKey]: bound(range[1]) } : {};
