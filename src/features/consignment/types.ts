import type { Amount } from '@/core/format/price';
import type { ErpGoodsRecord } from '@/erp/common/api';
import type { SettlePriceField } from '@/erp/common/codes/types';

export type { DeskCustomer } from '@/erp/common/api';

declare module '@/core/emitter' {
  interface AppSignals {
    SalesGoodsInRefresh: [];
    SalesReturnRefresh: [];
  }
}

export type BasisPrices = Partial<Record<SettlePriceField, Amount>>;

/** A send-out order for the shop, a goods-in order for the desk. Amounts are fen, here and below. */
export interface ConsignmentOrder {
  id: number;
  name: string;
  /** 0 to be sent, 1 to be signed for, 2 to be checked, 3 stored. */
  status: number;
  status_name: string;
  settle_price_field: SettlePriceField;
  goods_num?: number;
  total_cost_price?: number;
  total_price?: number;
  staff_name?: string;
  created_at?: string;
  tracking_number?: string;
  shop_name?: string;
  /** Addresses joined by commas. */
  sign_voucher?: string;
  goods_front_pics?: string[];
}

/** 1 on sale, 2 locked, 3 sold, 4 settled, 5 returned; 0 until the order is stored. */
export type ConsignedGoodsStatus = 0 | 1 | 2 | 3 | 4 | 5;
/** By the count keys of tabs. */
export type Counts = Record<string, number | string | undefined>;
export interface GoodsCounts {
  total_cost_price?: number;
  status_count?: Counts;
}

/** What the detail of any consigned item shows. */
export interface DetailedGoods
  extends BasisPrices,
    Partial<
      Pick<
        ErpGoodsRecord,
        | 'front_pic'
        | 'replenish_pic'
        | 'degree'
        | 'accessories'
        | 'available_stock_num'
        | 'locked_stock_num'
        | 'category_id'
        | 'category'
        | 'child_category'
        | 'brand'
        | 'erp_brand'
        | 'erp_goods_attribute'
        | 'word_description'
      >
    > {
  id: number;
  stock_code: string;
  goods_title: string;
  transfer_settle_price?: Amount;
  transfer_stock_num?: number;
}

/** A line of a send-out order; once that is stored, one consigned item. */
export interface ConsignmentOrderGoods extends DetailedGoods {
  /** The chain's own code. */
  plessa_stock_code?: string;
  status: ConsignedGoodsStatus;
  status_text?: string;
  payment_time?: string;
  settle_price?: number;
  plessa_cost_price?: number;
}

export interface FlowLogEntry {
  dot: string;
  title: string;
  created_at: string;
  message: string;
  images?: string;
}

interface ConsignmentReturnGoods {
  id: number;
  consignment_goods?: Pick<
    ConsignmentOrderGoods,
    'id' | 'stock_code' | 'plessa_stock_code' | 'goods_title' | 'settle_price'
  >;
  goods?: { front_pic?: string; goods_title?: string };
  cost_price?: number;
  /** The item in the desk's own stock. */
  plessa_goods_id: number;
}

export interface ConsignmentReturnOrder {
  id: number;
  /** 0 for the shop to confirm, 1 to be shipped, 2 returned. */
  status: number;
  goods_num?: number;
  total_price?: number;
  tracking_number?: string;
  return_voucher?: string;
  created_at?: string;
  shop?: { nickname: string };
  staff?: { staff_name: string };
  /** The shop as a customer of the desk. */
  c_id?: number;
  goods?: ConsignmentReturnGoods[];
}

export interface LogisticsTraceEntry {
  time: string;
  context: string;
}

export interface ConsignmentShipToAddress {
  name?: string;
  phone?: string;
  address?: string;
}

export interface ConsignmentPayeeAccount {
  id: number;
  /** 0 bank card, 1 Alipay: not the codes of a customer's accounts. */
  account_type: number;
  account_type_text: string;
  account_name: string;
  bank_name: string;
  account_number: string;
  is_default: number;
}
export type PayeeFields = Omit<ConsignmentPayeeAccount, 'id' | 'account_type_text' | 'is_default'>;

/** A list of goods that one shop hands to another. */
export interface SendToSaleOrder {
  id: number;
  name: string;
  extract_code: string;
  /** 0 not taken up, 1 taken up, 2 confirmed into stock. */
  status: number;
  stock_num?: number;
  total_price?: number;
  staff_name?: string;
  created_at?: string;
  send_shop_name?: string;
  extract_staff_name?: string;
  extract_time?: string;
  send_is_del?: number;
  settle_price_field?: SettlePriceField;
}

export interface SendToSaleItem {
  /** Of the goods item in the sender's stock. */
  id: number;
  transfer_detail_id: number;
  stock_code: string;
  goods_title: string;
  front_pic?: string;
  transfer_stock_num?: number;
  settle_price?: number;
  goods_status_v2?: number;
  /** Of the line: 1 unsold, 2 sold by its owner, 3 sold, 4 settled, 5 deleted by the sender, 6 by the receiver. */
  transfer_status: number;
}

export interface SendToSaleItemDetail extends DetailedGoods {
  customer?: { name: string } | null;
}

/** 1 on sale, 2 returned, 3 sold. */
export type ConsignorGoodsStatus = 1 | 2 | 3;

export interface ConsignorGoods {
  id: number;
  front_pic?: string;
  goods_title: string;
  created_at: string;
  status: ConsignorGoodsStatus;
  degree?: number;
  retail_price?: number;
  /** What the consignor gets. */
  actual_price?: number;
  accessories?: { parts_name: string }[];
}

/** Goods by their state; 4 the deals, 5 the expected income. */
export type ConsignorStatistics = Partial<Record<ConsignorGoodsStatus | 4 | 5, number>>;
