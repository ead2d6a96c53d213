import { ToastBox } from '@/core/toast';
import type { GoodsWarehouseStock } from './codes/types';

/** Staff get the stock rows of their own warehouses only. True, after a toast, for goods that lie in none of these. */
export function isOutOfSight(stocks: GoodsWarehouseStock[] | null | undefined) {
  const isHidden = stocks?.length === 0;
  if (isHidden) ToastBox.show('您不可见该商品所在的仓库，请联系管理员');
  return isHidden;
}
