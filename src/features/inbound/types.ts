import type { CatalogueEntry, PlatformItem } from '@/core/api';
import type { ShelfStatus } from '@/core/codes/goods';
import type { ErpGoodsRecord } from '@/erp/common/api';
import type { PayeeAccount } from '@/features/customers/types';

/** A new goods item, a change to one, a new one like another, or a new one for a screen of the trade market. */
export type InboundMode = 'in' | 'edit' | 'copy' | 'trade';

export interface GoodsPicture {
  img: string;
  key: string;
}

interface GoodsCustomer {
  id?: number;
  customer_name?: string;
  customer_phone?: string;
  account?: PayeeAccount | null;
}

export type PriceKey = 'cost_price' | 'peer_price' | 'agent_price' | 'retail_price';

export type EntryKey =
  | 'brand'
  | 'erp_brand'
  | 'degree'
  | 'in_stock_type'
  | 'staff'
  | 'position'
  | 'child_category'
  | 'p_series'
  | 'series'
  | 'material_classification'
  | 'color_classification'
  | 'size_classification';

export type TextKey =
  | PriceKey
  | 'goods_title'
  | 'stock_num'
  | 'stock_code'
  | 'pledge_time'
  | 'in_stock_time'
  | 'watch_movement'
  | 'watch_dial_shape'
  | 'watch_dial_diameter'
  | 'watch_dial_color'
  | 'watch_shell_material'
  | 'watch_belt_material'
  | 'jewelry_material'
  | 'size'
  | 'word_description'
  | 'inner_code'
  | 'inner_code_img'
  | 'detail_img'
  | 'remark'
  | 'remark_img';

/** All fields of the goods form in one flat record; prices are the texts typed, in yuan. */
export interface StorageData
  extends Partial<Record<EntryKey, Partial<CatalogueEntry> | null>>,
    Partial<Record<TextKey, string | null>> {
  /** The main picture first. */
  goods_pic_list?: GoodsPicture[];
  category_id?: number;
  /** The style of the catalogue that filled the form. */
  ai_goods_id?: number | null;
  goods_type?: number | null;
  source?: number | null;
  customer?: GoodsCustomer | null;
  warehouse?: (CatalogueEntry & { code: string }) | null;
  /** 1 raises a payment to the seller, 2: the seller has been paid. */
  is_recover?: number | null;
  parts?: Partial<CatalogueEntry>[] | null;
}

/** What the server is told of a goods item; prices are whole fen. */
export interface InboundRequest extends Partial<Record<TextKey, string>>, Partial<Record<`${EntryKey}_id`, number>> {
  category_id?: number;
  ai_goods_id?: number;
  front_pic?: string;
  replenish_pic?: string;
  degree?: number;
  in_stock_type?: number;
  goods_type?: number;
  source?: number;
  is_recover?: number;
  warehouse_id?: number;
  customer_id?: number;
  customer_name?: string;
  customer_phone?: string;
  account_type?: number;
  account_number?: string;
  account_name?: string;
  bank_name?: string;
  /** Ids joined by commas. */
  accessories?: string;
}

/** The authentication that the seller gives with a goods item on the trade market: 1 for the kind that is given. */
export interface IdentChoice {
  ident_type: 0 | 1;
  ident_type_detection: 0 | 1;
}

/** Where a new goods item is offered. */
export interface Offer extends Partial<IdentChoice> {
  /** 1 only booked in, 2 on the shelf too. */
  goods_status_v2: ShelfStatus;
  is_sync_trade: 0 | 1;
}

export interface BookedGoods {
  id: number;
  stock_code: string;
  goods_code: string;
  category_id: number;
  brand_id: number;
  /** The free authentications by photos that the shop has left. */
  erp_ident_card_num: number;
}

/** What the form reads of a goods item; its prices are yuan, or "-" where the viewer may not see them. */
export type InboundDetail = Partial<ErpGoodsRecord> &
  Pick<
    InboundRequest,
    | 'ai_goods_id'
    | 'is_recover'
    | 'customer_name'
    | 'customer_phone'
    | 'account_type'
    | 'account_number'
    | 'account_name'
    | 'bank_name'
  > & { position_name?: string | null };

/** A style chosen in the product library; one whose brand's name has "未知" in it stands for none of them. */
export type SpuChoice = Omit<PlatformItem, 'official_price'> &
  Partial<Record<'official_price' | 'price', number | string>>;
