import { categoryIds } from '@/core/codes/categories';
import { backZipImage } from '@/core/media/backZipImage';
import type { Courier } from './types';

export const ORDER_STATUS: Record<number, string> = {
  2: '待支付',
  3: '待发货',
  4: '待签收',
  5: '待养护确认',
  6: '待付尾款',
  0: '养护中',
  7: '待回寄',
  8: '已回寄',
  1: '已完成',
  9: '已关闭',
};

/** As an order runs through them. */
export const statusOrder = [2, 3, 4, 5, 6, 0, 7, 8, 1, 9];

export const ORDER_STATUS_COLOR: Record<number, string> = {
  ...Object.fromEntries(statusOrder.map((status) => [status, '#FF8547'])),
  0: '#028BFE',
  7: '#16BF6D',
  1: '#858B9C',
  9: '#858B9C',
};

export const ORDER_TYPE: Record<number, string> = { 1: '自选下单', 2: '预约下单' };

export const EXPRESS_STATE: Record<number, string> = {
  0: '在途',
  1: '揽收',
  2: '疑难',
  3: '已签收',
  4: '退签',
  5: '派件',
  8: '清关',
  14: '拒签',
};

/** By `express_type`. */
export const courierNames = ['顺丰速运', '京东快递'] as const;

/** The order doesn't say who carries a return parcel. */
export const courierOfNumber = (number = ''): Courier => (number.toUpperCase().startsWith('SF') ? 'shunfeng' : 'jd');

/** A brand with a tab of its own; to the server its goods are bags. */
export const ownBrand = 259;

export const categories = [
  { category_id: categoryIds.bags, category_name: '箱包' },
  { category_id: categoryIds.watches, category_name: '腕表' },
  { category_id: categoryIds.jewellery, category_name: '首饰' },
  { category_id: categoryIds.shoes, category_name: '鞋靴' },
  { category_id: ownBrand, category_name: '高定皮具' },
];

export const categoryName = (id: number) => categories.find(({ category_id }) => category_id === id)?.category_name;

export const largePhoto = (url: string) => backZipImage(url, 4);
