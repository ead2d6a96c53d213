import { get, type Page, type Paging, post } from '../request/endpoint';

interface Room {
  id: number;
}
interface Done {
  result: boolean;
}

export interface LiveRoomDetail {
  /** -1 and -2: ended or invalid; 2: on air. */
  broad_status: number;
  broad_group_id: string;
  broad_url: string;
  pull_address: string;
  explain_goods: unknown;
  is_bargain: number;
  role: number;
  shop_id: number;
  shop_name: string;
  avatar: string;
  desc: string;
  broad_wel_lang: string;
  top_lang: string;
  sensitive_words: string[];
  watch_people_num: number;
}

export const getMyLiveRoomListApi = get<Paging, Page<object>>('api/v1/live/my-list');
export const getLiveRoomListApi = get<Paging & { show_hidden?: number }, object[]>('/api/v1/live/list');
export const enterLiveRoomApi = post<Room, Done & { enter_yes?: string[] }>('api/v1/live/enter');
export const getLiveRoomDetailApi = get<Room, LiveRoomDetail>('api/v1/live/info');
export const beginLiveRoomApi = post<Room, { push_address: string }>('api/v1/live/start');
export const continueLiveRoomApi = post<Room>('api/v1/live/continuing');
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
export const getBlackForbidListApi = get<Room & Paging & { type: 1 | 2 }, { total: number }>(
  'api/v1/live/operate-list',
);
export const getLiveRoomGoodsBrandsApi = get<{ live_broadcast_id: number; type: 1 | 2 }, object[]>(
  'api/v1/live-goods/goods-brand',
);
export const getLiveRoomGoodsListApi = get<
  Paging & { live_broadcast_id: number; source: 1 | 2; goods_title?: string; brand_name?: string },
  Page<object>
>('api/v1/live-goods/goods-list');
export const explainGoodsApi = post<{ live_broadcast_id: number; stock_code: string; is_explain: 0 | 1 }, Done>(
  'api/v1/live-goods/goods-explain',
);
/** `status`: 1 on sale, 9 off. */
export const upOrDownLiveGoodsApi = post<{ live_broadcast_id: number; stock_code: string; status: 1 | 9 }, Done>(
  'api/v1/live-goods/goods-edit-status',
);
export const determinIfCanBuyLiveGoods = get<
  { stock_code: string; live_broadcast_id: number },
  Done & { message?: string }
>('api/v1/merchant-trade/check-buy');
