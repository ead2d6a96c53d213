import { focusedRouteKey } from './navigation/navigationRef';

/**
 * One clock for the whole app: a tap accepted by any guard counts for all of them. What an accepted tap's own action
 * does belongs to that tap: guards asked meanwhile pass, and one screen may open before its promise settles.
 */
interface Tap {
  routeKey: string | undefined;
  hasOpened: boolean;
}

let lastTap = 0;
let running: Tap | undefined;
const pending = new Map<Promise<unknown>, Tap>();

function accept(interval: number) {
  const now = Date.now();
  const gap = now - lastTap;
  // A clock that was set back must not block all buttons.
  if (gap >= 0 && gap < interval) return false;
  lastTap = now;
  return true;
}

export function OnceTap<T>(action: () => T, interval = 600): T | undefined {
  const outer = running;
  if (!outer && !accept(interval)) return undefined;
  const tap = outer ?? { routeKey: focusedRouteKey(), hasOpened: false };
  running = tap;
  try {
    const result = action();
    if (result instanceof Promise) {
      pending.set(result, tap);
      const settle = () => pending.delete(result);
      result.then(settle, settle);
    }
    return result;
  } finally {
    running = outer;
  }
}

/** Takes the tap: true when its action may run. */
export const isIntercept = (interval = 600) => Boolean(running) || accept(interval);

/** The same with the reverse answer: true when the action must not run. */
export const isIntercept2 = (interval = 1000) => !isIntercept(interval);

/** May the tap that led here open a screen? Once per accepted tap, while its screen is still the one in front. */
export function mayOpenScreen(interval = 1000) {
  const routeKey = focusedRouteKey();
  const tap = running ?? [...pending.values()].find((one) => !one.hasOpened && one.routeKey === routeKey);
  if (tap && !tap.hasOpened) {
    tap.hasOpened = true;
    lastTap = Date.now();
    return true;
  }
  return accept(interval);
}

/** For tests: forgets the last tap. */
export function resetTapClock() {
  lastTap = 0;
  running = undefined;
  pending.clear();
}
