/*
 * Drives the care screens by their labels, as a user would, and checks the result in the world
 * behind the test server: its orders, payments, shipments and balance. A table of cases handed to
 * `testSending` covers the sending buttons; the tests after it walk through whole flows and
 * awkward timings. Replies are arranged with `next` before the tap that asks for them: held by a
 * promise, refused, lost after the server acted, or never reaching it. Many tests also change the
 * world directly, behind the app's back, so the order of such a change, the reply and the tap
 * matters. Amounts are in fen.
 */
import { next } from '@platform/answer';
import { careOrders, sampleOrder } from '@platform/care/records';
import { passTime } from '@platform/clock';
import { amountIn, careBalance, moveMoney } from '@platform/money';
import { currentWorld } from '@platform/server';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { emit, nativeEmitter } from '@/core/emitter';
import { goBack } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';
import { getMerchantDetail } from '@/features/membership/api';
import { payLater } from '@/features/wallet/testing';
import { areTapsHeld } from '@/host/holdTaps';
import { answerHost } from '@/host/hostModule';
import {
  cancelNurseOrder,
  createDeposit,
  createNurseOrder,
  createNurseOrderPay,
  createNurseOrderShipment,
  getDepositSku,
  getMyBalance,
  getNurseOrderDetail,
} from './api';
import { previewOf, requestOf } from './create/rules';
import { details } from './samples';
import type { ChosenOrder } from './types';

/**
 * A function, as are the two below, so that each call reads the world as it stands then and not as
 * it stood when the test began.
 */
const orders = () => careOrders(currentWorld());
const balance = () => amountIn(currentWorld(), careBalance(1));
/**
 * The figures to compare before and after a step. A shipment is an order that has a parcel number,
 * so handing over an existing order raises `shipments` and leaves `orders` alone.
 */
const count = () => ({
  orders: orders().length,
  balance: balance(),
  payments: orders().flatMap(({ payments }) => payments).length,
  shipments: orders().filter(({ express_no }) => express_no).length,
});
/**
 * Judges by the `type` parameter and not by the screen's name, so it fits the result of an order
 * and of a recharge alike. A screen without parameters counts as not paid.
 */
const isPaid = () => (shownScreen()?.params as { type?: string } | undefined)?.type === 'success';
/**
 * Opens the sample order that stands at this status. The numbers are those of `careStatus`: 2 is
 * unpaid, 3 waits to be handed over, 6 has a balance due.
 */
const openOrder = (status: number) =>
  renderScreen('ConservationOrderDetail', { id: sampleOrder(currentWorld(), status).id });

/**
 * Presses the names one after another, each awaited before the next. The tap clock is reset before
 * each press, so the time of one has no bearing on the one after it.
 */
async function tap(...names: (string | RegExp)[]) {
  for (const name of names) {
    resetTapClock();
    await press(name);
  }
}

/**
 * The photo has to be laid ready before the button is tapped, because the picker is answered with
 * it as soon as the album is chosen.
 */
async function addPhoto(button: string) {
  playPhotos([{}]);
  await tap(button, '相册');
}

/**
 * Picking an address leads back to the form. The wait makes sure that the next tap falls on the
 * form and not on the address list.
 */
async function chooseReturnAddress() {
  await tap(/我们将通过该地址寄回/, /沈若琳/);
  await waitFor(() => expect(shownScreen()?.name).toBe('AppointmentMaintenance'));
}

/** The wallet pays whatever it is handed. */
const payInAlipay = () =>
  answerHost('RNAlipayManager', 'payWithOrderStr', async (order: string, done) => {
    // The order string is read as a query. Its number and signature go to the test server first,
    // which books the payment; only then is the app told 9000, Alipay's code for success. The
    // other way round, the app could ask for a payment the server doesn't know yet.
    const bill = new URLSearchParams(order);
    await fetch(`http://localhost:8790/wallet/${bill.get('out_trade_no')}?sign=${bill.get('sign')}`, {
      method: 'POST',
    });
    done({ resultStatus: '9000' });
  });

// `change` is given in the terms of `count`, as differences. In the first case goods of 49,800 fen
// at nine tenths make the 44,820 that leave the balance.
testSending([
  {
    name: 'ordering care from the balance',
    // The balance has to be on screen before the tap: until it is known no way to pay is marked,
    // and the button only asks the user to wait.
    async open() {
      await renderScreen('SubmitOrder', { details });
      await screen.findByText(`（余额：￥${balance() / 100}）`);
    },
    taps: ['确认支付'],
    endpoint: createNurseOrder,
    count,
    change: { orders: 1, payments: 1, balance: -44_820 },
    done: isPaid,
    refused: /创建订单失败|平台暂时无法办理/,
    // The same lines under other photo addresses. `termsOf` compares the addresses, so such an
    // order isn't taken for the one being sent.
    like: (sent: ChosenOrder) => ({ data: sent.data.map((line) => ({ ...line, front_pic: `${line.front_pic}?2` })) }),
  },
  {
    name: 'paying what is still due',
    // An order with a balance due exists already, so paying it adds a payment but no order.
    open: () => openOrder(6),
    taps: ['去支付', '确认付款'],
    isCheckout: true,
    endpoint: createNurseOrderPay,
    count,
    change: { payments: 1, balance: -17_910 },
    done: '支付成功',
  },
  {
    name: 'recharging',
    // The wallet has to be answering before the recharge is sent. The balance grows by 105,000
    // fen, ¥1,050, gift included.
    async open() {
      payInAlipay();
      await renderScreen('ConservationRecharge');
      await tap('送¥50', '支付宝支付');
    },
    taps: ['立即充值'],
    isCheckout: true,
    endpoint: createDeposit,
    count,
    change: { balance: 105_000 },
    done: isPaid,
    refused: /支付失败|平台暂时无法办理/,
  },
  {
    name: 'cancelling an order that the balance paid',
    // The first tap is the button of the page, the second the button of the question, which has
    // the same label. The 44,910 fen return to the balance.
    open: () => openOrder(3),
    taps: ['取消订单', '取消订单'],
    endpoint: cancelNurseOrder,
    count,
    change: { balance: 44_910 },
    done: '取消订单成功',
    isHarmless: true,
  },
  {
    name: 'booking a pickup for a paid order',
    // The pickup is booked from the form, which needs a return address first; the order itself was
    // there before, so only `shipments` grows.
    async open() {
      await openOrder(3);
      await tap('去发货');
      await chooseReturnAddress();
    },
    taps: ['预约上门取件'],
    endpoint: createNurseOrderShipment,
    count,
    change: { shipments: 1 },
    done: '取消寄件',
  },
  {
    name: 'booking care with photos',
    // Here a single request makes the order and books its pickup, hence one more of both. Waiting
    // for the delete button of the photo makes sure that the upload is in the form.
    async open() {
      await renderScreen('AppointmentMaintenance');
      await chooseReturnAddress();
      await addPhoto('添加图片');
      await screen.findByLabelText('删除图片1');
    },
    taps: ['预约上门取件'],
    endpoint: createNurseOrder,
    count,
    change: { orders: 1, shipments: 1 },
    done: /预约成功/,
    edit: () => type('请输入您的养护需求或者宝贝的问题', '补色'),
    like: { nurse_goods_photo: 'https://a/theirs.jpg' },
  },
]);

test('the ways to pay a recharge come with its amounts, which stand above them', async () => {
  const amounts = Promise.withResolvers<void>();
  // Holds the reply with the amounts until the promise is resolved, which leaves time to look at
  // the screen without them.
  next(getDepositSku, { after: amounts.promise });
  await renderScreen('ConservationRecharge');
  await screen.findByText('充值金额');
  // Means something only because the heading was awaited first; on a screen not yet drawn the text
  // would be missing anyway.
  expect(screen.queryByText('支付宝支付')).toBeNull();
  await act(async () => amounts.resolve());
  await screen.findByText('送¥50');
  expect(screen.getByText('支付宝支付')).toBeOnTheScreen();
});

test('care is offered before it is known whether the user is a member, but no price of an item is named', async () => {
  const late = Promise.withResolvers<void>();
  // Two replies are held, so that a second read of the membership on the way can't give the answer
  // early.
  next(getMerchantDetail, { after: late.promise }, { after: late.promise });
  await renderScreen('ConservationHome');
  await screen.findByText('Velquor会员享全场养护项目9折');
  expect(screen.queryByText('立即开通')).toBeNull();
  await tap('箱包清洁');
  await screen.findByText('整包深度清洁');
  // Until the membership is known the item shows dashes, not a full price that would drop later.
  // ¥179.1 is ¥199 at nine tenths.
  expect(screen.getByText('本件：--')).toBeOnTheScreen();
  await act(async () => late.resolve());
  await screen.findByText('本件：￥179.1');
  await screen.findByText('您已开通Velquor会员，全场养护项目9折');
});

test('a recharge that WeChat reports late shows in the record of the balance', async () => {
  await renderScreen('ConservationRecharge');
  await tap('送¥50');
  // `payLater` hands back the step that completes the payment, so the screen can be looked at
  // while the payment is still open.
  const pay = await payLater('立即充值');
  await screen.findByText('+ ¥2000');
  await pay();
  expect(await screen.findByText(/^充值 CZ/)).toBeOnTheScreen();
});

test('a tile leads to an order that is paid, picked up, cared for and sent back', async () => {
  await renderScreen('ConservationHome');
  await tap('腕表抛光', '去下单');
  // The tile brings its project ticked, so the photo is the one thing that `lackOf` can miss here.
  expect(await screen.findByText('请上传商品图片')).toBeOnTheScreen();
  await addPhoto('上传商品图片');
  await screen.findByText('点击图片可更换');
  await tap('去下单');
  // The discount follows from `membersPrice`: 49,900 fen at nine tenths is 44,910 to pay, which
  // leaves 4,990, or ¥49.9.
  await screen.findByText('（已优惠¥49.9）');
  await tap('确认支付', '返回', '我的订单');
  // The new order stands first in the world, which is why this test reads it as `orders()[0]`.
  await tap(`${orders()[0]?.order_no}`);
  await tap('去发货');
  await chooseReturnAddress();
  await tap('预约上门取件');
  await screen.findAllByText('取消寄件');
  passTime(60);
  // Status 1 is completed. The numbers don't rise with the progress of an order: 0, in care, comes
  // after 6.
  expect(orders()[0]).toMatchObject({ status: 1, before_pay_amount: 44_910, order_goods: [{ return_status: 1 }] });
  // The list itself has not asked the courier yet, who ends the trace with the delivery.
  passTime(6 * 3600);
  await tap('返回');
  // Several rows may bear this label, so the first is pressed directly and not through `tap`; the
  // tap clock then has to be reset by hand.
  resetTapClock();
  await userEvent.press((await screen.findAllByText('查看回寄物流'))[0] as never);
  await screen.findByText('回寄物流信息');
  expect(screen.getByText('已签收')).toBeOnTheScreen();
  expect(screen.queryByText('运输中')).toBeNull();
});

test('a refused payment is tried again on the same order, and a lost one leads to it', async () => {
  await renderScreen('SubmitOrder', { details });
  await screen.findByText(`（余额：￥${balance() / 100}）`);
  const before = count();
  // Two replies in a row: the first attempt is refused, the second is carried out but its reply
  // never comes back. The order page then shows it as paid.
  next(createNurseOrderPay, { code: 50000, message: '养护余额不足' }, 'lost');
  await tap('确认支付');
  await screen.findByText('养护余额不足');
  await tap('确认支付', '查看订单');
  expect(await screen.findByText('待发货')).toBeOnTheScreen();
  // Two attempts, yet one order and one payment of 44,820 fen.
  expect(count()).toMatchObject({ orders: before.orders + 1, balance: before.balance - 44_820 });
});

test('goods whose payment is in doubt are not offered to be ordered again', async () => {
  // The project comes ticked through `defaultSelectedIds`, so a photo is all that the form still
  // needs.
  await renderScreen('ConservationCreateOrder', { category_id: 157, defaultSelectedIds: [211] });
  await addPhoto('上传商品图片');
  await screen.findByText('点击图片可更换');
  await tap('去下单');
  await screen.findByText('（已优惠¥49.9）');
  // The payment is made but its reply is lost. Going back from the order must not end on the form,
  // where the same goods could be ordered once more.
  next(createNurseOrderPay, 'lost');
  await tap('确认支付', '查看订单');
  await screen.findByText('待发货');
  await tap('返回');
  expect(shownScreen()?.name).not.toBe('ConservationCreateOrder');
});

test('goods whose payment was refused are not ordered twice by who goes back and forth', async () => {
  await renderScreen('ConservationCreateOrder', { category_id: 157, defaultSelectedIds: [211] });
  await addPhoto('上传商品图片');
  await screen.findByText('点击图片可更换');
  await tap('去下单');
  await screen.findByText('（已优惠¥49.9）');
  const before = count();
  next(createNurseOrderPay, { code: 50000, message: '养护余额不足' });
  await tap('确认支付');
  await screen.findByText('养护余额不足');
  // A checkout opened anew remembers no order id. The unpaid order has to be found in the list by
  // its photos, projects and amount, or a second one would be created.
  await tap('返回', '去下单');
  await screen.findByText('（已优惠¥49.9）');
  await tap('确认支付');
  await waitFor(() => expect(isPaid()).toBe(true));
  expect(count()).toMatchObject({ orders: before.orders + 1, payments: before.payments + 1 });
});

test('an item that was taken out at the checkout is not ordered after all by who goes back for another project', async () => {
  await renderScreen('ConservationCreateOrder', { category_id: 157, defaultSelectedIds: [211] });
  await addPhoto('上传商品图片');
  await screen.findByText('点击图片可更换');
  // Adds a second item with a photo and a project of its own, so that one can be removed at the
  // checkout and the other remains.
  await tap('+ 再加一件');
  await addPhoto('上传商品图片');
  await screen.findByText('点击图片可更换');
  await tap('整包深度清洁', '去下单');
  await screen.findByText('箱包养护');
  await tap('删除');
  // The removal has to be finished before going back, since the form is to learn of it.
  await waitFor(() => expect(screen.queryByText('箱包养护')).toBeNull());
  await tap('返回', '去下单');
  await screen.findByText('腕表养护');
  expect(screen.queryByText('箱包养护')).toBeNull();
});

describe('only an order of the lines and the amount shown is paid', () => {
  const asMember = (is_member: number) => ({ code: 0, data: { is_member } });
  // Returns the figures only once the balance is shown, so they're the baseline for everything the
  // test does afterwards.
  async function openCheckout() {
    await renderScreen('SubmitOrder', { details });
    await screen.findByText(`（余额：￥${balance() / 100}）`);
    return count();
  }

  test('not one with the same photos and other projects, after a request that never arrived', async () => {
    const before = await openCheckout();
    // Keeps the photos but only the first project of each item. The order is made through the API,
    // so it lies unpaid in the list when the checkout looks for one of its own.
    const fewer = details.map((line) => ({ ...line, list: line.list.slice(0, 1) }));
    await createNurseOrder(requestOf(previewOf(fewer, true)));
    // The request doesn't arrive, so no order with all the projects exists. The app can't know
    // that and calls the result unknown.
    next(createNurseOrder, 'unreachable');
    await tap('确认支付');
    await screen.findByText('提交结果未知');
    expect(screen.queryByText('创建订单失败')).toBeNull();
    await tap('我知道了', '确认支付', '已查看，继续提交');
    await waitFor(() => expect(isPaid()).toBe(true));
    // Two orders more: the one made above by hand and the one from the checkout. The 44,820 fen
    // show that the full one was paid.
    expect(count()).toMatchObject({ orders: before.orders + 2, balance: before.balance - 44_820 });
  });

  test('not the one that was kept from before the membership', async () => {
    // Applies to one read only: the checkout opens at the full price, and a later read finds the
    // membership that the world really has.
    next(getMerchantDetail, asMember(0));
    const before = await openCheckout();
    await createNurseOrder(requestOf(previewOf(details, false)));
    // The amount is set by hand to the full price, so that the waiting order matches the preview
    // of a non-member and is taken up.
    Object.assign(orders()[0] ?? {}, { before_pay_amount: 49_800 });
    next(createNurseOrderPay, { code: 50000, message: '通道繁忙' });
    await tap('确认支付');
    await screen.findByText('通道繁忙');
    // Leaving and coming back makes the checkout read the membership again. The price falls from
    // 49,800 to 44,820 fen, so the order kept at the old amount no longer fits.
    await tap('去充值');
    await act(async () => goBack());
    await screen.findByText('（已优惠¥49.8）');
    await tap('确认支付');
    await waitFor(() => expect(isPaid()).toBe(true));
    expect(balance()).toBe(before.balance - 44_820);
  });

  test('not one that the server has priced otherwise', async () => {
    // The checkout reckons 49,800 fen without a membership, while the server prices the order for
    // a member.
    next(getMerchantDetail, asMember(0));
    const before = await openCheckout();
    // Without the detail the amount can't be compared, so the first attempt ends in a network
    // message. The second reads it, sees the difference and opens the order with the balance
    // untouched.
    next(getNurseOrderDetail, 'lost');
    await tap('确认支付');
    await screen.findByText('网络异常，请检查网络');
    await tap('确认支付');
    await screen.findByText('订单金额有变化，请核对后再支付');
    expect([shownScreen()?.name, balance()]).toEqual(['ConservationOrderDetail', before.balance]);
  });
});

test('booked care is left only after a question, and a copied parcel number loses its blanks', async () => {
  await renderScreen('AppointmentMaintenance');
  await addPhoto('添加图片');
  await screen.findByLabelText('删除图片1');
  // A photo already makes the form worth a question. Staying keeps the photo, and the rest of the
  // test goes on with it.
  await tap('返回');
  await screen.findByText('离开后不会保留已填写的内容，确定离开吗？');
  await tap('继续填写');
  await chooseReturnAddress();
  await tap('自行发货', /^快递公司/, '京东快递');
  await type(/^扫描或/, 'JD 0099 8877 66');
  await tap('确认发货');
  await waitFor(() => expect(orders()[0]?.express_no).toBe('JD0099887766'));
});

test('what a wallet has paid is not taken from the balance too while the server hasn’t heard of it', async () => {
  await openOrder(6);
  const before = count();
  // WeChat reports success with 0, but unlike `payInAlipay` nothing is sent to the server, which
  // goes on regarding the order as unpaid.
  answerHost('WeChat', 'pay', async () => nativeEmitter.emit('WeChat_Resp', { type: 'PayReq.Resp', errCode: 0 }));
  await tap('去支付', '微信支付', '确认付款');
  await screen.findByText('支付成功');
  await tap('返回', '去支付', '确认付款');
  await screen.findByText(/的支付可能已成功/);
  // The second attempt would go through the balance. It stops at the warning, so neither money nor
  // payments have moved; cancelling meets the same warning.
  expect(count()).toEqual(before);
  await tap('查看订单', '取消订单');
  await screen.findByText(/的支付可能已成功/);
});

/**
 * Waits, because the mark may arrive with a reply. The name is a pattern since a label can hold
 * more than the way itself, such as the balance.
 */
const isChosen = (way: RegExp) => waitFor(() => expect(screen.getByRole('radio', { name: way })).toBeChecked());
/**
 * The money moves before the event is sent, because the event makes the screen read the balance
 * again, and it has to find the new one.
 */
const recharge = (amount = 1000) =>
  act(async () => {
    moveMoney(currentWorld(), { to: careBalance(1), amount, title: '充值' });
    nativeEmitter.emit('WeChat_Resp', { type: 'PayReq.Resp', errCode: 0 });
  });
const showsBalance = () => screen.findByText(`（余额：￥${balance() / 100}）`);

test('the checkout that comes up late on a slow line takes no tap before it is seen', async () => {
  jest.useFakeTimers();
  const late = Promise.withResolvers<void>();
  next(getMerchantDetail, { after: late.promise });
  await renderScreen('SubmitOrder', { details });
  // Fake timers let three seconds of a slow line pass at once. With the checkout not yet drawn,
  // there's nothing to hold taps for.
  await act(() => jest.advanceTimersByTimeAsync(3000));
  expect([screen.queryByText('确认支付'), areTapsHeld()]).toEqual([null, false]);
  await act(async () => late.resolve());
  await screen.findByText('确认支付');
  // The hold starts when the button appears, so a tap meant for the empty page can't pay.
  expect(areTapsHeld()).toBe(true);
  jest.useRealTimers();
});

test('at the checkout the tapped way to pay stays while balances arrive, and is chosen anew on a return with another', async () => {
  const late = Promise.withResolvers<void>();
  // Both the first read and the one on the return are held, so the way is tapped and the screen
  // left before any balance is known.
  next(getMyBalance, { after: late.promise }, { after: late.promise });
  await renderScreen('SubmitOrder', { details });
  await tap('支付宝支付', '去充值', '返回');
  await act(async () => late.resolve());
  await showsBalance();
  await isChosen(/支付宝/);
  await waitFor(() => expect(areTapsHeld()).toBe(false));
  // The amount changes while the user looks on; the tapped way stands and no new hold begins.
  await recharge();
  await showsBalance();
  await isChosen(/支付宝/);
  expect(areTapsHeld()).toBe(false);

  await tap('去充值', '返回');
  await screen.findByText('提交订单');
  await recharge();
  await showsBalance();
  await isChosen(/支付宝/);

  // The screen hears of the recharge while it is covered.
  await tap('去充值');
  // This time the amount differs from the one on leaving, so `useTappedWay` drops the tap and the
  // balance is marked again.
  await recharge();
  await tap('返回');
  await isChosen(/养护余额/);

  const slow = Promise.withResolvers<void>();
  await tap('微信支付', '去充值');
  // The money moves without an event, so the screen learns of it only from the read on its return,
  // which is held.
  moveMoney(currentWorld(), { to: careBalance(1), amount: 1000, title: '充值' });
  next(getMyBalance, { after: slow.promise });
  // A tap after the return clears `left`, so the late reply has nothing to compare with and the
  // new choice stands.
  await tap('返回', '支付宝支付');
  await act(async () => slow.resolve());
  await showsBalance();
  await isChosen(/支付宝/);
});

test('at the checkout nothing is paid before the balance has marked a way, unless the user taps one', async () => {
  const [first, second] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  next(getMyBalance, { after: first.promise });
  await renderScreen('SubmitOrder', { details });
  const before = count();
  await tap('确认支付');
  await screen.findByText('正在获取余额，请稍候或点选支付方式');
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
  await waitFor(() => expect(areTapsHeld()).toBe(false));
  const enough = balance();
  // Empties the balance before the held reply is let go. It then reports too little for the order,
  // so WeChat is marked, and a fresh hold keeps a tap already under way from paying by it.
  moveMoney(currentWorld(), { from: careBalance(1), amount: enough, title: '养护订单' });
  await act(async () => first.resolve());
  await isChosen(/微信/);
  expect(areTapsHeld()).toBe(true);

  await tap('去充值');
  moveMoney(currentWorld(), { to: careBalance(1), amount: enough, title: '充值' });
  // The same wait on a return: the button again only asks for patience, and the figures are still
  // those from the start.
  next(getMyBalance, { after: second.promise });
  await tap('返回', '确认支付');
  await screen.findByText('正在获取余额，请稍候或点选支付方式');
  expect(count()).toEqual(before);
  // A way tapped by the user needs no reply, so the payment goes through while the second read is
  // still held.
  await tap('养护余额', '确认支付');
  await waitFor(() => expect(isPaid()).toBe(true));
  expect(count()).toMatchObject({ orders: before.orders + 1, balance: enough - 44_820 });
});

test('a balance that comes once WeChat is paying marks no other way', async () => {
  const created = Promise.withResolvers<void>();
  // With the balance out of reach WeChat is marked. Creating the order is held as well, so the
  // payment is still under way when the balance arrives.
  next(getMyBalance, 'unreachable');
  next(createNurseOrder, { after: created.promise });
  await renderScreen('SubmitOrder', { details });
  await isChosen(/微信/);
  await tap('确认支付');
  // The line coming back makes the checkout read the balance again. It would suffice now, yet the
  // mark must not move under a running payment.
  await act(async () => emit('lineBack'));
  await showsBalance();
  await isChosen(/微信/);
  await act(async () => created.resolve());
});

test('the sheet marks a way to pay by the first balance only', async () => {
  await openOrder(6);
  const enough = balance();
  // The balance is empty when the sheet opens, which marks WeChat. Refilled and read again, it's
  // shown but doesn't take over the mark.
  moveMoney(currentWorld(), { from: careBalance(1), amount: enough, title: '养护订单' });
  await tap('去支付');
  await isChosen(/微信/);
  moveMoney(currentWorld(), { to: careBalance(1), amount: enough, title: '充值' });
  await act(async () => emit('outcomeUnknown'));
  await showsBalance();
  await isChosen(/微信/);
});

test('an amount that the workshop has corrected is shown before it is paid', async () => {
  await openOrder(6);
  const before = count();
  const late = Promise.withResolvers<void>();
  await tap('去支付');
  await screen.findByText('确认付款');
  next(getNurseOrderDetail, { after: late.promise });
  // The sheet is closed while the detail is still being read. Once the reply arrives, it must not
  // start a payment that nobody is waiting for.
  await tap('确认付款', '关闭');
  await waitFor(() => expect(screen.queryByText('确认付款')).toBeNull());
  await act(async () => late.resolve());
  await waitFor(() => expect(screen.queryByLabelText('加载中')).toBeNull());
  expect(count()).toEqual(before);

  await tap('去支付');
  await screen.findByText('确认付款');
  // The world's order is changed directly, so the open sheet still shows the old amount. 99,900
  // fen are ¥999.
  sampleOrder(currentWorld(), 6).after_pay_amount = 99_900;
  // The lost read pays nothing; the next attempt learns the new amount and shows it, and only a
  // further tap pays it.
  next(getNurseOrderDetail, 'lost');
  await tap('确认付款');
  await screen.findByText('网络异常，请检查网络');
  await tap('确认付款');
  await screen.findByText('订单金额有变化，请核对后再支付');
  expect(screen.getByText('待支付金额').parent).toHaveTextContent('¥999待支付金额');
  expect(count()).toEqual(before);
  await tap('确认付款');
  await screen.findByText('支付成功');
  expect(balance()).toBe(before.balance - 99_900);
});

test('the sheet refuses a short balance, and does not open for an order that has moved on', async () => {
  await openOrder(2);
  await screen.findByText('去支付');
  // Takes out the whole balance, so the sheet opens with WeChat marked and tapping the balance is
  // answered with a hint to recharge.
  moveMoney(currentWorld(), { from: careBalance(1), amount: balance(), title: '养护订单' });
  await tap('去支付');
  await waitFor(() => expect(screen.getByRole('radio', { name: /微信支付/ })).toBeChecked());
  await tap('养护余额');
  expect(await screen.findByText('养护余额不足，请前往充值')).toBeOnTheScreen();
  await tap('关闭');
  await waitFor(() => expect(screen.queryByText('确认付款')).toBeNull());
  // Closes the order behind the app's back. The tap reads it afresh, so the sheet stays shut and
  // the page is refreshed.
  sampleOrder(currentWorld(), 2).status = 9;
  await tap('去支付');
  expect(await screen.findByText('订单状态变更，已刷新数据')).toBeOnTheScreen();
  expect(screen.queryByText('确认付款')).toBeNull();
});

test('an order that was collected while its detail was read has moved on in the list too', async () => {
  await renderScreen('Order');
  const order = sampleOrder(currentWorld(), 3);
  await tap('待发货 1', order.order_no);
  await screen.findByText('订单详情');
  // The list was read while the order was still at 3. It has to be read again on the return, or
  // the order would stay under the wrong tab.
  order.status = 4;
  await tap('返回');
  await screen.findByText('待签收 2');
  await waitFor(() => expect(screen.queryByText(order.order_no)).toBeNull());
});

test('goods that lie in the workshop come back when their order is cancelled', async () => {
  await openOrder(6);
  await tap('取消订单', '取消订单');
  // The parcel back turns up only after a while, so this waits up to six seconds, longer than the
  // library's usual one.
  expect(await screen.findByText('查看回寄物流', {}, { timeout: 6000 })).toBeOnTheScreen();
  expect(screen.getByText('已关闭')).toBeOnTheScreen();
});
