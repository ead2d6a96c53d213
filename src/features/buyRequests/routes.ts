import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { BuyRequest, BuyRequestQuote, BuyRequestStyle } from './types';

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    CtcFind: undefined;
    /** Shared links carry the style as encoded JSON text. */
    CtcFindSku: { item: BuyRequestStyle | string } | undefined;
    CtcFindWindow: undefined;
    CtcFindList: undefined;
    CtcFindDetail: { w_t_b_id: number } | undefined;
    CtcSelectBrand: undefined;
    /** `id` and `name` are the brand's. */
    CtcSelectSeries: { id: number; name: string } | undefined;
    CtcFindPublish:
      | { brand_id?: number; series_id?: number; logo?: string; brand_name?: string; series_name?: string }
      | undefined;
    /** With `data` that quote is edited. */
    CtcQuote: { item: BuyRequest; data?: BuyRequestQuote } | undefined;
    CtcQuoteDetail: { item?: BuyRequest; data?: BuyRequestQuote } | undefined;
    CtcQuoteList: undefined;
  }
}

export const buyRequestScreens = {
  CtcFind: { screen: lazy(() => import('./screens/CtcFind')), link: true },
  CtcFindSku: { screen: lazy(() => import('./screens/CtcFindSku')), link: true },
  CtcFindWindow: { screen: lazy(() => import('./screens/CtcFindWindow')) },
  CtcFindList: { screen: lazy(() => import('./screens/CtcFindList')) },
  CtcFindDetail: { screen: lazy(() => import('./screens/CtcFindDetail')) },
  CtcSelectBrand: { screen: lazy(() => import('./screens/CtcSelectBrand')) },
  CtcSelectSeries: { screen: lazy(() => import('./screens/CtcSelectSeries')) },
  CtcFindPublish: { screen: lazy(() => import('./screens/CtcFindPublish')) },
  CtcQuote: { screen: lazy(() => import('./screens/CtcQuote')) },
  CtcQuoteDetail: { screen: lazy(() => import('./screens/CtcQuoteDetail')) },
  CtcQuoteList: { screen: lazy(() => import('./screens/CtcQuoteList')) },
} satisfies ScreenTable;
