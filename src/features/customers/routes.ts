import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { FilterSelection } from '@/erp/common/filter/types';
import type { CustomerDetail, CustomerFields, CustomerHistoryParams, PayeeAccount } from './types';

interface SelectCustomerParams {
  /** Asks for one of the customer's payee accounts too, where there are any. */
  with_account?: boolean;
  callback?: (customer: CustomerDetail, account: PayeeAccount | null) => void;
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    CustomListPage: { selectData?: FilterSelection } | undefined;
    CustomDetailPage: { id: number } | undefined;
    BuildCustomPage: { data?: CustomerDetail; callback?: (saved: CustomerFields) => void } | undefined;
    BuildAccountPage: { accInfo?: PayeeAccount; callback?: (account: PayeeAccount) => void } | undefined;
    EditAccountPage: undefined;
    CustomRecycleListPage:
      | (CustomerHistoryParams & { stock_id?: number; source?: number; goods_type?: number })
      | undefined;
    CustomOrderListPage: CustomerHistoryParams | undefined;
    InBoundSelectView: SelectCustomerParams | undefined;
  }
}

export const customerScreens = {
  CustomListPage: { screen: lazy(() => import('./screens/CustomListPage')) },
  CustomDetailPage: { screen: lazy(() => import('./screens/CustomDetailPage')) },
  BuildCustomPage: { screen: lazy(() => import('./screens/BuildCustomPage')) },
  BuildAccountPage: { screen: lazy(() => import('./screens/BuildAccountPage')) },
  EditAccountPage: { screen: lazy(() => import('./screens/EditAccountPage')) },
  CustomRecycleListPage: { screen: lazy(() => import('./screens/CustomRecycleListPage')) },
  CustomOrderListPage: { screen: lazy(() => import('./screens/CustomOrderListPage')) },
  InBoundSelectView: { screen: lazy(() => import('./screens/SelectCustomer')) },
} satisfies ScreenTable;
