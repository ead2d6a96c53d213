import type { ListingStart } from '@/core/codes/goods';
import type { GoodsFilter } from '@/erp/common/liteFilter/types';
import type { GoodsAttributes } from '@/features/market/types';

export interface StockQuery extends GoodsFilter {
  /** The tab, which isn't a row's status: 0 all, 1 on sale, 2 waiting, 3 sold. */
  status?: number;
  sort_by?: string;
  goods_title?: string;
}

/** The authentication that the seller gives; with neither set, none. */
export interface OfferedService {
  ident_type?: number;
  ident_type_detection?: number;
}

/** A goods item as the form saves it; amounts are fen. */
export interface StockGoodsFields extends GoodsAttributes, OfferedService {
  status: ListingStart;
  /** Of the item that is edited. */
  id?: number;
  shop_id?: number;
  /** The style of the catalogue that it was recognised as. */
  goods_id?: number;
  front_pic: string;
  image_description?: string;
  goods_title: string;
  word_description?: string;
  category_id: number;
  brand_id: number;
  degree: number;
  peer_price: number | string;
  cost_price?: number;
  retail_price?: number;
  cargo_number: string;
  in_stock_time?: string;
  remark?: string;
}

/** What the list hands to a caller that chooses goods. */
export interface ChosenGoods {
  stock_code: string;
  /** Fen. */
  price: number;
  title: string;
  picture: string;
}
