import { format } from 'node:util';
import { holdClock } from '@platform/clock';
import { resetPlatform } from '@platform/index';
import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { endSession } from '@/core/account/account';
import { resetTapClock } from '@/core/tap';
import { loginScreens, padScreens } from '@/shell/routes';
import { dispatch } from '@/store/store';
import { Boundary } from '@/ui/page/Boundary';
import { renderApp, startAs } from '../render';
import { paramsOf, type Sample } from '../samples';
import { watchLists } from './lists';
import { Nulls } from './nulls';

const { setImmediate: afterRealTurn } = globalThis;
const slips = /NaN|undefined|\bnull\b|\[object Object\]|Invalid Date/;
/** These stand in for the messaging service, whose messages always have a sender and a body. */
const messaging = /\/im\/(conversations|history|send)/;

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const isLoading = () => screen.queryAllByLabelText('加载中').length + screen.queryAllByText(/^加载中/).length > 0;

/** Gives the screen a second of its own time, and ten while it shows that it loads. */
async function settle() {
  // Effects run when a step ends, so each step lets one more request follow from the last answer.
  for (const ms of [0, 0, 0, 100, 400, 500]) await pass(ms);
  for (let second = 1; second < 10 && isLoading(); second += 1) await pass(1000);
}

/** How the answers differ from the platform's own: every request succeeds with this `data`, or has nulls inside. */
export type Oddity = { data: unknown } | Nulls;

/** Makes the answers odd, and tells of endpoints that the platform lacks. */
function watchRequests(faults: Set<string>, odd?: Oddity) {
  const { fetch } = globalThis;
  // The shell asks this once under every screen; its depth would have each of them opened three times.
  const ofShell = new Set(['/api/v1/community/unread']);
  return jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
    const { pathname } = new URL(String(input));
    if (!/^\/(api|app)\//.test(pathname)) return fetch(input, init);
    if (odd && 'data' in odd) return new Response(JSON.stringify({ code: 0, message: 'success', ...odd }));
    const response = await fetch(input, init);
    const text = await response.text();
    if (text.includes('本地平台没有此接口')) faults.add(`The platform has no answer at ${pathname}.`);
    const isSpared = !response.ok || messaging.test(pathname) || ofShell.delete(pathname);
    return new Response(odd && !isSpared ? odd.inAnswer(text) : text, response);
  });
}

/** Whatever a screen has stored or stores when it closes, the next user of the phone finds nothing but guides seen. */
async function leftBehind() {
  await act(async () => void endSession('settings'));
  await pass(300);
  const entries = await AsyncStorage.multiGet((await AsyncStorage.getAllKeys()).filter((key) => key !== 'root'));
  return entries.filter(([, text]) => text !== 'true').map(([key, text]) => `A logout leaves "${key}": ${text}`);
}

/**
 * Opens a screen in the real app and tells what is wrong with it. A rejection that nobody handles isn't in the list:
 * Jest fails the running test for it.
 */
export async function faultsOf(name: string, sample: Sample, odd?: Oddity, logsOut = false) {
  const faults = new Set<string>();
  const { as = name in loginScreens ? 'nobody' : 'owner', tap = [] } = sample;
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask'] });
  const params = await paramsOf({ ...sample, as }, odd instanceof Nulls ? odd.inRecord : undefined);
  await startAs(as);
  if (name in padScreens) dispatch({ type: 'SET_PAD_LOGIN', isPadLogin: true });
  const lists = watchLists();
  const spies = [
    lists.spy,
    watchRequests(faults, odd),
    jest.spyOn(console, 'error').mockImplementation((...given) => {
      faults.add(
        `console.error: ${format(...given)
          .split('\n', 5)
          .join('\n')}`,
      );
    }),
    // `useRecord` makes a failed load of an answer that its `read` trips over.
    jest.spyOn(console, 'warn').mockImplementation((given) => {
      if (given instanceof TypeError)
        faults.add(`An answer could not be read: ${given.stack?.split('\n', 4).join('\n')}`);
    }),
    jest.spyOn(Boundary.prototype, 'componentDidCatch').mockImplementation((...caught: unknown[]) => {
      const { stack = caught[0] } = Object(caught[0]) as Error;
      faults.add(`An error boundary has caught ${String(stack).split('\n', 4).join('\n')}`);
    }),
  ];
  try {
    const { unmount } = await renderApp(name, params);
    await settle();
    for (const text of tap) {
      const find = (exact: boolean) =>
        [...screen.queryAllByLabelText(text, { exact }), ...screen.queryAllByText(text, { exact })].at(-1);
      const target = find(true) ?? find(false);
      if (!target) {
        if (!odd) faults.add(`There is no "${text}" to tap.`);
        break;
      }
      resetTapClock();
      await fireEvent.press(target, { nativeEvent: {}, stopPropagation: () => undefined });
      await settle();
    }
    if (isLoading() && !sample.waits) faults.add('It is still loading after ten seconds.');
    for (const { children } of screen.queryAllByText(slips)) {
      faults.add(`It shows "${children.filter((child) => typeof child === 'string').join('')}".`);
    }
    if (!odd) for (const fault of await lists.faults()) faults.add(fault);
    if (logsOut && as !== 'nobody') for (const fault of await leftBehind()) faults.add(fault);
    await unmount();
    // On iOS the next screen's windows would wait for those that are still leaving here.
    await pass(Platform.OS === 'ios' ? 2000 : 0);
    await new Promise((resolve) => afterRealTurn(resolve));
  } finally {
    for (const spy of spies) spy.mockRestore();
    jest.clearAllTimers();
    jest.useRealTimers();
  }
  return [...faults];
}

/** What is wrong when the platform's real answers have nulls inside, tried for each depth that they have. */
export async function faultsWithNulls(name: string, sample: Sample) {
  const faults: string[] = [];
  for (let depth = 1; ; depth += 1) {
    const nulls = new Nulls(depth);
    const found = await faultsOf(name, sample, nulls);
    faults.push(...found.map((fault) => `With nulls at depth ${depth}: ${fault}`));
    if (!nulls.hasDeeper) return faults;
    resetPlatform();
    holdClock();
  }
}
