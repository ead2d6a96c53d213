/*
 * Supplies parameters, and where needed prior requests, that bring the lock screens into their
 * different states.
 */
import type { Samples } from '@test/samples';
import { preOpenOrder } from '@/features/sales/api';
import { cancelPreGoods, preGoodsDetail } from './api';

const first = { order_no: 'SD100001' };

export const samples: Samples = {
  PreGoodsList: { all: {}, late: { params: { is_timeout: { id: 1, name: '已超时' } }, tap: ['筛选'] } },
  PreGoodsPage: {
    goods: { params: { id: 200 } },
    edit: {
      // The form edits the lock it is handed, so the record is fetched first.
      params: async ({ ask }) => ({ ...first, type: 'edit' as const, order_info: await ask(preGoodsDetail, first) }),
    },
  },
  PreDetailPage: {
    inForce: { params: first },
    sold: {
      // Sells the lock before the page opens, then returns the same parameters, so the page finds
      // it sold.
      params: ({ ask }) =>
        ask(preOpenOrder, { ...first, after_money: 1_280_000, order_source: 4, is_send: 2 } as never).then(() => first),
    },
    released: { params: ({ ask }) => ask(cancelPreGoods, first).then(() => first) },
  },
};
