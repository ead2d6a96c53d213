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

/** `status` of a send-out order, in the order in which it passes them. */
export const orderStatus = { toSend: 0, toSign: 1, toCheck: 2, stored: 3 } as const;

/** A send-out order for the shop, a goods-in order for the desk. Amounts are fen, here and below. */
export interface ConsignmentOrder {
  id: number;
  name: string;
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

/** `status` of a consigned item. */
export const consignedStatus = { notStored: 0, onSale: 1, locked: 2, sold: 3, settled: 4, returned: 5 } as const;
export type ConsignedGoodsStatus = (typeof consignedStatus)[keyof typeof consignedStatus];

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

/** `status` of a return; the shop confirms it. */
export const returnStatus = { toConfirm: 0, toShip: 1, shipped: 2 } as const;

export interface ConsignmentReturnOrder {
  id: number;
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

/** `status` of a transfer: the other shop takes it up by its code, and confirms it into its stock. */
export const transferStatus = { open: 0, takenUp: 1, confirmed: 2 } as const;

/** A list of goods that one shop hands to another. */
export interface SendToSaleOrder {
  id: number;
  name: string;
  extract_code: string;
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

/** `transfer_status` of a line: what has become of its goods, or who has deleted it. */
export const transferLineStatus = {
  unsold: 1,
  soldByOwner: 2,
  sold: 3,
  settled: 4,
  senderDeleted: 5,
  receiverDeleted: 6,
} as const;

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
  transfer_status: number;
}

export interface SendToSaleItemDetail extends DetailedGoods {
  customer?: { name: string } | null;
}

/** `status` of an item for the private person who consigned it. */
export const consignorStatus = { onSale: 1, returned: 2, sold: 3 } as const;
export type ConsignorGoodsStatus = (typeof consignorStatus)[keyof typeof consignorStatus];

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
