/*
 * Drives the checkout and order pages by taps and typed text, then compares what changed on the
 * platform behind them: orders, money in escrow, the buyer's balance, pieces sold and sales.
 * checkOut opens the page and returns a function that measures these changes whenever a test calls
 * it. Answers prepared with `next` have to be in place before the tap that sends the request.
 * Promises passed as `after` hold an answer back, so that a test decides in which order answers
 * and taps meet. The last tests call the endpoints directly, as different accounts.
 */
import { addresses } from '@platform/address/records';
import { type Next, next } from '@platform/answer';
import { passTime } from '@platform/clock';
import { lastSmsCode } from '@platform/login';
import { listingOf, putOnMarket } from '@platform/market/records';
import { amountIn, balance, escrow } from '@platform/money';
import { salesOf } from '@platform/sales/records';
import { currentWorld } from '@platform/server';
import { stockChecks } from '@platform/stockChecks/records';
import { tradeOrders } from '@platform/trade/records';
import { type Goods, sampleGoods } from '@platform/world';
import { leaveApp, renderScreen, shownScreen, startAs } from '@test/render';
import { watchRequests } from '@test/requests';
import { type } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { nativeEmitter } from '@/core/emitter';
import { goPage } from '@/core/navigation/navigation';
import { getMyAddressList } from '@/features/address/api';
import { getShopGoodsList, nonePSAGoodsDetail } from '@/features/market/api';
import {
  calcOrderPriceInside,
  closeOrderInside,
  createOrderInside,
  payOrderInside,
  selectBalanceInside,
  uploadPaymentInfo,
} from '../api';
import { openOrder, order, sees, tap } from '../testing';

/**
 * In fen: 500_000 is the ¥5,000 that the pages show.
 */
const price = 500_000;

/**
 * Puts goods 4017 on sale in shop 102, the shop whose sales checkOut counts. The returned record
 * is the one that orders point to, and tests find it again by its id to change its price while a
 * page is open.
 */
function list(pieces = 3) {
  const world = currentWorld();
  const goods = Object.assign(sampleGoods(world, 4017, { shop_id: 102, pieces: [[1, pieces, 0]] }), {
    peer_price: price,
  });
  putOnMarket({ world }, goods);
  return goods;
}

/** Opens the checkout, and gives what has changed on the platform since. */
async function checkOut(plan?: () => void, liveId?: number) {
  const world = currentWorld();
  const goods = list();
  // Runs before the page is rendered, so an answer prepared here meets the requests that the page
  // sends on opening.
  plan?.();
  await renderScreen('OrderCreateInsidePage', { stock_code: goods.stock_code, liveId });
  // The balance is part of the ways to pay, which useTradePay offers only after their config has
  // arrived; tapping a way earlier would find nothing.
  await sees(/余额：/);
  const before = amountIn(world, balance(1));
  // Compares the goods by identity and runs anew at each call, so orders for other goods don't
  // count and later ones do.
  const orders = () => tradeOrders(world).filter((one) => one.goods === goods);
  // A function instead of figures, so that a test can look both before and after paying. `spent`
  // is a difference from `before`, while `sold` is the count as it stands and relies on goods that
  // start with none sold.
  return () => ({
    orders: orders().length,
    held: orders().reduce((sum, { order_no }) => sum + amountIn(world, escrow(order_no)), 0),
    spent: before - amountIn(world, balance(1)),
    sold: goods.sold_num,
    sales: salesOf(world, 102).filter((sale) => sale.goods === goods && sale.order_source === 6).length,
  });
}

/**
 * Lets real time go by inside act. It serves where a test expects that nothing more happens, and
 * so has no text to wait for.
 */
const pause = (ms = 150) => act(() => new Promise<void>((resolve) => setTimeout(resolve, ms)));
const reaches = (name: string) => waitFor(() => expect(shownScreen()?.name).toBe(name));

async function tapTwice(text: string) {
  // The text may stand in several places; the last one is taken as the button.
  const button = (await sees(text)).at(-1);
  if (!button) throw new Error(text);
  // Both presses go to the element found above, within one act, so the second doesn't look for the
  // button again after the first has changed the page.
  await act(async () => {
    await fireEvent.press(button);
    await fireEvent.press(button);
  });
  await pause();
}

async function typeCode() {
  // The countdown starts only after the request for a code has succeeded. Reading the last SMS
  // before that could find none, or an older one.
  await sees(/S后重新获取/);
  await type('请输入验证码', lastSmsCode('13800000001', '86', '余额支付'));
}

/** Pays as an impatient user would. */
async function send(way: string) {
  await tap(way);
  await tapTwice('提交订单');
  // The other ways need no code here. What follows, such as confirming in the wallet, is left to
  // the test.
  if (way !== '余额支付') return;
  await typeCode();
  await tapTwice('确认付款');
}

/**
 * The price lies in escrow whichever way was used, but only a payment from the balance lowers the
 * buyer's balance.
 */
const paidOnce = (way: string) => ({
  orders: 1,
  held: price,
  spent: way === '余额支付' ? price : 0,
  sold: 1,
  sales: 1,
});
/**
 * The order exists, yet no money has moved and no piece counts as sold.
 */
const unpaid = { orders: 1, held: 0, spent: 0, sold: 0, sales: 0 };

describe.each(['微信支付', '支付宝支付', '余额支付'])('%s', (way) => {
  const isWallet = way !== '余额支付';

  test('double taps and a late answer make one order, paid once', async () => {
    const changes = await checkOut();
    // The promise below runs its executor at once, so `release` is replaced before anything can
    // call it.
    let release = () => {};
    // The payment stays unanswered until `release` is called, so the taps in between fall into an
    // open payment.
    next(payOrderInside, { after: new Promise<void>((resolve) => (release = resolve)) });
    await send(way);
    await tapTwice('提交订单');
    await act(async () => release());
    // For a wallet the answer only opens the payment, which still has to be confirmed; the balance
    // is charged by the request itself.
    if (isWallet) await tap('确认支付');
    await sees('支付成功');
    expect(changes()).toEqual(paidOnce(way));
    await tap('查看订单');
    await sees('待发货');
  });

  test('a lost answer is told as neither paid nor failed, and leads to the order', async () => {
    const changes = await checkOut();
    // The request still takes effect and only its answer is missing: from the balance the order
    // ends up paid, while a wallet that was never opened leaves it unpaid.
    next(payOrderInside, 'lost');
    await send(way);
    await sees('查看订单');
    expect(shownScreen()?.name).toBe('OrderCreateInsidePage');
    await tap('查看订单');
    await sees(isWallet ? '待付款' : '待发货');
    expect(changes()).toEqual(isWallet ? unpaid : paidOnce(way));
  });

  test('after a refusal the same order is paid', async () => {
    const changes = await checkOut();
    next(payOrderInside, { code: 140099, message: '通道繁忙' });
    await send(way);
    await sees('通道繁忙');
    // The order was made before the payment was refused, so it counts although nothing was paid.
    expect(changes()).toEqual(unpaid);
    // A wallet payment is tried again from the checkout, one from the balance from the order's own
    // page. Both must end with `orders: 1`.
    if (isWallet) await tap('提交订单', '确认支付');
    else {
      await tap('查看订单', '去付款');
      await sees(/余额：/);
      expect(screen.getByText('待支付金额').parent).toHaveTextContent('¥5,000待支付金额');
      await tap('确认付款');
      await typeCode();
      await tap('确认付款');
    }
    await sees('支付成功');
    expect(changes()).toEqual(paidOnce(way));
  });
});

test('a price that the seller lowers is paid, after a chat and after a refusal', async () => {
  const changes = await checkOut();
  // The platform's own record: a change to it shows in the next answers, not on the page that is
  // already open.
  const goods = currentWorld().goods.find(({ id }) => id === 4017) as Goods;
  await tap('联系卖家');
  goods.peer_price = price - 10_000;
  await tap('返回');
  // Coming back loads the goods again: 500_000 - 10_000 is 490_000 fen, shown as ¥4,900 in two
  // places.
  await waitFor(() => expect(screen.getAllByText('¥4,900')).toHaveLength(2));
  // This second cut, to 480_000, comes after the page has loaded, so it is first met when the user
  // submits.
  goods.peer_price = price - 20_000;
  await send('微信支付');
  await sees(/订单金额已变化/);
  await tap('取消', '提交订单', '确认支付');
  await sees('支付成功');
  expect(changes()).toEqual({ ...paidOnce('微信支付'), held: price - 20_000 });
});

test('goods to which the seller adds an authentication during a chat are bought one at a time', async () => {
  const changes = await checkOut();
  const goods = currentWorld().goods.find(({ id }) => id === 4017) as Goods;
  // The count is 2 when the user leaves for the chat. With the authentication added it has to fall
  // back to 1, which is why one `price` is held at the end.
  await tap('增加', '联系卖家');
  listingOf(currentWorld(), goods).service = 1;
  await tap('返回');
  await sees('商家赠送');
  await tap('微信支付', '提交订单', '确认支付');
  await sees('支付成功');
  expect(changes()).toEqual(paidOnce('微信支付'));
});

test('a tap counts while the goods are loading again', async () => {
  const changes = await checkOut();
  // Two gates: one holds back the goods, the other the price, so that the tap falls between them.
  const [loaded, priced] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  await tap('联系卖家');
  next(nonePSAGoodsDetail, { after: loaded.promise });
  await tap('返回', '增加');
  // Prepared twice because the tap and the finished load can each ask for a price; both answers
  // wait for the same gate.
  next(calcOrderPriceInside, { after: priced.promise }, { after: priced.promise });
  await tap('微信支付', '提交订单');
  await act(async () => loaded.resolve());
  await pause();
  await act(async () => priced.resolve());
  await tap('确认支付');
  await sees('支付成功');
  // The raised count survives the load: 2 * 500_000 = 1_000_000 fen in one order.
  expect(changes()).toMatchObject({ orders: 1, held: 2 * price });
});

test('an order whose amount the checkout no longer shows is looked at before it is paid', async () => {
  const changes = await checkOut();
  next(payOrderInside, { code: 140099, message: '通道繁忙' });
  await send('微信支付');
  await sees('通道繁忙');
  const goods = currentWorld().goods.find(({ id }) => id === 4017) as Goods;
  // The refused order still stands at 500_000 fen, while the checkout will show 490_000 after the
  // next load.
  goods.peer_price = price - 10_000;
  await tap('联系卖家', '返回');
  await waitFor(() => expect(screen.getAllByText('¥4,900')).toHaveLength(2));
  await tap('提交订单');
  await sees(/订单金额有变化/);
  // The checkout doesn't pay an amount other than the one it shows; it leads to the order, where
  // the user sees the ¥5,000 and pays that.
  await reaches('OrderDetailInsidePage');
  await tap('去付款', '微信支付', '确认付款', '确认支付');
  await sees('支付成功');
  expect(changes()).toEqual(paidOnce('微信支付'));
});

test('an order that closed unpaid gives way to a new one', async () => {
  const changes = await checkOut();
  next(payOrderInside, { code: 140099, message: '通道繁忙' });
  await send('微信支付');
  await sees('通道繁忙');
  // Long enough for the platform to close the unpaid order, so submitting again has to make a
  // second one.
  passTime(31 * 60);
  await tap('提交订单', '确认支付');
  await sees('支付成功');
  // Two orders but one payment: the closed order adds nothing to `held` or `sold`.
  expect(changes()).toEqual({ ...paidOnce('微信支付'), orders: 2 });
});

test('an address that was corrected after a refused payment goes into the same order', async () => {
  const changes = await checkOut();
  next(payOrderInside, { code: 140099, message: '通道繁忙' });
  await send('微信支付');
  await sees('通道繁忙');
  // All entries are changed, so it doesn't matter which of them the checkout had chosen.
  for (const entry of addresses(currentWorld())) entry.address = '安福路 201 号';
  await tap(/湖滨路/, '返回');
  await sees(/安福路/);
  await tap('提交订单', '确认支付');
  await sees('支付成功');
  expect(changes()).toEqual(paidOnce('微信支付'));
  // Together with `orders: 1` this shows that the existing order took the new address.
  expect(tradeOrders(currentWorld()).at(-1)?.address).toMatchObject({ detail: '安福路 201 号' });
});

test('the order goes where the checkout said when it asked for the SMS code', async () => {
  await checkOut();
  const book = Promise.withResolvers<void>();
  await tap('联系卖家');
  // Makes entry 3 the only default. The checkout learns of it when the held answer arrives, which
  // is after the code has been sent.
  for (const entry of addresses(currentWorld())) entry.is_default = Number(entry.id === 3);
  next(getMyAddressList, { after: book.promise });
  await tap('返回', '余额支付', '提交订单');
  await sees(/S后重新获取/);
  await act(async () => book.resolve());
  await pause();
  // From the moment the code is asked for, the address is settled; the new default must neither
  // show nor reach the order.
  expect(screen.getByText(/湖滨路/)).toBeOnTheScreen();
  await typeCode();
  await tap('确认付款');
  await sees('支付成功');
  expect(tradeOrders(currentWorld()).at(-1)?.address).toMatchObject({ detail: '湖滨路 28 号 2 楼' });
});

test('an address that arrives while the price is asked for is seen before anything is ordered', async () => {
  const changes = await checkOut();
  const [book, priced] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  await tap('联系卖家');
  for (const entry of addresses(currentWorld())) entry.is_default = Number(entry.id === 3);
  next(getMyAddressList, { after: book.promise });
  await tap('返回', '增加');
  next(calcOrderPriceInside, { after: priced.promise }, { after: priced.promise });
  await tap('微信支付', '提交订单');
  // The address changes after the tap but before the price is known, so what the user agreed to is
  // no longer what shows.
  await act(async () => book.resolve());
  await sees(/武康路/);
  await act(async () => priced.resolve());
  await pause();
  // The first tap orders nothing. The second, with the new address in view, does.
  expect(changes().orders).toBe(0);
  await tap('提交订单', '确认支付');
  await sees('支付成功');
  expect(tradeOrders(currentWorld()).at(-1)?.address).toMatchObject({ detail: '武康路 115 弄 6 号' });
});

test.each(['微信支付', '余额支付'])('%s orders goods of a live room at the price shown, or not at all', async (way) => {
  const changes = await checkOut(undefined, 1);
  const goods = currentWorld().goods.find(({ id }) => id === 4017) as Goods;
  // The price that changes has to have been seen.
  await waitFor(() => expect(screen.getAllByText('¥5,000')).toHaveLength(2));
  // The host has ended the session, and its price with it.
  goods.peer_price = price + 10_000;
  // With the balance, `send` also types a code and confirms, so the change of price has to stop
  // that path as well; a code is typed again below.
  await send(way);
  await sees('订单金额有变化，请核对后再支付');
  await waitFor(() => expect(screen.getAllByText('¥5,100')).toHaveLength(2));
  expect(changes().orders).toBe(0);

  if (way === '余额支付') {
    await tap('提交订单');
    await typeCode();
    await tap('确认付款');
    await sees('支付成功');
    // Ends the test for the balance; the steps below are for the wallet.
    return expect(changes()).toMatchObject({ orders: 1, spent: price + 10_000 });
  }
  // Without a price no order may be made, even though the new one was shown a moment ago.
  next(calcOrderPriceInside, 'lost');
  await tap('提交订单');
  await sees('网络异常，请检查网络');
  expect(changes().orders).toBe(0);
  // The amount for two hasn't been shown yet.
  await tap('增加', '提交订单');
  await sees('订单金额有变化，请核对后再支付');
  expect(changes().orders).toBe(0);
  await tap('提交订单', '确认支付');
  await sees('支付成功');
  // Two pieces at 510_000 fen make 1_020_000.
  expect(changes()).toMatchObject({ orders: 1, held: 2 * (price + 10_000) });
});

test('an address book that gives no answer is asked again, and nobody is told to enter an address', async () => {
  // Prepared through `plan`, because the page asks for the address book as it opens.
  const changes = await checkOut(() => next(getMyAddressList, { code: 50000, message: '服务器繁忙' }));
  await sees('服务器繁忙');
  expect(screen.queryByText('请填写收货地址')).toBeNull();
  // This tap only asks for the address book again; the order is made by the next one, once an
  // address shows.
  await tap('微信支付', '提交订单');
  await sees(/湖滨路/);
  await tap('提交订单', '确认支付');
  await sees('支付成功');
  expect(changes()).toEqual(paidOnce('微信支付'));
});

test('a transfer makes one order, which is paid once its proof has passed', async () => {
  const changes = await checkOut();
  await send('对公转账支付');
  await reaches('CompanyPayView');
  expect(changes()).toEqual(unpaid);
  const order_no = tradeOrders(currentWorld()).at(-1)?.order_no ?? '';
  await act(async () => {
    // Two proofs for the same order must not count as two payments.
    for (const payment_doc of ['a.jpg', 'b.jpg']) await uploadPaymentInfo({ order_no, payment_doc });
  });
  // The payment counts once time has passed on the platform, not at the upload.
  passTime();
  expect(changes()).toEqual(paidOnce('对公转账支付'));
});

test('an order whose answer was lost is not made again', async () => {
  const changes = await checkOut();
  // The order is made, but the page never learns its number, so it can lead only to the list of
  // orders.
  next(createOrderInside, 'lost');
  await send('微信支付');
  await tap('提交订单', '查看订单');
  await reaches('OrderListInsidePage');
  expect(changes()).toEqual(unpaid);
});

test('a count raised just before submitting is what is paid', async () => {
  const changes = await checkOut();
  // No wait after raising the count: the price for two has to be asked at the tap, not after the
  // 600 ms pause in useOrderPrice.
  await tap('微信支付', '增加', '提交订单', '确认支付');
  await sees('支付成功');
  expect(changes()).toMatchObject({ held: 2 * price, sold: 2 });
});

test.each<[string, () => Promise<unknown>]>([
  [
    'the checkout',
    async () => {
      await checkOut();
      await tap('余额支付', '提交订单');
    },
  ],
  [
    "an order's detail",
    async () => {
      await openOrder('unpaid');
      await tap('去付款');
      await sees(/余额：/);
      await tap('余额支付', '确认付款');
    },
  ],
])('after a wrong SMS code, %s asks for another one in an empty field', async (_, askForCode) => {
  await askForCode();
  await sees(/S后重新获取/);
  // After the refusal byBalance clears the field, and typeCode then enters the code that was
  // really sent.
  await type('请输入验证码', '000000');
  await tap('确认付款');
  await sees('验证码错误，请重新输入');
  await typeCode();
  await tap('确认付款');
  await sees('支付成功');
});

test('while the bank is at work nothing else is paid', async () => {
  const changes = await checkOut();
  const state = (payState: number): Next => ({ code: 0, data: { body: { payState } } });
  next(payOrderInside, state(3));
  // The first question finds the bank still at work, the second finds the payment made; awaitBank
  // leaves a second after each.
  next(selectBalanceInside, state(3), state(1));
  await send('余额支付');
  await tapTwice('支付确认中');
  await sees('支付成功');
  // The prepared answers take the place of the platform's own handling, so the page reports
  // success while no money moves there.
  expect(changes()).toEqual(unpaid);
});

test('who leaves while the bank is at work is asked before the order is paid again or cancelled', async () => {
  await openOrder('unpaid');
  next(payOrderInside, { code: 0, data: { body: { payState: 3 } } });
  // One question goes out each second, so twenty answers keep the bank at work for longer than the
  // page stays open.
  for (let look = 0; look < 20; look += 1) next(selectBalanceInside, { code: 0, data: { body: { payState: 3 } } });
  await tap('去付款');
  await sees(/余额：/);
  await tap('余额支付', '确认付款');
  await typeCode();
  await tap('确认付款');
  await pause();
  // The doubt about the payment has to outlive the app, since awaitBank noted it before asking.
  await leaveApp('restart');
  await openOrder('unpaid');
  await tap('取消订单');
  await sees(/的支付可能已成功/);
  await tap('取消', '去付款', '微信支付', '确认付款');
  await sees(/的支付可能已成功/);
  // The wallet must not open before the user has said that they looked.
  expect(screen.queryByText('确认支付')).toBeNull();
  await tap('已查看，继续', '取消支付');
  await sees('支付失败');
  // The wallet has said no, and the user has looked.
  await tap('查看订单', '取消订单');
  await sees('是否确认取消订单！');
});

test.each<Next>([{ code: 50000, message: '查询过于频繁' }, { code: 140099 }, 'lost'])(
  'a question for the state that ends with %j is no failed payment',
  async (end) => {
    await checkOut();
    next(payOrderInside, { code: 0, data: { body: { payState: 3 } } });
    // One answer is enough: whatever isn't a success leaves the state undefined, which ends the
    // loop without calling the payment failed.
    next(selectBalanceInside, end);
    await send('余额支付');
    await reaches('OrderDetailInsidePage');
    await sees(/请以订单状态为准/);
  },
);

test('a shop that was left for the checkout no longer offers what the balance has paid', async () => {
  const { stock_code } = list(1);
  await renderScreen('ShopDetailPage', { shopId: 102 });
  await screen.findAllByTestId('goods');
  // Watching starts after the shop's first load, so the one request expected below is the reload
  // after the payment.
  const asked = watchRequests();
  await act(async () => goPage('OrderCreateInsidePage', { stock_code }));
  await sees(/余额：/);
  await send('余额支付');
  await sees('支付成功');
  await waitFor(() => expect(asked(getShopGoodsList)).toHaveLength(1));
});

test('an order that lies below takes no payment above for its own', async () => {
  await openOrder('unpaid');
  await sees('去付款');
  await act(async () => goPage('OrderCreateInsidePage', { stock_code: list().stock_code }));
  await tap('微信支付', '提交订单', '确认支付');
  await sees('支付成功');
  // The wallet's reply goes to whoever listens, including the older order's page below, which must
  // not take it for its own payment.
  await act(async () => nativeEmitter.emit('WeChat_Resp', { type: 'PayReq.Resp', errCode: 0 }));
  expect(shownScreen()?.params).toEqual({ status: 0, order_no: tradeOrders(currentWorld()).at(-1)?.order_no });
  expect(order('unpaid').status).toBe(0);
  expect(screen.queryByText('支付失败')).toBeNull();
});

test('of two buyers only one gets the last piece, until that order is cancelled', async () => {
  const stock_code = [{ stock_code: list(1).stock_code, num: 1 }];
  await startAs('owner');
  // An order takes its piece from stock before it is paid, so the dealer finds none left.
  await createOrderInside({ stock_code, address_id: 1 });
  await startAs('dealer');
  await expect(createOrderInside({ stock_code, address_id: 9 })).rejects.toMatch('库存不足');
  await startAs('peer');
  // Closing the order gives the piece back, and the dealer's same request then succeeds.
  await closeOrderInside({ id: tradeOrders(currentWorld()).at(-1)?.id ?? 0 });
  await startAs('dealer');
  await expect(createOrderInside({ stock_code, address_id: 9 })).resolves.toMatchObject({ code: 0 });
});

test('goods that a stock check holds are neither ordered nor paid', async () => {
  const goods = list();
  const wish = { stock_code: [{ stock_code: goods.stock_code, num: 1 }], address_id: 1 };
  await startAs('owner');
  // Ordered before the check holds the goods, so that paying an existing order can be tried as
  // well as making a new one.
  const order_no = (await createOrderInside(wish))?.data?.order_no ?? '';
  const row = { id: 1, goods, warehouse_id: 1, warehouse_name: '', stock_num: 3 };
  stockChecks(currentWorld()).at(-1)?.rows.push(row);
  await expect(payOrderInside({ order_no, pay_type: 1, final_amount_sum: price })).rejects.toMatch('正在盘点');
  await expect(uploadPaymentInfo({ order_no, payment_doc: 'a.jpg' })).rejects.toMatch('正在盘点');
  await startAs('dealer');
  await expect(createOrderInside({ ...wish, address_id: 9 })).rejects.toMatch('正在盘点');
});
