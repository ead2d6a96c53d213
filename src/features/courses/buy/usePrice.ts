import { useState } from 'react';
import { ToastBox } from '@/core/toast';
import { useRecord } from '@/ui/page/useRecord';
import { getOrderDetail } from '../api';
import type { CourseOrderPreview } from '../types';
import { cutsOf, promotionsOf } from './rules';
import { useCoupons } from './useCoupons';

/** What a course costs this buyer: by the promotions of the server's preview and the coupon that goes with them. */
export function usePrice(goods_id: number | undefined, sell_price = 0) {
  const coupons = useCoupons(goods_id);
  const [priced, setPriced] = useState<{ preview: CourseOrderPreview; couponId: number | null }>();
  const promotion = promotionsOf(priced?.preview);
  const coupon = promotion.isStudent ? undefined : coupons.committed;
  const previewedId = (coupons.isOpen ? coupons.chosen : coupon)?.id ?? null;
  const preview = useRecord({
    ask: goods_id ? () => getOrderDetail({ goods_id, user_coupon_id: previewedId }) : undefined,
    of: [previewedId],
    onLoaded: (loaded) => setPriced({ preview: loaded, couponId: previewedId }),
  });

  const previewed = coupons.usable.find(({ id }) => id === priced?.couponId);
  const isKnown = priced && (promotion.isStudent || coupons.isKnown) && !(promotion.isMember && preview.loading);
  const total = promotion.isMember
    ? priced?.preview.goods_info?.final_price
    : Math.max(0, sell_price - (coupon?.discount_amount ?? 0));

  return {
    coupons,
    coupon,
    promotion,
    /** In fen; none until the server has said which promotions and coupons there are. */
    total: isKnown ? total : undefined,
    cuts: cutsOf(priced?.preview, previewed, promotion.isMember ? previewed : coupon),
    /** A member's total is the server's, so the coupon that it was made with goes along, also once that has run out. */
    user_coupon_id: (promotion.isMember ? priced?.couponId : coupon?.id) ?? null,
    goods: preview.data?.goods_info,
    tellMissing() {
      ToastBox.show('正在获取价格，请稍后再试');
      if (!preview.data && !preview.loading) preview.reload();
    },
  };
}
