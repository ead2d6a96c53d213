export type { ExtraPhotoRequest, IdentResult, PhotoSlot } from './photos/types';

/** A brand as the authentication screens pass it on. */
export interface IdentBrand {
  id: number;
  name: string;
  logo: string;
  category_id?: number;
  /** Its counterpart in the CCIC catalogue. */
  zj_brand?: { zj_b_id: number } | null;
}

/** A series of a brand that is open for authentication by photos. */
export interface AuthenSerial {
  id: number;
  brand_id: number;
  name: string;
  image_url: string;
  brand: IdentBrand & { category: { name: string } };
}

export interface IdentifyCategory {
  category_id: number;
  category_name: string;
  category_pic: string;
  /** 0: the category offers no guarantee. */
  is_insured: number;
}

/** Ties an order to a workbench item whose code is traced. */
export interface CodeInfo {
  code?: string;
  erp_goods_id?: number;
  /** The photo of the code. */
  image?: string;
  /** The listing code that the platform knows the item by. */
  originCode?: string;
}

/** An order by photos as it is when it has just been made. */
export interface ImageOrder {
  id?: number;
  order_jd: { order_num: string };
  category?: { id: number };
  appraisal_classify_online?: { image_url: string };
}

/** What an order by photos is made from. */
export interface ImageOrderParams {
  /** The series. */
  appraisal_classify_id: number;
  service_id: 1;
  /** JSON text of the photo points. */
  photos: string;
  /** Addresses of further photos, joined by commas. */
  other_pic?: string;
  /** One for each opening of the photo screen: sent again, it makes no second order. */
  form_token: string;
  remark?: string;
  category_id?: number;
  /** For goods of a trade order. */
  trade_no?: string;
  stock_code?: string;
  /** For goods of the workbench. */
  erp_goods_code?: string;
  trace_encryption_code?: string;
  erp_goods_id?: number;
}
