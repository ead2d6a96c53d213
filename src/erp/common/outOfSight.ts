import { ToastBox } from '@/core/toast';
import type { ErpGoodsRecord } from './api';
import { piecesOf } from './codes/StockUtil';

type Stocked = Pick<
  ErpGoodsRecord,
  'available_stock_num' | 'locked_stock_num' | 'stock_distribution' | 'goods_warehouse_stocks'
>;

/**
 * Staff get the stock rows of their own warehouses only. True, after a toast, for goods that lie in none of these; goods
 * of which no piece is left may have no rows for anybody.
 */
export function isOutOfSight(goods: Stocked) {
  const stocks = goods.stock_distribution ?? goods.goods_warehouse_stocks;
  const isHidden = stocks?.length === 0 && piecesOf(goods) > 0;
  if (isHidden) ToastBox.show('您不可见该商品所在的仓库，请联系管理员');
  return isHidden;
}
