import { get } from '@/core/request/endpoint';

/** Succeeds unless a running stock check counts the goods item. */
export const checkGoodsIsChecking = get<{ goods_ids: number | string }>('api/v1/erp/stock-check/is-checking');
