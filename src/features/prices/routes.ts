import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { DetectionEntry } from '@/features/recognition/types';
import type { CheckPriceDetailParams, CheckPriceNewSearchParams } from './types';

interface CheckPriceSearchParams {
  key?: string;
  /** `key` is a hint, searched when the field is left empty. */
  isFirst?: boolean;
  /** `key` is searched at once. */
  isSearch?: boolean;
  /** Opens on the bags, with the filter panel. */
  isCategory?: boolean;
  /** `key` was read from a wash label, or with `isHemers` from a box. */
  isChanel?: boolean;
  isHemers?: boolean;
}

interface PriceQueryMiddleParams {
  /** A file, or the address of an uploaded photo; without one the user is asked for it. */
  path?: string;
  /** The label that the phone's detector gave. */
  category?: string;
  /** Tells the price detail from where it was opened. */
  type?: number;
  metaData?: DetectionEntry[];
}

type PriceRoutes = {
  /** `type` "list": the way back leads to the tabs. */
  CheckPriceHome: { isWatch?: boolean; type?: string } | undefined;
  CheckPriceDetail: CheckPriceDetailParams | undefined;
  CheckPriceSearch: CheckPriceSearchParams | undefined;
  CheckPriceNewSearch: CheckPriceNewSearchParams | undefined;
  CheckPriceCollect: undefined;
  CheckPriceRecord: undefined;
  CheckPricePublicList: undefined;
  CheckPricePublicDetail: { id: number } | undefined;
  /** `type` 1: about a search, else about a style; `value` names which. */
  FeedBack: { type?: number; value?: number | string } | undefined;
  GoodsStockPage: { categoryId?: number | string; categoryName?: string } | undefined;
  /** `isHemers`: reads a box, not a wash label. */
  ChanelCamera: { isHemers?: boolean } | undefined;
  PriceQueryMiddlePage: PriceQueryMiddleParams | undefined;
  CheckPrice: undefined;
  PriceQueryListView: { brandid?: number | string } | undefined;
  PriceQueryDetailView: { id: number | string } | undefined;
  AiIdentificationDetailView: { data?: { id?: number | string } } | undefined;
  /** `url`: an uploaded photo. */
  AiIdentificationListView: { url: string; category_id?: number } | undefined;
  AndroidIdentifyPage: { token?: string; fetchData?: (photos: { image: string }[]) => void } | undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends PriceRoutes {}
}

export const priceScreens = {
  CheckPriceHome: { screen: lazy(() => import('./screens/CheckPriceHome')), link: true },
  CheckPriceDetail: { screen: lazy(() => import('./screens/CheckPriceDetail')), link: true },
  CheckPriceSearch: { screen: lazy(() => import('./screens/CheckPriceSearch')) },
  CheckPriceNewSearch: { screen: lazy(() => import('./screens/CheckPriceNewSearch')), link: true },
  CheckPriceCollect: { screen: lazy(() => import('./screens/CheckPriceCollect')) },
  CheckPriceRecord: { screen: lazy(() => import('./screens/CheckPriceRecord')) },
  CheckPricePublicList: { screen: lazy(() => import('./screens/CheckPricePublicList')) },
  CheckPricePublicDetail: { screen: lazy(() => import('./screens/CheckPricePublicDetail')), link: true },
  FeedBack: { screen: lazy(() => import('./screens/FeedBack')) },
  GoodsStockPage: { screen: lazy(() => import('./screens/GoodsStockPage')) },
  ChanelCamera: { screen: lazy(() => import('./screens/ChanelCamera')) },
  PriceQueryMiddlePage: { screen: lazy(() => import('./screens/PriceQueryMiddlePage')) },
  CheckPrice: { screen: lazy(() => import('./screens/CheckPrice')) },
  PriceQueryListView: { screen: lazy(() => import('./screens/PriceQueryListView')) },
  PriceQueryDetailView: { screen: lazy(() => import('./screens/PriceQueryDetailView')) },
  AiIdentificationDetailView: { screen: lazy(() => import('./screens/AiIdentificationDetailView')) },
  AiIdentificationListView: { screen: lazy(() => import('./screens/AiIdentificationListView')) },
  AndroidIdentifyPage: { screen: lazy(() => import('./screens/AndroidIdentifyPage')) },
} satisfies ScreenTable;
