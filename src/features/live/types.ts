export type { LiveCurrentGoods, LiveRoom } from '@/core/api/live';

/** A row of the room's goods panel. It travels in room messages, so its names are fixed. */
export interface LiveGoodsInfo {
  id: number;
  stock_code: string;
  pic_url?: string;
  goods_name?: string;
  degree?: number;
  price?: number;
  /** Is being explained. */
  playing: boolean;
  issale: boolean;
  count: 1;
  available_stock_num?: number;
  /** Sold out. */
  saled: boolean;
  sort?: number;
  ident_type?: number;
  ident_type_detection?: number;
  is_physical?: number;
  brand_id?: number;
  category_id: number;
}

export interface LiveRoomData {
  watch_people_num?: number;
  up_goods_count?: number;
  explain_count?: number;
  sale_order_count?: number;
  sale_order_amount?: number;
  /** Seconds. */
  live_time?: number;
}

/** Bounds of a session's sales in fen, the top tier without `max`; `rate` in percent. */
export interface LiveFeeTier {
  min: number;
  max?: number;
  rate: number | string;
}

export interface LiveApplication {
  broad_url: string;
  broad_img: string;
  target_sale_price: number;
  target_goods_count: string;
  broad_start_time: string;
  desc: string;
  is_bargain: number;
  is_show: number;
}

export interface LiveRoomChoice {
  id: number;
  name: string;
  shop_id?: number;
}

/** The room role of the shop's own people. */
export const roomAdmin = 1;

/** In a room's group the server writes under the first name, the group itself under the second. */
export const serverName = 'live_server';
export const groupName = 'live_group';
export type GroupEvent = { event: 'dismissed' } | { event: 'member'; userID: string; muteTime: number };

/** Refusals of a group, which the request client passes on without a toast. */
export const groupCodes = { refused: 140010, muted: 140017 };
