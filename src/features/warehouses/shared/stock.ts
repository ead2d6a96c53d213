import type { ErpGoodsRecord } from '@/erp/common/api';
import type { GoodsWarehouseStock } from '@/erp/common/codes/types';
import { askUser } from '@/ui/dialog/askUser';
import { colors } from '@/ui/theme';

/** A goods item from one warehouse on the lock form or the return form. */
export interface PickedRow extends ErpGoodsRecord {
  w_id: number;
  goods_warehouse_stocks: [GoodsWarehouseStock];
  goods_num: number;
  error?: string;
}

/** One piece from each of the warehouses that have any to sell. */
export const pickedRows = (goods: ErpGoodsRecord, stocks?: GoodsWarehouseStock[] | null): PickedRow[] =>
  (stocks ?? [])
    .filter(({ available_stock_num }) => available_stock_num > 0)
    .map((stock) => ({ ...goods, w_id: stock.warehouse_id, goods_warehouse_stocks: [stock], goods_num: 1 }));

/** The row's quantity after a tap on minus or plus, or why it stays. */
export function stepped({ goods_num, goods_warehouse_stocks: [{ available_stock_num }] }: PickedRow, step: number) {
  if (goods_num + step < 1) return { goods_num, error: '商品数量数量不能为0' };
  if (goods_num + step > available_stock_num)
    return { goods_num, error: `仓库可售库存不足，可售库存${available_stock_num}` };
  return { goods_num: goods_num + step, error: '' };
}

/** Several rows become as many orders, which the user confirms first. */
export function askForOrders(count: number, confirmText: string, send: () => unknown) {
  if (count === 1) return send();
  askUser({
    content: `共${count}个商品，会生成${count}个订单，确定提交吗？`,
    confirmText,
    confirmColor: colors.accent,
    handleConfirm: send,
  });
}
