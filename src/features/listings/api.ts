import { get, post } from '@/core/request/endpoint';

/** Puts goods on the trade market: all that can go there, or some stock rows of one warehouse. */
export const tradeBatchSync = post<
  { is_all?: 1; goods_warehouse_stock_ids?: number[]; w_id?: number },
  { success_count: number }
>('api/v1/erp/trade/batch-sync');

/** How often the shop has bumped its goods today, and how often it may. */
export const getTopInfo = get<object, { use: number; total: number }>('api/v1/merchant-trade/top-info');
