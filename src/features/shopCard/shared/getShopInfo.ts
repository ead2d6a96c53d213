import { askShopId } from '@/core/account/session';
import type { Reply } from '@/core/request/endpoint';
import { dataOf, isOk } from '@/core/request/outcome';
import { getShopDetail, type ShopDetail } from '@/features/market/api';

/** The record of the shop that the user works in; the answer holds nothing for a user without one. */
export async function askOwnShop(): Promise<Reply<ShopDetail | undefined>> {
  const own = await askShopId();
  if (!isOk(own)) return own;
  return own.data ? getShopDetail({ shop_id: own.data }) : { code: 0, data: undefined };
}

/** Hands over that record, if there is one. */
export async function getShopInfo(callback: (shop: ShopDetail) => void) {
  const shop = await dataOf(askOwnShop());
  if (shop) callback(shop);
}
