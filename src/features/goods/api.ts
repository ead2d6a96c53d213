import type { ShelfStatus } from '@/core/codes/goods';
import type { Amount } from '@/core/format/price';
import { get, type Page, post } from '@/core/request/endpoint';
import type { ErpGoodsRecord, GoodsQuery } from '@/erp/common/api';

interface WarehouseCount {
  today_add_num?: number;
  today_on_sale_num?: number;
  total_stock_num?: number;
  /** Yuan. */
  total_cost_price?: Amount;
}
export const warehouseGoodsCount = get<GoodsQuery, WarehouseCount>('api/v1/erp/goods/count');

export const requestPledgeGoodsList = get<GoodsQuery, Page<ErpGoodsRecord>>('api/v1/erp/goods/pledge-list');

interface PledgeCount {
  today_upload?: number;
  today_expire?: number;
  available_stock_num?: number;
  /** Yuan. */
  cost_price?: Amount;
}
export const requestPledgeGoodsCount = get<GoodsQuery, PledgeCount>('api/v1/erp/goods/pledge-count');

/** `redeem_price`: fen, as text. */
export const requestGoodsRedeem = post<{ id: number; redeem_price: string }>('api/v1/erp/goods/redeem');

/** Moves a goods item to the recycle bin. */
export const erpDelGoods = post<{ id: number }>('api/v1/erp/goods/delete');
export const requestRecycleGoodsList = get<GoodsQuery, Page<ErpGoodsRecord>>('api/v1/erp/goods/recycle-list');
export const requestPermanentDelete = post<{ ids: number[] }>('api/v1/erp/goods/permanent-delete');

export type GoodsUpdate = { type: 2; goods_type: number } | { type: 1; source: number };
/** Sets the type or the source of the goods whose `ids` are joined by commas. */
export const erpUpdateGoods = post<GoodsUpdate & { ids: string }>('api/v1/erp/goods/batch-update');

export const batchUpdateGoodsStatus = post<{ status: ShelfStatus; goods_ids: number[] }>(
  'api/v1/erp/goods/batch-status',
);

export const getGoodsPoster = get<{ id: number }, { result: string }>('api/v1/erp/goods/poster');

/** The key under which the mini-program finds what was shared; `share_type` 3 are chosen goods, 4 a temporary warehouse. */
export const getScene = post<
  { share_type: number; code_params: Record<string, number | string | null> },
  { scene: string }
>('api/v1/erp/share/scene');

export const checkBossIsFranchisee = get<object, { boss_label: string }>('api/v1/users/boss-label');
