/*
 * Declares the warehouse screens: the params each route name takes, and the component it opens.
 * The params are merged into the app's shared AppRoutes, so navigation calls and ScreenProps
 * elsewhere can be checked against them. The table at the end gives the same names their screens,
 * loaded lazily. Several names may lead to one screen, so a change to such a screen touches all of
 * its routes. A new route needs an entry in both the type and the table.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { GoodsPosition, Warehouse } from '@/erp/common/api';
import type { GoodsWarehouseStock, SettlePriceField } from '@/erp/common/codes/types';
import type { FilterSelection } from '@/erp/common/filter/types';
import type { GoodsDetail } from '@/features/goods/types';
import type { TemporaryWarehouse, TransitStaffRow } from './types';

/**
 * Undefined is allowed because a screen may be opened without params; screens therefore read
 * `route.params ?? {}`.
 */
type OfGoods = { id: number } | undefined;
/**
 * For screens that change something: the opener passes `callback` to refresh itself once the
 * change has succeeded.
 */
type Saved = { callback?: () => void };
type InTemporary = { temporary_warehouse_id: number };

interface MoveParams extends Saved {
  /** The goods item that the move starts with; its warehouse then can't be changed. */
  id?: number;
  /** Which of its rows, where it lies in several warehouses. */
  stock?: GoodsWarehouseStock;
  /**
   * The source warehouse the form opens with. It can still be changed, unless `id` is given too:
   * the warehouse found for that goods item then takes its place.
   */
  stock_info?: Warehouse;
}

/**
 * Shared by the two names of the temporary list, which open the same screen.
 */
interface TemporaryListParams {
  /** "select" makes the list a picker. */
  page_type?: string;
  confirmTitle?: string;
  /**
   * Gets the chosen temporary warehouse.
   */
  callback?: (temporary: TemporaryWarehouse) => void;
  /** False closes the picker after its choice; else its opener does. */
  goBack?: boolean;
}

type WarehouseRoutes = {
  ErpStockListPage: undefined;
  /**
   * With `stockId` the form edits that warehouse; without it, it creates one.
   */
  ErpBuildStockPage: (Saved & { stockId?: number }) | undefined;
  /**
   * The move form passes status 1 when it asks for a target and no status when it asks for a
   * source. ErpBuildStockPage saves 1 for a warehouse in use and 2 for a stopped one.
   */
  ErpSelectStockPage: { status?: 1 | 2; callback?: (warehouse: Warehouse) => void } | undefined;
  ErpStockGoodsListPage: { stockId?: number; title?: string; selectData?: FilterSelection } | undefined;
  ErpBuildMoveStockPage: MoveParams | undefined;
  /**
   * Opens the same form as ErpBuildMoveStockPage, but takes no params, so it starts without goods
   * or a source.
   */
  ErpMoveGoodsPage: undefined;
  ErpMoveStockDetailPage: { id: number } | undefined;
  WearhouseInStock: (Saved & { w_id: number | string }) | undefined;
  WearhouseOutStock: (Saved & { w_id: number | string }) | undefined;
  WearhouseTransit: { w_id: number; w_name: string } | undefined;
  WearhouseTransitStaff: { w_id?: number; staff: TransitStaffRow } | undefined;
  GoodsMoveRecord: { goods_detail: GoodsDetail } | undefined;
  StockSelectReturn: { id: number; multiple?: boolean; callback?: (stocks: GoodsWarehouseStock[]) => void } | undefined;
  InQuitStockSelectPage: OfGoods;
  GoodsMove: OfGoods;
  PreGoodsStockSelectPage: OfGoods;
  StockDistributionPage: OfGoods;
  PreDefineGoodsListPage: undefined;
  UpdateStock: OfGoods;
  GoodsLocationList: { page_status?: 'delete' | 'select' } | undefined;
  SelectGoodsLocation:
    | {
        /**
         * The position the goods lie on now. ErpLocationGoodsList passes it for a single item and
         * leaves it out for a batch.
         */
        default_id?: number;
        default_value?: GoodsPosition;
        page_status?: string;
        /**
         * The position may be incomplete, so rely on the id alone, as ErpLocationGoodsList does.
         */
        callback?: (id: number, position: Partial<GoodsPosition>) => void;
      }
    | undefined;
  /**
   * A `position_id` of 0 lists the goods that lie on no position.
   */
  ErpLocationGoodsList: { page_title?: string; position_id: number } | undefined;
  /**
   * The goods item and the position it is to be put on; `callback` runs after it was added, before
   * the screen closes.
   */
  ErpLocationGoodsDetail: (Saved & { id: number; position_id: number }) | undefined;
  TemporaryStockList: TemporaryListParams | undefined;
  SelectTemporaryStock: TemporaryListParams | undefined;
  TemporaryGoodsList: (InTemporary & { page_title?: string; settlement_field?: SettlePriceField | null }) | undefined;
  /** `page_type` "add_goods": it was scanned, and isn't in the temporary warehouse yet. */
  TemporaryGoodsDetail: (InTemporary & Saved & { id: number; page_type?: string; delGoods?: () => void }) | undefined;
  /** `stock_num`: the real stock. */
  TemporaryEditGoods:
    | (InTemporary & { goods_id: number; goods_name?: string; temp_warehouse_stock_num?: number; stock_num: number })
    | undefined;
};

/**
 * Module augmentation: it adds to the interface that the navigation module declares, so a route
 * name must not clash with one of another feature that has different params.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes extends WarehouseRoutes {}
}

/**
 * The screens that serve more than one route are held in constants, so their names share one lazy
 * component instead of wrapping the same import twice.
 */
const moveForm = { screen: lazy(() => import('./screens/ErpBuildMoveStockPage')) };
const movementOrder = { screen: lazy(() => import('./screens/MovementOrder')) };
const stockChoice = { screen: lazy(() => import('./screens/StockChoice')) };
const temporaryList = { screen: lazy(() => import('./screens/TemporaryStockList')) };

/**
 * `satisfies` checks the entries against ScreenTable yet keeps the exact route names in the type,
 * which an annotation would widen.
 */
export const warehouseScreens = {
  ErpBuildMoveStockPage: moveForm,
  ErpMoveGoodsPage: moveForm,
  WearhouseInStock: movementOrder,
  WearhouseOutStock: movementOrder,
  StockSelectReturn: stockChoice,
  InQuitStockSelectPage: stockChoice,
  GoodsMove: stockChoice,
  PreGoodsStockSelectPage: stockChoice,
  TemporaryStockList: temporaryList,
  SelectTemporaryStock: temporaryList,
  ErpStockListPage: { screen: lazy(() => import('./screens/ErpStockListPage')) },
  ErpBuildStockPage: { screen: lazy(() => import('./screens/ErpBuildStockPage')) },
  ErpSelectStockPage: { screen: lazy(() => import('./screens/ErpSelectStockPage')) },
  ErpStockGoodsListPage: { screen: lazy(() => import('./screens/ErpStockGoodsListPage')) },
  ErpMoveStockDetailPage: { screen: lazy(() => import('./screens/ErpMoveStockDetailPage')) },
  WearhouseTransit: { screen: lazy(() => import('./screens/WearhouseTransit')) },
  WearhouseTransitStaff: { screen: lazy(() => import('./screens/WearhouseTransitStaff')) },
  GoodsMoveRecord: { screen: lazy(() => import('./screens/GoodsMoveRecord')) },
  StockDistributionPage: { screen: lazy(() => import('./screens/StockDistributionPage')) },
  PreDefineGoodsListPage: { screen: lazy(() => import('./screens/PreDefineGoodsListPage')) },
  UpdateStock: { screen: lazy(() => import('./screens/UpdateStock')) },
  GoodsLocationList: { screen: lazy(() => import('./screens/GoodsLocationList')) },
  SelectGoodsLocation: { screen: lazy(() => import('./screens/SelectGoodsLocation')) },
  ErpLocationGoodsList: { screen: lazy(() => import('./screens/ErpLocationGoodsList')) },
  ErpLocationGoodsDetail: { screen: lazy(() => import('./screens/ErpLocationGoodsDetail')) },
  TemporaryGoodsList: { screen: lazy(() => import('./screens/TemporaryGoodsList')) },
  TemporaryGoodsDetail: { screen: lazy(() => import('./screens/TemporaryGoodsDetail')) },
  TemporaryEditGoods: { screen: lazy(() => import('./screens/TemporaryEditGoods')) },
} satisfies ScreenTable;
