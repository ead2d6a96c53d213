/*
 * Renders the feature's screens against a simulated server and checks them by what a user sees,
 * which screen is on top and which requests went out. `next` sets the coming answers of one
 * endpoint, so it has to run before the action that asks. `watchRequests` is started before
 * rendering, so that the first requests are counted too. Some tests change the server's state
 * through `currentWorld` while a screen is open, to see whether the screen catches up.
 */
import { next } from '@platform/answer';
import { studyRecords } from '@platform/school/study';
import { currentWorld } from '@platform/server';
import { extendMembership } from '@platform/standing';
import { shownPage } from '@test/phone/webView';
import { renderApp, renderScreen, shownScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { listAround, pullDown, scrollToEnd } from '@test/scroll';
import { press, type } from '@test/user';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { range, remove } from 'es-toolkit';
import { setStringAsync } from 'expo-clipboard';
import { DeviceEventEmitter } from 'react-native';
import { getHomePopupAD, xetShareH5 } from '@/core/api';
import { AppConfig } from '@/core/config';
import * as permission from '@/core/media/permission';
import { goBack, goPage } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';
import { getMerchantDetail } from '@/features/membership/api';
import { postBrowse } from '@/features/web/api';
import { playSystem } from '@/host/platform';
import { dispatch, useStore } from '@/store/store';
import * as picture from '@/ui/share/picture';
import {
  getBrandDetail,
  getBrowseProgress,
  getCourseProcess,
  getDezuVLiveList,
  getNewContentList,
  getSXYTabList,
  getTaskStatus,
} from './api';

// Jest hoists this above the imports, so the screens get the fixed size of 750 by 900 and no real
// picture has to be measured.
jest.mock('@/core/media/size', () => ({ getSize: async () => ({ width: 750, height: 900 }) }));

const site = (path: string) => `${AppConfig.htmlUrl}/pages/${path}`;
/**
 * The parameters are matched in part: extra ones on the screen don't fail the check, and without
 * `params` just the name counts.
 */
const opened = (name: string, params?: object) =>
  waitFor(() => expect(shownScreen()).toMatchObject({ name, ...(params && { params }) }));
/**
 * The tap clock is shared state, so it is cleared first; otherwise the time since an earlier press
 * could decide whether this one counts.
 */
const tap = (name: string | RegExp) => {
  resetTapClock();
  return press(name);
};

describe('the home', () => {
  test('greets, tells the tab bar of a broadcast, and goes on inside the course studied last', async () => {
    // The broadcast runs from 2020 to 2099 because the screen reads the real clock, so it is
    // playing whenever the test runs.
    const playing = { id: 1, type: 1, broadcast_start: '2020-01-01 20:00:00', broadcast_end: '2099-01-01 20:00:00' };
    next(getDezuVLiveList, { code: 0, data: { data: [playing] } });
    await renderScreen('Web');
    expect(await screen.findByText('欢迎回来，沈知远')).toBeOnTheScreen();
    expect(await screen.findByText('已看完')).toBeOnTheScreen();
    expect(await screen.findByText('直播·正在直播')).toBeOnTheScreen();
    expect(useStore.getState().isPlayingLive).toBe(true);
    await press('继续学习');
    // Going on leads to the content inside its course: 701 goes out as `id` and 707 as
    // `detail_id`.
    await opened('WebView', { url: site('content/index?id=701&detail_id=707') });
  });

  test('the mark of a broadcast leaves the tab bar with the list, and is no longer there at the next start', async () => {
    const playing = { id: 1, type: 1, broadcast_start: '2020-01-01 20:00:00', broadcast_end: '2099-01-01 20:00:00' };
    // Two answers are queued: the first load gets the playing broadcast, the pull gets an empty
    // list, and the mark has to go with it.
    next(getDezuVLiveList, { code: 0, data: { data: [playing] } }, { code: 0, data: { data: [] } });
    const first = await renderScreen('Tabbar');
    await tap('知识库');
    await screen.findByText('直播·正在直播');
    const tab = () => within(screen.getByRole('tab', { name: '知识库' }));
    expect(tab().getByText('直播中')).toBeOnTheScreen();
    await pullDown(await screen.findByText('欢迎回来，沈知远'));
    await waitFor(() => expect(tab().queryByText('直播中')).toBeNull());

    await first.unmount();
    // The mark is set by hand while nothing is mounted, so the next start finds it already
    // standing in the store and has to come up without it.
    dispatch({ type: 'UpdateIsPlayingLive', isPlayingLive: true });
    await renderApp('Tabbar');
    await screen.findByRole('tab', { name: '知识库' });
    expect(tab().queryByText('直播中')).toBeNull();
  });

  test('invites who has studied nothing, and offers no training without a current task', async () => {
    // The answer says that a course was chosen but names no task, which is the case where the text
    // shows without the training button.
    next(getTaskStatus, { code: 0, data: { exist_choose_course: true } });
    await renderScreen('Web', undefined, { as: 'buyer' });
    expect(await screen.findByText('已选课，暂无进行中的任务')).toBeOnTheScreen();
    expect(screen.queryByText('去实训')).toBeNull();
    await press('去看看');
    await opened('SxyCourse', { id: 1 });
  });

  test('entries that failed can be asked again, and one that names no screen opens nothing', async () => {
    const rows = [
      { id: 1, name: '坏链接', link: 'NoSuchScreen' },
      { id: 2, name: '名师', link: 'AllTeachersView', setup: { type: 1 } },
    ];
    // The first request for the entries fails. The good answer is set after the rest of the home
    // has appeared, so that it goes to the retry and not to the first load.
    next(getSXYTabList, 'unreachable');
    await renderScreen('Web');
    await screen.findByText('每日一课');
    next(getSXYTabList, { code: 0, data: rows });
    await press(/重新加载/);
    await tap('坏链接');
    expect(shownScreen()?.name).toBe('Web');
    await tap('名师');
    await opened('AllTeachersView', { type: 1 });
  });

  test('a coupon offer leads to its page', async () => {
    const setup = { coupon_id: 7, deliver_type: 2 };
    next(getHomePopupAD, { code: 0, data: { id: 1, get_pop_type: 'content', cover_link: 'offer.jpg', setup } });
    await renderScreen('Web');
    await press('查看活动');
    await opened('WebView', { url: site('coupon/index?id=7') });
  });
});

test('study records of type 2 follow those of type 1', async () => {
  const sent = watchRequests();
  await renderScreen('StudyProgressList');
  const row = await screen.findByText('完成度40%');
  // The scroll is repeated inside the wait, since one scroll to the end may come before the next
  // page can be asked for.
  await waitFor(async () => {
    await scrollToEnd(row);
    expect(screen.getByText('完成度15%')).toBeOnTheScreen();
  });
  // Each further end asks for the pages that follow, never for those that have come.
  await waitFor(async () => {
    await scrollToEnd(row);
    const asked = sent(getBrowseProgress).map(({ record_type, page }) => `${record_type}/${page}`);
    // Read these as type/page. Type 1 is tried on page 2 before type 2 begins with 2/1, and the
    // next end asks 1/2 and 2/2, so 1/1 and 2/1 are not fetched twice. The slice leaves out
    // requests from further scrolls, whose number depends on how often the wait repeats.
    expect(asked.slice(0, 5)).toEqual(['1/1', '1/2', '2/1', '1/2', '2/2']);
  });
  expect(screen.getAllByText('完成度15%')).toHaveLength(1);

  // They stay when the list is brought up to date.
  await act(() => goPage('SxyCourse'));
  // The server's row changes from 15 to 20 while another screen is in front, so 20% can show only
  // if the list is asked again on return. The row is of type 2, which a refresh of type 1 alone
  // would miss.
  for (const record of studyRecords(currentWorld())) if (record.degree === 15) record.degree = 20;
  await act(() => goBack());
  await screen.findByText('完成度20%');
});

test('they do so too after a pull, however many there are of type 1', async () => {
  const all = studyRecords(currentWorld());
  const course = all.find(({ degree }) => degree === 40);
  // Ten copies with ids 900 to 909 lengthen type 1. The list is expected to hold 13 rows, so three
  // come from the records that were there before.
  if (course) all.push(...range(10).map((place) => ({ ...course, id: 900 + place })));
  await renderScreen('StudyProgressList');
  const [row] = await screen.findAllByText('完成度40%');
  const showsAll = () =>
    waitFor(async () => {
      await scrollToEnd(row as never);
      // The text is drawn from several children, so they are joined before the last row is
      // compared.
      const shown = screen.getAllByText(/^完成度/).map(({ children }) => children.join(''));
      expect(shown).toHaveLength(13);
      expect(shown.at(-1)).toBe('完成度15%');
    });
  await showsAll();
  await pullDown(row as never);
  await showsAll();
});

test('who has studied single contents only sees them at once, without a study plan', async () => {
  // `remove` from es-toolkit changes the array in place, so the server itself loses its records
  // that belong to a course. With none left, the request for the course's progress must not be
  // sent at all.
  remove(studyRecords(currentWorld()), ({ special_column_id }) => Boolean(special_column_id));
  const sent = watchRequests();
  await renderScreen('StudyProgressList');
  await screen.findByText('完成度15%');
  expect(screen.queryByText('学习计划')).toBeNull();
  expect(sent(getCourseProcess)).toEqual([]);
});

describe('the feed', () => {
  test('a brand takes the place of a category, and another subject clears every filter', async () => {
    const sent = watchRequests();
    // Waits on the newest request and matches it in part, so a field that must be absent needs its
    // own `not.toHaveProperty` check below.
    const last = (query: object) => waitFor(() => expect(sent(getNewContentList).at(-1)).toMatchObject(query));
    await renderScreen('SxyCourse', { id: '1' });
    await last({ type: '4', search_type: '0' });
    await screen.findAllByText('置顶');

    await press('品类');
    await fireEvent.press(await screen.findByRole('radio', { name: '腕表' }));
    // Several buttons carry this name once the filter is open; the last one applies the choice.
    await fireEvent.press(screen.getAllByRole('button', { name: '筛选' }).at(-1) as never);
    await last({ search_type: '2', goods_category_id: '157', type: '4' });
    expect(screen.queryByText('置顶')).toBeNull();
    // The filter has to be gone before the brand picker opens, as both hold options under the same
    // names.
    await waitFor(() => expect(screen.queryByText('选择品类')).toBeNull());

    await press('全部品牌');
    await fireEvent.press(await screen.findByRole('radio', { name: '箱包' }));
    await screen.findByText('选择品牌');
    // Closing the picker halfway and choosing '箱包' again checks that an abandoned choice doesn't
    // block the next one.
    await press('关闭');
    await fireEvent.press(await screen.findByRole('radio', { name: '箱包' }));
    await press(/CORVELLE/);
    await last({ search_type: '3' });
    expect(sent(getNewContentList).at(-1)).not.toHaveProperty('goods_category_id');

    await press('维修教学');
    await last({ subject_type: '3', search_type: '0' });
    // The feed opened with type '4', so the missing field shows that the new subject did not
    // inherit it.
    expect(sent(getNewContentList).at(-1)).not.toHaveProperty('type');
  });

  test('a late answer for the subject just left is dropped', async () => {
    // The executor of a promise runs at once, so by the time `release` is called it is the real
    // resolver and not this empty function.
    let release = () => {};
    await renderScreen('SxyCourse', { id: 3 });
    await screen.findByText('腕表维修：拆装与洗油');
    // Holds back the answer for '养护教学' alone. '二奢运营' is answered and shown first, then the held
    // answer arrives and must not replace it.
    next(getNewContentList, { after: new Promise<void>((resolve) => (release = resolve)) });
    await press('养护教学');
    await press('二奢运营');
    await screen.findByText('回收报价：留足利润');
    await act(async () => release());
    expect(screen.queryByText('皮具养护：清洁到补色')).toBeNull();
  });
});

describe('an article for members', () => {
  const gate = '开通Quor会员，查看完整内容 >';
  // Counts the page buttons of the article. The pattern takes one digit, so it would miss a tenth
  // page.
  const pages = () => screen.queryAllByRole('button', { name: /^第\d页$/ }).length;
  // Tells the gate its layout and then scrolls to its end: it reaches down to 2000, and an offset
  // of 1200 plus a window of 800 gives 2000. The content is 5000 high, so a check against the end
  // of the whole list would not fire here.
  const readToEnd = async () => {
    // Comments go on below the gate.
    const sizes = { contentSize: { height: 5000 }, layoutMeasurement: { height: 800 } };
    await fireEvent(await screen.findByText(gate), 'layout', { nativeEvent: { layout: { y: 0, height: 2000 } } });
    await fireEvent.scroll(listAround(await screen.findByText(gate)), {
      nativeEvent: { ...sizes, contentOffset: { y: 1200 } },
    });
  };
  // Opens the article as a user without membership and walks through the two steps of the guide,
  // which would otherwise lie over the article.
  const open = async () => {
    await renderScreen('OrvaneDetailView', { id: 1 }, { as: 'buyer' });
    await press(/下一步/);
    await press(/我知道了/);
  };

  test('shows its free part, and all of it to who comes back as a member', async () => {
    await open();
    expect(pages()).toBe(2);
    await press(/开通Quor会员/);
    await opened('OpenVip');
    // The membership is extended on the server while its purchase screen is in front, so the
    // article has to ask again on return to go from 2 pages to 4.
    extendMembership(currentWorld(), 3, 30);
    await act(async () => goBack());
    await waitFor(() => expect(pages()).toBe(4));
    expect(screen.queryByText(gate)).toBeNull();
  });

  test('the lucky gift and the guide come once', async () => {
    await open();
    await readToEnd();
    await press('立即解锁');
    await waitFor(() => expect(pages()).toBe(4));
    await act(async () => goBack());
    // Article 3 opens in the same running app, without a new render, so what was remembered at
    // article 1 still holds. Neither the gift nor the guide may come again.
    await act(async () => goPage('OrvaneDetailView', { id: 3 }));
    await screen.findByText('潜水表的表圈');
    await readToEnd();
    expect(screen.queryByText('幸运礼')).toBeNull();
    expect(screen.queryByText('下一步')).toBeNull();
  });

  test('shows nothing while the membership is unknown', async () => {
    // With the membership unknown, not even the free pages show; the user gets a button to load
    // again.
    next(getMerchantDetail, 'unreachable');
    await renderScreen('OrvaneDetailView', { id: 1 });
    await screen.findByText('重新加载');
    expect(pages()).toBe(0);
  });
});

test('one query searches both libraries', async () => {
  await renderScreen('TwoLuxurySearch');
  await type('搜索课程、文章', '菱格');
  await press('搜索');
  expect(await screen.findByText('菱格链条包：十个必看细节')).toBeOnTheScreen();
  expect(screen.queryByText('潜水表鉴定：表圈到机芯')).toBeNull();
  // Nothing is typed again here: the other library has to show its results for the query already
  // given.
  await fireEvent.press(screen.getByText(/Orvane/));
  await tap(/菱格为什么耐看/);
  await opened('OrvaneDetailView', { id: 1 });
});

test('a block of the library shows its own articles', async () => {
  await renderScreen('KnowledgeLibraryPage', { tab: 1 });
  await screen.findByText('菱格为什么耐看');
  await fireEvent.press(screen.getByRole('radio', { name: '腕表' }));
  expect(await screen.findByText('潜水表的表圈')).toBeOnTheScreen();
  expect(screen.queryByText('菱格为什么耐看')).toBeNull();
});

test('the contents of a brand follow the chosen card and kind', async () => {
  const sent = watchRequests();
  await renderScreen('AllTeachersView', { type: 3 });
  await press('赫尔文');
  await fireEvent.press(screen.getByRole('radio', { name: '音频' }));
  expect(await screen.findByText('计时码表：听声辨机芯')).toBeOnTheScreen();
  // The kind goes to the server as '2' for audio, so the list is filtered by the request.
  expect(sent(getBrandDetail).at(-1)).toMatchObject({ type: '2' });
  expect(screen.queryByText('表盘翻新：五处痕迹')).toBeNull();
});

test('the back key folds up the panel of all teachers before it closes their page', async () => {
  await renderScreen('AllTeachersView', { type: 1 });
  // Emits the event that React Native sends for Android's back key, inside `act` so that the state
  // has settled before the check.
  const back = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  await tap('全部');
  await screen.findByText('点击收起');
  await back();
  expect([screen.queryByText('点击收起'), shownScreen()?.name]).toEqual([null, 'AllTeachersView']);
  await back();
  expect(shownScreen()?.name).not.toBe('AllTeachersView');
});

test("a teacher is never shared with another's link", async () => {
  // Storage is granted for the first poster and refused after that. The second teacher therefore
  // gets no poster and no link, and must not fall back on the link made for the first.
  jest.spyOn(permission, 'hasAndroidStorage').mockResolvedValueOnce(true).mockResolvedValue(false);
  const poster = jest.spyOn(picture, 'makePoster').mockResolvedValue('https://cdn.example/a.jpg');
  const copy = async () => {
    await tap('分享');
    await press('复制链接');
  };
  await renderScreen('AllTeachersView', { type: 1 });
  await copy();
  await waitFor(() =>
    expect(setStringAsync).toHaveBeenCalledWith(
      site('share/index?type=1&img=https://cdn.example/a.jpg&id=1&wxType=link'),
    ),
  );
  await waitFor(() => expect(screen.queryByText('复制链接')).toBeNull());
  await press('周慕白');
  await copy();
  expect(await screen.findByText('分享链接尚未生成，请稍后再试')).toBeOnTheScreen();
  // One poster and one copied link in all: the second attempt ended in the message, before
  // anything reached the clipboard.
  expect([poster.mock.calls.length, jest.mocked(setStringAsync).mock.calls.length]).toEqual([1, 1]);
});

test('the handbook takes a badly encoded address, gives the token only to own pages, and steps back in the page', async () => {
  // The lone percent sign is not valid encoding, and decodeURIComponent throws on it, so the
  // address has to get through undecoded.
  const url = site('handbook/index?rate=100%');
  await renderScreen('HandBook', { url });
  await shownPage.show(url, { title: '学员手册' });
  await waitFor(() => expect(shownPage.calls.map(([name]) => name)).toContain('updateToken'));
  // The log is emptied after the own page got its token, so a call recorded from here on could
  // only belong to the foreign page.
  shownPage.calls.length = 0;
  await shownPage.show('https://elsewhere.example/', { canGoBack: true });
  expect(shownPage.calls).toEqual([]);
  await press('返回');
  expect([shownPage.backSteps, shownScreen()?.name]).toEqual([1, 'HandBook']);
});

test.each([
  ['ios', '2'],
  ['android', '1'],
] as const)('who has stepped back inside the handbook on %s shares page %s', async (system, shared) => {
  playSystem(system);
  const asked = watchRequests();
  const lesson = (id: number) => site(`content/content?id=${id}`);
  await renderScreen('HandBook', { url: lesson(1) });
  // Lessons 1 to 3 are visited in turn, and stepping back leads to 2. On iOS the page that shows
  // is shared, so 2; on Android it is the address the screen was opened with, so 1.
  for (const id of [1, 2, 3]) await shownPage.show(lesson(id), { title: `第${id}课`, canGoBack: id > 1 });
  await tap('返回');
  await shownPage.show(lesson(2), { title: '第2课', canGoBack: true });
  await tap('分享');
  await tap('微信好友');
  await waitFor(() => expect(asked(xetShareH5)).toMatchObject([{ id: shared }]));
});

test("the dictionary's mark follows a link to another entry", async () => {
  await renderScreen('DictionaryView', { selectedid: 59 });
  await screen.findByRole('button', { name: '腕表', selected: true });
  // The page moves by itself, with no tap on the strip, and the mark has to follow from entry 59
  // to 61.
  await shownPage.show(site('school/dictionary?entry=61'));
  expect(screen.getByRole('button', { name: '首饰', selected: true })).toBeOnTheScreen();
});

test('what a lesson reports comes first among the study records, and never shrinks', async () => {
  await renderScreen('StudyProgressList');
  // The reports come in falling order, 60 and then 20, so the record has to keep 60.
  for (const degree of [60, 20]) {
    const report = { degree, page: '/pages/content/content?id=3&lesson=1' };
    await postBrowse(report);
  }
  const reply = await getBrowseProgress({ record_type: 1 });
  // Comparing with a list of one row checks two things: content 3 has a single record despite two
  // reports, and that record is at the top.
  expect(reply?.data?.data?.filter(({ goods_id }) => goods_id === 3)).toEqual([reply?.data?.data?.[0]]);
  expect(reply?.data?.data?.[0]?.degree).toBe(60);
});
