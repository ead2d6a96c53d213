import { next } from '@platform/answer';
import { shownPage } from '@test/phone/webView';
import { renderScreen, shownScreen } from '@test/render';
import { press } from '@test/user';
import { act, screen, waitFor } from '@testing-library/react-native';
import { UIManager } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { xetRefresh } from '@/core/api';
import { AppConfig, buildSettings } from '@/core/config';
import { nativeEmitter } from '@/core/emitter';
import { answerHost } from '@/host/hostModule';
import { isIOS, playSystem } from '@/host/platform';

// The test renderer gives its views no handles.
jest.mock('@/host/nativeView', () => ({
  ...jest.requireActual('@/host/nativeView'),
  handleOf: (view: unknown) => (view ? 7 : undefined),
}));

const systems = ['android', 'ios'] as const;
const course = (path: string) => `https://${buildSettings.courseHosts[0]}/p/${path}`;
const lesson = `${AppConfig.htmlUrl}/pages/content/content?id=1`;

let orders: string[] = [];
/** Pages that the view has behind the one that shows. */
let past = 0;

beforeEach(() => {
  [orders, past, shownPage.calls] = [[], 0, []];
  Object.assign(UIManager, {
    hasViewManagerConfig: (name: string) => name === 'DezuVView',
    getViewManagerConfig: () => ({ Commands: { goBack: 'goBack', destroy: 'destroy' } }),
    dispatchViewManagerCommand: (_: number, command: string) => orders.push(command),
  });
  answerHost('DezuVViewManager', 'goBack', (_, answer) => {
    orders.push('goBack');
    answer(past > 0);
    past = Math.max(0, past - 1);
  });
});
afterEach(() => jest.useRealTimers());

const views = () => screen.container.queryAll(({ type }) => type === 'DezuVView');
/** As React Native does it: an iPhone's events have names with "on", whatever the view calls them. */
async function tell(event: string, nativeEvent = {}) {
  const inputs = views().at(-1)?.props;
  const name = isIOS() ? event.replace(/^(?!on)./, (letter) => `on${letter.toUpperCase()}`) : event;
  if (inputs?.[event]) await act(async () => inputs[name]({ nativeEvent }));
}
/** Long enough for a page to show. */
const look = () => act(() => jest.advanceTimersByTimeAsync(2000));
async function load(url: string) {
  await tell('onUrlChangeAction', { url });
  await tell('onTitleChangeAction', { title: url });
  await tell('pageFinish');
  await look();
}

test.each(systems)(
  'on %s the phone signs in the pages of the course platform, and goes back in them',
  async (system) => {
    playSystem(system);
    jest.useFakeTimers();
    await renderScreen('WebView', { url: course('live') });
    next(xetRefresh, { code: 0, data: { token_key: 'a', token_value: 'b' } });
    await tell('onLogOut');
    await waitFor(() => expect(views()[0]?.props.tokenEntity).toEqual({ tokenKey: 'a', tokenValue: 'b' }));
    expect(views()[0]?.props).toMatchObject({ url: course('live') });
    expect(JSON.stringify(views()[0]?.props)).not.toContain(await SessionStore.getToken());

    await load(course('live'));
    expect(screen.queryByLabelText('加载中')).toBeNull();
    // The payment services' pages belong to the way.
    await load('https://pay.example/');
    past = 1;
    await press('返回');
    await load(course('live'));
    expect(shownScreen()?.name).toBe('WebView');
    expect(orders).toEqual(['goBack']);
    await press('返回');
    await waitFor(() => expect(shownScreen()?.name).toBe('起点'));
    expect(orders.at(-1)).toBe(system === 'ios' ? 'goBack' : 'destroy');
  },
);

test.each(systems)('on %s links lead from one kind of view to the other, and back', async (system) => {
  playSystem(system);
  jest.useFakeTimers();
  await renderScreen('WebView', { url: lesson });
  await shownPage.show(lesson);
  await look();
  // Not the own page that a course's address opens elsewhere, and nothing of it decoded.
  const film = course('course/video/v_1?to=https%3A%2F%2Fa.example%2F%3Fb%26c');
  if (system === 'ios') expect(await shownPage.goesTo(film, false)).toBe(true);
  expect(await shownPage.goesTo(film)).toBe(false);
  expect(views()[0]?.props.url).toBe(film);
  await load(film);

  for (const _ of ['tapped', 'led on by itself, behind the new screen']) await load(`${lesson}&invite_code=AB`);
  expect(orders).toEqual(['goBack']);
  expect(shownScreen()?.params).toMatchObject({ url: `${lesson}&invite_code=` });
  await shownPage.show(lesson);
  const token = await SessionStore.getToken();
  await waitFor(() => expect(shownPage.calls).toContainEqual(['updateToken', token]));
  await press('返回');
  expect(shownScreen()?.params).toMatchObject({ url: film });
  await press('返回');
  expect(shownScreen()?.params).toEqual({ url: lesson });
});

test('a page that leads on before it shows makes room, and the screen around it stays', async () => {
  jest.useFakeTimers();
  await renderScreen('HandBook', { url: lesson });
  await shownPage.show(lesson);
  expect(await shownPage.goesTo(course('live'))).toBe(false);
  await load(lesson);
  expect(views()).toEqual([]);
  await shownPage.show(lesson);
  expect(shownScreen()?.name).toBe('HandBook');
  await press('返回');
  expect(shownScreen()?.name).toBe('起点');
});

test('what never comes can be asked for again', async () => {
  jest.useFakeTimers();
  await renderScreen('WebView', { url: course('live') });
  await act(() => jest.advanceTimersByTimeAsync(20000));
  await press('重新加载');
  expect(orders).toEqual(['destroy']);
  await load(course('live'));
  expect(screen.queryByText('重新加载')).toBeNull();
});

test.each(systems)('on %s a window that a page opens is one screen, however often it is told', async (system) => {
  playSystem(system);
  jest.useFakeTimers();
  await renderScreen('WebView', { url: course('live') });
  await load(course('live'));
  await act(async () => {
    const { onOpenNewWindow } = views()[0]?.props ?? {};
    nativeEmitter.emit('onOpenNewWindow', lesson);
    onOpenNewWindow({ nativeEvent: { url: lesson } });
  });
  expect(shownScreen()?.params).toEqual({ url: lesson });
  await press('返回');
  expect(shownScreen()?.params).toEqual({ url: course('live') });
});

test('a build without the view shows the course platform as any page', async () => {
  Object.assign(UIManager, { hasViewManagerConfig: () => false });
  await renderScreen('WebView', { url: course('live') });
  await shownPage.show(course('live'));
  await waitFor(() => expect(shownPage.calls).toContainEqual(['updateToken', expect.any(String)]));
  expect(await shownPage.goesTo(course('book'))).toBe(true);
});
