/*
 * Ties each marketplace route name to its parameters and to the screen that serves it. The type
 * describes the parameters, the module declaration makes them known to the app's navigation, and
 * the table loads each screen module on demand. A new route needs an entry in both the type and
 * the table.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { GoodsListParams } from '@/features/goods/types';
import type { Coupon } from '@/features/membership/types';
import type { XianYuShop } from './types';

export type MarketplaceRoutes = {
  XianyuShopList: undefined;
  SyncRules: undefined;
  XianyuShopDetail: { authorize_id: number };
  XianYuWebView: { url: string; title?: string };
  SetSyncShopRules: { authorize_id: number };
  /**
   * Only the shop's id is required; the page can be opened without the other three.
   */
  XianyuPayPage: { authorize_id: number; shopDetail?: XianYuShop; member_price?: number; coupon?: Coupon };
  XianyuPayResult: { result: boolean };
  /** `is_sync` 1: the goods that are on the marketplace. Without a shop the user chooses one first. */
  ErpXianYuGoodsList: ({ authorize_id?: number; is_sync?: number } & Pick<GoodsListParams, 'filterData'>) | undefined;
  SyncRecordList: undefined;
  SyncRecordDetail: { id: number };
};

/**
 * Merges into the existing interface instead of replacing it, which works only as long as the path
 * is that of the real routes module.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes extends MarketplaceRoutes {}
}

/**
 * `satisfies` checks the entries but keeps the exact keys in the type, which an annotation would
 * widen.
 */
export const marketplaceScreens = {
  XianyuShopList: { screen: lazy(() => import('./screens/XianyuShopList')) },
  SyncRules: { screen: lazy(() => import('./screens/SyncRules')) },
  XianyuShopDetail: { screen: lazy(() => import('./screens/XianyuShopDetail')) },
  XianYuWebView: { screen: lazy(() => import('./screens/XianYuWebView')) },
  SetSyncShopRules: { screen: lazy(() => import('./screens/ActivityRules')) },
  XianyuPayPage: { screen: lazy(() => import('./screens/XianyuPayPage')) },
  XianyuPayResult: { screen: lazy(() => import('./screens/XianyuPayResult')) },
  ErpXianYuGoodsList: { screen: lazy(() => import('./screens/ErpXianYuGoodsList')) },
  SyncRecordList: { screen: lazy(() => import('./screens/SyncRecordList')) },
  SyncRecordDetail: { screen: lazy(() => import('./screens/SyncRecordDetail')) },
} satisfies ScreenTable;
