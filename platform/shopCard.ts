/*
 * Answers for a shop's card: adding a review of the shop and making its share code. A review lands
 * in the same list that the shop settings read, count and delete from.
 */
import { getShopShareQrcode, requestShopEvaluateAdd } from '@/features/shopCard/api';
import { answer, Refusal } from './answer';
import { nowText } from './clock';
import { nextId } from './records';
import { settings } from './settings';
import { reviews } from './shopSettings/records';
import { shopById, shopOf } from './standing';

answer(requestShopEvaluateAdd, ({ shop_id, type, content, label }, { world, session }) => {
  const shop = shopById(world, shop_id);
  const all = reviews(world);
  // The first test also stops staff, whose sessions work in the shop; the second stops its owner.
  if (shop.id === session.shopId || shop.user_id === session.userId) throw new Refusal(42501, '不能评价自己的店铺');
  // The limit is one review per user and shop, so a deleted review makes room for a new one.
  if (all.some((review) => review.shop_id === shop.id && review.user_id === session.userId)) {
    throw new Refusal(42502, '您已评价过该店铺');
  }
  all.push({
    id: nextId(all),
    shop_id: shop.id,
    user_id: session.userId,
    type,
    content,
    label: label ? label.split(',') : [],
    created_at: nowText(),
  });
  return null;
});

answer(
  getShopShareQrcode,
  ({ code_params }, call) => {
    const { id, shop_name } = shopOf(call);
    // The picture comes from the first goods with stock; without any, the field stays undefined.
    const shown = call.world.goods.find((goods) => goods.shop_id === id && goods.available_stock_num > 0);
    const query = new URLSearchParams(Object.entries(code_params).map(([key, value]) => [key, String(value ?? '')]));
    // The page path is encoded as a whole, over its already encoded query, so that its "&" and "="
    // stay inside the text parameter.
    const qrcode_url = `${settings.baseUrl}h5/code.png?text=${encodeURIComponent(`pages/shop/shop-home?${query}`)}`;
    return { shop_name, shop_goods_image: shown?.front_pic, qrcode_url };
  },
  { right: 'mini_app_shop_share' },
);
