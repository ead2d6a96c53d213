import type { Certifications, PermissionItem, StaffInfo, UserMsg } from '../account/session';
import { get, type Page, type Paging, post } from '../request/endpoint';

/** Endpoints that the frame or several areas call. What one area alone calls stands in its own `api.ts`. */

export interface ShopChoice {
  id: number;
  name: string;
  avatar: string;
  /** 1: the account's own shop; else a shop where it is staff. */
  identity_type: number;
  staff_name: string;
}

/** Who has logged in, by code, with one click or by registering. */
export interface LoginResult {
  is_register: 1;
  access_token: string;
  ident_look?: unknown;
  dezuv_token?: string;
  user: UserMsg;
  staff?: StaffInfo | null;
  shop_list?: ShopChoice[];
  nickname?: string;
  avatar?: string;
}

/** The phone number has no account yet. */
export interface NotRegistered {
  is_register: 0;
  phone: string;
}

export interface RegisterParams {
  phone: string;
  username: string;
  platform: 1;
  identity: 1 | 2;
  avatar?: string;
  category?: number[];
  image?: string;
  province?: string;
  city?: string;
  area?: string;
  country?: string;
  address?: string;
}

export const getSms = post<{ phone: string; region?: string; is_register?: 1 }>('api/v1/auth/login-send-sms');
export const handleLogin = post<
  {
    phone: string;
    request_source: 2;
    captcha: string;
    region?: string;
    is_register?: 1;
    register_params?: RegisterParams;
  },
  LoginResult | NotRegistered
>('api/v1/auth/login');
export const requestAutoLogin = post<{ token: string; platform: 1 }, LoginResult | NotRegistered>(
  'api/v1/auth/login-by-token',
);
// Needs the token, so its path must not begin like those of the logins, which go out unsigned.
export const selectIdentityLogin = post<
  { shop_id: number },
  { access_token: string; staff: StaffInfo | null; staff_permission: PermissionItem[] }
>('api/v1/auth/select-identity');
export const reportUserOnline = post('api/v1/users/online');
export const reportUserOffline = post('api/v1/users/offline', { isParting: true });
export const getIMToken = get<object, { username: string; access_token: string; shop_name: string }>('api/v1/im/token');
export const getUserIMInfo = get<{ user_id: number }, { username: string }>('api/v1/im/user-info');
export const uploadPushRID = post<{ rid: string; equipment_type: 1 | 2 }>('api/v1/push/rid');
export const pushRIDLogout = post<{ user_id: string | null }>('api/v1/push/rid-logout', { isParting: true });

export interface CommunityMsgData {
  not_read_community_message_num?: number;
  not_read_invite_community_message_num?: number;
  user_sys_message_not_read_num?: number;
  last_not_read_community_message?: { id?: number; message_type?: number; rel_user?: { nickname?: string } };
  last_user_sys_message_data?: { user_message?: { content?: string } };
}
export const getMyCommunityMsgData = get<object, CommunityMsgData>('api/v1/community/unread');

export interface Country {
  name: string;
  ename: string;
  code: string;
  areacode: string;
  nationalflag: string;
}
export const getCountryList = get<object, Country[]>('app/v1/common/get-country');

/** What a user's credit card says. */
export interface CreditProfile extends Certifications {
  id?: number;
  nickname?: string;
  avatar?: string;
  introduction?: string;
  province?: string;
  wechat_account?: string;
  category?: { name: string }[] | null;
  studentCertImage?: { student_img?: string }[] | null;
}
/** The own record, or another user's; `label` "加盟商" marks a franchisee. */
export const getBaseMsg = get<
  { user_id?: number; wechat_account?: string },
  CreditProfile & {
    label?: string;
    phone?: string;
    is_bind?: number;
    course_consultant_id?: number;
    course_consultant_name?: string;
    course_consultant_phone?: string;
  }
>('api/v1/users/base-msg');
export const feedbackGujia = post('api/v1/bidding/update-order-ai-buyer-verify');
export const idenVerifyBrand = get<{ brand_id?: number }, { is_merchant_ident?: boolean }>(
  'api/v1/identification/brand-info',
);
/** A place that staff can belong to; `id` 0 is the main shop. */
export interface StaffShopChoice {
  id: number;
  shop_name: string;
  /** The member that was asked about belongs to it. */
  has_permission?: number | boolean;
}
export const shopList = get<{ staff_id?: number }, StaffShopChoice[]>('api/v1/users-shop-sub/app-list');
export const getVajraSwitch = get<object, { merchant_identification_status: number }>('api/v1/home-page/get-switch');
/** An entry that the server puts on a page. A link is an address, a page of the mini-program or a screen. */
export interface HomeEntryLink {
  title?: string;
  /** The name of one of the app's icons, or an address. */
  icon?: string;
  ios_link?: string;
  android_link?: string;
}
/** `position`: 1 the home tab, 3 the authentication home. */
export const getVajraList = get<{ position: number }, HomeEntryLink[]>('api/v1/home-page/vajra-list');

export interface ContentRow {
  id: number;
  name?: string;
  cover_img_url?: string;
}
export const getIdenDictList = get<Paging, Page<ContentRow>>('api/v1/home-page/content-list');
export const isNewUserPop = get<{ platform?: 1 }, { is_new?: boolean; need_pop?: boolean }>('api/v1/ident/is-new');
export const aiResultFeedBack = post<{
  spu_id: number;
  price_id: number;
  result: number;
  identification_mark_id: number;
}>('/app/v1/platform/ai-price-feedback');
export const getSaleIdenCardListDetail = get('api/v1/ident-card-sale/app-detail');
export const getDistributor = get('api/v1/offline-class-user/user-is-consultant');
/** How many offers (2) and deals (1) a style has. */
export const getPriceDataCount = get<
  { sort_type: number; spu_id: number },
  { status1Count?: number; status2Count?: number }
>('app/v1/platform/price-data-count');
export const requestGetSpuFeedback = get<{ spu_id: number }, { result: boolean }>('api/v1/merchant/get-spu-feedback');
export const requestSpuFeedback = post<{ spu_id: number; content: string }>('api/v1/merchant/spu-feedback');
