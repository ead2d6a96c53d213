import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { GoodsDetailViewParams, MarketSearchParams, ShopDetailParams, TradeGoodsItem } from './types';

declare module '@/core/navigation/routes' {
  interface AppRoutes {
    PurchaseGoodsList: { isBack?: boolean } | undefined;
    PurchaseSearchPage: Omit<MarketSearchParams, 'fromPage'> | undefined;
    PurchaseSearchGoodsList: MarketSearchParams | undefined;
    /** With `searchImg`, the address of an uploaded picture, it searches at once. */
    TradeSearchCamera: { searchImg?: string; fromPage?: string; category_id?: number } | undefined;
    /** `goodsList`: those chosen already. */
    FindGoods:
      | { goodsList?: { id?: number }[]; shop_id?: number | string; callBack?: (goods: TradeGoodsItem) => void }
      | undefined;
    FindShop:
      | {
          filterObj?: { name?: string; value?: number | string };
          callBack?: (shop: { id: number; name: string }) => void;
        }
      | undefined;
    MyGoodsDetailView: GoodsDetailViewParams | undefined;
    /** `images`: in the variant to be saved. */
    GoodsOneKeyShareView: { images?: string[]; title?: string } | undefined;
    ShopDetailPage: ShopDetailParams | undefined;
    /** `type`: 1 offers made, 2 offers received. */
    MyBid: { type?: number | string } | undefined;
    MyFoot: object | undefined;
    SaleRules: undefined;
  }
}

export const marketScreens = {
  PurchaseGoodsList: { screen: lazy(() => import('./screens/PurchaseGoodsList')) },
  PurchaseSearchPage: { screen: lazy(() => import('./screens/PurchaseSearchPage')) },
  PurchaseSearchGoodsList: { screen: lazy(() => import('./screens/PurchaseSearchGoodsList')) },
  TradeSearchCamera: { screen: lazy(() => import('./screens/TradeSearchCamera')) },
  FindGoods: { screen: lazy(() => import('./screens/FindGoods')) },
  FindShop: { screen: lazy(() => import('./screens/FindShop')) },
  MyGoodsDetailView: { screen: lazy(() => import('./screens/MyGoodsDetailView')) },
  GoodsOneKeyShareView: { screen: lazy(() => import('./screens/GoodsOneKeyShareView')) },
  ShopDetailPage: { screen: lazy(() => import('./screens/ShopDetailPage')) },
  MyBid: { screen: lazy(() => import('./screens/MyBid')) },
  MyFoot: { screen: lazy(() => import('./screens/MyFoot')) },
  SaleRules: { screen: lazy(() => import('./screens/SaleRules')) },
} satisfies ScreenTable;
