/** The codes of the workbench's records, as the server sends them. */

/** Other, a peer, a walk-in customer. */
export type ErpGoodsSource = 0 | 1 | 2;
/** 0: nobody graded it. */
export type ConditionGrade = 0 | 850 | 900 | 950 | 980 | 990 | 1000;
/** Awaits the refund, completed; any other is cancelled. */
export type InboundReturnStatus = 1 | 2;

/** The price of a goods item that its settlement price starts from. */
export type SettlePriceField = 'cost_price' | 'peer_price' | 'agent_price' | 'retail_price';

/** The pieces of a goods item in one warehouse. */
export interface GoodsWarehouseStock {
  /** Of this row; the server wants it as `stock_id`. */
  id: number;
  warehouse_id: number;
  warehouse_name: string;
  warehouse_code: string;
  available_stock_num: number;
  /** Held for customers. */
  locked_stock_num?: number;
  stock_num?: number;
  is_sync_trade?: number;
  /** 2: the warehouse is stopped. */
  warehouse_status?: number;
}
