import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { TradeGoodsQuery } from '@/features/market/api';
import type { TradeGoodsItem } from '@/features/market/types';
import type {
  ChainStore,
  PurchaseFindOrder,
  PurchaseFindQuery,
  SourceGoods,
  SyncSetting,
  SyncSettingRow,
} from './types';

export const getFranchisee = get<Paging, Page<ChainStore>>('api/v1/franchisee/list');

export const getPlessaGoodsList = get<TradeGoodsQuery, Page<TradeGoodsItem>>('api/v1/merchant-trade/chain-list');
export const getCommercialDetail = get<{ stock_code: string }, SourceGoods>('api/v1/commercial/detail');
/** How many goods came on the market within the time, by category. */
export const getNewList = get<
  { shop_type: 1; status: 1; start_time: string; end_time: string },
  Record<number, number>
>('api/v1/merchant-trade/new-count');
/** How many goods the own shop has listed in the last 30 days. */
export const getUpdateCount = get<object, { recently_update_goods?: number }>('api/v1/merchant-trade/update-count');

export const getPurchaseFindList = get<
  Paging & Omit<PurchaseFindQuery, 'spu_ids'> & { spu_ids?: string },
  Page<PurchaseFindOrder>
>('api/v1/recycle-order/order-list');
export const getPurchaseFindDetail = get<{ id: number | string }, PurchaseFindOrder>(
  'api/v1/recycle-order/order-detail',
);
/** Who buys goods of a category for the chain. */
export const getPurchaseContact = get<{ category_id?: number }, { name: string; qrcode_url: string }>(
  'api/v1/recycle-order/contact',
);

/** The goods of the own mini-shop, by page numbers. */
export const getFTradeGoodsList = get<TradeGoodsQuery & { franchise_search: 1 }, Page<TradeGoodsItem>>(
  'api/v1/partner-shop/goods-list',
);
export const getSyncSettings = get<object, SyncSettingRow[]>('api/v1/partner-shop/sync-list');
export const addSyncSetting = post<Omit<SyncSetting, 'id'>>('api/v1/partner-shop/sync-add');
export const deleteSyncSetting = post<{ id: number }>('api/v1/partner-shop/sync-delete');
