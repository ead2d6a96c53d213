import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { brandName, getBrandListAction, getSeriesListTrade } from '@/core/api';
import { GoodClassArray } from '@/core/constants';
import { dataOf } from '@/core/request/outcome';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { erpBrandAllList, getStockList } from '../api';
import { categoryList } from '../codes/erpGoodsConstants';
import { requestShopAppList, requestStaffSelectList } from './api';
import type { FilterConfig, FilterOption, FilterSelection } from './types';

export interface FilterListsOptions {
  config: FilterConfig;
  selected: FilterSelection;
  setSelected: (partial: FilterSelection) => void;
  /** Loads the sub-shops and their staff. */
  boolShopList?: boolean;
  /** Takes the brands from the platform's catalogue, not from the shop. */
  noErpBrand?: boolean;
}

type Id = number | string;

/**
 * Clears a choice that depends on another one, as a series does on its brand, whenever that one changes. If both change
 * at once, as for a filter that is set from outside, they stay.
 */
function useFollow(choice: Id | null | undefined, hanging: unknown, clear: () => void) {
  const last = useRef({ choice, hanging });
  const run = useEffectEvent(clear);
  useEffect(() => {
    if (last.current.choice !== choice && last.current.hanging === hanging) run();
    last.current = { choice, hanging };
  }, [choice, hanging]);
}

/**
 * The options that belong to `key`, none without one, undefined while they are on their way. What got no answer is asked
 * again when the line is back.
 */
function useOptions(key: Id | null | undefined, load: (key: Id) => Promise<FilterOption[] | undefined>) {
  const ask = async (wanted: Id) => {
    const data = await load(wanted);
    return data && { code: 0, data };
  };
  const record = useRecord({ ask: key ? () => ask(key) : undefined, of: [key], isQuiet: true });
  return isSettled(record) ? (record.data ?? []) : undefined;
}

async function shopBrands(c_id: Id) {
  const brands = await dataOf(erpBrandAllList({ c_id }));
  return brands?.map(({ brand_id, erp_brand_id, ...brand }) => ({
    id: `${brand_id}-erp-${erp_brand_id}`,
    name: brandName(brand),
    brand_id,
    erp_brand_id,
    type: erp_brand_id ? 'erp_brand' : '',
  }));
}

async function platformBrands(category_id: Id) {
  const brands = await dataOf(
    getBrandListAction({ per_page: 500, page: 1, category_id, weighted_type: 2, sort: 'desc' }),
  );
  return brands?.data?.map(({ id, ...brand }) => ({ id, brand_id: id, name: brandName(brand) }));
}

const warehouses = async () => (await dataOf(getStockList({ page: 1, per_page: 100, is_all: 1 })))?.data;

async function subShops() {
  const shops = await dataOf(requestShopAppList());
  return shops && [{ name: '全部' }, ...shops.map(({ id, shop_name }) => ({ id, name: shop_name }))];
}

async function shopStaff(shop: Id) {
  const staff = await dataOf(requestStaffSelectList(shop === 'all' ? {} : { sub_shop_id: Number(shop) }));
  return staff?.map(({ id, staff_name }) => ({ id, name: staff_name }));
}

/** The option lists that the drawer has itself, by type of section. */
export function useFilterLists({ config, selected, setSelected, boolShopList, noErpBrand }: FilterListsOptions) {
  const held = (key: string) => selected[key] as FilterOption | null | undefined;

  const category_id = held('category_id')?.id;
  useFollow(category_id, selected.brand_id, () => setSelected({ brand_id: null, erp_brand_id: null }));
  const hasOwnBrands = config.some((item) => item?.type === 'brand' && item.options);
  const brand = useOptions(hasOwnBrands ? null : category_id, noErpBrand ? platformBrands : shopBrands);

  const chosenBrand = held('brand_id');
  useFollow(chosenBrand?.id, selected.series_id, () => setSelected({ series_id: null }));
  // A brand that the shop has added itself has no series. Others have some in each of their categories.
  const brand_id = chosenBrand?.erp_brand_id ? null : chosenBrand?.brand_id;
  const hasSeries = brand_id && config.some((item) => item?.type === 'series');
  const series = useOptions(hasSeries ? `${category_id}-${brand_id}` : null, async () => {
    const all = await dataOf(getSeriesListTrade({ page: 1, per_page: 9999, category_id, brand_id, pid: 0 }));
    return all?.data;
  });

  const subShop = held('sub_shop_id');
  const shop = subShop && (subShop.id ?? 'all');
  useFollow(shop, selected.staff_id, () => boolShopList && setSelected({ staff_id: null }));
  // The shop whose staff are offered. If the choice of the shop is taken back, those of the last one stay.
  const [staffShop, setStaffShop] = useState<Id>('all');
  if (shop && shop !== staffShop) setStaffShop(shop);
  const shopList = useOptions(boolShopList ? 'all' : null, subShops);
  const shopStaffList = useOptions(boolShopList ? staffShop : null, shopStaff);

  const hasWarehouses = config.some((item) => item?.type === 'warehouse');
  const warehouse = useOptions(hasWarehouses ? 'all' : null, warehouses);

  return { category: categoryList, degree: GoodClassArray, brand, series, shopList, shopStaffList, warehouse };
}
