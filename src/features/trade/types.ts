import type { TradeOrderStatus, TradePayType } from '@/core/codes/trade';

/** Amounts are fen; times are texts to show as they come. */

export interface TradeOrderShop {
  /** 0 for a buyer without a shop. */
  id: number;
  name?: string;
  avatar?: string;
}

export interface TradeOrderGoods {
  stock_code: string;
  goods_title?: string;
  /** Addresses joined by commas; the first is the cover. */
  front_pic?: string;
  degree?: number;
  peer_price?: number;
  brand_id: number;
  category_id: number;
}

export interface TradeOrderDetection {
  order_no_jc: string;
  physical_detection_order?: {
    id: number;
    order_status: number;
    authentication?: { result: number } | null;
    /** One of `inspectionResults`. */
    physical_detection_results?: { result: number } | null;
  } | null;
}

/** Who pays an authentication that goes with an order; a listing and a new order name it by the same codes. */
export const identPayers = { none: 0, seller: 1, buyer: 2 } as const;

/** `deliver_type` of a parcel: by a courier with a waybill, or without one. */
export const deliveryTypes = { courier: 1, noWaybill: 2 } as const;

export interface TradeOrderRow {
  order_no: string;
  status: TradeOrderStatus;
  stock_code: string;
  unit_price: number;
  goods_num: number;
  peer_price: number;
  /** Who pays the authentication by photos. */
  ident_service_type: number;
  /** The same for the physical one, for which the goods go to the testing centre first. */
  ident_type_detection: number;
  ident_price: number;
  ident_appraisal_detection: number;
  /** How often the amount was changed; the balance doesn't pay such an order. */
  change_price_total: number;
  /** Percent. */
  platform_service_fee_rate?: number;
  order_time: string;
  pay_time?: string;
  /** The trace code of goods that had been inspected before the sale. */
  serial_string?: string;
  merchant_goods_stock?: TradeOrderGoods | null;
  merchant_goods_order_detection?: TradeOrderDetection | null;
  /** The authentication by photos, once begun; its result is one of `photoResults`. */
  order_jd_has_merchant_goods_stock?: {
    order_num: string;
    order_jd?: { ident_photo?: { result: number } | null } | null;
  } | null;
}

export interface ExpressCompany {
  company: string;
  company_code: string;
}

export interface TradeOrderAddress extends Partial<ExpressCompany> {
  deliver_type?: number;
  receiver: string;
  phone: string;
  province: string;
  city: string;
  county: string;
  detail: string;
  express_id?: string;
  delivery_img?: string;
  delivery_time?: string;
  receive_time?: string;
}

export interface TradeOrderTransfer {
  /** One of `transferStatus`. */
  audit_status: number;
  audit_reason?: string;
  payment_doc: string;
}

export interface TradeOrderRefund {
  refund_price: number;
  refund_success_time: string;
  refund_reason: string;
}

export interface TradeOrder {
  id: number;
  order_no: string;
  status: TradeOrderStatus;
  pay_type: TradePayType;
  /** When it closes unpaid. */
  close_auto_time?: string;
  /** What the buyer has to pay, has paid, and what the seller gets. */
  final_amount_sum: number;
  actual_amount_sum: number;
  take_home_price: number;
  goods_num: number;
  /** 1: the goods had been inspected before the sale. */
  is_physical: number;
  appeal_status: number;
  appeal_reason?: string;
  /** Of a rush buy in a live session: what a cancellation takes from the buyer's bail. */
  rush_bail?: number;
  buy_user_shop?: TradeOrderShop | null;
  sell_user_shop?: TradeOrderShop | null;
  buy_user?: { id: number } | null;
  sell_user?: { id: number } | null;
  /** An order carries one goods item. */
  merchant_goods_order_detail?: TradeOrderRow[] | null;
  merchant_goods_order_address?: TradeOrderAddress | null;
  merchant_goods_order_transfer?: TradeOrderTransfer | null;
  merchant_goods_order_refund?: TradeOrderRefund[] | null;
}

export interface LogisticTrace {
  time?: string;
  ftime?: string;
  context: string;
}

export interface Waybill extends ExpressCompany {
  express_id: string;
}

export interface TradeOrderShipment extends Partial<Waybill> {
  order_no: string;
  deliver_type: (typeof deliveryTypes)[keyof typeof deliveryTypes];
  delivery_img?: string;
  /** Inspected goods name one of the two. */
  appraisal_code?: string;
  serial_string?: string;
}

export interface GradeEntry {
  value: number;
  name: string;
  detail: string;
  selected: boolean;
}
