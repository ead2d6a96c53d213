import { erpGoodsDetail, getShopType } from '@/erp/common/api';
import { answer, Refusal } from '../answer';
import { shownTo } from './goods';

answer(getShopType, (_, { world, session }) => ({
  shop_type: world.shops.find(({ id }) => id === session.shopId)?.shop_type ?? 0,
}));

answer(erpGoodsDetail, ({ id, stock_code }, call) => {
  const { world, session } = call;
  const goods = world.goods.find(
    (one) => one.shop_id === session.shopId && (id ? one.id === id : one.stock_code === stock_code),
  );
  if (!goods) throw new Refusal(40403, '没有找到该商品');
  return shownTo(call, goods);
});
