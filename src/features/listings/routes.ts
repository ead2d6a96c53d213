import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { FilterSelection } from '@/erp/common/filter/types';

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    /** `source` goes on to the result of a sync; `selectData` is marked in the filter. */
    QuorGoodsListPage: { source?: string; selectData?: FilterSelection } | undefined;
    /** `w_id`: the warehouse to begin with. `callback` hears of every sync. */
    SyncGoodsListPage: { source?: string; w_id?: number | string; callback?: (done: 1) => void } | undefined;
  }
}

export const listingsScreens = {
  QuorGoodsListPage: { screen: lazy(() => import('./screens/QuorGoodsListPage')) },
  SyncGoodsListPage: { screen: lazy(() => import('./screens/SyncGoodsListPage')) },
} satisfies ScreenTable;
