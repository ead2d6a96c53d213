/*
 * Gives named states of the membership screens to render: the user signed in, the params and the
 * texts to tap first.
 */
import type { Samples } from '@test/samples';
import { getSaleIdenCardList } from './api';

/**
 * Fills the `callback` that `CouponSelPage` requires; its result plays no part here.
 */
const callback = () => undefined;

/**
 * Tap texts include live counts, as in `已过期/失效(2)`, so they change with the sample data.
 * `OrderPayment` fetches its package, the second in the list.
 */
export const samples: Samples = {
  OpenVip: { member: {}, guest: { as: 'buyer' } },
  VipResult: { opened: { params: { result: true } } },
  CouponSelPage: {
    chosen: { params: { coupon: { id: 1 }, callback } },
    none: { as: 'newcomer', params: { callback } },
  },
  CouponListView: { school: {}, expired: { tap: ['已过期/失效(2)'] }, member: { tap: ['会员'] } },
  CouponRuleView: { rules: { params: { remark: '<p>1、仅可用于开通年卡。</p><p>2、每笔订单限用一张。</p>' } } },
  CanUsePayPage: { several: { params: { id: 7 } } },
  OrderPayment: {
    gifts: { params: async ({ ask }) => ({ item: (await ask(getSaleIdenCardList, {})).data[1] as never }) },
  },
  AddCardView: { photos: { params: { type: 0 } }, kinds: { tap: ['鉴定卡类型'] } },
  NewRights: { waiting: { as: 'newcomer' } },
  DistributionCentre: {
    members: { params: { distribution_code: 'FX6601' } },
    cards: { params: { distribution_code: 'FX6601' }, tap: ['鉴定卡'], hollow: true },
  },
};
