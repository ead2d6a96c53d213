import { currentShopId } from '@/core/account/session';
import { dataOf } from '@/core/request/outcome';
import { getShopDetail, type ShopDetail } from '@/features/market/api';

/** Hands over the record of the shop that the user works in, if there is one. */
export async function getShopInfo(callback: (shop: ShopDetail) => void) {
  const shop_id = await currentShopId();
  const shop = shop_id && (await dataOf(getShopDetail({ shop_id })));
  if (shop) callback(shop);
}
