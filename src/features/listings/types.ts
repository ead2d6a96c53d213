import type { Amount } from '@/core/format/price';

/** The authentication that a seller gives with goods: 0 none, 1 by photos, 2 physical. */
export type GivenService = 0 | 1 | 2;

/** A workbench goods item that is synced to the market. */
export interface TradeListingItem {
  id: number;
  /** Requests that change the listing name it by this. */
  goods_warehouse_stock_id: number;
  stock_code: string;
  /** Its code on the market. */
  trade_stock_code: string;
  /** 2 on the shelf, 1 off it. */
  goods_status_v2?: number;
  /** 1: the market shows it. */
  trade_status?: number;
  front_pic?: string;
  goods_title?: string;
  goods_type?: number;
  available_stock_num?: number;
  warehouse?: { name: string } | null;
  /** When it was synced. */
  created_at?: string;
  give_ident_appraisal?: GivenService;
  /** 1: it has passed a physical inspection. */
  is_physical?: number;
  /** Fen. */
  peer_price?: Amount;
  category_id: number;
  brand_id: number;
}
