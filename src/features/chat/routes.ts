/*
 * Ties the chat screens' names to their parameters and to components that are loaded lazily. The
 * parameter types are merged into the application's AppRoutes, while the table maps the same names
 * to screens.
 */
import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { ChatRouteParams, ServiceParams } from './types';

type ChatRoutes = {
  ChatView: ChatRouteParams;
  /** With `from`, somebody reads the chats of one of the staff; `goBackFun` is called when the screen closes. */
  ConversationListView: { from?: string; showBack?: boolean; goBackFun?: () => void } | undefined;
  Notice: undefined;
  NoticeList: { type?: number } | undefined;
  ServicePage: ServiceParams | undefined;
  ServicePageLine: ServiceParams | undefined;
  ServicePageNew: ServiceParams | undefined;
};

/**
 * Declaration merging: once this module is part of the program, these names and parameters are
 * known wherever AppRoutes is used.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes extends ChatRoutes {}
}

/**
 * Shared by two route names, so both open the same component.
 */
const service = lazy(() => import('./screens/ServicePage'));

export const chatScreens = {
  ChatView: { screen: lazy(() => import('./screens/ChatView')) },
  ConversationListView: { screen: lazy(() => import('./screens/ConversationListView')) },
  Notice: { screen: lazy(() => import('./screens/Notice')) },
  NoticeList: { screen: lazy(() => import('./screens/NoticeList')) },
  ServicePage: { screen: service },
  ServicePageLine: { screen: service },
  ServicePageNew: { screen: lazy(() => import('./screens/ServicePageNew')) },
} satisfies ScreenTable;
