/*
 * Registers the three seller return screens and adds their params to the app's route types. Each
 * screen is loaded through its own dynamic import.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { GoodsWarehouseStock } from '@/erp/common/codes/types';
import type { FilterOption } from '@/erp/common/filter/types';

/**
 * Merges into the existing interface, so `ScreenProps` and `skipPage` know these names.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    /**
     * `stocks` replaces the stock that is loaded with the goods `id`. `callback` runs once the
     * batch has been created.
     */
    BuildInQuitePage: { id?: number; stocks?: GoodsWarehouseStock[]; callback?: () => void } | undefined;
    InQuitGoodsListPage: { staffInfo?: FilterOption | null } | undefined;
    /** `callback`: the refund was recorded. */
    InQuitDetailPage: { order_id: number; callback?: () => void } | undefined;
  }
}

export const sellerReturnScreens = {
  BuildInQuitePage: { screen: lazy(() => import('./screens/BuildInQuitePage')) },
  InQuitGoodsListPage: { screen: lazy(() => import('./screens/InQuitGoodsListPage')) },
  InQuitDetailPage: { screen: lazy(() => import('./screens/InQuitDetailPage')) },
} satisfies ScreenTable;
