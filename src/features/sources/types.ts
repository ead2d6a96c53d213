import type { TradeGoodsItem } from '@/features/market/types';

declare module '@/core/emitter' {
  interface AppSignals {
    /** The mini-shop takes other goods now. */
    franceListRefresh: [];
  }
}

/** A store of the chain. */
export interface ChainStore {
  shop?: { id: number; name?: string } | null;
  shop_img?: string;
  phone?: string;
  address?: string;
  services?: string;
  description?: string;
}

/** An item of the chain's goods source. */
export interface SourceGoods
  extends TradeGoodsItem,
    Partial<Record<`official_${'material' | 'size' | 'color'}_name` | 'year_code', string>> {
  /** Addresses of pictures. */
  accessories?: string[];
  defective?: string[];
  shop_id: number;
}

type Named = { name?: string } | null;

/** A style that the chain wants to buy. */
export interface PurchaseFindOrder {
  id: number;
  order_no?: string;
  created_at?: string;
  size?: string;
  /** Addresses joined by commas. */
  photo?: string;
  /** 1: it may be shared. */
  is_external?: number;
  is_urgent?: number;
  /** How many goods of the style the user's shop has. */
  erp_goods_count?: number;
  spu_id?: number;
  platform_item?: {
    title?: string;
    category_id?: number;
    category?: Named;
    brand?: Named;
    first_class_series?: Named;
    media?: { official_positive_images?: string } | null;
  } | null;
}

export interface PurchaseFindQuery
  extends Partial<Record<'category_id' | 'brand_id' | 'erp_brand_id' | 'series_id', number>> {
  is_urgent?: 1;
  search?: string;
  /** The styles that a photo was recognised as. */
  spu_ids?: number[];
}

/** Which goods of the market a mini-shop takes; an empty list means any. Prices in fen. */
export interface SyncSetting {
  id: number;
  category_ids: number[];
  degrees: number[];
  brand_ids: number[];
  shop_ids: number[];
  peer_price_start?: number;
  peer_price_end?: number;
  /** Per cent on top of the peer price. */
  profit: number;
}

export type SyncSettingRow = SyncSetting &
  Partial<Record<`${'category' | 'brand' | 'shop'}_names`, string[]>> & { goods_count?: number };
