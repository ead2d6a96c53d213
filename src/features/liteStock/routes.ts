import type { CatalogueEntry } from '@/core/api';
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { ChosenGoods } from './types';

export interface StockListParams {
  /** A row is chosen for a sale: it opens the sale form, or goes to `feedBack`. */
  forchoose?: boolean;
  feedBack?: (goods: ChosenGoods) => void;
  /** With both, a row is offered for binding. */
  formType?: number | string;
  callBack?: (goods: ChosenGoods) => void;
}

export type LiteStockRoutes = {
  /** With `stock_code` it edits; `callBack` hears of a save. */
  PutInGoods: { stock_code?: string; category?: CatalogueEntry; callBack?: () => void } | undefined;
  MyStockGoodsListView: StockListParams | undefined;
  ChooseGoodsListView: undefined;
  StockGoodsDetailView: { stock_code: string };
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends LiteStockRoutes {}
}

export const liteStockScreens = {
  PutInGoods: { screen: lazy(() => import('./screens/PutInGoods')) },
  MyStockGoodsListView: { screen: lazy(() => import('./screens/MyStockGoodsListView')) },
  ChooseGoodsListView: { screen: lazy(() => import('./screens/ChooseGoodsListView')) },
  StockGoodsDetailView: { screen: lazy(() => import('./screens/StockGoodsDetailView')) },
} satisfies ScreenTable;
