import type { NavigationState, PartialState } from '@react-navigation/native';
import { navigationRef } from './navigationRef';
import type { PageRef } from './routes';

type Routed = Pick<NavigationState | PartialState<NavigationState>, 'routes' | 'index'>;

let isAnswered = false;

/** Runs the action of a dialog's button. The dialog lies above every page, so the action may open a screen for any. */
export function aboveAll(action?: () => unknown) {
  isAnswered = true;
  try {
    action?.();
  } finally {
    isAnswered = false;
  }
}

/** Is the user still on this page? Its sheets and dialogs don't cover it. A page without a route is always in front. */
export function isInFront({ props: { route } }: PageRef) {
  const isTop = ({ routes, index = routes.length - 1 }: Routed): boolean => {
    const top = routes[index];
    return top?.key === route?.key || Boolean(top?.state && isTop(top.state));
  };
  const state = navigationRef.value?.getRootState();
  return isAnswered || !route || Boolean(state && isTop(state));
}

/**
 * The page that is in front at this moment. `openPage(frontPage(), …)` opens a screen above anything, for a picker's
 * callback or a notification; taken before a request, it stands for the page on which the user waits.
 */
export const frontPage = (): PageRef => ({ props: { route: navigationRef.value?.getCurrentRoute() } });
