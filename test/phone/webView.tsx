import { act, fireEvent, screen } from '@testing-library/react-native';
import { type Ref, useEffect, useImperativeHandle } from 'react';
import { View } from 'react-native';
import { isIOS } from '@/host/platform';

async function tell(event: string, nativeEvent: object = {}) {
  await fireEvent(await screen.findByTestId('page'), event, { nativeEvent });
}

/** The web view of a phone, with the test in the place of the page. */
export const shownPage = {
  address: '',
  /** Functions of the page that the app has called, and globals that it has set. */
  calls: [] as [name: string, data: string][],
  backSteps: 0,
  reloads: 0,
  /** False when the view is white, as the phone has ended its page. */
  isAlive: false,

  async show(address: string, { title = '', canGoBack = false } = {}): Promise<void> {
    shownPage.address = address;
    const page = { url: address, title, canGoBack };
    await tell('loadStart', page);
    await tell('loadProgress', { ...page, progress: 0.5 });
    await tell('loadProgress', { ...page, progress: 1 });
    await tell('load', page);
    await tell('loadEnd', page);
  },
  /** The page itself goes on, by `pushState` or behind the "#". Android calls that a start, of which no end is told. */
  async step(address: string): Promise<void> {
    shownPage.address = address;
    const page = { url: address, title: '', canGoBack: true };
    for (const event of isIOS() ? ['load', 'loadEnd'] : ['loadStart']) await tell(event, page);
    await fireEvent(screen.getByTestId('page'), 'navigationStateChange', page);
  },
  async fail(): Promise<void> {
    await tell('error');
  },
  /** The phone ends the page to save memory. */
  async end(): Promise<void> {
    shownPage.isAlive = false;
    await tell(isIOS() ? 'contentProcessDidTerminate' : 'renderProcessGone');
  },
  /** The page, or a frame in it, leads to another one; false when the app keeps it from there. */
  async goesTo(url: string, isTopFrame = true): Promise<boolean> {
    const { onShouldStartLoadWithRequest } = (await screen.findByTestId('page')).props;
    // Android asks only about whole pages, and doesn't say so.
    return act(async () => onShouldStartLoadWithRequest(isIOS() ? { url, isTopFrame } : { url }));
  },
  /** The page opens another one in a window of its own. */
  async open(targetUrl: string): Promise<void> {
    await fireEvent(await screen.findByTestId('page'), 'openWindow', { nativeEvent: { targetUrl } });
  },
  async post(message: unknown, sender?: string): Promise<void> {
    const data = typeof message === 'string' ? message : JSON.stringify(message);
    await fireEvent(screen.getByTestId('page'), 'message', { nativeEvent: { data, url: sender ?? shownPage.address } });
  },
};

function run(script: string) {
  const functionOf = (name: string) => (data: string) => shownPage.calls.push([name, data]);
  const window = new Proxy(
    {},
    { get: (_, name: string) => functionOf(name), set: (_, name: string, data) => functionOf(name)(data) > 0 },
  );
  const replace = (address: string) => {
    shownPage.address = address;
  };
  new Function('window', 'location', script)(window, { origin: shownPage.address.split('/', 3).join('/'), replace });
}

export function WebView({ ref, ...props }: { ref?: Ref<object> }) {
  useEffect(() => {
    shownPage.isAlive = true;
  }, []);
  useImperativeHandle(ref, () => ({
    injectJavaScript: run,
    goBack: () => {
      shownPage.backSteps += 1;
    },
    reload: () => {
      shownPage.reloads += 1;
      // Android's view is of no use once its page was ended.
      shownPage.isAlive ||= isIOS();
    },
  }));
  return <View testID="page" {...props} />;
}
