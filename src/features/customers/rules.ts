import { isMobile } from '@/core/format/validator';
import { withNulls } from '@/core/request/nulls';
import { accountTypes, type CustomerDetail, type CustomerFields, type PayeeAccount } from './types';

export const customerTypes: Record<number, string> = { 1: '同行', 2: '散客', 3: '会员' };
/** By `type`, from 1. */
export const accountKinds = ['微信', '支付宝', '银行卡'];

export const formOf = (data?: CustomerDetail) => ({
  name: data?.name ?? '',
  phone: data?.phone ?? '',
  gender: data?.gender ?? 0,
  type: data?.type ?? 0,
  wechat: data?.wechat ?? '',
  /** YYYY-MM-DD, MM-DD without a year, or empty. */
  birth: data?.birthday ? [data.year, data.birthday].filter(Boolean).join('-') : '',
  memo: data?.memo ?? '',
  account: data?.account ?? [],
});
type CustomerForm = ReturnType<typeof formOf>;

export function faultOf({ name, gender, type, phone }: CustomerForm) {
  if (!name.trim()) return '请输入名字';
  if (!gender) return '请选择性别';
  if (!type) return '请选择客户类型';
  return phone && !isMobile(phone) ? '请输入正确的手机号' : undefined;
}

export const fieldsOf = ({ wechat, memo, birth, ...always }: CustomerForm, id?: number): CustomerFields => ({
  ...always,
  // Accounts that the server has go back with their null fields.
  account: always.account.map((one) => (one.id ? withNulls(one) : one)),
  ...(id !== undefined && { id }),
  ...(wechat && { wechat }),
  ...(memo && { memo }),
  ...(birth && { year: birth.length > 5 ? birth.slice(0, 4) : '', birthday: `2024-${birth.slice(-5)}` }),
});

export const isHaveSameAcc = (accounts: PayeeAccount[], { type, account_number }: PayeeAccount) =>
  accounts.some((other) => other.type === type && other.account_number === account_number);

export function accountFaultOf({ type, account_name, account_number, bank_name }: PayeeAccount) {
  if (!type) return '请选择账户类型';
  if (type === accountTypes.bankCard && !account_number?.trim()) return '请输入银行卡号';
  if (!account_name?.trim()) return '请输入账号姓名';
  if (!account_number?.trim()) return '请输入手机号';
  return type === accountTypes.bankCard && !bank_name?.trim() ? '银行名称' : undefined;
}
