import { ownerOnly } from '@/core/gates/account';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { myCouponList } from '@/features/membership/api';
import { couponOf } from '@/features/membership/shared/coupons';
import type { CouponRow } from '@/features/membership/types';
import { useRecord } from '@/ui/page/useRecord';
import { requestXianYuGetAppid } from '../api';
import { expireStatus, type XianYuShop } from '../types';
import { authorizeUrl } from './binding';

export const staffCantRenew = '请使用主账户进行续期, 员工账户无法操作';

/** The one that takes off most; of equal ones the first. */
export const bestCoupon = (rows: CouponRow[] | object) =>
  Array.isArray(rows) ? rows.map(couponOf).sort((one, other) => Number(other.point) - Number(one.point))[0] : undefined;

/** False, after telling why, for a shop whose subscription or authorisation has run out. */
export function mayOpen({ valid_expire_status, authorize_expire_status }: XianYuShop) {
  if (valid_expire_status === expireStatus.expired) ToastBox.show('订阅已过期，请续期！');
  else if (authorize_expire_status === expireStatus.expired) ToastBox.show('授权已过期，请重新授权！');
  else return true;
  return false;
}

export type Service = ReturnType<typeof useService>;

/** The terms of the service, and the ways to bind and to renew a shop. */
export function useService() {
  const page = usePage();
  const config = useRecord({ ask: () => requestXianYuGetAppid(), focus: true, isQuiet: true }).data;
  const coupon = useRecord({
    ask: config && (() => myCouponList({ type: 1, use_type: 2 })),
    of: [Boolean(config)],
    read: bestCoupon,
    focus: true,
    isQuiet: true,
  }).data;
  const member_price = config?.member_price;

  return {
    isFree: member_price !== undefined && Number(coupon?.point ?? 0) >= member_price,
    async bind() {
      const terms = config ?? (await succeed(requestXianYuGetAppid({ loading: true })))?.data;
      if (terms) openPage(page, 'XianYuWebView', { url: authorizeUrl(terms) });
    },
    async renew(shopDetail: XianYuShop) {
      if (!(await ownerOnly(staffCantRenew))) return;
      openPage(page, 'XianyuPayPage', { authorize_id: shopDetail.authorize_id, shopDetail, member_price });
    },
  };
}
