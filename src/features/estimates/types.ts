import type { PhotoSlot } from '@/features/identify/types';

export interface EstimateConfiguration {
  id: number;
  category_configure_schematic?: PhotoSlot[];
  /** Names joined by commas. */
  accessories?: string;
}

export interface YearCode {
  id: number;
  name: string;
  year?: number;
}

export interface OfficialColor {
  official_color_subtable_id?: number;
  official_color_subtable_name: string;
}

export interface OfficialColorGroup {
  children?: OfficialColor[];
}

export interface OfficialSize {
  id?: number;
  name?: string;
  name_en: string;
  width?: string;
}

/** Narrows the official colours and sizes to a recognised series. */
export interface SeriesFilter {
  series_id?: number;
  p_series_id?: number;
  is_all?: 1;
  brand_id?: number;
}

export interface PriceEstimateSubmit {
  category_id: number;
  category_configure_id: number;
  degree: string;
  brand_id?: number;
  year_code_id?: number;
  official_color_subtable_id?: number;
  official_size_name?: string;
  official_size_subtable_id?: number;
  /** JSON text of the slots that hold a photo. */
  shop_photo: string;
  /** The same token makes no second order. */
  form_token: string;
  illustrate: string;
  /** JSON text of what the recognition answered. */
  ai_data?: string;
  accessories?: string;
  wechat?: string;
}

/** What was submitted, and what the estimator answered. */
export interface Valuation {
  brand_id?: number;
  brand?: { name: string; logo: string } | null;
  category_id?: number;
  category?: { name: string } | null;
  category_configure_id?: number;
  shop_photo?: string;
  degree?: number;
  year_code_id?: YearCode | null;
  official_color_name?: string;
  official_color_subtable_id?: number;
  official_size_name?: string;
  official_size_subtable_id?: number;
  illustrate?: string;
  accessories?: string;
  wechat?: string;
  /** One of `estimateResults`. */
  type?: number;
  /** In fen. */
  lowest_price?: number;
  highest_price?: number;
  valuation_reason?: string;
  tips?: string | null;
}

export interface PriceEstimateOrder {
  id: number;
  order_number: string;
  /** One of `estimateStatus`. */
  status: number;
  created_at: string;
  ai_data?: string | null;
  /** `is_complex` 1 on the last one: a first estimate and a review. */
  valuation_record?: { is_complex: number }[];
  merchant_goods_stock?: { stock_code: string; deleted_at?: string | null } | null;
  /** 1: the estimator may still be urged. */
  is_rush?: number;
  valuation_merchant?: Valuation;
}

export interface SupplementRecord {
  /** Set on the estimator's request. */
  staff?: { name: string } | null;
  created_at: string;
  remark?: string;
  /** JSON text of a list of addresses. */
  photos?: string | null;
}

declare module '@/core/emitter' {
  interface AppSignals {
    /** By cards, in the checkout of an estimate that a form has made. */
    estimatePaid: [];
  }
}
