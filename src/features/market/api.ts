import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { ShopCard, TradeFilterRecord, TradeGoodsItem, TradeOffer } from './types';

/** `page` stays 1: later pages send the `sort_val` of the last row. */
export interface TradeGoodsQuery extends Paging, TradeFilterRecord {
  search?: string;
  /** By price; left out, the newest first. */
  sort?: 'asc' | 'desc';
  sort_val?: number | string;
  /** When they came on the market. */
  start_time?: string;
  end_time?: string;
}

/** `data_special_type`: 2 bargains, 3 new goods, 4 all. */
type SourceQuery = TradeGoodsQuery & { data_special_type?: number; product_launch_days?: number };
type GoodsPage = Page<TradeGoodsItem>;

/** `shop_type`: 1 the chain's own shops, 2 leased shops. */
export const getTradeGoodsList = get<TradeGoodsQuery & { shop_type?: number }, GoodsPage>('api/v1/merchant-trade/list');
export const getStudentGoodsList = get<SourceQuery, GoodsPage>('api/v1/merchant-trade/student-list');
export const getFranchiseeGoodsList = get<SourceQuery, GoodsPage>('api/v1/merchant-trade/franchisee-list');

type CountedQuery = Omit<TradeGoodsQuery, 'sort' | 'sort_val'>;

export const tradeImgSearch = get<
  CountedQuery & { image_url: string; sort?: 'asc' | 'desc'; franchise_search?: 1 },
  GoodsPage
>('api/v1/merchant-trade/image-search');
export const getShopGoodsList = get<CountedQuery & { shop_id: number; sort?: 'new' | 'asc' | 'desc' }, GoodsPage>(
  'api/v1/merchant-trade/shop-goods',
);
export const getMoreProduct = get<Paging & { stock_code: string }, GoodsPage>('api/v1/merchant-trade/similar');

export interface ShopQuery extends Paging {
  category_id?: number;
  search?: string;
  is_student_shop?: 1;
  franchisees_self_shop?: 1;
}
export const getShopList = get<ShopQuery, Page<ShopCard>>('api/v1/users-shop/trade-list');

/** `url` is a screen's name, an address, or a text to show; `extra` goes to the screen. */
export interface MarketLink {
  id: number;
  url: string;
  extra?: object | null;
  image?: string;
  title?: string;
}
export const getTradeHome = get<object, { entries?: MarketLink[]; banners?: MarketLink[] }>(
  'api/v1/merchant-trade/home',
);

/** `source`: 2 in a live session, else 1. */
export const nonePSAGoodsDetail = get<
  { stock_code: string; source?: 1 | 2; live_broadcast_id?: number },
  TradeGoodsItem
>('api/v1/merchant-trade/detail');

/** Counts a view, and leaves a footprint. */
export const reportGoodsVisit = post<{ stock_code: string; enter_source: number }>('api/v1/merchant-trade/visit');
export const getFootprintList = get<Paging, GoodsPage>('api/v1/merchant-trade/footprints');

type Collected = { shop_id?: number; stock_code: string };
export const collectGoodsAction = post<Collected>('api/v1/merchant-trade/collect');
export const cancelCollectGoodsAction = post<Collected>('api/v1/merchant-trade/cancel-collect');

/** How often the user has bid on the goods, and the highest of those offers in fen. */
export const tradeOfferInfo = get<{ stock_code: string }, { count: number; max_price: number }>(
  'api/v1/merchant-trade/offer-info',
);
export const tradeOffer = post<{ stock_code: string; report_price: number }>('api/v1/merchant-trade/offer');
/** `type`: 1 made, 2 received. */
export const getTradeOfferList = get<Paging & { type: 1 | 2 }, Page<TradeOffer>>('api/v1/merchant-trade/offer-list');

/** Answers the id of the sharer. */
export const shareShopLog = post<{ stock_code?: string }, { result: number }>('api/v1/merchant-trade/share-log');
export const getCommercialShareLink = get<{ stock_code: string }, { result: string }>(
  'api/v1/merchant-trade/share-link',
);
export const getCommercialPort = get<{ stock_code: string }, { file_path: string }>('api/v1/merchant-trade/poster');

export interface ShopDetail {
  id: number;
  /** The owner. */
  user_id: number;
  name: string;
  avatar: string;
  phone: string;
  category: { id: number; name: string }[];
  /** Names the shop in its shared link. */
  encryptionId: string;
  is_follow: number;
  /** 1: the viewer has reviewed it. */
  is_evaluate: number;
  /** Of its goods on the market. */
  goods_num: number;
}
export const getShopDetail = get<{ shop_id: number }, ShopDetail>('api/v1/users-shop/detail');
