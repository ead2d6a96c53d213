import type { CodeInfo, IdentBrand } from '../types';

/** One photo point of a series, with every field that the server keeps of it, or one further photo. */
export interface PhotoSlot {
  /** Missing on further photos. */
  id?: number;
  name: string;
  /** Drawn while the slot is empty. */
  schematic_icon?: string;
  /** How a good photo looks. */
  appraisal_sample?: string;
  /** The photo that is up. */
  image?: string;
  is_must?: 0 | 1;
  /** The same for orders on which shops bid. */
  bid_is_must?: 0 | 1;
  /** The series; missing or 0 on further photos. */
  appraisal_classify_id?: number;
  category_id?: number;
  /** The next photo of the camera goes here. */
  selected?: boolean;
  /** The photo shows the code by which the item is traced. */
  isCode?: boolean;
}

/** Opens the photo points of one series. */
export interface IdentificationActionParams {
  brandid: number;
  /** The series. */
  sid: number;
  /** Of the brand. */
  name: string;
  /** Of the series. */
  sname: string;
  /** Of the series. */
  image: string;
  category_name: string;
  category_id?: number;
  /** May come as encoded JSON text. */
  brand: IdentBrand | string;
  /** Photos of an earlier order. */
  data?: PhotoSlot[];
  /** A photo that exists already, for the first point. */
  front_pic?: string;
  /** For goods of the workbench. */
  goods_code?: string;
  codeInfo?: CodeInfo;
  /** For goods of a trade order, which goes on in `callback`. */
  order_sn?: string;
  stock_code?: string;
  callback?: () => void;
  /** The guarantee of an earlier order. */
  is_insured?: number;
  insurance_pay_type?: number;
  insured_amount?: number;
  insurance_fee?: number;
}

/** 1 and 2: the first point has a photo, and pictures of the album or a further photo came last; else 0. */
export type UploadSource = 0 | 1 | 2;

/** Opens the guided camera. */
export interface IdentificationViewParams {
  data: PhotoSlot[];
  /** The slot to start with; -1 adds one. */
  beginIndex?: number;
  /** The user may add further photos. */
  usemore?: boolean;
  /** With so many slots no further one is offered. */
  maxLength?: number;
  /** One photo, and after a look at what it has led to, another. */
  useSingle?: boolean;
  isBid?: boolean;
  category_id?: number;
  /** Pictures to hold the item against, by the place of their slot. */
  frameUrlMap?: Record<number, string>;
  /** Pictures of the album are made smaller. */
  boolCompressedUpload?: boolean;
  /** The user is done; `given` is `data`. */
  fetchData?: (slots: PhotoSlot[], uploadSource: UploadSource, given: PhotoSlot[]) => void;
  /** A photo has changed. */
  onlyFetchData?: (slots: PhotoSlot[], uploadSource: UploadSource) => void;
}

/** One turn in the exchange about the photos of an order. */
export interface ExtraPhotoRequest {
  ident_result_id: number;
  /** 2: the expert asks for more photos. */
  ask: number;
  remark: string;
  /** JSON text of the slots it is about. */
  photos?: string;
  /** Addresses of further photos, joined by commas. */
  other_pic?: string;
  /** JSON text of the expert's examples. */
  appraiser_pic?: string;
  created_at?: string;
}

/** One judgement of an expert. */
export interface IdentResult {
  ident_result_comphoto: ExtraPhotoRequest[];
}
