import { next } from '@platform/answer';
import { passTime } from '@platform/clock';
import { boundAdvisers, courseOrders, selections, subscriptions } from '@platform/courses/records';
import { couponsOf } from '@platform/membership/records';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { pause, press } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { remove } from 'es-toolkit';
import { sumBy } from 'es-toolkit/math/sumBy';
import { emit, nativeEmitter } from '@/core/emitter';
import { formatFullTime } from '@/core/format/time';
import { resetTapClock } from '@/core/tap';
import { getMyAddressList } from '@/features/address/api';
import { fill, payEveryBill } from '@/features/wallet/testing';
import { areTapsHeld } from '@/host/holdTaps';
import { answerHost } from '@/host/hostModule';
import {
  bindCourseAdviser,
  canSelectCourse,
  createCourseOrder,
  createOfflineCourseOrder,
  getCouponListCon,
  getOrderDetail,
  giveContent,
  signUpForClass,
  xetCancelOrder,
  xetOrderList,
  xetPayOrder,
} from './api';

const orders = () => courseOrders(currentWorld());
const inState = (state: number) => orders().filter(({ order_state }) => order_state === state).length;
const ordered = () => ({ orders: orders().length, fen: sumBy(orders(), (order) => order.actual_fee) });
const count = () => ({ ...ordered(), subscriptions: subscriptions(currentWorld()).length });
const isOn = (name: string) => () => shownScreen()?.name === name;
const reach = (name: string) => waitFor(() => expect(shownScreen()?.name).toBe(name));

async function agree() {
  await press('我已阅读并同意');
  await screen.findByRole('checkbox', { name: '我已阅读并同意', checked: true });
}

async function openCheckout() {
  await renderScreen('XetOrderConfirmPage', { id: 1 });
  await screen.findByText('-¥200');
  await agree();
}

beforeEach(payEveryBill);

testSending([
  {
    name: 'buying a course',
    open: openCheckout,
    taps: ['确认支付'],
    isCheckout: true,
    endpoint: createCourseOrder,
    count: ordered,
    change: { orders: 1, fen: 129_900 - 20_000 },
    done: isOn('PayResultPage'),
  },
  {
    name: 'paying a tail',
    open: () => renderScreen('ExpoOrderConfirmOffline', { id: 102 }).then(() => screen.findByText('微信支付')),
    taps: ['确认支付'],
    isCheckout: true,
    endpoint: createOfflineCourseOrder,
    count,
    change: { orders: 1, fen: 780_000 },
    done: isOn('PayResultPageOffline'),
  },
  {
    name: 'paying an order again',
    open: () => renderScreen('MyLesson', { tab: 3 }),
    taps: ['去支付', '确认支付'],
    isCheckout: true,
    endpoint: xetPayOrder,
    count,
    change: { subscriptions: 1 },
    done: () => !screen.queryByText('待支付'),
  },
  {
    name: 'cancelling an order',
    open: () => renderScreen('MyLesson', { tab: 3 }),
    taps: ['取消订单', '确认'],
    isHarmless: true,
    endpoint: xetCancelOrder,
    count: () => ({ closed: inState(5) }),
    change: { closed: 1 },
    done: () => !screen.queryByText('待支付'),
  },
  {
    name: 'signing up for a class',
    open: async () => {
      await renderScreen('ChooseLesson');
      await screen.findByText('立即缴费');
      await press('选课');
    },
    taps: ['立即报名', '确定'],
    isHarmless: true,
    endpoint: signUpForClass,
    count: () => ({ places: selections(currentWorld()).length }),
    change: { places: 1 },
    done: '报名成功',
  },
  {
    name: 'binding an adviser',
    open: () => renderScreen('BindAdviserPage').then(() => press('唐雨桐')),
    taps: ['确认绑定', '确定'],
    isHarmless: true,
    endpoint: bindCourseAdviser,
    count: () => ({ bound: boundAdvisers(currentWorld()).size }),
    change: { bound: 1 },
    done: /专属课程顾问/,
  },
  {
    name: 'giving a course away',
    open: () =>
      renderScreen('GivePage', { item: { goods: { id: 3 } } }).then(() => fill('请输入好友的手机号', '13800000003')),
    taps: ['确认赠送'],
    endpoint: giveContent,
    count: () => ({
      ...count(),
      friends: subscriptions(currentWorld()).filter((one) => one.user_id === 3 && one.goods_id === 3).length,
    }),
    change: { subscriptions: 1, friends: 1 },
    done: '赠送成功',
    edit: () => fill('请输入好友的手机号', '13800000004'),
  },
]);

test('the confirmed coupon is paid with and spent; one that was only tried is not', async () => {
  await openCheckout();
  await press('优惠券');
  await press('商学院全场通用券');
  await press('确认');
  await screen.findByText('-¥50');
  await press('优惠券');
  await press('鉴定课程专享券');
  await press('关闭');
  resetTapClock();
  await press('确认支付');
  await reach('PayResultPage');
  expect(orders()[0]).toMatchObject({ actual_fee: 124_900, order_state: 2, vqo_ship_inf: { receiver: '沈知远' } });
  const spent = couponsOf(currentWorld(), 1, 'school').filter(({ status }) => status === 2);
  expect(spent.map(({ name }) => name)).toEqual(['商学院全场通用券']);
});

test('a course has no total, and is not paid for, before its coupons are known', async () => {
  const late = Promise.withResolvers<void>();
  next(getCouponListCon, { after: late.promise });
  await renderScreen('XetOrderConfirmPage', { id: 1 });
  await agree();
  const before = ordered();
  await press('确认支付');
  await screen.findByText('正在获取价格，请稍后再试');
  expect(screen.getByText(/^合计/)).toHaveTextContent('合计--');
  await press('优惠券');
  await act(async () => late.resolve());
  await screen.findByText('已选1张 优惠券可减：¥200');
  await press('关闭');
  await screen.findByText(/^合计.*1,099/);
  expect(ordered()).toEqual(before);
});

test('a total that comes under a tapping finger is seen before it is paid', async () => {
  const late = Promise.withResolvers<void>();
  next(getCouponListCon, { after: late.promise });
  await renderScreen('XetOrderConfirmPage', { id: 1 });
  await screen.findByText(/^合计/);
  await waitFor(() => expect(areTapsHeld()).toBe(false));
  await act(async () => late.resolve());
  await screen.findByText(/^合计.*1,099/);
  expect(areTapsHeld()).toBe(true);
});

test('a course whose coupons failed to load is paid for at the full price, which stays when they come after all', async () => {
  const placed = Promise.withResolvers<void>();
  next(getCouponListCon, 'unreachable');
  next(createCourseOrder, { after: placed.promise });
  await renderScreen('XetOrderConfirmPage', { id: 1 });
  await agree();
  await screen.findByText(/^合计.*1,299/);
  await press('确认支付');
  const asked = jest.spyOn(globalThis, 'fetch');
  await act(async () => emit('lineBack'));
  const urls = () => asked.mock.calls.map(([url]) => String(url)).join();
  await waitFor(() => expect(urls()).toContain(getCouponListCon.path));
  asked.mockRestore();
  await pause();
  expect(screen.getByText(/^合计/)).toHaveTextContent('合计￥1,299');
  await act(async () => placed.resolve());
  await reach('PayResultPage');
  expect(orders()[0]).toMatchObject({ actual_fee: 129_900 });
});

test("a member's recommended coupon comes off the member's price", async () => {
  remove(subscriptions(currentWorld()), ({ goods_id }) => goods_id === 3);
  const late = Promise.withResolvers<void>();
  const opening = renderScreen('XetOrderConfirmPage', { id: 3 });
  next(getOrderDetail, { after: late.promise }, { after: late.promise });
  await opening;
  await screen.findByText('-¥50');
  expect(screen.queryByText(/合计.*549/)).toBeNull();
  late.resolve();
  await screen.findByText(/合计.*429/);
  await agree();
  await press('确认支付');
  await reach('PayResultPage');
  expect(orders()[0]).toMatchObject({ goods_id: 3, actual_fee: 42_900, coupon_id: expect.any(Number) });
});

test.each([
  ['a member whose coupon the preview refuses', 30, false],
  ['a student', 2, true],
])('%s orders without the recommended coupon', async (_, promotions_type, isTaken) => {
  const preview = (final_price: number) => ({
    code: 0,
    data: { goods_info: { name: '课', final_price }, goods_discount_info: [{ promotions_type, discount_value: 100 }] },
  });
  const coupon = { id: 8, name: '券', discount_amount: 5000, threshold_amount: 0, is_choose: 1 };
  next(getCouponListCon, { code: 0, data: { can_use: [coupon] } });
  const { fetch } = globalThis;
  const requests = jest.spyOn(globalThis, 'fetch').mockImplementation((address, init) => {
    if (String(address).includes(getOrderDetail.path)) {
      const hasCoupon = /user_coupon_id\W+8/.test(`${address}${init?.body}`);
      next(getOrderDetail, !hasCoupon ? preview(47_900) : isTaken ? preview(42_900) : { code: 50000 });
    }
    return fetch(address, init);
  });
  await renderScreen('XetOrderConfirmPage', { id: 3 });
  await screen.findByText(/已享会员优惠价|学员福利/);
  await agree();
  if (promotions_type === 30) await screen.findByText(/合计.*479/);
  await press('确认支付');
  const ordered = () => requests.mock.calls.find(([address]) => String(address).includes(createCourseOrder.path));
  await waitFor(() => expect(JSON.parse(String(ordered()?.[1]?.body))).toMatchObject({ user_coupon_id: null }));
  requests.mockRestore();
});

test.each([
  ['does not repeat', []],
  ['repeats', [{ promotions_type: 7, discount_value: 20_000 }]],
])('a coupon that the preview %s counts once', async (_, goods_discount_info) => {
  const coupon = { id: 8, name: '券', discount_amount: 20_000, threshold_amount: null, is_choose: 1 };
  const preview = { code: 0, data: { goods_info: { name: '课', final_price: 1 }, goods_discount_info } };
  const opening = renderScreen('XetOrderConfirmPage', { id: 1 });
  next(getCouponListCon, { code: 0, data: { can_use: [coupon] } });
  next(getOrderDetail, preview, preview);
  await opening;
  await screen.findByText('满0减200');
  await press('查看明细');
  await waitFor(() => expect(screen.getByText('共优惠').parent).toHaveTextContent('共优惠¥200'));
  expect(screen.getAllByText(/^-¥\s?200/)).toHaveLength(2);
});

test('a coupon that runs out leaves the total', async () => {
  const at = formatFullTime(Date.now() + 1500);
  const coupon = {
    id: 8,
    name: '券',
    discount_amount: 20_000,
    threshold_amount: 0,
    is_choose: 1,
    state: 1,
    expiredate: at,
  };
  const opening = renderScreen('XetOrderConfirmPage', { id: 1 });
  next(getCouponListCon, { code: 0, data: { can_use: [coupon] } }, { code: 0, data: { can_use: [] } });
  await opening;
  await screen.findByText('-¥200');
  await waitFor(() => expect(screen.queryByText('-¥200')).toBeNull());
});

test("a member's coupon that runs out goes along while the total is still the one made with it", async () => {
  const coupon = {
    id: 8,
    name: '券',
    discount_amount: 20_000,
    threshold_amount: 0,
    is_choose: 1,
    state: 1,
    // Counted from the answer, however long the screen takes to open.
    get expiredate() {
      return formatFullTime(Date.now() + 2500);
    },
  };
  const goods_discount_info = [{ promotions_type: 30, discount_value: 5_000 }];
  const preview = { code: 0, data: { goods_info: { name: '课', final_price: 47_900 }, goods_discount_info } };
  const opening = renderScreen('XetOrderConfirmPage', { id: 1 });
  next(getCouponListCon, { code: 0, data: { can_use: [coupon] } }, { code: 0, data: { can_use: [] } });
  next(getOrderDetail, preview, preview, { code: 50000, message: '稍后再试' });
  await opening;
  await press('查看明细');
  await screen.findByText(/^-¥\s?200/);
  await waitFor(() => expect(screen.queryByText(/^-¥\s?200/)).toBeNull());
  await agree();
  await screen.findByText(/合计.*479/);
  const sent = jest.spyOn(globalThis, 'fetch');
  await press('确认支付');
  const ordered = () => sent.mock.calls.find(([url]) => String(url).endsWith(createCourseOrder.path));
  await waitFor(() => expect(JSON.parse(String(ordered()?.[1]?.body))).toMatchObject({ user_coupon_id: 8 }));
  sent.mockRestore();
});

test('a student spends no coupon beside the promotion, and waits for none', async () => {
  next(getCouponListCon, { after: new Promise(() => undefined) });
  await renderScreen('XetOrderConfirmPage', { id: 2 }, { as: 'student' });
  for (const order of orders()) if (order.order_state === 0) order.order_state = 5;
  await screen.findByText('已参加【学员福利】优惠活动');
  await agree();
  const sent = jest.spyOn(globalThis, 'fetch');
  await press('确认支付');
  await reach('PayResultPage');
  const [, request] = sent.mock.calls.find(([url]) => String(url).endsWith(createCourseOrder.path)) ?? [];
  expect(JSON.parse(String(request?.body)).user_coupon_id).toBeNull();
});

test('without a real name the agreement stays unticked, and nothing is ordered', async () => {
  await renderScreen('XetOrderConfirmPage', { id: 1 }, { as: 'buyer' });
  const before = count();
  await screen.findByText('-¥200');
  await press('确认支付');
  await screen.findByText('请阅读并同意课程协议');
  await press('我已阅读并同意');
  await press('去认证');
  await reach('NameIdentifyPage');
  expect(count()).toEqual(before);
});

test('a cancelled payment leads to the order, which closes by itself in time', async () => {
  answerHost('WeChat', 'pay', async () => nativeEmitter.emit('WeChat_Resp', { type: 'PayReq.Resp', errCode: -2 }));
  await openCheckout();
  await press('确认支付');
  await screen.findByText('支付未成功，请前往待支付订单重新支付');
  passTime(31 * 60);
  await press('查看订单');
  expect(await screen.findByText('自动取消')).toBeOnTheScreen();
});

test('an order that is paid later asks for what it costs with its coupon', async () => {
  answerHost('WeChat', 'pay', async () => nativeEmitter.emit('WeChat_Resp', { type: 'PayReq.Resp', errCode: -2 }));
  await openCheckout();
  await press('确认支付');
  await press('查看订单');
  const [newest] = await screen.findAllByText('去支付');
  resetTapClock();
  await fireEvent.press(newest as never);
  expect(await screen.findByText('应付:¥1,099')).toBeOnTheScreen();
});

test('who orders a gift too is not told to enter an address while the book gives no answer, or loads again', async () => {
  const late = Promise.withResolvers<void>();
  next(getMyAddressList, { code: 50000, message: '服务器繁忙' }, { after: late.promise });
  await renderScreen('XetOrderConfirmPage', { id: 1 });
  await agree();
  await screen.findByText('服务器繁忙');
  await press('确认支付');
  await press('确认支付');
  expect(screen.queryByText(/请填写收货信息/)).toBeNull();
  await act(async () => late.resolve());
  await screen.findByText(/湖滨路/);
});

test('an order that comes with nothing to pay is no failed payment, and is shown', async () => {
  await openCheckout();
  next(createCourseOrder, { code: 0, data: { order_num: 'K1' } });
  await press('确认支付');
  await reach('MyLesson');
  expect(screen.getByText('支付结果确认中，请以订单状态为准')).toBeOnTheScreen();
});

test('course orders that come late do not stand among the offline ones', async () => {
  await renderScreen('MyLesson');
  const late = Promise.withResolvers<void>();
  next(xetOrderList, { after: late.promise });
  await press('课程订单');
  await press('线下订单');
  await screen.findByText('待成交');
  late.resolve();
  await expect(screen.findByText('取消订单', {}, { timeout: 1000 })).rejects.toThrow();
});

test.each([
  ['选课 after a class', true, '去选课'],
  ['no 选课 after a study tour', false, '完成'],
])('the buyer is promised %s', async (_, result, title) => {
  next(canSelectCourse, { code: 0, data: { result } });
  await renderScreen('PayResultPage', { status: 0, order_num: 'KC1', is_offline_class: 1, course_type: 11 });
  await screen.findByText(title);
  expect(screen.queryByText(/班期/) !== null).toBe(result);
});
