import { next } from '@platform/answer';
import { lastSmsCode } from '@platform/login';
import { openSale } from '@platform/sales/records';
import { currentWorld } from '@platform/server';
import { commonFunctions, workingTimes } from '@platform/workbench/records';
import type { Goods } from '@platform/world/goods';
import type { Staff } from '@platform/world/staff';
import { renderScreen, shownScreen, startAs } from '@test/render';
import { watchRequests } from '@test/requests';
import { paramsOf, type Stage } from '@test/samples';
import { press } from '@test/user';
import { act, renderHook, screen, userEvent, waitFor, within } from '@testing-library/react-native';
import { hasPermisson } from '@/core/account/permission';
import { getMyShopDetail } from '@/core/api';
import { buildSettings } from '@/core/config';
import { getLastDay, getToday } from '@/core/format/date';
import { preload } from '@/core/navigation/lazy';
import * as navigation from '@/core/navigation/navigation';
import { goBack } from '@/core/navigation/navigation';
import { hasScreen } from '@/core/navigation/registry';
import { dataOf } from '@/core/request/outcome';
import { StorageUtil } from '@/core/storage';
import { ToastBox } from '@/core/toast';
import { getShopType } from '@/erp/common/api';
import { permissionRoute } from '@/erp/common/codes/erpCommonConstants';
import { getShopDetail } from '@/features/market/api';
import { addStaff, staffAuthsendSms } from '@/features/staff/api';
import { answerHost } from '@/host/hostModule';
import { SignedIn } from '@/shell/signedInPart';
import { getState } from '@/store/store';
import { useFullVideo } from '@/ui/video/fullVideo';
import { rangeProblem } from './analysis/ranges';
import {
  allPermissionFun,
  empAnaly,
  profileAnaly,
  profileTrendAnaly,
  saasRefundData,
  saasSalesData,
  setCommonFun,
  statisticsSaleList,
  workStatistics,
} from './api';
import { restingShift } from './service/DraggableButton';

const ok = (data: unknown) => ({ code: 0, data });
const toast = (text: string) => waitFor(() => expect(ToastBox.toast?.text).toBe(text));
const opens = (name: string, params?: object) =>
  waitFor(() => expect(shownScreen()).toMatchObject(params ? { name, params } : { name }));
const figure = (label: string, text: string) =>
  waitFor(() => expect(screen.getByTestId(label)).toHaveTextContent(label + text));
const today = () => ({ show_type: 2, start_time: getToday(), end_time: getToday() });

test.each([
  'ErpTab',
  'ManageAnalyPage',
  'ShopCodePage',
  'QuorGoodsListPage',
  'MyLiveListPage',
  'BidMerchantJoin',
  'XianyuShopList',
  'FShopHome',
] as const)('%s leads who has no shop to the first goods', async (name) => {
  await renderScreen(name, undefined, { as: 'student' });
  await press('商品入库');
  await opens('PutInGoods');
  expect(ToastBox.toast).toBeUndefined();
});

test('a sale written a moment ago counts for the shop, but not for staff who ask for the whole shop', async () => {
  await startAs('owner');
  const world = currentWorld();
  const before = await dataOf(workStatistics(today()));
  const goods = world.goods.find((one) => one.shop_id === 101 && one.goods_status === 1) as Goods;
  openSale({ world }, { goods, order_reality_price: goods.cost_price + 500, order_source: 1, sale_staff_id: 1 });
  expect(await dataOf(workStatistics(today()))).toMatchObject({
    orders_sale_num: Number(before?.orders_sale_num) + 1,
    orders_profit: Number(before?.orders_profit) + 500,
  });
  await startAs('trainee');
  expect(await dataOf(workStatistics(today()))).toMatchObject({ orders_sale_num: 0, orders_profit: '-' });
});

test('every function that the platform lists has a screen or a sheet', async () => {
  await startAs('franchisee');
  const tags = (await dataOf(allPermissionFun()))
    ?.flatMap(({ children }) => children ?? [])
    .map((one) => one.front_end_tag);
  expect(tags?.filter((tag) => !permissionRoute[tag]).sort()).toEqual([
    'franchise_share_store',
    'goods_in',
    'mini_app_shop_share',
    'order_sale_create',
    'plessa_consignment',
  ]);
});

test('every function opens a screen that is registered', async () => {
  await preload(SignedIn);
  await startAs('owner');
  const goPage = jest.spyOn(navigation, 'goPage').mockImplementation();
  const openPage = jest.spyOn(navigation, 'openPage').mockImplementation();
  for (const { press: open } of Object.values(permissionRoute)) await open();
  const names = [...goPage.mock.calls.map(([name]) => name), ...openPage.mock.calls.map(([, name]) => name)];
  goPage.mockRestore();
  openPage.mockRestore();
  expect(names).toHaveLength(Object.keys(permissionRoute).length);
  expect(names.filter((name) => !hasScreen(name))).toEqual([]);
});

test('the late figures of the shop view never stand under the personal view', async () => {
  let release = () => {};
  next(
    workStatistics,
    {
      after: new Promise<void>((resolve) => {
        release = resolve;
      }),
    },
    ok({ orders_sale_money: 12_350 }),
  );
  await renderScreen('ErpTab');
  await press('店铺视角');
  await press('个人视角');
  await press('确认');
  await figure('销售额 (元)', '123.5');
  await act(async () => release());
  await figure('销售额 (元)', '123.5');
  expect(getState().perspective).toBe(1);
  await press('数据');
  expect(await screen.findByText('个人销售途径排行')).toBeOnTheScreen();
});

test('staff open the lists that they may, narrowed to themselves, and see no profit ranking', async () => {
  await renderScreen('ErpTab', undefined, { as: 'trainee' });
  for (const denied of ['锁单中', '商品入库']) {
    await press(denied);
    await toast('暂无此功能权限，请联系管理员开通权限');
    expect(shownScreen()?.name).toBe('工作台');
  }
  expect(screen.queryByText('店铺视角')).toBeNull();
  await press('发货超时');
  await opens('SaleOrderListPage', {
    defaultTabIndex: 1,
    staffInfo: { id: 12, name: '何家乐' },
    is_send_timeout: { id: 1 },
  });
});

test("a changed role takes hold at the member's next look; a lost answer changes nothing", async () => {
  await renderScreen('ErpTab', undefined, { as: 'trainee' });
  await screen.findByText('在售商品');
  const { roles, staff } = currentWorld();
  const member = staff.find(({ id }) => id === 12) as Staff;
  const may = (expected: object) =>
    waitFor(async () => expect(await hasPermisson(['goods_reserve', 'order_sale'])).toEqual(expected));

  member.role_ids = roles.filter(({ role_name }) => role_name === '销售').map(({ id }) => id);
  next(getMyShopDetail, 'unreachable');
  await press('数据');
  await toast('网络异常，请检查网络');
  await may({ goods_reserve: false, order_sale: true });
  await press('工作台');
  await may({ goods_reserve: true, order_sale: true });
  await press('锁单中');
  await opens('PreGoodsList');

  member.is_admin = 1;
  await act(async () => goBack());
  await screen.findAllByText('店铺视角');

  member.is_enable = 0;
  await press('数据');
  await may({ goods_reserve: false, order_sale: false });
  await waitFor(() => expect(screen.queryByText(/视角/)).toBeNull());
  expect(getState().perspective).toBe(1);
});

test('a member who was let go and taken on again works on, and finds the own lists by the new record', async () => {
  await renderScreen('ErpTab', undefined, { as: 'admin' });
  await screen.findAllByText('店铺视角');
  const phone = { staff_phone: '13800000002', phone_region: '86' };
  const fields = { staff_name: '林小满', avatar: '', is_admin: 0, is_chat: 0, is_knowledge_base: 0, sub_shop_ids: '0' };
  const takeOn = async ({ ask, world }: Stage) => {
    const [gone] = world.staff.splice(
      world.staff.findIndex(({ id }) => id === 16),
      1,
    );
    Object.assign(gone as Staff, { is_enable: 0 });
    await ask(staffAuthsendSms, { region: '86', phone: phone.staff_phone });
    const captcha = lastSmsCode(phone.staff_phone, '86', '员工验证');
    await ask(addStaff, { ...phone, ...fields, role_id: [6], captcha });
    return undefined;
  };
  await paramsOf({ as: 'peer', params: takeOn });
  await press('数据');
  await waitFor(() => expect(screen.queryByText(/视角/)).toBeNull());
  await press('工作台');
  await press('订单待发货');
  const { id, staff_name: name } = currentWorld().staff.at(-1) as Staff;
  await opens('SaleOrderListPage', { staffInfo: { id, name } });
});

test("a new day's figures are those of that day, unless the user has chosen others", async () => {
  const { now } = Date;
  const asked = watchRequests();
  await renderScreen('ErpTab');
  await press(/^选择日期区间 /);
  await press('本日');
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now() + 24 * 3600 * 1000);
  const day = getToday();
  await screen.findByText(`${day} ~ ${day}`.replaceAll('-', '/'));
  await waitFor(() => expect(asked(workStatistics).at(-1)).toMatchObject({ start_time: day, end_time: day }));
  clock.mockRestore();
});

test.each([
  [['商品入库', '各渠道回收类货品'], 'Inbound', { goods_type: 1, type: 'in' }],
  [['销售开单', '不在库商品开单'], 'NoWearhouseOpenOrder', undefined],
  [['查看全部', 'Plessa寄卖', '商品寄出'], 'GoodsDeliveryList', undefined],
  [['查看全部', 'Quor贸易'], 'QuorGoodsListPage', { source: 'work-bench' }],
  [['查看全部', '分享商品'], 'ErpGoodsList', { page_status: 'share_select' }],
])('%s opens %s', async (taps, name, params) => {
  await renderScreen('ErpTab');
  for (const tap of taps) await press(tap);
  await opens(name, params);
});

test.each([
  ['商品位置', 'GoodsLocationList'],
  ['临时仓', 'TemporaryStockList'],
])('whoever may only look at goods opens %s', async (title, name) => {
  await renderScreen('ErpTab', undefined, { as: 'trainee' });
  for (const tap of ['查看全部', title]) await press(tap);
  await opens(name);
});

test('a consignment shop has its desk first, is refused the chain, also after a failed check, and shares its store', async () => {
  const share = jest.fn();
  answerHost('WeChat', 'shareMiniProgram', share);
  await renderScreen('ErpTab', { screen: '全部功能' }, { as: 'franchisee' });
  await screen.findByText('寄卖入库');
  next(getShopType, 'unreachable');
  await press('Plessa寄卖');
  await toast('网络异常，请检查网络');
  await press('Plessa寄卖');
  await toast('您当前的店铺类型为寄卖店铺，无法使用Plessa寄卖功能');

  await press('分享加盟店');
  await press('微信');
  const path = 'pages/index/check?scene=id%3D103%26t%3D1%26uid%3D7';
  const userName = buildSettings.shopSetUpMiniProgram;
  await waitFor(() => expect(share.mock.lastCall?.[0]).toMatchObject({ path, userName }));
  workingTimes(currentWorld()).clear();
  await press('分享加盟店');
  expect(await screen.findByText('店铺信息不完整，无法分享，请先前往设置店铺信息')).toBeOnTheScreen();
});

test.each([
  ['客户与财务', 4, '41'],
  ['销售管理', 2, '3'],
  ['销售管理', 2, '5'],
])('the badges of staff under %s count what the lists behind them hold', async (group, role, count) => {
  const member = currentWorld().staff.find(({ id }) => id === 12) as Staff;
  member.role_ids = [role];
  await renderScreen('ErpTab', { screen: '全部功能' }, { as: 'trainee' });
  expect(await within(await screen.findByTestId(group)).findByText(count)).toBeOnTheScreen();
});

test('common functions: at most twelve, at least one, and a refused save keeps the edit', async () => {
  await renderScreen('ErpTab', { screen: '全部功能' });
  const tap = (group: string, name: string) => userEvent.press(within(screen.getByTestId(group)).getByText(name));
  await screen.findByTestId('商品管理');
  await press('常用功能');
  for (const name of ['商品入库', '入库退货', '质押商品', '回收站']) await tap('商品管理', name);
  await tap('销售管理', '销售开单');
  await toast('常用应用最多添加12个');
  const chosen = [
    '在售商品',
    '锁单商品',
    '商品入库',
    '入库退货',
    '质押商品',
    '回收站',
    '销售订单',
    '订单发货',
    '客户管理',
    '仓库列表',
    '库存盘点',
    '分享小程序',
  ];
  for (const name of chosen) await press(name);
  await press('确定');
  await toast('常用功能至少添加一个');

  await press('分享商品');
  await press('在售商品');
  next(setCommonFun, { code: 140001, message: '稍后再试' });
  await press('确定');
  await toast('稍后再试');
  await press('确定');
  await screen.findByText('常用功能');
  expect(commonFunctions(currentWorld()).get(1)).toEqual(['sale_goods_share', 1001]);
  expect(screen.getByTestId('common')).toHaveTextContent('我的常用分享商品在售商品');
});

test('an untouched form of a shop without a logo closes without a question', async () => {
  next(getShopDetail, ok({ name: '新店', avatar: '' }));
  await renderScreen('ErpTab');
  await act(async () => navigation.goPage('HomeGuidePage'));
  await screen.findByText('提交');
  await press('返回');
  await opens('工作台');
});

test('a new shop completes its form and lands on its workbench, from where back skips the form', async () => {
  await renderScreen('HomeGuidePage', undefined, { as: 'newcomer' });
  await press('提交');
  await toast('请选择主营品类');
  for (const tap of ['主营品类', '腕表', '箱包', '确定', '提交']) await press(tap);
  await opens('工作台');
  expect(currentWorld().shops.find(({ id }) => id === 106)).toMatchObject({
    erp_shop_created: true,
    category_ids: [157, 1],
  });
  await act(async () => goBack());
  expect(screen.queryByText('完善店铺信息')).toBeNull();
});

test('a ranking that comes as a page is drawn, and a trend that can not be read is an empty one', async () => {
  next(statisticsSaleList, ok({ data: [{ staff_name: '林小满', sale_num: 2 }], current_page: 1 }));
  await renderScreen('ErpTab');
  await press('数据');
  expect(await within(await screen.findByTestId('销售排行')).findByText('林小满')).toBeOnTheScreen();
  next(profileTrendAnaly, ok({ xAxis: ['12-20'], series: [1] }));
  await renderScreen('ManageAnalyPage');
  expect(await screen.findByText('暂无数据')).toBeOnTheScreen();
});

test('a range is at most a year, and in order', () => {
  const ranges = [
    [365, 0],
    [366, 0],
    [0, 1],
    [0, 0],
  ] as const;
  expect(
    ranges.map(([first, last]) => rangeProblem({ begin_at: getLastDay(first), end_at: getLastDay(last) })),
  ).toEqual(['', '时间范围不能大于1年！', '开始时间不能大于结束时间！', '']);
});

test("the analysis shows fen as yuan, the staff's amounts as they come, and keeps each page's range", async () => {
  next(profileAnaly, ok({}), ok({ profit_price: 123_456, profit_margin: 23.5 }));
  next(empAnaly, ok([{ staff_name: '林小满', deal_price: 123_456 }]));
  await renderScreen('ManageAnalyPage');
  await figure('毛利润', '¥0');
  await press('近7天');
  await figure('毛利润', '¥1,234.56');
  await figure('毛利率', '23.5%');
  await press('自定义');
  expect(screen.getByText(getLastDay(6))).toBeOnTheScreen();
  await press('员工数据');
  expect(await screen.findByText('123,456')).toBeOnTheScreen();
  expect(screen.getByRole('radio', { name: '今日' })).toBeChecked();
});

test('an analysis left open overnight moves on with its quick ranges, but not with days that were chosen', async () => {
  const { now } = Date;
  const asked = watchRequests();
  const [opened, before] = [getToday(), getLastDay(1)];
  await renderScreen('ManageAnalyPage');
  await press('昨日');
  await waitFor(() => expect(asked(profileAnaly).at(-1)).toEqual({ begin_at: before, end_at: before }));
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now() + 24 * 3600 * 1000);
  const today = getToday();
  await waitFor(() => expect(asked(profileAnaly).at(-1)).toEqual({ begin_at: opened, end_at: opened }));
  await waitFor(() => expect(asked(empAnaly).at(-1)).toEqual({ begin_at: today, end_at: today }));
  await press('自定义');
  const times = asked(profileAnaly).length;
  clock.mockImplementation(() => now() + 48 * 3600 * 1000);
  await waitFor(() => expect(asked(empAnaly).at(-1)).toEqual({ begin_at: getToday(), end_at: getToday() }));
  expect(asked(profileAnaly)).toHaveLength(times);
  expect(screen.getAllByText(opened)).toHaveLength(2);
  clock.mockRestore();
});

test('the lite workbench shows its rates as they arrive, and on a new day those of that day', async () => {
  next(saasSalesData, ok({ profit_margin: '23.5%' }), ok({ profit_margin: '0%' }));
  next(saasRefundData, ok({ return_rate: 0.25 }));
  await renderScreen('SaasHomePage', undefined, { as: 'liteSeller' });
  await figure('毛利率', '23.5%');
  await figure('退货率', '0.25');
  const { now } = Date;
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now() + 24 * 3600 * 1000);
  await figure('毛利率', '0%');
  clock.mockRestore();
});

test('the video that the lite workbench opens by itself ends with that screen', async () => {
  await renderScreen('SaasHomePage', undefined, { as: 'liteSeller' });
  const video = await renderHook(useFullVideo);
  await waitFor(() => expect(video.result.current).toBeDefined());
  await act(async () => goBack());
  await waitFor(() => expect(video.result.current).toBeUndefined());
});

test('the lite workbench introduces itself once, and a leased shop neither books in nor sells', async () => {
  const play = jest.fn();
  answerHost('RnSkipHelper', 'toVideo', play);
  next(getShopType, ok({ shop_type: 2 }));
  await renderScreen('SaasHomePage', undefined, { as: 'liteSeller' });
  for (const tap of ['下一步', '下一步', '下一步', '我知道了', '下一步(1/4)', '跳过引导', '关闭操作指南'])
    await press(tap);
  expect(play).toHaveBeenCalledTimes(1);
  expect(await Promise.all(['12SAASLoaderShow', 'SAASGuideShow', 'operateVideo'].map(StorageUtil.get))).toEqual([
    true,
    true,
    getToday(),
  ]);
  await press('商品入库');
  await toast('租赁店铺不可入库');
  await press('销售开单');
  await toast('租赁店铺不可开单');
});

test('the service button comes to rest inside the margins', () => {
  const [highest, kept, lowest] = [-2000, -30, 2000].map((shift) => restingShift(shift, 844, 100));
  expect([kept, lowest]).toEqual([-30, 150]);
  expect(highest).toBeGreaterThan(-844 + 250 + 100);
});
