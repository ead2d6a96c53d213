import type { Samples } from '@test/samples';

const byHand = { id: 2, check_type: 0 };

export const samples: Samples = {
  StockCheckList: { running: {}, finished: { tap: ['已完成'] } },
  StockCheckingList: {
    uncounted: { params: byHand },
    counted: { params: byHand, tap: ['已盘点 3'], hollow: true },
    loss: { params: byHand, tap: ['盘亏'] },
    filter: { params: byHand, tap: ['筛选'] },
    byScanner: { params: { id: 3, check_type: 1 } },
  },
  CheckGoodsDetail: { checker: { params: { id: 2004, is_check_staff: 1 } } },
  CheckCompleteGoodsDetail: { loss: { params: { id: 2001, status: 2 } } },
  StockWarningGoodsList: {
    bags: { params: { records_id: 1, reminder_days: 90, category_list: [{ id: 1, name: '箱包' }] } },
  },
};
