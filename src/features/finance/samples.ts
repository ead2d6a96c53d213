/*
 * Names states of the finance screens and what brings each about: route parameters, or labels to
 * tap in order.
 */
import type { Samples } from '@test/samples';
import { consignPaymentList } from './api';

export const samples: Samples = {
  QuitMoneyListPage: { due: {}, paying: { tap: ['确认退款'] }, paid: { tap: ['已退款', '查看退款信息'] } },
  RecycleMoneyListPage: { due: {}, paying: { tap: ['确认打款'] }, paid: { tap: ['已打款'] } },
  RecycleTransferList: { due: {}, paying: { tap: ['去转账'] } },
  ConsignMoneyListPage: { due: {}, settled: { tap: ['已结款'] } },
  ConsignMoneyPage: {
    oneLine: {
      // The page needs a whole goods record, so the first one is asked for; status 1 is what the
      // consignment list sends for its unpaid tab.
      params: async ({ ask }) => ({ goods: (await ask(consignPaymentList, { status: 1, c_id: 5 })).data[0] }),
    },
  },
  SelectConsignGoodsListPage: { lines: { params: { c_id: 5 } } },
  ConsignOrderDetailPage: { note: { params: { id: 1 } } },
};
