import type { Customer } from '@/erp/common/api';
import type { FilterSelection } from '@/erp/common/filter/types';

/** `type` of an account. */
export const accountTypes = { weChat: 1, alipay: 2, bankCard: 3 } as const;

/** Where a customer is paid. */
export interface PayeeAccount {
  /** A new account has none. */
  id?: number;
  type?: number;
  account_number?: string;
  account_name?: string;
  bank_name?: string | null;
}

interface CustomerStatistics {
  num?: number;
  /** Fen. */
  total_price?: number;
}

export interface CustomerDetail extends Customer {
  wechat?: string;
  /** Of birth; empty when unknown. */
  year?: string;
  /** Month and day, for reading. */
  birthday_date?: string;
  memo?: string;
  goods_statistics?: CustomerStatistics | null;
  order_statistics?: CustomerStatistics | null;
  account?: PayeeAccount[] | null;
  creator_info?: { staff_name: string } | null;
  updated_by_info?: { staff_name: string } | null;
  created_at?: string;
  updated_at?: string;
}

/** What an edit leaves out of `wechat` and `memo` is emptied. */
export interface CustomerFields {
  id?: number;
  name: string;
  phone: string;
  type: number;
  gender: number;
  wechat?: string;
  year?: string;
  /** Month and day in the leap year 2024, whatever `year` says. */
  birthday?: string;
  memo?: string;
  account: PayeeAccount[];
}

export type CustomerTotals = Record<'customer_num' | 'recycle_num' | 'buy_num', number>;

export interface CustomerHistoryParams {
  c_id?: number;
  /** Marked in the filter drawer, but not applied yet. */
  selectData?: FilterSelection;
}
