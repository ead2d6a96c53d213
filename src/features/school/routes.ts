/*
 * Declares what parameters the feature's screens take and maps their names to components that are
 * imported lazily. The parameter types are merged into the app-wide route interface, so navigation
 * elsewhere can be typed without importing this feature. The map is checked with `satisfies`,
 * which keeps its exact keys instead of widening them.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { StripEntry } from './types';

/**
 * An id may arrive as a number or as a string, so a screen has to convert it before a strict
 * comparison.
 */
type Id = number | string;

type SchoolRoutes = {
  Web: undefined;
  /** `id`: the subject. */
  SxyCourse: { id?: Id } | undefined;
  StudyProgressList: undefined;
  OrvaneMoreView: undefined;
  OrvaneDetailView: { id?: Id } | undefined;
  TwoLuxurySearch: undefined;
  FreeDirection: undefined;
  KnowledgeLibraryPage: { tab?: number; category_id?: number } | undefined;
  HandBook: { url: string };
  /** `type`: 1 teachers, 3 brands. */
  AllTeachersView: { type: Id; selectedid?: Id };
  /** `type` goes into the link of the poster. */
  DictionaryView: { type?: Id; selectedid?: Id } | undefined;
  AllHotBrandsView: { infos: { title?: string; list?: StripEntry[] } };
};

/**
 * This has to be an interface, since a type alias cannot merge with the declaration in core.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes extends SchoolRoutes {}
}

/** Also the knowledge tab. */
export const Web = lazy(() => import('./screens/Web'));

export const schoolScreens = {
  Web: { screen: Web },
  SxyCourse: { screen: lazy(() => import('./screens/SxyCourse')) },
  StudyProgressList: { screen: lazy(() => import('./screens/StudyProgressList')) },
  OrvaneMoreView: { screen: lazy(() => import('./screens/OrvaneMoreView')) },
  OrvaneDetailView: { screen: lazy(() => import('./screens/OrvaneDetailView')) },
  TwoLuxurySearch: { screen: lazy(() => import('./screens/TwoLuxurySearch')) },
  FreeDirection: { screen: lazy(() => import('./screens/FreeDirection')) },
  KnowledgeLibraryPage: { screen: lazy(() => import('./screens/KnowledgeLibraryPage')) },
  HandBook: { screen: lazy(() => import('./screens/HandBook')) },
  AllTeachersView: { screen: lazy(() => import('./screens/AllTeachersView')) },
  DictionaryView: { screen: lazy(() => import('./screens/DictionaryView')) },
  AllHotBrandsView: { screen: lazy(() => import('./screens/AllHotBrandsView')) },
} satisfies ScreenTable;
