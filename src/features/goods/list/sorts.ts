import type { GoodsSortCode } from '../types';

export interface SortGroup {
  title: string;
  sorts: GoodsSortCode[];
}

/** Each pair of titles sorts by one `sort_type`: downwards, then upwards. */
const group = (title: string, keyword: string, ...pairs: [sort_type: number, down: string, up: string][]) => ({
  title,
  sorts: pairs.flatMap(([sort_type, down, up]) => [
    { keyword, title: down, value: 2, sort_type },
    { keyword, title: up, value: 1, sort_type },
  ]),
});

const byArrival = group('入库排序', 'inbound_time', [1, '最新入库', '最早入库'], [4, '最新创建', '最早创建']);
const byPrice = group(
  '价格排序',
  'price_type',
  [2, '零售价从高到低', '零售价从低到高'],
  [3, '同行价从高到低', '同行价从低到高'],
);
const byTime = group(
  '入库排序',
  'inbound_time',
  [1, '最新入库', '最早入库'],
  [4, '最新创建', '最早创建'],
  [8, '最新更新', '最早更新'],
);

/** A list starts with the first sort of its first group. */
export const sortGroups = {
  stock: [byTime, byPrice],
  warehouse: [byArrival, byPrice],
  temporary: [byArrival],
  pledge: [byTime, group('价格排序', 'price_type', [5, '质押价从高到低', '质押价从低到高'])],
  recycle: [group('入库排序', 'inbound_time', [9, '最近删除', '最久删除'])],
} satisfies Record<string, SortGroup[]>;
