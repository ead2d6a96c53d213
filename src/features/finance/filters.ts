/*
 * Builds the filter drawers of the finance lists from the shared goods sections, renaming keys
 * where a list expects other names. `withCopies` then repeats category and brand in the result
 * under their second names.
 */
import { makeFilter } from '@/erp/common/filter/makeFilter';
import type { FilterDrawerResult } from '@/erp/common/filter/types';
import { allCategories, categoryTabs, goodsSections } from '@/erp/common/goodsList/filters';

const { type, source, category, brand, degree, period } = goodsSections;
/**
 * A copy with another key, so the shared section stays as it is for other lists.
 */
const goodsSource = { ...source, key: 'goods_source' };
const catalogue = [category, brand, { ...degree, key: 'goods_degree' }];
/**
 * `as const` keeps `type` as the literal 'staff' instead of any string. The key is the same under
 * either title.
 */
const staff = (title: string) => ({ title, key: 'goods_sale_id', type: 'staff' }) as const;

export const MoneyFilter = makeFilter([type, goodsSource, ...catalogue, staff('售后人员')]);

/**
 * Drops consignment from the types by its displayed name, so renaming that option would bring it
 * back here.
 */
export const MoneyFilter3 = makeFilter([
  { ...type, options: type.options.filter(({ name }) => name !== '寄卖') },
  goodsSource,
  ...catalogue,
  staff('回收人员'),
]);

export const MoneyFilter4 = makeFilter([goodsSource, ...catalogue]);
/**
 * Uses the source under its original key, not `goods_source`.
 */
export const MoneyFilter2 = makeFilter([type, source, ...catalogue]);

/**
 * The period fills two keys, a start and an end, and the category starts at all.
 */
export const RecycleTransferFilter = makeFilter(
  [
    { ...category, options: categoryTabs },
    brand,
    { ...period('创建时间', 'time'), key: ['start_time', 'end_time'] },
    {
      title: '来源',
      key: 'recycle_status',
      options: [
        { id: 1, name: '已回收' },
        { id: 2, name: '未回收' },
      ],
    },
    { title: '渠道店铺', key: 'sub_shop_id', type: 'shopList' },
    { title: '创建人', key: 'staff_id', type: 'shopStaffList' },
  ],
  { start: { category_id: allCategories }, boolShopList: true },
);

/** The finance lists name category and brand twice. */
export const withCopies = (filter: FilterDrawerResult) => ({
  ...filter,
  goods_category_id: filter.category_id,
  goods_brand_id: filter.brand_id,
});
