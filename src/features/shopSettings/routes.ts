import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { PhysicalStoreInfo, ShopBrandEntry, ShopSetUp } from './types';

export interface FieldParams {
  value?: string;
  /** 1: the shop's name. */
  type?: number;
  callBack?: (text: string) => void;
}

type ShopSettingsRoutes = {
  ShopMainSettingPage: undefined;
  ShopSendSettingPage: undefined;
  ShopPrintSettingPage: undefined;
  /** `callback` comes when the screen is left, saved or not. */
  ShopInfoSettingPage: { callback?: () => void } | undefined;
  /** `callback` gets the confirmed brands, and the screen's last list when it closes; false keeps it open. */
  SelectBrandListPage:
    | { selectBrandList?: ShopBrandEntry[]; callback?: (brands: ShopBrandEntry[]) => unknown }
    | undefined;
  EditTextPage: FieldParams | undefined;
  EditMoreTextPage: FieldParams | undefined;
  EditPhonePage: FieldParams | undefined;
  ShopEditPage: { shopId?: number | string } | undefined;
  EditShopRealityPage: { info?: PhysicalStoreInfo; callBack?: (info: PhysicalStoreInfo) => void } | undefined;
  /** `ids`: each one followed by a comma. */
  BusKindPage: { ids?: string; callBack?: (ids: string) => void } | undefined;
  SetShop: { shop?: ShopSetUp } | undefined;
  ShopCodePage: object | undefined;
  reviewRecordList: { shopId?: number | string } | undefined;
  LevelDescription: undefined;
  ErpMine: undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends ShopSettingsRoutes {}
}

export const shopSettingsScreens = {
  ShopMainSettingPage: { screen: lazy(() => import('./screens/ShopMainSettingPage')) },
  ShopSendSettingPage: { screen: lazy(() => import('./screens/ShopSendSettingPage')) },
  ShopPrintSettingPage: { screen: lazy(() => import('./screens/ShopPrintSettingPage')) },
  ShopInfoSettingPage: { screen: lazy(() => import('./screens/ShopInfoSettingPage')) },
  SelectBrandListPage: { screen: lazy(() => import('./screens/SelectBrandListPage')) },
  EditTextPage: { screen: lazy(() => import('./screens/EditTextPage')) },
  EditMoreTextPage: { screen: lazy(() => import('./screens/EditMoreTextPage')) },
  EditPhonePage: { screen: lazy(() => import('./screens/EditPhonePage')) },
  ShopEditPage: { screen: lazy(() => import('./screens/ShopEditPage')) },
  EditShopRealityPage: { screen: lazy(() => import('./screens/EditShopRealityPage')) },
  BusKindPage: { screen: lazy(() => import('./screens/BusKindPage')) },
  SetShop: { screen: lazy(() => import('./screens/SetShop')) },
  ShopCodePage: { screen: lazy(() => import('./screens/ShopCodePage')) },
  LevelDescription: { screen: lazy(() => import('./screens/LevelDescription')) },
  ErpMine: { screen: lazy(() => import('./screens/ErpMine')) },
  reviewRecordList: { screen: lazy(() => import('./screens/ReviewRecordList')) },
} satisfies ScreenTable;
