import type { ErpBrandEntry } from '@/erp/common/api';

/** The switches of a shop's workbench: 1 on, 0 off. */
export interface ShopSwitches {
  /** The first photo of a goods item is recognised at once. */
  is_ai_auto_identification: number;
  /** Codes of deleted goods may be used again. */
  is_open_code_padding: number;
  /** New goods are offered on the trade market too. */
  is_in_sync_trade: number;
}

/** What customers see of the shop in its mini-program. */
export interface ShopContact {
  shop_phone: string;
  shop_wechat_code: string;
  shop_wechat_qrcode: string;
  /** The picture of the shared card, five to four. */
  shop_xcx_cover_img: string;
}

export interface ShopErpSettings extends ShopSwitches, ShopContact {
  encryption_id: string;
}

export interface ShopCategory {
  id: number;
  name: string;
}

export interface PhysicalStoreInfo {
  physical_name?: string;
  province?: string;
  city?: string;
  area?: string;
  address?: string;
  /** Addresses of photos, joined by commas. */
  image?: string;
  video_url?: string;
}

/** The public face of a shop. */
export interface ShopProfile {
  new_avatar: string;
  nickname: string;
  shop_phone: string;
  shop_wechat_code: string;
  shop_wechat_qrcode: string;
  category?: ShopCategory[];
  physical_store?: PhysicalStoreInfo | null;
  user?: { introduction?: string } | null;
}

/** A shop as its set-up form takes it; `name` is that of the physical store. */
export interface ShopSetUp extends Omit<PhysicalStoreInfo, 'physical_name' | 'video_url'> {
  category?: ShopCategory[];
  phone?: string;
  is_physical_store?: number;
  name?: string;
}

/** What one shop has said of another. */
export interface ShopReview {
  id: number;
  /** 10 good, 30 bad. */
  type: number;
  content: string;
  label?: string[];
  /** 1: the viewer may delete it. */
  delete_check: number;
  /** How many goods the reviewing shop has. */
  ware_count?: number;
  shop: { id: number; name: string; avatar: string };
}

/** A chosen brand; `id` is its `erp_brand_id`, or else its `brand_id`. */
export interface ShopBrandEntry extends ErpBrandEntry {
  id: number;
  title: string;
}
