/*
 * Checks the tap guards against a fake clock and a fake current route. The guards read both at the
 * moment they are asked, so a test moves time with `wait` and changes screen by assigning
 * `routeKey`.
 */
import { navigationRef } from './navigation/navigationRef';
import { isIntercept, isIntercept2, mayOpenScreen, OnceTap } from './tap';

let routeKey = 'list';

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2024, 2, 15) });
  routeKey = 'list';
  navigationRef.value = { getCurrentRoute: () => ({ key: routeKey }) } as typeof navigationRef.value;
});
afterEach(() => {
  navigationRef.value = null;
  jest.useRealTimers();
});

/**
 * Moves the clock without running timers.
 */
const wait = (ms: number) => jest.setSystemTime(Date.now() + ms);
const action = () => 'done';

test('a quick second tap does nothing', () => {
  expect(OnceTap(action)).toBe('done');
  wait(500);
  expect(OnceTap(action)).toBeUndefined();
  // The refused tap did not restart the clock: the gap is still 500, enough for an interval of
  // 300.
  expect(OnceTap(action, 300)).toBe('done');
  wait(700);
  expect(OnceTap(action)).toBe('done');
});

test('all guards share one clock', () => {
  expect(isIntercept2()).toBe(false);
  wait(400);
  expect(OnceTap(action)).toBeUndefined();
  // 700 ms after the accepted tap: too soon for the 1000 of `isIntercept2`, enough for the 600 of
  // `isIntercept`.
  wait(300);
  expect(isIntercept2()).toBe(true);
  expect(isIntercept()).toBe(true);
  expect(isIntercept()).toBe(false);
});

test('a clock that is set back blocks no button', () => {
  OnceTap(action);
  wait(-3600_000);
  expect(OnceTap(action)).toBe('done');
});

test('guards inside the action of an accepted tap pass', () => {
  const inside = OnceTap(() => [OnceTap(action), isIntercept(), isIntercept2(), mayOpenScreen()]);
  expect(inside).toEqual(['done', true, false, true]);
  expect(mayOpenScreen()).toBe(false);
  expect(isIntercept()).toBe(false);
});

test('an action that fails leaves the guards as they were', () => {
  expect(() =>
    OnceTap(() => {
      throw new Error('no');
    }),
  ).toThrow('no');
  // Were the failed tap still marked as running, this would be true.
  expect(isIntercept()).toBe(false);
});

describe('a tap that waits for an answer', () => {
  let answered: () => void;
  const ask = () =>
    new Promise<void>((resolve) => {
      answered = resolve;
    });

  test('opens one screen, which counts as a tap', () => {
    OnceTap(ask);
    wait(200);
    expect([mayOpenScreen(), mayOpenScreen()]).toEqual([true, false]);
    // 700 ms after the tap but only 500 after the screen opened, and the opening is what counts.
    wait(500);
    expect(OnceTap(action)).toBeUndefined();
  });

  test('does so too when the button wraps the action in a second guard', () => {
    // The outer action returns no promise; the inner guard files its promise under the outer tap.
    OnceTap(() => {
      OnceTap(ask);
    });
    expect([mayOpenScreen(), mayOpenScreen()]).toEqual([true, false]);
  });

  test('opens nothing once the user has gone elsewhere', () => {
    OnceTap(ask);
    routeKey = 'detail';
    expect(mayOpenScreen()).toBe(false);
  });

  test('opens nothing after it has settled', async () => {
    const settled = OnceTap(ask);
    answered();
    await settled;
    expect(mayOpenScreen()).toBe(false);
  });
});
