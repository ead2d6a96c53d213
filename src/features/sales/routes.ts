import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { GoodsWarehouseStock } from '@/erp/common/codes/types';
import type { FilterOption, FilterSelection } from '@/erp/common/filter/types';
import type { ReceiverAddress } from '@/erp/common/order/types';

export interface OpenOrderParams {
  /** The goods item that a new sale starts with. */
  id?: number;
  /** Its rows that were chosen; left out, all of them. */
  stocks?: GoodsWarehouseStock[];
  temporary_warehouse_id?: number;
  /** The order to edit, or with `is_pre` the lock to sell. */
  order_no?: string;
  is_pre?: boolean;
  callback?: () => void;
}

/** What the detail of a goods item on the trade market knows of it. */
export interface MarketPrefill {
  category_id?: number;
  brand_id?: number;
  brand_name?: string;
  degree?: number;
  degreename?: string;
  /** A list, or addresses joined by commas. */
  images?: string[] | string;
  is_check_brand?: number | boolean;
  title?: string;
}

interface OrderParams {
  order_no: string;
  /** Hears of every change. */
  callback?: () => void;
}

interface ListParams {
  defaultTabIndex?: number;
  /** Only what this member of the staff has done. */
  staffInfo?: FilterOption;
}

type SalesRoutes = {
  OpenOrderPage: OpenOrderParams | undefined;
  NoWearhouseOpenOrder: { extra?: MarketPrefill } | undefined;
  InputAddressPage: { address?: Partial<ReceiverAddress>; callback?: (address: ReceiverAddress) => void } | undefined;
  SaleOrderStatusPage: { fromPage?: string } | undefined;
  SaleOrderListPage: (ListParams & { is_send_timeout?: FilterOption; authorize_id?: number }) | undefined;
  SaleOrderDetailPage: OrderParams | undefined;
  SendOrderListPage: { selectData?: FilterSelection } | undefined;
  SendOrderPage: OrderParams | undefined;
  SelectOrderListPage: { callback?: () => void } | undefined;
  StartAfterSalePage: OrderParams | undefined;
  AfterSalesOrderListPage: ListParams | undefined;
  /** Deleting a finished after-sale deletes its sale order too; `callback` is told so. */
  AfterSalesDetailPage: { order_no: string; callback?: (isOrderGone?: boolean) => void } | undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends SalesRoutes {}
}

export const salesScreens = {
  OpenOrderPage: { screen: lazy(() => import('./screens/OpenOrderPage')) },
  NoWearhouseOpenOrder: { screen: lazy(() => import('./screens/NoWearhouseOpenOrder')) },
  InputAddressPage: { screen: lazy(() => import('./screens/InputAddressPage')) },
  SaleOrderStatusPage: { screen: lazy(() => import('./screens/SaleOrderStatusPage')) },
  SaleOrderListPage: { screen: lazy(() => import('./screens/SaleOrderListPage')) },
  SaleOrderDetailPage: { screen: lazy(() => import('./screens/SaleOrderDetailPage')) },
  SendOrderListPage: { screen: lazy(() => import('./screens/SendOrderListPage')) },
  SendOrderPage: { screen: lazy(() => import('./screens/SendOrderPage')) },
  SelectOrderListPage: { screen: lazy(() => import('./screens/SelectOrderListPage')) },
  StartAfterSalePage: { screen: lazy(() => import('./screens/StartAfterSalePage')) },
  AfterSalesOrderListPage: { screen: lazy(() => import('./screens/AfterSalesOrderListPage')) },
  AfterSalesDetailPage: { screen: lazy(() => import('./screens/AfterSalesDetailPage')) },
} satisfies ScreenTable;
