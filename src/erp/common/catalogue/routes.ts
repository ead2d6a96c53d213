import type { BrandParams, CatalogueBrand } from '@/core/api';
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';

export type ChosenBrand = Pick<CatalogueBrand, 'id' | 'name' | 'logo' | 'chinese_brand_name'>;

export interface PickerParams {
  /** 4: a brand. */
  type: 4;
  callBack?: (type: 4, item: ChosenBrand) => void;
  /** The picker stays open: `callBack` goes on from there. */
  customBack?: boolean;
  /** The picker has gone, with a choice or without. */
  close?: () => void;
  /** The category. */
  c_id?: number;
  /** Asks for other rows than those of `c_id`. */
  requestParams?: BrandParams;
  /** Rows of brands above the list, five in each. */
  hotLine?: number;
}

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    selectGoodsCat: PickerParams | undefined;
  }
}

export const catalogueScreens: ScreenTable = {
  selectGoodsCat: { screen: lazy(() => import('./screens/CenterIdenSelect')) },
};
