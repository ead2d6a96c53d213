/*
 * Declares the developer screens twice over: as types that give each route its parameters, and as
 * a table that gives each route its component. The types are merged into the app-wide AppRoutes,
 * so navigation calls to these names are checked, while the table loads a screen's module through
 * lazy and marks it with dev. A new screen needs an entry in both, under the same name.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { TestGoodsParams } from './api';

/**
 * Takes the test API's own goods parameters along, so a route can set count and pick the list
 * component at once.
 */
interface ListTestsParams extends TestGoodsParams {
  list?: 'usePager' | 'CustomFlatList' | 'PaginationList';
}

/**
 * undefined means that the route takes no parameters. Where it is joined to an object type, the
 * parameters may be left out, so the screen has to read them with ?. as AndroidTestPage does.
 */
type DevRoutes = {
  /**
   * Kept out of the index that the test compares with the table; AndroidTestPage opens it from
   * 摄像头设置.
   */
  TestPage: undefined;
  CreditButtonListPage: undefined;
  WxTestPage: undefined;
  ErpMainPage: undefined;
  ErpPrintPage: undefined;
  ErpFixPage: undefined;
  InsideMainPage: undefined;
  TestMainPage: undefined;
  /**
   * Also outside that index; CreditButtonListPage leads here.
   */
  StoreSetPage: undefined;
  StoreDataPage: undefined;
  /**
   * With useSingle true the screen logs a page view for as long as it has focus; otherwise it logs
   * nothing.
   */
  AndroidTestPage: { useSingle?: boolean } | undefined;
  TestLoadPage: undefined;
  TestDialogPage: undefined;
  TestDragPage: undefined;
  /**
   * This exact spelling is also the table key and the screen's file name, so a rename has to touch
   * them together.
   */
  TestQrcodetPage: undefined;
  TestVideoPage: undefined;
  TestInputPage: undefined;
  TestAnimPage: undefined;
  TestLivePushPage: undefined;
  TestLivePlayPage: undefined;
  TestPermissionPage: undefined;
  WidgetsBase: { open?: string } | undefined;
  ListTests: ListTestsParams | undefined;
  WidgetTests: undefined;
  LinkTests: undefined;
  MediaTests: undefined;
  ShareTests: undefined;
  PrintTests: undefined;
  PickerTests: { id?: number } | undefined;
  ChartTests: undefined;
  /**
   * The part values are used word for word in samples.ts, so a changed label has to change there
   * too. The two header values equal the keys of forms in ErpHeaderTest.
   */
  ErpWidgets:
    | { part?: '筛选' | '表单' | '列表' | '索引' | '商品行'; header?: 'full' | 'compact'; still?: boolean }
    | undefined;
  HtmlTests: undefined;
  VideoTests: { rotates?: boolean } | undefined;
};

/**
 * Interfaces of the same name merge, so this adds to AppRoutes rather than replacing it. An
 * interface can extend the DevRoutes alias because that is a plain object type.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes extends DevRoutes {}
}

/** Screens for developers only. */
export const devScreens = {
  TestPage: { screen: lazy(() => import('./screens/TestPage')), dev: true },
  CreditButtonListPage: { screen: lazy(() => import('./screens/CreditButtonListPage')), dev: true },
  WxTestPage: { screen: lazy(() => import('./screens/WxTestPage')), dev: true },
  ErpMainPage: { screen: lazy(() => import('./screens/ErpMainPage')), dev: true },
  ErpPrintPage: { screen: lazy(() => import('./screens/ErpPrintPage')), dev: true },
  ErpFixPage: { screen: lazy(() => import('./screens/ErpFixPage')), dev: true },
  InsideMainPage: { screen: lazy(() => import('./screens/InsideMainPage')), dev: true },
  TestMainPage: { screen: lazy(() => import('./screens/TestMainPage')), dev: true },
  StoreSetPage: { screen: lazy(() => import('./screens/StoreSetPage')), dev: true },
  StoreDataPage: { screen: lazy(() => import('./screens/StoreDataPage')), dev: true },
  AndroidTestPage: { screen: lazy(() => import('./screens/AndroidTestPage')), dev: true },
  TestLoadPage: { screen: lazy(() => import('./screens/TestLoadPage')), dev: true },
  TestDialogPage: { screen: lazy(() => import('./screens/TestDialogPage')), dev: true },
  TestDragPage: { screen: lazy(() => import('./screens/TestDragPage')), dev: true },
  TestQrcodetPage: { screen: lazy(() => import('./screens/TestQrcodetPage')), dev: true },
  TestVideoPage: { screen: lazy(() => import('./screens/TestVideoPage')), dev: true },
  TestInputPage: { screen: lazy(() => import('./screens/TestInputPage')), dev: true },
  TestAnimPage: { screen: lazy(() => import('./screens/TestAnimPage')), dev: true },
  TestLivePushPage: { screen: lazy(() => import('./screens/TestLivePushPage')), dev: true },
  TestLivePlayPage: { screen: lazy(() => import('./screens/TestLivePlayPage')), dev: true },
  TestPermissionPage: { screen: lazy(() => import('./screens/TestPermissionPage')), dev: true },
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
} satisfies ScreenTable;
