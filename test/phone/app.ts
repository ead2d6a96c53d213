import type { AppStateStatus } from 'react-native';
import { isIOS } from '@/host/platform';

type Listener = (state: AppStateStatus) => void;

const listeners = new Set<Listener>();

/** Takes the place of React Native's `AppState`. */
export const AppState = {
  currentState: 'active' as AppStateStatus,
  addEventListener(event: string, listener: Listener) {
    if (event === 'change') listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  },
};

/** Another app comes to the front, or this one again; an iPhone first says that this one is inactive. */
export function playApp(state: 'active' | 'background') {
  for (const step of isIOS() && state === 'background' ? (['inactive', state] as const) : [state]) {
    AppState.currentState = step;
    for (const listener of [...listeners]) listener(step);
  }
}
