/*
 * Declares the sale routes with their params and maps each to a lazily imported screen. The types
 * are merged into the app-wide `AppRoutes`, so navigation calls elsewhere are checked against
 * them. A new route needs an entry in both the type and the table.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';

/**
 * The two screens a return can start from; the success page gets one as `from`.
 */
export type ReturnPlace = 'StockOrderListView' | 'StockOrderDetailView';

type LiteSalesRoutes = {
  StockOrderListView: { searchTitle?: string } | undefined;
  StockOrderDetailView: { id: number };
  StockRefundSuccessView: { id: number; stock_code: string; from: ReturnPlace };
  CreateStockOrderView: { stock_code: string };
  ModifyStockOrderView: { id: number };
  CreateStockOrderSuccessView: { id: number };
};

/**
 * Interface merging extends the existing `AppRoutes` instead of replacing it.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes extends LiteSalesRoutes {}
}

export const liteSalesScreens = {
  StockOrderListView: { screen: lazy(() => import('./screens/StockOrderListView')) },
  StockOrderDetailView: { screen: lazy(() => import('./screens/StockOrderDetailView')) },
  StockRefundSuccessView: { screen: lazy(() => import('./screens/StockRefundSuccessView')) },
  CreateStockOrderView: { screen: lazy(() => import('./screens/CreateStockOrderView')) },
  ModifyStockOrderView: { screen: lazy(() => import('./screens/ModifyStockOrderView')) },
  CreateStockOrderSuccessView: { screen: lazy(() => import('./screens/CreateStockOrderSuccessView')) },
} satisfies ScreenTable;
