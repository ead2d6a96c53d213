import type {
  AfterSaleOrderStatus,
  AfterSaleRefundState,
  AfterSaleType,
  RefundWay,
  SaleOrderStatus,
} from '@/core/codes/sales';
import type { Amount } from '@/core/format/price';
import type { Paging } from '@/core/request/endpoint';
import type { FilterValue } from '@/erp/common/filter/types';
import type { ReceiverAddress, SoldGoods } from '@/erp/common/order/types';

/** From stock, booked in and sold in one step, from a temporary warehouse, of the 抖音 channel. */
export type SaleType = 0 | 1 | 2 | 3;
/** 微信, 支付宝, 银行卡. */
export type RefundAccountType = 1 | 2 | 3;

/** The `order_source` of orders that need more than their name. */
export const channels = { xianYu: 3, trade: 6 } as const;

export interface SaleOrderShipment {
  /** 1 and 2 are couriers, 3 to 5 hand-overs. */
  express_type: number;
  express_no?: string;
  /** The last digits of the sender's phone; way 1 only. */
  express_send_phone?: string;
  express_image?: string;
}

interface SaleOrderBase extends Partial<ReceiverAddress> {
  order_no: string;
  order_status: SaleOrderStatus;
  sale_type?: SaleType;
  order_source: number;
  /** The trade order behind an order of channel 6. */
  trade_order_no?: string;
  sales_time?: string;
  remark?: string;
  goods_num: number;
  /** Pieces whose after-sale is finished. */
  refund_num?: number;
  /** Pieces whose after-sale is running. */
  refunding_num?: number;
  warehouse?: { id?: number; name: string; code?: string } | null;
  /** Fen, for all pieces. */
  order_reality_price: number;
  express_type?: number;
}

/** A sale order in a list. It has one goods line: selling several goods makes several orders. */
export interface SaleOrderRow extends SaleOrderBase {
  id: number;
  saleUsers?: { staff_name: string } | null;
  created_at?: string;
  goods?: SoldGoods | null;
  /** The last day for shipping it. */
  timeout_date?: string;
}

/** A sale order in full. Amounts are fen, or "-" where the viewer may not see them. */
export interface SaleOrder extends SaleOrderBase, SoldGoods {
  authorize_id?: number | null;
  xianyu_shop?: { shop_name: string } | null;
  sub_shop_id?: number | null;
  sub_shop_name?: string;
  c_id: number;
  c_name: string;
  sale_users?: { id: number; staff_name: string } | null;
  leave_bottom_img?: string;
  goods_id: number;
  goods_code: string;
  goods_type: number;
  goods_source?: number;
  w_id: number;
  order_peer_price?: Amount;
  order_retail_price?: Amount;
  goods_retail_price?: Amount;
  goods_cost_price?: Amount;
  cost?: Amount;
  profit?: Amount;
  express_no?: string;
  express_goods_num?: number;
  express_image?: string;
  refund?: { order_no: string; goods_num: number; order_status: AfterSaleOrderStatus }[] | null;
  /** The lock that it came from. */
  reserve_order?: { remark: string; reserve_user?: { staff_name: string } | null; created_at: string } | null;
}

type Conditions<K extends string> = Partial<Record<K, FilterValue>>;

/** What the lists of orders and of after-sales can both be asked. */
export interface OrderQuery
  extends Paging,
    Conditions<'goods_type' | 'goods_source' | 'category_id' | 'brand_id' | 'erp_brand_id' | 'degree'>,
    Conditions<'staff_id' | 'w_id' | 'price_start' | 'price_end'> {
  keyword?: string;
  /** One code, or several joined by commas. */
  order_status?: number | string;
}

export interface SaleOrderQuery
  extends OrderQuery,
    Conditions<'order_source' | 'authorize_id' | 'sub_shop_id' | 'sale_type' | 'c_id'>,
    Conditions<'is_send_timeout' | 'is_screate_end_timeout'>,
    Conditions<`lock_${'start' | 'end'}_time` | `create_${'start' | 'end'}_time` | `sales_time_${'start' | 'end'}`> {
  /** 1: some piece is in after-sales, 2: none. */
  is_refunding?: 1 | 2;
}

export interface SaleOrderTotals {
  orders_sale_num?: number;
  orders_sale_money?: number;
  profit?: number;
  /** Percent. */
  profit_rate?: number;
}

/** The `data` of code 160000: the rows whose stock no longer allows the order. */
export interface StockErrorReply {
  error_data: { stock_id: number; type: number }[];
}

interface AfterSaleBase {
  /** Its own number, not the sale order's. */
  order_no: string;
  order_status: AfterSaleOrderStatus;
  order_type: AfterSaleType;
  order_way: RefundWay;
  goods_num: number;
  reality_refund_money: number;
}

export interface AfterSaleRow extends AfterSaleBase {
  id: number;
  created_at?: string;
  refundUser?: { staff_name: string } | null;
  warehouse?: { name: string } | null;
  goods?: SoldGoods | null;
}

export interface AfterSaleOrder extends AfterSaleBase {
  refund_status: number;
  updated_at?: string;
  users?: { staff_name: string } | null;
  remark?: string;
  receive_image?: string;
  refund_image?: string;
  sales?: (SoldGoods & { goods_num: number; warehouse?: { name: string } | null }) | null;
}

/** What every way of selling says about the sale itself. */
export interface SaleFields extends Partial<ReceiverAddress> {
  order_source: number;
  /** A day; empty: now. */
  sales_time?: string;
  /** 1 to be shipped, 2 handed over already. */
  is_send?: number;
  remark?: string;
  sale_staff_id?: number;
  sub_shop_id?: number;
}

export interface NewSaleOrders extends SaleFields {
  c_id: number;
  temporary_warehouse_id?: number;
  authorize_id?: number;
  leave_bottom_img?: string;
  /** `order_reality_price`: fen for all pieces of the row, as text. */
  goods_data: { goods_num: number; goods_code: string; order_reality_price: string; w_id: number; stock_id: number }[];
}

/** Goods that are booked in and sold in one step. */
export interface InboundSale extends Omit<SaleFields, 'remark'> {
  category_id: number;
  goods_title: string;
  front_pic: string;
  replenish_pic?: string;
  brand_id?: number;
  erp_brand_id?: number;
  degree?: number;
  goods_type?: number;
  source?: number;
  /** Who books it in. */
  staff_id?: number;
  /** Fen, as text. */
  cost_price: string;
  order_reality_price: number;
  c_id?: number;
  c_name?: string;
  order_remark?: string;
  leave_bottom_img?: string;
}

/** Where finance pays a refund to. */
interface RefundAccount {
  refund_account_type?: RefundAccountType;
  refund_username?: string;
  refund_account?: string;
  refund_bank_name?: string;
}

export interface NewAfterSale extends RefundAccount {
  /** Of the sale order. */
  order_no: string;
  refund_num: number;
  refund_money: number;
  order_type: AfterSaleType;
  refund_status: AfterSaleRefundState;
  order_way: RefundWay;
  remark: string;
}
