import type { BossInfo, Certifications } from '../account/session';
import { get, post } from '../request/endpoint';

/** Names a course item by the one id that its page's address has. */
export type CourseId = { id?: string } | { md5_id?: string } | { resource_id?: string };

/** How a course item looks when it is shared. */
export const xetShareH5 = get<CourseId, { url: string; img_url: string; introduction: string }>(
  'api/v1/course/share-page',
);
/** A fresh login for the course platform. */
export const xetRefresh = post<object, { token_key: string; token_value: string }>('api/v1/course/refresh-token');

export const getUserCertification = get<
  object,
  Certifications & BossInfo & { invite_code: string; is_open_account: number; is_franchisee: number; site_name: string }
>('api/v1/users/certification');
/** Joins the team of the person whose code it is. */
export const inviteCertification = post<{ invite_code: string }, { result: boolean }>('api/v1/users/invite');

/** A short link to a page of the mini-program. */
export const requestGetShortLink = get<{ page_url: string }, { link: string }>('api/v1/mini-program/short-link');
/** A code to scan that leads to a page of the mini-program. */
export const requestShopCurrencyShareQrcode = post<
  { query_page: string; code_params: Record<string, string | number> },
  { qrcode_url: string }
>('api/v1/mini-program/qrcode');

/** What pops up when a page opens. Without a picture nothing does. */
export interface PopupAd {
  id?: number;
  /** "content": a coupon, which `setup` names. */
  get_pop_type?: string;
  cover_link?: string;
  /** A screen or an address. */
  link?: string;
  /** Goes to the screen. */
  setup?: { coupon_id?: number; deliver_type?: number };
}

/** `location`: 1 the home tab, 2 the school, 3 the authentication home. */
export const getHomePopupAD = get<{ location: number }, PopupAd>('api/v1/home-page/popup');
export const couponPopUp = get<{ location: number }, PopupAd>('api/v1/coupon/popup');
