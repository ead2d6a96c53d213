/*
 * Sets up the filter drawers of the consignment lists from shared goods sections and a few of its
 * own. A section's `key` names the field of the result; `wholeDays` then widens the two chosen
 * days to full timestamps and leaves out an end that wasn't chosen.
 */
import { makeFilter } from '@/erp/common/filter/makeFilter';
import type { FilterDrawerConfigItem, FilterDrawerResult, FilterOption } from '@/erp/common/filter/types';
import { goodsSections } from '@/erp/common/goodsList/filters';

const { category, brand, period } = goodsSections;
const customers: FilterDrawerConfigItem = { title: '客户', key: 'shop_id', type: 'staff', staffTitle: '选择客户' };

export const DeliveryGoodsFilter = makeFilter([category, brand]);

/** `type` 1 for the desk's goods-in orders, 2 for its stock. */
export const OrderFilterSales = makeFilter<{ type: 1 | 2 }>(({ type }) =>
  type === 1
    ? [{ ...period('创建时间', 'time'), key: ['start_time', 'end_time'] }, customers]
    : [category, brand, customers],
);

/** From the start of the first day to the end of the last. */
export const wholeDays = ({ start_time, end_time, ...others }: FilterDrawerResult): FilterDrawerResult => ({
  ...others,
  ...(start_time && { start_time: `${start_time} 00:00:00` }),
  ...(end_time && { end_time: `${end_time} 23:59:59` }),
});

export const SalesCustomerFilterModal = makeFilter<{ staff?: FilterOption[] }>(({ staff }) => [
  { title: '绑定人', key: 'inner_staff_id', options: staff },
]);

/**
 * The ids are what is sent, and they skip 2, so an option's place in the list can't stand in for
 * its id.
 */
export const FilterSendToSale = makeFilter([
  {
    title: '寄卖传送商品状态',
    key: 'transfer_status',
    options: [
      { id: 1, name: '未售出' },
      { id: 3, name: '已售出' },
      { id: 4, name: '已结款' },
    ],
  },
]);
