import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { AuthenSerial, IdentifyCategory, ImageOrder, ImageOrderParams } from './types';

/** Endpoints that several parts of the area call. */

export const getIdentityCategory = get<object, IdentifyCategory[]>('api/v1/identification/categories');

/** The general series comes first. */
export const getAuthenSerialListData = get<Paging & { brand_id: number; category_id?: number }, Page<AuthenSerial>>(
  'api/v1/identification/series',
);

export const submitAuthenticationData = post<ImageOrderParams, ImageOrder>('api/v1/identification/submit');

export interface ServicePrice {
  /** 1 by photos, 2 price estimate, 3 CCIC listing, 4 the item itself, 7 Quor testing. */
  id: number;
  /** In fen, as all of them. */
  appraisal: number;
  price: number;
  member_price: number;
  line_price: number;
  /** Set for a member, who pays `member_price`. */
  member_grade?: number;
}

/** `service_id` 0 lists all services; any other gives the record of that one, without its id. */
export const getVipServicePrice = get<
  { service_id: number; category_id?: number },
  ServicePrice[] | (Omit<ServicePrice, 'id'> & { id?: undefined })
>('api/v1/member/service-price');

/** Whether goods of a brand can be authenticated by photos (`result`) and in hand (`result_detection`). */
export const getIfBrandSupportIdentify = get<
  { category_id: number; brand_id?: number },
  { result: boolean; result_detection: boolean; is_psa_shop: boolean }
>('api/v1/identification/brand-support');

/** What to mind with goods of this brand; an empty record where there is nothing. */
export const getIdentError = get<
  { category_id?: number; brand_id: number },
  { image_identify_prompt?: string; real_identify_prompt?: string }
>('api/v1/identification/brand-notice');
