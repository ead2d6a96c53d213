import { currentShopId } from '@/core/account/session';
import { passTradeGate } from '@/core/gates';
import { dataOf } from '@/core/request/outcome';
import { getShopDetail, type ShopDetail } from '../api';

/** The trade gate for a tap: a check that fails lets nobody through. */
export const mayOpenGoods = () => passTradeGate().catch(() => false);

export const isOwnShop = async (shopId?: number | string) =>
  Boolean(shopId) && Number(shopId) === Number(await currentShopId());

/** Hands over the record of the shop that the user works in, if there is one. */
export async function getShopInfo(callback: (shop: ShopDetail) => void) {
  const shop_id = await currentShopId();
  const shop = shop_id && (await dataOf(getShopDetail({ shop_id })));
  if (shop) callback(shop);
}
