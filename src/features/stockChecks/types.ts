import type { ErpGoodsRecord } from '@/erp/common/api';

export interface Named {
  id: number;
  name: string;
}

/** `status` of a check. */
export const checkStatus = { running: 0, finished: 1 } as const;
/** `status` of a counted row: all pieces found, or some missing. */
export const countedStatus = { even: 1, loss: 2 } as const;

export interface StockCheck {
  id: number;
  check_name: string;
  status: number;
  /** 0 by hand, 1 by scanner. */
  check_type: number;
  /** Until then its goods stay as they are; may be empty. */
  end_time: string;
  should_num?: number;
  actual_check_num?: number;
  exist_num?: number;
  not_exist_num?: number;
  staff_name: string;
  created_at: string;
  check_staff_names: string;
  /** 1: the asker counts in it. */
  is_check_staff?: number;
}

/** Lists are joined by commas; an empty one is left out and means all. */
export type NewStockCheck = { check_type: number } & Partial<
  Record<
    'check_name' | 'end_time' | 'goods_types' | 'category_ids' | 'warehouse_ids' | 'check_staff_ids' | 'brand_names',
    string
  >
>;

/** Pieces found and pieces missing. */
export interface Count {
  exist_num: number;
  not_exist_num: number;
  remark: string;
}

/** One goods item in one warehouse. */
export interface StockCheckGoods extends Count {
  id: number;
  stock_code: string;
  goods_title: string;
  front_pic?: string;
  warehouse_name: string;
  stock_num: number;
}

export interface CheckFilter {
  w_ids?: string;
  brand_names?: string;
}

export interface CheckGoodsQuery extends CheckFilter {
  warehouse_check_id?: number;
  /** 1: the rows that have been counted. */
  is_check: number;
  category_id?: number;
  keyword?: string;
}

export interface StockCheckGoodsDetail extends ErpGoodsRecord {
  /** The pieces to count in this row. */
  check_num?: number;
}

export interface StockCheckResultRecord extends Omit<StockCheckGoods, 'warehouse_name'> {
  goods_id: number;
  replenish_pic?: string;
  operator_staff_name: string;
  operator_time: string;
}

export interface StockWarningRecord {
  id: number;
  records_id: number;
  /** Goods that are in stock for longer are caught. */
  reminder_days: number;
  goods_count: number;
  /** Empty: all. */
  goods_type_list?: (Named | null)[] | null;
  category_list?: Named[] | null;
  created_staff_name: string;
  created_at: string;
}

export interface StagnantGoods extends ErpGoodsRecord {
  /** Says how long it has been in stock. */
  stagnant_content?: string;
}
