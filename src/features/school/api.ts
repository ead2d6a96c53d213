import { get, type Page, type Paging } from '@/core/request/endpoint';
import type {
  BannerGroup,
  BusinessConfig,
  Content,
  CourseProcess,
  CourseTaskStatus,
  FoundArticle,
  LessonFilterOptions,
  LibraryBlock,
  LiveRow,
  OrvaneArticle,
  OrvaneImageRow,
  OrvaneShareInfo,
  SchoolBrand,
  SchoolEntry,
  StudyGift,
  StudyRecord,
  Teacher,
} from './types';

/** An empty one filters nothing. */
export type Choice = number | '' | null;

export interface ContentQuery extends Paging {
  subject_type?: number;
  /** 0 neither, 2 by category, 3 by brand. */
  search_type?: number;
  goods_category_id?: Choice;
  brand_id?: Choice;
  course_level?: Choice;
  identification_point_id?: Choice;
  teacher_id?: Choice;
  type?: Choice;
}

export const getBusinessConfig = get<object, BusinessConfig[]>('api/v1/school/business-config');
/** `data_type`: 4 the home's entries, 5 the dictionary, 6 the home's banners, 7 the brands. */
export const getSXYTabList = get<{ data_type: number }, SchoolEntry[]>('api/v1/school/entries');
export const getDezuVLiveList = get<object, Pick<Page<LiveRow>, 'data'>>('api/v1/school/live-list');
export const getStudyBanner = get<object, StudyGift[]>('api/v1/school/study-gifts');
export const getBannerGroups = get<object, BannerGroup[]>('api/v1/school/banner-groups');
/** Has the user ever bought a course, and lately? */
export const getPurchaseFlags = get<object, { is_pay?: boolean; has_new_subscription?: boolean }>(
  'api/v1/school/purchases',
);

export const getTopNewContentList = get<Paging & { subject_type: number }, Page<Content>>('api/v1/school/content/top');
export const getNewContentList = get<ContentQuery, Page<Content>>('api/v1/school/content/list');
export const getFilter = get<{ subject_type: number }, LessonFilterOptions>('api/v1/school/content/filter');
export const getSxyBrand = get<Paging & { category_id: number }, Page<SchoolBrand>>('api/v1/school/brands');
export const getFreeGoldSearch = get<Paging & { name?: string }, Page<Content>>('api/v1/school/content/search');
export const getTeachersList = get<object, Teacher[]>('api/v1/school/teachers');
export const getTeacherMaterialList = get<Paging & { type?: number; teacher_id?: number }, Page<Content>>(
  'api/v1/school/teacher-content',
);
export const getBrandDetail = get<Paging & { type?: number; id?: number }, Page<Content>>(
  'api/v1/school/brand-content',
);
export const getDictionaryNew = get<Paging & { ids: string }, Page<SchoolEntry>>('api/v1/school/dictionary');

export const getTaskStatus = get<object, CourseTaskStatus>('api/v1/school/task-status');
export const getBrowseProgress = get<Paging & { record_type: 1 | 2 }, Page<StudyRecord>>('api/v1/school/study-records');
export const getCourseProcess = get<{ browse_id: number; goods_name?: string }, CourseProcess>(
  'api/v1/school/course-progress',
);

export const getKnowledgeLibrary = get<object, { tabs?: string[]; dictionary_ids?: string; blocks?: LibraryBlock[] }>(
  'api/v1/school/library',
);
export const getZhikuSearch = get<Paging & { name?: string }, Page<FoundArticle>>('api/v1/orvane/search');
export const getOrvaneList = get<Paging & { is_enjoy_vip?: number; ids?: string }, Page<OrvaneArticle>>(
  'api/v1/orvane/list',
);
export const getOrvaneDetail = get<{ id: number | string }, OrvaneImageRow[]>('api/v1/orvane/detail');
export const getOrvaneDetailShare = get<{ id: number | string }, OrvaneShareInfo>('api/v1/orvane/share');
