import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { GoodsDetails, ParcelRecord } from './types';

export type CareRoutes = {
  ConservationHome: undefined;
  ConservationCreateOrder: { category_id?: number; defaultSelectedIds?: number[] } | undefined;
  /** `delGoods` hears which item is taken out. */
  SubmitOrder: { details?: GoodsDetails[]; delGoods?: (id: number) => void } | undefined;
  /** The care orders. */
  Order: undefined;
  ConservationOrderDetail: { id?: number } | undefined;
  /** With `order_no` it ships that order; without, it books a new one. */
  AppointmentMaintenance: { order_no?: string; id?: number } | undefined;
  PackageDetail: { obj?: ParcelRecord } | undefined;
  ConservationRecharge: undefined;
  BalanceRecord: undefined;
  ContactCustomerService: undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends CareRoutes {}
}

export const careScreens = {
  ConservationHome: { screen: lazy(() => import('./screens/ConservationHome')) },
  ConservationCreateOrder: { screen: lazy(() => import('./screens/ConservationCreateOrder')) },
  SubmitOrder: { screen: lazy(() => import('./screens/SubmitOrder')) },
  Order: { screen: lazy(() => import('./screens/Order')) },
  ConservationOrderDetail: { screen: lazy(() => import('./screens/ConservationOrderDetail')) },
  AppointmentMaintenance: { screen: lazy(() => import('./screens/AppointmentMaintenance')) },
  PackageDetail: { screen: lazy(() => import('./screens/PackageDetail')) },
  ConservationRecharge: { screen: lazy(() => import('./screens/ConservationRecharge')) },
  BalanceRecord: { screen: lazy(() => import('./screens/BalanceRecord')) },
  ContactCustomerService: { screen: lazy(() => import('./screens/Connect')) },
} satisfies ScreenTable;
