import type { Amount } from '@/core/format/price';
import type { ErpGoodsRecord } from '@/erp/common/api';
import type { SettlePriceField } from '@/erp/common/codes/types';

/** `status` of a warehouse. */
export const warehouseStatus = { inUse: 1, stopped: 2 } as const;

export interface WarehouseDetail {
  name: string;
  status: number;
  memo?: string | null;
  staff?: { id: number; staff_name?: string; name?: string }[] | null;
}

export interface StockTransfer {
  from_w_id: number;
  to_w_id: number;
  memo: string;
  goods_list: { id: number; goods_stock_code: string; num: number }[];
}

/** Without `status` nothing was moved, and `error` names the goods that stand in the way. */
export interface TransferOutcome {
  status: boolean;
  error?: { goods_code: string; err_msg: string }[];
}

export interface StockTransferDetail {
  order_no: string;
  from_w_name: string;
  to_w_name: string;
  num: number;
  operation_name: string;
  updated_at: string;
  memo: string;
  goods?: {
    goods_stock_code: string;
    num: number;
    goods_image: string;
    goods_title: string;
    goods_type: number;
    from_w_name: string;
  }[];
}

/** 1 into a warehouse, 2 out of it. */
export type MovementType = 1 | 2;

export interface InOutStockOrder {
  w_id: number | string;
  goods_data: { goods_code: string; movement_num: number }[];
  apply_staff_id: number;
  remark: string;
  movement_type: MovementType;
}

export interface TransitGoodsRow extends ErpGoodsRecord {
  goods_id: number;
  transit_days?: number | string;
  apply_staff?: { staff_name: string } | null;
  created_at: string;
}

export interface TransitStaffRow {
  staff_id: number;
  staff_name: string;
  in_transit_count: number;
}

/** The totals of a position or a temporary warehouse; amounts are fen. */
export interface GoodsTotals {
  stock_num?: number;
  retail_price?: Amount;
  cost_price?: Amount;
}

/** A selection from the real stock, to share and to sell from. */
export interface TemporaryWarehouse {
  id: number;
  name: string;
  code: string;
  goods_stock_num?: number;
  sale_num?: number;
  staff_name: string;
  created_at: string;
  settlement_field?: SettlePriceField | null;
}
