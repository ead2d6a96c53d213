/*
 * Describes two kinds of payment as plain objects, so that one list, one summary and one pair of
 * sheets can handle both. `list` and `count` feed the rows and the tab numbers, `read` maps a
 * record to what is drawn, and `pay` sends what was typed. Sums are in fen, not yuan.
 */
import type { ComponentType } from 'react';
import type { Page, Reply } from '@/core/request/endpoint';
import type { FilterProps } from '@/erp/common/filter/makeFilter';
import {
  afterRefundList,
  afterRefundListCount,
  afterRefundPayment,
  financeRecyclePayment,
  getFinanceRecycleCount,
  getFinanceRecycleList,
} from '../api';
import { MoneyFilter, MoneyFilter3 } from '../filters';
import type { FinanceQuery, PaymentRecord, RecyclePaymentRecord, RefundPaymentRecord, StatusCounts } from '../types';

/** What differs between paying refunds and paying sellers. */
export interface PaymentKind<T extends PaymentRecord> {
  title: string;
  /** "退款" or "打款", from which tabs, buttons and labels are made. */
  verb: string;
  placeholder: string;
  okMsg: string;
  /** Signs that can be typed into the amount. */
  maxLength: number;
  /** Whether 0 can be paid, if it was typed. */
  takesZero: boolean;
  Filter: ComponentType<FilterProps>;
  list: (query: FinanceQuery) => Promise<Reply<Page<T>>>;
  count: (query: object) => Promise<Reply<StatusCounts>>;
  /**
   * `due` must be a number even when the record lacks the fields for it, so both kinds fall back
   * to 0; `paid`, `time` and `customer` may be missing.
   */
  read: (record: T) => { due: number; paid?: number; code: string; staff: string; time?: string; customer?: string };
  /**
   * Takes the typed sum, which may differ from `due`, and the vouchers as one joined string.
   */
  pay: (record: T, fen: number, payment_voucher: string) => Promise<Reply<unknown>>;
}

export const refunds: PaymentKind<RefundPaymentRecord> = {
  title: '售后退款',
  verb: '退款',
  placeholder: '商品名、退款单号、售后单号',
  okMsg: '确认退款',
  maxLength: 8,
  takesZero: true,
  Filter: MoneyFilter,
  // This request has its own field for the staff filter, so the value in `goods_sale_id` is copied
  // to `after_sale_staff_id`; the first field is still sent along.
  list: (query) =>
    afterRefundList({ ...query, after_sale_staff_id: query.goods_sale_id, keyword: query.keyword ?? '' }),
  count: afterRefundListCount,
  read: (record) => ({
    due: record.refund_money ?? 0,
    paid: record.amount,
    code: `售后单号: ${record.after_sales_order_no ?? ''}`,
    staff: `售后人：${record.refund_staff_name ?? ''}`,
    time: record.created_at,
  }),
  // Just the typed sum goes out here, whereas a purchase sends the due sum beside it.
  pay: ({ id }, amount, payment_voucher) => afterRefundPayment({ id, amount, payment_voucher, loading: true }),
};

/**
 * The cost price counts per piece: 1250 fen for 3 pieces makes 3750 due. An undefined field counts
 * as 0, so the product doesn't become NaN for want of one.
 */
const dueFor = ({ goods_cost_price = 0, goods_num = 0 }: RecyclePaymentRecord) => goods_cost_price * goods_num;

export const purchases: PaymentKind<RecyclePaymentRecord> = {
  title: '回收打款',
  verb: '打款',
  placeholder: '商品名称、编码、客户名',
  okMsg: '确认已打款',
  maxLength: Infinity,
  takesZero: false,
  Filter: MoneyFilter3,
  list: getFinanceRecycleList,
  count: getFinanceRecycleCount,
  read: (record) => ({
    due: dueFor(record),
    paid: record.actual_amount,
    code: `编码: ${record.goods_stock_code ?? ''}`,
    staff: `入库人：${record.goods_sale_name ?? ''}`,
    time: record.in_stock_time,
    customer: record.c_name,
  }),
  pay(record, actual_amount, payment_voucher) {
    const { id, goods_cost_price, goods_id, c_id } = record;
    // Worked out again from the record, so that `amount` is the due sum and `actual_amount` the
    // typed one: with 3750 fen due and 37 yuan typed, they are 3750 and 3700.
    const amount = dueFor(record);
    return financeRecyclePayment({
      id,
      amount,
      goods_cost_price,
      actual_amount,
      payment_voucher,
      goods_id,
      c_id,
      loading: true,
    });
  },
};
