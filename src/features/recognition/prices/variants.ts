import { categoryIds } from '@/core/codes/categories';
import { sizeName } from '../shared/sizeName';
import type { PlatformItem, StyleVariants } from '../types';

/** The chosen value of each spec; one without a value lets all pass. */
export type SpecFilter = Record<string, string | undefined>;

export const getRows = (variants: StyleVariants | undefined, filter: SpecFilter) =>
  (variants?.data_list ?? []).filter(
    ({ item_detail, item_filter }) =>
      item_detail &&
      Object.entries(filter).every(([spec, key]) => key === undefined || String(item_filter?.[spec]) === key),
  );

/** What a candidate's card says under the name of its series. */
export function candidateLines(item: PlatformItem, categoryId?: number) {
  if (categoryId === categoryIds.watches) {
    const sides = [item.length, item.width].map((side) => Math.trunc(Number(side))).filter(Boolean);
    return [
      item.article_no || '暂无货号',
      item.platform_item_watch_ext?.watch_shell_material || '暂无材质',
      sides.length > 0 ? `${sides.join(' * ')}mm` : '暂无尺寸',
    ];
  }
  const ofBag = [
    item.official_material_subtable?.name ?? '',
    item.official_size_subtable?.tag_default ? '' : sizeName(item),
  ];
  return [item.series?.other_name || '-', ...(categoryId === categoryIds.bags ? ofBag : [])].filter(Boolean);
}

export function specValue(item: PlatformItem, spec: string) {
  if (spec === '材质') return item.official_material_subtable?.name || '--';
  if (spec !== '尺寸') return '--';
  return item.official_size_subtable?.tag_default ? '默认尺寸' : sizeName(item) || '--';
}
