/*
 * Sets up the merchant screens as samples, each with its user, route params and the texts to tap.
 */
import type { Samples } from '@test/samples';

/**
 * Amounts are in fen: the refund form shows 500 yuan.
 */
export const samples: Samples = {
  SettleIn: { first: { as: 'newcomer' }, bound: { as: 'liteSeller' } },
  BindAccount: {
    empty: { as: 'newcomer' },
    division: { as: 'newcomer', tap: ['请选择行政区划', '河北省', '唐山市'] },
  },
  Recharge: { settleIn: { params: { type: 'open' } }, more: { params: { type: 'other' } } },
  MyBail: {
    records: {},
    back: { as: 'dealer', tap: ['退回'] },
    none: { as: 'newcomer' },
    buyers: { tap: ['买家保证金'], hollow: true },
  },
  BuyerRefund: { form: { params: { price: 50_000 } } },
};
