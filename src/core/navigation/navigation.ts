import { CommonActions, type NavigationAction, type NavigationState, StackActions } from '@react-navigation/native';
import { eventWithUserId } from '../analytics';
import { getUserIMInfo } from '../api';
import { succeed } from '../request/succeed';
import { mayOpenScreen } from '../tap';
import { ToastBox } from '../toast';
import { isInFront } from './inFront';
import { navigationRef } from './navigationRef';
import type { AnyParams, PageRef, RouteName, RouteParams } from './routes';

export { aboveAll, frontPage, isInFront } from './inFront';
export { navigationRef } from './navigationRef';

function container() {
  const { value } = navigationRef;
  if (!value) ToastBox.show('navigation未初始化');
  return value;
}

export type Args<N extends RouteName> =
  undefined extends RouteParams<N> ? [params?: RouteParams<N>] : [params: RouteParams<N>];

/**
 * Returns to the screen of that name when it is on the stack, else opens it. Only for taps: after a server's answer,
 * `openPage` opens a new screen, and `if (isInFront(page)) goPage(…)` returns to one below.
 */
export function goPage<N extends RouteName>(name: N, ...[params]: Args<N>) {
  container()?.dispatch(CommonActions.navigate(name, params as AnyParams, { pop: true }));
}

/** Leaves `count` screens; the first one always stays. */
export function goBack(count = 1) {
  const value = container();
  if (!value || count < 1) return;
  if (count === 1) {
    if (value.canGoBack()) value.dispatch(CommonActions.goBack());
    return;
  }
  keepRoutes((routes) => routes.slice(0, Math.max(1, routes.length - count)));
}

/** Replaces the whole stack by one screen. */
export function pageReset<N extends RouteName>(name: N, ...[params]: Args<N>) {
  container()?.dispatch(CommonActions.reset({ index: 0, routes: [{ name, params: params as AnyParams }] }));
}

export function setCurrentPageParams(navigation: PageRef['props']['navigation'], params: AnyParams) {
  if (container()) navigation?.dispatch(CommonActions.setParams(params as object));
}

type Routes = NavigationState['routes'];

function keepRoutes(keep: (routes: Routes) => Routes) {
  const value = navigationRef.value;
  const state = value?.getRootState();
  if (!value || !state) return;
  const routes = keep(state.routes);
  if (routes.length === state.routes.length) return;
  value.dispatch(CommonActions.reset({ ...state, routes, index: routes.length - 1 } as NavigationState));
}

const dispatchOn = (page: PageRef, action: NavigationAction) =>
  (page.props.navigation ?? navigationRef.value)?.dispatch(action);

/** Opens a screen from a tap; a second tap within a second opens nothing. */
export function skipPage<N extends RouteName>(page: PageRef, name: N, params: RouteParams<N> | null = null) {
  if (!isInFront(page) || !mayOpenScreen()) return;
  dispatchOn(page, StackActions.push(name, (params ?? undefined) as AnyParams));
}

/** `skipPage` that puts the new screen in the place of the current one. */
export function replacePage<N extends RouteName>(page: PageRef, name: N, params?: RouteParams<N>) {
  if (isInFront(page) && mayOpenScreen()) dispatchOn(page, StackActions.replace(name, params as AnyParams));
}

/**
 * Opens a screen after a server's answer, unless the user has left the page meanwhile. Unlike `skipPage`, it does so
 * right after another tap, too.
 */
export function openPage<N extends RouteName>(page: PageRef, name: N, ...[params]: Args<N>) {
  if (isInFront(page)) dispatchOn(page, StackActions.push(name, params as AnyParams));
}

/** Puts a screen in the place of the calling one, also below others. Does nothing once the caller has closed. */
export function swapPage<N extends RouteName>(page: PageRef, name: N, ...[params]: Args<N>) {
  const key = page.props.route?.key;
  const state = navigationRef.value?.getRootState();
  if (!key || !state?.routes.some((route) => route.key === key)) return;
  navigationRef.value?.dispatch({ ...StackActions.replace(name, params as AnyParams), source: key, target: state.key });
}

interface Closing {
  /** Screens to leave, the own one included; with 0 only those above it. */
  count?: number;
  /** Also the screens directly below, as long as they have one of these names. */
  also?: string[];
}

/**
 * Closes the calling screen, wherever it lies by now. Screens above it stay: the user may have opened one while an answer
 * was on its way. Does nothing once the caller has closed.
 */
export function closePage(page: PageRef, { count = 1, also = [] }: Closing = {}) {
  const key = page.props.route?.key;
  keepRoutes((routes) => {
    const own = routes.findIndex((route) => route.key === key);
    if (own < 0) return routes;
    let first = own - (count - 1);
    while (first > 1 && also.includes(routes[first - 1]?.name ?? '')) first -= 1;
    first = Math.max(1, first);
    return [...routes.slice(0, first), ...(count > 0 ? routes.slice(own + 1) : [])];
  });
}

/** Opens the chat with another user, with a goods card to offer. */
export async function skipChat(page: PageRef, user_id: number, goodsInfo: object | null = null) {
  eventWithUserId('IM.CommercialDetailContact');
  const reply = await succeed(getUserIMInfo({ user_id }));
  if (reply) openPage(page, 'ChatView', { convId: reply.data.username, chatType: 0, goodsInfo });
}
