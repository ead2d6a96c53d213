import { fireEvent, screen } from '@testing-library/react-native';
import { type Ref, useImperativeHandle } from 'react';
import { View } from 'react-native';

/**
 * The web view of a phone, with the test in the place of the page: for
 * `jest.mock('react-native-webview', () => jest.requireActual('@test/phone/webView'))`.
 */
export const shownPage = {
  address: '',
  /** Functions of the page that the app has called. */
  calls: [] as [name: string, data: string][],
  backSteps: 0,
  reloads: 0,

  async show(address: string, { title = '', canGoBack = false } = {}): Promise<void> {
    shownPage.address = address;
    await fireEvent(await screen.findByTestId('page'), 'load', { nativeEvent: { url: address, title, canGoBack } });
  },
  /** The page itself shows another place behind the "#" of its address, which Android doesn't call a load. */
  async step(address: string): Promise<void> {
    shownPage.address = address;
    await fireEvent(screen.getByTestId('page'), 'navigationStateChange', { url: address, title: '', canGoBack: true });
  },
  /** Something happens to the view by itself: "error", "renderProcessGone". */
  async suffer(event: string): Promise<void> {
    await fireEvent(screen.getByTestId('page'), event, { nativeEvent: {} });
  },
  /** The page leads to another one; false when the app keeps it from there. */
  async goesTo(url: string): Promise<boolean> {
    return (await screen.findByTestId('page')).props.onShouldStartLoadWithRequest({ url });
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
  const window = new Proxy({}, { get: (_, name: string) => functionOf(name) });
  new Function('window', 'location', script)(window, { origin: shownPage.address.split('/', 3).join('/') });
}

export function WebView({ ref, ...props }: { ref?: Ref<object> }) {
  useImperativeHandle(ref, () => ({
    injectJavaScript: run,
    goBack: () => {
      shownPage.backSteps += 1;
    },
    reload: () => {
      shownPage.reloads += 1;
    },
  }));
  return <View testID="page" {...props} />;
}
