/*
 * Describes the live screens twice, as types of their parameters and as a table of lazily loaded
 * modules. The types are merged into the app-wide `AppRoutes`, and the table is checked against
 * `ScreenTable`. A new page belongs in both, under the same name.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { LiveRoomChoice } from './types';

type GoodsAdding = { liveId: number; callback?: () => void };

type LiveRoutes = {
  MyLiveListPage: undefined;
  /** With `id`: changes that session. */
  LiveApplyPage: { id?: number; callback?: () => void } | undefined;
  LiveDataPage: { id: number };
  /** With `filterObj` the list is a picker. */
  LiveListPage:
    | { filterObj?: { value?: number; name?: string }; callBack?: (room: LiveRoomChoice) => void }
    | undefined;
  /** 0 and 1 explain a seller's price, 2 the fee of live sales. */
  LiveFeeIntroPage: { type: number };
  /**
   * `currentStockCode` is what the room explains as the host leaves for the list; it is undefined
   * when nothing is explained.
   */
  LiveGoodsListPage: { liveId: number; currentStockCode?: string };
  AddLiveGoodsPage: GoodsAdding;
  AddGoodsSearchPage: GoodsAdding;
  LivePusherPageView: { roomID: number; is_pusher?: boolean; continuePlay?: boolean; callback?: () => void };
  /**
   * The room may come as a number or as text, or not at all, so the screen has to cope with each.
   */
  LivePlayerListView: { selectedRoomID?: number | string; invite_code?: string };
  LivePrePage: { id: number; invite_code?: string };
  LivePusherEndPlayView: undefined;
  /** `isSale` false: what the user has bought there. */
  LiveOrderListPage: { liveId: number; isSale?: boolean };
};

/**
 * Adds to the interface of that module instead of replacing it. This works because the imports
 * above make this file a module itself.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes extends LiveRoutes {}
}

/**
 * Each `import()` sits in a function, so listing a screen here doesn't load it yet. `satisfies`
 * checks the entries but keeps the exact keys in the type.
 */
export const liveScreens = {
  MyLiveListPage: { screen: lazy(() => import('./screens/MyLiveListPage')) },
  LiveApplyPage: { screen: lazy(() => import('./screens/LiveApplyPage')) },
  LiveDataPage: { screen: lazy(() => import('./screens/LiveDataPage')) },
  LiveListPage: { screen: lazy(() => import('./screens/LiveListPage')) },
  LiveFeeIntroPage: { screen: lazy(() => import('./screens/LiveFeeIntroPage')) },
  LiveGoodsListPage: { screen: lazy(() => import('./screens/LiveGoodsListPage')) },
  LivePusherPageView: { screen: lazy(() => import('./screens/LivePusherPageView')) },
  LivePlayerListView: { screen: lazy(() => import('./screens/LivePlayerListView')), link: true },
  AddLiveGoodsPage: { screen: lazy(() => import('./screens/AddLiveGoodsPage')) },
  AddGoodsSearchPage: { screen: lazy(() => import('./screens/AddGoodsSearchPage')) },
  LiveOrderListPage: { screen: lazy(() => import('./screens/LiveOrderListPage')) },
  LivePusherEndPlayView: { screen: lazy(() => import('./screens/LivePusherEndPlayView')), dev: true },
  LivePrePage: { screen: lazy(() => import('./screens/LivePrePage')) },
} satisfies ScreenTable;
