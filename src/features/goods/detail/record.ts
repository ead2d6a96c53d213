import { goodsTypes } from '@/core/codes/goods';
import { fenToYuan } from '@/core/format/price';
import type { ErpGoodsRecord } from '@/erp/common/api';
import type { GoodsDetail } from '../types';

export const inYuan = (goods: ErpGoodsRecord): GoodsDetail => ({
  ...goods,
  cost_price: fenToYuan(goods.cost_price),
  peer_price: fenToYuan(goods.peer_price),
  agent_price: fenToYuan(goods.agent_price),
  retail_price: fenToYuan(goods.retail_price),
  redeem_price: fenToYuan(goods.redeem_price),
});

/** The addresses of all pictures of a goods item, the main one first. */
export const picturesOf = ({ front_pic, replenish_pic }: ErpGoodsRecord) =>
  [...new Set(`${front_pic ?? ''},${replenish_pic ?? ''}`.split(','))].filter(Boolean);

export const isPledge = ({ goods_type }: ErpGoodsRecord) => goods_type === goodsTypes.pledged;

/** Has it pieces to sell that the trade market doesn't offer yet? */
export const canGoToTrade = (goods: ErpGoodsRecord) =>
  !isPledge(goods) && goods.sales_channel?.includes(1) === false && goods.available_stock_num !== 0;
