/*
 * Drives the authentication home and the screens it leads to as a user would, by text and role,
 * and checks where a tap ends: a screen with its params, a toast or a call to the host. Replies
 * that a test needs out of the ordinary are queued with `next` or set with `answerHost`, before
 * the step that asks for them. Most of the tests start through `openHome`, move on with `press`
 * and wait with `opens`. The last two tables call the pure rules directly, without a screen.
 */
import { next } from '@platform/answer';
import { type RenderOptions, renderScreen, shownScreen } from '@test/render';
import { scrollToEnd } from '@test/scroll';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { setStringAsync } from 'expo-clipboard';
import { getVajraList } from '@/core/api';
import { AppConfig, buildSettings } from '@/core/config';
import { goBack } from '@/core/navigation/navigation';
import type { RouteParams } from '@/core/navigation/routes';
import { signInSample } from '@/features/login/signInSample';
import { answerHost, hostCalls } from '@/host/hostModule';
import { getIdentityCategory, submitAuthenticationData } from '../api';
import { getHomeIdenList } from './api';
import { casePictures, readPrices } from './rules';

// Its pictures move and its sheets slide.
const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
// Timers stand still unless a test moves them, so the user events above and `press` advance the
// clock themselves.
beforeEach(() => {
  jest.useFakeTimers();
});
/**
 * Waits for the text, lets a second pass and then taps. `findByText` fails on two matches, so a
 * text that stands on the screen more than once has to be found by role or with `getAllBy`
 * instead.
 */
async function press(text: string) {
  const found = await screen.findByText(text);
  // A second tap within a second opens nothing.
  await act(async () => jest.advanceTimersByTime(1000));
  await user.press(found);
}

/** Without the cases of others, which take longer to draw than all the rest. */
function openHome(params?: RouteParams<'IdentifyADView'>, options?: RenderOptions) {
  // One empty last page is queued before rendering, as the home asks for its cases while it opens.
  next(getHomeIdenList, { code: 0, data: { data: [], last_page: 1 } });
  return renderScreen('IdentifyADView', params, options);
}
/**
 * `toMatchObject` compares just the params that are named, so a screen may carry more than a test
 * lists.
 */
const opens = (name: string, params?: object) =>
  waitFor(() => expect(shownScreen()).toMatchObject(params ? { name, params } : { name }));

// Follows the whole road with one set of ids: category 1, then brand 101, which arrives as `id` at
// the series and as `brandid` at the photo points.
test('a seller finds the photo points of a bag: by category, brand and series', async () => {
  await openHome(undefined, { as: 'buyer' });
  expect(await screen.findByText('会员¥19.9')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: /Quor检测.*会员价.*79/ })).toBeOnTheScreen();
  await press('立即鉴定');
  const category = { category_id: 1, category_name: '箱包' };
  await user.press(await screen.findByRole('button', { name: /箱包.*可兜底/ }));
  await user.type(await screen.findByPlaceholderText('输入关键词'), 'corv', { submitEditing: true });
  // OSTRELLE has to be gone first: that shows the search has taken effect before the brand is
  // tapped.
  await waitFor(() => expect(screen.queryByText(/^OSTRELLE/)).toBeNull());
  await press('CORVELLE/珂薇尔');
  await opens('IdentifyChooseSerialView', { id: 101, ...category });
  await press('菱格相机包');
  await opens('IdentificationActionView', { ...category, brandid: 101, sname: '菱格相机包' });
});

/** As the photo screen leaves it. */
const order = (form_token: string, appraisal_classify_id: number) =>
  submitAuthenticationData({ form_token, appraisal_classify_id, service_id: 1, photos: '[]' });

// Orders are sent for series 10010 and then 112157, so the brand of 112157, SELENQUE, has to come
// first in the history. `showimagecategory` brings up the choice without a tap on 立即鉴定.
test('what was authenticated before opens its photo points at once, the last choice first', async () => {
  await signInSample('buyer');
  await order('a', 10010);
  await order('b', 112157);
  await openHome({ showimagecategory: true }, { as: 'buyer' });
  await screen.findByText('历史选择');
  // The query matches against text whose whitespace is collapsed, hence the space in the pattern,
  // while `children` still holds the line break between the two names.
  const choices = screen.getAllByText(/^\w+ (珂薇尔|瑟兰珂)$/).map(({ props }) => props.children);
  expect(choices).toEqual(['SELENQUE\n瑟兰珂', 'CORVELLE\n珂薇尔']);
  await press('小号菱格链条包');
  await opens('IdentificationActionView', { sid: 10010, brandid: 101, category_id: 1, category_name: '箱包' });
});

test('without categories the start still opens, and asks for them again', async () => {
  // Two failures are queued: the first meets the opening, the second the first retry. The second
  // retry gets the usual reply, so the prompt has to work twice in a row.
  next(getIdentityCategory, { code: 50000 }, { code: 50000 });
  await openHome({ show: 1 });
  await press('品类没有加载出来，点击重试');
  await press('品类没有加载出来，点击重试');
  expect(await screen.findByRole('button', { name: /首饰/ })).toBeOnTheScreen();
});

// The roads are walked in one rendering. Going back after each is needed because the next title is
// looked for on the home again.
test('every service and every guide has a road of its own', async () => {
  await openHome(undefined, { as: 'buyer' });
  const roads: [title: string, name: string, params?: object][] = [
    ['实物鉴定', 'RealIdentityADView', { type: 2 }],
    ['中检挂牌鉴定', 'RealIdentityADView', { type: 1 }],
    ['AI鉴定', 'IdentifyChoosePackageView'],
    ['拍照指南', 'IdentifyGuideView'],
    ['Quor检测介绍', 'QuorIntroduce'],
  ];
  for (const [title, name, params] of roads) {
    await press(title);
    await opens(name, params);
    await act(async () => goBack());
  }
});

// The first half signs in as staff and expects a refusal. The unmount ends that rendering before
// the home is opened a second time with the default account, for which the same tap leads on to
// the brands.
test('the testing service is for shop owners only', async () => {
  await openHome(undefined, { as: 'staff' });
  await press('Quor检测');
  expect(await screen.findByText('员工账号暂无此功能权限')).toBeOnTheScreen();
  await screen.unmount();
  await openHome();
  await press('Quor检测');
  await user.press(await screen.findByRole('button', { name: '鞋靴' }));
  await opens('QOIdentifyChooseBrandView', { category_id: 160, category_name: '鞋靴' });
});

// `show: 1` stands in for the tap: the refusal or the categories have to appear without one.
test('the new-user rights open the testing categories for the shop owner, staff are told why not', async () => {
  await renderScreen('QORealIdentityADView', { show: 1 }, { as: 'staff' });
  expect(await screen.findByText('员工账号暂无此功能权限')).toBeOnTheScreen();
  await screen.unmount();
  await renderScreen('QORealIdentityADView', { show: 1 });
  expect(await screen.findByRole('button', { name: '鞋靴' })).toBeOnTheScreen();
});

// The rows follow the order of the checks in `checkTipAction`. Blanks are trimmed to nothing and
// end in a toast. The web address also contains /pages/ but opens as a web page, as that check
// comes first. A name without /pages/ opens a screen, and a bare /pages/ path goes to the
// mini-program.
test.each([
  ['  ', '暂未开放，敬请期待'],
  [`${AppConfig.htmlUrl}/pages/x`, { name: 'WebView', params: { url: `${AppConfig.htmlUrl}/pages/x` } }],
  ['QuorIntroduce', { name: 'QuorIntroduce' }],
  ['/pages/x', { userName: buildSettings.wechatMiniProgram, path: '/pages/x', miniProgramType: 2 }],
])("the merchants' link %j", async (android_link, end) => {
  // Just `android_link` is given, so these rows hold as long as `isIOS()` is false in the tests.
  next(getVajraList, { code: 0, data: [{ android_link }] });
  await openHome();
  await press('商家鉴定');
  // The expected end tells how to check it: a string is a toast, an object with `name` a screen,
  // and the rest the arguments of the last host call.
  if (typeof end === 'string') expect(await screen.findByText(end)).toBeOnTheScreen();
  else if ('name' in end) await waitFor(() => expect(shownScreen()).toMatchObject(end));
  else await waitFor(() => expect(hostCalls.at(-1)).toMatchObject({ method: 'launchMiniProgram', args: [end] }));
});

// The role decides what the home offers here: the button is looked for under the student account.
test('a student gets a coupon', async () => {
  await openHome(undefined, { as: 'student' });
  await user.press(await screen.findByRole('button', { name: '查看活动' }));
  await opens('WebView', { url: `${AppConfig.htmlUrl}/pages/coupon/index?id=1` });
});

// The download succeeds in both rows and the answer of the album decides the message. The sheet
// has to close either way, which the last line checks.
test.each([
  ['保存成功', 'saved'],
  ['保存失败', ''],
])("the customer service's code: %s", async (told, saved) => {
  answerHost('RNFiles', 'download', async () => 'file:///code.jpg');
  answerHost('RNFiles', 'saveToAlbum', async () => saved);
  await openHome();
  await press('微信客服');
  await press('保存至手机相册');
  expect(await screen.findByText(told)).toBeOnTheScreen();
  expect(screen.queryByText('保存至手机相册')).toBeNull();
});

// Both shares run in one rendering. The second takes its picture anew, and as that upload fails,
// the address from the first must not linger in the copied link.
test('the home is shared with its picture, and without one when the upload fails', async () => {
  const page = `${AppConfig.htmlUrl}/pages/share/other?address_url=IdentifyADView`;
  answerHost('AliyunOSS', 'upload', async () => true);
  await openHome();
  const share = async (entry: string) => {
    await user.press(await screen.findByRole('button', { name: '分享' }));
    await press(entry);
  };
  await share('微信好友');
  // `imgUrl` comes before `wxType` because the picture is added to the link first and the card
  // adds its own ending after that.
  const card = {
    title: 'Quor检测，更快、更放心的二奢鉴定专家',
    path: 'pages/identification/identifyad',
    webpageUrl: expect.stringMatching(/&imgUrl=http.+\.jpg&wxType=link$/),
  };
  await waitFor(() => expect(hostCalls.at(-1)).toMatchObject({ method: 'shareMiniProgram', args: [card] }));

  answerHost('AliyunOSS', 'upload', async () => false);
  await share('复制链接');
  await waitFor(() => expect(setStringAsync).toHaveBeenCalledWith(`${page}&wxType=link`));
});

// Rendered without `openHome`, which would queue an empty list in place of the cases that this
// test needs.
test('cases go on page by page, and a tab shows those of its category', async () => {
  await renderScreen('IdentifyADView');
  // A function, so that each try of `waitFor` counts afresh what has been drawn by then.
  const count = () => screen.getAllByText('鉴定用户').length;
  await screen.findAllByText('鉴定用户');
  await scrollToEnd(screen.getByText('鉴定案例'));
  await waitFor(() => expect(count()).toBe(40));

  const tabs = screen.getAllByRole('tab', { name: '首饰' });
  // More than one tab can bear this name, and the last one found is tapped. The cast is there
  // because `at` may give undefined as far as the types know.
  await user.press(tabs.at(-1) as (typeof tabs)[number]);
  // Waits until no text ends in a bag and its colour, such as 包 黑色, so the ring below comes from
  // the new list and not from a half-changed one.
  await waitFor(() => expect(screen.queryByText(/包 .色$/)).toBeNull());
  const [ring] = screen.getAllByText(/戒指/);
  await user.press(ring as (typeof tabs)[number]);
  expect(await screen.findByText('案例详情')).toBeOnTheScreen();
  await user.press(screen.getByRole('button', { name: '查看图片2' }));
  expect(await screen.findByRole('button', { name: '关闭' })).toBeOnTheScreen();
});

// The series screen is given the id of the category but not its name, and still has to hand on 箱包
// together with the order number. The callback that reaches the photo screen is run by hand. After
// it and one step back, the caller has been told once and no authentication screen is left on top.
test("a series leads back to the trade order that asked for the item's authentication", async () => {
  const callback = jest.fn();
  await renderScreen('IdentifyChooseSerialView', { id: 101, category_id: 1, order_sn: 'T1', callback });
  await press('菱格相机包');
  await opens('IdentificationActionView', { category_name: '箱包', order_sn: 'T1' });
  const { params } = shownScreen() as { params: { callback: () => void } };
  await act(async () => params.callback());
  await act(() => goBack());
  expect(callback).toHaveBeenCalledTimes(1);
  expect(shownScreen()?.name).not.toMatch(/^Identif/);
});

// Row by row: points without an image are dropped, and `other_pic` is ignored once there are
// points; an empty list of points falls back to `other_pic`; an object in place of a list counts
// as no points; null without `other_pic` gives nothing; text that can't be parsed falls back as
// well instead of throwing.
test.each([
  [{ photos: '[{"image":"a"},{},{"image":"b"}]', other_pic: 'c' }, ['a', 'b']],
  [{ photos: '[]', other_pic: 'c,d' }, ['c', 'd']],
  [{ photos: '{"image":"a"}', other_pic: '' }, []],
  [{ photos: 'null' }, []],
  [{ photos: '[', other_pic: 'c' }, ['c']],
])('the pictures of %j', (given, pictures) => {
  expect(casePictures({ created_at: '', result: 1, brand: '', ...given })).toEqual(pictures);
});

// The ids are those of the four services. 2990 and 1990 fen become 29.9 and 19.9 yuan. Dropping
// the row with id 1 leaves three good prices, yet the whole list is refused.
test('a price list with gaps counts as none', () => {
  const rows = [1, 3, 4, 7].map((id) => ({ id, appraisal: 2990, price: 2990, member_price: 1990, line_price: 0 }));
  expect(readPrices(rows)?.image).toEqual({ price: 29.9, member: 19.9 });
  expect(readPrices(rows.slice(1))).toBeUndefined();
});
