/*
 * Registers the lock screens and the parameters each takes. The module declaration merges them
 * into the app-wide route types, so calls that open these pages are checked; the screens load
 * through dynamic imports.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { GoodsWarehouseStock } from '@/erp/common/codes/types';
import type { FilterOption } from '@/erp/common/filter/types';
import type { GoodsLock } from './types';

/**
 * One form serves new locks and edits, hence the optional fields. The detail page opens it with
 * `type`, `order_info`, `order_no`, `id` and `callback` together.
 */
interface LockFormParams {
  /** The goods item that new locks start with, and which of its rows. */
  id?: number;
  stocks?: GoodsWarehouseStock[];
  type?: 'edit';
  order_info?: GoodsLock;
  order_no?: string;
  callback?: () => void;
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    PreGoodsPage: LockFormParams | undefined;
    PreGoodsList: { staffInfo?: FilterOption | null; is_timeout?: FilterOption } | undefined;
    /** `callback`: the lock was released or sold. */
    PreDetailPage: { order_no: string; callback?: () => void } | undefined;
  }
}

/**
 * `satisfies` checks the table yet keeps its exact keys.
 */
export const lockScreens = {
  PreGoodsPage: { screen: lazy(() => import('./screens/PreGoodsPage')) },
  PreGoodsList: { screen: lazy(() => import('./screens/PreGoodsList')) },
  PreDetailPage: { screen: lazy(() => import('./screens/PreDetailPage')) },
} satisfies ScreenTable;
