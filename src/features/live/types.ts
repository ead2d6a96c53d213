/** 0 under review, 1 announced, 2 on air, -1 ended, -2 lapsed, -3 refused. */
export type LiveStatus = 0 | 1 | 2 | -1 | -2 | -3;

/** A live session, as its lists have it. */
export interface LiveRoom {
  id: number;
  broad_status: LiveStatus;
  /** The cover. */
  broad_url?: string;
  /** As planned: "YYYY-MM-DD HH:mm". */
  broad_start_time?: string;
  desc?: string;
  shop_id?: number;
  shop_name?: string;
  avatar?: string;
  watch_people_num?: number;
}
