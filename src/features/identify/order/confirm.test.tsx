/*
 * Drives the checkout from the outside: the tests render a screen by name, tap what is visible and
 * then compare the screen with the orders and bills of a simulated server. `next` sets how an
 * endpoint answers its coming calls, `answerHost` stands in for a native module, and a promise
 * passed as `after` holds an answer back until the test resolves it. Such answers have to be
 * queued before the step that sends the request. Time is faked, so waiting periods pass only when
 * the clock is advanced.
 */
import { next } from '@platform/answer';
import { identOrders } from '@platform/identify/records';
import type { SampleAccount } from '@platform/login';
import { currentWorld } from '@platform/server';
import { bills } from '@platform/wallets';
import { purseOf } from '@platform/world/purses';
import { renderScreen, shownScreen } from '@test/render';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { mineInfoAction } from '@/core/api';
import { goBack, goPage } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';
import { cancelIdentityOrderAction } from '@/features/identifyOrders/api';
import { signInSample } from '@/features/login/signInSample';
import { areTapsHeld } from '@/host/holdTaps';
import { answerHost } from '@/host/hostModule';
import { submitAuthenticationData } from '../api';
import {
  createRealIdentityOrder,
  getImageIdentityMetalInfo,
  getRealIdentityMetaInfo,
  payForRealIdentityOrder,
  submitAuthenOrder,
} from './api';
import type { IdentificationConfirmParams } from './types';

/**
 * Tied to the fake clock, because the pauses between simulated touches would otherwise never end.
 */
const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
/**
 * Waits for the text to appear, and fails if it is missing or stands on the screen more than once.
 */
const press = async (text: string) => user.press(await screen.findByText(text));
const brand = { id: 101, name: 'CORVELLE/珂薇尔', logo: '', category_id: 1 };
/**
 * A function, so that each assertion reads the records as they are at that moment.
 */
const orders = () => identOrders(currentWorld());

beforeEach(() => {
  jest.useFakeTimers();
});

/** Opens an order by photos as the photo screen leaves it. */
async function openImageOrder({ as = 'owner', trace, ...params }: Opened = {}) {
  // The sign-in comes first, so the form is submitted under the account that the screen is then
  // rendered with.
  await signInSample(as);
  const reply = await submitAuthenticationData({
    appraisal_classify_id: 10010,
    service_id: 1,
    photos: '[]',
    form_token: 'form',
    trace_encryption_code: trace,
  });
  await renderScreen('IdentificationConfirmView', { data: reply?.data, brand, ...params }, { as });
}
/**
 * The two fields below serve the helper alone; it takes them off and passes the remaining ones to
 * the screen as route params.
 */
interface Opened extends IdentificationConfirmParams {
  as?: SampleAccount;
  /** The code that the item is traced by. */
  trace?: string;
}

/**
 * The checkbox is looked up without waiting, so the checkout has to be rendered before this is
 * called. It toggles the agreement, hence a second payment on the same screen presses 去支付
 * directly.
 */
const agreeAndPay = async () => {
  await user.press(screen.getByRole('checkbox'));
  await press('去支付');
};

// Each row holds the words for the title, the option expected to be preselected, and how the order
// is opened. Rows without `as` use the owner account.
test.each<[string, RegExp, Opened]>([
  ['cards', /鉴定卡/, {}],
  ['points but no cards', /积分/, { as: 'student' }],
  ['neither', /在线支付/, { as: 'buyer' }],
  ['free counts for goods of the workbench', /ERP免费次数/, { order_source: 2 }],
  ['a listing tag on the item', /Quor挂牌/, { order_source: 2, trace: 'QR-88' }],
])('whoever has %s finds the best way to pay chosen', async (_, name, opened) => {
  await openImageOrder(opened);
  expect(await screen.findByRole('radio', { name, checked: true })).toBeOnTheScreen();
});

// Opened without data from a photo form: for this type the order doesn't exist yet when the
// checkout appears.
test('an item that is sent in is paid by a wallet when there are no cards', async () => {
  await renderScreen('IdentificationConfirmView', { type: 2, brand }, { as: 'buyer' });
  expect(await screen.findByRole('radio', { name: '微信支付', checked: true })).toBeOnTheScreen();
});

// The 5000 yuan guarantee costs 15000 fen, or 10000 for members, which gives the ¥50.00 taken off.
// The card covers the ¥29.90 fee, so only 10000 fen go through the wallet, while the insured sum
// is recorded as 500000 fen.
test('a guarantee is paid by a wallet while a card pays the fee', async () => {
  await openImageOrder();
  await press('兜底5000');
  await press('明细');
  for (const text of ['鉴定卡减¥29.90', '¥5000', '会员价减¥50.00']) expect(screen.getByText(text)).toBeOnTheScreen();
  await press('支付宝支付');
  await agreeAndPay();
  await press('确认支付');
  await waitFor(() => expect(shownScreen()?.name).toBe('IdentificationResultView'));
  expect(orders()).toEqual([
    expect.objectContaining({ state: 'paid', pay_type: 3, cards_num: 1, insured_amount: 500000, paid_amount: 10000 }),
  ]);
});

test.each([
  ['the fee', getImageIdentityMetalInfo],
  ['what members pay', mineInfoAction],
])('nothing is sent before %s is known; the tap asks for it again', async (_, endpoint) => {
  // Queued before the screen opens, so the first load fails. The first tap on 去支付 may only load
  // again, which the empty list of bills proves; the second one reaches the wallet.
  next(endpoint, { status: 500 });
  await openImageOrder({ as: 'buyer' });
  await screen.findByText('价格没有加载出来，点击重试');
  await agreeAndPay();
  expect(await screen.findByText('支付方式')).toBeOnTheScreen();
  expect(bills(currentWorld())).toEqual([]);
  await press('去支付');
  expect(await screen.findByText('确认支付')).toBeOnTheScreen();
});

// The payment is made while another screen is in front. The checkout must not navigate from
// underneath it, and on return it offers 查看订单 in place of a second payment; the single bill at the
// end confirms that.
test('what WeChat tells while the agreement lies on top is passed over, and the paid order is not paid again', async () => {
  await openImageOrder({ as: 'buyer' });
  await screen.findByText('支付方式');
  let finish = () => {};
  // A Promise runs its executor at once, so `finish` is already the real resolver when the tap
  // comes. Holding the answer leaves time to open the agreement before the wallet does.
  next(submitAuthenOrder, { after: new Promise<void>((resolve) => (finish = resolve)) });
  await agreeAndPay();
  await press('《Velquor鉴定服务》协议');
  await act(async () => finish());
  await press('确认支付');
  await waitFor(() => expect(orders()[0]?.state).toBe('paid'));
  expect(shownScreen()?.name).toBe('IdentificationProtocolView');

  await act(async () => goBack());
  await act(() => jest.advanceTimersByTimeAsync(2000));
  await press('查看订单');
  expect(await screen.findByText('待鉴定')).toBeOnTheScreen();
  expect(bills(currentWorld())).toHaveLength(1);
});

// Three attempts go to one order: WeChat is missing, then the user cancels, then a card pays from
// the order's detail. The count of one shows that the later attempts reuse the order.
test('without WeChat the order waits; a cancelled payment leads to it, and it is paid from there', async () => {
  answerHost('WeChat', 'isWXAppInstalled', async () => false);
  await renderScreen('IdentificationConfirmView', { type: 2, brand });
  await press('微信支付');
  await agreeAndPay();
  await screen.findByText('没有安装微信软件，请您安装微信之后再试');

  answerHost('WeChat', 'isWXAppInstalled', async () => true);
  await press('去支付');
  await press('取消支付');
  await screen.findByText('用户取消支付');
  expect(await screen.findByText('待付款')).toBeOnTheScreen();

  await press('去付款');
  await press('鉴定卡');
  await agreeAndPay();
  expect(await screen.findByText('支付成功')).toBeOnTheScreen();
  await press('去发货');
  expect(await screen.findByText('确认发货')).toBeOnTheScreen();
  expect(orders()).toHaveLength(1);
  // Who sends it later lands on the order, not where another one is made.
  await press('稍后发货');
  await press('我知道了');
  expect(await screen.findByText('待发货')).toBeOnTheScreen();
  // Going back must not uncover a second copy of the detail screen beneath the first.
  await act(async () => goBack());
  expect(shownScreen()?.name).not.toBe('RealIdentificationDetailView');
});

test.each([
  ['its back button', () => user.press(screen.getByRole('button', { name: '返回' }))],
  ['any other way back', () => act(async () => goBack())],
  ['cancelling', () => press('取消订单')],
])('while the wallet says nothing, %s leads to the order, which hears of a late payment', async (_, leave) => {
  // Keeps the wallet's callback without calling it, which leaves the payment open until the test
  // answers.
  let answer = (_: unknown) => {};
  answerHost('RNAlipayManager', 'payWithOrderStr', (_: string, callback: typeof answer) => (answer = callback));
  await renderScreen('IdentificationConfirmView', { type: 2, brand });
  await press('支付宝支付');
  await agreeAndPay();
  // Leaving earlier would test something else: the bill has to exist, so that the wallet is what
  // is being waited for.
  await waitFor(() => expect(bills(currentWorld())).toHaveLength(1));
  await leave();
  await screen.findByText('待付款');
  // The bill is settled before the callback runs, so the server already knows of the payment when
  // the app hears of it.
  bills(currentWorld())[0]?.settle();
  await act(async () => answer({ resultStatus: '9000' }));
  expect(await screen.findByText('待发货')).toBeOnTheScreen();
});

// The server makes the order but its answer is lost, so the checkout has no id to cancel and leads
// to the list. The brand has no category here, so the 1 in the record shows that the separate
// category_id was used.
test('an order whose making got no answer is not called cancelled', async () => {
  await renderScreen('IdentificationConfirmView', {
    type: 2,
    brand: { ...brand, category_id: undefined },
    category_id: 1,
  });
  await screen.findByText('支付方式');
  next(createRealIdentityOrder, 'lost');
  await agreeAndPay();
  await screen.findByText('网络异常，请检查网络');
  await press('取消订单');
  await waitFor(() => expect(shownScreen()?.name).toBe('CombineListView'));
  expect(orders()).toMatchObject([{ state: 'unpaid', category: { id: 1 } }]);
});

// The server returns 500000 fen, which divided by 100 matches the tier of 5000 yuan again. Paying
// from the list must keep that sum and the wallet chosen before.
test('an order comes back with the guarantee that was chosen before its payment was cancelled', async () => {
  await openImageOrder();
  await press('兜底5000');
  await press('支付宝支付');
  await agreeAndPay();
  await press('取消支付');
  const [newest] = await screen.findAllByText('去付款');
  resetTapClock();
  if (newest) await user.press(newest);
  expect(await screen.findByRole('radio', { name: '支付宝支付', checked: true })).toBeOnTheScreen();
  await agreeAndPay();
  await press('确认支付');
  await waitFor(() => expect(orders()).toMatchObject([{ state: 'paid', insured_amount: 500000 }]));
});

test('nobody leaves or cancels an order that the server is charging', async () => {
  await renderScreen('IdentificationConfirmView', { type: 2, brand });
  await screen.findByText('支付方式');
  let finish = () => {};
  // Holds the answer to making the order, so both ways out are tried while the request is still
  // running. They may only show the notice; the charge then completes with one card.
  next(createRealIdentityOrder, { after: new Promise<void>((resolve) => (finish = resolve)) });
  await agreeAndPay();
  await press('取消订单');
  await user.press(screen.getByRole('button', { name: '返回' }));
  expect(await screen.findByText('正在提交，请稍候')).toBeOnTheScreen();
  await act(async () => finish());
  expect(await screen.findByText('支付成功')).toBeOnTheScreen();
  expect(screen.queryByText('正在提交，请稍候')).toBeNull();
  expect(orders()).toEqual([expect.objectContaining({ state: 'paid', cards_num: 1 })]);
});

test('a refused cancellation changes nothing; then the order is cancelled', async () => {
  await openImageOrder();
  // Affects one call: the first cancellation is refused and leaves the user on the checkout, the
  // second gets the normal answer and closes the order.
  next(cancelIdentityOrderAction, { code: 50000, message: '服务器繁忙' });
  await press('取消订单');
  await press('确定');
  await screen.findByText('服务器繁忙');
  expect(shownScreen()?.name).toBe('IdentificationConfirmView');

  await press('取消订单');
  await press('确定');
  expect(await screen.findByText('订单已取消')).toBeOnTheScreen();
  expect(orders()[0]?.state).toBe('closed');
});

// Walks through the choice of category and brand, so category 157 in the record comes from the
// taps and not from params written by the test.
test('cancelling an order for an item to be sent in takes a reason', async () => {
  await renderScreen('RealIdentityADView', { type: 2 });
  await press('我要鉴定');
  await press('腕表');
  await press('HALVERN 赫尔文');
  await screen.findByText('支付方式');
  // The charge fails, but the order is there.
  next(payForRealIdentityOrder, { code: 50000, message: '服务器繁忙' });
  await agreeAndPay();
  await screen.findByText('服务器繁忙');

  await press('取消订单');
  await press('其他');
  // A second tap on the chosen reason must not clear it, as these are radio buttons.
  await press('其他');
  expect(screen.getByRole('radio', { name: '其他' })).toBeChecked();
  expect(screen.getByRole('radio', { name: '价格有点贵' })).not.toBeChecked();
  await press('确认取消');
  await waitFor(() => expect(shownScreen()?.name).toBe('IdentifyChooseBrandView'));
  expect(orders()[0]).toMatchObject({ state: 'closed', category: { id: 157 } });
});

test('a tap asks for a lost price again, and what comes late for an earlier one changes nothing', async () => {
  const lost = Promise.withResolvers<void>();
  // The first request is held and the second never answers. The first tap in the loop therefore
  // sends a request that is lost too, and the second tap sends the one that is answered normally.
  next(getRealIdentityMetaInfo, { after: lost.promise }, { after: new Promise(() => undefined) });
  await renderScreen('IdentificationConfirmView', { type: 2, brand }, { as: 'buyer' });
  for (const _ of ['is lost too', 'is answered']) {
    await act(() => jest.advanceTimersByTimeAsync(3000));
    expect([screen.queryByText('支付方式'), areTapsHeld()]).toEqual([null, false]);
    await press('去支付');
    expect(await screen.findByText('正在获取价格，请稍后再试')).toBeOnTheScreen();
  }
  // Nor does one tap too many pay what nobody has seen.
  expect(areTapsHeld()).toBe(true);
  await press('支付宝支付');
  // Changed before the held answer is released, to give it a figure to be recognised by: neither
  // 剩余8 nor a changed choice may appear.
  purseOf(currentWorld().purses, 3).all_card_num = 8;
  await act(async () => lost.resolve());
  expect(screen.getByRole('radio', { name: '支付宝支付' })).toBeChecked();
  expect(screen.queryByText(/剩余8/)).toBeNull();
});

// Coming back to the checkout asks for the price again while the first request is still open. The
// user chooses after the first answer, and the second must leave that choice alone.
test('who looks elsewhere while the price is on its way finds no choice undone by a second answer', async () => {
  const [first, second] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  next(getImageIdentityMetalInfo, { after: first.promise }, { after: second.promise });
  await openImageOrder();
  await act(async () => goPage('IdentificationProtocolView'));
  await act(async () => goBack());
  await act(async () => first.resolve());
  await press('在线支付');
  await act(async () => second.resolve());
  expect(screen.getByRole('radio', { name: /在线支付/, checked: true })).toBeOnTheScreen();
});
