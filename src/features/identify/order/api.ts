import type { IdentPayType, identPayTypes } from '@/core/codes/identification';
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { PayBody } from '@/ui/pay/makePayment';
import type { IdentBrand, IdentifyCategory } from '../types';

// What an order costs, in fen, cards and points, and what the user has of them

interface ImageTerms {
  /** The fee to pay. */
  appraisal: number;
  price: number;
  member_price: number;
  card_num: number;
  ident_card_num: number;
  use_point: number;
  avail_point: number;
  /** Free counts of the workbench that are left. */
  erp_ident_card_num: number;
  trace_info?: { serial_string: string } | null;
}
export const getImageIdentityMetalInfo = get<{ order_num: string }, ImageTerms>('api/v1/identification/pay-info');

interface RealTerms {
  payment_paid: number;
  card_num: number;
  all_card_num: number;
  payment_points: number;
  avail_point: number;
}
export const getRealIdentityMetaInfo = get<{ type: number }, RealTerms>('api/v1/real-identification/pay-info');

// Creating and paying; `body` is set when a wallet has to pay

interface Charged {
  body?: PayBody;
}
export const submitAuthenOrder = post<
  { order_num: string; pay_type: IdentPayType; insured_amount?: number; insurance_pay_type?: number },
  Charged
>('api/v1/identification/pay');

export const createRealIdentityOrder = post<
  { type: number; category_id: number; b_id: number; zj_c_id?: number; zj_b_id?: number },
  { id: number; order_no: string }
>('api/v1/real-identification/create');
export const payForRealIdentityOrder = post<{ id: number; pay_type: IdentPayType }, Charged>(
  'api/v1/real-identification/pay',
);

export const payForPriceEstimateOrder = post<{ order_num: string; pay_type: typeof identPayTypes.card }>(
  'api/v1/valuation/pay',
);

// What can be sent in

export interface RealIdentityCategory extends Omit<IdentifyCategory, 'is_insured'> {
  /** Its counterpart in the CCIC catalogue. */
  zj_category?: { zj_c_id: number } | null;
}
/** `type`: 1 for a CCIC listing, 2 for a judgement of the item itself. */
export const getRealIdentityCategory = get<{ type: number }, RealIdentityCategory[]>(
  'api/v1/real-identification/categories',
);
export const getRealIdentityBrandList = get<Paging & { c_id?: number; type: number }, Page<IdentBrand>>(
  'api/v1/real-identification/brands',
);
