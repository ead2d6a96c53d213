/*
 * Registers the estimate screens in two halves that must agree. The type half adds each screen's
 * parameters to the app's route types, so that callers are checked when they navigate. The value
 * half maps the same names to their components. A new screen needs an entry in both.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { OfficialSize, Valuation } from './types';

/** A value that the opener lacks comes as "". */
interface EstimateFormParams {
  /**
   * The empty string stands beside the number, so test for a usable id by truthiness and not
   * against undefined alone.
   */
  category_id?: number | '';
  category_name?: string;
  brand_id?: number | '';
  brand_name?: string;
  brand_logo?: string;
  /** The category's configuration. */
  c_id?: number | '';
  /** An earlier order, whose values fill the form. */
  orderId?: number;
  isAOrder?: boolean;
}

/**
 * Merges into the interface declared by the navigation module, so the module path and the name
 * `AppRoutes` must match it exactly.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    ValuationSelectBrand: { categoryId?: number; categoryName?: string; cId?: number } | undefined;
    NewPriceEstimateView: EstimateFormParams | undefined;
    PriceEstimateView: undefined;
    /** `orderNum` is the order's id. */
    PriceEstimateResultView:
      | { orderNum: number | string; from?: string; toDetail?: boolean; isAOrder?: boolean; push_count_type?: unknown }
      | undefined;
    /** `order_num` is the order's id. */
    Pricetificationresult: { order_num: number | string } | undefined;
    PriceEstimateListView: { type?: string; index?: number } | undefined;
    AddPhoto:
      | {
          /**
           * The order's number, as `supplementParams` fills it from `order_number`; the parameter
           * of the same name on `Pricetificationresult` is an id, so the two cannot be exchanged.
           */
          order_num: string;
          brand?: { name?: string; logo?: string; typename?: string; category_id?: number };
          callBack?: () => void;
        }
      | undefined;
    /** `orderNum` is the order's number. */
    PriceEstimateMsgPage: { orderNum: string; valuation_merchant?: Valuation; hasStock?: number } | undefined;
    AllSizeView:
      | { chooseSize?: OfficialSize; callBack?: (size?: OfficialSize) => void; isBid?: boolean; brand_id?: number }
      | undefined;
    /** 1: the size, 2: the colour. */
    SizeColorView: { type: 1 | 2 } | undefined;
  }
}

/**
 * Each import stands inside a function, so a screen's module is not loaded just by reading this
 * table. `satisfies` checks the entries against the table type yet keeps the exact screen names in
 * the inferred type.
 */
export const estimateScreens = {
  ValuationSelectBrand: { screen: lazy(() => import('./screens/ValuationSelectBrand')) },
  NewPriceEstimateView: { screen: lazy(() => import('./screens/NewPriceEstimateView')) },
  PriceEstimateView: { screen: lazy(() => import('./screens/PriceEstimateView')) },
  PriceEstimateResultView: { screen: lazy(() => import('./screens/PriceEstimateResultView')) },
  Pricetificationresult: { screen: lazy(() => import('./screens/Pricetificationresult')) },
  PriceEstimateListView: { screen: lazy(() => import('./screens/PriceEstimateListView')) },
  AddPhoto: { screen: lazy(() => import('./screens/AddPhotoView')) },
  PriceEstimateMsgPage: { screen: lazy(() => import('./screens/PriceEstimateMsgPage')) },
  AllSizeView: { screen: lazy(() => import('./screens/AllSizeView')) },
  SizeColorView: { screen: lazy(() => import('./screens/SizeColorView')) },
} satisfies ScreenTable;
