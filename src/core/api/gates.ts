import type { TradeInfo } from '@/store/reducer';
import type { PermissionItem, ShopInfo, StaffInfo } from '../account/session';
import { get } from '../request/endpoint';

/** What decides whether the user may see the goods of the peer market. */
export const checkTrade = get<object, TradeInfo>('api/v1/merchant-trade/check-access');
export const hasErpGoods = get<object, { is_self_shop: boolean; erp_shop_created: boolean }>(
  'api/v1/erp-shop/has-goods',
);

interface MyShop {
  id: number;
  name: string;
  avatar: string;
  /** The owner. */
  user_id: number;
  /** 1: the shop has an account that receives its money. */
  is_open_account: number;
  /** JSON text: which lines the shop's labels have. */
  printable_fields?: string;
  /** 1: buyers may remind the shop of unread chats by SMS. */
  is_open_sms?: number;
  phone?: string;
  /** A sale that isn't shipped after so many days is late. */
  delivery_timeout_days?: number;
  /** Only for staff: the asker's record and rights as they are now. */
  staff?: StaffInfo;
  staff_permission?: PermissionItem[];
}
export const getMyShopDetail = get<object, MyShop>('api/v1/users-shop/my-detail');

export interface MineInfo {
  id?: number;
  phone?: string;
  introduction?: string;
  point?: { avail_point?: number } | null;
  /** Cards for authentications, and for price estimates. */
  coupon_ident?: number;
  valuation_card_num?: number;
  role_list?: { role_name: string }[] | null;
  shop?: ShopInfo | null;
  avatar: string;
  nickname: string;
  province?: string;
  city?: string;
  area?: string;
  /** 1: has a paid membership. */
  is_member: number;
  /** For staff logins. */
  staff_info:
    | (Pick<StaffInfo, 'id' | 'avatar' | 'staff_name'> &
        Partial<Record<'shop_name' | 'province' | 'city' | 'area', string>> & { is_enable?: number | boolean })
    | null;
}
export const mineInfoAction = get<object, MineInfo>('api/v1/users/mine-info');
