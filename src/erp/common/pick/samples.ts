/*
 * Names example openings of the pickers, each with its params or the account that looks at it. The
 * stock page needs a whole goods item, so its params are asynchronous and ask the server for one
 * first.
 */
import type { Samples } from '@test/samples';
import { erpGoodsDetail } from '../api';

export const samples: Samples = {
  SelectGoodsListPage: {
    all: { params: { title: '选择移库商品' } },
    warehouse: { params: { w_id: 1 } },
  },
  SelectGoodsSingleListPage: {
    taken: { params: { goods_w_ids: ['VQ100100-2', 'VQ100200-1'] } },
    trainee: { as: 'trainee' },
  },
  SelectGoodsStockPage: {
    goods: { params: async ({ ask }) => ({ data: await ask(erpGoodsDetail, { id: 100 }) }) },
  },
  ErpSelectEmpListPage: { chosen: { params: { ids: [11, 14] } } },
};
