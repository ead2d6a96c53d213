import type { IdentBrand } from '@/features/identify/types';
import type { PostalContact } from '@/features/identifyOrders/types';

/** One of `inspectionStatus`. */
type DetectionOrderStatus = number;

/** 1 WeChat Pay, 2 Alipay, 5 cards. */
export type DetectionPayType = 1 | 2 | 5;

export interface DetectionBrand extends IdentBrand {
  chinese_brand_name: string;
}

/** What a test costs, in fen and in cards. */
export interface DetectionTerms {
  card_num: number;
  all_card_num: number;
  /** For those who are no members. */
  payment_paid: number;
  appraisal: number;
  category?: { membership_fee: number };
  member_grade?: number;
}

/** An order of the testing service; amounts in fen. */
export interface DetectionOrder {
  id: number;
  order_no: string;
  order_status: DetectionOrderStatus;
  brand_id: number;
  brand_logo: string;
  brand_name: string;
  category_id: number;
  category_name: string;
  service_name: string;
  original_price: number;
  payment_paid: number;
  /** 1 conforming, 2 not conforming, 3 no result. */
  appraisal_result: number;
  unpaid_cancel_seconds: number;
  undelivered_cancel_seconds: number;
  created_at: string;
  pay_time: string;
  /** 1 door pickup, 2 the user's own courier. */
  delivery_type?: 1 | 2;
  pickup_time_str?: string;
  positive_overall_image?: string;
  other_images?: string[];
  /** Who sends it in, and who gets it back. */
  user?: PostalContact;
  return?: PostalContact;
  tracking_number?: string;
  express_company?: string;
  return_tracking_number?: string;
  return_express_company?: string;
}

/** What a hand-over begins with; `address` is where the item would be picked up. */
export interface ShipmentStart {
  category: string;
  brand?: { name: string; logo: string };
  positive_overall_image?: string;
  other_images?: string[];
  address?: (PostalContact & { id: number }) | null;
}

export interface DetectionShipment {
  id: number;
  delivery_type: 1 | 2;
  positive_overall_image: string;
  other_images?: string[];
  platform: PostalContact;
  return: PostalContact;
  /** For a pickup: where, and 1 within the hour or 2 by `appointment_time`. */
  user?: PostalContact;
  pickup_type?: 1 | 2;
  appointment_time?: string;
  /** For the user's own courier. */
  shipment_number?: string;
  code?: string;
}

export interface DetectionReport {
  order_no?: string;
  is_new_version?: number;
  photos?: { result: string }[];
  other_pic?: string[];
  appraisal_result: number;
  degree?: number;
  maintenance_count?: number;
  maintenance?: { name: string; result_name?: string }[];
  category_id: number;
  category_name?: string;
  brand_logo?: string;
  chinese_brand_name?: string;
  english_brand_name?: string;
  trace_code?: string;
  no_result_reason_content?: string;
  appraisal_time?: string;
  material?: string;
  color?: string;
  size?: string;
  metal_content?: { name: string; symbol: string; concentration: number | string }[];
}
