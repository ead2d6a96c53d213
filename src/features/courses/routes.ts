import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { CourseTask, SubscriptionItem } from './types';

type CourseRoutes = {
  XetOrderConfirmPage: { id: number } | undefined;
  ExpoOrderConfirmOffline: { id: number } | undefined;
  XetAgreementPage: { class_name?: string; is_tour_class?: number; price?: number } | undefined;
  PayResultPage:
    | { status: number; order_num: string; is_can_share?: number; is_offline_class?: number; course_type?: number }
    | undefined;
  PayResultPageOffline: { status: number; order_num: string } | undefined;
  MyLesson: { tab?: number } | undefined;
  XetOrderBuyFinishPage: undefined;
  GivePage: { item: SubscriptionItem } | undefined;
  NoteEditPage: { goods_id?: number; user_course_id?: number; task_id?: number } | undefined;
  NoteDetail: { id: number; name?: string; task_id?: number } | undefined;
  ShareNote: { id: number } | undefined;
  ChooseLesson: undefined;
  OfflineTraining: { users_course_id: number } | undefined;
  ByScanCodePlan: { plan: CourseTask } | undefined;
  ScanCodePlan: { callBack?: (read: { code: string }) => void } | undefined;
  SpecialDetailView: { id: number } | undefined;
  BindAdviserPage: { bindAdviserMessage?: number } | undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends CourseRoutes {}
}

export const courseScreens = {
  XetOrderConfirmPage: { screen: lazy(() => import('./screens/ExpoOrderConfirm')) },
  ExpoOrderConfirmOffline: { screen: lazy(() => import('./screens/ExpoOrderConfirmOffline')) },
  XetAgreementPage: { screen: lazy(() => import('./screens/XetAgreementPage')) },
  PayResultPage: { screen: lazy(() => import('./screens/PayResultPage')) },
  PayResultPageOffline: { screen: lazy(() => import('./screens/PayResultPageOffline')) },
  MyLesson: { screen: lazy(() => import('./screens/MyLesson')) },
  XetOrderBuyFinishPage: { screen: lazy(() => import('./screens/XetOrderBuyFinishPage')) },
  GivePage: { screen: lazy(() => import('./screens/GivePage')) },
  NoteEditPage: { screen: lazy(() => import('./screens/NoteEditPage')) },
  NoteDetail: { screen: lazy(() => import('./screens/NoteDetail')) },
  ShareNote: { screen: lazy(() => import('./screens/ShareNote')) },
  ChooseLesson: { screen: lazy(() => import('./screens/ChooseLesson')) },
  OfflineTraining: { screen: lazy(() => import('./screens/OfflineTraining')) },
  ByScanCodePlan: { screen: lazy(() => import('./screens/ByScanCodePlan')) },
  ScanCodePlan: { screen: lazy(() => import('./screens/ScanCodePlan')) },
  SpecialDetailView: { screen: lazy(() => import('./screens/SpecialDetailView')) },
  BindAdviserPage: { screen: lazy(() => import('./screens/BindAdviserPage')) },
} satisfies ScreenTable;
