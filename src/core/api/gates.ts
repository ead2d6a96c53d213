import type { TradeInfo } from '@/store/reducer';
import { get } from '../endpoint';

/** What decides whether a user may see the goods of the peer market. */
export const checkTrade = get<object, TradeInfo>('api/v1/merchant-trade/check-access');
export const hasErpGoods = get<object, { is_self_shop: boolean; erp_shop_created: boolean }>(
  'api/v1/erp-shop/has-goods',
);

export interface MyShop {
  id: number;
  name: string;
  /** The owner. */
  user_id: number;
  /** 1: a receiving account is bound. */
  is_open_account: number;
}
export const getMyShopDetail = get<object, MyShop>('api/v1/users-shop/my-detail');
export const mineInfoAction = get<object, { province?: string; city?: string; area?: string }>(
  'api/v1/users/mine-info',
);
