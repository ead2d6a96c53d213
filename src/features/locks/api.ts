/*
 * Describes the lock endpoints with the types of their queries and answers: list, counts and
 * detail are read, while create, edit and cancel change locks.
 */
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { FilterValue } from '@/erp/common/filter/types';
import type { GoodsLock, GoodsLockCounts, GoodsLockRow, LockAmounts, LockTerms } from './types';

/**
 * Shared by the list and its counts, so both can be narrowed by the same filters; `order_status`
 * is required in either.
 */
export type LockQuery = {
  order_status: number;
  keyword?: string;
  create_start_time?: string;
  create_end_time?: string;
} & Partial<Record<'is_timeout' | 'reserve_staff_id' | 'w_id', FilterValue>>;

export const preGoodsList = get<Paging & LockQuery, Page<GoodsLockRow>>('api/v1/erp/reserve/list');
export const lockGoodsCount = get<LockQuery, GoodsLockCounts>('api/v1/erp/reserve/count');
export const preGoodsDetail = get<{ order_no: string }, GoodsLock>('api/v1/erp/reserve/detail');

/** One lock for each entry; code 160000 names the stock rows that lack pieces. */
export const preGoods = post<
  LockTerms & {
    goods_data: (LockAmounts & { goods_num: number; goods_code: string; w_id: number; stock_id?: number })[];
  }
>('api/v1/erp/reserve/create');
/**
 * Sends the amounts along with the terms even if one field changed, so stale amounts would
 * overwrite newer ones.
 */
export const preEditGoods = post<LockTerms & LockAmounts & { order_no: string }>('api/v1/erp/reserve/edit');
export const cancelPreGoods = post<{ order_no: string }>('api/v1/erp/reserve/cancel');
