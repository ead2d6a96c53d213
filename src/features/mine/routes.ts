import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';

type MineRoutes = {
  Setting: undefined;
  MineScoreView: undefined;
  /** `type`: 1 the nickname, 2 the introduction `inc`. */
  MineNickNameView: { type: number; nickname?: string; inc?: string };
  AboutPage: undefined;
  ActivityCentre: undefined;
  ActivityRules: { imageUrl: string };
  MyCollectPage: undefined;
  /** `tabType`: 0 those the user follows, 1 the fans. */
  MyFollowPage: { tabType?: number } | undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends MineRoutes {}
}

/** The last tab of the main bar. */
export const Mine = lazy(() => import('./screens/Mine'));

export const mineScreens = {
  Setting: { screen: lazy(() => import('./screens/Setting')) },
  MineScoreView: { screen: lazy(() => import('./screens/MineScoreView')) },
  MineNickNameView: { screen: lazy(() => import('./screens/MineNickNameView')) },
  AboutPage: { screen: lazy(() => import('./screens/AboutPage')) },
  ActivityCentre: { screen: lazy(() => import('./screens/ActivityCentre')) },
  ActivityRules: { screen: lazy(() => import('./screens/ActivityRules')) },
  MyCollectPage: { screen: lazy(() => import('./screens/MyCollectPage')) },
  MyFollowPage: { screen: lazy(() => import('./screens/MyFollowPage')) },
} satisfies ScreenTable;
