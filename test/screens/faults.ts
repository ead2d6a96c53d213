import { format } from 'node:util';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { resetTapClock } from '@/core/tap';
import { answerHost } from '@/host/hostModule';
import { loginScreens, padScreens } from '@/shell/routes';
import { dispatch } from '@/store/store';
import { Boundary } from '@/ui/page/Boundary';
import { renderApp, startAs } from '../render';
import { paramsOf, type Sample } from '../samples';

jest.mock('react-native-webview', () => jest.requireActual('@test/webView'));

const { setImmediate: afterRealTurn } = globalThis;
const slips = /NaN|undefined|\bnull\b|\[object Object\]|Invalid Date/;

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const isLoading = () => screen.queryAllByLabelText('加载中').length + screen.queryAllByText(/^加载中/).length > 0;

/** Gives the screen a second of its own time, and ten while it shows that it loads. */
async function settle() {
  // Effects run when a step ends, so each step lets one more request follow from the last answer.
  for (const ms of [0, 0, 0, 100, 400, 500]) await pass(ms);
  for (let second = 1; second < 10 && isLoading(); second += 1) await pass(1000);
}

/** Tells of endpoints that the platform lacks; with `hollow`, every request succeeds with that `data`. */
function watchRequests(faults: Set<string>, hollow?: { data: unknown }) {
  const { fetch } = globalThis;
  return jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init) => {
    const { pathname } = new URL(String(input));
    if (!/^\/(api|app)\//.test(pathname)) return fetch(input, init);
    if (hollow) return new Response(JSON.stringify({ code: 0, message: 'success', ...hollow }));
    const response = await fetch(input, init);
    const text = await response.text();
    if (text.includes('本地平台没有此接口')) faults.add(`The platform has no answer at ${pathname}.`);
    return new Response(text, response);
  });
}

/**
 * Opens a screen in the real app and tells what is wrong with it. A rejection that nobody handles isn't in the list:
 * Jest fails the running test for it.
 */
export async function faultsOf(name: string, sample: Sample, hollow?: { data: unknown }) {
  const faults = new Set<string>();
  const { as = name in loginScreens ? 'nobody' : 'owner', tap = [] } = sample;
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask'] });
  const params = await paramsOf({ ...sample, as });
  await startAs(as);
  for (const method of ['check', 'request']) answerHost('RNPermissions', method, async () => 'granted');
  if (name in padScreens) dispatch({ type: 'SET_PAD_LOGIN', isPadLogin: true });
  const spies = [
    watchRequests(faults, hollow),
    jest.spyOn(console, 'error').mockImplementation((...given) => {
      faults.add(
        `console.error: ${format(...given)
          .split('\n', 5)
          .join('\n')}`,
      );
    }),
    jest.spyOn(Boundary.prototype, 'componentDidCatch').mockImplementation((...caught: unknown[]) => {
      faults.add(`An error boundary has caught ${caught[0]}`);
    }),
  ];
  try {
    const { unmount } = await renderApp(name, params);
    await settle();
    for (const text of tap) {
      const target = [...screen.queryAllByLabelText(text), ...screen.queryAllByText(text)].at(-1);
      if (!target) {
        if (!hollow) faults.add(`There is no "${text}" to tap.`);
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
    await unmount();
    await pass(0);
    await new Promise((resolve) => afterRealTurn(resolve));
  } finally {
    for (const spy of spies) spy.mockRestore();
    jest.clearAllTimers();
    jest.useRealTimers();
  }
  return [...faults];
}
