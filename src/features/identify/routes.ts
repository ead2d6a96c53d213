import { lazy } from 'react';
import type { ScreenTable } from '@/core/routes';
import type { IdentificationConfirmParams } from './order/types';

declare module '@/core/routes' {
  interface AppRoutes {
    CombineListView: { index: 0 | 1; orderstatus: 1; tabIndex?: 1 | 2; from?: string } | undefined;
    IdentificationResultView: { order_num: string } | undefined;
    RealIdentificationDetailView: { order_id: number } | undefined;
    SendCommercialView: { order_id: number; type: number } | undefined;
    /** `orderNum` is the order's id. */
    PriceEstimateResultView: { orderNum: number; toDetail?: boolean; isAOrder?: boolean } | undefined;
    IdentificationConfirmView: IdentificationConfirmParams | undefined;
  }
}

const OrderStatePage = lazy(() => import('./screens/OrderStatePage'));

export const identifyScreens: ScreenTable = {
  CombineListView: { screen: lazy(() => import('./screens/CombineListView')) },
  IdentificationResultView: { screen: OrderStatePage },
  RealIdentificationDetailView: { screen: OrderStatePage },
  SendCommercialView: { screen: OrderStatePage },
  PriceEstimateResultView: { screen: OrderStatePage },
};
