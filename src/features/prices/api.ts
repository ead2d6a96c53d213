import { get, type Page, type Paging } from '@/core/request/endpoint';

/** What shops pay for a style in one grade, in fen. */
export interface GradePrice {
  id: number;
  spu_id: number;
  degree: number;
  min_recycle_price: number;
  max_recycle_price: number;
}

export interface AiSummary {
  old_market?: number;
  /** The first is today's list price. */
  pubilc_price_history?: { price: number }[];
  recycle_price_each_degree?: Record<number, GradePrice>;
}
export const getAiSummary = get<{ item_id: number }, AiSummary>('api/v1/price/ai-summary');

export interface PriceDealRecord {
  /** 120: an offer in the shared warehouse; all others are deals. */
  origin: number;
  /** Addresses joined by commas. */
  goods_pic: string;
  desc: string;
  degree: number;
  /** In fen. */
  price: number;
  entry_time: string;
}
/** The market records of a style; `transaction_status` 2 are the deals, `sort_type` 3 puts the newest first. */
export const getPriceData = get<
  Paging & { spu_id: number; sort_type?: number; transaction_status?: 1 | 2 },
  Page<PriceDealRecord>
>('api/v1/price/market-records');

export interface RankRow {
  /** The style. */
  spu_id: number;
  goods_pic?: string;
  title?: string;
  /** Fen. */
  this_period_price?: number;
  /** Against the month before: 0.0523 is 5.23 per cent more. */
  price_float?: number;
}

/** `brand_id` 0: all brands. `type` 1: by heat. The rows are those of the first board. */
export const getCheckRankList = get<
  Partial<Paging> & { category_id: number; brand_id: number; type: number; date_period_type: number },
  { rank_list?: RankRow[] }[]
>('api/v1/check-price/rank-list');
