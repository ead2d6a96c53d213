import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { TestGoodsParams } from './api';

export interface ListTestsParams extends TestGoodsParams {
  list?: 'usePager' | 'CustomFlatList' | 'PaginationList';
}

export type DevRoutes = {
  WidgetsBase: { open?: string } | undefined;
  ListTests: ListTestsParams | undefined;
  WidgetTests: undefined;
  LinkTests: undefined;
  MediaTests: undefined;
  ShareTests: undefined;
  PrintTests: undefined;
  PickerTests: { id?: number } | undefined;
  ChartTests: undefined;
  ErpWidgets:
    | { part?: '筛选' | '表单' | '列表' | '索引' | '商品行'; header?: 'full' | 'compact'; still?: boolean }
    | undefined;
  HtmlTests: undefined;
  VideoTests: { rotates?: boolean } | undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends DevRoutes {}
}

/** Screens for developers only. */
export const devScreens: ScreenTable = {
  HtmlTests: { screen: lazy(() => import('./screens/HtmlTests')), dev: true },
  ErpWidgets: { screen: lazy(() => import('./screens/ErpWidgets')), dev: true },
  ChartTests: { screen: lazy(() => import('./screens/ChartTests')), dev: true },
  VideoTests: { screen: lazy(() => import('./screens/VideoTests')), dev: true },
  LinkTests: { screen: lazy(() => import('./screens/LinkTests')), dev: true },
  PickerTests: { screen: lazy(() => import('./screens/PickerTests')), dev: true },
  PrintTests: { screen: lazy(() => import('./screens/PrintTests')), dev: true },
  ShareTests: { screen: lazy(() => import('./screens/ShareTests')), dev: true },
  MediaTests: { screen: lazy(() => import('./screens/MediaTests')), dev: true },
  ListTests: { screen: lazy(() => import('./screens/ListTests')), dev: true },
  WidgetTests: { screen: lazy(() => import('./screens/WidgetTests')), dev: true },
  WidgetsBase: { screen: lazy(() => import('./screens/WidgetsBase')), dev: true },
};
