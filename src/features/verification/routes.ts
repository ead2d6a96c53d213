import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { CourseRelation, StudyStage } from './types';

type VerificationRoutes = {
  BusIdentifyStatuePage: { statue?: number | string } | undefined;
  CreditCard: { userId?: number; isSelf?: boolean; shopInfo?: { id: number; name?: string } } | undefined;
  CreditDetail: { id: number } | undefined;
  CreditIdentifyListPage: { callBackFromLive?: () => void } | undefined;
  CreditSearch: undefined;
  FranchiseeIdentifyStatuePage: undefined;
  FranchiseeIdentityPage: undefined;
  HonorWallPage: { userId?: number } | undefined;
  invitePurchase: undefined;
  NameIdentifyPage: { fromPage?: string } | undefined;
  NameIdentifyStatuePage: { fromPage?: string; callBack?: () => void } | undefined;
  StudentApplyStatusPage: { status?: number | string; phoneArray?: string[] } | undefined;
  StudentEditTextPage: { type?: string; callBack?: (text: string) => void } | undefined;
  StudentIdentifyStatuePage: undefined;
  StudentIdentityPage: undefined;
  StudentKindSelectPage:
    | {
        type: 'courseType' | 'courseNo';
        id?: number | string;
        obj?: { type: StudyStage; courseType: number };
        callBack?: (choice: { id: number | string; name: string }) => void;
      }
    | undefined;
  StudentLessonIdentityPage: { callback?: () => void } | undefined;
  StudentLessonListPage: { fromPage?: string } | undefined;
  StudentNewIdentityPage:
    | { pageType?: number | string; data?: CourseRelation; callback?: () => void; fromPage?: string }
    | undefined;
  TradeIdentifyStatuePage: undefined;
  TradeIdentityPage: undefined;
  TradeWxIdentityPage: { code?: string } | undefined;
  WxIdentifyStatuePage: undefined;
  WxIdentityPage: undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends VerificationRoutes {}
}

export const verificationScreens = {
  BusIdentifyStatuePage: { screen: lazy(() => import('./screens/BusIdentifyStatuePage')) },
  CreditCard: { screen: lazy(() => import('./screens/CreditCard')) },
  CreditDetail: { screen: lazy(() => import('./screens/CreditDetail')) },
  CreditIdentifyListPage: { screen: lazy(() => import('./screens/CreditIdentifyListPage')) },
  CreditSearch: { screen: lazy(() => import('./screens/CreditSearch')) },
  FranchiseeIdentifyStatuePage: { screen: lazy(() => import('./screens/FranchiseeIdentifyStatuePage')) },
  FranchiseeIdentityPage: { screen: lazy(() => import('./screens/FranchiseeIdentityPage')) },
  HonorWallPage: { screen: lazy(() => import('./screens/HonorWallPage')) },
  invitePurchase: { screen: lazy(() => import('./screens/InvitePurchase')) },
  NameIdentifyPage: { screen: lazy(() => import('./screens/NameIdentifyPage')) },
  NameIdentifyStatuePage: { screen: lazy(() => import('./screens/NameIdentifyStatuePage')) },
  StudentApplyStatusPage: { screen: lazy(() => import('./screens/StudentApplyStatusPage')) },
  StudentEditTextPage: { screen: lazy(() => import('./screens/StudentEditTextPage')) },
  StudentIdentifyStatuePage: { screen: lazy(() => import('./screens/StudentIdentifyStatuePage')) },
  StudentIdentityPage: { screen: lazy(() => import('./screens/StudentIdentityPage')) },
  StudentKindSelectPage: { screen: lazy(() => import('./screens/StudentKindSelectPage')) },
  StudentLessonIdentityPage: { screen: lazy(() => import('./screens/StudentLessonIdentityPage')) },
  StudentLessonListPage: { screen: lazy(() => import('./screens/StudentLessonListPage')) },
  StudentNewIdentityPage: { screen: lazy(() => import('./screens/StudentNewIdentityPage')) },
  TradeIdentifyStatuePage: { screen: lazy(() => import('./screens/TradeIdentifyStatuePage')) },
  TradeIdentityPage: { screen: lazy(() => import('./screens/TradeIdentityPage')) },
  TradeWxIdentityPage: { screen: lazy(() => import('./screens/TradeWxIdentityPage')) },
  WxIdentifyStatuePage: { screen: lazy(() => import('./screens/WxIdentifyStatuePage')) },
  WxIdentityPage: { screen: lazy(() => import('./screens/WxIdentityPage')) },
} satisfies ScreenTable;
