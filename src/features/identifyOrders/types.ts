import type { IdentPayType } from '@/core/codes/identification';
import type { IdentBrand, IdentResult } from '@/features/identify/types';

/** One of `inspectionResults`. */
type AuthenResult = number;

/** An order by photos; amounts in fen. */
export interface AuthenOrder {
  id: number;
  order_num: string;
  /** One of `photoOrderStatus`. */
  status: number;
  appraisal: number;
  /** While it is unpaid: what is to be paid. */
  paid_amount: number;
  deduct_money: number;
  points: number;
  cards_num: number;
  pay_type: IdentPayType | 0;
  /** The guarantee that was chosen last, paid or not, and the wallet for its fee. */
  is_insured: number;
  insured_amount: number;
  insurance_pay_type: number;
  insurance_fee?: number;
  /** 2: for goods of the workbench. */
  order_source?: number;
  /** Of the goods that it is about. */
  stock_code?: string;
  image_type?: number;
  created_at: string;
  payment_at: string;
  /** What the expert has used, in milliseconds; it is counted on only while `identify_countdown_time` is above 0. */
  all_identify_time?: number;
  identify_countdown_time?: number;
  /** Of the expert. */
  avatar?: string;
  users?: { avatar?: string; nickname?: string };
  ident_photo: {
    /** 3: it has a verdict, also when the order was refunded after that. */
    status: number;
    result: AuthenResult;
    is_complementary_image: number;
    category: { name: string };
    category_id: number;
    series_id?: number;
    shape_id?: number;
    appraisal_classify_online: {
      id: number;
      name: string;
      image_url: string;
      brand: IdentBrand & { chinese_brand_name?: string; english_brand_name?: string };
    };
    /** JSON text of the series as it was when the order was made. */
    appraisal_classify_online_data: string;
    /** JSON text of the photo points. */
    photos: string;
    /** Addresses of further photos, joined by commas. */
    other_pic: string;
    remark: string;
    /** The expert's remark. */
    jds_remark: string;
    /** What experts have said, the newest last. */
    ident_result: IdentResult[];
  };
}

/** What the list tells of an order by photos. */
export type AuthenRow = Pick<
  AuthenOrder,
  'id' | 'order_num' | 'status' | 'appraisal' | 'paid_amount' | 'points' | 'ident_photo'
>;

/** What both lists of orders can be narrowed by. */
export type OrderFilter = Partial<Record<'category_id' | 'brand_id' | 'erp_brand_id' | 'is_insured', unknown>>;

/** Who sends or gets a parcel; `address` is the street. */
export interface PostalContact {
  name: string;
  phone: string;
  province: string;
  city: string;
  area: string;
  address: string;
}

/** An order for which the item itself is sent in; amounts in fen. */
export interface RealOrder {
  id: number;
  order_no: string;
  /** One of `itemOrderStatus`. */
  status: number;
  /** Not 0: the item has been sent back. */
  shipping_status: number;
  appraisal_result: AuthenResult;
  created_at: string;
  pay_time: string;
  result_time: string;
  payment_paid: number;
  brand?: IdentBrand;
  category: string;
  category_id: number;
  server?: { service_name: string; appraisal: number; service_member_price: number };
  /** Not 0: a CCIC listing. */
  zj_c_id: number;
  zj_b_id: number;
  send_out_shipment_number?: string;
  send_out_code?: string;
  send_out_phone?: string;
  send_back_shipment_number?: string;
  send_back_code?: string;
  send_back_phone?: string;
  send_back?: (PostalContact & { id: number }) | null;
  merchant_goods_stock?: {
    stock_code: string;
    brand_id?: number;
    p_series_id?: number;
    series_id?: number;
    deleted_at?: string | null;
  } | null;
  appraisal_classify?: { id: number } | null;
  /** JSON text of a list whose entries hold an address in `result`. */
  photos: string;
}

/** What the inspection of traded goods has found. */
export interface AppraisalReport {
  order_no: string;
  trace_code?: string;
  appraisal_result: AuthenResult;
  no_result_reason_content?: string;
  category_name: string;
  brand_logo: string;
  /** Two names, joined by "/". */
  brand_name?: string;
  origin_area?: string;
  watch_shell_material?: string;
  material?: string;
  watch_dial_color?: string;
  color?: string;
  whole_img?: string[];
  detail_img?: string[];
}

/** The item that something to read or watch is looked up for. */
export interface MaterialSubject {
  category_id?: number | null;
  brand_id?: number | null;
  series_id?: number | null;
  shape_id?: number | null;
  image_type?: number | null;
  ci_type?: number | null;
  /** Who asks: 1 a style, price or goods screen, 2 an order by photos, 3 an order for the item itself. */
  suggest_type?: 1 | 2 | 3;
}

export interface Material {
  id: number;
  name: string;
  cover_img_url?: string;
  /** 4: a whole course. */
  type: number;
}
