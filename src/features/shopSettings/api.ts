import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type {
  PhysicalStoreInfo,
  ShopCategory,
  ShopContact,
  ShopErpSettings,
  ShopProfile,
  ShopReview,
  ShopSetUp,
  ShopSwitches,
} from './types';

export type { ShopErpSettings } from './types';

export const erpShopInfo = get<object, ShopErpSettings>('api/v1/erp/shop/info');
/** Changes the fields that are sent, and no others. */
export const shopSetting =
  post<Partial<ShopSwitches & ShopContact & { delivery_timeout_days: number; printable_fields: string }>>(
    'api/v1/erp/shop/setting',
  );

/** The categories that a shop can name as its main ones. */
export const getShopCategory = get<Paging, Page<ShopCategory>>('api/v1/users-shop/category-list');

export const requestShopDetailNew = get<{ shop_id?: number | string }, ShopProfile>('api/v1/users-shop/profile');

interface ProfileFields
  extends Partial<Omit<ShopProfile, 'category' | 'physical_store' | 'user'>>,
    Omit<PhysicalStoreInfo, 'physical_name'> {
  /** Ids, as a list or by their positions. */
  category?: number[] | Record<number, number>;
  introduction?: string;
  /** 1: the shop gets its workbench. */
  is_register_erp?: 1;
}
/** Changes the fields that are sent, and no others. */
export const requestShopSaveNew = post<ProfileFields>('api/v1/users-shop/profile-save');

export const editShopDetail = post<{ name: string }>('api/v1/users-shop/rename');
export const setShop = post<Omit<ShopSetUp, 'category'> & { category: number[] }>('api/v1/users-shop/set-up');

/** Has the shop's poster drawn, with the name of the one who shares it. */
export const shareShop = post<{ shop_id: number; nickname: string; avatar: string }, { file_path: string }>(
  'api/v1/users-shop/poster',
);

/** `type`: 10 good ones, 30 bad ones, 0 all. */
export const requestShopEvaluateList = get<Paging & { shop_id?: number | string; type?: number }, Page<ShopReview>>(
  'api/v1/shop-evaluate/list',
);
/** The counts, by the `type` of the list. */
export const requestShopEvaluateCount = get<{ shop_id?: number | string }, Record<number, number>>(
  'api/v1/shop-evaluate/count',
);
export const requestShopEvaluateDelete = post<{ id: number }>('api/v1/shop-evaluate/delete');
