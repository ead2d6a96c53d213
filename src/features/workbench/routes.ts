import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { Period } from './types';

type WorkbenchRoutes = {
  /** `params` are those of the tab: "数据" takes the `period` that it begins with. */
  ErpTab: { screen?: '工作台' | '全部功能' | '数据' | '我的' | (string & {}); params?: { period: Period } } | undefined;
  /** `fromPage` "trade" returns there, "Mine" goes on to the shop's own page. */
  HomeGuidePage: { fromPage?: string } | undefined;
  ManageAnalyPage: undefined;
  SaasHomePage: undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends WorkbenchRoutes {}
}

export const workbenchScreens = {
  ErpTab: { screen: lazy(() => import('./screens/ErpTab')) },
  HomeGuidePage: { screen: lazy(() => import('./screens/HomeGuidePage')) },
  ManageAnalyPage: { screen: lazy(() => import('./screens/ManageAnalyPage')) },
  SaasHomePage: { screen: lazy(() => import('./screens/SaasHomePage')) },
} satisfies ScreenTable;
