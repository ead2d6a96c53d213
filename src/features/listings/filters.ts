import { goodsTypes } from '@/core/codes/goods';
import { makeFilter } from '@/erp/common/filter/makeFilter';
import { rangeFields } from '@/erp/common/filter/result';
import type { FilterDrawerConfigItem, FilterDrawerResult } from '@/erp/common/filter/types';

const options = (...names: [id: number, name: string][]) => names.map(([id, name]) => ({ id, name }));

const sections = (...prices: FilterDrawerConfigItem[]): FilterDrawerConfigItem[] => [
  {
    title: '商品类型',
    key: 'goods_type',
    options: options([goodsTypes.boughtIn, '回收'], [goodsTypes.consigned, '寄卖'], [goodsTypes.other, '其他']),
  },
  { title: '商品来源', key: 'source', options: options([1, '同行'], [2, '散客'], [0, '其他']) },
  { title: '类目', key: 'category_id', type: 'category' },
  { title: '品牌', key: 'brand_id', type: 'brand' },
  { title: '成色', key: 'degree', type: 'degree' },
  ...prices,
  { title: '同行价', key: 'peer_price', type: 'inputRange' },
  { title: '回收人员', key: 'staff_id', type: 'staff' },
];

/** The filter of the goods that are on the market. */
export const GoodsFilter4 = makeFilter(sections());

/** The filter of the goods that can still go there. */
export const GoodsFilter = makeFilter(sections({ title: '零售价', key: 'retail_price', type: 'inputRange' }), {
  staffTitle: '选择回收人员',
});

/** What `GoodsFilter4` says, as request fields. */
export const listingFields = ({ peer_price, ...others }: FilterDrawerResult) => ({
  ...others,
  ...rangeFields(peer_price, 'min_price', 'max_price'),
  price_type: 'peer_price' as const,
});
