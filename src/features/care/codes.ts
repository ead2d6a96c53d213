import { categoryIds } from '@/core/codes/categories';
import { backZipImage } from '@/core/media/backZipImage';
import type { PaidOrder } from '@/ui/pay/earlierPayments';
import type { Courier } from './types';

/** `status` of a care order, as it runs through them. */
export const careStatus = {
  unpaid: 2,
  toHandOver: 3,
  onItsWay: 4,
  /** For the workshop, which says what is due in the end. */
  received: 5,
  balanceDue: 6,
  inCare: 0,
  toSendBack: 7,
  sentBack: 8,
  completed: 1,
  closed: 9,
} as const;
export const statusOrder = Object.values(careStatus);

/** An order is paid twice: when it is made, and what is due in the end. */
export const isUnpaid = (status?: number) => status === careStatus.unpaid || status === careStatus.balanceDue;

export const ORDER_STATUS: Record<number, string> = {
  [careStatus.unpaid]: '待支付',
  [careStatus.toHandOver]: '待发货',
  [careStatus.onItsWay]: '待签收',
  [careStatus.received]: '待养护确认',
  [careStatus.balanceDue]: '待付尾款',
  [careStatus.inCare]: '养护中',
  [careStatus.toSendBack]: '待回寄',
  [careStatus.sentBack]: '已回寄',
  [careStatus.completed]: '已完成',
  [careStatus.closed]: '已关闭',
};

export const paidOrder = ({ id, status }: { id: number; status: number }): PaidOrder => ({ kind: 'care', id, status });

/** `order_type`: with projects chosen in the app, or booked with photos only. */
export const careTypes = { chosen: 1, booked: 2 } as const;

export const ORDER_TYPE: Record<number, string> = {
  [careTypes.chosen]: '自选下单',
  [careTypes.booked]: '预约下单',
};

/** `pay_type` of a care order; the recharge of its balance counts its ways differently. */
export const carePayTypes = { balance: 5, alipay: 6, wechat: 7 } as const;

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
