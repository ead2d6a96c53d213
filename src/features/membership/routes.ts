/*
 * Names the screens of the membership feature, with the params each one takes and the module that
 * draws it. The params are merged into the app-wide `AppRoutes`, and the table is exported for the
 * navigator. A new screen needs an entry under the same name in both.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { Coupon, MemberSku, SaleIdenCard } from './types';

/**
 * Where `undefined` is allowed the screen can be opened with no params and has to read them with
 * `?.`. Otherwise an object is required, even if all its fields are optional, as in
 * `CouponRuleView`.
 */
type MembershipRoutes = {
  /** From "conservation" a paid membership leads back to the care service. */
  OpenVip: { from?: string } | undefined;
  /**
   * A `coupon` given here is taken off from the start; the coupon list passes the one that was
   * pressed.
   */
  CouponPayPage:
    | { information?: MemberSku; from?: string; coupon?: Coupon; callBack?: (isOpen: boolean) => void }
    | undefined;
  /**
   * `callBack` is a live function, so these params can't be stored and restored as plain data.
   */
  VipResult: { result: boolean; callBack?: (isOpen: boolean) => void; submitText?: string };
  VIPDescribeView: undefined;
  UserServiceRulePage: undefined;
  /** `use_type`: 1 coupons for the membership, 2 for the marketplace sync. */
  CouponSelPage: { coupon?: Pick<Coupon, 'id'>; use_type?: number; callback: (coupon?: Coupon) => void };
  CouponListView: undefined;
  CouponRuleView: { remark?: string };
  PayResultCouponPage: { status?: number | string; goodsInfo?: object };
  /** `id`: a coupon of the business school. */
  CanUsePayPage: { id: number };
  SaleIdenCardList: undefined;
  /**
   * Takes the whole package and not its id.
   */
  OrderPayment: { item: SaleIdenCard };
  OrderPayDone: undefined;
  EvaluationCard: { tabIndex?: number } | undefined;
  /** `type`: 0 by photos, 1 CCIC listing, 2 of the item itself. */
  AddCardView: { type?: number } | undefined;
  NewRights: { callBack?: (isTaken: boolean) => unknown } | undefined;
  VipRulesPage: undefined;
  DistributionCentre: { distribution_code?: string };
};

/**
 * Declaration merging works on interfaces only, hence the empty one that extends the type. The
 * module path has to name the file that declares `AppRoutes`.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes extends MembershipRoutes {}
}

/**
 * Each `import()` runs only when `lazy` calls for it. `satisfies` checks the entries but keeps the
 * exact screen names in the type.
 */
export const membershipScreens = {
  OpenVip: { screen: lazy(() => import('./screens/OpenVip')) },
  CouponPayPage: { screen: lazy(() => import('./screens/CouponPayPage')) },
  VipResult: { screen: lazy(() => import('./screens/VipResult')) },
  VIPDescribeView: { screen: lazy(() => import('./screens/VIPDescribeView')) },
  UserServiceRulePage: { screen: lazy(() => import('./screens/UserServiceRulePage')) },
  CouponSelPage: { screen: lazy(() => import('./screens/CouponSelPage')) },
  CouponListView: { screen: lazy(() => import('./screens/CouponListView')) },
  CouponRuleView: { screen: lazy(() => import('./screens/CouponRuleView')) },
  PayResultCouponPage: { screen: lazy(() => import('./screens/PayResultCouponPage')) },
  CanUsePayPage: { screen: lazy(() => import('./screens/CanUsePayPage')) },
  SaleIdenCardList: { screen: lazy(() => import('./screens/SaleIdenCardList')) },
  OrderPayment: { screen: lazy(() => import('./screens/OrderPayment')) },
  OrderPayDone: { screen: lazy(() => import('./screens/OrderPayDone')) },
  EvaluationCard: { screen: lazy(() => import('./screens/EvaluationCard')) },
  AddCardView: { screen: lazy(() => import('./screens/AddCardView')) },
  NewRights: { screen: lazy(() => import('./screens/NewRights')) },
  VipRulesPage: { screen: lazy(() => import('./screens/VipRulesPage')) },
  DistributionCentre: { screen: lazy(() => import('./screens/DistributionCentre')) },
} satisfies ScreenTable;
