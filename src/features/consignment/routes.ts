/*
 * Declares the consignment screens twice: as types, with the parameters that each one takes, and
 * as a table that loads each screen lazily. The types are merged into the app's own route list, so
 * navigation elsewhere can check a name and its parameters. A new screen needs an entry in both
 * places under the same name. Two components serve two names each.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { ErpGoodsRecord } from '@/erp/common/api';
import type { SettlePriceField } from '@/erp/common/codes/types';
import type { GoodsListParams } from '@/features/goods/types';
import type { DeskCustomer } from './types';

/**
 * Adds to the parameters of the goods list what a picker needs. The choice comes back through
 * `onSelect` and not through a return value.
 */
export interface PickerParams extends GoodsListParams {
  /** Gets both lists in the order of choosing. */
  onSelect?: (ids: number[], goods: ErpGoodsRecord[]) => void;
  confirmText?: string;
  /** 1: the desk picks from what a shop has consigned. */
  is_allow_return?: number;
  filter_position_id?: number;
  filter_temporary_warehouse_id?: number;
}

/** `settle_price` is in yuan. */
interface EditParams {
  /**
   * Both fields carry what the edit screen starts with, so the opener can hand over the values it
   * already shows.
   */
  goods_name?: string;
  settle_price?: number | string;
}

/**
 * Shared by the transfer's goods list and the detail of one of its lines, so the list can pass its
 * own parameters on.
 */
interface TransferParams {
  transfer_id: number;
  /** Of the transfer, not of a line. */
  transfer_status?: number;
  /** 0 the sender, 1 the receiver. */
  transfer_type?: number;
  /** Which price of the goods it settles at. */
  settle_price_field?: SettlePriceField;
}

/**
 * For screens whose parameters may be missing altogether: the screen has to cope with undefined
 * before it reads a field.
 */
type Maybe<T> = T | undefined;

/**
 * A plain `undefined` marks a screen that takes no parameters. It is a type alias, yet the
 * interface below can extend it because its keys are all known.
 */
type ConsignmentRoutes = {
  GoodsDeliveryList: undefined;
  /**
   * `onRefresh` is a function, so these parameters can't be written out as text or rebuilt from a
   * link; the same holds for the other callbacks here.
   */
  GoodsDeliveryCreate: Maybe<{ onRefresh?: () => void }>;
  ConsignmentSend: Maybe<{ id: number; onRefresh?: () => void }>;
  DeliveryGoodsList: Maybe<{ id: number; title?: string }>;
  /**
   * Two ids: `consignment_id` for the order and `id` for the goods line in it.
   */
  DeliveryGoodsDetail: Maybe<{ consignment_id: number; id: number; onRefresh?: () => void }>;
  DeliveryGoodsEdit: Maybe<EditParams & { id: number }>;
  ConsignmentAccount: undefined;
  ConsignmentGoodsList: undefined;
  /** `isDesk`: for whoever sells the item, who doesn't learn what it has cost its owner. */
  ConsignmentGoodsDetail: Maybe<{ id: number; isDesk?: boolean }>;
  ConsignmentRefundList: undefined;
  ConsignmentRefundGoodsList: Maybe<{ id: number }>;
  SalesGoodsIn: undefined;
  SalesGoodsInDetail: Maybe<{ id: number; navBarTitle?: string; shop_name?: string }>;
  SalesGoods: undefined;
  /** `isBase` 1: opened from a goods-in order, where the shop's own code is of use. */
  SalesDetail: Maybe<{ id: number; isBase?: 1 }>;
  SalesCustomer: Maybe<{ type?: string }>;
  /**
   * Takes the customer's whole record and not an id, so whoever opens the screen must have loaded
   * it already.
   */
  SalesCustomerDetail: Maybe<{ info: DeskCustomer }>;
  SalesReturn: undefined;
  SalesReturnAdd: Maybe<{ info: DeskCustomer }>;
  SalesReturnDetail: Maybe<{ id: number; status?: number; onRefresh?: () => void }>;
  SendToSale: undefined;
  SendToSaleGoods: Maybe<TransferParams & { page_title?: string }>;
  /**
   * `transfer_detail_id` names the line within the transfer, while the edit screen below asks for
   * `goods_id`. The two numbers aren't interchangeable.
   */
  SendToSaleGoodsDetail: Maybe<TransferParams & { transfer_detail_id: number; delGoods?: () => void }>;
  SendToSaleEditGoods: Maybe<EditParams & { transfer_id: number; goods_id: number }>;
  SendToSaleSelectGoods: Maybe<PickerParams>;
  ConsignmentSelectGoods: Maybe<PickerParams>;
  ConsignSaleGoodsListPage: Maybe<{ phone?: string }>;
  ConsignSaleStatisticPage: Maybe<{ phone?: string }>;
  ConsignSaleServePage: undefined;
  ConsignmentShopList: undefined;
  RevenueStatistics: undefined;
};

/**
 * Declaration merging: the module's path has to be the very one that declares `AppRoutes`, or the
 * routes would land in an interface that nobody reads.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes extends ConsignmentRoutes {}
}

/**
 * One picker under two route names; what differs between them comes in through the parameters.
 */
const picker = lazy(() => import('./screens/SendToSaleSelectGoods'));
/**
 * Also under two names, but here the name matters: the screen reads `route.name` to choose its
 * endpoint and a label.
 */
const statistics = lazy(() => import('./screens/ConsignSaleStatisticPage'));

/**
 * `satisfies` checks the table against ScreenTable and still keeps the exact keys in its type.
 * Some files are named differently from their route: DeliveryGoodsDetail loads
 * ConsignmentOrderGoodsDetail.
 */
export const consignmentScreens = {
  GoodsDeliveryList: { screen: lazy(() => import('./screens/GoodsDeliveryList')) },
  GoodsDeliveryCreate: { screen: lazy(() => import('./screens/GoodsDeliveryCreate')) },
  ConsignmentSend: { screen: lazy(() => import('./screens/ConsignmentSend')) },
  DeliveryGoodsList: { screen: lazy(() => import('./screens/DeliveryGoodsList')) },
  DeliveryGoodsDetail: { screen: lazy(() => import('./screens/ConsignmentOrderGoodsDetail')) },
  DeliveryGoodsEdit: { screen: lazy(() => import('./screens/ConsignmentOrderGoodsEdit')) },
  ConsignmentAccount: { screen: lazy(() => import('./screens/ConsignmentAccount')) },
  ConsignmentGoodsList: { screen: lazy(() => import('./screens/ConsignmentGoodsList')) },
  ConsignmentGoodsDetail: { screen: lazy(() => import('./screens/ConsignmentGoodsDetail')) },
  ConsignmentRefundList: { screen: lazy(() => import('./screens/ConsignmentRefundList')) },
  ConsignmentRefundGoodsList: { screen: lazy(() => import('./screens/ConsignmentRefundGoodsList')) },
  SalesGoodsIn: { screen: lazy(() => import('./screens/SalesGoodsIn')) },
  SalesGoodsInDetail: { screen: lazy(() => import('./screens/SalesGoodsInDetail')) },
  SalesGoods: { screen: lazy(() => import('./screens/SalesGoods')) },
  SalesDetail: { screen: lazy(() => import('./screens/SalesDetail')) },
  SalesCustomer: { screen: lazy(() => import('./screens/SalesCustomer')) },
  SalesCustomerDetail: { screen: lazy(() => import('./screens/SalesCustomerDetail')) },
  SalesReturn: { screen: lazy(() => import('./screens/SalesReturn')) },
  SalesReturnAdd: { screen: lazy(() => import('./screens/SalesReturnAdd')) },
  SalesReturnDetail: { screen: lazy(() => import('./screens/SalesReturnDetail')) },
  SendToSale: { screen: lazy(() => import('./screens/SendToSale')) },
  SendToSaleGoods: { screen: lazy(() => import('./screens/SendToSaleGoods')) },
  SendToSaleGoodsDetail: { screen: lazy(() => import('./screens/SendToSaleGoodsDetail')) },
  SendToSaleEditGoods: { screen: lazy(() => import('./screens/SendToSaleEditGoods')) },
  ConsignSaleGoodsListPage: { screen: lazy(() => import('./screens/ConsignSaleGoodsListPage')) },
  ConsignSaleServePage: { screen: lazy(() => import('./screens/ConsignSaleServePage')) },
  ConsignmentShopList: { screen: lazy(() => import('./screens/ConsignmentShopList')) },
  SendToSaleSelectGoods: { screen: picker },
  ConsignmentSelectGoods: { screen: picker },
  ConsignSaleStatisticPage: { screen: statistics },
  RevenueStatistics: { screen: statistics },
} satisfies ScreenTable;
