/*
 * Runs the goods source, lease, mini-shop and procurement screens against a simulated server, and
 * checks a few pure rules directly at the end. `next` queues replies for an endpoint,
 * `watchRequests` returns a function that lists what an endpoint was asked, and `hostCalls`
 * records what reached the native side. Many tests compare the number or the last of the requests,
 * so the place where a count is taken matters. Query values are compared as strings, the form in
 * which they are recorded.
 */
import { next } from '@platform/answer';
import { currentWorld } from '@platform/server';
import { chainGoods, syncSettings } from '@platform/sources/records';
import { playPhotos } from '@test/phone/imagePicker';
import { renderApp, renderScreen, shownScreen, startAs } from '@test/render';
import { watchRequests } from '@test/requests';
import { scrollToEnd } from '@test/scroll';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Image, Keyboard } from 'react-native';
import { checkTrade, getBrandListAction } from '@/core/api';
import { goPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { StorageUtil } from '@/core/storage';
import { resetTapClock } from '@/core/tap';
import { getCtcSeries } from '@/features/buyRequests/api';
import {
  collectGoodsAction,
  getCommercialPort,
  getCommercialShareLink,
  getFranchiseeGoodsList,
  getStudentGoodsList,
  getTradeGoodsList,
  tradeImgSearch,
} from '@/features/market/api';
import { cleanTitle } from '@/features/market/shared/goods';
import { getAiImgV2 } from '@/features/recognition/api';
import { getPartnerShopDetail } from '@/features/workbench/api';
import { hostCalls } from '@/host/hostModule';
import { useStore } from '@/store/store';
import { addSyncSetting, deleteSyncSetting, getFTradeGoodsList, getPlessaGoodsList, getPurchaseFindList } from './api';
import { last30Days } from './chain';
import { factsOf } from './item/rules';
import { noFilter, settingOf } from './miniShop/rules';
import { withCategory, withFilter } from './procurement/rules';

// Puts back spies such as those on `Keyboard` and `Image`, even when a test fails before its own
// restore.
afterEach(() => jest.restoreAllMocks());

/**
 * Waits until the named page is in front; `params` are compared only when given, and extra params
 * on the page do not matter.
 */
const opens = (name: string, params?: object) =>
  waitFor(() => expect(shownScreen()).toMatchObject({ name, ...(params && { params }) }));
const pressFirst = async (testID: string) => fireEvent.press((await screen.findAllByTestId(testID))[0] as never);
/**
 * The arguments of the first share call recorded, whichever share method it used.
 */
const shared = () => hostCalls.find(({ method }) => method.startsWith('share'))?.args[0];
const paging = { page: '1', per_page: '10' };

async function searchByPhoto() {
  playPhotos([{}]);
  await press('图片搜索');
  await press('相册');
}

// Each row gives a page, its params, the endpoint expected to be asked and the fields expected
// beyond paging. `boolStudent` alone still asks the chain's list; only together with `enterType:
// 2` does it ask the alumni's.
test.each([
  ['PlessaGoods', { boolStudent: true }, getPlessaGoodsList, {}],
  [
    'PlessaGoods',
    { enterType: 1, category_id: 1 },
    getFranchiseeGoodsList,
    { data_special_type: '2', category_id: '1' },
  ],
  [
    'PlessaGoods',
    { enterType: 2, boolStudent: true },
    getStudentGoodsList,
    { data_special_type: '3', product_launch_days: '30' },
  ],
  ['PlessaGoods', { type: 2 }, getPlessaGoodsList, last30Days()],
  ['LeaseGoodsPage', { type: 1 }, getTradeGoodsList, { shop_type: '2' }],
  ['LeaseGoodsPage', { type: 2 }, getTradeGoodsList, { shop_type: '1', ...last30Days() }],
  ['LeaseGoodsPage', {}, getTradeGoodsList, { shop_type: '1' }],
])('%s with %o asks its own source', async (name, params, endpoint, fields) => {
  const asked = watchRequests();
  await renderScreen(name as RouteName, params);
  await screen.findAllByTestId('goods');
  // `toEqual` on the first request also proves that no further field was sent.
  expect(asked(endpoint)[0]).toEqual({ ...paging, ...fields });
});

test('the price switch alternates, and a launch range keeps it', async () => {
  const asked = watchRequests();
  await renderScreen('PlessaGoods', { enterType: 2 });
  // Two quick taps on one spot.
  for (const timestamp of [1000, 1150]) {
    // The taps are 150 ms apart on the same point, and both are meant to count as separate taps.
    const nativeEvent = { pageX: 300, pageY: 90, timestamp };
    await fireEvent.press(await screen.findByText(/^价格/), { nativeEvent });
  }
  // After the two taps the sort is expected to be 'desc', and choosing a launch range must send it
  // along unchanged.
  await press('近7天');
  await waitFor(() =>
    expect(asked(getFranchiseeGoodsList).at(-1)).toMatchObject({ sort: 'desc', product_launch_days: '7' }),
  );
});

test('a search leaves no keyboard over what it finds', async () => {
  const hideKeyboard = jest.spyOn(Keyboard, 'dismiss');
  await renderScreen('PlessaGoods');
  await type('请输入关键词搜索', '托特包');
  await press('搜索');
  expect(hideKeyboard).toHaveBeenCalledTimes(1);
});

test('the alumni warehouse opens on its shops, shares itself and leads to the new goods', async () => {
  await renderScreen('StudentStock');
  expect(await screen.findByText('南巷奢品')).toBeOnTheScreen();
  // The shared path must be that of the school's shop, not of the goods list.
  await press('分享');
  await waitFor(() => expect(shared()).toMatchObject({ path: '/pages/tradeShopDetail/school-stock' }));
  await pressFirst('必买新品');
  await opens('PlessaGoods', { enterType: 2, boolStudent: true });
});

test('a seller without a workbench who has listed nothing is led to the guide', async () => {
  await renderScreen('StudentStock', undefined, { as: 'newcomer' });
  await press('前往发布');
  await opens('HomeGuidePage');
  // The stored key shows that the reminder has used up its turn for the day.
  expect(await StorageUtil.get('dailyFirstUpdate')).not.toBeNull();
});

test('the count of a category opens its new goods', async () => {
  await renderScreen('PurchaseLeasePage');
  // The pattern needs a digit, so it cannot match the '--' shown until the counts are loaded.
  await press(/^腕表上新 \d/);
  await opens('LeaseGoodsPage', { type: 2, category_id: 157 });
  expect(await screen.findByRole('tab', { name: '腕表', selected: true })).toBeOnTheScreen();
});

test('leased goods open without bargaining, and only for those with access', async () => {
  // The 12 must travel from this reply through the page into the store, replacing what the lock
  // was told before.
  next(checkTrade, { code: 0, data: { erp_goods_count: 12 } });
  await renderScreen('PurchaseLeasePage', undefined, { as: 'newcomer' });
  await pressFirst('租赁商品');
  await waitFor(() =>
    expect(useStore.getState()).toMatchObject({ lockVisible: true, tradeInfo: { erp_goods_count: 12 } }),
  );
  // With the flag stored, the same tap must now open the detail instead of the lock.
  await StorageUtil.save('canLocal', true);
  await pressFirst('租赁商品');
  await opens('MyGoodsDetailView', { notShowBid: 1 });
});

test('who is known to have access waits for no check before leased goods open', async () => {
  const late = Promise.withResolvers<void>();
  // Both replies stay open until `late` resolves, so a page that waited for the check could not
  // open the goods.
  next(checkTrade, { after: late.promise }, { after: late.promise });
  await startAs('newcomer');
  await StorageUtil.save('canLocal', true);
  await renderApp('PurchaseLeasePage');
  await userEvent.press((await screen.findAllByTestId('租赁商品'))[0] as never);
  await opens('MyGoodsDetailView', { notShowBid: 1 });
  // Lets the held checks finish inside `act`, after the assertion that had to hold without them.
  await act(async () => late.resolve());
});

test('an item is marked as collected only when the server agrees, and a missing link is not copied but asked for again', async () => {
  await startAs('owner');
  // Neither reply holds a link: one succeeds with an empty result, the other is refused.
  next(getCommercialShareLink, { code: 0, data: { result: '' } }, { code: 40001, message: '链接生成失败' });
  // Only the first try to collect is refused, so the first tap must show the message and the
  // second one the collected state.
  next(collectGoodsAction, { code: 40001, message: '稍后再试' });
  await renderApp('CommercialDetailView', { stock_code: chainGoods(currentWorld()).at(-1)?.stock_code });
  await press('收藏');
  await screen.findByText('稍后再试');
  // The same button is pressed again at once, so the tap clock is reset first.
  resetTapClock();
  await press('收藏');
  await screen.findByText('已收藏');
  await press('分享');
  await press('复制链接');
  expect(await screen.findByText('分享内容加载失败，请重试')).toBeOnTheScreen();
  await press('分享');
  await press('微信好友');
  // Once the queued replies are used up, a real address must reach the share call.
  await waitFor(() => expect(shared()).toMatchObject({ webpageUrl: expect.stringMatching(/^http/) }));
});

test('a poster that failed to come is asked for again when it is opened', async () => {
  const asked = watchRequests();
  await startAs('owner');
  next(getCommercialPort, { code: 40001, message: '海报生成失败' });
  await renderApp('CommercialDetailView', { stock_code: chainGoods(currentWorld()).at(-1)?.stock_code });
  await press('分享');
  await press('海报下载');
  // One request is the refused one, the other comes from opening the poster.
  await waitFor(() => expect(asked(getCommercialPort)).toHaveLength(2));
});

test("the chain's drawer offers the styles of the chosen brand", async () => {
  const asked = watchRequests();
  await renderScreen('PlessaGoods', { category_id: 1 });
  await screen.findAllByTestId('goods');
  // The one style offered belongs to this reply, so its id 77 in the later query proves that the
  // choice was passed on.
  next(getCtcSeries, { code: 0, data: { data: [{ id: 77, name: '小号翻盖' }] } });
  await press('筛选');
  await press('珂薇尔');
  await press('小号翻盖');
  await press('确定');
  await waitFor(() => expect(asked(getPlessaGoodsList).at(-1)).toMatchObject({ brand_id: '101', series_id: '77' }));
  // Comparing the whole list proves that styles were asked for just once, and not before a brand
  // was chosen.
  expect(asked(getCtcSeries)).toEqual([{ page: '1', per_page: '200', brand_id: '101' }]);
});

test.each(['PlessaGoods', 'FShopHome'] as const)('the drawer of %s offers brands on 全部 too', async (name) => {
  const asked = watchRequests();
  await renderScreen(name, undefined, { as: 'franchisee' });
  await screen.findAllByTestId('goods');
  await press('筛选');
  await screen.findByText('品牌');
  await press('珂薇尔');
  await press('确定');
  const list = name === 'FShopHome' ? getFTradeGoodsList : getPlessaGoodsList;
  await waitFor(() => expect(asked(list).at(-1)).toMatchObject({ brand_id: '101' }));
  // The drawer is opened a second time to change the category, which must bring a new request for
  // brands.
  await press('筛选');
  await press('腕表');
  const brands = { page: '1', per_page: '100' };
  // Exactly two requests are allowed: one without a category for 全部, then one for category 157.
  await waitFor(() => expect(asked(getBrandListAction)).toEqual([brands, { ...brands, category_id: '157' }]));
});

test('a wanted style is shared once, and not by who has left it', async () => {
  await renderScreen('PurchaseFindDetail', { id: 1 });
  // The mock never answers by itself, so the test decides when a picture has been measured.
  const measure = jest.spyOn(Image, 'getSize').mockImplementation(() => undefined as never);
  // Calls the success callback of the given `getSize` call with 320 by 240.
  const measured = (call: number) => act(async () => measure.mock.calls[call]?.[1]?.(320, 240));
  const cards = () => hostCalls.filter(({ method }) => method === 'shareMiniProgram');
  // The second tap falls while the first measurement is still open and must not start another.
  for (const _ of ['first tap', 'second tap']) await press('分享');
  expect(measure).toHaveBeenCalledTimes(1);
  await measured(0);
  await waitFor(() => expect(cards()).toHaveLength(1));
  await press('分享');
  // The user leaves between the tap and the measurement, so the late answer must not share a
  // second card.
  await act(async () => goPage('AboutPage'));
  await measured(1);
  expect(cards()).toHaveLength(1);
  measure.mockRestore();
});

test('a photo that matches nothing shows no orders, until a tab ends the search', async () => {
  const asked = watchRequests();
  await renderScreen('PurchaseFindList');
  await screen.findAllByTestId('order');
  // An empty `data` stands for a photo in which no style was recognised.
  next(getAiImgV2, { code: 0, data: {} });
  // Taken before the search, so the equal count afterwards proves that the orders were not asked
  // for without a filter.
  const before = asked(getPurchaseFindList).length;
  await searchByPhoto();
  await screen.findByText('暂无采购需求');
  expect(asked(getPurchaseFindList)).toHaveLength(before);
  await press('腕表');
  await pressFirst('order');
  await screen.findByText('找款单号');
  resetTapClock();
  await press('我要供货');
  // The dialog names the specialist for the category of the order that was opened, here 腕表.
  expect(await screen.findByText('腕表采购专员')).toBeOnTheScreen();
});

test.each([
  ['PlessaGoods', getPlessaGoodsList],
  ['FShopHome', getFTradeGoodsList],
] as const)('a tab of %s takes the words that were typed, and later pages keep them', async (name, list) => {
  const asked = watchRequests();
  await renderScreen(name);
  await screen.findAllByTestId('goods');
  await type(/搜索/, '色');
  // Typing alone must not send the words; the tab pressed next does.
  expect(asked(list).at(-1)).not.toHaveProperty('search');
  await press('全部');
  await waitFor(() => expect(asked(list).at(-1)).toMatchObject({ search: '色' }));
  const [card] = await screen.findAllByTestId('goods');
  // These words are typed but not submitted, so the next page must still belong to the search for
  // '色'.
  await type(/搜索/, '夹');
  // The count is also the index of the next request: after 3 requests, `asked(list)[3]` is the one
  // that scrolling causes.
  const before = asked(list).length;
  await scrollToEnd(card as never);
  await waitFor(() => expect(asked(list)[before]).toMatchObject({ search: '色' }));
});

test('the mini-shop searches by photo with an empty text, and back without', async () => {
  const asked = watchRequests();
  await renderScreen('FShopHome', undefined, { as: 'franchisee' });
  await screen.findAllByTestId('goods');
  await searchByPhoto();
  await screen.findByText('取消图搜');
  // The search text is two quote characters, not a string of length zero.
  await waitFor(() =>
    expect(asked(tradeImgSearch)[0]).toMatchObject({
      search: '""',
      franchise_search: '1',
      image_url: expect.stringMatching(/vqk-icon\/erp-img-search\/.*style\/img-search$/),
    }),
  );
  const before = asked(getFTradeGoodsList).length;
  await press('取消图搜');
  // The exact comparison proves that neither the photo nor the quoted text stays in the query.
  await waitFor(() => expect(asked(getFTradeGoodsList)[before]).toEqual({ ...paging, franchise_search: '1' }));
});

test.each(['同步商品设置', '分享'])('staff without the right are refused %s', async (name) => {
  await renderScreen('FShopHome', undefined, { as: 'trainee' });
  await press(name);
  expect(await screen.findByText('暂无此功能权限，请联系管理员开通权限')).toBeOnTheScreen();
});

test('who completes the shop in the mini-program, as told, shares it without opening the page anew', async () => {
  // The first two requests get a shop with no more than an id and a name, which is too little to
  // share. Later ones get the server's own record, as if the user had completed the shop
  // meanwhile.
  next(getPartnerShopDetail, ...[1, 2].map(() => ({ code: 0, data: { shop_id: 107, name: '小店' } })));
  await renderScreen('FShopHome', undefined, { as: 'franchisee' });
  await screen.findByText('小店');
  await press('分享');
  await screen.findByText('店铺信息不完整，无法分享，请先前往设置店铺信息');
  await press('取消');
  resetTapClock();
  // The page has stayed open, so this tap has to ask for the shop again to learn that it is
  // complete.
  await press('分享');
  expect(await screen.findByText('下载二维码')).toBeOnTheScreen();
});

test('a price that the mini-shop hides from staff is hidden in the detail too', async () => {
  await renderScreen('FShopHome', undefined, { as: 'trainee' });
  await pressFirst('goods');
  expect(await screen.findByText(/同行价/)).toHaveTextContent('同行价 ***');
});

test('the choices for a sync setting are left only after a question', async () => {
  await renderScreen('FShopSettingAdd', undefined, { as: 'franchisee' });
  // Gives the form a choice that would be lost, so that leaving it raises the question.
  await press('腕表');
  resetTapClock();
  await press('返回');
  await press('继续填写');
  expect(shownScreen()?.name).toBe('FShopSettingAdd');
});

testSending([
  {
    name: 'adding a sync setting',
    // 99999999 yuan would be 9,999,999,900 fen; the count below finds the new setting by an upper
    // price of 2,000,000,000, the limit it is expected to be held to.
    async open() {
      await renderScreen('FShopSettingAdd', undefined, { as: 'franchisee' });
      await press('腕表');
      await type('输入最高价格', '99999999');
    },
    taps: ['保存'],
    endpoint: addSyncSetting,
    count: () => ({
      settings: syncSettings(currentWorld()).filter((one) => one.peer_price_end === 2_000_000_000).length,
    }),
    change: { settings: 1 },
    done: '添加成功',
    // Choosing another category changes what would be sent.
    edit: () => press('箱包'),
  },
  {
    name: 'deleting a sync setting',
    open: () => renderScreen('FShopUpdateSetting', undefined, { as: 'franchisee' }),
    taps: ['删除', '删除'],
    isHarmless: true,
    repeatsAfterLoss: 'the next setting has the same button',
    endpoint: deleteSyncSetting,
    // Counts all settings, so exactly one may disappear.
    count: () => ({ settings: syncSettings(currentWorld()).length }),
    change: { settings: -1 },
    done: '删除成功',
  },
]);

// Another category drops brand, series and recognised styles but keeps the words. The same
// category drops only the styles, since `toEqual` treats an undefined field as absent. A new
// filter replaces the old choices, and its null brand is left out.
test('a procurement query loses what no longer fits', () => {
  const query = { category_id: 1, erp_brand_id: 7, series_id: 3, search: '链条', spu_ids: [1] };
  expect(withCategory(query, 157)).toEqual({ category_id: 157, search: '链条' });
  expect(withCategory(query, 1)).toEqual({ ...query, spu_ids: undefined });
  expect(withFilter(query, { category_id: 1, brand_id: null })).toEqual({ category_id: 1, search: '链条' });
});

// 19.99 * 100 is slightly below 1999 in floating point, so the result must be rounded. '1e3' is
// refused although `Number` would read it as 1000.
test.each([
  ['19.99', '', { peer_price_start: 1999 }],
  ['1e3', '', '请输入正确的价格'],
  ['200', '100', '最低价格不能高于最高价格'],
])('the price range %s to %s', (peer_price_start, peer_price_end, result) => {
  // The result is either a setting or a message; the array lets `toMatchObject` compare both, as
  // it does not take a bare string.
  expect([settingOf({ ...noFilter, peer_price_start, peer_price_end })]).toMatchObject([result]);
});

test("an item's title and facts", () => {
  expect(cleanTitle('Tote 其他颜色 未知系列 Bag')).toBe('Tote Bag');
  const goods = { id: 1, stock_code: 'A', shop_id: 1, official_size_name: '25', size_classification_name: '小号' };
  // Brand 259 shows the official size '25'; brand 1 shows the size class '小号'.
  expect([259, 1].map((brand_id) => Object.fromEntries(factsOf({ ...goods, brand_id })).大小)).toEqual(['25', '小号']);
});
