import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';

/** The handle of the navigation container; null until it has mounted. */
export const navigationRef: { value: NavigationContainerRef<ParamListBase> | null } = { value: null };

export const focusedRouteKey = () => navigationRef.value?.getCurrentRoute()?.key;
