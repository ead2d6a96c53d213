import type { IdentResult } from '../photos/types';
import type { CodeInfo, IdentBrand, IdentifyOrderType, IdentPayType, ImageOrder } from '../types';

/** Opens the confirmation: an order by photos exists by then, the others are made when the user pays. */
export interface IdentificationConfirmParams {
  /** Left out: 0. */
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
  /** An unpaid order of the other kinds. */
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

/** An order by photos; amounts in fen. */
export interface AuthenOrder {
  id: number;
  order_num: string;
  /** 0 and 6 unpaid, 1 paid, 2 in work, 3 finished, 4 closed, 5 waits for more photos, -1 refunded. */
  status: number;
  appraisal: number;
  paid_amount: number;
  deduct_money: number;
  points: number;
  cards_num: number;
  pay_type: IdentPayType | 0;
  /** The guarantee that was chosen last, paid or not, and the wallet for its fee. */
  is_insured: number;
  insured_amount: number;
  insurance_pay_type: number;
  created_at: string;
  payment_at: string;
  ident_photo: {
    category: { name: string };
    appraisal_classify_online: { name: string; image_url: string; brand: IdentBrand };
    /** JSON text of the series as it was when the order was made. */
    appraisal_classify_online_data: string;
    /** What experts have said, the newest last. */
    ident_result: IdentResult[];
  };
}

/** An order for which the item itself is sent in. */
export interface RealOrder {
  id: number;
  order_no: string;
  /** 30 unpaid, 35 paid, 40 closed; the others follow when the item is on its way. */
  status: number;
  created_at: string;
  /** In fen. */
  payment_paid: number;
  brand: IdentBrand;
  category: string;
  category_id: number;
  zj_c_id: number;
  zj_b_id: number;
}

export interface PriceEstimateOrder {
  id: number;
  order_number: string;
  /** 0 and 5 unpaid, 1 paid. */
  status: number;
  created_at: string;
}
