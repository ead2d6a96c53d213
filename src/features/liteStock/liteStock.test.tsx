import { next } from '@platform/answer';
import { sampleEstimate } from '@platform/estimates/records';
import { identOrders } from '@platform/identify/records';
import { sampleOrder } from '@platform/identifyOrders/samples';
import { bumps } from '@platform/listings/records';
import { listingOf } from '@platform/market/records';
import { currentWorld } from '@platform/server';
import { isOnMarket } from '@platform/stock';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen, shownScreen, startAs } from '@test/render';
import { pullDown } from '@test/scroll';
import { testSending } from '@test/sending';
import { press } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { partition } from 'es-toolkit/array/partition';
import { sumBy } from 'es-toolkit/math/sumBy';
import { knownShopId } from '@/core/account/session';
import { goPage } from '@/core/navigation/navigation';
import { isOk } from '@/core/request/outcome';
import { getShopType } from '@/erp/common/api';
import { getIdentError, getIfBrandSupportIdentify, submitAuthenticationData } from '@/features/identify/api';
import { blingGoods } from '@/features/listings/api';
import { answerHost } from '@/host/hostModule';
import { getGoodsListCount, oneKeyUploadGoods, publishGoodsv3, updateGoodsStatus } from './api';
import { blankForm, fieldsOf, recognised, unrecognised } from './form/rules';

const seller = { as: 'liteSeller' } as const;
const enter = async (field: string, text: string) =>
  fireEvent.changeText(await screen.findByPlaceholderText(field), text);
const own = () => currentWorld().goods.filter(({ shop_id }) => shop_id === 105);
const goods = (id: number) => own().find((one) => one.id === id) as ReturnType<typeof own>[number];
const first = async (name: string) => fireEvent.press((await screen.findAllByText(name))[0] as never);

async function addPhotos() {
  playPhotos([{}, {}]);
  await press('上传图片');
  await press('相册');
}

async function fillNewBag() {
  await renderScreen('PutInGoods', undefined, seller);
  await press('箱包');
  await fillBag();
}

async function fillBag() {
  await addPhotos();
  await press('我知道了');
  await press(/^成色/);
  await press('99新/S级');
  await fireEvent.changeText(screen.getByLabelText('同行价'), '1200');
  await fireEvent.changeText(screen.getByLabelText('成本价'), '19.99');
}

test('a photographed bag is recognised, booked in and listed with an authentication', async () => {
  await fillNewBag();
  expect(screen.getByText('识款结果')).toBeOnTheScreen();
  await press('入库并上架');
  await enter('请输入售价', '1');
  await fireEvent(await screen.findByLabelText('图片鉴定'), 'valueChange', true);
  expect(await screen.findByText('售价需大于鉴定费，请重新设置')).toBeOnTheScreen();
  await enter('请输入售价', '1300');
  await fireEvent(screen.getByLabelText('图片鉴定'), 'valueChange', true);
  // 29.90 for the authentication, then 1% of the rest, as the order will say.
  expect(screen.getByText(/1,257\.40/)).toBeOnTheScreen();
  await press('确认上架');
  await waitFor(() => expect(shownScreen()?.name).toBe('GoodsOk'));
  const booked = goods(50_001);
  expect(booked).toMatchObject({
    peer_price: 130_000,
    cost_price: 1999,
    degree: 990,
    category_id: 1,
    is_sync_trade: 1,
  });
  expect(listingOf(currentWorld(), booked).service).toBe(1);
});

test('who has no shop yet is led to the bail of a shop, and has the shop with the first goods', async () => {
  await renderScreen('PutInGoods', { category: { id: 1, name: '箱包' } }, { as: 'student' });
  await fillBag();
  next(publishGoodsv3, { code: 120103, message: '保证金不足' });
  await press('入库并上架');
  await press('确认上架');
  await press('去缴纳');
  expect(await screen.findByRole('tab', { name: '店铺保证金', selected: true })).toBeOnTheScreen();
  await press('返回');
  await press('仅入库');
  await waitFor(() => expect(shownScreen()?.name).toBe('GoodsOk'));
  const shopId = currentWorld().goods.find(({ id }) => id === 50_001)?.shop_id;
  await waitFor(async () => expect(await knownShopId()).toBe(shopId));
});

test('whoever opened the form also hears of the goods that are booked in after the first', async () => {
  const callBack = jest.fn();
  await renderScreen('PutInGoods', { callBack }, seller);
  for (const count of [1, 2]) {
    await press('箱包');
    await fillBag();
    await press('仅入库');
    await press('继续入库');
    expect(callBack).toHaveBeenCalledTimes(count);
  }
});

test('a new item with photos is left only after a question', async () => {
  await fillNewBag();
  await press('返回');
  await press('继续填写');
  expect(screen.getByText('识款结果')).toBeOnTheScreen();
});

test('an edit of which only a choice was changed is left after a question too', async () => {
  await renderScreen('PutInGoods', { stock_code: 'VQ101855' }, seller);
  await press(/^成色/);
  await press('85新/D级');
  await press('返回');
  await press('继续填写');
  expect(screen.getByText('85新/D级')).toBeOnTheScreen();
});

test('an edit keeps what was not touched', async () => {
  await renderScreen('PutInGoods', { stock_code: 'VQ101855' }, seller);
  await screen.findByPlaceholderText('请输入商品标题');
  const { cost_price, retail_price, replenish_pic, in_stock_time, brand } = goods(1855);
  await enter('请输入商品标题', '新标题');
  await press('仅入库');
  await waitFor(() => expect(shownScreen()?.name).toBe('GoodsOk'));
  expect(goods(1855)).toMatchObject({
    goods_title: '新标题',
    cost_price,
    retail_price,
    replenish_pic,
    in_stock_time,
    brand,
  });
});

test('a listed item keeps its authentication, and a further photo changes nothing else', async () => {
  const listed = own().find((one) => isOnMarket(one) && listingOf(currentWorld(), one).service === 1);
  const { id = 0, stock_code = '', replenish_pic = '' } = listed ?? {};
  await renderScreen('PutInGoods', { stock_code }, seller);
  await screen.findByPlaceholderText('请输入商品标题');
  await addPhotos();
  await press('入库并上架');
  await screen.findByLabelText('图片鉴定');
  expect(screen.queryByText('识款结果')).toBeNull();
  await press('确认上架');
  await waitFor(() => expect(shownScreen()?.name).toBe('GoodsOk'));
  expect(goods(id).replenish_pic?.length).toBeGreaterThan(replenish_pic.length);
  expect(listingOf(currentWorld(), goods(id)).service).toBe(1);
});

test('a stored authentication is neither sent nor dropped unseen', async () => {
  const listed = own().find((one) => isOnMarket(one) && listingOf(currentWorld(), one).service === 1);
  await renderScreen('PutInGoods', { stock_code: listed?.stock_code }, seller);
  await screen.findByPlaceholderText('请输入商品标题');
  next(getIfBrandSupportIdentify, { code: 50000, message: '稍后再试' }, { code: 0, data: { result_detection: true } });
  await press('入库并上架');
  await screen.findByText('稍后再试');
  expect(screen.getByRole('button', { name: '确认上架' })).toBeDisabled();
  await press('重新加载');
  expect(await screen.findByText(/^原来赠送的图片鉴定已不再提供/)).toBeOnTheScreen();
  await press('确认上架');
  await waitFor(() => expect(shownScreen()?.name).toBe('GoodsOk'));
  expect(listingOf(currentWorld(), goods(listed?.id ?? 0)).service).toBe(0);
});

test('an item with an authentication is listed only once the warning of its brand is known', async () => {
  const listed = own().find((one) => isOnMarket(one) && listingOf(currentWorld(), one).service === 1);
  await renderScreen('PutInGoods', { stock_code: listed?.stock_code }, seller);
  await screen.findByPlaceholderText('请输入商品标题');
  const warning = Promise.withResolvers<void>();
  next(getIdentError, { after: warning.promise });
  await press('入库并上架');
  await waitFor(() => expect(screen.getByRole('button', { name: '确认上架' })).toBeEnabled());
  await press('确认上架');
  await screen.findByText('正在获取鉴定提示，请稍后再试');
  expect(screen.queryByLabelText('图片鉴定')).toBeNull();
  await act(async () => warning.resolve());
  await screen.findByLabelText('图片鉴定');
  await press('确认上架');
  await waitFor(() => expect(shownScreen()?.name).toBe('GoodsOk'));
});

test('the form turns away staff without the role, and leased shops', async () => {
  await renderScreen('PutInGoods', undefined, { as: 'trainee' });
  expect(await screen.findByText('您没有权限')).toBeOnTheScreen();
  await screen.unmount();
  next(getShopType, { code: 0, data: { shop_type: 2 } });
  await renderScreen('PutInGoods', undefined, seller);
  expect(await screen.findByText('租赁店铺不可商品入库')).toBeOnTheScreen();
});

test.each([
  ['a trainee', 'trainee', { role_ids: [5] }, false],
  ['staff who book goods in here', 'trainee', { role_ids: [1] }, true],
  ['who was let go', 'trainee', { role_ids: [1], is_enable: 0 }, false],
  ['an administrator', 'admin', { role_ids: [] }, true],
] as const)(
  'the server asks for a role or a right before %s lists, takes down and deletes goods',
  async (_, as, fields, may) => {
    await startAs(as);
    const [member, shopId] = as === 'admin' ? [16, 102] : [12, 101];
    Object.assign(currentWorld().staff.find(({ id }) => id === member) ?? {}, fields);
    const item = currentWorld().goods.find((one) => one.shop_id === shopId && isOnMarket(one));
    const { id = 0, stock_code = '', peer_price } = item ?? {};
    for (const call of [
      () => oneKeyUploadGoods({ status: 1, stock_code, peer_price: '100' }),
      () => updateGoodsStatus({ id, type: 2 }),
      () => updateGoodsStatus({ id, type: 1 }),
    ])
      expect(isOk(await call().catch(() => undefined))).toBe(may);
    expect(currentWorld().goods.some((one) => one.id === id && one.peer_price === peer_price)).toBe(!may);
  },
);

test.each([undefined, true])('who has no shop yet gets from the stock to the form (chooses: %s)', async (forchoose) => {
  await renderScreen('MyStockGoodsListView', { forchoose }, { as: 'student' });
  await press('商品入库');
  await waitFor(() => expect(shownScreen()?.name).toBe('PutInGoods'));
});

test('only the attributes of the category are sent', () => {
  const entry = { id: 3, name: '甲' };
  const form = {
    ...blankForm(),
    picList: ['a', 'b', 'c'],
    p_series: entry,
    series: entry,
    color_classification: entry,
    watch_movement: '石英',
  };
  const sent = (id: number) => fieldsOf({ ...form, category: { id, name: '' }, in_stock_time: '' }, 0);
  const always = { status: 0, front_pic: 'a', image_description: 'b,c' };
  expect(sent(157)).toEqual({ ...always, category_id: 157, p_series_id: 3, series_id: 3, watch_movement: '石英' });
  expect(sent(158)).toEqual({ ...always, category_id: 158 });
});

test('recognition leaves a title of the user alone, and an unknown brand fills nothing', () => {
  const item = {
    id: 7,
    title: '识别的',
    brand: { id: 1, name: '甲' },
    p_series: { id: 2, name: '系列', other_name: 'S' },
  };
  const typed = { ...blankForm(), goods_title: '我的' };
  expect(recognised(typed, item)).toMatchObject({ goods_title: '我的', series: { id: 2, name: '系列 S' } });
  expect(unrecognised(typed, item).goods_title).toBe('我的');
  expect(unrecognised({ ...typed, goods_title: '识别的' }, item).goods_title).toBe('');
  expect(recognised(typed, { ...item, brand: { id: 9, name: '未知品牌' } })).toEqual({ goods_id: 7 });
});

test('all that waits is listed at once; a lack of bail is no success', async () => {
  await renderScreen('MyStockGoodsListView', undefined, seller);
  await press(/^待上架\([1-9]/);
  next(oneKeyUploadGoods, { code: 120103 });
  await press('全部上架');
  await press('确定');
  expect(await screen.findByText('保证金不足')).toBeOnTheScreen();
  expect(screen.queryByText('商品已上架成功')).toBeNull();
  await press('取消');
  await press('全部上架');
  await press('确定');
  expect(await screen.findByText('待上架(0)')).toBeOnTheScreen();
  expect(isOnMarket(goods(1855))).toBe(true);
});

test('a typed word counts from the next tap on a tab, also for what is listed at once', async () => {
  await renderScreen('MyStockGoodsListView', undefined, seller);
  await enter('搜索商品标题', '腕表');
  await press(/^待上架\(/);
  const waiting = own().filter((one) => one.stock_num > 0 && !isOnMarket(one));
  const watches = waiting.filter(({ goods_title }) => goods_title.includes('腕表'));
  expect(await screen.findByText(`待上架(${watches.length})`)).toBeOnTheScreen();
  await press('全部上架');
  await press('确定');
  expect(await screen.findByText('待上架(0)')).toBeOnTheScreen();
  expect(waiting.filter(isOnMarket)).toEqual(watches);
});

test('once the word is deleted, all that its rows show is listed, and the rest comes into view', async () => {
  await renderScreen('MyStockGoodsListView', undefined, seller);
  await enter('搜索商品标题', '腕表');
  await press(/^待上架\(/);
  const waiting = own().filter((one) => one.stock_num > 0 && !isOnMarket(one));
  const [watches, others] = partition(waiting, ({ goods_title }) => goods_title.includes('腕表'));
  await screen.findByText(`待上架(${watches.length})`);
  await enter('搜索商品标题', '');
  await press('全部上架');
  expect(await screen.findByText('全部上架“腕表”')).toBeOnTheScreen();
  await press('确定');
  expect(await screen.findByText(`待上架(${others.length})`)).toBeOnTheScreen();
  expect(waiting.filter(isOnMarket)).toEqual(watches);
  await enter('搜索商品标题', '腕表');
  await pullDown(screen.getByText(others[0]?.goods_title ?? ''));
  expect(await screen.findByText('待上架(0)')).toBeOnTheScreen();
});

test('while the counts are unknown the tabs name none', async () => {
  next(getGoodsListCount, 'unreachable');
  await renderScreen('MyStockGoodsListView', undefined, seller);
  await screen.findAllByText(/^默认仓/);
  expect(screen.getByRole('tab', { name: '全部' })).toBeOnTheScreen();
});

test('a re-shine says how many are used', async () => {
  await renderScreen('MyStockGoodsListView', undefined, seller);
  await first('擦亮');
  expect(await screen.findByText('今日已擦亮 1/5 次')).toBeOnTheScreen();
  await press('我知道了');
  next(blingGoods, { code: 30001 });
  await first('擦亮');
  expect(await screen.findByText(/今日已擦亮 5\/5 次/)).toBeOnTheScreen();
});

test('the filter narrows the rows and the counts, but not what is listed at once', async () => {
  await renderScreen('MyStockGoodsListView', undefined, seller);
  await press('筛选');
  await fireEvent.press(await screen.findByText('箱包'));
  await press('确定');
  expect(
    await screen.findByText(`全部(${own().filter(({ category_id }) => category_id === 1).length})`),
  ).toBeOnTheScreen();
  await press(/^待上架\([1-9]/);
  await press('全部上架');
  expect(await screen.findByText('全部上架，含筛选之外的商品')).toBeOnTheScreen();
});

test('goods that are taken down can no longer be shared', async () => {
  await renderScreen('StockGoodsDetailView', { stock_code: 'VQ100255' }, seller);
  expect(await screen.findByText('分享')).toBeOnTheScreen();
  await press('下架');
  expect(await screen.findByText('待上架')).toBeOnTheScreen();
  expect(screen.queryByText('分享')).toBeNull();
});

test('a recognition after the card was cleared can be taken back too', async () => {
  await fillNewBag();
  await press('清空识款结果');
  await press('拍照识款，自动填写');
  await press('相册');
  await press('我知道了');
  expect(screen.queryByText('识款结果')).toBeNull();
  expect(screen.queryByText('商品信息-商品标题不能为空')).toBeNull();
  await press('清空');
  expect(screen.getByText('商品信息-商品标题不能为空')).toBeOnTheScreen();
});

test('the success screen starts the authentication of the item that it names', async () => {
  await renderScreen('GoodsOk', { stock_code: 'VQ100255' }, seller);
  await press('图片鉴定，为您保驾护航');
  const { brand_id: id, category_id } = goods(255);
  await waitFor(() => expect(shownScreen()?.params).toMatchObject({ id, category_id, goods_code: '' }));
});

test('the detail opens the authentication of its item', async () => {
  await renderScreen('MyStockGoodsListView', undefined, seller);
  const form = { appraisal_classify_id: 101001, service_id: 1, photos: '[]', form_token: 'form' } as const;
  const made = await submitAuthenticationData({ ...form, erp_goods_code: goods(255).goods_code });
  const order_num = made?.data.order_jd.order_num ?? '';
  Object.assign(identOrders(currentWorld()).at(-1) ?? {}, { state: 'paid' });
  await act(async () => goPage('StockGoodsDetailView', { stock_code: 'VQ100255' }));
  expect(await screen.findByText('你要知道的事')).toBeOnTheScreen();
  await press(order_num);
  expect(shownScreen()).toMatchObject({ name: 'IdentificationResultView', params: { order_num } });
});

test.each([
  ['test in hand', 'RealIdentificationDetailView', () => sampleOrder(currentWorld(), 'itemBack'), /^ZJ\d+$/],
  ['price estimate', 'PriceEstimateResultView', () => sampleEstimate(currentWorld(), 'range'), /^GJ\d+$/],
])('the detail opens the %s of its item, which names the item again', async (_, name, orderOf, number) => {
  await renderScreen('ChooseGoodsListView');
  await act(async () => goPage('StockGoodsDetailView', { stock_code: orderOf().stock_code ?? '' }));
  await press(number);
  expect(await screen.findByText('关联商品')).toBeOnTheScreen();
  expect(shownScreen()?.name).toBe(name);
});

testSending([
  {
    name: 'a re-shine',
    isOwnView: true,
    open: () => renderScreen('MyStockGoodsListView', undefined, seller),
    taps: ['擦亮'],
    endpoint: blingGoods,
    count: () => ({ bumps: bumps(currentWorld()).length }),
    change: { bumps: 1 },
    done: '擦亮成功',
  },
  {
    name: 'listing an item at a new price',
    isOwnView: true,
    isHarmless: true,
    async open() {
      await renderScreen('MyStockGoodsListView', undefined, seller);
      await press(/^待上架\([1-9]/);
      await first('上架');
      await enter('请输入售价', '88123');
    },
    taps: ['确认上架'],
    edit: () => enter('请输入售价', '88124'),
    endpoint: oneKeyUploadGoods,
    count: () => ({
      listed: own().filter(isOnMarket).length,
      atPrice: own().filter(({ peer_price }) => peer_price === 8_812_300).length,
    }),
    change: { listed: 1, atPrice: 1 },
    done: '保存成功',
  },
  {
    name: 'booking goods in',
    open: fillNewBag,
    taps: ['仅入库'],
    edit: () => fireEvent.changeText(screen.getByLabelText('成本价'), '500'),
    endpoint: publishGoodsv3,
    count: () => ({ goods: own().length, costFen: sumBy(own(), (goods) => goods.cost_price ?? 0) }),
    change: { goods: 1, costFen: 1999 },
    done: () => shownScreen()?.name === 'GoodsOk',
  },
]);

test('nothing is saved while a photo is on its way', async () => {
  playPhotos([{}]);
  let arrive = (_isStored: boolean) => {};
  answerHost(
    'AliyunOSS',
    'upload',
    () =>
      new Promise((resolve) => {
        arrive = resolve;
      }),
  );
  await renderScreen('PutInGoods', { stock_code: 'VQ101855' }, seller);
  await press('上传图片');
  await press('相册');
  await waitFor(() => expect(screen.getByRole('button', { name: '仅入库' })).toBeDisabled());
  expect(screen.getByRole('button', { name: '入库并上架' })).toBeDisabled();
  await act(async () => arrive(true));
  await waitFor(() => expect(screen.getByRole('button', { name: '仅入库' })).toBeEnabled());
});
