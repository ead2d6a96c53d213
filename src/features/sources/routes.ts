import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';

interface PlessaGoodsParams {
  /** 1 bargains, 2 new goods; else the chain's own source. */
  enterType?: number;
  /** Bargains and new goods of the alumni, not of the franchisees. */
  boolStudent?: boolean;
  category_id?: number;
  /** 2: only goods of the last 30 days. */
  type?: number;
}

type SourceRoutes = {
  Franchisee: undefined;
  CommercialListView: undefined;
  CommercialDetailView: { stock_code: string };
  StudentStock: undefined;
  FinStock: undefined;
  PlessaGoods: PlessaGoodsParams | undefined;
  PurchaseFindList: undefined;
  PurchaseFindDetail: { id: number | string };
  PurchaseFindConnect: { category_id?: number };
  FShopHome: undefined;
  FShopUpdateSetting: undefined;
  FShopSettingAdd: undefined;
  PurchaseLeasePage: undefined;
  /** `type`: 1 the goods of leased shops, 2 the chain's own of the last 30 days. */
  LeaseGoodsPage: { type?: number; category_id?: number } | undefined;
  LeaseRules: undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends SourceRoutes {}
}

/** Also the second tab of the chain's own account. */
export const Franchisee = lazy(() => import('./screens/Franchisee'));

export const sourceScreens = {
  Franchisee: { screen: Franchisee },
  CommercialListView: { screen: lazy(() => import('./screens/CommercialListView')) },
  CommercialDetailView: { screen: lazy(() => import('./screens/CommercialDetailView')) },
  StudentStock: { screen: lazy(() => import('./screens/StudentStock')) },
  FinStock: { screen: lazy(() => import('./screens/FinStock')) },
  PlessaGoods: { screen: lazy(() => import('./screens/PlessaGoods')) },
  PurchaseFindList: { screen: lazy(() => import('./screens/PurchaseFindList')) },
  PurchaseFindDetail: { screen: lazy(() => import('./screens/PurchaseFindDetail')) },
  PurchaseFindConnect: { screen: lazy(() => import('./screens/PurchaseFindConnect')) },
  FShopHome: { screen: lazy(() => import('./screens/FShopHome')) },
  FShopUpdateSetting: { screen: lazy(() => import('./screens/FShopUpdateSetting')) },
  FShopSettingAdd: { screen: lazy(() => import('./screens/FShopSettingAdd')) },
  PurchaseLeasePage: { screen: lazy(() => import('./screens/PurchaseLeasePage')) },
  LeaseGoodsPage: { screen: lazy(() => import('./screens/LeaseGoodsPage')) },
  LeaseRules: { screen: lazy(() => import('./screens/LeaseRules')) },
} satisfies ScreenTable;
