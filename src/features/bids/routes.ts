/*
 * Adds the bid screens to the app's typed routes and pairs each route name with a loader for its
 * screen. The names in AppRoutes and in bidScreens have to match, since the first types the params
 * and the second finds the component.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { BidOrder, BidRecord } from './types';

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    BidCaseList: undefined;
    /**
     * Params may be undefined on this route, so the screen reads them with optional chaining and
     * copes without an order_no.
     */
    BidCaseDetail: { order_no: string } | undefined;
    AddBid:
      | {
          category?: { category_configure_id?: number; id?: number; name?: string };
          brand?: { id: number; name: string; logo?: string } | null;
          front_pic?: string;
        }
      | undefined;
    /** `callback` hears that the order was cancelled or ended. */
    BidOrderDetail: { order_no: string; callback?: () => void } | undefined;
    /**
     * Takes the bids themselves, not an order number, so the screen needs no request.
     */
    AllBids: { bidList: BidRecord[] } | undefined;
    MerchantBidList: undefined;
    MerchantBidQuote: { order_no: string; callback?: (order: BidOrder, isQuoted: true) => void } | undefined;
    BidMerchantJoin: undefined;
  }
}

/**
 * The import sits inside an arrow function, so a screen's module isn't requested until its loader
 * runs. With satisfies the table is checked while its exact keys are kept.
 */
export const bidScreens = {
  BidCaseList: { screen: lazy(() => import('./screens/BidCaseList')) },
  BidCaseDetail: { screen: lazy(() => import('./screens/BidCaseDetail')) },
  AddBid: { screen: lazy(() => import('./screens/AddBid')) },
  BidOrderDetail: { screen: lazy(() => import('./screens/BidOrderDetail')) },
  AllBids: { screen: lazy(() => import('./screens/AllBids')) },
  MerchantBidList: { screen: lazy(() => import('./screens/MerchantBidList')) },
  MerchantBidQuote: { screen: lazy(() => import('./screens/MerchantBidQuote')) },
  BidMerchantJoin: { screen: lazy(() => import('./screens/BidMerchantJoin')) },
} satisfies ScreenTable;
