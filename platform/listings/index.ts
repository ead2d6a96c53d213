import { getTopInfo, tradeBatchSync } from '@/features/listings/api';
import { answer, Refusal } from '../answer';
import { writeHistory } from '../history';
import type { Goods } from '../world';
import { bumpQuotaOf } from './records';

const canGoToMarket = (goods: Goods) =>
  goods.brand_id > 0 && goods.peer_price > 0 && goods.available_stock_num > 0 && goods.goods_type !== 3;

answer(tradeBatchSync, ({ is_all, goods_warehouse_stock_ids = [] }, call) => {
  const own = call.world.goods.filter(({ shop_id }) => shop_id === call.session.shopId);
  const meant = is_all
    ? own.filter(canGoToMarket)
    : own.filter((goods) => goods.goods_warehouse_stocks.some(({ id }) => goods_warehouse_stock_ids.includes(id)));
  if (!is_all && (meant.length === 0 || !meant.every(canGoToMarket))) {
    throw new Refusal(40901, '商品缺少品牌、同行价或可售库存，不可同步');
  }
  const synced = meant.filter(({ is_sync_trade }) => !is_sync_trade).slice(0, 1000);
  for (const goods of synced) {
    Object.assign(goods, { is_sync_trade: 1, goods_status_v2: 2, sales_channel: [...goods.sales_channel, 1] });
    writeHistory(call, goods, { entry: '同步贸易' }, ['已同步至贸易市场']);
  }
  return { success_count: synced.length };
});

answer(getTopInfo, (_, { world, session }) => bumpQuotaOf(world, session.shopId));
