import type { UploadItem } from '@/core/media/upload';

export interface BankCard {
  id: number | string;
  /** The card's number. */
  primaryAccount: string;
  bankName: string;
  /** 1: the main card. */
  setDefault: number;
  /** The phone that the bank knows. */
  mobile?: string;
}

/** Amounts in fen. */
export interface BalanceDetail {
  /** What can be withdrawn. */
  balance: number;
  /** Still to be settled into the balance. */
  take_home_price: number;
  /** In withdrawals that aren't finished. */
  frozen_amount: number;
  /** Withdrawals left this month. */
  withdraw_count: number;
}

export interface BalanceBill {
  remark: string;
  /** In yuan, with its sign. */
  transAmount: number | string;
  tradeTime: string;
  payOrderNo?: string;
}

/** `status` of a withdrawal. */
export const withdrawalStatus = { inReview: 1, paidOut: 2, failed: 3 } as const;

export interface WithdrawRecord {
  id: number;
  /** In fen. */
  amount: number;
  created_at: string;
  status: number;
  fail_reason?: string;
}

export type AccountSetting =
  | 'recharge_bond'
  | 'buy_recharge_bond'
  | 'withdraw_amount_min'
  | 'month_withdraw_count'
  | 'withdraw_fee_min'
  | 'withdraw_fee_max';
/** Amounts in fen. */
export type AccountSettings = Partial<Record<AccountSetting, { config_value: number | string }>>;

/** The two sides of an identity card, and a bank card. */
export type CardSide = 'front' | 'back' | 'bank';

export interface CameraGuideResult {
  type?: string;
  image: UploadItem;
}

declare module '@/core/emitter' {
  interface AppSignals {
    refreshConservationOrder: [];
  }
}
