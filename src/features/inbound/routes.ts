import type { CatalogueEntry, CatalogueSeries, PlatformItem } from '@/core/api';
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { ErpBrandEntry, StaffRecord } from '@/erp/common/api';
import type { CatalogueScope } from '@/erp/common/catalogue/routes';
import type { BookedGoods, InboundDetail, InboundMode, SpuChoice, StorageData } from './types';

export interface InboundParams {
  type?: InboundMode;
  /** Of the goods item that is edited. */
  id?: number;
  category_id?: number;
  goods_type?: number;
  /** The goods item that is edited or copied. */
  detail?: InboundDetail;
  /** What a new form starts with. */
  defaultValue?: StorageData;
  /** The recognised style that fills a new form. */
  ai_data?: PlatformItem;
  /** Called after an edit has been saved. */
  renderList?: () => void;
}

interface GoodsOkParams extends Partial<BookedGoods> {
  /** "sync": it is on the trade market too. */
  type?: string;
  goods_type?: number | null;
  /** Of the simple stock book: hears of each further item that is booked in from here. */
  callBack?: () => void;
}

export type CatalogueLevel = 4 | 5 | 6 | 12;

interface SelectCatParams extends CatalogueScope {
  /** 4 a brand, 5 a series, 6 a style, 12 a category. */
  type: CatalogueLevel;
  callBack?: (type: CatalogueLevel, row: CatalogueEntry & Partial<CatalogueSeries>) => void;
}

interface SelectSpuParams {
  cateId?: number;
  /** An uploaded picture: the library opens with the styles that look like it. */
  url?: string;
  /** Nothing can be chosen. */
  isView?: boolean;
  /** A choice leads on to the style's prices. */
  isPrice?: boolean;
  callBack?: (choice: SpuChoice, row: Omit<SpuChoice, 'price'>) => void;
}

type BrandPickerParams = { callBack?: (brand: CatalogueEntry) => void } | undefined;

type InboundRoutes = {
  Inbound: InboundParams | undefined;
  GoodsOk: GoodsOkParams | undefined;
  /** A `callback` that answers false keeps the picker open. */
  SelectErpBrand: { category_id?: number; callback?: (brand: ErpBrandEntry) => unknown } | undefined;
  ErpCustomBrandManage: undefined;
  SelectStaffSortList: { callback?: (staff: StaffRecord) => void } | undefined;
  selectCat: SelectCatParams | undefined;
  SelectSpu: SelectSpuParams | undefined;
  BagBrandIndexPage: BrandPickerParams;
  SelectBrandPage: BrandPickerParams;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends InboundRoutes {}
}

export const inboundScreens = {
  Inbound: { screen: lazy(() => import('./screens/Inbound')) },
  GoodsOk: { screen: lazy(() => import('./screens/InboundSuccess')) },
  SelectErpBrand: { screen: lazy(() => import('./screens/SelectErpBrand')) },
  ErpCustomBrandManage: { screen: lazy(() => import('./screens/ErpCustomBrandManage')) },
  SelectStaffSortList: { screen: lazy(() => import('./screens/SelectStaffSortList')) },
  selectCat: { screen: lazy(() => import('./screens/SelectCatPage')) },
  SelectSpu: { screen: lazy(() => import('./screens/SelectSpu')) },
  BagBrandIndexPage: { screen: lazy(() => import('./screens/BagBrandIndexPage')) },
  SelectBrandPage: { screen: lazy(() => import('./screens/SelectBrandPage')) },
} satisfies ScreenTable;
