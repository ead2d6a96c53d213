/*
 * Plays screens and wallets against each other: `openScreen` mounts the payment hook under a route
 * key, `answerHost` stands in for the native modules, and `tell` sends what WeChat reports. The
 * first half checks how one hand-over ends, the second whether a note of an earlier payment holds
 * back the next one. Who handed over last and which payments are noted is kept outside the
 * screens, so an outcome can reach a screen other than the one that began it, even after that one
 * has closed.
 */
import { next } from '@platform/answer';
import { playApp } from '@test/phone/app';
import { act, renderHook } from '@testing-library/react-native';
import { SessionStore, type StaffInfo } from '@/core/account/session';
import { raiseDoubt } from '@/core/doubts';
import { nativeEmitter, on } from '@/core/emitter';
import { post } from '@/core/request/endpoint';
import { ToastBox } from '@/core/toast';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import type { Question } from '../dialog/askUser';
import type { PaidOrder } from './earlierPayments';
import type { PayResult } from './makePayment';
import { usePayment } from './usePayment';

/**
 * `partnerid` is a number here, so that the test of the hand-over can see it turned into text.
 */
const body = { partnerid: 1900000109, prepayid: 'wx1', noncestr: 'n', timestamp: 1, package: 'Sign=WXPay', sign: 's' };

/**
 * With `reload` the screen acts as one that shows the order itself, without it as a checkout that
 * leaves through `showOrder`; the two exclude each other.
 */
async function openScreen(key: string, reload?: () => void, trustsCall?: boolean) {
  const [onPaid, onUnpaid, showOrder] = [jest.fn(), jest.fn(), jest.fn()];
  const handlers = { onPaid, onUnpaid, trustsCall, ...(reload ? { reload } : { showOrder }) };
  const { result, unmount } = await renderHook(() => usePayment({ props: { route: { key } } }, handlers));
  /** Gives the outcome in a record, so that the caller may go on without it. */
  const start = async (way: 'wechat' | 'alipay', order?: PaidOrder) => {
    const payment: { outcome?: PayResult } = {};
    // The promise of `pay` isn't awaited, as it settles only at an outcome and would block a test
    // that has yet to send one. Until then the record stays `{}`.
    await act(async () => {
      result.current.pay({ order, way, body }).then((outcome) => Object.assign(payment, { outcome }));
    });
    return payment;
  };
  return { result, start, onPaid, onUnpaid, showOrder, unmount };
}
/**
 * Any `type` but the default plays an answer to something other than a payment.
 */
const tell = (errCode: number, type = 'PayReq.Resp') =>
  act(async () => nativeEmitter.emit('WeChat_Resp', { type, errCode }));

// The call to WeChat succeeds but says nothing of the outcome; a test has to `tell` that.
beforeEach(() => answerHost('WeChat', 'pay', () => undefined));

test('a report before the first payment concludes nothing', async () => {
  const { onPaid, onUnpaid } = await openScreen('idle');
  await tell(0);
  await tell(-2);
  expect([onPaid.mock.calls, onUnpaid.mock.calls]).toEqual([[], []]);
});

// Of WeChat's codes 0, 0, -2 the first concludes the payment, the second finds nothing awaited and
// reloads, and the third is dropped: 1 paid, 0 unpaid, 1 reload. Alipay's three answers add the
// same again.
test('a hand-over concludes once, by its own wallet; a further success only reloads the order', async () => {
  const callbacks: ((result: unknown) => void)[] = [];
  answerHost('RNAlipayManager', 'payWithOrderStr', (_: string, callback) => callbacks.push(callback));
  const reload = jest.fn();
  const { start, onPaid, onUnpaid } = await openScreen('detail', reload);
  const calls = () => [onPaid, onUnpaid, reload].map(({ mock }) => mock.calls.length);
  await start('wechat');
  for (const errCode of [0, 0, -2]) await tell(errCode);
  expect(calls()).toEqual([1, 0, 1]);

  // Alipay is awaited now, so a cancellation from WeChat must not end this payment.
  await start('alipay');
  await tell(-2);
  expect(calls()).toEqual([1, 0, 1]);
  for (const resultStatus of ['9000', '9000', '6001']) await act(async () => callbacks[0]?.({ resultStatus }));
  expect(calls()).toEqual([2, 0, 2]);
});

// A trusted call concludes by itself. Otherwise a rejection only starts the short wait that ends
// as "open", and a fulfilled call leaves the payment waiting for a report.
test.each([
  [true, 'rejected', 'unpaid'],
  [true, 'fulfilled', 'paid'],
  [false, 'rejected', 'open'],
  [false, 'fulfilled', undefined],
])('trusting the call: %s; WeChat Pay is %s without a report: %s', async (trustsCall, end, outcome) => {
  jest.useFakeTimers();
  answerHost('WeChat', 'pay', () => (end === 'rejected' ? Promise.reject(new Error('-1')) : Promise.resolve()));
  const { start } = await openScreen('cards', undefined, trustsCall);
  const payment = await start('wechat');
  // Exactly the `patience` of `makePayment`; a shorter step would miss the "open" of the rejected
  // call.
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(payment.outcome).toBe(outcome);
});

test.each([
  [0, 'paid'],
  [-1, 'unpaid'],
  [-2, 'unpaid'],
])('only the screen that handed over last hears that WeChat Pay ended with %d: %s', async (errCode, outcome) => {
  // Both screens listen, but only `second` hands over and becomes the payer.
  const [first, second] = [await openScreen('first'), await openScreen('second')];
  const payment = await second.start('wechat');
  expect(hostCalls.at(-1)?.args).toEqual([
    { partnerId: '1900000109', prepayId: 'wx1', nonceStr: 'n', timestamp: 1, package: 'Sign=WXPay', sign: 's' },
  ]);
  // A report of another kind, such as for a shared message, must leave the payment waiting.
  await tell(0, 'SendMessageToWX.Resp');
  expect(payment).toEqual({});
  await tell(errCode);
  expect(payment).toEqual({ outcome });
  expect(first.onPaid).not.toHaveBeenCalled();
  expect(second.onPaid).toHaveBeenCalledTimes(Number(outcome === 'paid'));
});

test('for whoever comes back without an outcome it stays open, and a late one still counts', async () => {
  jest.useFakeTimers();
  const { result, start, onUnpaid } = await openScreen('waiting');
  const comeBack = () => playApp('active');
  // This return starts a timer before the payment does. `pay` has to clear it, or the first 2000
  // ms below would already leave the new payment open.
  comeBack();
  const payment = await start('wechat');
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(payment).toEqual({});
  comeBack();
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect([payment.outcome, result.current.isUnsure]).toEqual(['open', true]);
  // The promise has settled as "open", but the hand-over is still awaited, so the report reaches
  // `onUnpaid` and lifts the doubt.
  await tell(-2);
  expect(onUnpaid).toHaveBeenCalledTimes(1);
  expect(result.current.isUnsure).toBe(false);
});

// Android answers with JSON text, iOS with an object. Text that can't be parsed counts as unpaid,
// while 8000 and 6004 say neither paid nor unpaid.
test.each([
  ['android', '{"resultStatus":"9000"}', 'paid'],
  ['android', '{"resultStatus":"6001"}', 'unpaid'],
  ['android', '{"resultStatus":"8000"}', 'open'],
  ['android', 'no json', 'unpaid'],
  ['ios', { resultStatus: '9000' }, 'paid'],
  ['ios', { resultStatus: '6004' }, 'open'],
] as const)('Alipay on %s answers %j: %s', async (system, answer, outcome) => {
  playSystem(system);
  // The callback runs inside the hand-over itself, so `pay` must have set up its promise before it
  // calls the wallet.
  answerHost('RNAlipayManager', 'payWithOrderStr', (_: string, callback: (given: unknown) => void) => callback(answer));
  const { result, start, onUnpaid, showOrder } = await openScreen('alipay');
  expect(await start('alipay')).toEqual({ outcome });
  expect(onUnpaid).toHaveBeenCalledTimes(Number(outcome === 'unpaid'));

  const orderAgain = jest.fn();
  // After an open outcome the first `submit` leads to the order instead of running the action;
  // after a settled one the action runs.
  await act(() => result.current.submit(orderAgain));
  expect([showOrder.mock.calls.length, orderAgain.mock.calls.length]).toEqual(outcome === 'open' ? [1, 0] : [0, 1]);
});

test('a screen that shows the order reloads after a lost answer, and when a closed checkout was paid', async () => {
  const reload = jest.fn();
  const { result } = await openScreen('detail', reload);
  // A plain text is the server's own refusal: the outcome is known, and nothing needs to be loaded
  // again.
  await act(() => result.current.charge(undefined, () => Promise.reject('余额不足')));
  expect(reload).not.toHaveBeenCalled();
  const payOrder = post('api/v1/pay');
  next(payOrder, 'lost');
  await act(() => result.current.charge(undefined, () => payOrder()));
  expect(JSON.stringify(ToastBox.toast)).toMatch('可能已经生效');
  expect(reload).toHaveBeenCalledTimes(1);

  const checkout = await openScreen('checkout');
  await checkout.start('wechat');
  // Closing ends the waiting payment as "open", which is told to the other screens: the second
  // reload. The late success brings the third.
  await checkout.unmount();
  expect(reload).toHaveBeenCalledTimes(2);
  await tell(0);
  expect(reload).toHaveBeenCalledTimes(3);
});

/**
 * Only the shop matters to these tests, hence the cast of an otherwise empty record.
 */
const workFor = (boss_shop_id: number) => SessionStore.saveStaffInfo({ boss_shop_id } as StaffInfo);

/**
 * Each order gets a new id, so a note about one can't be found for another.
 */
let lastId = 0;
const careOrder = (): PaidOrder => {
  lastId += 1;
  return { kind: 'care', id: lastId, status: 2 };
};

/** Pays an order from another screen; gives the question that is asked first, and how often the order was charged. */
async function payAgain(order: PaidOrder) {
  const { result, showOrder } = await openScreen('again');
  const questions: Question[] = [];
  // Catches the question instead of showing it, so that a test can press its buttons later through
  // the handlers.
  const stop = on('showDialog', (question) => questions.push(question));
  const charge = jest.fn(async () => ({ code: 0, data: {} }));
  await act(() => result.current.submit(() => result.current.charge(order, charge)));
  stop();
  return { question: questions[0], charge, showOrder };
}

type Screen = Awaited<ReturnType<typeof openScreen>>;

/** The screen closes, and WeChat tells later what became of the payment. */
const late =
  (...codes: number[]) =>
  async ({ unmount }: Screen) => {
    // With the screen gone, only the listener outside the screens can still settle the note.
    await unmount();
    for (const code of codes) await tell(code);
  };

// The note goes only when the wallet says unpaid. After a success it stays, since the order still
// has status 2 here, and a -2 that follows the 0 no longer finds a note to settle.
test.each<[string, isAsked: boolean, end: (screen: Screen) => Promise<unknown>]>([
  ['paid', true, () => tell(0)],
  ['cancelled', false, () => tell(-2)],
  ['nothing', true, late()],
  ['cancelled, when its screen had gone', false, late(-2)],
  ['paid, when its screen had gone', true, late(0, -2)],
  [
    'paid, before the user worked for another shop',
    true,
    async () => {
      await tell(0);
      // Notes of payments are kept by user, so a change from shop 101 to 102 must not hide this
      // one.
      await workFor(102);
    },
  ],
])('an order whose wallet said %s is paid again only after a look: %s', async (_, isAsked, end) => {
  const order = careOrder();
  await workFor(101);
  const checkout = await openScreen('first');
  await checkout.start('wechat', order);
  await end(checkout);
  const { question, charge, showOrder } = await payAgain(order);
  // The two exclude each other: a question stops the action before it charges, and without one the
  // charge runs once.
  expect([Boolean(question), charge.mock.calls.length]).toEqual([isAsked, Number(!isAsked)]);
  // Another part of it is due by now.
  expect((await payAgain({ ...order, status: 6 })).question).toBeUndefined();
  if (!question) return;

  question.handleOther?.();
  expect(showOrder).toHaveBeenCalledTimes(1);
  // Confirming settles the old notes and submits the same action again, which now gets through to
  // the charge.
  await act(async () => question.handleConfirm());
  expect(charge).toHaveBeenCalledTimes(1);
  // That charge was answered, so its own note is settled too and nothing is left to ask about.
  expect((await payAgain(order)).question).toBeUndefined();
});

test('a payment that was noted by shop is asked about too', async () => {
  const order = careOrder();
  await workFor(101);
  // Without 'user' the note is kept the older way, by shop. The text must match what `placeOf`
  // builds, such as `care 7`.
  await raiseDoubt(`care ${order.id}`, order.status);
  expect((await payAgain(order)).question).toBeDefined();
});

// A lost answer leaves the note in place, as money may have been taken; a refusal settles it.
test.each([
  ['without an answer', 'lost', true],
  ['refused', { code: 50000, message: '余额不足' }, false],
] as const)('the same holds for a charge %s', async (_, end, isAsked) => {
  const order = careOrder();
  const payOrder = post('api/v1/pay');
  const { result } = await openScreen('balance');
  next(payOrder, end);
  await act(() => result.current.charge(order, () => payOrder()));
  expect(Boolean((await payAgain(order)).question)).toBe(isAsked);
});

// WeChat needs both of its methods: if either is missing, it counts as not installed.
test.each([
  ['wechat', 'WeChat', 'isWXAppInstalled'],
  ['wechat', 'WeChat', 'pay'],
  ['alipay', 'RNAlipayManager', 'payWithOrderStr'],
] as const)('a build without the module for %s waits for nothing', async (way, module, method) => {
  answerHost(module, method, undefined);
  const { start } = await openScreen('bare');
  // `pay` returns before it notes or hands over anything, so no report or timer is needed to
  // settle it.
  expect(await start(way)).toEqual({ outcome: 'noApp' });
});
