import { get, type Page, type Paging } from '@/core/request/endpoint';
import type { ServicePrice } from '../api';
import type { IdentBrand, IdentifyCategory } from '../types';

export const getIdentityPrice = get<object, ServicePrice[]>('api/v1/identification/prices');

/** A series that the user has had authenticated before. */
export interface PastChoice {
  brand: IdentBrand;
  appraisal_classify_online_id: number;
  appraisal_classify_online_name: string;
  appraisal_classify_online_image_url: string;
  category_id: number;
  category_name: string;
}
export const getIdentHistory = get<object, PastChoice[]>('api/v1/identification/history');

export interface Expert {
  id: number;
  img: string;
  /** The group: 1 is the first one. */
  type: number;
  /** The heaviest comes first. */
  weight: number;
}
export const getIdentExperts = get<object, Expert[]>('api/v1/identification/experts');

/** How many items have been authenticated, and where users call for help. */
export const getIdentSummary = get<object, { total: number; service_phone: string }>('api/v1/identification/summary');

/** An authentication that may be shown to everybody. */
export interface IdentCase {
  /** JSON text of the photo points. */
  photos?: string;
  /** Addresses of further photos, joined by commas. */
  other_pic?: string;
  created_at: string;
  /** 1: genuine. */
  result: number;
  /** The item in words. */
  brand: string;
}
/** `type`: a category. */
export const getHomeIdenList = get<Paging & { type?: number }, Page<IdentCase>>('api/v1/identification/cases');

/** What the Quor testing service takes. */
export const getDetectionCategory = get<object, { data: Omit<IdentifyCategory, 'is_insured'>[] }>(
  'api/v1/detection/categories',
);
