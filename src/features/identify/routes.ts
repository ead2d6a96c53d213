import { lazy } from 'react';
import type { ScreenTable } from '@/core/routes';
import type { IdentificationConfirmParams, IdentificationPayDoneParams } from './order/types';

declare module '@/core/routes' {
  interface AppRoutes {
    CombineListView: { index: 0 | 1; orderstatus: 1; tabIndex?: 1 | 2; from?: string } | undefined;
    IdentificationResultView: { order_num: string } | undefined;
    RealIdentificationDetailView: { order_id: number } | undefined;
    SendCommercialView: { order_id: number; type: number } | undefined;
    /** `orderNum` is the order's id. */
    PriceEstimateResultView: { orderNum: number; toDetail?: boolean; isAOrder?: boolean } | undefined;
    IdentificationConfirmView: IdentificationConfirmParams | undefined;
    IdentificationPayDoneView: IdentificationPayDoneParams | undefined;
    /** `type` 1: for items that are traced by a listing code. */
    IdentificationProtocolView: { type?: 1 } | undefined;
    RealIdentityADView: { type?: 0 | 1 | 2 } | undefined;
    IdentifyChooseBrandView:
      | { type?: 0 | 1 | 2; category_id: number; category_name: string; zj_c_id?: number }
      | undefined;
  }
}

const OrderStatePage = lazy(() => import('./screens/OrderStatePage'));

export const identifyScreens: ScreenTable = {
  RealIdentityADView: { screen: lazy(() => import('./screens/RealIdentityADView')) },
  IdentifyChooseBrandView: { screen: lazy(() => import('./screens/IdentifyChooseBrandView')) },
  IdentifyChoosePackageView: { screen: lazy(() => import('./screens/IdentifyChoosePackageView')) },
  IdentificationConfirmView: { screen: lazy(() => import('./screens/IdentificationConfirmView')) },
  IdentificationProtocolView: { screen: lazy(() => import('./screens/IdentificationProtocolView')) },
  IdentificationPayDoneView: { screen: lazy(() => import('./screens/IdentificationPayDoneView')) },
  IdentifyPayResultView: { screen: lazy(() => import('./screens/IdentifyPayResultView')) },
  CombineListView: { screen: lazy(() => import('./screens/CombineListView')) },
  IdentificationResultView: { screen: OrderStatePage },
  RealIdentificationDetailView: { screen: OrderStatePage },
  SendCommercialView: { screen: OrderStatePage },
  PriceEstimateResultView: { screen: OrderStatePage },
};
