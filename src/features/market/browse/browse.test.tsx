import { next } from '@platform/answer';
import type { SampleAccount } from '@platform/login';
import { currentWorld } from '@platform/server';
import { userOf } from '@platform/standing';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen, shownScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { scrollToEnd } from '@test/scroll';
import { pause, press, type } from '@test/user';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { checkTrade } from '@/core/api';
import { goBack, goPage } from '@/core/navigation/navigation';
import { StorageUtil } from '@/core/storage';
import { resetTapClock } from '@/core/tap';
import { getState } from '@/store/store';
import { getFranchiseeGoodsList, getShopList, getTradeGoodsList, tradeImgSearch } from '../api';
import { plainGoods } from '../testing';

const openTab = (as?: SampleAccount) => renderScreen('Tabbar', { screen: 'PurchaseTabGoodsList' }, { as });
const firstCard = async () => (await screen.findAllByTestId('goods'))[0] as ReturnType<typeof screen.getByTestId>;
const expectScreen = (name: string, params?: object) =>
  waitFor(() => expect(shownScreen()).toMatchObject({ name, ...(params && { params }) }));

afterEach(() => jest.restoreAllMocks());

test('sort and filter go into the requests, later pages follow the last row, and a tab clears the filter', async () => {
  const asked = watchRequests();
  const last = () => asked(getTradeGoodsList).at(-1);
  await renderScreen('PurchaseGoodsList');
  await press('默认排序');
  await press('价格降序');
  await press('品牌筛选');
  await press('珂薇尔');
  await type('最低价格', '90000');
  await type('最高价格', '0');
  await press('确定');
  const filter = { category_id: '1', brand_id: '101', peer_price_start: '0', peer_price_end: '9000000' };
  await waitFor(() => expect(last()).toMatchObject({ ...filter, sort: 'desc', page: '1' }));

  await press('全部');
  await waitFor(() => expect(last()).not.toHaveProperty('brand_id'));
  await scrollToEnd(await firstCard());
  await waitFor(() => expect(last()).toMatchObject({ page: '1', sort: 'desc', sort_val: expect.any(String) }));
});

test('a photo from the album goes up, and is searched for in the chosen category', async () => {
  const asked = watchRequests();
  playPhotos([{}]);
  await renderScreen('TradeSearchCamera');
  await press('腕表');
  await press('相册');
  await firstCard();
  const image_url = expect.stringMatching(/^http.*\?x-oss-process=style\/img-search$/);
  expect(asked(tradeImgSearch)[0]).toMatchObject({ image_url, category_id: '157', search: '""', page: '1' });
});

test('goods that answer late never land among the shops', async () => {
  const late = Promise.withResolvers<void>();
  next(getTradeGoodsList, { after: late.promise });
  await renderScreen('PurchaseGoodsList');
  await press('店铺');
  await screen.findByText('拾光名品');
  await act(async () => late.resolve());
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(screen.queryByTestId('goods')).toBeNull();
});

test('a card opens its goods, but shows the lock to a user without trade access', async () => {
  const { unmount } = await openTab('buyer');
  await userEvent.press(await firstCard());
  await waitFor(() => expect(getState().lockVisible).toBe(true));
  expect(shownScreen()?.name).toBe('PurchaseTabGoodsList');
  await unmount();

  await openTab();
  await userEvent.press(await firstCard());
  await expectScreen('MyGoodsDetailView');
});

test.each<[SampleAccount, string, string, object?]>([
  ['student', '校友云仓', 'StudentStock'],
  ['franchisee', '加盟货链通', 'FinStock'],
  ['owner', '入库', 'Inbound', { type: 'trade' }],
  ['liteSeller', '入库', 'HomeGuidePage', { fromPage: 'trade' }],
  ['buyer', '入库', 'PutInGoods'],
  ['owner', '当季箱包上新', 'LivePlayerListView', { selectedRoomID: 2 }],
])('on the tab the %s taps %s and gets to %s', async (...[as, text, name, params]) => {
  await openTab(as);
  await press(text);
  await expectScreen(name, params);
});

test.each<[SampleAccount, string, string]>([
  ['owner', '校友云仓', '仅学员用户可使用，可联系客服咨询学习事宜！'],
  ['student', '加盟货链通', '仅加盟商用户可使用，可联系客服咨询加盟事宜！'],
  ['trainee', '入库', '暂无入库权限，请联系ERP店铺管理员开通'],
])('on the tab the %s is refused %s', async (as, text, refusal) => {
  await openTab(as);
  await press(text);
  expect(await screen.findByText(refusal)).toBeOnTheScreen();
});

test('once a verification has opened the market, the hidden prices show on the next visit', async () => {
  await openTab('buyer');
  await screen.findAllByText(/\d\*/);
  userOf(currentWorld(), 3).certifications.is_student = 1;
  await act(async () => goPage('AboutPage'));
  await act(async () => goBack());
  await waitFor(() => expect(screen.queryAllByText(/\d\*/).length).toBe(0));
  await firstCard();
});

test('a search hands its filter back once, without the keyword', async () => {
  const asked = watchRequests();
  const callBack = jest.fn();
  await renderScreen('PurchaseSearchPage', { filterObj: { degree: 990 }, shop_type: 2, callBack });
  await type('请输入关键词搜索', '链条包');
  await press('搜索');
  await waitFor(() =>
    expect(asked(getTradeGoodsList)[0]).toMatchObject({ search: '链条包', degree: '990', shop_type: '2' }),
  );
  await press('腕表');
  await act(async () => goBack());
  await waitFor(() => expect(callBack.mock.calls).toEqual([[{ category_id: 157 }]]));
});

test('the drawer names a brand that was chosen before the search', async () => {
  await renderScreen('PurchaseSearchPage', { filterObj: { category_id: 1, brand_id: 101 } });
  await type('请输入关键词搜索', '链条包');
  await press('搜索');
  await press('品牌筛选');
  // At the head of the section and among its options.
  await waitFor(() => expect(screen.getAllByText('珂薇尔')).toHaveLength(2));
});

test('an unverified user is offered the ways in instead of results', async () => {
  await renderScreen('PurchaseSearchPage', undefined, { as: 'buyer' });
  await press('搜索');
  await press('邀请码认证');
  await expectScreen('invitePurchase');
});

test('a member who may buy in the market may search it without a verification', async () => {
  next(checkTrade, { code: 0, data: { is_member: 1 } });
  await renderScreen('PurchaseSearchPage', undefined, { as: 'buyer' });
  await press('搜索');
  await expectScreen('PurchaseSearchGoodsList');
});

test('a lost check turns nobody away from the search, and who is known to have access needs none', async () => {
  next(checkTrade, 'unreachable');
  await renderScreen('PurchaseSearchPage', undefined, { as: 'buyer' });
  await press('搜索');
  await screen.findByText('网络异常，请检查网络');
  await pause();
  expect(screen.queryByText(/仅对认证用户开放/)).toBeNull();
  await StorageUtil.save('canLocal', true);
  const asked = watchRequests();
  await press('搜索');
  await expectScreen('PurchaseSearchGoodsList');
  expect(asked(checkTrade)).toEqual([]);
});

test('a category tab stays behind when words are searched for, and a shop found by its name shows', async () => {
  await openTab('owner');
  await press('腕表');
  await press('请输入关键词搜索');
  await expectScreen('PurchaseSearchPage', { filterObj: {} });
  await type('请输入关键词搜索', '拾光名品');
  resetTapClock();
  await press('搜索');
  expect(await screen.findByRole('tab', { name: '店铺', selected: true })).toBeOnTheScreen();
  expect(await screen.findByText('拾光名品')).toBeOnTheScreen();
});

test('the search of a source waits for words, and asks that source only', async () => {
  const asked = watchRequests();
  await renderScreen('PurchaseSearchGoodsList', { fromPage: 'FinStock' });
  await type('请输入关键词搜索', '南巷');
  expect(asked(getFranchiseeGoodsList)).toEqual([]);
  await press('搜索');
  await screen.findByText('南巷奢品');
  expect(asked(getFranchiseeGoodsList)[0]).toMatchObject({ search: '南巷', data_special_type: '4' });
  expect(asked(getShopList)[0]).toMatchObject({ search: '南巷', franchisees_self_shop: '1' });
});

test('the pickers hand back goods that are not yet chosen, and a shop', async () => {
  const goods = plainGoods();
  const callBack = jest.fn();
  const pick = async (goodsList: { id: number }[]) => {
    const shown = await renderScreen('FindGoods', { shop_id: 102, goodsList, callBack }, { as: 'buyer' });
    await type('请输入关键词搜索', goods.stock_code);
    await press('搜索');
    await waitFor(() => expect(screen.getAllByTestId('goods')).toHaveLength(1));
    await press(goods.goods_title);
    return shown;
  };
  const first = await pick([goods]);
  expect(await screen.findByText('该商品已添加')).toBeOnTheScreen();
  await first.unmount();
  const second = await pick([]);
  await waitFor(() => expect(callBack.mock.calls).toEqual([[expect.objectContaining({ id: goods.id })]]));
  await second.unmount();

  resetTapClock();
  next(getShopList, { code: 0, data: { data: [{ id: 104, nickname: '半糖二奢' }] } });
  await renderScreen('FindShop', { filterObj: { name: '半糖' }, callBack });
  await press('半糖二奢');
  expect(callBack).toHaveBeenLastCalledWith({ id: 104, name: '半糖二奢' });
});

test('publishing leads the verified owner to the form, and the newcomer to a verification', async () => {
  const { unmount } = await renderScreen('PurchaseGoodsList', undefined, { as: 'newcomer' });
  await press('发布');
  expect(await screen.findByText('同行认证')).toBeOnTheScreen();
  await unmount();
  await renderScreen('PurchaseGoodsList');
  await press('发布');
  await expectScreen('PutInGoods');
});
