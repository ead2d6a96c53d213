import { lazy } from 'react';
import type { ScreenTable } from '@/core/routes';
import type { TestGoodsParams } from './api';

export interface ListTestsParams extends TestGoodsParams {
  list?: 'usePager' | 'CustomFlatList' | 'PaginationList';
}

export type DevRoutes = {
  WidgetsBase: { open?: string } | undefined;
  ListTests: ListTestsParams | undefined;
  LinkTests: undefined;
  MediaTests: undefined;
  ChartTests: undefined;
  HtmlTests: undefined;
  VideoTests: { rotates?: boolean } | undefined;
};

declare module '@/core/routes' {
  interface AppRoutes extends DevRoutes {}
}

/** Screens for developers only. */
export const devScreens: ScreenTable = {
  HtmlTests: { screen: lazy(() => import('./screens/HtmlTests')), dev: true },
  ChartTests: { screen: lazy(() => import('./screens/ChartTests')), dev: true },
  VideoTests: { screen: lazy(() => import('./screens/VideoTests')), dev: true },
  LinkTests: { screen: lazy(() => import('./screens/LinkTests')), dev: true },
  MediaTests: { screen: lazy(() => import('./screens/MediaTests')), dev: true },
  ListTests: { screen: lazy(() => import('./screens/ListTests')), dev: true },
  WidgetsBase: { screen: lazy(() => import('./screens/WidgetsBase')), dev: true },
};
