import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { Named } from './types';

interface BrandPickerParams {
  /** The names chosen so far. */
  value?: string[];
  /** Offers the brands in this check, or else those of these categories and goods types. */
  warehouse_check_id?: number;
  category_ids?: string;
  goods_types?: string;
  callback?: (names: string[]) => void;
  /** The picker has gone, however it was left. */
  goback?: () => void;
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    StockCheckList: undefined;
    AddStockCheck: { callback?: () => void } | undefined;
    StockCheckingList: { id: number; check_type: number } | undefined;
    ErpStockCheckScan: { warehouse_check_id: number; callback: () => void } | undefined;
    CheckGoodsDetail:
      | { id: number; is_check_staff: number; callback?: () => void; stock_num?: number; warehouse_check_id?: number }
      | undefined;
    CheckCompleteGoodsDetail: { id: number; status?: number } | undefined;
    ErpBrandManage: BrandPickerParams | undefined;
    StockWarningList: undefined;
    StockWarningAdd: { callback?: () => void } | undefined;
    StockWarningGoodsList: { records_id: number; reminder_days: number; category_list: Named[] } | undefined;
  }
}

export const stockCheckScreens = {
  StockCheckList: { screen: lazy(() => import('./screens/StockCheckList')) },
  AddStockCheck: { screen: lazy(() => import('./screens/AddStockCheck')) },
  StockCheckingList: { screen: lazy(() => import('./screens/StockCheckingList')) },
  ErpStockCheckScan: { screen: lazy(() => import('./screens/ErpStockCheckScan')) },
  CheckGoodsDetail: { screen: lazy(() => import('./screens/CheckGoodsDetail')) },
  CheckCompleteGoodsDetail: { screen: lazy(() => import('./screens/CheckCompleteGoodsDetail')) },
  ErpBrandManage: { screen: lazy(() => import('./screens/SelectBrand')) },
  StockWarningList: { screen: lazy(() => import('./screens/StockWarning')) },
  StockWarningAdd: { screen: lazy(() => import('./screens/StockWarningAdd')) },
  StockWarningGoodsList: { screen: lazy(() => import('./screens/StockWarningGoodsList')) },
} satisfies ScreenTable;
