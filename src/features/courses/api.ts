import type { CourseId } from '@/core/api/pages';
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { PayBody } from '@/ui/pay/makePayment';
import type {
  ClassPeriod,
  Content,
  CourseAdviser,
  CourseCoupon,
  CourseGoodsDetail,
  CourseNote,
  CourseOrder,
  CourseOrderPreview,
  Delivery,
  Exercise,
  NoteCorrection,
  NoteKeys,
  NoteText,
  OwnCourse,
  PlacedOrder,
  ShareGift,
  SubscriptionItem,
  TaskChapter,
} from './types';

type OfGoods = { goods_id?: number };
type OfOrder = { order_num: string };
type OfClass = { users_course_id: number };

export const goodsDetail = get<(CourseId | { id: number }) & { is_not_visit: 1 }, CourseGoodsDetail>(
  'api/v1/course/goods',
);
export const getOrderDetail = post<OfGoods & { user_coupon_id: number | null }, CourseOrderPreview>(
  'api/v1/course/order/preview',
);
export const getCouponListCon = get<OfGoods, { can_use?: CourseCoupon[]; can_not_use?: CourseCoupon[] }>(
  'api/v1/course/coupons',
);
/** Refused with 100001 while an order is unpaid, with 100002 when nothing is left; so is the offline one. */
export const createCourseOrder = post<
  OfGoods & Partial<Delivery> & { pay_type: number; user_coupon_id: number | null; adviser_id?: number },
  PlacedOrder
>('api/v1/course/order/create');
export const getOfflineCourseDetail = get<OfGoods, CourseGoodsDetail>('api/v1/course/offline/goods');
export const createOfflineCourseOrder = post<OfGoods & { pay_type: number; buy_num: 1 }, PlacedOrder>(
  'api/v1/course/offline/order/create',
);
/** What the buyer may give to a friend. */
export const getShareGift = get<OfOrder, ShareGift>('api/v1/course/order/gift');
export const giveContent = post<{ goods_id: number; phone: string }>('api/v1/course/give');

export const xetOrderList = post<Paging & { order_state?: [number] }, Page<CourseOrder>>('api/v1/course/order/list');
export const getOfflineCourseOrderList = get<Paging, Page<CourseOrder>>('api/v1/course/offline/order/list');
export const xetPayOrder = post<OfOrder & Partial<Delivery> & { pay_type: number }, { body?: PayBody }>(
  'api/v1/course/order/pay',
);
export const getNewPayInfo = post<OfOrder & { pay_type: number }, { body?: PayBody }>(
  'api/v1/course/offline/order/pay',
);
export const xetCancelOrder = post<{ order_id: number }>('api/v1/course/order/cancel');
export const cancelOfflineOrder = post<{ order_id: number }>('api/v1/course/offline/order/cancel');
export const expressDetail = get<OfOrder, { data: { time: string; ftime: string; context: string }[]; nu: string }>(
  'api/v1/course/order/express',
);

export const xetAlreadyOrder = post<{ type: number | null; name?: string }, SubscriptionItem[]>(
  'api/v1/course/subscriptions',
);
export const getCourseRecommend = get<{ type: string }, (Content & { sell_price: number })[]>(
  'api/v1/course/recommend',
);
export const getBusinessCateList = get<object, { id: number; name: string }[]>('api/v1/course/categories');
export const getMyCourseList = get<Paging & { is_goods_index: 1; type?: number; name?: string }, Page<OwnCourse>>(
  'api/v1/course/mine',
);
export const getMyExerciseList = get<Paging & { title?: string }, Page<Exercise>>('api/v1/course/exercises');
export const getStudyExperience = get<object, { exp: number }>('api/v1/course/experience');

export const getCourseAdviserList = get<object, CourseAdviser[]>('api/v1/course/advisers');
export const bindCourseAdviser = post<{ staff_id: number }>('api/v1/course/advisers/bind');

export const canSelectCourse = get<object, { result: boolean }>('api/v1/course/class/can-select');
export const getOpenCourseList = get<object, ClassPeriod[]>('api/v1/course/class/open');
export const getSelectedCourseList = get<object, ClassPeriod[]>('api/v1/course/class/selected');
/** Only checks whether the user may take the period. */
export const selectCourseV2 = post<OfClass & { is_check_choose: 1 }, { result: boolean }>('api/v2/course/class/select');
export const signUpForClass = post<OfClass & { form?: { name: string; phone: string } }>('api/v1/course/class/sign-up');
/** `course_info` is the goods item of the tail payment. */
export const getCourseProcessDetail = get<
  OfClass,
  { status: number; course_name: string; course_info?: { id: number }; reason?: string }
>('api/v1/course/class/process');
/** Succeeds when the user's course may be opened. */
export const getCourseStatus = get<OfClass>('api/v1/course/status');
export const getUserTaskList = get<OfClass, TaskChapter[]>('api/v1/course/class/tasks');
export const getTaskStudentInfo = get<OfClass, { name: string; avatar?: string; class_name: string; number: string }>(
  'api/v1/course/class/student',
);
export const checkInTask = post<OfClass & { task_num?: string; code: string }>('api/v1/course/class/check-in');

export const getMyNoteList = get<Paging & { title?: string }, Page<CourseNote>>('api/v1/course/note/mine');
export const getNoteList = get<Paging & NoteKeys & { task_id?: number; is_good?: 1 }, Page<CourseNote>>(
  'api/v1/course/note/list',
);
/** Without `content` it stores nothing and answers the user's own note. */
export const saveNote = post<NoteKeys & NoteText, NoteText | null>('api/v1/course/note/save');
export const getNoteDetail = get<{ note_id?: number }, CourseNote>('api/v1/course/note/detail');
export const getNoteCorrectList = get<Paging & { note_id?: number }, Page<NoteCorrection>>(
  'api/v1/course/note/corrections',
);
/** A code to scan that opens a page of the mini-program; `page_type` 3 is a note. */
export const getWxCode = post<{ page_type: number; code_params: { id?: number } }, { qrcode_url: string }>(
  'api/v1/course/wx-code',
);
