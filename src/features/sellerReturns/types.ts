import type { ErpGoodsRecord } from '@/erp/common/api';

/** `status` of a return to its seller. */
export const sellerReturnStatus = { awaitsRefund: 1, completed: 2, cancelled: 3 } as const;

/** Goods that went back to the customer who sold them to the shop; amounts are fen. */
export interface InboundReturnOrder {
  id: number;
  return_no: string;
  status: number;
  goods_type: number;
  return_num: number;
  is_refunded: number;
  /** What the customer has paid back. */
  refund_amount: number;
  /** What the customer has to pay back. */
  refund_amount_c: number;
  /** Addresses joined by commas. */
  refund_voucher?: string | null;
  created_at: string;
  goods?: Pick<ErpGoodsRecord, 'front_pic' | 'goods_title' | 'goods_type' | 'stock_code' | 'cost_price'> | null;
  staff?: { staff_name: string } | null;
  warehouse?: { name: string } | null;
  customer?: { name: string } | null;
}

export interface InboundReturnBatch {
  /** Empty for goods that came from no customer. */
  c_id: number | '';
  reason: string;
  is_refunded: number;
  goods_type: number;
  refund_amount?: number;
  refund_voucher?: string;
  goods_list: { return_num: number; w_id: number; goods_warehouse_stock_id?: number; refund_amount_c: number }[];
}

/** With `error_data` no order was written. */
export type ReturnOutcome = { error_data?: { goods_warehouse_stock_id?: number; message: string }[] } | null;
