import type { Amount } from '@/core/format/price';

/** The seller, as a goods record names it. */
export interface GoodsShop {
  id: number;
  user_id: number;
  name?: string;
  /** The name that the market shows. */
  nickname?: string;
  new_avatar?: string;
  phone?: string;
  province?: string;
  city?: string;
  area?: string;
}

/** A timed sale; its times are "YYYY-MM-DD HH:mm:ss". */
interface GoodsActivity {
  id: number;
  active_start_time?: string;
  active_end_time?: string;
  /** A picture. */
  active_detail_label?: string;
}

type Attribute = 'p_series' | 'series' | 'size_classification' | 'material_classification' | 'color_classification';
type Detail =
  `watch_${'movement' | 'dial_shape' | 'dial_diameter' | 'dial_color' | 'shell_material' | 'belt_material'}`;

/** `p_series` is the series, `series` the style. */
export type GoodsAttributes = Partial<
  Record<`${Attribute}_id`, number> & Record<`${Attribute}_name` | Detail | 'jewelry_material', string>
>;

/** What only its own shop is told of a goods item; amounts are fen. */
interface OwnGoodsFacts {
  cost_price?: Amount;
  retail_price?: number;
  cargo_number?: string;
  in_stock_time?: string;
  remark?: string;
  /** Of its last return. */
  refund_price?: number;
  refund_time?: string;
  refund_reason?: string;
  /** Its authentications by photos, those in hand (`type` 1: by CCIC), and its price estimates. */
  order_jd?: { id: number; order_num: string; updated_at?: string }[] | null;
  zj_authentication_order?: { id: number; type: number; order_no: string; result_time?: string }[] | null;
  order_gj?: { id: number; order_number: string; updated_at?: string }[] | null;
}

/** A goods item of the trade market, in its lists and its detail. */
export interface TradeGoodsItem extends GoodsAttributes, OwnGoodsFacts {
  id: number;
  /** The key of routes and endpoints. */
  stock_code: string;
  /** Sent back to get the rows after this one. */
  sort_val?: number | string;
  goods_title?: string;
  /** Addresses joined by commas; the first is the cover. */
  front_pic?: string;
  image_description?: string;
  word_description?: string;
  degree?: number;
  /** Fen; it has stars in it for a viewer who may not see it. */
  peer_price?: Amount;
  category_id?: number;
  category_name?: string;
  brand_id?: number;
  brand_name?: string;
  /** 1: the brand is one of the catalogue's. */
  is_check_brand?: number;
  /** Attributes that the record itself doesn't hold. */
  extAttrib?: GoodsAttributes | null;
  /** The style of the catalogue that it was matched with. */
  platform_item?: { id: number } | null;
  /** Missing or 0: sold out. */
  available_stock_num?: number;
  /** One of `listingStatus`. */
  status?: number;
  /** 1: it has passed a physical inspection. */
  is_physical?: number;
  /** 1: the seller gives an authentication by photos. */
  ident_type?: number;
  /** 1: the seller gives a physical authentication. */
  ident_type_detection?: number;
  is_collect?: number;
  shop?: GoodsShop | null;
  merchant_goods_active_config?: GoodsActivity | null;
  /** The live session that offers it; 0 without one. */
  live_broadcast_id?: number;
  /** For the own shop: its id in the workbench. */
  erp_goods_id?: number;
}

/** A row of the shop lists. */
export interface ShopCard {
  id: number;
  name?: string;
  nickname?: string;
  new_avatar?: string;
  introduction?: string;
  province?: string;
  city?: string;
  /** How many goods it has on the market, and how many of them are new. */
  goods_num?: number;
  recently_update_goods?: number;
  goods?: Pick<TradeGoodsItem, 'stock_code' | 'goods_title' | 'front_pic' | 'peer_price'>[] | null;
}

type FilterId = 'category_id' | 'brand_id' | 'series_id' | `${'size' | 'color' | 'material'}_classification_id`;

/** What narrows a goods list, under the names of the request; prices in fen. */
export type TradeFilterRecord = Partial<Record<FilterId | 'degree' | 'peer_price_start' | 'peer_price_end', number>>;

/** A bargaining offer, made or received. */
export interface TradeOffer {
  id: number;
  stock_code: string;
  /** Fen. */
  report_price: number;
  created_at?: string;
  goods?: TradeGoodsItem | null;
  /** The other side. */
  user?: { id: number; name?: string; avatar?: string } | null;
}

export interface MarketSearchParams {
  /** Presets the search. */
  filterObj?: TradeFilterRecord & { searchKey?: string };
  /** Searches the goods and shops of that source only. */
  fromPage?: 'StudentStock' | 'FinStock';
  /** 1 the chain's own shops, 2 leased shops. */
  shop_type?: 1 | 2;
  /** Gets the filter, without the keyword, when the results close with another one. */
  callBack?: (record: TradeFilterRecord) => void;
}

export interface GoodsDetailViewParams {
  stock_code: string;
  /** Where the user came from: 1 a share, 2 a goods list, 4 the price of a style. */
  enter_source?: number;
  pushType?: string;
  /** 1: franchise goods, which are shared as a card of the mini-program. */
  is_france?: number;
  /** The live session that it was opened from. */
  live_broadcast_id?: number;
  /** Called once when the screen closes. */
  whenBack?: () => void;
  /** 1: no bargaining. */
  notShowBid?: number;
  /** Of the person who shared it. */
  invite_code?: string;
  /** Accepted from callers; they change nothing. */
  source?: number | string;
  isCheckPrice?: boolean;
}

/** Each may be an empty text, which is the same as none. */
export interface ShopDetailParams {
  shopId?: number | string;
  /** Alone: the shop of that user. */
  userId?: number | string;
  /** Alone: the own shop. */
  isSelf?: boolean | '';
  isErp?: boolean;
}
