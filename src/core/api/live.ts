import type { ListingSwitch } from '../codes/goods';
import type { LiveStatus } from '../codes/live';
import { get, type Page, type Paging, post } from '../request/endpoint';

interface Room {
  id: number;
}
interface Done {
  result: boolean;
}

/** The goods item that a room is explaining. */
export interface LiveCurrentGoods {
  stock_code: string;
  image_url?: string;
  degree?: number;
  title?: string;
  price?: number;
  available_stock_num?: number;
}

/** A live session. */
export interface LiveRoom {
  id: number;
  broad_status: LiveStatus;
  /** The cover. */
  broad_url?: string;
  /** The poster. */
  broad_img?: string;
  /** As planned: "YYYY-MM-DD HH:mm". */
  broad_start_time?: string;
  start_time?: string | null;
  /** As it was typed, not in fen. */
  target_sale_price?: number;
  target_goods_count?: number;
  /** 0: private, entered only through a share. */
  is_show?: number;
  is_bargain?: number;
  desc?: string;
  refuse_reason?: string;
  broad_group_id?: string;
  pull_address?: string;
  shop_id?: number;
  shop_name?: string;
  avatar?: string;
  /** Of the asker: 1 administrator, 2 member, 3 student, 4 peer. */
  role?: number;
  watch_people_num?: number;
  broad_wel_lang?: string;
  top_lang?: string;
  explain_goods?: LiveCurrentGoods | null;
  /** Joined by commas. */
  sensitive_words?: string;
  is_follow?: boolean;
  is_reserve?: boolean;
}

export interface LiveEnterGate extends Done {
  /** Who may enter a private room: 1 members, 2 peers, 4 students. These aren't the codes of `role`. */
  enter_yes?: number[];
  pull_address?: string;
  broad_group_id?: string;
  live_info?: Pick<LiveRoom, 'broad_status' | 'broad_url' | 'desc' | 'watch_people_num'>;
}

/** A goods item of a room. */
export interface LiveGoodsRow {
  id: number;
  stock_code: string;
  front_pic?: string;
  goods_title?: string;
  degree?: number;
  peer_price?: number;
  is_explain?: number;
  /** 1 on sale, 3 sold out; 0 and 9 wait. */
  status?: number;
  available_stock_num?: number;
  /** The number by which the room calls it. */
  sort?: number;
  ident_type?: number;
  ident_type_detection?: number;
  is_physical?: number;
  brand_id?: number;
  category_id: number;
}

export interface RestrictedUser {
  userid: string;
  nickname?: string;
  avatar?: string;
}

export const getMyLiveRoomListApi = get<Paging, Page<object>>('api/v1/live/my-list');
export const getLiveRoomListApi = get<Paging & { show_hidden?: number }, LiveRoom[]>('/api/v1/live/list');
export const enterLiveRoomApi = post<Room, LiveEnterGate>('api/v1/live/enter');
export const getLiveRoomDetailApi = get<Room, LiveRoom>('api/v1/live/info');
export const beginLiveRoomApi = post<Room, { push_address: string }>('api/v1/live/start');
export const continueLiveRoomApi = post<Room, { push_address?: string } | undefined>('api/v1/live/continuing');
export const closeLiveRoomApi = post<Room, Done>('api/v1/live/close');
export const getTIMUserLoginInfoApi = get<
  object,
  { userid: string; usersig: string; nickname: string; avatar: string }
>('api/v1/live/user-im-info');
export const getUserMuteBlackInfoApi = get<Room & { userid: string }, { mute: number; black: number }>(
  'api/v1/live/user-info-by-broadcast',
);

/** `type`: 1 block, 2 mute. */
type Restriction = Room & { userid: string; type: 1 | 2 };
export const muteOrForbidUserApi = post<Restriction, Done>('api/v1/live/operate');
export const cancelMuteOrForbidUserApi = post<Restriction, Done>('api/v1/live/operate-cancel');
export const getBlackForbidListApi = get<Room & Paging & { type: 1 | 2 }, Page<RestrictedUser>>(
  'api/v1/live/operate-list',
);
export const getLiveRoomGoodsBrandsApi = get<
  { live_broadcast_id: number; type: 1 | 2 },
  { id: number; chinese_brand_name: string }[]
>('api/v1/live-goods/goods-brand');
export const getLiveRoomGoodsListApi = get<
  Paging & { live_broadcast_id: number; source: 1 | 2; goods_title?: string; brand_name?: string },
  Page<LiveGoodsRow>
>('api/v1/live-goods/goods-list');
export const explainGoodsApi = post<{ live_broadcast_id: number; stock_code: string; is_explain: 0 | 1 }, Done>(
  'api/v1/live-goods/goods-explain',
);
export const upOrDownLiveGoodsApi = post<
  { live_broadcast_id: number; stock_code: string; status: ListingSwitch },
  Done
>('api/v1/live-goods/goods-edit-status');
export const determinIfCanBuyLiveGoods = get<
  { stock_code: string; live_broadcast_id: number },
  Done & { message?: string }
>('api/v1/merchant-trade/check-buy');
