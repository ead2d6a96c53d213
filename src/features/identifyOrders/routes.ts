import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';

/** What trade orders pass along with the number that counts. */
interface FromTrade {
  order_id?: number;
  fromInside?: boolean;
  type?: string | number;
}

type IdentifyOrderRoutes = {
  /** `index`: 0 by photos, 1 the item itself. `tabIndex` 2: only goods with a listing code. */
  CombineListView: { index: 0 | 1; orderstatus: 1; tabIndex?: 1 | 2; from?: string } | undefined;
  IdentificationListView: undefined;
  /** `fromInside`: the order belongs to a trade order. */
  /** `isSale`: the buyer of the viewer's goods has ordered it. */
  IdentificationResultView: { order_num: string; fromInside?: boolean; isSale?: boolean } | undefined;
  RealIdentificationDetailView: { order_id: number } | undefined;
  /** With `senderid` it changes the parcel that was entered before. */
  SendCommercialView:
    | { order_id: number; type?: number; senderid?: number; logisticcode?: string; logisticOrderNo?: string }
    | undefined;
  /** With `type` 1 or 2, `order_num` is the order's id. */
  IdentificationFinalResultView: { order_num: string | number; type?: number } | undefined;
  IdentificationFinalResultViewNew: (FromTrade & { order_num: string; order_no?: string }) | undefined;
  NewIdentificationFinalResultView: (FromTrade & { order_no: string }) | undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends IdentifyOrderRoutes {}
}

export const identifyOrderScreens = {
  CombineListView: { screen: lazy(() => import('./screens/CombineListView')) },
  IdentificationListView: { screen: lazy(() => import('./screens/IdentificationListView')) },
  IdentificationResultView: { screen: lazy(() => import('./screens/IdentificationResultView')) },
  RealIdentificationDetailView: { screen: lazy(() => import('./screens/RealIdentificationDetailView')) },
  SendCommercialView: { screen: lazy(() => import('./screens/SendCommercialView')) },
  IdentificationFinalResultView: { screen: lazy(() => import('./screens/IdentificationFinalResultView')) },
  IdentificationFinalResultViewNew: { screen: lazy(() => import('./screens/IdentificationFinalResultViewNew')) },
  NewIdentificationFinalResultView: { screen: lazy(() => import('./screens/NewIdentificationFinalResultView')) },
} satisfies ScreenTable;
