/*
 * Registers the tablet's screen for navigation and adds its parameterless route to the app's route
 * types; its code loads lazily.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';

type PadRoutes = { PadGoods: undefined };

declare module '@/core/navigation/routes' {
  interface AppRoutes extends PadRoutes {}
}

/** The tablet's one screen. */
export const padScreens = {
  PadGoods: { screen: lazy(() => import('./screens/PadGoods')) },
} satisfies ScreenTable;
