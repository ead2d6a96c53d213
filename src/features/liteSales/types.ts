import type { Amount } from '@/core/format/price';

/** A sale of the simple book; amounts are fen. */
export interface SaasSaleRecord {
  id: number;
  /** One of `liteSaleStatus`. */
  status?: number;
  /** 1 to a peer, 2 retail, 3 other, 4 through the trade market. */
  order_type?: number;
  order_num?: string;
  sales_time?: string;
  /** Yuan. */
  into_price?: number | string;
  deal_price?: number;
  cost_price?: Amount;
  refund_price?: number;
  refund_reason?: string;
  refund_time?: string;
  staff?: { id: number; staff_name: string } | null;
  sales_customer_name?: string;
  customer_phone?: string;
  delivery_address?: string;
  remark?: string;
  /** Addresses joined by commas. */
  single_photo?: string;
  /** Only the first line counts. */
  detail?: SoldLine[] | null;
}

export interface SoldLine {
  stock_code: string;
  goods_title?: string;
  front_pic?: string;
  peer_price?: Amount;
  goods?: { deleted_at?: string | null } | null;
}

/** What a new sale and an edit both send. */
export interface SaleFields {
  order_type?: number;
  sales_time: string;
  remark: string;
  sales_customer_name: string;
  customer_phone: string;
  delivery_address: string;
  employee_id?: number;
  single_photo: string;
}

export interface SaleQuery {
  search?: string;
  status?: number;
  order_type?: number;
  employee_id?: number;
  sort_by?: string;
  sort?: string;
  start_at?: string;
  end_at?: string;
}
