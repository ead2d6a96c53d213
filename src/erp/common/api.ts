import type { Amount } from '@/core/format/price';
import { get, type Page, type Paging } from '@/core/request/endpoint';
import type { GoodsWarehouseStock } from './codes/types';
import type { FilterValue } from './filter/types';

export const getTradeCategory = get<Partial<Paging>, Page<{ id: number; name: string }>>(
  'api/v1/merchant-trade/category',
);

/** Endpoints that the workbench's widgets and several of its areas call. */

export interface ErpBrandEntry {
  brand_id: number | null;
  /** Set for a brand that the shop has added itself. */
  erp_brand_id: number | null;
  chinese_brand_name: string;
  name: string;
  logo?: string;
  /** The letter it is filed under. */
  pinyin?: string;
  category_id?: number;
  category_name?: string;
}
/** The brands that a shop can use for a category, or for any. */
export const erpBrandAllList = get<{ c_id?: number | string; search?: string }, ErpBrandEntry[]>(
  'api/v1/erp/brand/all-list',
);

export interface StaffRecord {
  id: number;
  staff_name: string;
  staff_phone: string;
  avatar: string;
  /** 1: the owner. */
  is_default: number;
  is_admin?: number | boolean;
  role_list?: { name: string }[];
  /** The owner's account, and the member's own. */
  user_id?: number;
  staff_user_id?: number;
}
export const getStaffList = get<Paging & { is_enable?: number; keyword?: string }, StaffRecord[]>(
  'api/v1/erp/staff/list',
);

export interface GoodsPosition {
  /** 0 stands for the goods that lie on none. */
  id: number;
  name: string;
  goods_count?: number;
}
export const goodsLocationList = get<Paging, GoodsPosition[]>('api/v1/erp/goods-location/list');

export interface Warehouse {
  id: number;
  name: string;
  code: string;
  /** 1: in use. */
  status: 1 | 2;
  memo: string;
  /** 0: the default warehouse. */
  shop_id?: number;
  staff_count?: number;
  goods_count?: number;
  /** Taken out and not yet back. */
  on_way_num?: number;
  month_in_num?: number;
  month_out_num?: number;
}
/** The shop's warehouses; `is_all` 1: also those that the asker isn't assigned to, for option lists. */
export const getStockList = get<Paging & { is_all?: 1; status?: 1 | 2; keyword?: string }, Page<Warehouse>>(
  'api/v1/erp/warehouse/list',
);

export const getWarehouseList = getStockList;

/** A shop that gives goods to the consignment desk. */
export interface DeskCustomer
  extends Partial<Record<`${'on_sale' | 'locked' | 'sold' | 'settled' | 'returned'}_count`, number>> {
  id: number;
  customer_shop_id: number;
  customer_shop?: { avatar?: string };
  name: string;
  phone: string;
  /** 1 male. */
  gender: number;
}
export const salesCustomerListApi = get<Paging & { keyword?: string; inner_staff_id?: number }, Page<DeskCustomer>>(
  'api/v1/consignment-desk/customer-list',
);

interface Named {
  name: string;
}

/** What a goods item is like; which of it there is depends on the category. */
export interface ErpGoodsAttribute {
  p_series?: Named | null;
  series?: Named | null;
  material_classification?: Named | null;
  color_classification?: Named | null;
  size_classification?: Named | null;
  size?: string;
  jewelry_material?: string;
  watch_shell_material?: string;
  watch_dial_color?: string;
  watch_movement?: string;
  watch_dial_diameter?: string;
  watch_belt_material?: string;
  watch_dial_shape?: string;
}

/** A goods item as all areas of the workbench read it. Amounts are fen, or "-" where the viewer may not see them. */
export interface ErpGoodsRecord {
  id: number;
  stock_code: string;
  goods_code: string;
  goods_title: string;
  /** Addresses joined by commas, the main picture first. */
  front_pic?: string;
  /** The others, joined like them. */
  replenish_pic?: string;
  degree?: number | null;
  goods_type: number;
  source?: number;
  source_name?: string;
  is_sync_trade?: number;
  /** 1: standard goods with any number of pieces, 2: a single piece. */
  in_stock_type?: number;
  cost_price?: Amount;
  peer_price?: Amount;
  agent_price?: Amount;
  retail_price?: Amount;

  goods_status?: number;
  /** 2: on the shelf. */
  goods_status_v2?: number;
  /** With 1 it is on the trade market too. */
  sales_channel?: number[] | null;
  warehouse?: { name: string; code: string } | null;
  stock_num: number;
  available_stock_num: number;
  locked_stock_num: number;
  goods_warehouse_stocks?: GoodsWarehouseStock[] | null;
  /** Its row in the warehouse that the list was asked for. */
  goods_warehouse_stock_id?: number;

  // Fields of the detail only.
  category_id?: number;
  category?: Named | null;
  child_category?: Named | null;
  /** A brand of the shop's own. */
  erp_brand?: Named | null;
  brand?: Named | null;
  erp_goods_attribute?: ErpGoodsAttribute | null;
  accessories?: Named[] | null;
  word_description?: string;
  inner_code?: string;
  inner_code_img?: string;
  detail_img?: string;
  remark?: string;
  remark_img?: string;
  in_stock_time?: string;
  staff?: { staff_name: string } | null;
  customer?: { id: number; name: string } | null;
  brand_id?: number;
  /** Its pieces by warehouse. */
  stock_distribution?: GoodsWarehouseStock[] | null;
  position_id?: number | null;
  temp_warehouse_name?: string;
  /** Its pieces in the temporary warehouse that it was asked for. */
  temp_warehouse_stock_num?: number;
  settle_price?: Amount;
  temp_sale_out_text?: string;
  /** Who put it on its position, and when. */
  position_staff_id?: number;
  position_staff_name?: string;
  position_create_time?: string;
  /** Names it in shared links. */
  share_goods_code?: string;
  spu_info?: { sell_point?: { content?: string } | null } | null;
  /** Set for goods that another shop of the chain keeps. */
  is_inner_stock_sync?: number | boolean;
  /** 1: it is being authenticated. */
  is_ongoing_inspection?: number;
  ident_trace_info?: { trace_status?: number; trace_info?: { invalidation_time?: string } | null } | null;
  /** Set while its type or its source is missing. */
  is_to_be_updated?: number | boolean;

  // Fields of a pledge.
  /** When it falls due. */
  pledge_time?: string;
  /** 1 running, 2 due, 3 redeemed. */
  pledge_filter?: number;
  redeem_price?: Amount;

  // Fields in the recycle bin.
  deleted_at?: string;
  deleted_by_name?: string;
}
/** By its id, or by a code that was scanned; `delete_status` 1 looks in the recycle bin. */
export const erpGoodsDetail = get<
  {
    id?: number;
    stock_code?: string;
    source?: 'scan';
    delete_status?: number;
    temporary_warehouse_id?: number;
    show_all_warehouse?: 1;
  },
  ErpGoodsRecord
>('api/v1/erp/goods/detail');

type Field = FilterValue | undefined;

/** The conditions of the workbench's goods lists. */
export interface GoodsQuery extends Paging {
  status?: number;
  /** 0: also goods without pieces. */
  is_filter_stock_num?: number;
  goods_status?: Field;
  goods_status_v2?: Field;
  is_sync_trade?: Field;
  /** 1 no brand, 2 no peer price, 3 either, 4 neither. */
  data_missing?: Field;
  goods_type?: Field;
  /** 1: without the goods whose type was never set. */
  filter_no_goods_type?: Field;
  source?: Field;
  category_id?: Field;
  brand_id?: Field;
  erp_brand_id?: Field;
  degree?: Field;
  in_stock_type?: Field;
  keyword?: string;
  /** 1 booked in, 2 retail price, 3 peer price, 4 created, 5 pledge price, 8 updated, 9 deleted. */
  sort_type?: number;
  /** 1 upwards, 2 downwards. */
  sort_rule?: number;
  /** A warehouse: only its pieces count. "0": the pieces that are on their way. */
  w_id?: Field;
  /** 0: the goods that lie on none. */
  position_id?: Field;
  temporary_warehouse_id?: number;
  /** The customer it came from. */
  c_id?: Field;
  /** Goods that are left out, joined by commas. */
  filter_goods_id?: string;
  /** Goods that lie at this position, or in this temporary warehouse, are left out. */
  filter_position_id?: number;
  filter_temporary_warehouse_id?: number;
  /** Goods that look like this picture. */
  search_img_url?: string;
  /** 1: only goods without a type (`update_type` 1) or without a source (2). */
  is_to_be_updated?: 1;
  update_type?: number;
  /** A shop on the outside marketplace: the goods that are on it (`is_sync` 1), or those that aren't. */
  authorize_id?: number;
  is_sync?: number;
  sale_channel?: number;
  /** Of pledges: 1 running, 2 due, 3 redeemed. */
  pledge_filter?: number;
}

/** With the numbers of goods whose type or source is missing. */
export type GoodsPage = Page<ErpGoodsRecord> &
  Partial<Record<'pending_total' | 'pending_goods_type_count' | 'pending_source_count', number>>;

/** The goods in stock. */
export const erpGoodsList = get<GoodsQuery, GoodsPage>('api/v1/erp/goods/stock-list');
/** The same for the goods of a warehouse and for what is picked from them. */
export const workbenchGoodsList = get<GoodsQuery, Page<ErpGoodsRecord>>('api/v1/erp/goods/workbench-list');
/** The goods that an order can be written for. */
export const erpGoodsList2 = get<GoodsQuery, Page<ErpGoodsRecord>>('api/v1/erp/goods/sale-list');

export interface GoodsEditLogEntry {
  record_date: string;
  operation_user_name: string;
  operation_entry: string;
  parsed_change_data?: string[];
}
/** What has been done to a record; `module` 1 are the goods. */
export const erpEditLog = get<{ module: 1; id: number }, GoodsEditLogEntry[]>('api/v1/erp/edit-log');

export interface Customer {
  /** 1: the shop's default customer. */
  id: number;
  name: string;
  phone: string;
  /** 0 unknown, 1 a peer, 2 a walk-in customer, 3 a member. */
  type: number;
  /** Set for a shop that gives goods on consignment. */
  customer_shop_id?: number | null;
  /** 0 undisclosed, 1 male, 2 female. */
  gender?: number;
  /** MM-DD. */
  birthday?: string;
  /** 0: unknown. */
  age?: number;
  /** Pieces taken in from the customer, and pieces sold to them. */
  goods_count?: number;
  order_count?: number;
}
export type CustomerQuery = { keyword?: string; type?: Field; gender?: Field; birthday_number?: Field };
export const getCustomerList = get<Paging & CustomerQuery, Page<Customer>>('api/v1/erp/customer/list');

/** 1 self-run, 2 leased, 3 consignment; any other value is an ordinary shop. */
export const getShopType = get<object, { shop_type: number }>('api/v1/users-shop/shop-type');
