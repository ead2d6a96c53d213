import { lazy } from '@/core/lazy';
import type { ScreenTable } from '@/core/routes';

export type PadRoutes = { PadGoods: undefined };

declare module '@/core/routes' {
  interface AppRoutes extends PadRoutes {}
}

/** The tablet's one screen. */
export const padScreens: ScreenTable = {
  PadGoods: { screen: lazy(() => import('./screens/PadGoods')) },
};
