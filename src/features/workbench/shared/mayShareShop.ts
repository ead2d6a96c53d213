import { buildSettings, isDebug } from '@/core/config';
import { askUser } from '@/ui/dialog/askUser';
import { launchMini } from '@/ui/share/wechat';
import type { PartnerShop } from '../types';

/** A franchise shop is shared only with its details complete; else the user is offered the way to fill them in. */
export function mayShareShop(shop?: PartnerShop) {
  if (shop?.address && shop.phone && shop.working_time && shop.customer_wechat) return true;
  askUser({
    content: '店铺信息不完整，无法分享，请先前往设置店铺信息',
    confirmText: '设置店铺信息',
    handleConfirm: () =>
      launchMini(`pages/createShop/create?shop_id=${shop?.shop_id ?? ''}`, isDebug, buildSettings.shopSetUpMiniProgram),
  });
  return false;
}
