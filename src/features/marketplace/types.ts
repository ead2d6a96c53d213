import type { ErpGoodsRecord, GoodsQuery } from '@/erp/common/api';

/** Of a shop's subscription and of its authorisation. */
export const expireStatus = { valid: 0, expired: 1, endsSoon: 2 } as const;
export type ExpireStatus = (typeof expireStatus)[keyof typeof expireStatus];

/** `status` of a sync rule. */
export const ruleStatus = { off: 0, on: 1 } as const;

/** `status` of one item of a task; the task itself has a `task_status`. */
export const itemStatus = { waiting: 0, running: 1, failed: 2, succeeded: 3 } as const;

export interface XianYuShop {
  authorize_id: number;
  shop_name: string;
  user_name: string;
  /** The end of the paid subscription; may be empty. */
  valid_end_time: string;
  valid_expire_status: ExpireStatus;
  authorize_expire_status: ExpireStatus;
  /** The salesperson of the sale orders that the marketplace's orders open. */
  staff_id?: number;
}

export interface XianYuServiceConfig {
  appid: string;
  /** 1: shops are bound at the open platform, else at the partner service. */
  is_authorize: number;
  /** One renewal of one shop, in fen. */
  member_price: number;
}

export interface PriceSetting {
  /** 1 the retail price, 2 the peer price. */
  price_type: number;
  /** Added to it, in fen; a negative amount lowers. */
  price: number;
}

export const ruleLists = ['goods_type', 'source', 'w_id', 'category_id', 'brand_id', 'degree'] as const;
export type RuleList = (typeof ruleLists)[number];

/** Lists are ids joined by commas, amounts fen; a bound of 0 is none. */
export interface XianYuAutoSyncSetting extends Partial<Record<RuleList, string>>, Partial<PriceSetting> {
  authorize_id: number;
  price_min?: number;
  price_max?: number;
  expect_sync_time?: string;
  trade_rule?: string;
  assume_rule?: string;
  status?: number;
}

/** The goods of a batch: the chosen ones, or all that a list's query finds. */
export interface BatchFields {
  authorize_id: number;
  erp_goods_id?: number[];
  condition?: GoodsQuery;
}

export interface XianYuSyncTask {
  id: number;
  shop?: { shop_name: string };
  /** 1 lists, 2 removes, any other reprices. */
  task_type: number;
  /** 0 waits, 1 and 2 run, 3 cancelled, 4 done. */
  task_status: number;
  /** None where the system started it. */
  staff?: { staff_name: string };
  created_at: string;
  goods_num: number;
  success_num: number;
  fail_num: number;
  task_source: string;
}

export interface XianYuSyncItem {
  id: number;
  status: number;
  goods?: Pick<ErpGoodsRecord, 'id' | 'front_pic' | 'goods_title' | 'stock_code'>;
  /** On the marketplace, in fen. */
  price: number;
  fail_reason?: string;
}

export interface TaskFilter {
  task_type?: number;
  authorize_id?: number;
  staff_id?: number;
  /** A part of the name or the code of a goods item. */
  goods_filter?: string;
}
