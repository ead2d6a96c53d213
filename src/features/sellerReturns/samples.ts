/*
 * Names the states in which each return screen is sampled, by its route params and the labels to
 * tap once it is open.
 */
import type { Samples } from '@test/samples';

export const samples: Samples = {
  InQuitGoodsListPage: { waiting: {}, vouchers: { tap: ['已完成', '退款凭证'] } },
  BuildInQuitePage: { goods: { params: { id: 200 } }, refunded: { params: { id: 700 }, tap: ['已退款'] } },
  InQuitDetailPage: {
    waiting: { params: { order_id: 1 } },
    refunding: { params: { order_id: 1 }, tap: ['确认退款'] },
    completed: { params: { order_id: 3 } },
    cancelled: { params: { order_id: 4 } },
  },
};
