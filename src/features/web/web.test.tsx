/*
 * Drives the web view screen through a simulated phone: `shownPage` plays the page that reports
 * addresses, posts messages and steps back, while `next` and `playSystem` set the next server
 * answer and the system. The tests then look at what left the app, namely requests, host calls and
 * opened addresses, and at the screen shown. A recurring question is whether an order comes from
 * an own page, since foreign pages must get no token, bind no invitation and trigger no action.
 * `shownPage` is shared between tests, so its counters are reset before each.
 */
import { next } from '@platform/answer';
import { playPhotos } from '@test/phone/imagePicker';
import { shownPage } from '@test/phone/webView';
import { renderScreen, shownScreen, startAs } from '@test/render';
import { act, renderHook, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { endSession } from '@/core/account/account';
import { SessionStore } from '@/core/account/session';
import { xetRefresh, xetShareH5 } from '@/core/api';
import { AppConfig } from '@/core/config';
import { nativeEmitter } from '@/core/emitter';
import { openLink } from '@/core/links';
import { frontPage } from '@/core/navigation/navigation';
import { isSpinning } from '@/core/request/spinner';
import { ToastBox } from '@/core/toast';
import { hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { useCourseLogin } from './shared/useCourseLogin';

const h5 = (path: string) => `${AppConfig.htmlUrl}${path}`;
const lesson = h5('/pages/content/content?id=1');
/**
 * The first three parts of the split are scheme, empty text and host, which give the origin
 * without a trailing slash; appending `.a.example` to it makes a foreign host that begins like the
 * own one.
 */
const ownOrigin = lesson.split('/', 3).join('/');

beforeEach(() => {
  Object.assign(shownPage, { calls: [], backSteps: 0, reloads: 0 });
});

const requests = () => jest.mocked(fetch).mock.calls.map(([url]) => String(url));
const sent = (path: string) => requests().filter((url) => url.includes(path)).length;
const sharedCards = () =>
  hostCalls
    .filter(({ module, method }) => module === 'WeChat' && method.startsWith('share'))
    .map(({ args }) => args[0] as Record<string, unknown>);
const press = async (name: string) => userEvent.press(await screen.findByRole('button', { name }));

beforeEach(() => {
  jest.spyOn(globalThis, 'fetch');
});
afterEach(() => jest.restoreAllMocks());

test('a course login that comes after the logout is not kept for the next user', async () => {
  await startAs('owner');
  const late = Promise.withResolvers<void>();
  next(xetRefresh, { after: late.promise });
  const { result } = await renderHook(() => useCourseLogin());
  // Left pending on purpose: the session mark has to be taken before the logout and compared after
  // it.
  const renewal = result.current.onLogOut();
  await act(() => endSession('token'));
  late.resolve();
  await act(() => renewal);
  expect(await SessionStore.getXetInfo()).toBeNull();
});

test('an invitation in the address is bound to the user', async () => {
  await renderScreen('WebView', { url: `${lesson}&invite_code=AB` });
  await waitFor(() => expect(requests().filter((url) => url.endsWith('users/invite'))).toHaveLength(1));
});

// The code comes both in the address and as a param, and neither may count on a foreign page.
test.each(['WebView', 'HandBook'] as const)(
  'a foreign page in %s binds no invitation, nor by a page that it opens',
  async (name) => {
    playSystem('ios');
    const foreign = 'https://a.example/?a=1&invite_code=AB';
    await renderScreen(name, { url: foreign, invite_code: 'AB' });
    await shownPage.show(foreign);
    await shownPage.open(`${lesson}&invite_code=AB&invite_code=CD`);
    await waitFor(() => expect(shownScreen()?.params).toMatchObject({ url: expect.stringContaining(lesson) }));
    await shownPage.show(lesson);
    expect(sent('users/invite')).toBe(0);

    // The page shown is an own one by now, so the code in its link counts; this also shows that
    // the zero above isn't due to a dead path.
    await shownPage.open(`${lesson}&invite_code=EF`);
    await waitFor(() => expect(sent('users/invite')).toBe(1));
  },
);

test('on Android, whose web view asks nobody, foreign pages leave for the browser', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const foreign = 'https://a.example/';
  await renderScreen('Tabbar');
  await act(() => openLink(frontPage(), foreign));
  await waitFor(() => expect(openURL).toHaveBeenLastCalledWith(foreign));
  await waitFor(() => expect(shownScreen()?.name).toBe('Velquor'));

  await act(() => openLink(frontPage(), lesson));
  await shownPage.show(lesson);
  // A move within the site is allowed; a foreign target is refused in the web view and handed to
  // the browser, with the lesson still on the screen.
  expect(await shownPage.goesTo(lesson)).toBe(true);
  expect(await shownPage.goesTo(`${foreign}?1`)).toBe(false);
  expect(openURL).toHaveBeenLastCalledWith(`${foreign}?1`);
  expect(shownScreen()).toMatchObject({ name: 'WebView', params: { url: lesson } });
  openURL.mockClear();
});

test('a store ranking has a title of its own, the page that it leads to has not', async () => {
  const ranking = h5('/pages/storeRanking/index?id=1');
  await renderScreen('WebView', { url: ranking });
  await shownPage.show(ranking, { title: 'Velquor H5' });
  expect(await screen.findByText('荣誉榜单')).toBeOnTheScreen();
  expect(screen.queryByText('Velquor H5')).toBeNull();
  // The reported address now beats the one the screen was opened with, so the fixed ranking title
  // gives way.
  await shownPage.show(lesson, { title: '开店第一课' });
  expect(screen.getByText('开店第一课')).toBeOnTheScreen();
});

test('the token reaches own pages only, however the address changes', async () => {
  playSystem('ios');
  await renderScreen('WebView', { url: lesson });
  await SessionStore.saveXetInfo({ token_key: 'a', token_value: 'b' });
  const token = await SessionStore.getToken();
  await shownPage.show(lesson);
  await waitFor(() => expect(shownPage.calls).toContainEqual(['updateToken', token]));
  // Emptied so that the wait below needs a second delivery, not the one already seen.
  shownPage.calls = [];
  await waitFor(() => expect(shownPage.calls).toContainEqual(['updateToken', token]));

  // Own text in a foreign address must not be enough: one host starts with the own origin, and one
  // address carries the lesson in its query.
  const strangers = ['https://a.example/', `${ownOrigin}.a.example/`, `https://a.example/?${lesson}`, 'about:blank'];
  for (const address of strangers) {
    shownPage.calls = [];
    await shownPage.show(address);
    expect(shownPage.calls).toEqual([]);
  }
  await shownPage.show(lesson);
  expect(shownPage.calls).toContainEqual(['updateToken', token]);

  // The page has changed, and the app hasn't heard of it yet.
  shownPage.calls = [];
  shownPage.address = 'https://a.example/';
  await shownPage.post({ title: 'x' }, lesson);
  expect(shownPage.calls).toEqual([]);
});

const damaged = [undefined, null, true, 0, -1, '', 'x', '{"', [], [1], {}, { url: 1 }, { url: 'javascript:alert(1)' }];
/**
 * Puts each damaged value in the place of the message, its type, its data and an id. The types
 * `'33'` and `[33]` would match in a plain object, where keys turn into text, as would
 * `constructor`; `{ toString: 1 }` throws when it is made a string.
 */
const hostile = [
  ...damaged,
  ...damaged.map((type) => ({ type, data: { url: 'https://a.example/1.png', stock_code: 'VQ1' } })),
  ...['33', '66', 'constructor', '__proto__', [33], 77, 34].map((type) => ({ type })),
  ...[88, 186, 1111, 2001, 2002].flatMap((type) => damaged.map((data) => ({ type, data, arrIndex: data }))),
  ...damaged.map((id) => ({ type: 2001, data: { id } })),
  { address_url: 'Mine' },
  { open: 'file:///etc/passwd' },
  { open: 'javascript:alert(1)' },
  { open: { toString: 1 } },
  { title: { toString: 1 } },
  { title: 'x', url: 'https://a.example/' },
];

test('messages of strangers and damaged ones of own pages do nothing', async () => {
  const openURL = jest.spyOn(Linking, 'openURL');
  await renderScreen('WebView', { url: lesson });
  await shownPage.show(lesson);
  // The screen's own opening request must have been sent before the counts are taken, or it would
  // be blamed on a message.
  await waitFor(() => expect(sent('certification')).toBe(1));
  const [asked, called] = [requests().length, hostCalls.length];

  for (const message of hostile) await shownPage.post(message);
  // Well-formed data this time, so that the sender is what must stop the orders.
  const data = { url: 'https://a.example/1.png', stock_code: 'VQ1', degree: 50, picture: [], id: 1 };
  const orders = [
    ...[33, 66, 88, 186, 1111, 2001, 2002].map((type) => ({ type, data })),
    { open: lesson },
    { needsLogin: true },
    { title: 'x', url: lesson, canGoBack: true },
  ];
  for (const sender of ['https://a.example/', `${ownOrigin}.a.example`, `https://a.example/#${lesson}`, 'null', '']) {
    for (const order of orders) await shownPage.post(order, sender);
  }
  // Leaving at the first press shows that the foreign `canGoBack` was ignored, and the unchanged
  // request count that no degree of 50 was held.
  await press('返回');
  expect(shownScreen()?.name).not.toBe('WebView');
  expect(requests().slice(asked)).toEqual([]);
  expect(hostCalls.slice(called)).toEqual([]);
  expect(openURL).not.toHaveBeenCalled();
});

test('own pages get pictures, goods and a way out', async () => {
  playPhotos([{}, {}, {}]);
  // Eight held pictures and three picked ones make 11; the page gets the eight and one new one,
  // since nine is the limit.
  const held = Array.from({ length: 8 }, (_, index) => `https://a.example/${index}.jpg`);
  await renderScreen('WebView', { url: lesson });
  await shownPage.show(lesson);
  await shownPage.post({ type: 66, data: { picture: held, arrIndex: 2 } });
  await press('相册');
  // The page may ask for the login's token meanwhile.
  const uploads = () => shownPage.calls.filter(([name]) => name === 'uploadImage');
  await waitFor(() => expect(uploads()).toHaveLength(1));
  const { pictures, arrIndex } = JSON.parse(uploads()[0]?.[1] ?? '');
  expect(arrIndex).toBe(2);
  expect(pictures).toEqual([...held, expect.stringContaining(`${AppConfig.cdnUrl}app/image/`)]);
  expect(ToastBox.toast?.text).toBe('最多只能上传9张图片');

  await shownPage.post({ type: 1111, data: { stock_code: 'VQ1' } });
  await waitFor(() =>
    expect(shownScreen()).toMatchObject({ name: 'MyGoodsDetailView', params: { stock_code: 'VQ1' } }),
  );
  await press('返回');
  await shownPage.post({ type: 33 });
  await waitFor(() => expect(shownScreen()?.name).toBe('起点'));
});

test('going back goes through the pages first, and tells how far the lesson was studied', async () => {
  await renderScreen('WebView', { url: lesson });
  await shownPage.show(lesson);
  await shownPage.step(h5('/pages/content/content?id=2'));
  // A degree of 0 is not held, so the step back that follows reports nothing.
  await shownPage.post({ type: 88, data: { degree: 0 } });
  await press('返回');
  expect(shownPage.backSteps).toBe(1);
  expect(sent('course/browse')).toBe(0);

  // Shown anew, the lesson has no step to go back to: the press closes the screen, `backSteps`
  // stays at 1 and the degree of 35 is sent once.
  await shownPage.show(lesson);
  await shownPage.post({ type: 88, data: { degree: 35 } });
  await press('返回');
  await waitFor(() => expect(screen.queryByTestId('page')).toBeNull());
  expect(shownPage.backSteps).toBe(1);
  expect(sent('course/browse')).toBe(1);
});

test('from a film that fills the screen the way back leads to its page', async () => {
  await renderScreen('WebView', { url: lesson });
  await shownPage.show(lesson);
  // Full screen takes the first press for itself; the screen closes at the second.
  await shownPage.post({ isFullScreen: true });
  await press('返回');
  expect(shownScreen()?.name).toBe('WebView');
  await press('返回');
  expect(shownScreen()?.name).toBe('起点');
});

test('nobody is held by a page that has gone', async () => {
  await renderScreen('WebView', { url: lesson });
  await shownPage.show(lesson, { canGoBack: true });
  await press('返回');
  // After the failure the earlier `canGoBack` no longer holds, so the second press leaves the
  // screen and doesn't ask the page for another step.
  await shownPage.fail();
  await press('返回');
  expect(shownPage.backSteps).toBe(1);
  expect(shownScreen()?.name).toBe('起点');
});

test.each(['android', 'ios'] as const)('on %s a page that the phone has ended comes anew', async (system) => {
  playSystem(system);
  await renderScreen('WebView', { url: lesson });
  await shownPage.show(lesson, { canGoBack: true });
  // The page had a step to go back to before it ended; the one that comes anew has none, hence no
  // step at the press.
  await shownPage.end();
  expect(shownPage.isAlive).toBe(true);
  expect(screen.getByLabelText('加载中')).toBeOnTheScreen();
  await press('返回');
  expect(shownPage.backSteps).toBe(0);
});

test('on iOS the home tab hears what own pages ask for', async () => {
  const heard = jest.fn();
  nativeEmitter.on('NotificationComes', heard);
  playSystem('ios');
  await renderScreen('WebView', { url: lesson });
  await shownPage.show(lesson);
  // The same order from a foreign sender goes first, and the single recorded call shows that it
  // was not passed on.
  await shownPage.post({ type: 33 }, 'https://a.example/');
  await shownPage.post({ type: 33 });
  expect(heard.mock.calls).toEqual([[{ type: 33 }]]);
  nativeEmitter.off('NotificationComes', heard);
});

test('a page that never comes can be asked for again', async () => {
  jest.useFakeTimers();
  await renderScreen('WebView', { url: lesson });
  await act(() => jest.advanceTimersByTimeAsync(20000));
  jest.useRealTimers();
  const failure = '页面加载失败，请检查网络后重试';
  expect(screen.getByText(failure)).toBeOnTheScreen();
  await press('重新加载');
  expect(screen.queryByText(failure)).toBeNull();
  expect(shownPage.reloads).toBe(1);
});

test('a page is shared the way that the server says', async () => {
  await renderScreen('WebView', { url: lesson });
  await shownPage.show(lesson, { title: '皮料' });
  // The first round is refused and shares nothing, the second shares; one card in all and no
  // spinner left show that a refusal doesn't block the next try.
  next(xetShareH5, { code: 13001 });
  for (const _ of ['refused', 'answered']) {
    await press('分享');
    await press('微信好友');
  }
  await waitFor(() => expect(sharedCards()).toHaveLength(1));
  expect(sharedCards()[0]).toMatchObject({ title: '皮料', webpageUrl: h5('/pages/content/index?id=1'), scene: 0 });
  expect(isSpinning()).toBe(false);
});

test('friends get an activity as a page of the mini-program, the moments as one of the web', async () => {
  const url = h5('/pages/activity/index?activity_id=1');
  await renderScreen('WebView', { url });
  await shownPage.show(url, { title: '特卖' });
  await waitFor(() => expect(sent('activity/detail')).toBe(1));
  for (const entry of ['微信好友', '朋友圈']) {
    await press('分享');
    await press(entry);
  }
  await waitFor(() => expect(sharedCards()).toHaveLength(2));
  // `activity_id=1` in the address turns into `id=1` in the mini-program's path, while the web
  // link keeps it and gains the sharer's data at its end.
  const [friend, moments] = sharedCards();
  expect(friend?.path).toBe('/pages/activity/index?id=1');
  expect(moments?.webpageUrl).toMatch(/activity_id=1&avatar=.+&username=.+&invite_code=VQ8801$/);
});
