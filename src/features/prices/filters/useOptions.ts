/*
 * Turns a filter and the selection into requests: one for the filter's options, one for the number
 * of styles found. Both go through `useRecord`, whose `of` lists what the answer depends on, so a
 * value the request uses must be listed there as well.
 */
import { getColorList, getSeriesListTrade } from '@/core/api';
import type { Page, Reply } from '@/core/request/endpoint';
import { getCheckBrand } from '@/features/inbound/api';
import { useRecord } from '@/ui/page/useRecord';
import {
  getAiCategories,
  getCheckCategory,
  getCheckMaterial,
  getCheckPriceListNew,
  getJewelryOptions,
  type JewelryAttribute,
} from '../api';
import type { AttributeOption } from '../types';
import { type FilterName, filters, getSearchData, idOf, type PriceFilterSelection } from './selection';

/** The options of a filter under what is chosen above it; a late answer for an earlier choice is dropped. */
export function useOptions(name: FilterName, selection: PriceFilterSelection, seriesCount = 1000) {
  const { options, key } = filters[name];
  const category_id = (name !== 'category' && idOf(selection, 'category')) || 0;
  // Left undefined for the other filters, so that a change of brand does not alter what their
  // options depend on.
  const brand_id = name === 'series' || name === 'style' ? idOf(selection, 'brand') : undefined;
  const pid = (name === 'style' && idOf(selection, 'series')) || 0;
  const all = { page: 1, per_page: 1000 };
  // These are functions, so building the table sends nothing; just the chosen one is handed to
  // `useRecord`.
  const sources: Partial<Record<FilterName, () => Promise<Reply<Page<AttributeOption>>>>> = {
    category: () => getCheckCategory(all),
    childCategory: () => getAiCategories({ ...all, parent_id: category_id }),
    brand: () => getCheckBrand({ page: 1, per_page: 999, category_id, weighted_type: 1 }),
    series: () => getSeriesListTrade({ page: 1, per_page: seriesCount, category_id, brand_id, pid }),
    style: () => getSeriesListTrade({ ...all, category_id, brand_id, pid }),
    material: () => getCheckMaterial({ ...all, category_id }),
    color: () => getColorList({ ...all, category_id }),
  };
  // A filter with a fixed list asks nothing and shows that list as its blank value. One without a
  // source here asks for a jewellery attribute by its `key`.
  return useRecord({
    ask: options ? undefined : (sources[name] ?? (() => getJewelryOptions({ attribute: key as JewelryAttribute }))),
    of: [name, category_id, brand_id, pid],
    read: (page): readonly AttributeOption[] | undefined => page.data,
    blank: options ?? [],
  });
}

/** The title of a panel's main button: it says how many styles the selection would find. */
export function useConfirmTitle(selection: PriceFilterSelection, isOpen = true) {
  const params = getSearchData(selection);
  // One row per page is enough, because just the total is read.
  const total = useRecord({
    ask: isOpen ? () => getCheckPriceListNew({ page: 1, per_page: 1, platform: 1, ...params }) : undefined,
    of: [params],
    isQuiet: true,
  }).data?.total;
  // A total of 0 is shown as a count; the plain title is for a total not known yet.
  return total === undefined ? '确定' : `确定（${total}款）`;
}
