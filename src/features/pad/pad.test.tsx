import { renderScreen } from '@test/render';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { type Ref, useImperativeHandle } from 'react';
import { View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { AppConfig } from '@/core/config';
import { hostCalls } from '@/host/hostModule';
import { dispatch, getState } from '@/store/store';

const scripts: string[] = [];

function MockWebView({ ref, ...props }: { ref?: Ref<object> }) {
  useImperativeHandle(ref, () => ({ injectJavaScript: (script: string) => scripts.push(script) }));
  return <View testID="page" {...props} />;
}
jest.mock('react-native-webview', () => ({ WebView: MockWebView }));

const own = `${AppConfig.htmlUrl}/pages/goods/erp-list`;
const calls = () => hostCalls.filter(({ module }) => module === 'ScreenModule').map(({ method }) => method);

test('tablet mode gives its own page the token, and ends when that page says so', async () => {
  await renderScreen('Tabbar');
  const token = await SessionStore.getToken();
  await act(() => {
    dispatch({ type: 'SET_LOGIN', isLogin: false });
    dispatch({ type: 'SET_PAD_LOGIN', isPadLogin: true });
  });
  const page = await screen.findByTestId('page');
  expect(page.props.source).toEqual({ uri: own });

  const show = (url: string) => fireEvent(page, 'load', { nativeEvent: { url } });
  const post = (url: string, data: string) => fireEvent(page, 'message', { nativeEvent: { url, data } });
  await show('https://a.example/');
  expect(scripts).toEqual([]);
  await show(own);
  const tokenAt = (origin: string) => {
    const window = { appToken: '' };
    new Function('window', 'location', String(scripts[0]))(window, { origin });
    return window.appToken;
  };
  expect(tokenAt(new URL(own).origin)).toBe(`Bearer ${token}`);
  // The page has moved on before the script arrives.
  expect(tokenAt('https://a.example')).toBe('');
  expect(page.props.onShouldStartLoadWithRequest({ url: 'file:///data/token' })).toBe(false);

  await post('https://a.example/', 'logout');
  await post(own, 'other');
  expect(getState().isPadLogin).toBe(true);
  await post(own, 'logout');
  await waitFor(() => expect(getState().isPadLogin).toBe(false));
  expect(await SessionStore.getToken()).toBe('');
  expect(await screen.findByText('退出成功！')).toBeOnTheScreen();
  expect(calls()).toEqual(['setLand', 'setPort']);
});
