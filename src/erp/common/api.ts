import { get, type Page, type Paging } from '@/core/endpoint';
import type { Amount } from '@/core/price';

/** Endpoints that the workbench's widgets and several of its areas call. */

export interface ErpBrand {
  brand_id: number | null;
  /** Set for a brand that the shop has added itself. */
  erp_brand_id: number | null;
  chinese_brand_name: string;
}
/** The brands that a shop can use for a category. */
export const erpBrandAllList = get<{ c_id: number | string }, ErpBrand[]>('api/v1/erp/brand/all-list');

export interface StaffRecord {
  id: number;
  staff_name: string;
  staff_phone: string;
  avatar: string;
  /** 1: the owner. */
  is_default: number;
}
export const getStaffList = get<Paging & { is_enable?: number; keyword?: string }, StaffRecord[]>(
  'api/v1/erp/staff/list',
);

export interface GoodsPosition {
  id: number;
  name: string;
}
export const goodsLocationList = get<Paging, GoodsPosition[]>('api/v1/erp/goods-location/list');

/** A shop that gives goods to the consignment desk. */
export interface DeskCustomer {
  id: number;
  customer_shop_id: number;
  name: string;
  phone: string;
  /** 1 male. */
  gender: number;
}
export const salesCustomerListApi = get<Paging, Page<DeskCustomer>>('api/v1/consignment-desk/customer-list');

/** A goods item as all areas of the workbench read it. Amounts are fen, or "-" where the viewer may not see them. */
export interface ErpGoodsRecord {
  id: number;
  stock_code: string;
  goods_title: string;
  degree?: number | null;
  peer_price?: Amount;
  retail_price?: Amount;
  accessories?: { name: string }[] | null;
  customer?: { name: string } | null;
}
/** By its id, or by a code that was scanned. */
export const erpGoodsDetail = get<{ id?: number; stock_code?: string; source?: 'scan' }, ErpGoodsRecord>(
  'api/v1/erp/goods/detail',
);

/** 1 self-run, 2 leased, 3 consignment; any other value is an ordinary shop. */
export const getShopType = get<object, { shop_type: number }>('api/v1/users-shop/shop-type');
