/*
 * Binds the endpoints for identity, student and trust records to typed functions. The first type
 * argument is what a call sends, the second what it gets back. The WeChat account and the older
 * student form are read and handed in under one path each, told apart by `get` and `post`.
 */
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type {
  CourseGroup,
  HonorWall,
  IdentifyBasicUser,
  StudentApplication,
  StudentIdentifyRecord,
  StudyStage,
  TrustRecord,
  TrustType,
  WxIdentifyRecord,
} from './types';

export type { IdentifyBasicUser };

export const getIdentifyBasicUser = get<object, IdentifyBasicUser>('api/v1/identify/basic-user');
export const getBasicUserV2 = get<object, IdentifyBasicUser>('api/v2/users/basic');

/**
 * Comes before `getResultFace`, which takes the `certify_id` from this reply.
 */
export const getFaceId = post<{ meta_info: string; cert_name?: string; cert_no?: string }, { certify_id: string }>(
  'api/v1/identify/face-id',
);
export const getResultFace = post<{ certify_id?: string }>('api/v1/identify/face-result');

/**
 * The reply may be null or lack fields, so a caller has to allow for both.
 */
export const wxIdentifySelect = get<object, Partial<WxIdentifyRecord> | null>('api/v1/identify/wechat');
export const wxIdentify = post<{ wechat_account: string; wechat_is_show: number }>('api/v1/identify/wechat');

export const tradeIdentify = post<{ account?: string; type: number }, { code?: string }>('api/v1/identify/peer');

/** The phone numbers of the same person's other accounts that are students already. */
export const checkSingleStudent = get<object, string[]>('api/v1/identify/student/other-accounts');
export const getCourseType = get<object, CourseGroup[]>('api/v1/identify/student/course-types');
/**
 * All three filters are optional in the type, so the compiler accepts a call without any.
 */
export const getStudentCourseNum = get<
  { type?: StudyStage; courseType?: number; course_type?: number },
  { id: number; period: string }[]
>('api/v1/identify/student/periods');
export const studentIdentifyV2 = post<StudentApplication>('api/v2/identify/student');

export const studentIdentifySelect = get<object, Partial<StudentIdentifyRecord> | null>('api/v1/identify/student');
/**
 * The entries go as an array under `data`, even when there is just one.
 */
export const studentIdentify = post<{
  data: { student_img: string; semester: string; student_number: string; cert_type: number }[];
}>('api/v1/identify/student');

export const getTrustList = get<Paging & { type: TrustType; user_id?: number }, Page<TrustRecord>>('api/v1/trust/list');
export const getTrustCount = get<object, { received?: number; given?: number }>('api/v1/trust/count');
export const getHonorWall = get<{ user_id?: number }, HonorWall>('api/v1/honor/wall');
