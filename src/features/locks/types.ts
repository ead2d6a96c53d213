import type { LockStatus } from '@/core/codes/sales';
import type { Amount } from '@/core/format/price';
import type { ErpGoodsRecord } from '@/erp/common/api';

/** Pieces that are held for a customer against a deposit; amounts are fen. */
export interface GoodsLock {
  order_no: string;
  order_status: LockStatus;
  goods_id: number;
  goods?: ErpGoodsRecord | null;
  goods_num: number;
  w_id: number;
  warehouse?: { id: number; name: string; code: string } | null;
  c_id: number;
  c_name: string;
  customer?: { type: number } | null;
  reserve_user?: { id: number; staff_name: string } | null;
  /** Days. */
  reserve_date: number;
  expire_time: string;
  created_at: string;
  /** Agreed for all pieces. */
  reality_price: number;
  /** The deal price that a sale takes over. */
  order_reality_price: number;
  /** The deposit. */
  before_money: number;
  /** Still due. */
  after_money: number;
  /** Paid at the sale. */
  reality_after_money?: number;
  remark: string;
  sale_order_no?: string;
  leave_bottom_img?: string;
  sub_shop_id?: number | null;
  sub_shop_name?: string;
}

/** A lock as the list has it. */
export interface GoodsLockRow extends Omit<GoodsLock, 'goods'> {
  goods?: { goods_stock_code: string; front_pic: string; goods_title: string } | null;
  reserveUser?: { staff_name: string } | null;
}

/** Amounts are fen. */
export interface GoodsLockCounts {
  lock_goods_stock_count: number;
  lock_goods_deposit_amount: number;
  total_cost: Amount;
  total_retail: number;
  /** Still due. */
  reality_after_money: number;
}

export interface LockTerms {
  reserve_staff_id: number;
  c_id: number;
  reserve_date: number;
  remark: string;
}

export type LockAmounts = Pick<GoodsLock, 'reality_price' | 'before_money' | 'after_money'>;
