import { type EndpointOptions, get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { AccountSettings, BalanceBill, BalanceDetail, BankCard, WithdrawRecord } from './types';

export const getAccountSet = get<object, AccountSettings>('api/v1/account/settings');

export const getAccountSms = post<{
  mobile: string;
  tradeType?: string;
  cardNo?: string;
  cardName?: string;
  idNo?: string;
  amount?: number | string;
}>('api/v1/account/sms');
/** Goes to the phone of the login. */
export const getBailSms = post('api/v1/bail/sms');
export const getBalanceSms = post<{ phone: string }>('api/v1/balance/sms');

export const getBankList = get<object, { detailList: BankCard[] }>('api/v1/bank-card/list');
/** Reads the number off a photo of the card. */
export const getOrcBank = post<{ image_src: string }, { data: { cardNumber: string } }>('api/v1/bank-card/recognize');
const bankName = (options?: EndpointOptions) =>
  post<{ card_no: string }, { bankName: string; bankNo: string }>('api/v1/bank-card/bank', options);
export const getBankName = bankName();
/** While the number is being typed, which may not be all of it. */
export const guessBankName = bankName({ isUnasked: true });
export const addBank = post<{
  primaryAccount: string;
  mobile: string;
  verifyCode: string;
  setDefault: number;
  /** The bank's name once more. */
  cardName: string;
  bankName: string;
  bankNo: string;
}>('api/v1/bank-card/add');
export const deleteBank = post<{ primaryAccount: string }>('api/v1/bank-card/delete');
export const setDefaultBank = post<{ primaryAccount: string }>('api/v1/bank-card/set-default');

export const getBalanceDetail = get<object, BalanceDetail>('api/v1/balance/detail');
export const getBalanceList = get<Paging, { detailList: BalanceBill[]; totalRecords: number }>('api/v1/balance/bills');
export const getBalanceRecord = get<Paging, Page<WithdrawRecord>>('api/v1/balance/withdrawals');
export const balanceWithdraw = post<{ amount: number; primaryAccount: string; verifyCode: string; bank_name: string }>(
  'api/v1/balance/withdraw',
);
