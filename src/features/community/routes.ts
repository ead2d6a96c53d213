import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { FromPage } from './types';

/** Links hand ids over as texts. */
type Id = number | string;

type CommunityRoutes = {
  Community: { id: Id; tabIndex?: number };
  CommunityRules: undefined;
  CommunityDetail: { id: Id; isReview?: boolean; fromPage?: FromPage };
  CommunityMessage: { tabId?: number } | undefined;
  PublishPost: { category_id?: number } | undefined;
  SubmitSuccessAndInvite: { post_id: Id };
  Invite: { post_id: Id };
  SearchFriend: { post_id: Id };
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends CommunityRoutes {}
}

const invite = lazy(() => import('./screens/Invite'));

export const communityScreens = {
  Community: { screen: lazy(() => import('./screens/CommunityHome')), link: true },
  CommunityRules: { screen: lazy(() => import('./screens/CommunityRules')) },
  CommunityDetail: { screen: lazy(() => import('./screens/CommunityDetail')), link: true },
  CommunityMessage: { screen: lazy(() => import('./screens/CommunityMessage')) },
  PublishPost: { screen: lazy(() => import('./screens/PublishPost')) },
  SubmitSuccessAndInvite: { screen: invite },
  Invite: { screen: invite },
  SearchFriend: { screen: lazy(() => import('./screens/SearchFriend')) },
} satisfies ScreenTable;
