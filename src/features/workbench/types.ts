import type { Amount } from '@/core/format/price';
import type { FilterValue } from '@/erp/common/filter/types';

/** A function of the workbench, or a group of them. */
export interface FunctionEntry {
  id: number | string;
  permission_name: string;
  front_end_tag: string;
  description?: string;
  children?: FunctionEntry[] | null;
  /** The entry can't become a common function. */
  is_sales?: boolean;
  /** A picture in the place of the tag's icon. */
  icon?: string;
}

/** First and last day, "YYYY-MM-DD". */
export type Period = [start: string, end: string];

export type StatisticsFilter = Partial<
  Record<
    'goods_type' | 'category_id' | 'brand_id' | 'erp_brand_id' | 'lock_start_time' | 'lock_end_time' | 'order_source',
    FilterValue
  >
>;

export interface FiguresQuery extends StatisticsFilter {
  /** 2 the whole shop, 1 the asker's own. */
  show_type: number;
  start_time: string | null;
  end_time: string | null;
}

export type TodoKey =
  | 'recovery_count'
  | 'refund_not_pay_count'
  | 'reserve_count'
  | 'reserve_timeout'
  | 'orders_count'
  | 'orders_timeout'
  | 'refund_gooods_count'
  | 'refund_pay_count';
export type WorkTodoCounts = Partial<Record<TodoKey, number>>;

/** Amounts are fen, or "-" where the asker may not see them. */
export interface WorkStatistics {
  orders_sale_money?: Amount;
  orders_sale_num?: number;
  orders_profit?: Amount;
  orders_refund_money?: Amount;
  goods_recovery_money?: Amount;
  goods_recovery_num?: number;
}

export type RankingRow = Partial<
  Record<'staff_name' | 'order_source', string> &
    Record<'sale_num' | 'sale_money' | 'profit' | 'recovery_num' | 'recovery_money', Amount>
>;

export interface PartnerShop {
  shop_id: number;
  name?: string;
  cover?: string;
  address?: string;
  phone?: string;
  working_time?: string;
  customer_wechat?: string;
}

export interface AnalyRange {
  begin_at: string;
  end_at: string;
}

/** Amounts are fen, the margin is in per cent. */
export type AnalySummary = Partial<
  Record<'profit_price' | 'profit_margin' | 'other_profit_price' | 'num' | 'peer_price' | 'deal_price', Amount>
>;

export interface TrendPoint {
  /** A day, or an hour where the range is one day. */
  label: string;
  value: number;
}

/** Amounts are yuan. */
export interface StaffFigures {
  staff_name?: string;
  num?: number;
  deal_price?: Amount;
  profit_price?: Amount;
}

declare module '@/core/emitter' {
  interface AppSignals {
    /** False while a finger rests on the floating service button. */
    onPanResponder: [isFree: boolean];
  }
}
