/*
 * Makes the goods screens known to the app's navigation. The type declaration ties each route name
 * to the params it may be opened with, and goodsScreens ties the same names to the components. A
 * new screen needs an entry in both, under one name.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { GoodsDetailParams, GoodsListParams, GoodsPickerParams, WarehouseGoodsPickerParams } from './types';

/**
 * Merges with the interface in that module, so these routes add to those declared elsewhere.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    /** `page_status`: opens with goods being chosen, for "share_select" or "print_select". */
    ErpGoodsList: (GoodsListParams & { page_status?: string }) | undefined;
    WarehouseGoodsList: WarehouseGoodsPickerParams | undefined;
    PledgeGoodsList: GoodsPickerParams | undefined;
    RecycleGoodsList: (GoodsListParams & { confirmText?: string }) | undefined;
    ErpGoodsDetail: GoodsDetailParams | undefined;
    BatchUpdate: { onRefresh?: () => void } | undefined;
    ErpGoodsShare: { goods_title?: string; word_description?: string; images?: string[] } | undefined;
    /** `source` "work-bench" offers the way to the workbench; `sync_type` "batchSync": no picker lies below. */
    SyncStatusPage: { num?: number; source?: string; sync_type?: string } | undefined;
  }
}

/**
 * Each import() stands inside a function, so it runs when that function is called and not when
 * this table loads. `satisfies` checks the entries yet keeps the exact route names in the type.
 */
export const goodsScreens = {
  ErpGoodsList: { screen: lazy(() => import('./screens/ErpGoodsList')) },
  WarehouseGoodsList: { screen: lazy(() => import('./screens/WarehouseGoodsList')) },
  PledgeGoodsList: { screen: lazy(() => import('./screens/PledgeGoodsList')) },
  RecycleGoodsList: { screen: lazy(() => import('./screens/RecycleGoodsList')) },
  ErpGoodsDetail: { screen: lazy(() => import('./screens/ErpGoodsDetail')) },
  BatchUpdate: { screen: lazy(() => import('./screens/BatchUpdate')) },
  ErpGoodsShare: { screen: lazy(() => import('./screens/ErpGoodsShare')) },
  SyncStatusPage: { screen: lazy(() => import('./screens/SyncStatusPage')) },
} satisfies ScreenTable;
