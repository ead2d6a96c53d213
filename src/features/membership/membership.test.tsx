/*
 * Plays the membership flows through rendered screens: a test signs in as some user, taps texts,
 * and then checks what is shown or what the test world has recorded as purchases, cards and
 * standing. `next` sets the coming answer of an endpoint and `answerHost` that of a native call,
 * so both have to be set before the tap that leads to the call. The purchases share one table for
 * `testSending`; refusals, cancelled payments, coupons that run out and screens revisited after
 * buying have tests of their own.
 */
import { next } from '@platform/answer';
import { purchases } from '@platform/membership/orders';
import { currentWorld } from '@platform/server';
import { standingOf } from '@platform/standing';
import { purseOf } from '@platform/world/purses';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { press } from '@test/user';
import { act, screen, waitFor } from '@testing-library/react-native';
import { nativeEmitter } from '@/core/emitter';
import { formatFullTime } from '@/core/format/time';
import { resetTapClock } from '@/core/tap';
import { payEveryBill, payLater, tap } from '@/features/wallet/testing';
import * as device from '@/host/device';
import { answerHost } from '@/host/hostModule';
import {
  createSaleIdenCardOrder,
  createVipOrderV2,
  getMerchantDetail,
  getMyCardWithExpiredate,
  getSaleIdenCardList,
  getVipPriceList,
  myCouponCount,
  myCouponList,
  payForAddCard,
  payMemberOrder,
} from './api';
import { schoolCouponOf, validityOf } from './shared/coupons';
import { couponState, type SchoolCouponRow } from './types';

/**
 * Both helpers are functions because the world has to be read anew after each purchase. Orders
 * that were created but not paid are left out here.
 */
const paid = () => purchases(currentWorld()).filter(({ isPaid }) => isPaid);
/**
 * The purse of account 1, which the two card purchases fill.
 */
const cards = () => ({ cards: purseOf(currentWorld().purses, 1).ident_card_num });

// Payments succeed by default; a test that needs another outcome sets it afterwards in its own
// body.
beforeEach(payEveryBill);

// A membership takes two requests, so the same purchase is listed once for the create call and
// once for the pay call. `change` is what one purchase adds to `count`, not a total.
testSending([
  ...[createVipOrderV2, payMemberOrder].map((endpoint) => ({
    name: `buying a year, at ${endpoint.path}`,
    // The pay way on screen is the sign that the checkout has loaded and can be confirmed.
    open: () => renderScreen('CouponPayPage', undefined, { as: 'buyer' }).then(() => screen.findByText('微信支付')),
    taps: ['确认支付'] as [string],
    isCheckout: true,
    endpoint,
    // Account 3 is the `buyer`, whose `is_member` has to go up along with the number of paid
    // orders.
    count: () => ({ paid: paid().length, member: standingOf(currentWorld(), 3).is_member }),
    change: { paid: 1, member: 1 },
    done: '会员已开通',
  })),
  {
    name: 'buying a package of cards',
    // The press on the plus raises the quantity before paying, and the 10 cards expected below are
    // for that raised quantity.
    async open() {
      await renderScreen('SaleIdenCardList');
      await tap('鉴定卡体验装');
      await press('增加');
    },
    taps: ['确认支付'],
    isCheckout: true,
    endpoint: createSaleIdenCardOrder,
    count: cards,
    change: { cards: 10 },
    done: '您购买的商品已自动充值至您的账户',
  },
  {
    name: 'buying one card',
    isOwnView: true,
    // A pay way must be tapped first, since `AddCardView` starts without one and would only ask
    // for it. The count starts at 1, hence one card.
    open: () => renderScreen('AddCardView', { type: 0 }).then(() => tap('微信支付')),
    taps: ['确认支付'],
    isCheckout: true,
    endpoint: payForAddCard,
    count: cards,
    change: { cards: 1 },
    done: '充值成功',
  },
]);

// The amounts are in fen: ¥298 is 29,800, the coupon takes off 5,000, and 24,800 is left to pay.
// The second visit proves that the coupon is spent, as two usable ones have become one.
test('a newcomer buys the year with a coupon, which is then used', async () => {
  await renderScreen('OpenVip', undefined, { as: 'buyer' });
  await screen.findByText('首月特惠');
  expect(screen.queryByText('月卡')).toBeNull();
  await tap('¥298 立即开通');
  await screen.findByText('2张可用优惠券');
  // Restarts the tap clock, so that the next tap is not judged by the one just before it.
  resetTapClock();
  await tap('2张可用优惠券');
  await press('老友回归专享券');
  await tap('确认');
  await screen.findByText('-50');
  await tap('确认支付');
  await tap('关闭');
  await screen.findByText(/^有效期至/);
  expect(paid().map(({ amount }) => amount)).toEqual([24_800]);
  // The checkout is mounted afresh below, so its coupon count can't be left over from the first
  // visit.
  await screen.unmount();
  await renderScreen('CouponPayPage', undefined, { as: 'buyer' });
  expect(await screen.findByText('1张可用优惠券')).toBeOnTheScreen();
});

test('who was never a member reads what it brings, also where the server has no record', async () => {
  // A success code with null data is a valid answer here and must lead to the offer, not to an
  // error.
  next(getMerchantDetail, { code: 0, data: null });
  await renderScreen('OpenVip', undefined, { as: 'buyer' });
  expect(await screen.findByText('开通会员，鉴定养护每单都省')).toBeOnTheScreen();
});

// The count is held back until `late` resolves. In between, the row's label is there but must not
// claim that there are no coupons, which would be untrue: two turn up once the answer is in.
test('a checkout that does not know the coupons yet says nothing of them', async () => {
  const late = Promise.withResolvers<void>();
  next(myCouponCount, { after: late.promise });
  await renderScreen('CouponPayPage', undefined, { as: 'buyer' });
  await screen.findByText('优惠券');
  expect(screen.queryByText('暂无可用')).toBeNull();
  await act(async () => late.resolve());
  expect(await screen.findByText('2张可用优惠券')).toBeOnTheScreen();
});

test('a coupon that runs out at the checkout takes nothing off any more', async () => {
  // `amount` 50 is in yuan and `point` 5000 is the same sum in fen.
  const coupon = { id: 302, amount: 50, name: '', remark: '', point: 5000, state: 1 };
  await renderScreen(
    'CouponPayPage',
    { coupon: { ...coupon, expiredate: formatFullTime(Date.now() + 1500) } },
    { as: 'buyer' },
  );
  // The discount is seen first, then has to vanish with no tap at all. The coupon ends about 1.5 s
  // after opening, longer than the one second a query waits by default, hence the longer timeout.
  await screen.findByText('-50');
  expect(await screen.findByText(/可用优惠券/, undefined, { timeout: 5000 })).toBeOnTheScreen();
});

test('a membership with nothing to pay shows its result, also on the way from the care service', async () => {
  await renderScreen('CouponPayPage', { from: 'conservation' }, { as: 'buyer' });
  await screen.findByText('微信支付');
  // Status 2 is `memberOrderStatus.paid`. The answer holds no `order_num`, so the result has to
  // show without any request to pay.
  next(createVipOrderV2, { code: 0, data: { status: 2 } });
  await tap('确认支付');
  expect(await screen.findByText('会员已开通')).toBeOnTheScreen();
});

test('a package whose WeChat call is rejected without a report has failed, and can be paid again', async () => {
  // The native call rejects and no `WeChat_Resp` event follows, so the rejection alone must end
  // the wait and enable the button again.
  answerHost('WeChat', 'pay', () => Promise.reject(new Error('not registered')));
  await renderScreen('SaleIdenCardList');
  await tap('鉴定卡体验装');
  await tap('确认支付');
  await screen.findByText('支付失败');
  await waitFor(() => expect(screen.getByRole('button', { name: '确认支付' })).toBeEnabled());
});

test('a package that is no longer sold leaves the list when its buyer comes back from the refusal', async () => {
  await renderScreen('SaleIdenCardList');
  await tap('鉴定卡体验装');
  next(createSaleIdenCardOrder, { code: 40400, message: '商品已下架' });
  await tap('确认支付');
  await screen.findByText('商品已下架');
  // The empty list is set only after the refusal is on screen, so it answers the request made on
  // coming back.
  next(getSaleIdenCardList, { code: 0, data: { data: [] } });
  resetTapClock();
  await press('返回');
  await waitFor(() => expect(screen.queryByText('鉴定卡体验装')).toBeNull());
});

// Each row holds a screen, its params, a text seen while the payment is pending and one seen after
// it. `payLater` keeps the payment open until `pay()` runs, and nothing is tapped after that, so
// the waiting screen has to notice the purchase by itself.
test.each([
  ['CouponPayPage', undefined, /^开通会员/, /^有效期至/],
  ['AddCardView', undefined, '暂无数据', '中检挂牌卡'],
] as const)('what %s sells shows where the user waits for it', async (name, params, before, after) => {
  await renderScreen(name, params, { as: 'buyer' });
  await tap('微信支付');
  const pay = await payLater();
  await screen.findByText(before);
  await pay();
  expect(await screen.findByText(after)).toBeOnTheScreen();
});

test('the checkout orders nothing without an option, nor for staff', async () => {
  // Only the first request for the options fails; the reload gets them. Staff are then stopped
  // before an order exists, which is why the last line checks all purchases and not just the paid
  // ones.
  next(getVipPriceList, 'unreachable');
  await renderScreen('CouponPayPage', undefined, { as: 'staff' });
  await tap('重新加载');
  await screen.findByText('微信支付');
  await tap('确认支付');
  await screen.findByText('当前用户为员工账号，请使用主账号开通会员');
  expect(purchases(currentWorld())).toEqual([]);
});

test('on the phones whose stores ask for it, the checkout leads to the agreement', async () => {
  // The brand is read through a spy, which is restored at the end so that later tests see the real
  // one.
  const brand = jest.spyOn(device, 'deviceBrand').mockReturnValue('OPPO');
  await renderScreen('CouponPayPage', undefined, { as: 'buyer' });
  await tap('会员服务协议');
  expect(await screen.findByText('Velquor会员服务协议')).toBeOnTheScreen();
  brand.mockRestore();
});

// Three payments are started but only two orders made. The first two attempts are both for one
// card and share an order; the press on the plus makes it two cards, which calls for a new order.
test('a cancelled order of cards is paid again only while it is for the same', async () => {
  let bills = 0;
  // Counts the payments started and answers each with -2, WeChat's code for a payment the user
  // cancelled.
  answerHost('WeChat', 'pay', () => {
    bills += 1;
    nativeEmitter.emit('WeChat_Resp', { type: 'PayReq.Resp', errCode: -2 });
  });
  // The button is disabled while a payment is under way, so each round waits for it to come back
  // before tapping.
  async function cancel(times: number) {
    await waitFor(() => expect(screen.getByRole('button', { name: '确认支付' })).toBeEnabled());
    await tap('确认支付');
    await waitFor(() => expect(bills).toBe(times));
  }
  // The first confirm has no pay way and must only ask for one; an order made here would show up
  // in the final list.
  await renderScreen('AddCardView');
  await tap('确认支付');
  await screen.findByText('请选择支付方式');
  await tap('微信支付');
  await cancel(1);
  await cancel(2);
  await press('增加');
  await cancel(3);
  expect(purchases(currentWorld()).map(({ title }) => title)).toEqual(['中检挂牌卡 × 1', '中检挂牌卡 × 2']);
});

test('a coupon without an end can be used, in the picker and in the wallet', async () => {
  // The row has no `expiredate`, and a missing end must not be read as one that has passed.
  next(myCouponList, { code: 0, data: [{ id: 1, money: 20, point: 2000, status: 1 }] });
  await renderScreen('CouponSelPage', { coupon: { id: 1 }, callback: () => undefined });
  expect(await screen.findByText('可用优惠券(1)')).toBeOnTheScreen();
  expect(schoolCouponOf({ coupon_id: 1, use_status: 1 } as SchoolCouponRow).state).toBe(couponState.usable);
});

/**
 * Months count from 0 in `Date`, so this is noon on 1 March.
 */
const now = new Date(2026, 2, 1, 12).getTime();
// The columns are state, seconds to the end, seconds to the start, text and urgency. Under a day a
// usable coupon counts down: 3725 s is 1 h, 2 min and 5 s. At exactly 86,400 s the end date shows
// instead, and a negative rest stops at zero. State 2 shows its date even with 60 s left, and a
// start still ahead replaces the end.
test.each([
  [1, 3725, 0, '仅剩01:02:05', true],
  [1, 86_399, 0, '仅剩23:59:59', true],
  [1, 86_400, 0, '2026.03.02 12:00:00', false],
  [1, -5, -9, '仅剩00:00:00', true],
  [2, 60, 0, '2026.03.01 12:01:00', false],
  [1, 900_000, 60, '2026.03.01 12:01:00可用', false],
])('a coupon in state %d with %d s left that starts in %d s reads %s', (state, left, start, text, isUrgent) => {
  const times = { expiredate: formatFullTime(now + left * 1000), start_time: formatFullTime(now + start * 1000) };
  const coupon = { id: 1, amount: 1, name: '', remark: '', point: 100, state, ...times };
  expect(validityOf(coupon, now)).toEqual({ text, isUrgent });
});

// The second coupon passes through `CanUsePayPage`, which gives way to the web view when its list
// has a single item, so the last check waits for the final screen.
test('a coupon that is not valid yet leads nowhere; one for a single course opens that course', async () => {
  await renderScreen('CouponListView');
  await screen.findByText('实操班早鸟券');
  await press('实操班早鸟券');
  expect(shownScreen()?.name).toBe('CouponListView');
  await press('鉴定课程专享券');
  await waitFor(() => expect(shownScreen()?.name).toBe('WebView'));
});

test('a right of a new user is taken, told to the opener and used', async () => {
  const callBack = jest.fn();
  await renderScreen('NewRights', { callBack }, { as: 'newcomer' });
  await tap('领取');
  await tap('立即使用');
  await waitFor(() => expect(shownScreen()?.name).toBe('OpenVip'));
  // The opener is told exactly once, with `true`, and account 13, the newcomer, is a member
  // afterwards.
  expect([callBack.mock.calls, standingOf(currentWorld(), 13).is_member]).toEqual([[[true]], 1]);
});

// The first two rows differ in nothing but `count`, so no field tells them apart for certain. The
// later answer puts a new row in front of them, and all three must show: a row matched by its
// place or by its type could be lost or doubled.
test('two rows of like cards are still two after more have been bought', async () => {
  const row = (count: number, type = 1) => ({ type, count, is_use: 0, time_type: 2 });
  next(getMyCardWithExpiredate, { code: 0, data: [row(5), row(7)] });
  await renderScreen('EvaluationCard');
  await screen.findByText('剩余x7张');
  next(getMyCardWithExpiredate, { code: 0, data: [row(1, 4), row(5), row(7)] });
  await tap('单张充值');
  resetTapClock();
  await press('返回');
  await screen.findByText('剩余x1张');
  expect(screen.getAllByText(/^剩余x/)).toHaveLength(3);
});
