import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';

export interface WebViewParams {
  url: string;
  /** A page has led there: the address is neither encoded nor to be exchanged for that of an own page. */
  isExact?: boolean;
  /** The banner that led here, for the page that shows a poster. */
  image?: string;
  /** Joins the team of the person whose code it is. */
  invite_code?: string;
}

type WebRoutes = { WebView: WebViewParams };

declare module '@/core/navigation/routes' {
  interface AppRoutes extends WebRoutes {}
}

export const webScreens = { WebView: { screen: lazy(() => import('./screens/WebView')) } } satisfies ScreenTable;
