/*
 * Declares the exhibition screens twice over: ExhibitionRoutes says which parameters each one
 * takes, and exhibitionScreens says which module draws it. The types are merged into the app's own
 * routes, so navigation calls are checked against them. A new screen needs an entry under the same
 * name in both.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { ExhibitionChoice, PartnerRow, Recommender } from './types';

/**
 * One screen serves three purposes. With orderNum alone it adds people to the order; with a
 * currentUser that has a record_id as well, it replaces the person on that place; without orderNum
 * it hands the chosen rows to callBack.
 */
interface AttendeeListParams {
  /**
   * No limit when missing.
   */
  maxCount?: number;
  /**
   * Ticked again when the list loads, as far as maxCount leaves room.
   */
  choosedUsers?: { id: number }[];
  /**
   * Hidden from the list, for instance because they are on the order already.
   */
  exceptUsers?: { id: number }[];
  /** With `orderNum`: the place whose person is replaced. */
  currentUser?: PartnerRow;
  /** The chosen people join this order; without it they go to `callBack`. */
  orderNum?: string;
  /**
   * Gets the complete rows, not just their ids.
   */
  callBack?: (rows: PartnerRow[]) => void;
}

export interface AttendeeFormParams {
  /** The attendee to edit. With `orderNum` the form starts with the user's own data instead. */
  id?: number;
  cantEditPhone?: boolean;
  invite_id?: number;
  orderNum?: string;
  /** The place of that order which the saved person takes. */
  recordID?: number;
}

/**
 * Parameters that include undefined may be omitted altogether, so the screens need a fallback when
 * reading them.
 */
type ExhibitionRoutes = {
  ExpositionHomeView: { tab?: number; invite_id?: number } | undefined;
  ExpositionDetailView: { id?: number } | undefined;
  ExhibitionPayView: ExhibitionChoice | undefined;
  PayPage: ExhibitionChoice | undefined;
  PayStatusPage: { status?: number; isExh?: boolean; isHotel?: boolean; isEnough?: boolean } | undefined;
  OrderListPage: undefined;
  OrderDetailPage: { order_num?: string } | undefined;
  MineExhibitionListView: undefined;
  ExhibitionAddUserListView: AttendeeListParams | undefined;
  ExhibitionAddUserView: AttendeeFormParams | undefined;
  ExhibitionAddSuggestionView: undefined;
  ExhibitionRecommandPersonListView: { user?: { id: number }; callBack?: (row: Recommender) => void } | undefined;
};

/**
 * Declaration merging: AppRoutes gains these screens without the core module having to import this
 * feature.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes extends ExhibitionRoutes {}
}

/**
 * Each import sits inside a function, so a screen's module isn't loaded along with this table.
 * satisfies checks the table's shape and still keeps the exact keys for whoever reads its type.
 */
export const exhibitionScreens = {
  ExpositionHomeView: { screen: lazy(() => import('./screens/ExpositionHomeView')), link: 'guests' },
  ExpositionDetailView: { screen: lazy(() => import('./screens/ExpositionDetailView')) },
  ExhibitionPayView: { screen: lazy(() => import('./screens/ExhibitionPayView')) },
  PayPage: { screen: lazy(() => import('./screens/PayPage')) },
  PayStatusPage: { screen: lazy(() => import('./screens/PayStatusPage')) },
  OrderListPage: { screen: lazy(() => import('./screens/OrderListPage')) },
  OrderDetailPage: { screen: lazy(() => import('./screens/OrderDetailPage')) },
  MineExhibitionListView: { screen: lazy(() => import('./screens/MineExhibitionListView')) },
  ExhibitionAddUserListView: { screen: lazy(() => import('./screens/ExhibitionAddUserListView')) },
  ExhibitionAddUserView: { screen: lazy(() => import('./screens/ExhibitionAddUserView')), link: 'guests' },
  ExhibitionAddSuggestionView: { screen: lazy(() => import('./screens/ExhibitionAddSuggestionView')) },
  ExhibitionRecommandPersonListView: { screen: lazy(() => import('./screens/ExhibitionRecommandPersonListView')) },
} satisfies ScreenTable;
