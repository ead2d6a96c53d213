/*
 * Holds the sections of the filter panel in one state and fills two of them from requests. A tap
 * goes through `afterTap`; when it changes the chosen category, the brands are asked for again.
 */
import { useState } from 'react';
import { brandName, getBrandListAction } from '@/core/api';
import { GoodClassArray } from '@/core/grades';
import { useRecord } from '@/ui/page/useRecord';
import { getTradeCategory } from '../api';
import { afterTap, withMore } from './GoodsFilterView';
import type { FilterItem, FilterSection } from './types';

const start: FilterSection[] = [
  { name: '选择品类', key: 'category_id', all: true, list: [] },
  { name: '选择品牌', key: 'brand_id', all: false, list: [] },
  { name: '选择成色', key: 'degree', all: true, list: GoodClassArray },
];

/** The sections of the filter panel; the brands follow the chosen category. */
export function useFilterPanel() {
  const [data, setData] = useState(start);
  // Works on the latest sections, so answers arriving in either order keep each other's lists.
  const fill = (key: FilterSection['key'], list: FilterItem[]) =>
    setData((now) => now.map((section) => (section.key === key ? { ...section, list } : section)));
  // Reads the category by position, so that section must stay first in `start`.
  const category_id = data[0]?.list.find((item) => item.selected)?.id;

  useRecord({
    ask: () => getTradeCategory({}),
    isQuiet: true,
    onLoaded: (page) => fill('category_id', page.data ?? []),
  });
  useRecord({
    ask: () => getBrandListAction({ page: 1, per_page: 200, category_id }),
    of: [category_id],
    isQuiet: true,
    // New items carry no `selected`, so a brand chosen earlier is dropped. Six brands become seven
    // items, the last being 查看更多; five stay five.
    onLoaded: (page) =>
      fill('brand_id', withMore((page.data ?? []).map(({ id, ...brand }) => ({ id, name: brandName(brand) })))),
  });

  return {
    data,
    chooseItem: (section: FilterSection, item: FilterItem) => setData((now) => afterTap(now, section, item)),
    resetAction: setData,
  };
}
