import type { CourseId } from '@/core/api/pages';
import { get, post } from '@/core/request/endpoint';

export interface ActivityInfo {
  /** 1: friends get a page of the mini-program. */
  activity_type: number;
  share_sub_title: string;
  share_image: string;
}
export const activityDetail = get<{ activity_id: string }, ActivityInfo>('api/v1/activity/detail');

/** Counts those who see a store ranking (`num_type` 1) and those who share it (2). */
export const requestShopActivityRankCheck = post<{ activity_rank_id: string; source: 1; num_type: 1 | 2 }>(
  'api/v1/activity-rank/count',
);

interface RankInfo {
  share_url: string;
  head_url: string;
  share_paperwork: string;
}
export const requestActivityRankInfo = get<{ id: string }, RankInfo>('api/v1/activity-rank/info');

/** What a lesson's page tells about how far the user has come. */
export const postBrowse = post<{ degree: number }>('api/v1/course/browse');
/** The course platform's poster of a course item. */
export const xetShareImage = get<CourseId, { file_path: string }>('api/v1/course/share-image');
