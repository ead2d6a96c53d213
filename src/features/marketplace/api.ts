import { get } from '@/core/request/endpoint';

export interface XianYuShop {
  authorize_id: number;
  shop_name: string;
}
/** The accounts on the marketplace that the shop has bound. */
export const requestXianYuShopList = get<object, XianYuShop[]>('api/v1/xianyu/shop-list');
