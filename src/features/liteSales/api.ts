import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { SaasSaleRecord, SaleFields, SaleQuery } from './types';

export const saasOrderList = get<Paging & SaleQuery, Page<SaasSaleRecord>>('api/v1/saas/order/list');
export const recordGoodsDetail = get<{ id: number }, SaasSaleRecord>('api/v1/saas/order/detail');

export const recordGoodsSale = post<
  SaleFields & { goods_data: [{ stock_code: string; deal_price: number; cost_price?: number }] },
  { id: number }
>('api/v1/saas/order/record');

/** The deal price stays as it was recorded. */
export const editKDRecordAction = post<
  SaleFields & {
    id: number;
    refund_time: string | null;
    refund_reason?: string;
    goods_data: [{ stock_code: string; refund_price: number | null; cost_price?: number }];
  }
>('api/v1/saas/order/edit');

/** The goods are in stock again, waiting to be listed. */
export const recordRefundAction = post<{
  id: number;
  refund_data: [{ stock_code: string; refund_price: number }];
  refund_reason: string;
  refund_time: string;
}>('api/v1/saas/order/refund');
