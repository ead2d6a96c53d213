import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { PayBody } from '@/ui/pay/makePayment';
import type {
  BatchFields,
  PriceSetting,
  TaskFilter,
  XianYuAutoSyncSetting,
  XianYuServiceConfig,
  XianYuShop,
  XianYuSyncItem,
  XianYuSyncTask,
} from './types';

/** The accounts on the marketplace that the shop has bound. */
export const requestXianYuShopList = get<object, XianYuShop[]>('api/v1/xianyu/shop-list');
export const requestXianYuGetAppid = get<object, XianYuServiceConfig>('api/v1/xianyu/appid');
export const requestXianYuSetSalesperson = post<{ authorize_id: number; staff_id: number }>(
  'api/v1/xianyu/salesperson',
);

/** 0: the coupon that comes with a first membership is still to be had. */
export const requestXianYuCouponStatus = get<object, { is_get_xy_coupon?: number }>('api/v1/xianyu/coupon-status');
/** Without a `payment`, or with an empty one, there is nothing to pay. */
export const requestXianYuCreateOrder = post<
  { authorize_id: number; pay_type: number; coupon_id?: number },
  { payment?: { body?: PayBody } }
>('api/v1/xianyu/create-order');

export const requestXianYuAutoSyncDetail = get<{ authorize_id: number }, XianYuAutoSyncSetting>(
  'api/v1/xianyu/auto-sync/detail',
);
/** How many goods a rule selects. */
export const requestXianYuAutoSyncGc = post<XianYuAutoSyncSetting, { count: number }>(
  'api/v1/xianyu/auto-sync/goods-count',
);
export const requestXianYuAutoSyncSetting = post<XianYuAutoSyncSetting>('api/v1/xianyu/auto-sync/setting');

/** The rule stays stored, and what it has listed stays listed. */
export const requestXianYuAutoSyncCancel = post<{ authorize_id: number }>('api/v1/xianyu/auto-sync/cancel');
export const requestXianYuSyncGoods = post<PriceSetting & BatchFields>('api/v1/xianyu/goods/sync');
export const requestXianYuUpdatePrice = post<PriceSetting & BatchFields>('api/v1/xianyu/goods/update-price');
export const requestXianYuDeleteGoods = post<BatchFields>('api/v1/xianyu/goods/delete');

export const requestXianYuOperationList = get<Paging & TaskFilter, Page<XianYuSyncTask>>(
  'api/v1/xianyu/operation/list',
);
export const requestXianYuOperationDetail = get<{ id: number }, XianYuSyncTask>('api/v1/xianyu/operation/detail');
export const requestXianYuOperationDetailList = get<Paging & { id: number }, Page<XianYuSyncItem>>(
  'api/v1/xianyu/operation/detail-list',
);
