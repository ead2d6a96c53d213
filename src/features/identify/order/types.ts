import type { IdentifyOrderType, IdentPayType } from '@/core/codes/identification';
import type { CodeInfo, IdentBrand, ImageOrder } from '../types';

/** Opens the confirmation: an order by photos exists by then, the others are made when the user pays. */
export interface IdentificationConfirmParams {
  /** Left out: by photos. */
  type?: IdentifyOrderType;
  data?: ImageOrder;
  serialname?: string;
  sname?: string;
  brand?: IdentBrand;
  category_name?: string;
  category_id?: number;
  /** 2: for goods of the workbench. */
  order_source?: number;
  codeInfo?: CodeInfo;
  /** The guarantee that was chosen before; the amount is in fen. */
  is_insured?: number;
  insured_amount?: number;
  insurance_pay_type?: number;
  insurance_fee?: number;
  /** Set when an existing order by photos is opened to be paid. */
  from?: string;
  /** An unpaid order of any kind but by photos. */
  orderNo?: string;
  orderId?: number;
  /** For a CCIC listing. */
  zj_c_id?: number;
  zj_b_id?: number;
  /** The fields of a new price estimate, which the order is made from as they are. */
  submitparam?: { category_id?: number };
  isAOrder?: boolean;
  toDetail?: boolean;
}

/** Follows a payment, or with `payed` false a cancelled order. */
export interface IdentificationPayDoneParams extends IdentificationConfirmParams {
  order_num?: string;
  order_id?: number;
  payed?: boolean;
}

/** What an order costs, and what the user has of it; amounts in fen. */
export interface Terms {
  price: number;
  cardneeded: number;
  cardnum: number;
  scoreneeded: number;
  scoreavailable: number;
  /** Free counts of the workbench that are left. */
  erp_ident_card_num?: number;
  /** What members save. */
  disPrice?: number;
  /** The listing code that the item is traced by. */
  originCode?: string;
  /** The way to pay that suits the user best. */
  payway?: IdentPayType;
}
