import { renderScreen, shownScreen } from '@test/render';
import { act, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { dispatch } from '@/store/store';
import { AppConfig, buildSettings } from '../config';
import { goPage, navigationRef } from '../navigation/navigation';
import { registerScreens } from '../navigation/registry';
import { ToastBox } from '../toast';
import { dealPush, openCustomUrl, openLink, openNotified, openTab, touchLink, withoutInvitation } from '.';

const page = { props: {} };
const contentPage = `${AppConfig.htmlUrl}/pages/content`;
const column = 'https://course.velquor.example/course/column/p_123?a=/b';

jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);

beforeEach(async () => {
  await renderScreen('Tabbar');
  registerScreens({ CommunityDetail: { screen: () => null } });
});

test.each<[string, Parameters<typeof openLink>[3], string, object?]>([
  [column, {}, 'WebView', { url: column }],
  [column, { course: true }, 'WebView', { url: `${contentPage}/index?cid=p_123` }],
  [contentPage, { foreign: 'browser' }, 'WebView', { url: contentPage }],
  ['Mine', {}, 'Mine', undefined],
  ['PurchaseGoodsList', {}, 'PurchaseTabGoodsList', undefined],
  ['ConversationListView', {}, 'ConversationListView', { id: 5 }],
  ['CommunityDetail', { before: async () => true }, 'CommunityDetail', { id: 5 }],
  ['CommunityDetail', { before: () => false }, 'Velquor', undefined],
  ['NoSuchScreen', {}, 'Velquor', undefined],
])('the server names %s (%j)', async (target, options, name, params) => {
  await act(() => openLink(page, target, { id: 5 }, options));
  expect(shownScreen()).toMatchObject(params ? { name, params } : { name });
});

test('a notification for the chats passes the home tab and the gate, and opens nothing itself', async () => {
  registerScreens({ ConversationListView: { screen: () => null } });
  const host = { ...page, goHome: jest.fn(() => false), canJumpWithoutIdentify: jest.fn(() => true) };
  await act(() => dealPush(host, '{"address_url":"ConversationListView"}'));
  expect(host.goHome).toHaveBeenCalledWith('ConversationListView');
  expect(host.canJumpWithoutIdentify).toHaveBeenCalledWith('ConversationListView');
  expect(shownScreen()?.name).toBe('Velquor');
});

const pushHost = { ...page, goHome: () => false, canJumpWithoutIdentify: () => true };

test.each([true, false])('a notification opens a tab, also when it has started the app (%s)', async (isStart) => {
  await act(() => openNotified({ ...pushHost, goHome: openTab }, 'Mine', {}, isStart));
  expect(shownScreen()?.name).toBe('Mine');
});

test.each([
  ['a link', () => openLink(page, 'Web')],
  ['a notification', () => openNotified({ ...pushHost, goHome: openTab }, 'Web', {})],
])('%s to the school opens it as a screen for the account that has another tab there', async (_, open) => {
  registerScreens({ Web: { screen: () => null } });
  await act(async () => goPage('AboutPage'));
  await act(async () => void dispatch({ type: 'SET_PHONE', phone: buildSettings.specialAccountPhone }));
  await act(open);
  const stack = navigationRef.value?.getRootState()?.routes.map(({ name }) => name);
  expect(stack?.slice(-2)).toEqual(['AboutPage', 'Web']);
});

describe.each<[string, (route: string, params: object) => Promise<unknown>]>([
  ['a push', (address_url, params) => dealPush(pushHost, JSON.stringify({ address_url, ...params }))],
  ['a notice or a banner', (route, params) => openLink(page, route, params)],
  ['a link', (route, params) => openCustomUrl(page, `tosvi://${route}?${new URLSearchParams({ ...params })}`)],
])('%s', (_, open) => {
  test.each([
    ['LivePusherPageView', { roomID: '13' }, 'continuePlay'],
    ['ChatView', { convId: 'velquor_6' }, 'isProduct'],
    ['PriceQueryMiddlePage', { category: 'WATCH' }, 'path'],
    ['CheckPriceDetail', { id: '5040' }, 'front_pic'],
    ['CommunityDetail', { id: '5' }, 'callBack'],
  ])('opens %s with %j, but without %s', async (name, params, own) => {
    registerScreens({ [name]: { screen: () => null, link: true } });
    await act(() => open(name, { ...params, [own]: 'x' }));
    expect(shownScreen()).toMatchObject({ name, params });
    expect(shownScreen()?.params).not.toHaveProperty(own);
  });
});

test('the server may name an invitation, a link that anybody can write may not', async () => {
  registerScreens({ LivePlayerListView: { screen: () => null, link: true } });
  await act(() => openCustomUrl(page, 'tosvi://LivePlayerListView?selectedRoomID=1&invite_code=AB'));
  expect(shownScreen()?.params).toEqual({ selectedRoomID: '1' });
  await act(() => openLink(page, 'LivePlayerListView', { invite_code: 'CD', selectedRoomID: null }));
  expect(shownScreen()?.params).toEqual({ invite_code: 'CD' });
});

test.each([
  '?invite_code=AB&id=1',
  '?id=1&invite_code=AB&invite_code=CD',
  '?id=1&invite%5Fcode=AB',
  '%3Finvite_code%3DAB%26id%3D1',
  '%3Finvite%255Fcode%3DAB%26id%3D1',
])('whoever writes a link with %s invites nobody, yet leads to the page', (query) => {
  const link = withoutInvitation(contentPage + query);
  expect(decodeURIComponent(decodeURIComponent(link))).toMatch(/content\?(.*&)?id=1/);
  expect(link).not.toMatch(/AB|CD/);
});

test('nor by one whose host only shows when the container decodes it', () => {
  const hidden = contentPage.replace(/(?<=[^:/])\//, '%2F');
  expect(withoutInvitation(`${hidden}?invite_code=AB`)).toBe(`${hidden}?invite_code=`);
});

test('what is no screen shows as a text or in the browser', async () => {
  await act(() => openLink(page, '活动暂未开始'));
  expect(ToastBox.toast?.text).toBe('活动暂未开始');
  await act(() => openLink(page, 'https://a.example/', undefined, { foreign: 'browser' }));
  expect(Linking.openURL).toHaveBeenLastCalledWith('https://a.example/');
  expect(shownScreen()?.name).toBe('Velquor');
});

test('a short link opens what it leads to', async () => {
  const link = `${buildSettings.shortLinkPrefix}x1`;
  const ends = [`${AppConfig.htmlUrl}/pages/share/post?id=5`, 'https://a.example/'];
  const follow = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async (asked) => ({ url: asked === link ? ends.shift() : '' }) as Response);
  await act(() => touchLink(link, page));
  await waitFor(() => expect(shownScreen()).toMatchObject({ name: 'CommunityDetail', params: { id: '5' } }));
  await act(() => touchLink(link, page));
  expect(Linking.openURL).toHaveBeenLastCalledWith(link);
  follow.mockRestore();
});
