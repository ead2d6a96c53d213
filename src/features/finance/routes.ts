/*
 * Declares the finance screens in two places: their parameters, merged into the app's route types,
 * and the components behind them, imported on demand. Both use the same names, so a new screen
 * needs an entry in each. Some parameters carry a callback, by which a screen reports back to the
 * one that opened it.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { FilterSelection } from '@/erp/common/filter/types';
import type { ConsignSettleRecord } from './types';

/** Marked in the filter drawer, but not applied yet. */
type Preset = { selectData?: FilterSelection };

/**
 * Declaration merging adds these entries for type checking alone; nothing of them remains at run
 * time.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    QuitMoneyListPage: Preset | undefined;
    RecycleMoneyListPage: Preset | undefined;
    RecycleTransferList: undefined;
    ConsignMoneyListPage: Preset | undefined;
    /**
     * `goods` becomes the first line and fixes the customer; without it the page opens but refuses
     * to submit.
     */
    ConsignMoneyPage: { goods?: ConsignSettleRecord; callback?: () => void } | undefined;
    /**
     * `goods_ids` are the goods already on the settlement, and `callback` receives the rows that
     * were picked.
     */
    SelectConsignGoodsListPage:
      | (Preset & { c_id?: number; goods_ids?: number[]; callback?: (rows: ConsignSettleRecord[]) => void })
      | undefined;
    ConsignBillListPage: undefined;
    ConsignOrderDetailPage: { id: number } | undefined;
  }
}

/**
 * `satisfies` checks the shape yet keeps the exact keys in the type. An import runs only when its
 * loader is called.
 */
export const financeScreens = {
  QuitMoneyListPage: { screen: lazy(() => import('./screens/QuitMoneyListPage')) },
  RecycleMoneyListPage: { screen: lazy(() => import('./screens/RecycleMoneyListPage')) },
  RecycleTransferList: { screen: lazy(() => import('./screens/RecycleTransferListPage')) },
  ConsignMoneyListPage: { screen: lazy(() => import('./screens/ConsignMoneyListPage')) },
  ConsignMoneyPage: { screen: lazy(() => import('./screens/ConsignMoneyPage')) },
  SelectConsignGoodsListPage: { screen: lazy(() => import('./screens/SelectConsignGoodsListPage')) },
  ConsignBillListPage: { screen: lazy(() => import('./screens/ConsignBillListPage')) },
  ConsignOrderDetailPage: { screen: lazy(() => import('./screens/ConsignOrderDetailPage')) },
} satisfies ScreenTable;
