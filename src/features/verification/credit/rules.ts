import type { CreditProfile } from '@/core/api';
import type { Verifications } from '../types';

export const maskIdCard = (text = '') =>
  text.length > 7 ? `${text.slice(0, 3)}${'*'.repeat(text.length - 7)}${text.slice(-4)}` : '*'.repeat(text.length);

export const categoryText = ({ category }: CreditProfile) => (category ?? []).map(({ name }) => name).join('、');

export const lacksVerification = (user: Verifications) => !(user.is_student && user.is_real_people && user.is_merchant);

export const lacksProfile = ({ introduction, nickname, avatar, province, category }: CreditProfile) =>
  !(introduction && nickname && avatar && province && category?.length);

/** The page of the mini-program where others give their trust. */
export const trustPath = (account: string) => `/pages/home/trust?wechat_account=${encodeURIComponent(account)}`;
