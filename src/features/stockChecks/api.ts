import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { GoodsQuery } from '@/erp/common/api';
import type {
  CheckGoodsQuery,
  Count,
  NewStockCheck,
  StagnantGoods,
  StockCheck,
  StockCheckGoods,
  StockCheckGoodsDetail,
  StockCheckResultRecord,
  StockWarningRecord,
} from './types';

type OfCheck = { warehouse_check_id?: number };
type OfRow = { warehouse_check_detail_id: number };
type Rows<K extends string> = Record<K | 'exist_num' | 'not_exist_num', number>;

/** Succeeds unless a running stock check holds the goods item. */
export const checkGoodsIsChecking = get<{ goods_ids: number | string }>('api/v1/erp/stock-check/is-checking');

export const stockCheckList = get<Paging & { status: number; name?: string }, Page<StockCheck>>(
  'api/v1/erp/stock-check/list',
);
export const saveStockCheck = post<NewStockCheck>('api/v1/erp/stock-check/save');
export const completeStockCheck = post<{ id: number }>('api/v1/erp/stock-check/complete');
export const delStockCheck = post<{ id: number }>('api/v1/erp/stock-check/delete');
export const stockCheckDetail = get<{ id: number }, StockCheck>('api/v1/erp/stock-check/detail');
export const stockCheckBrandList = get<
  OfCheck & { category_ids?: string; goods_types?: string; name?: string },
  { name: string; pinyin?: string }[]
>('api/v1/erp/stock-check/brand-list');

/** `status` is that of counted rows. */
export const stockCheckGoodsList = get<Paging & CheckGoodsQuery & { status?: number }, Page<StockCheckGoods>>(
  'api/v1/erp/stock-check/goods-list',
);
export const checkGoodsListCount = get<CheckGoodsQuery, Rows<never>>('api/v1/erp/stock-check/goods-list-count');
export const checkDetailStatistics = get<OfCheck, Rows<'not_check_num'>>('api/v1/erp/stock-check/statistics');
export const notCompleteStockDetail = get<OfRow, StockCheckGoodsDetail>('api/v1/erp/stock-check/goods-detail');
export const completeStockDetail = get<OfRow, StockCheckResultRecord>('api/v1/erp/stock-check/goods-result');

/** Finds the row of a code. */
export const checkStockCode = post<OfCheck & { stock_code: string }, Partial<OfRow>>(
  'api/v1/erp/stock-check/find-code',
);
/** Counts a single piece at once; standard goods (`in_stock_type` 1) are left to their detail. `message` refuses. */
export const checkStockCodeWithCheck = post<
  OfCheck & { stock_code: string },
  Partial<OfRow> & { message?: string; in_stock_type?: number }
>('api/v1/erp/stock-check/count-code');
export const checkStockGoods = post<OfRow & { exist_num: number }>('api/v1/erp/stock-check/count-even');
export const checkStockGoodsLoss = post<OfRow & Count>('api/v1/erp/stock-check/count-loss');

export const erpStockWarningList = get<Paging, Page<StockWarningRecord>>('api/v1/erp/stock-warning/list');
export const saveStockWarning = post<{ reminder_days: number; goods_type_str?: string; goods_category_str?: string }>(
  'api/v1/erp/stock-warning/save',
);
export const delStockWarning = post<{ records_id: number }>('api/v1/erp/stock-warning/delete');

export type WarningTotals = { stock_num?: number; sum_cost_price?: number };
export const erpWarningGoodsList = get<GoodsQuery & { records_id?: number }, Page<StagnantGoods> & WarningTotals>(
  'api/v1/erp/stock-warning/goods-list',
);
