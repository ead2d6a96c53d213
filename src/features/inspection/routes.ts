/*
 * Declares the screens of the testing service, the parameters each one takes and how each is
 * loaded. The parameters are merged into the app's own route types, so navigation calls elsewhere
 * can be checked against them. A new screen needs an entry under the same name in both the
 * parameter type and the screen table.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { IdentBrand } from '@/features/identify/types';

type Category = { category_id: number; category_name: string };

/** Where a screen was opened from: the payment, the order, the list, or a trade or sale order. */
type Opener = 'home' | 'mine' | 'list' | 'merchat';

/**
 * Each entry allows undefined, so a screen may be opened without parameters and has to cope with
 * that.
 */
type InspectionRoutes = {
  QOIdentifyChooseBrandView: Category | undefined;
  QOIdentificationConfirmView: (Category & { brand: IdentBrand; type?: number }) | undefined;
  QOIdentificationPayDoneView: { order_id: number } | undefined;
  QOSendCommercialView:
    | { order_id: number; type?: Opener; callback?: () => unknown; logisticOrderNo?: string }
    | undefined;
  /**
   * An order can be named by order_id or by order_no, and neither is required by the type.
   */
  QORealIdentificationDetailView:
    | { order_id?: number; isShowPay?: boolean; type?: Opener; order_no?: string; fromInside?: boolean }
    | undefined;
  /** `index` 0 shows the orders of the physical authentication instead. */
  QoCombineListView: { index?: number; orderstatus?: number } | undefined;
  IdenReport: { order_no?: string; type?: string } | undefined;
};

/**
 * This works by declaration merging, which TypeScript offers for interfaces but not for type
 * aliases.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes extends InspectionRoutes {}
}

/**
 * Using satisfies checks the table while keeping its exact keys in the type. The import paths are
 * written out because the bundler has to find them in the source.
 */
export const inspectionScreens = {
  QOIdentifyChooseBrandView: { screen: lazy(() => import('./screens/QOIdentifyChooseBrandView')) },
  QOIdentificationConfirmView: { screen: lazy(() => import('./screens/QOIdentificationConfirmView')) },
  QOIdentificationPayDoneView: { screen: lazy(() => import('./screens/QOIdentificationPayDoneView')) },
  QOSendCommercialView: { screen: lazy(() => import('./screens/QOSendCommercialView')) },
  QORealIdentificationDetailView: { screen: lazy(() => import('./screens/QORealIdentificationDetailView')) },
  QoCombineListView: { screen: lazy(() => import('./screens/QoCombineListView')) },
  IdenReport: { screen: lazy(() => import('./screens/IdenReport')) },
} satisfies ScreenTable;
