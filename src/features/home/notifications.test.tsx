/*
 * Checks where notifications and links from the phone lead. Each event is emitted on nativeEmitter
 * in the form that its sender uses, and the test then waits for the screen in front. The tables
 * cover the plain cases; the single tests cover what stands in the way, such as a begun form, a
 * chat that is already open, a missing verification or a login still to come.
 */
import { next } from '@platform/answer';
import { renderScreen, shownScreen } from '@test/render';
import { press, type } from '@test/user';
import { act, screen as app, waitFor } from '@testing-library/react-native';
import { IMUtil } from '@/core/account/im';
import { SessionStore } from '@/core/account/session';
import { getLiveRoomDetailApi } from '@/core/api';
import { AppConfig } from '@/core/config';
import { nativeEmitter } from '@/core/emitter';
import { goBack, goPage, navigationRef } from '@/core/navigation/navigation';
import { registerScreens } from '@/core/navigation/registry';
import { ToastBox } from '@/core/toast';
import { chatReader } from '@/features/chat/shared/channel';
import { dispatch, getState } from '@/store/store';

const screen = () => null;

beforeEach(() => {
  const names = ['WebView', 'CommunityDetail', 'LivePlayerListView', 'IdentifyADView'];
  registerScreens(Object.fromEntries(names.map((name) => [name, { screen, link: name === 'CommunityDetail' }])));
});

const receive = (event: string, given: unknown) =>
  act(async () => {
    nativeEmitter.emit(event, given);
  });

/**
 * This event carries its payload as JSON text, while NotificationComes below hands over the object
 * itself.
 */
const push = (given: object) => ['synchronizePush', JSON.stringify(given)] as const;
/**
 * The address is percent-encoded inside the payload, and further fields are expected to end up in
 * its query.
 */
const page = (url: string, more = {}) => push({ address_url: 'WebView', url: encodeURIComponent(url), ...more });
const notice = (given: object) => ['NotificationComes', given] as const;

// Some rows show how a target is put together. An asterisk in a page address stands for the
// question mark, so x*a=1 with from: push becomes x?a=1&from=push. The course takes its id v_9
// from the path and not p_1 from the query. In an official notice the inner address wins over the
// outer one, and setup supplies the params.
test.each<[string, readonly [event: string, given: unknown], string, object | undefined]>([
  ['a screen', push({ address_url: 'CommunityDetail', id: 5 }), 'CommunityDetail', { id: 5 }],
  ['an advert', push({ type: 'ad', adId: 3, address_url: 'CommunityDetail' }), 'CommunityDetail', { userId: 1 }],
  [
    'a page',
    page(`${AppConfig.htmlUrl}/x*a=1`, { from: 'push' }),
    'WebView',
    { url: `${AppConfig.htmlUrl}/x?a=1&from=push` },
  ],
  ['a page without a query', page(`${AppConfig.htmlUrl}/x`), 'WebView', { url: `${AppConfig.htmlUrl}/x?` }],
  ['a chat', ['pushIM', { id: 'velquor_6' }], 'ChatView', { convId: 'velquor_6', chatType: 0 }],
  [
    'a course',
    ['loadUrl', 'https://course.velquor.example/course/video/v_9?from=/course/column/p_1'],
    'WebView',
    { url: `${AppConfig.htmlUrl}/pages/content/content?resource_id=v_9` },
  ],
  ['a recognition', ['toIdentifyDetail', '{"id":8}'], 'AiIdentificationDetailView', { data: { id: 8 } }],
  [
    'an official notice',
    notice({ official: { address_url: 'CommunityDetail' }, address_url: 'WebView', setup: { id: 7 } }),
    'CommunityDetail',
    { id: 7 },
  ],
  ['a chat on iOS', notice({ EPush: 1, f: 'velquor_6' }), 'ChatView', { convId: 'velquor_6', chatType: 0 }],
  ['customer service', notice({ nim: '1' }), 'ServicePage', undefined],
  ['goods of a page', notice({ type: 1111, data: { stock_code: 'VQ1' } }), 'MyGoodsDetailView', { stock_code: 'VQ1' }],
])('%s opens from a notification', async (_, event, name, params) => {
  await renderScreen('Tabbar');
  await receive(...event);
  // Customer service has no params to compare, so its name alone decides.
  await waitFor(() => expect(shownScreen()).toMatchObject(params ? { name, params } : { name }));
});

test.each<[string, ...Parameters<typeof receive>]>([
  ['ChatView', 'pushIM', { id: 'velquor_6' }],
  ['Mine', ...push({ address_url: 'Mine' })],
])('%s opens over a begun form only after a question', async (name, ...event) => {
  await renderScreen('Tabbar');
  await act(async () => goPage('FeedBack'));
  // The typed text is what makes the form a begun one and leads to the question.
  await type('还有其他建议吗？（选填）', '慢');
  await receive(...event);
  // Until the user agrees to leave, the form stays in front and the notification's target has to
  // wait.
  expect(shownScreen()?.name).toBe('FeedBack');
  await press('离开');
  await waitFor(() => expect(shownScreen()?.name).toBe(name));
});

test('on iOS a notification returns to its chat where that is open', async () => {
  await renderScreen('Tabbar');
  const chats = () => navigationRef.value?.getRootState()?.routes.filter(({ name }) => name === 'ChatView');
  // Three rounds with the same notice: the chat is not open yet, then it is in front, then another
  // page covers it. There must be exactly one chat route after each.
  for (const above of [undefined, undefined, 'AboutPage'] as const) {
    if (above) await act(async () => goPage(above));
    await receive(...notice({ EPush: 1, f: 'velquor_6' }));
    await waitFor(() => expect(shownScreen()?.name).toBe('ChatView'));
    expect(chats()).toHaveLength(1);
  }
});

test('a message to the owner opens as their own, also over the same chat of a staff member', async () => {
  await renderScreen('Tabbar');
  await waitFor(() => expect(chatReader().username).toBe('velquor_1'));
  // Switches the chat to another account, as when an owner reads the chats of a staff member,
  // where writing is not possible.
  IMUtil.loginWithNameToken('velquor_2', '');
  await act(async () => goPage('ConversationListView', { from: 'emp-manager-page' }));
  await press('周予安');
  await app.findByText('仅可查看聊天记录，不能发送消息');
  await receive(...notice({ EPush: 1, f: 'velquor_3' }));
  // The input field shows that the notice has switched back to the owner's own account, although a
  // chat with the same partner was already open.
  expect(await app.findByPlaceholderText('请输入消息')).toBeOnTheScreen();
  expect(await app.findByText(/^老板你好/)).toBeOnTheScreen();
});

test('a notification of a live room that is over leads to the trade home', async () => {
  await renderScreen('Tabbar');
  const room = push({ address_url: 'LivePlayerListView', selectedRoomID: 4 });
  // The first push meets a failed request, which leaves the user on the home with a toast. The
  // second learns that the room is over and goes on to the trade home.
  next(getLiveRoomDetailApi, 'unreachable', { code: 0, data: { broad_status: -2 } });
  await receive(...room);
  await waitFor(() => expect(ToastBox.toast?.text).toBe('网络异常，请检查网络'));
  expect(shownScreen()?.name).toBe('Velquor');
  await receive(...room);
  await waitFor(() => expect(shownScreen()?.name).toBe('PurchaseGoodsList'));
});

test('unverified users are sent to verify first, and see the lock without trade access', async () => {
  await renderScreen('Tabbar', undefined, { as: 'buyer' });
  await receive(...notice({ type: 1111, data: { stock_code: 'VQ1' } }));
  // Goods raise the lock and leave the home in front, while the guarded screen below leads to the
  // verification list with a toast.
  await waitFor(() => expect(getState().lockVisible).toBe(true));
  expect(shownScreen()?.name).toBe('Velquor');
  await receive(...push({ address_url: 'IdentifyADView' }));
  await waitFor(() => expect(shownScreen()?.name).toBe('CreditIdentifyListPage'));
  expect(ToastBox.toast?.text).toBe('请先完成同行认证或学员认证');
});

test('the notification that started the app opens once', async () => {
  await renderScreen('Tabbar');
  // Logged out first, so that the login below is a change of state that can set off the reading of
  // the stored launch data.
  await act(() => dispatch({ type: 'SET_LOGIN', isLogin: false }));
  const properties = { UIApplicationLaunchOptionsRemoteNotificationKey: { address_url: 'CommunityDetail', id: 5 } };
  await SessionStore.saveAppProperties(JSON.stringify(properties));
  await act(() => dispatch({ type: 'SET_LOGIN', isLogin: true }));
  await waitFor(() => expect(shownScreen()?.name).toBe('CommunityDetail'));
  // The stored data has to be gone afterwards, or the next login would open the same screen again.
  await waitFor(async () => expect(await SessionStore.getAppProperties()).toBeNull());
});

test("links of the app's own scheme open only what is meant for them", async () => {
  await renderScreen('Tabbar');
  const follow = (url: string) => act(async () => nativeEmitter.emit('openUrl', url));
  // Setting is not open to links, so this must leave no screen behind.
  await follow('tosvi://Setting?id=5');
  await follow('tosvi://CommunityDetail/more?id=5&from');
  // The part after the screen's name is dropped, id stays a string, and a key without a value
  // becomes an empty string.
  await waitFor(() => expect(shownScreen()).toMatchObject({ name: 'CommunityDetail', params: { id: '5', from: '' } }));
  await act(() => goBack());
  // One step back reaches the home, which also proves that the link to Setting had opened nothing
  // underneath.
  expect(shownScreen()?.name).toBe('Velquor');
});
