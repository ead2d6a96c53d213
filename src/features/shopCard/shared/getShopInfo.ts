import { currentShopId } from '@/core/account/session';
import { getShopDetail } from '@/features/market/api';

/** The record of the shop that the user works in, if there is one. */
export async function getShopInfo() {
  const shop_id = await currentShopId();
  return shop_id ? getShopDetail({ shop_id }) : undefined;
}
