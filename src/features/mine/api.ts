/*
 * Declares the requests of the user's own pages, typed by what they send and what they answer.
 * Screens call these constants, and the tests use the same ones to say which endpoint gets a
 * prepared answer.
 */
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { FollowEntry } from '@/features/community/types';
import type { Activity, CollectedGoods, MineSummary, PointChange } from './types';

export const getMineAllInformation = get<object, MineSummary>('api/v1/ident/user-base-info');

/** Changes those fields of the user's profile that are sent. */
export const editNickNameAction =
  post<Partial<Record<'nickname' | 'introduction' | 'province' | 'city' | 'area', string>>>('api/v1/users/edit');

export const setShopSms = post<{ is_open_sms: 0 | 1 }>('api/v1/users-shop/sms-reminder');

/**
 * The points left come beside the log in one answer, so this is not a plain `Page` like the lists
 * below.
 */
export const scoreListAction = get<Paging, { avail_point?: number; point_change_log?: PointChange[] }>(
  'api/v1/users/point-log',
);

export const getActivityList = get<Paging & { type: 2 }, Page<Activity>>('api/v1/activity/list');
/** Also counts a visit. */
export const getActivityDetail = get<{ id: number }, Activity>('api/v1/activity/info');

export const getCommercialCollectList = get<Paging, Page<CollectedGoods>>('api/v1/commercial/collect-list');

export const getShopFansList = get<Paging, Page<{ follow_user_id: number; follow?: FollowEntry['cover_follow'] }>>(
  'api/v1/community/fans-list',
);
