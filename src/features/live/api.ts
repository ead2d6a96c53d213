import type { LiveGoodsRow, LiveRoom } from '@/core/api';
import type { ListingStart, ListingSwitch } from '@/core/codes/goods';
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { LiveApplication, LiveRoomData } from './types';

type Room = { id: number };
type InRoom = { live_broadcast_id: number };
type GoodsInRoom = InRoom & { stock_code: string };
type Service = { ident_type?: number; ident_type_detection?: number };

/** The rooms that are on air or about to start. */
export const liveList = get<Paging, LiveRoom[]>('api/v1/live/running-list');
/** The shop's own sessions. `type`: 1 the current ones, 2 the others. */
export const getLiveList = get<Paging & { type: 1 | 2 }, LiveRoom[]>('api/v1/live/shop-list');
export const getLiveDetail = get<Room, LiveRoom>('api/v1/live/detail');
export const getLiveData = get<Room, LiveRoomData>('api/v1/live/data');
export const applyLive = post<LiveApplication>('api/v1/live/apply');
export const updateLiveRoomInfo = post<LiveApplication & Room>('api/v1/live/update');
/** Succeeds when the host may go on air now. */
export const checkLive = post<Room>('api/v1/live/check');
export const closeLive = post<Room>('api/v1/live/end');
export const deleteLive = post<Room>('api/v1/live/delete');
/** Books a reminder of the start. */
export const orderLive = post<Room>('api/v1/live/reserve');
export const cancelLive = post<Room>('api/v1/live/reserve-cancel');
export const shareLive = get<Room, { file_path: string }>('api/v1/live/share');

/** `status`: 0 all, 1 on sale, 2 waiting, 3 sold out. */
export const getLiveGoodsList = get<Paging & InRoom & { status: number; goods_title?: string }, Page<LiveGoodsRow>>(
  'api/v1/live-goods/list',
);
export type AddedGoods = Service & { stock_code: string; peer_price?: number; status: ListingStart };
export const addLiveGoods = post<InRoom & { goods_stock: AddedGoods[] }>('api/v1/live-goods/add');
export const delLiveGoods = post<GoodsInRoom>('api/v1/live-goods/delete');
/** Without `stock_code`: all goods of the room. */
export const updateLiveGoodsStatus = post<InRoom & { stock_code?: string; status: ListingSwitch }>(
  'api/v1/live-goods/status',
);
export const updateGoodsSort = post<GoodsInRoom & { sort: number | string }>('api/v1/live-goods/sort');
/** With neither service named, none is given any more. */
export const updateLiveGoodsPrice = post<GoodsInRoom & Service & { peer_price: number }>('api/v1/live-goods/price');
/** Succeeds while the goods item can be had. */
export const getCommercialDetailV2 = get<{ stock_code: string }, object>('api/v2/merchant-trade/detail', {
  isRepeated: true,
});

export const followShop = post<{ shop_id: number }>('api/v1/users-shop/follow');
export const cancelFollowShop = post<{ shop_id: number }>('api/v1/users-shop/follow-cancel');
export const getGroupProfile = get<{ userid: string }, { nickname: string; avatar: string }>(
  'api/v1/live/user-profile',
  { isUnasked: true },
);

/** The seller changes the price of an unpaid live order. */
export const updateLiveOrderPrice = post<Service & { order_no: string; peer_price: number }>('api/v1/live/order-price');
