import { get, post } from '@/core/request/endpoint';

export interface GoodsMovementRecord {
  created_at: string;
  /** `type` 2: out of stock. */
  movement_type?: { type: number; description: string } | null;
  warehouse?: { name: string } | null;
  apply_staff?: { staff_name: string } | null;
  handle_staff?: { staff_name: string } | null;
}
/** Where the pieces of a goods item have gone, the latest first. */
export const goodsMovementRecordList = get<{ goods_code: string }, { list?: GoodsMovementRecord[] }>(
  'api/v1/erp/goods/movement-records',
);

/** Puts the goods whose ids are joined by commas at a position. */
export const addGoodsPosition = post<{ position_id: number; goods_ids: string }>('api/v1/erp/goods-location/add-goods');
