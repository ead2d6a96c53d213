/*
 * Typed calls for returning bought goods to their seller: create a batch, list, count, read,
 * cancel and record the refund. A create that succeeds as a request can still carry `error_data`,
 * which the caller has to check.
 */
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { FilterValue } from '@/erp/common/filter/types';
import type { InboundReturnBatch, InboundReturnOrder, ReturnOutcome } from './types';

/** One order for each entry. */
export const inOutBatchCreate = post<InboundReturnBatch, ReturnOutcome>('api/v1/erp/inbound-return/batch-create');

/**
 * The two filters are optional, `status` is not.
 */
export const getInOutList = get<
  Paging & { status: number; keyword?: string } & Partial<Record<'staff_id' | 'w_id', FilterValue>>,
  Page<InboundReturnOrder>
>('api/v1/erp/inbound-return/list');
export const getInOutCount = get<object, { wait_refund_count: number }>('api/v1/erp/inbound-return/count');
export const getInOutDetail = get<{ id: number }, InboundReturnOrder>('api/v1/erp/inbound-return/detail');
export const inOutCancelQuit = post<{ id: number }>('api/v1/erp/inbound-return/cancel');
/**
 * `refund_voucher` is one string, with the pictures joined by commas.
 */
export const inOutQuitMoney = post<{ id: number; refund_amount: number; refund_voucher: string }>(
  'api/v1/erp/inbound-return/refund',
);
