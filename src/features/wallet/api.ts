import { get } from '@/core/request/endpoint';

export interface BalanceDetail {
  /** What can be withdrawn, in fen. */
  balance: number;
}
export const getBalanceDetail = get<object, BalanceDetail>('api/v1/balance/detail');
