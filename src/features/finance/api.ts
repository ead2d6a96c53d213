/*
 * Declares the finance endpoints for refunds, purchases, transfers and consignment. Each group
 * pairs a list with its counts and the call that pays, and the types given here are what the
 * screens can send and read. The calls differ in what they need, so the payments aren't
 * interchangeable.
 */
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type {
  ConsignNote,
  ConsignSettleRecord,
  FinanceQuery,
  RecyclePaymentRecord,
  RecycleTransferRecord,
  RefundPaymentRecord,
  Settlement,
  SettlementOutcome,
  StatusCounts,
  TransferQuery,
} from './types';

/**
 * What the paying calls for refunds, purchases and transfers share; consignment sends a
 * `Settlement` instead.
 */
type Payment = { id: number; amount: number; payment_voucher: string };

export const afterRefundList = get<FinanceQuery, Page<RefundPaymentRecord>>('api/v1/erp/finance/refund-list');
export const afterRefundListCount = get<object, StatusCounts>('api/v1/erp/finance/refund-count');
export const afterRefundPayment = post<Payment>('api/v1/erp/finance/refund-payment');

export const getFinanceRecycleList = get<FinanceQuery, Page<RecyclePaymentRecord>>('api/v1/erp/finance/recycle-list');
export const getFinanceRecycleCount = get<object, StatusCounts>('api/v1/erp/finance/recycle-count');
/** `amount` is what was due. */
export const financeRecyclePayment = post<
  Payment & Record<'actual_amount' | 'goods_cost_price' | 'goods_id' | 'c_id', number>
>('api/v1/erp/finance/recycle-payment');

/**
 * The rows come without a `status`, so a screen has to know from its own query which state it
 * asked for.
 */
export const requestRecycleTransferList = get<TransferQuery, Page<Omit<RecycleTransferRecord, 'status'>>>(
  'api/v1/recycle/pc-transfer-list',
);
export const requestRecycleTransferListStatistics = get<object, StatusCounts>(
  'api/v1/recycle/pc-transfer-list-statistics',
);
/**
 * Takes no separate actual amount, unlike the purchase payment above.
 */
export const requestRecycleTransfer = post<Payment>('api/v1/recycle/pc-transfer');

/** Here `status` is 1 for lines to be settled and 2 for settled ones. */
export const consignPaymentList = get<FinanceQuery, Page<ConsignSettleRecord>>('api/v1/erp/finance/consign-list');
/**
 * Has two named counts of its own instead of the `StatusCounts` the other lists use.
 */
export const getConsignPaymentCount = get<object, Record<'unpaid_count' | 'paid_count', number>>(
  'api/v1/erp/finance/consign-count',
);
/**
 * The reply carries an outcome, so a request that went through may still be an unfinished
 * settlement and has to be checked.
 */
export const consignPayment = post<Settlement, SettlementOutcome>('api/v1/erp/finance/consign-payment');
export const consignPaymentNoteList = get<Paging & { keyword: string }, Page<ConsignNote>>(
  'api/v1/erp/finance/consign-note-list',
);
export const consignPaymentNoteDetail = get<{ id: number }, ConsignNote>('api/v1/erp/finance/consign-note-detail');
