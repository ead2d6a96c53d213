import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { ServiceParams } from './types';

export type ChatRoutes = {
  ServicePage: ServiceParams | undefined;
  ServicePageLine: ServiceParams | undefined;
  ServicePageNew: ServiceParams | undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends ChatRoutes {}
}

const service = lazy(() => import('./screens/ServicePage'));

export const chatScreens: ScreenTable = {
  ServicePage: { screen: service },
  ServicePageLine: { screen: service },
  ServicePageNew: { screen: lazy(() => import('./screens/ServicePageNew')) },
};
