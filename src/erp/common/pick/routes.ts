import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { Customer, ErpGoodsRecord, StaffRecord } from '../api';
import type { FilterSelection } from '../filter/types';

interface SelectGoodsListParams {
  title?: string;
  /** Lists the goods of this warehouse, without those that `goods_w_ids` names in it. */
  w_id?: number | string;
  /** What the form holds: stock codes with the warehouse behind a hyphen. */
  goods_w_ids?: string[];
  /** Goods that the server leaves out. */
  filter_goods_id?: number[];
  /** More conditions for the server. */
  request_params?: Record<string, number | string>;
  callback?: (goods: ErpGoodsRecord[]) => void;
}

interface SelectGoodsSingleParams {
  /** Marks the warehouses that the form holds; a goods item that lies only in such a one is left out. */
  goods_w_ids?: string[];
  filter_no_goods_type?: number;
  /** A warehouse. */
  stock_id?: number | string;
  /** The customer that the goods came from. */
  c_id?: number | string;
  source?: number;
  goods_type?: number;
  /** Marked in the filter drawer, but not applied yet. */
  selectData?: FilterSelection;
  callback?: (goods: ErpGoodsRecord) => void;
}

interface SelectGoodsStockParams {
  data?: ErpGoodsRecord;
  goods_w_ids?: string[];
  /** Gets the goods item with the chosen warehouses only. */
  callback?: (goods: ErpGoodsRecord) => void;
}

type PickRoutes = {
  SelectGoodsListPage: SelectGoodsListParams | undefined;
  SelectGoodsSingleListPage: SelectGoodsSingleParams | undefined;
  SelectGoodsStockPage: SelectGoodsStockParams | undefined;
  SelectCustomPage: { callback?: (customer: Customer) => void } | undefined;
  ErpSelectEmpSingleListPage: { callback?: (staff: StaffRecord) => void } | undefined;
  ErpSelectEmpListPage: { ids?: number[]; callback?: (staff: StaffRecord[]) => void } | undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends PickRoutes {}
}

export const pickScreens = {
  SelectGoodsListPage: { screen: lazy(() => import('./screens/SelectGoodsListPage')) },
  SelectGoodsSingleListPage: { screen: lazy(() => import('./screens/SelectGoodsSingleListPage')) },
  SelectGoodsStockPage: { screen: lazy(() => import('./screens/SelectGoodsStockPage')) },
  SelectCustomPage: { screen: lazy(() => import('./screens/SelectCustomPage')) },
  ErpSelectEmpSingleListPage: { screen: lazy(() => import('./screens/ErpSelectEmpSingleListPage')) },
  ErpSelectEmpListPage: { screen: lazy(() => import('./screens/ErpSelectEmpListPage')) },
} satisfies ScreenTable;
