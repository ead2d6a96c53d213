/*
 * Runs the home and the screens around it as a whole app against a simulated server, and checks
 * what the user sees, which screen opens and what was requested. A test typically queues answers
 * with next, renders the app as some kind of user, presses through it and waits for the outcome.
 * Changes that happen while the user is away are written straight into the server's world, so they
 * reach the screen through a new request. Answers have to be queued before the action that asks
 * for them.
 */
import { next } from '@platform/answer';
import { notify } from '@platform/chat/records';
import { currentWorld } from '@platform/server';
import { openShop } from '@platform/shops';
import { userOf } from '@platform/standing';
import { purseOf } from '@platform/world/purses';
import { renderApp, renderScreen, shownScreen, startAs } from '@test/render';
import { watchRequests } from '@test/requests';
import { pullDown } from '@test/scroll';
import { press } from '@test/user';
import { act, screen, waitFor, within } from '@testing-library/react-native';
import { delay } from 'es-toolkit/promise/delay';
import { Linking } from 'react-native';
import { endSession } from '@/core/account/account';
import { getHomePopupAD, getMyCommunityMsgData, getVajraList } from '@/core/api';
import { AppConfig, buildSettings } from '@/core/config';
import { getToday } from '@/core/format/date';
import { isWebAddress } from '@/core/links';
import { goBack, goPage } from '@/core/navigation/navigation';
import { hasScreen } from '@/core/navigation/registry';
import { dataOf } from '@/core/request/outcome';
import { StorageUtil } from '@/core/storage';
import { resetTapClock } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { getPostList, readCommunityMsg } from '@/features/community/api';
import { liveList } from '@/features/live/api';
import { getFranchiseeGoodsList, getTradeGoodsList } from '@/features/market/api';
import { getCheckRankList } from '@/features/prices/api';
import { workStatistics } from '@/features/workbench/api';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { dispatch, getState } from '@/store/store';
import { shouldShowNotifyAlert } from '@/ui/push/notifyPermission';
import { drawUserProfile, getHomeBanners, isUpdateVersion } from './api';
import { formatNumber } from './header/rules';

const ownPage = `${AppConfig.htmlUrl}/pages/x`;
const ok = (data: unknown) => ({ code: 0, data });
const toast = (text: string) => waitFor(() => expect(ToastBox.toast?.text).toBe(text));
/**
 * Matches loosely: a screen may carry more params than the ones given here.
 */
const opens = (name: string, params?: object) =>
  waitFor(() => expect(shownScreen()).toMatchObject(params ? { name, params } : { name }));
const back = () =>
  act(async () => {
    goBack();
    // Without the reset, a press that follows at once could still count as a repeat of the tap
    // before it.
    resetTapClock();
  });

afterEach(() => jest.restoreAllMocks());

test('amounts are cut, not rounded', () => {
  // 999,999 fen are 9,999.99 yuan and show as 9,999, where rounding would give 1万. 123,456,789 fen
  // are 123.456789万 and are cut to 123.45万. The dash is a hidden price and passes through
  // unchanged.
  const fen = [0, null, 999_999, 1_000_000, 1_234_567, 12_500_000, 123_456_789, '-'];
  expect(fen.map(formatNumber)).toEqual(['0', '0', '9,999', '1万', '1.23万', '12.5万', '123.45万', '-']);
});

test('a session starts: chat, the token for the phone, and the unread count', async () => {
  await renderScreen('Tabbar');
  const called = (method: string) => hostCalls.some((call) => call.method === method);
  await waitFor(() => expect(called('login')).toBe(true));
  await act(async () => {
    // Neither count exceeds 99 by itself; 60 chat and 40 community messages make 100, so 99+
    // proves that the badge adds them up.
    dispatch({ type: 'UnReadIMMessageCountUpdate', UnReadIMMessageCount: 60 });
    dispatch({ type: 'UnReadCommunity', unReadCommunity: 40 });
  });
  expect(within(await screen.findByLabelText('消息')).getByText('99+')).toBeOnTheScreen();
  await press('消息');
  await opens('ConversationListView', { showBack: true });
});

test('coming back refreshes the month, but not after a look at a price', async () => {
  const sales = (text: string) =>
    waitFor(() => expect(screen.getByTestId('销售额(元)')).toHaveTextContent(`${text}销售额(元)`));
  // One answer serves the start and one a single return: 1,234,567 fen show as 1.23万, 500 fen as
  // 5. The return from the price detail must not use up the second, which is meant for the return
  // from 查行情.
  next(workStatistics, ok({ orders_sale_money: 1_234_567 }), ok({ orders_sale_money: 500 }));
  next(
    getCheckRankList,
    ok([{ rank_list: [{ spu_id: 7, title: '经典口盖包', this_period_price: 100, price_float: 0.0523 }] }]),
  );
  await renderScreen('Tabbar');
  await sales('1.23万');
  await press('行情');
  expect(await screen.findByText('+5.23%')).toBeOnTheScreen();
  expect(screen.getByText('已经到底了~')).toBeOnTheScreen();
  await press('经典口盖包');
  await opens('CheckPriceDetail', { id: 7, cid: 1, path: 17 });
  await back();
  await press('查行情');
  await opens('CheckPriceHome');
  await back();
  await sales('5');
});

test('the figures of the month open the data of the same month', async () => {
  const asked = watchRequests();
  await renderScreen('Tabbar');
  await screen.findByText('本月经营');
  await waitFor(() => expect(asked(workStatistics)).toHaveLength(1));
  await press('销售额(元)');
  expect(await screen.findByText('数据分析')).toBeOnTheScreen();
  await waitFor(() => expect(asked(workStatistics)).toHaveLength(2));
  const [home, data] = asked(workStatistics);
  // The later request must repeat each field of the home's request, with the same month and
  // perspective, but may add fields of its own.
  expect(data).toMatchObject(home ?? {});
});

test('a home that stays in front when a month begins shows the new one, and the last until the answer', async () => {
  // Kept from before the mock, which calls it; a call to Date.now inside the mock would call
  // itself without end.
  const { now } = Date;
  const late = Promise.withResolvers<void>();
  const asked = watchRequests();
  // The first answer comes at once, the second waits for the promise, which leaves time to look at
  // the screen in between.
  next(workStatistics, ok({ orders_sale_num: 7777 }), { after: late.promise });
  await renderScreen('Tabbar');
  await screen.findByText('7777');
  // No month is longer than 31 days, so the moved clock stands in a later month.
  jest.spyOn(Date, 'now').mockImplementation(() => now() + 31 * 24 * 3600 * 1000);
  const end_time = getToday();
  // The first eight characters are the year and month with their dashes, so adding 01 gives the
  // first day of that month.
  const start_time = `${end_time.slice(0, 8)}01`;
  await waitFor(() => expect(asked(workStatistics)[1]).toMatchObject({ start_time, end_time }));
  // The new request is on its way but unanswered, and the old figure must not give way to a blank.
  expect(screen.getByText('7777')).toBeOnTheScreen();
  await act(async () => late.resolve());
  await waitFor(() => expect(screen.queryByText('7777')).toBeNull());
});

test('coming back drops a room that has ended, and shows a shop that the account has got since', async () => {
  // The room is in the first answer and gone from the second, which the return to the home asks
  // for.
  next(liveList, ok([{ id: 1, broad_status: 2, desc: '今晚开箱' }]), ok([]));
  await renderScreen('Tabbar', undefined, { as: 'buyer' });
  await screen.findAllByText('今晚开箱');
  expect(screen.queryByText('本月经营')).toBeNull();
  await press('消息');
  await opens('ConversationListView');
  // The shop is opened on the server alone, while another screen is in front. The app can learn of
  // it only by asking again on the way back.
  openShop(currentWorld(), userOf(currentWorld(), 3));
  await back();
  expect(await screen.findByText('本月经营')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryAllByText('今晚开箱')).toHaveLength(0));
});

test('hidden prices show on the way back from what opened the market to the user', async () => {
  await renderScreen('Tabbar', undefined, { as: 'buyer' });
  // A digit followed by an asterisk is how a hidden price looks in the list.
  await screen.findAllByText(/\d\*/);
  await press('消息');
  await opens('ConversationListView');
  userOf(currentWorld(), 3).certifications.is_student = 1;
  await back();
  await waitFor(() => expect(screen.queryAllByText(/\d\*/)).toHaveLength(0));
});

test('an answer that comes after a logout leaves the next user no rows and no unread messages', async () => {
  // Gives the user an unread message, so that a count carried over the logout would show as more
  // than 0.
  notify(currentWorld(), 1, { title: '新消息', content: '' });
  const late = Promise.withResolvers<void>();
  const answered: string[] = [];
  const send = globalThis.fetch;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, how) => {
    // The request goes through first and just its reply is held back. The server has therefore
    // answered for the old session before the logout.
    const reply = await send(address, how);
    const held = [getTradeGoodsList, getMyCommunityMsgData].find(({ path }) => String(address).includes(path));
    if (held) {
      answered.push(held.path);
      await late.promise;
    }
    return reply;
  });
  await renderScreen('Tabbar', undefined, { as: 'owner' });
  // A set, because the same path may be asked for more than once. Both kinds of answer must be on
  // hold before the session ends, or the test would prove nothing.
  await waitFor(() => expect(new Set(answered).size).toBe(2));
  await act(() => endSession('settings'));
  await act(async () => late.resolve());
  // Something that must not happen can't be waited for: a check made at once would pass before the
  // late answers had a chance to do harm. The pause gives them that chance.
  await act(() => delay(50));
  expect(await StorageUtil.get('homeListObjRef')).toBeNull();
  expect(getState().unReadCommunity).toBe(0);
});

test('the messages that a link has opened can be left', async () => {
  await renderScreen('ConversationListView');
  await press('返回');
  await opens('起点');
});

test('a tab chosen while another loads gets its rows, and first pages are kept for a start without network', async () => {
  // This promise does not settle, so the first tab keeps loading throughout the test.
  next(getTradeGoodsList, { after: new Promise(() => undefined) });
  await startAs('owner');
  await StorageUtil.save('homeListObjRef', { 1: [{ id: 1, stock_code: 'VQ1', goods_title: '上次看到的包' }] });
  await renderApp('Tabbar');
  expect(await screen.findByText('上次看到的包')).toBeOnTheScreen();
  await press('干货');
  await screen.findByText('箱包鉴定入门：从皮料到五金');
  // Tab 1 keeps its stored rows although its request is still open, and tab 5 has been added with
  // the page that just came.
  expect(Object.keys((await StorageUtil.get('homeListObjRef')) ?? {})).toEqual(['1', '5']);
});

test('the tab of the franchisees asks for all that they offer', async () => {
  const asked = watchRequests();
  await renderScreen('Tabbar');
  await press('加盟');
  // Matching against an array also fixes its length, so the tab has to ask exactly once.
  await waitFor(() => expect(asked(getFranchiseeGoodsList)).toMatchObject([{ data_special_type: '4' }]));
});

test('a stored post can be liked, and the like taken back, before the new page has come', async () => {
  // The fresh page is held back for good, so both presses act on the stored post: 7 likes become 8
  // and then 7 again.
  next(getPostList, { after: new Promise(() => undefined) });
  await startAs('owner');
  await StorageUtil.save('homeListObjRef', { 3: [{ id: 2, type: 1, title: '上次看到的动态', like_count: 7 }] });
  await renderApp('Tabbar');
  await press('社区');
  await screen.findByText('上次看到的动态');
  await press('点赞');
  await screen.findByText('8');
  resetTapClock();
  await press('取消点赞');
  await screen.findByText('7');
});

test('a post that is liked and deleted on a screen opened by a link changes and goes in the feed', async () => {
  await renderScreen('Tabbar');
  await press('社区');
  await screen.findByText('213');
  // Opened past the feed, as a link would do it. The feed has no part in this, yet it has to show
  // 214 instead of 213 and later drop the post.
  await act(async () => goPage('CommunityDetail', { id: 3 }));
  await press('点赞');
  await back();
  await screen.findByText('214');
  await act(async () => goPage('CommunityDetail', { id: 3 }));
  await press('更多');
  resetTapClock();
  await press('删除');
  await toast('删除成功');
  await waitFor(() => expect(screen.queryByText('214')).toBeNull());
});

test('entries that could not be loaded come with a pull; each kind of link opens its own way', async () => {
  // The iOS link is the same valid screen in each entry, so a press that followed it instead of
  // the Android link would fail the checks below.
  const entry = (title: string, android_link: string) => ({ title, android_link, ios_link: 'OpenVip' });
  const entries = [entry('未开', ' '), entry('护理', 'ConservationHome'), entry('网页', ownPage)];
  // The first request fails and the pull brings the entries, since refresh tries again what has
  // failed.
  next(getVajraList, 'unreachable', ok(entries));
  await renderScreen('Tabbar', undefined, { as: 'staff' });
  await pullDown(await screen.findByText(/重新加载/));
  // Its link is a single space, which is trimmed away and treated like a missing one.
  await press('未开');
  await toast('暂未开放，敬请期待');
  await press('护理');
  await toast('当前用户为员工账号，无法进入养护');
  await press('网页');
  await opens('WebView', { url: ownPage });
});

test('a new user sees only the offer for new users, and is led to the form before the workbench', async () => {
  // This advert would lead to OpenVip. A press that opens NewRights instead shows that the offer
  // for new users took its place.
  next(getHomePopupAD, ok({ id: 1, cover_link: 'https://a.example/ad.png', link: 'OpenVip' }));
  await renderScreen('Tabbar', undefined, { as: 'newcomer' });
  await press('查看活动');
  await opens('NewRights');
  await back();
  expect(screen.queryByLabelText('查看活动')).toBeNull();
  await press('开通工作台');
  await opens('HomeGuidePage');
});

test('a banner to a guarded screen asks an unverified user to verify', async () => {
  next(getHomeBanners, ok([{ id: 1, url: 'IdentifyADView' }]));
  await renderScreen('Tabbar', undefined, { as: 'buyer' });
  await press('活动1');
  expect((await screen.findAllByText(/同行认证/)).length).toBeGreaterThan(0);
  // The user is still on the home: the question came up over it and the guarded screen did not
  // open.
  expect(shownScreen()?.name).toBe('Velquor');
});

test('while notifications are off, a web banner first offers them, once a day', async () => {
  // Makes the phone report that notifications are switched off.
  answerHost('RnNotificationHelper', 'checkNotification', (tell) => tell(false));
  next(getHomeBanners, ok([{ id: 1, url: ownPage, image: 'https://a.example/a.png' }]));
  await renderScreen('Tabbar');
  await press('活动1');
  await press('去开启');
  await opens('WebView', { url: ownPage, image: 'https://a.example/a.png' });
  expect(await shouldShowNotifyAlert()).toBe(false);
  // One millisecond before today's midnight is still yesterday, so the offer may be shown again.
  await StorageUtil.save('NotifyAlertShowsInfo', new Date().setHours(0, 0, 0, 0) - 1);
  expect(await shouldShowNotifyAlert()).toBe(true);
});

test("the peer's gift comes before the student's; a refused claim is no success", async () => {
  await renderScreen('Tabbar', undefined, { as: 'franchisee' });
  // The purse is the server's own live object, so its points have to be copied before the claim to
  // measure the gain.
  const purse = purseOf(currentWorld().purses, 7);
  const before = purse.points;
  await screen.findByText(/已完成同行认证/);
  await press('领取福利');
  await screen.findByText(/已完成学员认证/);
  // Queued only now, so that the first claim reaches the server as usual and the second is
  // refused. The gain of 200 therefore comes from the first alone.
  next(drawUserProfile, { code: 12001, message: '活动已结束' });
  await press('领取福利');
  await toast('活动已结束');
  expect(purse.points - before).toBe(200);
});

test('a gift whose answer was lost is no failure, and the next one is offered', async () => {
  await renderScreen('Tabbar', undefined, { as: 'franchisee' });
  const purse = purseOf(currentWorld().purses, 7);
  const before = purse.points;
  await screen.findByText(/已完成同行认证/);
  // The server carries out the claim but its answer does not arrive. The points rise by 200 all
  // the same, so the toast must not speak of a failure.
  next(drawUserProfile, 'lost');
  await press('领取福利');
  await toast('没有收到答复，积分可能已经到账，请到我的积分查看');
  expect(purse.points - before).toBe(200);
  expect(await screen.findByText(/已完成学员认证/)).toBeOnTheScreen();
});

test('an update that must be installed stays in the way', async () => {
  playSystem('ios');
  // Replaced so that no real store opens, while the call is still recorded.
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  next(isUpdateVersion, ok({ is_update: 1, is_force: 1 }));
  await renderScreen('Tabbar');
  await press('前往更新');
  expect(openURL).toHaveBeenCalledWith(buildSettings.appStorePage);
  expect(screen.getByText('更新后才能使用，请先前往更新！')).toBeOnTheScreen();
  // A forced update offers no way to cancel, and the notice stays even after the store has been
  // opened.
  expect(screen.queryByText('取消')).toBeNull();
});

test('a category starts a price estimate', async () => {
  await renderScreen('Tabbar');
  await press('专家估价');
  await press('腕表');
  await opens('ValuationSelectBrand', { categoryId: 157, categoryName: '腕表', cId: 2 });
});

test('every entry and banner names a screen that exists', async () => {
  await startAs('newcomer');
  const entries = (await dataOf(getVajraList({ position: 1 }))) ?? [];
  const banners = (await dataOf(getHomeBanners())) ?? [];
  const targets = [...entries.map((entry) => entry.android_link ?? ''), ...banners.map(({ url }) => url ?? '')];
  // Guards the check below, which would also pass if both lists came back empty.
  expect(targets).toContain('NewRights');
  // Besides web addresses and registered screens, one name is let through although the registry
  // need not know it.
  const isKnown = (name: string) => isWebAddress(name) || name === 'PurchaseTabGoodsList' || hasScreen(name);
  expect(targets.filter((name) => !isKnown(name))).toEqual([]);
});

test('a notice that came meanwhile counts on the way back to the home', async () => {
  await renderScreen('Tabbar');
  await press('查行情');
  await opens('CheckPriceHome');
  // Read once the price screen is open and before the notice is sent, so that the difference of 1
  // belongs to this notice.
  const before = getState().unReadCommunity ?? 0;
  notify(currentWorld(), 1, { title: '鉴定结果', content: '您的鉴定已有结果' });
  await back();
  await waitFor(() => expect(getState().unReadCommunity).toBe(before + 1));
});

test('community messages that count as read only after the way back leave the badge', async () => {
  const late = Promise.withResolvers<void>();
  await renderScreen('Tabbar');
  await waitFor(() => expect(getState().unReadCommunity).toBe(3));
  // Holds back the answer to the read request, so that the return to the home happens first and
  // its own count still finds 3 unread.
  next(readCommunityMsg, { after: late.promise });
  await act(() => goPage('CommunityMessage'));
  await screen.findByText('回复了你的评论');
  await back();
  expect(getState().unReadCommunity).toBe(3);
  await act(async () => late.resolve());
  // The late answer has to start another count, or the badge would stay at 3.
  await waitFor(() => expect(getState().unReadCommunity).toBe(1));
});

test('staff, who can’t become members, are not offered the membership at the prices', async () => {
  await renderScreen('Tabbar', undefined, { as: 'staff' });
  // Waits until the app knows that this is a staff member. Pressed earlier, the prices could be
  // judged without that knowledge.
  await screen.findByText('进入工作台');
  await press('行情');
  // The missing offer means something only after the prices have appeared.
  await screen.findAllByText('零售行情价');
  expect(screen.queryByText('去开通')).toBeNull();
});

test('who is no member is offered the membership at the prices, once', async () => {
  await renderScreen('Tabbar', undefined, { as: 'buyer' });
  await screen.findByText('查行情');
  await press('行情');
  await press('去开通');
  await opens('OpenVip');
  await back();
  // Leaves the prices for another tab and comes back, which would be the occasion for a second
  // offer.
  await press('干货');
  await press('行情');
  await screen.findAllByText('零售行情价');
  expect(screen.queryByText('去开通')).toBeNull();
});
