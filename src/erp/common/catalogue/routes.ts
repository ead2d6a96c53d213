import type { BrandParams, CatalogueBrand, CatalogueEntry, CatalogueSeries, SeriesParams } from '@/core/api';
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { StaffRecord, Warehouse } from '../api';

export type ChosenBrand = Pick<CatalogueBrand, 'id' | 'name' | 'logo' | 'chinese_brand_name'>;
export type ChosenSeries = Pick<CatalogueSeries, 'id' | 'name' | 'other_name'> & { logo?: string };

/** What the picker hands back, by its `type`. */
export interface PickedRows {
  4: ChosenBrand;
  5: ChosenSeries;
  /** A style. */
  6: CatalogueSeries;
  /** A grade, a watch's movement, the shape of its dial. */
  8: { name: string; value: number };
  9: { name: string; value: string };
  10: { name: string; value: string };
  /** A category. */
  12: CatalogueEntry;
  staff: StaffRecord;
  warehouse: Warehouse;
}

/** Which part of the catalogue is listed. */
export interface CatalogueScope {
  /** The category. */
  c_id?: number;
  /** The brand. */
  id?: number;
  /** The series whose styles are listed. */
  pid?: number;
  /** 1, without a `stock_code`: only bags are offered until the user searches. */
  isComCreate?: number;
  stock_code?: string;
}

export interface PickerOptions extends CatalogueScope {
  /** The picker stays open: `callBack` goes on from there. */
  customBack?: boolean;
  /** The picker has gone, with a choice or without. */
  close?: () => void;
  /** Asks for other brands or series than those of the scope. */
  requestParams?: BrandParams & SeriesParams;
  /** Rows of brands above the list, five in each. */
  hotLine?: number;
}

export type PickerParams = PickerOptions &
  { [K in keyof PickedRows]: { type: K; callBack?: (type: K, item: PickedRows[K]) => void } }[keyof PickedRows];

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    selectGoodsCat: PickerParams | undefined;
  }
}

export const catalogueScreens = {
  selectGoodsCat: { screen: lazy(() => import('./screens/CenterIdenSelect')) },
} satisfies ScreenTable;
