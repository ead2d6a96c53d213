import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { TradeGoodsItem } from '@/features/market/types';
import type { OfferedService, StockGoodsFields, StockQuery } from './types';

export const getGoodsList = get<Paging & StockQuery, Page<TradeGoodsItem>>('api/v1/saas/goods/list');

/** How many goods there are, by key: 1 on sale, 2 waiting, 3 all, 4 sold. */
export const getGoodsListCount = get<StockQuery, Record<number, number>>('api/v1/saas/goods/count');

/** A cargo number that the shop hasn't used yet. */
export const getCargoNumber = get<object, { cargo_number: string }>('api/v1/saas/goods/cargo-number');

export const publishGoodsv3 = post<StockGoodsFields, { stock_code?: string }>('api/v3/saas/goods/publish');

/** Lists one item, or without `stock_code` all that wait; `peer_price` is fen. */
export const oneKeyUploadGoods = post<
  OfferedService & { status: 1; stock_code?: string; goods_title?: string; peer_price?: string }
>('api/v1/saas/goods/upload');

/** `type` 1 deletes, 2 takes off the market. */
export const updateGoodsStatus = post<{ id: number; type: 1 | 2 }>('api/v1/saas/goods/status');

/** The service fee is a percentage. */
export const getCommercialConfig = get<object, { service_fee?: { config_value: string } }>(
  'api/v1/merchant-trade/config',
);

/** Whether the shop lists on the usual terms, with fees and bail, and whether its bail covers one more item. */
export const getListingTerms = get<object, { isin: boolean; isenough: boolean }>('api/v1/saas/goods/listing-terms');
