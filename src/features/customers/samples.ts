import type { Samples } from '@test/samples';
import { erpCustomerDetail } from './api';

export const samples: Samples = {
  CustomDetailPage: { walkIn: { params: { id: 2 } }, withCard: { params: { id: 4 } }, standard: { params: { id: 1 } } },
  BuildCustomPage: {
    edit: { params: async ({ ask }) => ({ data: await ask(erpCustomerDetail, { id: 2 }) }) },
    birthday: { tap: ['请选择客户生日'] },
  },
  BuildAccountPage: { card: { tap: ['银行卡'] } },
  CustomRecycleListPage: { goods: { params: { c_id: 2 } } },
  CustomOrderListPage: { orders: { params: { c_id: 2 } } },
  InBoundSelectView: { list: {}, accounts: { params: { with_account: true }, tap: ['玲珑名品'] } },
};
