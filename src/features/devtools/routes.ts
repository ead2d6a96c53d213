import { lazy } from 'react';
import type { ScreenTable } from '@/core/routes';

export type DevRoutes = { WidgetsBase: { open?: string } | undefined; MediaTests: undefined };

declare module '@/core/routes' {
  interface AppRoutes extends DevRoutes {}
}

/** Screens for developers only. */
export const devScreens: ScreenTable = {
  MediaTests: { screen: lazy(() => import('./screens/MediaTests')), dev: true },
  WidgetsBase: { screen: lazy(() => import('./screens/WidgetsBase')), dev: true },
};
