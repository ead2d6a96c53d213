import { get, type Page, post } from '@/core/request/endpoint';
import type { GoodsQuery } from '@/erp/common/api';
import type { LiveFeeTier } from '@/features/live/types';
import type { GivenService, TradeListingItem } from './types';

/** Puts goods on the trade market: all that can go there, or some stock rows of one warehouse. */
export const tradeBatchSync = post<
  { is_all?: 1; goods_warehouse_stock_ids?: number[]; w_id?: number },
  { success_count: number }
>('api/v1/erp/trade/batch-sync');

/** How often the shop has bumped its goods today, and how often it may. */
export const getTopInfo = get<object, { use: number; total: number }>('api/v1/merchant-trade/top-info');

/** `min_price` and `max_price` bound the peer price. */
export interface ListingQuery extends GoodsQuery {
  get_source: 'trade';
  min_price?: number | null;
  max_price?: number | null;
  price_type?: 'peer_price';
}
export const tradeGoodsList = get<ListingQuery, Page<TradeListingItem>>('api/v1/erp/trade/goods-list');
export const tradeGoodsListCount = get<ListingQuery, Record<'all' | 'up' | 'down', number>>(
  'api/v1/erp/trade/goods-count',
);

/** How many goods can be synced, and how many lack their brand or their peer price. */
export const syncGoodsCount = get<GoodsQuery, { ready: number; lacking: number }>('api/v1/erp/trade/sync-count');

/** Takes goods off the market: all of the shop's, or the named ones. */
export const tradeBatchDelete = post<{ is_all: 1 } | { is_all: 0; goods_warehouse_stock_ids: number[] }>(
  'api/v1/erp/trade/batch-delete',
);

/** `appraisal`: the fee that the seller was shown, in fen. */
export const tradeUpdateService = post<{
  goods_warehouse_stock_id: number;
  give_ident_appraisal: GivenService;
  appraisal: number;
}>('api/v1/erp/trade/update-service');

/** Brings goods to the top of the market; answers today's allowance and how much of it is used. */
export const blingGoods = post<{ stock_code: string }, { total: number; use: number }>('api/v1/merchant-trade/bling');

/** What the platform keeps of a sale: the first tier's rate, and less of a live session that sells more. */
export const shopRate = get<object, LiveFeeTier[]>('api/v1/merchant-trade/rate');
