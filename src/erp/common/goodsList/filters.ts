/*
 * Declares the filter drawers of the goods lists as arrays of sections, which `makeFilter` turns
 * into filters. Sections are shared constants, so a change to one reaches each drawer that uses
 * it. What the user picks is keyed by the sections' `key`, and `formatFilterData` then splits the
 * three price ranges into request fields of minimum and maximum; a further range section needs its
 * own line there.
 */
import { goodsTypes, recoverStatus } from '@/core/codes/goods';
import { categoryList } from '../codes/erpGoodsConstants';
import { makeFilter } from '../filter/makeFilter';
import { rangeFields } from '../filter/result';
import type { FilterDrawerConfigItem, FilterDrawerResult } from '../filter/types';

/**
 * Turns short pairs into option objects: `[1, '标品']` becomes `{ id: 1, name: '标品' }`. The result
 * has no `type`; `period` adds one.
 */
const chips = (title: string, key: string, ...options: [id: number | string, name: string][]) => ({
  title,
  key,
  options: options.map(([id, name]) => ({ id, name })),
});

/**
 * One choice of time fills two fields: 'in_stock_time' gives the keys `in_stock_time_start` and
 * `in_stock_time_end`. The pair must come after the spread, or the single key from `chips` would
 * win.
 */
const period = (title: string, field: string): FilterDrawerConfigItem => ({
  ...chips(
    title,
    field,
    ['yesterday', '昨天'],
    ['today', '今天'],
    ['sevenDays', '近七天'],
    ['thisWeek', '本周'],
    ['lastMonth', '上月'],
    ['month', '本月'],
  ),
  key: [`${field}_start`, `${field}_end`],
  type: 'select_time_list',
});

export const allCategories = { id: 0, name: '全部' };
export const categoryTabs = [allCategories, ...categoryList];

const stockType = chips('入库类型', 'in_stock_type', [1, '标品'], [2, '非标品']);
const source = chips('商品来源', 'source', [1, '同行'], [2, '散客'], [0, '其他']);
const category: FilterDrawerConfigItem = { title: '类目', key: 'category_id', type: 'category' };
const brand: FilterDrawerConfigItem = { title: '品牌', key: 'brand_id', type: 'brand' };
const degree: FilterDrawerConfigItem = { title: '成色', key: 'degree', type: 'degree' };
const bookedIn = period('回收时间', 'in_stock_time');
const prices: FilterDrawerConfigItem[] = [
  { title: '零售价', key: 'retail_price', type: 'inputRange' },
  { title: '同行价', key: 'peer_price', type: 'inputRange' },
];

/**
 * Leaves out pledged goods; `RecycleGoodsFilter` lists the types itself because it offers them.
 */
const type = chips(
  '商品类型',
  'goods_type',
  [goodsTypes.boughtIn, '回收'],
  [goodsTypes.consigned, '寄卖'],
  [goodsTypes.other, '其他'],
);
const paid = chips('打款状态', 'recover_status', [recoverStatus.unpaid, '未打款'], [recoverStatus.paid, '已打款']);

/** For the drawers of other areas; `{ ...source, key: 'goods_source' }` where a request names one differently. */
export const goodsSections = { stockType, type, source, category, brand, degree, prices, paid, period };

/**
 * Takes the category section as an argument because the sales drawer offers its own options,
 * starting with 全部, and the warehouse drawer the plain section.
 */
const stockSections = (categories: FilterDrawerConfigItem): FilterDrawerConfigItem[] => [
  stockType,
  type,
  source,
  categories,
  brand,
  bookedIn,
  degree,
  ...prices,
  { title: '商品位置', key: 'position_id', type: 'staff', staffTitle: '选择位置' },
  { title: '回收人员', key: 'staff_id', type: 'staff' },
  paid,
  chips('图片鉴定', 'is_photo_identification', [1, '是'], [0, '否']),
];

export const SalesGoodsFilter = makeFilter(stockSections({ ...category, options: categoryTabs }), {
  start: { category_id: allCategories },
});

/**
 * `SendOutGoodsFilter` is cut from this list by key, so a section added here shows up there too
 * unless it is excluded.
 */
const warehouseSections = [
  ...stockSections(category),
  chips('数据缺失', 'data_missing', [1, '品牌缺失'], [2, '同行价缺失'], [3, '两者缺一']),
];

export const WarehouseGoodsFilter = makeFilter(warehouseSections);

/** For goods that go to the chain, which takes single pieces only. */
export const SendOutGoodsFilter = makeFilter(
  warehouseSections.filter(({ key }) => key !== 'in_stock_type' && key !== 'position_id'),
);

/**
 * The only drawer with a range for `cost_price`, which is the pledge sum for these goods.
 */
export const PledgeGoodsFilter = makeFilter([
  stockType,
  { title: '质押价', key: 'cost_price', type: 'inputRange' },
  source,
  category,
  bookedIn,
  degree,
]);

export const RecycleGoodsFilter = makeFilter([
  chips(
    '商品类型',
    'goods_type',
    [goodsTypes.boughtIn, '回收'],
    [goodsTypes.consigned, '寄卖'],
    [goodsTypes.pledged, '质押'],
    [goodsTypes.other, '其他'],
  ),
  category,
  brand,
  period('删除时间', 'del_time'),
  { title: '删除人', key: 'deleted_by', type: 'staff' },
]);

export const BatchUpdateFilter = makeFilter([category, brand, degree, ...prices]);

/** A drawer's result as request fields: each price range becomes its two ends. */
export const formatFilterData = ({ retail_price, peer_price, cost_price, ...others }: FilterDrawerResult) =>
  ({
    ...others,
    ...rangeFields(retail_price, 'min_retail_price', 'max_retail_price'),
    ...rangeFields(peer_price, 'min_peer_price', 'max_peer_price'),
    ...rangeFields(cost_price, 'min_cost_price', 'max_cost_price'),
  }) as FilterDrawerResult;
