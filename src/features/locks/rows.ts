import { fenToYuan, startYuan, typedFen } from '@/core/format/price';
import type { ErpGoodsRecord } from '@/erp/common/api';
import type { GoodsWarehouseStock } from '@/erp/common/codes/types';
import { type PickedRow, pickedRows } from '@/features/warehouses/shared/stock';
import type { GoodsLock, LockAmounts } from './types';

/** The amounts are yuan, as their fields hold them. */
export interface LockGoodsRow extends PickedRow {
  total_money: string;
  pre_money: string;
  /** The total is the user's own. */
  isTyped?: boolean;
}

const walkIn = 2;

/** Walk-in customers pay the retail price, all others the peers'; until one is chosen it is the retail price. */
export const unitPriceOf = (goods: ErpGoodsRecord, customerType = walkIn) =>
  customerType === walkIn ? goods.retail_price : goods.peer_price;

/** The row at the price for this customer. A typed total gives way only to a price that is set and shown. */
export function priced(row: LockGoodsRow, customerType?: number): LockGoodsRow {
  const price = unitPriceOf(row, customerType);
  if (row.isTyped && !Number(fenToYuan(price))) return row;
  return { ...row, isTyped: false, total_money: startYuan(price, row.goods_num) };
}

export const newLockRows = (
  goods: ErpGoodsRecord,
  stocks?: GoodsWarehouseStock[] | null,
  customerType?: number,
): LockGoodsRow[] =>
  pickedRows(goods, stocks).map((row) => priced({ ...row, total_money: '', pre_money: '0' }, customerType));

/** The one row of a lock that is being edited. */
export function rowsOfLock({
  goods,
  warehouse,
  w_id,
  goods_num,
  reality_price,
  before_money,
}: GoodsLock): LockGoodsRow[] {
  if (!goods) return [];
  const { name: warehouse_name = '', code: warehouse_code = '' } = warehouse ?? {};
  const stock = {
    id: 0,
    warehouse_id: w_id,
    warehouse_name,
    warehouse_code,
    available_stock_num: goods_num,
    locked_stock_num: 0,
  };
  return [
    {
      ...goods,
      w_id,
      goods_num,
      goods_warehouse_stocks: [stock],
      total_money: startYuan(reality_price),
      pre_money: startYuan(before_money),
    },
  ];
}

export function amountsOf({ total_money, pre_money }: Pick<LockGoodsRow, 'total_money' | 'pre_money'>): LockAmounts {
  const [reality_price, before_money] = [typedFen(total_money), typedFen(pre_money)];
  return { reality_price, before_money, after_money: reality_price - before_money };
}
