/*
 * Binds each request about goods positions, warehouses, transfers, goods in transit and temporary
 * warehouses to its path, its parameters and the shape of its reply. `get` and `post` return the
 * functions that screens call, so loading this module sends nothing. Fields marked optional in a
 * reply may be missing, and callers have to cope with that. Several goods travel as one string of
 * ids, not as an array.
 */
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { ErpGoodsRecord, GoodsPosition } from '@/erp/common/api';
import type { SettlePriceField } from '@/erp/common/codes/types';
import type {
  GoodsTotals,
  InOutStockOrder,
  MovementType,
  StockTransfer,
  StockTransferDetail,
  TemporaryWarehouse,
  TransferOutcome,
  TransitGoodsRow,
  TransitStaffRow,
  WarehouseDetail,
} from './types';

export interface GoodsMovementRecord {
  created_at: string;
  /** `type` 2: out of stock. */
  movement_type?: { type: number; description: string } | null;
  /**
   * This and the two staff fields can be null or absent, so a reader needs a fallback for each
   * name.
   */
  warehouse?: { name: string } | null;
  apply_staff?: { staff_name: string } | null;
  handle_staff?: { staff_name: string } | null;
}
/** Where the pieces of a goods item have gone, the latest first. */
export const goodsMovementRecordList = get<{ goods_code: string }, { list?: GoodsMovementRecord[] }>(
  'api/v1/erp/goods/movement-records',
);

/** Puts the goods whose ids are joined by commas at a position; 0 takes them off theirs. */
export const addGoodsPosition = post<{ position_id: number; goods_ids: string }>('api/v1/erp/goods-location/add-goods');
/**
 * Takes no id, so it can only create a position, never rename one.
 */
export const saveGoodsPosition = post<{ name: string }, GoodsPosition>('api/v1/erp/goods-location/save');
export const delGoodsPosition = post<{ ids: string }>('api/v1/erp/goods-location/delete');
/**
 * Has the same `GoodsTotals` shape as `temporaryGoodsCount`, so `TotalsStrip` can draw either.
 */
export const positionGoodsListCount = get<{ position_id: number }, GoodsTotals>('api/v1/erp/goods-location/count');
/**
 * Turns a stock code into the id of its goods item, checked against the given position.
 */
export const positionGoodsCheckCode = post<{ position_id: number; stock_code: string }, { goods_id: number }>(
  'api/v1/erp/goods-location/check-code',
);

export const detailStock = get<{ id: number }, WarehouseDetail>('api/v1/erp/warehouse/detail');
/**
 * `id` is left out for a warehouse that doesn't exist yet; all the other fields go along with
 * every save.
 */
export const saveStock = post<{ id?: number; name: string; status: number; memo: string; staffs: number[] }>(
  'api/v1/erp/warehouse/save',
);

export const transferStockBuild = post<StockTransfer, TransferOutcome>('api/v1/erp/warehouse/transfer');
export const transferStockDetail = get<{ id: number }, StockTransferDetail>('api/v1/erp/warehouse/transfer-detail');

/** `change_num` is a difference, so a repeated request changes the stock again. */
export const updateStock = post<{ warehouse_list: { w_id: number; goods_id: number; change_num: number | string }[] }>(
  'api/v1/erp/goods/update-stock',
);

/**
 * `result` comes inside the reply, so a request that got through can still carry `false`.
 */
export const createInOrOutStockOrder = post<InOutStockOrder, { result: boolean }>('api/v1/erp/warehouse/movement');
/**
 * The direction of the movement is part of the question, so an answer for one `movement_type`
 * shouldn't be reused for the other. `goods_data` may be missing.
 */
export const inOrOutStockScanCheck = post<
  { w_id: number | string; stock_code: string; movement_type: MovementType },
  { goods_data?: ErpGoodsRecord }
>('api/v1/erp/warehouse/movement-check');

/**
 * The warehouse and the staff member each narrow the list when given. The creation time is the
 * only sort field, so just the direction varies.
 */
export const inTransitGoodsList = get<
  Paging & { w_id?: number; apply_staff_id?: number; sort_order: 'asc' | 'desc'; sort_field: 'created_at' },
  Page<TransitGoodsRow>
>('api/v1/erp/warehouse/transit-goods');
export const getTransitGoodsStaffList = get<{ w_id?: number }, { data?: TransitStaffRow[] }>(
  'api/v1/erp/warehouse/transit-staff',
);
export const getTransitGoodsStaffCount = get<{ w_id?: number }, { staff_count: number }>(
  'api/v1/erp/warehouse/transit-staff-count',
);

/**
 * Mixed into the parameters of the requests that work inside one temporary warehouse. Those about
 * the warehouse itself use `id`, and a transfer names two.
 */
type InTemporary = { temporary_warehouse_id: number };

export const temporaryStockList = get<Paging & { keyword?: string }, Page<TemporaryWarehouse>>(
  'api/v1/erp/temporary-warehouse/list',
);
export const temporaryStockDetail = get<{ id: number }, TemporaryWarehouse>('api/v1/erp/temporary-warehouse/detail');
/** Creates one, or sets the basis of its settlement prices. */
export const saveTemporaryStock = post<
  { name: string } | { id: number; settlement_field: SettlePriceField },
  TemporaryWarehouse
>('api/v1/erp/temporary-warehouse/save');
export const delTemporaryStock = post<{ id: number }>('api/v1/erp/temporary-warehouse/delete');
export const temporaryGoodsCount = get<InTemporary, GoodsTotals>('api/v1/erp/temporary-warehouse/count');
export const addTemporaryGoods = post<InTemporary & { goods_ids: string }>('api/v1/erp/temporary-warehouse/add-goods');
/**
 * Give either `is_all: 1` for all goods or `goods_ids` for some. The type leaves both optional, so
 * the choice rests with the caller.
 */
export const temporaryGoodsDelete = post<InTemporary & { is_all?: 1; goods_ids?: string }>(
  'api/v1/erp/temporary-warehouse/delete-goods',
);
/**
 * Name and count are both required, so an edit of one has to send the other unchanged. The count
 * is a string here.
 */
export const temporaryGoodsEdit = post<InTemporary & { goods_id: number; goods_name: string; stock_num: string }>(
  'api/v1/erp/temporary-warehouse/edit-goods',
);
/** `is_stock_excess`: some counts were cut down to the real stock. */
export const transferTempGoods = post<
  { new_temporary_warehouse_id: number; old_temporary_warehouse_id: number; goods_ids: string },
  { is_stock_excess: boolean }
>('api/v1/erp/temporary-warehouse/transfer-goods');
export const temporaryCheckCode = post<InTemporary & { stock_code: string }, { goods_id: number }>(
  'api/v1/erp/temporary-warehouse/check-code',
);
