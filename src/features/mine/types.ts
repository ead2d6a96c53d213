import type { Amount } from '@/core/format/price';

/** The counts and states of an account that the mine tab shows; amounts in fen. */
export interface MineSummary {
  /** Trade orders that are under way. */
  sell_order_count?: number;
  buy_order_count?: number;
  exhibition_order_count?: number;
  collect_count?: number;
  /** Those that can still be used. */
  coupon_count?: number;
  is_self_shop?: boolean;
  erp_shop_created?: boolean;
  member_end_time?: string | null;
  shop_bond?: number;
  user_bond?: number;
  /** 1: may offer memberships to others, under that code. */
  is_distribution?: number;
  distribution_code?: string;
}

export interface PointChange {
  id: number;
  change_reason?: string;
  /** 1 added; anything else taken. */
  change_type?: number;
  change_number?: number;
  created_at?: string;
}

/** `status` of an activity. */
export const activityStatus = { ahead: 0, running: 1, over: 2 } as const;

export interface Activity {
  id: number;
  name?: string;
  status?: number;
  /** A screen's name, an address, or a text to show. */
  app_url?: string;
  image_url?: string;
  /** Of the picture. */
  width?: number;
  height?: number;
  is_top?: number;
  start_time?: string;
  end_time?: string;
}

export interface CollectedGoods {
  id: number;
  stock_code: string;
  /** Goods of a peer; else of the chain's goods source. */
  is_merchant_goods?: boolean;
  front_pic?: string;
  goods_title?: string;
  peer_price?: Amount;
  /** 0 without one. */
  shop_id?: number;
}
