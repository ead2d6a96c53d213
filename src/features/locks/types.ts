import type { ErpGoodsRecord } from '@/erp/common/api';

/** Pieces that are held for a customer against a deposit; amounts are fen. */
export interface GoodsLock {
  order_no: string;
  /** 0 in force, 1 sold, 2 released. */
  order_status: 0 | 1 | 2;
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
