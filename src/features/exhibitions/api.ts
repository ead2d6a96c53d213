import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { PayBody } from '@/ui/pay/makePayment';
import type {
  ExhibitionGoods,
  ExhibitionInvite,
  ExhibitionOrder,
  ExhibitionOrderCommit,
  ExhibitionPartner,
  OwnPlace,
  PartnerFields,
  PayInfoRequest,
  Recommender,
  ShopOrderCommit,
} from './types';

type Id = { id: number };
type Bill = { body?: PayBody };

export const getHomeBannerList = get<{ data_type: 3 }, { cover_link: string; link?: string; setup?: object }[]>(
  'api/v1/exhibition/banners',
);
/** `detail` is HTML. */
export const getExhibitionIntro = get<object, { name?: string; summary?: string; detail?: string }>(
  'api/v1/exhibition/intro',
);
export const getExpositionVideoList = get<
  Paging & { upload_type: 2 },
  Page<{ id: number; title: string; cover_image: string; url: string }>
>('api/v1/exhibition/videos');
export const getExhibitionUnreadCount = get<object, { order_count?: number; exhibition_count?: number }>(
  'api/v1/exhibition/unread',
);
export const exhibitionMakeSuggestion = post<{ phone: string; desc: string }, { result?: boolean | number }>(
  'api/v1/exhibition/suggestion',
);

export const getExpositionGoodsList = get<Paging, Page<ExhibitionGoods>>('api/v1/exhibition/goods/list');
export const getExpositionDetail = get<Id, ExhibitionGoods>('api/v1/exhibition/goods/detail');
export const getExpositionPort = get<Id, { file_path?: string }>('api/v1/exhibition/goods/poster');
export const getExpositionShareURL = get<Id, { result?: string }>('api/v1/exhibition/goods/share-url');

export const exhibitionRecommandPeopleList = get<object, Recommender[]>('api/v1/exhibition/referrers');
/** `attendee`: how many people the order admits. */
export const getExhibitionPayInfo = post<PayInfoRequest, { attendee?: number; price?: number }>(
  'api/v1/exhibition/order/pay-info',
);
/** Code 100001: an unpaid order is waiting; 100002: the stock has changed. */
export const meetingOrderCommit = post<ExhibitionOrderCommit | ShopOrderCommit, Bill>('api/v1/exhibition/order/commit');
export const meetingOrderList = get<Paging & { status?: number }, Page<ExhibitionOrder>>(
  'api/v1/exhibition/order/list',
);
export const meetingOrderDetail = get<{ order_num: string }, ExhibitionOrder>('api/v1/exhibition/order/detail');
export const meetingPayOrder = post<{ order_num: string; pay_type: number }, Bill>('api/v1/exhibition/order/pay');
export const meetingCancelOrder = post<Id>('api/v1/exhibition/order/cancel');
export const exhibitionOrderAddAttendee = post<{ order_num: string; attendee_id: number[] }>(
  'api/v1/exhibition/order/add-attendee',
);
/** `id` is the place's. */
export const exhibitionUpdateAttendee = post<Id & { order_num?: string; attendee_id: number }>(
  'api/v1/exhibition/order/update-attendee',
);
/** `type`: 1 current, 2 ended. */
export const getMineRelatedExhibitions = get<{ type: number }, OwnPlace[]>('api/v1/exhibition/mine');

export const getExhibitionPartners = get<object, Omit<ExhibitionPartner, 'id_card' | 'wx_num'>[]>(
  'api/v1/exhibition/attendee/list',
);
export const getExhibitionPartnerDetail = get<Id, ExhibitionPartner>('api/v1/exhibition/attendee/detail');
export const editExhibitionPartner = post<PartnerFields & Partial<Id>, Partial<Id>>('api/v1/exhibition/attendee/save');
export const deleteExhibitionPartners = post<Id>('api/v1/exhibition/attendee/delete');
export const getExhibitionInviteDetail = get<Id, ExhibitionInvite>('api/v1/exhibition/invite/detail');
export const invitePeopleAttendExhibition = post<PartnerFields & { invite_id: number }>(
  'api/v1/exhibition/invite/answer',
);
/** Without an `id` the photo was refused, and `message` says why. */
export const exhibitionUploadFaceImage = post<
  Pick<PartnerFields, 'name' | 'photo' | 'phone' | 'id_card'>,
  { id?: string; message?: string }
>('api/v1/exhibition/face/upload');
/** `code`: false while the job runs, 0 once the face is registered. */
export const getExhibitionFaceRecognizeResult = get<{ id: string }, { code: false | number }>(
  'api/v1/exhibition/face/result',
);
