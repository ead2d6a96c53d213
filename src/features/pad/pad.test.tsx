/*
 * Runs tablet mode from sign-in to logout on a simulated web view. It checks that the token
 * reaches only the app's own page, and that a logout counts only when that page sends it.
 */
import { shownPage } from '@test/phone/webView';
import { renderScreen } from '@test/render';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { SessionStore } from '@/core/account/session';
import { AppConfig } from '@/core/config';
import { hostCalls } from '@/host/hostModule';
import { dispatch, getState } from '@/store/store';

const own = `${AppConfig.htmlUrl}/pages/goods/erp-list`;
const calls = () => hostCalls.filter(({ module }) => module === 'ScreenModule').map(({ method }) => method);

// The steps build on each other: the foreign address must be shown before the own one, and the
// accepted logout comes last because it ends the session.
test('tablet mode gives its own page the token, and ends when that page says so', async () => {
  await renderScreen('Tabbar');
  const token = await SessionStore.getToken();
  await act(() => {
    dispatch({ type: 'SET_LOGIN', isLogin: false });
    dispatch({ type: 'SET_PAD_LOGIN', isPadLogin: true });
  });
  const page = await screen.findByTestId('page');
  expect(page.props.source).toEqual({ uri: own });

  await shownPage.show('https://a.example/');
  // The page has moved on before the script arrives.
  await fireEvent(page, 'load', { nativeEvent: { url: own } });
  // The load event names the own page, but a foreign one is on show, so the injected script must
  // do nothing.
  expect(shownPage.calls).toEqual([]);
  await shownPage.show(own);
  expect(shownPage.calls).toEqual([['appToken', `Bearer ${token}`]]);
  expect(await shownPage.goesTo('file:///data/token')).toBe(false);
  await shownPage.end();
  expect(shownPage.isAlive).toBe(true);

  // Right text from a foreign address, then wrong text: neither may end the mode.
  await shownPage.post('logout', 'https://a.example/');
  await shownPage.post('other');
  expect(getState().isPadLogin).toBe(true);
  await shownPage.post('logout');
  await waitFor(() => expect(getState().isPadLogin).toBe(false));
  expect(await SessionStore.getToken()).toBe('');
  expect(await screen.findByText('退出成功！')).toBeOnTheScreen();
  expect(calls()).toEqual(['setLand', 'setPort']);
});
