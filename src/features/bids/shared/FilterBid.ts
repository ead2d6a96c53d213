/*
 * Describes the drawer that narrows the bid lists by order time, category and brand, and has
 * `makeFilter` build the component from it.
 */
import { makeFilter } from '@/erp/common/filter/makeFilter';
import type { FilterDrawerConfigItem } from '@/erp/common/filter/types';

/**
 * One choice fills two request fields, the start and the end.
 */
export const orderTime: FilterDrawerConfigItem = {
  title: '下单时间',
  key: ['lock_start_time', 'lock_end_time'],
  type: 'select_time_list',
  options: [
    { id: 'today', name: '当日内' },
    { id: 'threeDays', name: '近3天' },
    { id: 'sevenDays', name: '近7天' },
  ],
};

export const FilterBid = makeFilter(
  [
    orderTime,
    { title: '类目', key: 'category_id', type: 'category' },
    { title: '品牌', key: 'brand_id', type: 'brand' },
  ],
  { noErpBrand: true },
);
