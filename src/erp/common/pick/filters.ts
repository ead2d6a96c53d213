/*
 * Builds the filters of the goods and customer pickers from lists of sections, each pairing a
 * title and a key with fixed options or with a named type.
 */
import { goodsTypeOptions, sourceOptions } from '../codes/erpGoodsConstants';
import { makeFilter } from '../filter/makeFilter';
import type { FilterConfig } from '../filter/types';

/**
 * Leaves out the goods type, so that a list whose type is already fixed can't offer another one.
 */
const goodsSections: FilterConfig = [
  { title: '商品来源', key: 'source', options: sourceOptions },
  { title: '类目', key: 'category_id', type: 'category' },
  { title: '品牌', key: 'brand_id', type: 'brand' },
  { title: '成色', key: 'degree', type: 'degree' },
];

/** For goods of one type. */
export const GoodsFilter5 = makeFilter(goodsSections);

/**
 * The same sections with the type in front, for lists that hold goods of several types.
 */
export const GoodsFilter2 = makeFilter([
  { title: '商品类型', key: 'goods_type', options: goodsTypeOptions },
  ...goodsSections,
]);

/**
 * The type ids are those that CustomerType names; 0, 未知, is not on offer. A birthday_number of 30
 * covers a span: a birthday 20 days ahead is found, one 40 days ahead is not.
 */
export const CustomerFilter = makeFilter([
  {
    title: '客户类型',
    key: 'type',
    options: [
      { id: 3, name: '会员' },
      { id: 1, name: '同行' },
      { id: 2, name: '散客' },
    ],
  },
  {
    title: '客户性别',
    key: 'gender',
    options: [
      { id: 1, name: '男' },
      { id: 2, name: '女' },
    ],
  },
  {
    title: '生日',
    key: 'birthday_number',
    options: [
      { id: 0, name: '今天' },
      { id: 1, name: '明天' },
      { id: 2, name: '2天后生日' },
      { id: 3, name: '3天后生日' },
      { id: 30, name: '30天内生日' },
    ],
  },
]);
