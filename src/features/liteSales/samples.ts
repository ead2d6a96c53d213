/*
 * Lists the states in which the sale screens are sampled: who is signed in, which params are
 * passed and which texts are tapped first.
 */
import { liteShopId } from '@platform/liteSales/records';
import { salesOf } from '@platform/sales/records';
import type { World } from '@platform/world';
import type { Samples } from '@test/samples';

const as = 'liteSeller';
/**
 * Returns a function of the world, because a sale's id can be looked up only once that world
 * exists. Goods without a sale give id 0.
 */
const sale =
  (goodsId: number) =>
  ({ world }: { world: World }) => ({
    id: salesOf(world, liteShopId).find(({ goods }) => goods.id === goodsId)?.id ?? 0,
  });
/**
 * Goods 755 stand for a sale still in force and goods 455 for a returned one.
 */
const [sold, returned] = [sale(755), sale(455)];

export const samples: Samples = {
  StockOrderListView: { all: { as }, custom: { as, tap: ['今年', '自定义'] }, empty: { as: 'newcomer' } },
  StockOrderDetailView: {
    sold: { as, params: sold },
    returning: { as, params: sold, tap: ['退货'] },
    returned: { as, params: returned },
  },
  CreateStockOrderView: { blank: { as, params: { stock_code: 'VQ101855' } } },
  ModifyStockOrderView: { returned: { as, params: returned } },
  CreateStockOrderSuccessView: { done: { as, params: sold } },
  StockRefundSuccessView: { done: { as, params: { id: 1, stock_code: 'VQ100455', from: 'StockOrderListView' } } },
};
