/*
 * Declares which params each trade page takes and ties its name to the module with its screen. The
 * types serve the callers that open a page by name; the table serves the navigation that shows it.
 * A new page needs an entry in both.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { GradeEntry, TradeOrder } from './types';

/** `callback` hears of changes made to the order. */
type OrderParams<More = object> = ({ order_no: string; callback?: () => void } & More) | undefined;

/**
 * Merges into the interface of that module instead of replacing it, so other features can add
 * their pages in the same way.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    /**
     * The union with undefined lets the page be opened without params, so the screen can't count
     * on a `stock_code`.
     */
    OrderCreateInsidePage: { stock_code: string; liveId?: number } | undefined;
    /** `status` 0: paid. `isReturn`: the order lies below. */
    PayStatusInsidePage: { status: number; order_no?: string; isReturn?: boolean } | undefined;
    /** `type`: 0 sold, 1 bought. */
    OrderListInsidePage: { type?: number } | undefined;
    /** `isPay` opens the ways to pay. */
    OrderDetailInsidePage: OrderParams<{ isPay?: boolean }>;
    SendOutPage: OrderParams<{ fromDetail?: boolean }>;
    /**
     * Without an argument OrderParams adds nothing, which leaves `order_no` and `callback`.
     */
    UpdateExpressPage: OrderParams;
    /** Pictures joined by commas. */
    SelectProofPage: { proof?: string } | undefined;
    AfterSalePage: { order_no?: string; orderDetail?: TradeOrder } | undefined;
    /** `notselect` only explains the grades. */
    DegreeListView:
      | { current?: { value: number }; notselect?: boolean; callBack?: (grade: GradeEntry) => void }
      | undefined;
  }
}

/**
 * Each import stands inside a function, so building the table loads no screen. `satisfies` checks
 * the entries but keeps the exact page names in the type.
 */
export const tradeScreens = {
  OrderCreateInsidePage: { screen: lazy(() => import('./screens/OrderCreateInsidePage')) },
  PayStatusInsidePage: { screen: lazy(() => import('./screens/PayStatusInsidePage')) },
  OrderListInsidePage: { screen: lazy(() => import('./screens/OrderListInsidePage')) },
  OrderDetailInsidePage: { screen: lazy(() => import('./screens/OrderDetailInsidePage')) },
  SendOutPage: { screen: lazy(() => import('./screens/SendOutPage')) },
  UpdateExpressPage: { screen: lazy(() => import('./screens/UpdateExpressPage')) },
  SelectProofPage: { screen: lazy(() => import('./screens/SelectProofPage')) },
  AfterSalePage: { screen: lazy(() => import('./screens/AfterSalePage')) },
  DegreeListView: { screen: lazy(() => import('./screens/DegreeListView')) },
} satisfies ScreenTable;
