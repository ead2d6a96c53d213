export interface Teacher {
  id: number;
  name?: string;
  head_photo?: string;
  introduce_img?: string;
  share_desc?: string;
}

/** One piece of teaching content, as the server sends it. */
export interface Content {
  id: number;
  name?: string;
  /** 1 text, 2 audio, 3 video, 4 a course. */
  type?: number;
  cover_img_url?: string;
  cover_img_url_new?: string;
  subtitle?: string;
  is_part_watch_free?: boolean | number;
  teacher?: Omit<Teacher, 'id'> | null;
  visit_num?: number;
}

/** The same with what lists draw and open. */
export interface ContentItem extends Content {
  title?: string;
  goods_type?: number;
  image?: string;
  url: string;
}

/** Stands in a list for a card that hasn't come yet. */
export interface Placeholder {
  id: number;
  isLoading: boolean;
}

export interface StudyRecord {
  id: number;
  goods_id: number;
  /** The course that the content belongs to. */
  special_column_id?: number | string | null;
  /** Whole percent. */
  degree?: number;
  goods?: { name?: string; cover_img_url?: string } | null;
  /** The kind that it was asked with: 2 belongs to no course. */
  record_type?: 1 | 2;
}

export interface TaskProgress {
  /** 10 lessons, 1 check-ins, 2 exercises, 3 exams. */
  type: number;
  finish_num?: number;
  total_num?: number;
}

export interface CourseProcess {
  name?: string;
  special_column_id?: StudyRecord['special_column_id'];
  task_progress?: TaskProgress[] | null;
}

/** The progress of the course that was studied last, and where to go on. */
export interface ProgressSummary extends CourseProcess {
  task_progress: TaskProgress[];
  firstLesson?: StudyRecord;
}

export interface CourseTaskStatus {
  exist_choose_course?: boolean;
  course_name?: string;
  user_current_task?: { task_num?: number | string; users_course_id?: number; name?: string } | null;
}

/** What the server puts on the school's pages; each kind fills the fields that it uses. */
export interface SchoolEntry {
  id: number;
  name?: string;
  /** An address or a screen. */
  link?: string;
  setup?: object;
  cover_link?: string;
  share_desc?: string;
  introduce?: string;
  /** Several, joined by ",". */
  brand_id?: string | number;
}

/** A card of the strip over a page. */
export interface StripEntry {
  id?: number;
  icon?: string;
  title?: string;
  url?: string;
  selected?: boolean;
}

export interface BusinessConfig {
  id: number;
  name?: string;
  /** Which row of cards it is: "days", "truth", "example", "gold" or "free". */
  type?: string;
  sort_value: number;
}

export interface BannerGroup {
  id: number;
  list?: { image?: string; url?: string }[];
}

export interface LiveRow {
  id: number;
  cover_image?: string;
  title?: string;
  name?: string;
  link?: string;
  broadcast_start?: string;
  broadcast_end?: string;
  promotional_image?: string;
  /** 1 a broadcast at a set time, 2 a recommendation. */
  type?: number;
}

export interface SchoolBrand {
  id: number;
  name?: string;
  logo?: string;
}

export interface Option {
  id: number;
  name?: string;
}

interface CategoryOption {
  son_category_id: number;
  goods_category?: Option;
}

export interface LessonFilterOptions {
  goods_type?: Option[];
  teacher_list?: { teacher?: Option }[];
  course_level_list?: { son_category_id: number; name?: string }[];
  identification_point_list?: { identification_point?: Option }[];
  goods_category_list?: CategoryOption[];
  brand_list?: SchoolBrand[];
  categorys?: Option[];
}

export interface OrvaneArticle {
  id: number;
  vip?: boolean | number;
  is_enjoy_vip?: boolean | number;
  image?: string;
  title?: string;
  detail?: string;
  created_at?: string;
}

export interface OrvaneShareInfo {
  title?: string;
  sub_title?: string;
  main_photo?: string;
}

export interface FoundArticle extends OrvaneShareInfo {
  id: number;
  is_enjoy_vip?: boolean | number;
  updated_at?: string;
}

export interface OrvaneImageRow {
  title?: string;
  image: string;
  /** Free for everyone. */
  show?: boolean | number;
}

export interface LibraryBlock {
  id: number;
  name?: string;
  item_ids?: string;
}

export interface StudyGift {
  promotions_id: number;
  promotions?: { entrance_img_url?: string };
}
