import type { NavigationProp, ParamListBase, RouteProp } from '@react-navigation/native';
import type { ComponentType } from 'react';

/** Names and parameters of all screens; each area adds its own table to this one. */
export interface AppRoutes {
  /** `screen`: the tab to show. */
  Tabbar: { screen?: string } | undefined;
}

export type RouteName = keyof AppRoutes;
export type AnyParams = object | undefined;
export type RouteParams<N extends RouteName> = AppRoutes[N];

/** A screen as the navigation helpers take it: anything whose props hold the navigation. */
export interface PageRef {
  props: {
    navigation?: Pick<NavigationProp<ParamListBase>, 'dispatch'>;
    route?: { key: string };
  };
}

export interface ScreenProps<N extends keyof AppRoutes> {
  navigation: NavigationProp<ParamListBase>;
  route: Omit<RouteProp<ParamListBase>, 'params'> & { params: AppRoutes[N] };
}

export interface ScreenEntry {
  /** Loads with `lazy` of `core/navigation/lazy`: React's own, which this type refuses, never tries a second time. */
  // biome-ignore lint/suspicious/noExplicitAny: every screen has props of its own.
  screen: ComponentType<any> & { $$typeof?: never };
  /** Opens from links of the app's own scheme; without "guests" only for users who pass the market's gates. */
  link?: true | 'guests';
  /** Exists only in builds for developers. */
  dev?: boolean;
}

/** An area's table `satisfies` this, and so keeps its names for the shell's check that none is missing. */
export type ScreenTable = Partial<Record<RouteName, ScreenEntry>>;
