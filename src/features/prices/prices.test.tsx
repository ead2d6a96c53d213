import { next } from '@platform/answer';
import { offersOf } from '@platform/prices/deals';
import { follows, pricedStyles, priceVerdicts, surveys } from '@platform/prices/records';
import { currentWorld } from '@platform/server';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen, shownScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { pullDown, scrollToEnd } from '@test/scroll';
import { press, type } from '@test/user';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { getPriceDataCount } from '@/core/api';
import { emit, nativeEmitter } from '@/core/emitter';
import { goBack, goPage } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { getCheckBrand } from '@/features/inbound/api';
import { getAiImgV2 } from '@/features/recognition/api';
import { answerHost } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import {
  careItem,
  clearCheckPriceRecord,
  getCheckPriceListNew,
  getCheckRankList,
  getPriceData,
  getPriceQueryListData,
} from './api';

const refusal = { code: 40001, message: '服务繁忙' };
const first = async (text: string | RegExp) =>
  (await screen.findAllByText(text))[0] as ReturnType<typeof screen.getByText>;
const opens = (name: string, params: object = {}) =>
  waitFor(() => expect(shownScreen()).toMatchObject({ name, params }));

// On a busy computer a toast is gone again before the tap that brings it has ended.
const isTold = (text: string) => waitFor(() => expect(ToastBox.show).toHaveBeenCalledWith(text));
beforeEach(() => void jest.spyOn(ToastBox, 'show'));
afterEach(() => jest.restoreAllMocks());

test('after a failed switch the board goes on as the one that is shown', async () => {
  const asked = watchRequests();
  await renderScreen('CheckPriceHome');
  await first(/零售行情价/);
  next(getCheckRankList, refusal);
  await press('腕表榜');
  await isTold('服务繁忙');
  await waitFor(() => expect(screen.getByRole('tab', { name: '箱包榜' })).toBeSelected());
  await scrollToEnd(await first(/零售行情价/));
  await press('新品榜');
  await waitFor(() =>
    expect(asked(getCheckRankList).at(-1)).toMatchObject({ type: '4', date_period_type: '2', page: '1' }),
  );
  expect(asked(getCheckRankList).filter(({ category_id }) => category_id === '157')).toHaveLength(1);
});

test('a brand picked in the goods library is searched for above an older search', async () => {
  await renderScreen('CheckPriceNewSearch', { category: { id: 157, name: '腕表' } });
  await act(async () => goPage('GoodsStockPage', { categoryId: 1, categoryName: '箱包' }));
  await userEvent.press(await first('查看全部'));
  await opens('selectGoodsCat');
  await press('CORVELLE/珂薇尔');
  await opens('CheckPriceNewSearch', { category: { id: 1 }, brand: { id: 101 } });
  await act(async () => goBack());
  expect(shownScreen()?.name).toBe('GoodsStockPage');
});

test('a switch without a network leaves the board its brands', async () => {
  await renderScreen('CheckPriceHome');
  await screen.findAllByText('CORVELLE');
  next(getCheckRankList, refusal);
  for (const _ of '12') next(getCheckBrand, refusal);
  await press('腕表榜');
  await isTold('服务繁忙');
  await waitFor(() => expect(screen.getByRole('tab', { name: '箱包榜' })).toBeSelected());
  expect(await first('CORVELLE')).toBeOnTheScreen();
});

const dealtStyle = () =>
  pricedStyles(currentWorld()).find((one) => one.tag_hot && offersOf(currentWorld(), one).length === 0);

test('the detail opens on the deals when nothing is on offer, and sorts and narrows them', async () => {
  const asked = watchRequests();
  const style = dealtStyle();
  const count = Promise.withResolvers<void>();
  next(getPriceDataCount, { after: count.promise });
  await renderScreen('CheckPriceDetail', { id: style?.id ?? 0 });
  await pullDown(await screen.findByText('90天'));
  count.resolve();
  await first(/成交价格/);
  expect(asked(getPriceData)).toMatchObject([{ transaction_status: '1' }]);
  await press('价格');
  await press('筛选');
  await screen.findByText('选择成色');
  await press('90新/C级');
  await press('确定');
  const narrowed = { transaction_status: '1', sort_type: '2', sort: 'desc', degree: '900', min_price: '0', page: '1' };
  await waitFor(() => expect(asked(getPriceData).at(-1)).toMatchObject(narrowed));
  await press('准确');
  await screen.findByText('提交成功');
  expect(priceVerdicts(currentWorld())).toMatchObject([{ spu_id: style?.id, result: 1 }]);
});

test('when the number of deals comes only on another try, the records stay under their tab', async () => {
  const asked = watchRequests();
  next(getPriceDataCount, 'lost');
  await renderScreen('CheckPriceDetail', { id: dealtStyle()?.id ?? 0 });
  await first(/零售价格/);
  await act(async () => emit('lineBack'));
  await waitFor(() => expect(asked(getPriceDataCount)).toHaveLength(2));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(screen.getByRole('tab', { name: '共享仓' })).toBeSelected();
});

test('a follow whose answer is lost shows as it is on the server', async () => {
  await renderScreen('CheckPriceDetail', { id: 5001 });
  await screen.findByText('关注');
  next(careItem, 'lost');
  await press('关注');
  await screen.findByText('已关注');
  expect(follows(currentWorld()).filter(({ item_id }) => item_id === 5001)).toHaveLength(1);
});

test('a style that was followed on another phone meanwhile shows as the tap has left it', async () => {
  await renderScreen('CheckPriceDetail', { id: 5001 });
  await screen.findByText('关注');
  follows(currentWorld()).push({ id: 999, user_id: 1, item_id: 5001, created_at: '' });
  await press('关注');
  await waitFor(() => expect(follows(currentWorld()).some(({ item_id }) => item_id === 5001)).toBe(false));
  await waitFor(() => expect(screen.queryByText('已关注')).toBeNull());
  expect(screen.getByText('关注')).toBeOnTheScreen();
});

test('who has no shop yet books a style in by the simple form, in its category', async () => {
  await renderScreen('CheckPriceDetail', { id: 5001 }, { as: 'buyer' });
  await press('入库');
  await opens('PutInGoods', { category: { id: 1, name: '箱包' } });
});

test('the count of the side panel is that of its search, also without diamonds', async () => {
  const asked = watchRequests();
  await renderScreen('CheckPriceNewSearch', { category: { id: 159, name: '首饰' } });
  await first('回收参考价');
  await press('筛选');
  await screen.findByText('无钻');
  await press('无钻');
  await waitFor(() => expect(asked(getCheckPriceListNew).at(-1)).toMatchObject({ per_page: '1', is_diamond: '0' }));
  await screen.findByText(/确定（\d+款）/);
  await press(/确定/);
  await waitFor(() => expect(asked(getCheckPriceListNew).at(-1)).toMatchObject({ per_page: '10', is_diamond: '0' }));
});

test('an empty field searches the hint, and later pages ignore what is typed since', async () => {
  const asked = watchRequests();
  await renderScreen('CheckPriceSearch', { key: '箱包', isFirst: true });
  await screen.findByText('历史搜索');
  await press('搜索');
  const card = await first(/公价/);
  await type('搜索品牌、系列、款式', '腕表');
  await scrollToEnd(card);
  await waitFor(() => expect(asked(getCheckPriceListNew).length).toBeGreaterThan(1));
  expect(asked(getCheckPriceListNew).filter(({ keyword }) => keyword !== '箱包')).toEqual([]);
});

test('the survey wants stars and a reason, and drops complaints when it turns to praise', async () => {
  await renderScreen('FeedBack', { type: 1, value: '链条包' });
  await press('提交');
  await screen.findByText('请选择满意度');
  for (const name of ['2星', '筛选不方便', '4星', '提交']) await press(name);
  await screen.findByText('请选择原因');
  for (const name of ['排序合理', '与搜索词相关', '提交']) await press(name);
  await screen.findByText('感谢您的参与！');
  expect(surveys(currentWorld())).toMatchObject([
    { source: 1, satisfied_degree: 80, reason: '15,11', content: '链条包' },
  ]);
});

test('the records stay when clearing fails, and go when it succeeds', async () => {
  await renderScreen('CheckPriceRecord');
  await first(/查价时间/);
  next(clearCheckPriceRecord, refusal);
  await press('清空');
  await press('确认');
  await isTold('服务繁忙');
  resetTapClock();
  await press('确认');
  await screen.findByText('暂无查价记录');
});

test('a category that is chosen beside a search shows, and can be taken off again', async () => {
  const asked = watchRequests();
  await renderScreen('CheckPriceSearch', { isCategory: true });
  await waitFor(() => expect(asked(getCheckPriceListNew).at(-1)).toMatchObject({ category_id: '1' }));
  await press('腕表');
  await userEvent.press(screen.getByTestId('mask'));
  expect(await screen.findByText('腕表')).toBeOnTheScreen();
  await press('搜索');
  await waitFor(() => expect(asked(getCheckPriceListNew).at(-1)).toMatchObject({ category_id: '157' }));
  await press('筛选');
  await press('重置');
  await press('确定');
  await screen.findByText('全部品类');
  await waitFor(() => expect(asked(getCheckPriceListNew).at(-1)?.category_id).toBeUndefined());
});

test('scrolling to the rows of a board builds nothing', async () => {
  await renderScreen('CheckPriceHome');
  const line = await first(/零售行情价/);
  const chips = () => screen.getAllByRole('radio', { name: '总榜', includeHiddenElements: true });
  await waitFor(() => expect(chips()).toHaveLength(2));
  const before = chips();
  await scrollToEnd(line);
  expect(screen.getAllByRole('radio', { name: '总榜' })).toHaveLength(2);
  expect(chips()).toEqual(before);
});

test('a photo that shows nothing known is taken again', async () => {
  next(getAiImgV2, { code: 0, data: { items: [] } });
  await renderScreen('PriceQueryMiddlePage', { path: 'https://example.com/a.jpg', category: 'Watch' });
  await press('重新拍摄');
  await screen.findByText(/请拍摄商品正面/);
});

test('a photo whose category is known is searched at once', async () => {
  const asked = watchRequests();
  await renderScreen('PriceQueryMiddlePage', { path: 'https://example.com/a.jpg', category: 'Watch' });
  await screen.findByText('识别出以下款式');
  expect(asked(getAiImgV2)).toHaveLength(1);
  expect(screen.queryByText(/链条包/)).toBeNull();
});

test('an older Android phone goes by the category sheet and its photo page to the result', async () => {
  playSystem('android');
  await renderScreen('CheckPrice');
  answerHost('RNToolsManager', 'fetchAppVersion', (done) => done('1.3.10', '1'));
  await press('拍照识款');
  await screen.findByText('请选择想识款的商品');
  await press('箱包');
  await screen.findByText(/请拍摄商品正面/);
  await act(async () => nativeEmitter.emit('onImageResult', 'https://example.com/a.jpg'));
  await opens('AiResult', { url: 'https://example.com/a.jpg?x-oss-process=style/img-search', category_id: 1 });
});

test('a label picked on an iPhone goes up whole', async () => {
  playSystem('ios');
  playPhotos([{ uri: 'file:///label', width: 900, height: 300 }]);
  const upload = jest.fn(async () => true);
  answerHost('AliyunOSS', 'upload', upload);
  await renderScreen('ChanelCamera');
  await press('相册');
  await screen.findByText('重拍');
  expect(upload).toHaveBeenCalledWith(expect.anything(), expect.anything(), 'file:///label', 'image/jpeg');
});

test('the older list shows the prices of the category and the grade that are chosen', async () => {
  const asked = watchRequests();
  await renderScreen('PriceQueryListView');
  await first(/零售行情价/);
  await press('筛选');
  await screen.findByText('筛选条件');
  for (const name of ['腕表', '选择成色', '90新/C级']) await press(name);
  await press('确定');
  await waitFor(() => expect(asked(getPriceQueryListData).at(-1)).toMatchObject({ category_id: '157', degree: '900' }));
  await waitFor(() => expect(screen.getAllByText('90新/C级').length).toBeGreaterThan(1));
  expect(screen.getByRole('tab', { name: '腕表' })).toBeSelected();
});

test('a keyword goes through all brands of the older list, not only the one that is set at first', async () => {
  const asked = watchRequests();
  await renderScreen('PriceQueryListView');
  await waitFor(() => expect(asked(getPriceQueryListData).at(-1)?.brand_id).toBeDefined());
  await type('请输入关键词搜索', '链条包');
  await press('搜索');
  await waitFor(() => expect(asked(getPriceQueryListData).at(-1)).toMatchObject({ keyword: '链条包' }));
  expect(asked(getPriceQueryListData).at(-1)?.brand_id).toBeUndefined();
});
