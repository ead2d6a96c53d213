import type { Paging } from '@/core/request/endpoint';
import type { FilterValue } from '@/erp/common/filter/types';

/** All amounts are fen. */

export interface Payee {
  /** 0 none, 1 WeChat, 2 Alipay, 3 bank card. */
  account_type?: number;
  account_name?: string;
  account_number?: string;
  bank_name?: string;
}

/** `status` of a payment, and of a line to settle. */
export const paymentStatus = { due: 0, made: 1 } as const;

export interface PaymentRecord extends Payee {
  id: number;
  order_no: string;
  status: number;
  goods_image?: string;
  goods_title: string;
  goods_num: number;
  /** Addresses joined by commas. */
  payment_voucher?: string;
  payment_time?: string;
}

export interface RefundPaymentRecord extends PaymentRecord {
  after_sales_order_no: string;
  refund_staff_name: string;
  created_at: string;
  /** What is due, and what was paid. */
  refund_money: number;
  amount?: number;
}

export interface RecyclePaymentRecord extends PaymentRecord {
  goods_id: number;
  c_id: number;
  c_name: string;
  goods_stock_code: string;
  /** Who booked it in. */
  goods_sale_name: string;
  in_stock_time: string;
  /** Of one piece. */
  goods_cost_price: number;
  actual_amount?: number;
}

export interface RecycleTransferRecord extends RecyclePaymentRecord {
  customer?: (Payee & { name: string; branch_bank_name?: string }) | null;
}

/** Sold pieces of one consigned goods item. */
export interface ConsignSettleRecord {
  order_no: string;
  goods_id: number;
  goods_stock_code: string;
  goods_code?: string;
  goods_title: string;
  front_pic?: string;
  /** A settlement covers `goods_num` less `num` pieces. */
  goods_num: number;
  num?: number;
  goods_type: number;
  goods_source?: number;
  goods_degree?: number;
  c_id: number;
  c_name: string;
  /** Due for the whole line. */
  cost_price: number;
  /** Paid for it. */
  amount?: number;
  status: number;
}

export interface ConsignNote {
  id: number;
  order_no: string;
  num: number;
  c_name: string;
  /** Who settled. */
  payment_name: string;
  payment_time?: string;
  memo?: string;
  payment_voucher?: string;
  amount: number;
  goods?: ConsignSettleRecord[];
}

export interface Settlement {
  total_num: number;
  total_actual_amount: number;
  staff_id: number | '';
  c_id: number;
  payment_time: string;
  memo?: string;
  payment_voucher: string;
  goods: { order_no: string; id: number; stock_code: string; actual_amount: number; num: number }[];
}

type Conditions<K extends string> = Partial<Record<K, FilterValue>>;

export interface FinanceQuery
  extends Paging,
    Conditions<'goods_type' | 'goods_source' | 'source' | 'goods_degree' | 'goods_sale_id' | 'after_sale_staff_id'>,
    Conditions<'category_id' | 'goods_category_id' | 'brand_id' | 'goods_brand_id' | 'erp_brand_id' | 'c_id'> {
  keyword?: string;
  status?: number;
}

export interface TransferQuery
  extends FinanceQuery,
    Conditions<'recycle_status' | 'sub_shop_id' | 'staff_id' | 'start_time' | 'end_time'> {
  /** 0 to be made, 1 made. */
  transfer_status: number;
}

export type StatusCounts = Record<'status_0' | 'status_1', number>;

/** `status` 1: settled; 2: nothing is settled, because of the lines in `error`. */
export interface SettlementOutcome {
  status: number;
  error?: { order_no: string | number; message: string }[];
}
