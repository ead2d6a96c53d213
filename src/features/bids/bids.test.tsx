/*
 * Runs the bidding screens for seller and merchant against a simulated platform, along with the
 * rules for reading a price. Most tests pick an order with `sampleBid`, open a screen by its
 * `order_no` and act through the visible labels. Some change the platform's records or clock while
 * the screen is open, to see how it copes with a bidding that has moved on. `fillIn` prepares the
 * form for a new item and is shared by the tests on leaving, refusing and sending it.
 */
import { next } from '@platform/answer';
import { bidOrders, sampleBid } from '@platform/bids/records';
import { daysAgo, passTime } from '@platform/clock';
import { currentWorld } from '@platform/server';
import { drawnPictures } from '@test/pictures';
import { renderScreen, shownScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { resetTapClock } from '@/core/tap';
import { getAiSummary } from '@/features/prices/api';
import { getAiImgV2 } from '@/features/recognition/api';
import { bidJoinDetail, cancelBidOrder, createBidOrder, getBidOrderDetail } from './api';
import { bidStatus } from './codes';
import { bidInputText, readBid } from './order/rules';

// A string is the refusal shown to the merchant, an object the bid in hundredths of a yuan. The
// upper price may be at most one and a half times the lower: for 1,000 the limit is 1,500, so
// 1,501 is refused. A single price, or two equal ones, goes out as `bid_price` with a
// `max_bid_price` of 0.
test.each([
  ['', '', '请输入出价金额'],
  ['1,000', '1,500', { bid_price: 100000, max_bid_price: 150000 }],
  ['1,000', '1,501', '最高价金额不能大于1500'],
  ['9', '8', '最低价金额不能高于最高价'],
  ['', '70', { bid_price: 7000, max_bid_price: 0 }],
  ['70', '70', { bid_price: 7000, max_bid_price: 0 }],
])('a bid from "%s" to "%s"', (low, high, bid) => expect(readBid(low, high)).toEqual(bid));

// The letter is dropped and the first seven digits are kept, so 12a34567890 becomes 1,234,567.
// Nothing but zeros leaves the field empty.
test('a price field keeps whole yuan above 0', () => {
  expect(['12a34567890', '0', '00'].map(bidInputText)).toEqual(['1,234,567', '', '']);
});

test('a merchant bids, sees the place, and finds the item among those with a price', async () => {
  await renderScreen('MerchantBidList');
  await press('去出价');
  await screen.findByText('尚未出价');
  // Seven digits are the most the field takes, and the sum is high enough to come first.
  await type('最低价', '9000000');
  await press('提交出价');
  await screen.findByText('当前第 1 名');
  resetTapClock();
  await press('返回');
  expect(await screen.findByText('待出价（1）')).toBeOnTheScreen();
  await press('已出价');
  expect(await screen.findByText(/^我的出价 ?¥9,000,000/)).toBeOnTheScreen();
});

test.each(['MerchantBidList', 'BidCaseList'] as const)(
  '%s loads no picture of a host that a seller names',
  async (name) => {
    // The records are changed before the screen opens, so the very first reading already names the
    // foreign host.
    for (const { photos = [] } of bidOrders(currentWorld()))
      for (const photo of photos) photo.image = 'https://spy.example/1.jpg';
    await renderScreen(name);
    // Waits for the rows; on a screen that is still empty the next check would prove nothing.
    await screen.findAllByText(/出价商家/);
    expect(drawnPictures().join()).not.toContain('spy.example');
  },
);

// The sample order has bids from two merchants. Completing the bidding opens both contacts,
// cancelling it none.
test.each([
  ['结束竞价', '已完成', 2],
  ['取消竞价', '已关闭', 0],
])('after %s the bidding is %s, and the seller can contact %i merchants', async (button, state, merchants) => {
  await renderScreen('BidOrderDetail', { order_no: sampleBid(currentWorld(), 'bidding').order_no });
  await screen.findByText('本次出价商家：2家');
  expect(screen.queryByText('联系')).toBeNull();
  await press(button);
  await press('确定');
  await screen.findByText(state);
  expect(screen.queryAllByText('联系')).toHaveLength(merchants);
});

// The last column is what the screen shows once it has taken in that the order is completed, not
// the text of the refusal.
test.each([
  ['seller', 'BidOrderDetail', 'bidding', ['取消竞价', '确定'], /可联系前三名商家/],
  ['merchant', 'MerchantBidQuote', 'toQuote', ['提交出价'], '已完成'],
] as const)('a %s who is refused sees that the bidding has ended meanwhile', async (_, name, sample, taps, shown) => {
  const order = sampleBid(currentWorld(), sample);
  await renderScreen(name, { order_no: order.order_no });
  if (name === 'MerchantBidQuote') await type('最低价', '1000');
  // Set only after the screen has opened, so it still offers the button and the platform has to
  // refuse the tap.
  order.status = bidStatus.completed;
  for (const tapped of taps) await press(tapped);
  expect(await screen.findByText(shown)).toBeOnTheScreen();
});

test('a phone whose clock is ahead of the platform asks again whether the bidding has ended', async () => {
  // Kept from before the spy is set up: the mock calls this function, and calling `Date.now` there
  // would call the mock itself.
  const { now } = Date;
  const order = sampleBid(currentWorld(), 'bidding');
  order.end_time = daysAgo(0);
  // Only the platform's clock goes back. By the phone the bidding is over, by the platform it
  // still has a little to go, so the first answer can't be final and a second request must follow.
  passTime(-5);
  const asked = watchRequests();
  await renderScreen('BidOrderDetail', { order_no: order.order_no });
  await waitFor(() => expect(asked(getBidOrderDetail)).toHaveLength(2), { timeout: 3000 });
  // Back by 5 and on by 10 puts the platform past the end, so from now on it can answer that the
  // bidding is completed.
  passTime(10);
  // Moves the phone's clock on by 12 seconds as well, so that the test needn't wait that long for
  // the screen to ask again.
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now() + 12_000);
  expect(await screen.findByText('已完成', {}, { timeout: 4000 })).toBeOnTheScreen();
  clock.mockRestore();
});

test('a recognised style is named also while nobody has priced it', async () => {
  // A successful answer without any price in it, not a failed call: the reference block must still
  // appear.
  next(getAiSummary, { code: 0, data: {} });
  await renderScreen('BidOrderDetail', { order_no: sampleBid(currentWorld(), 'bidding').order_no });
  expect(await screen.findByText('回收参考')).toBeOnTheScreen();
});

test('a similar style that has no market price shows a dash', async () => {
  // A price of 0 stands for no price here and must not be shown as an amount.
  const item = { id: 1, title: '无价款式', media: {}, average_market_price: { average_market_price: 0 } };
  next(getAiImgV2, { code: 0, data: { items: [item] } });
  await renderScreen('MerchantBidQuote', { order_no: sampleBid(currentWorld(), 'toQuote').order_no });
  await press('相似款式');
  expect(await screen.findByText('行情价 -')).toBeOnTheScreen();
});

test('a refused application whose categories have no ids asks for them again', async () => {
  // The category has a name but no id, and the application sends only `category_ids`. The form
  // therefore has to ask for a choice instead of sending a list without usable ids.
  const detail = { audit_status: 2, shop_category_list: [{ name: '箱包' }], shop_wechat_code: 'xiachu' };
  next(bidJoinDetail, { code: 0, data: detail });
  await renderScreen('BidMerchantJoin', undefined, { as: 'newcomer' });
  await press('申请入驻');
  expect(await screen.findByText('请选择入驻类目')).toBeOnTheScreen();
});

test('the form takes the place of the brand picker', async () => {
  await renderScreen('BidCaseList');
  await press('箱包');
  await screen.findByText('热门品牌');
  resetTapClock();
  await userEvent.press(screen.getByText('CORVELLE/珂薇尔'));
  await screen.findByText('提交竞价');
});

/**
 * Opens the form with category, brand and front photo already given and picks the condition, which
 * leaves it one tap away from being sent.
 */
async function fillIn(as?: 'staff') {
  const params = {
    category: { category_configure_id: 1, id: 1 },
    brand: { id: 101, name: '' },
    front_pic: 'https://a/1',
  };
  await renderScreen('AddBid', params, { as });
  await press(/^成色/);
  await press('98新/A级');
}

// Staff can open and fill in the form; the refusal comes with the tap that sends it.
test('staff are refused, whichever way they came', async () => {
  await fillIn('staff');
  await press('提交竞价');
  await screen.findByText('员工账号暂不支持使用');
});

test('who may not put items up hears so before the photos', async () => {
  // No brand or photo is passed, so the notice has to come from opening the form and not from
  // sending it.
  await renderScreen('AddBid', { category: { category_configure_id: 1, id: 1 } }, { as: 'buyer' });
  await screen.findByText(/开通会员后，即可发起竞价/);
});

// Takes both answers in turn: the first keeps the form open, and only the second leaves it.
test('a form that was begun is left only after a question', async () => {
  await fillIn();
  await press('返回');
  await press('继续填写');
  expect(shownScreen()?.name).toBe('AddBid');
  resetTapClock();
  await press('返回');
  await press('离开');
  await waitFor(() => expect(shownScreen()?.name).not.toBe('AddBid'));
});

test('an item changed after a lost answer is put up as it stands', async () => {
  await fillIn();
  // The first attempt gets no answer, so the app can't know whether an order was made. It has the
  // user look first, and sends again only after 已查看，继续提交.
  next(createBidOrder, 'lost');
  await press('提交竞价');
  await press('我知道了');
  await press(/^成色/);
  await press('95新/B级');
  await press('提交竞价');
  await press('已查看，继续提交');
  await waitFor(() => expect(shownScreen()?.name).toBe('BidOrderDetail'));
  // An order from the first attempt would carry the condition picked in `fillIn`. 950 is the one
  // chosen afterwards, so the second sending took the form as it stood then.
  expect(bidOrders(currentWorld()).at(-1)?.degree).toBe(950);
});

testSending([
  {
    name: 'cancelling the bidding',
    open: () => renderScreen('BidOrderDetail', { order_no: sampleBid(currentWorld(), 'bidding').order_no }),
    taps: ['取消竞价', '确定'],
    endpoint: cancelBidOrder,
    // Counts all closed orders rather than looking at one, so closing another order by mistake as
    // well would show up as 2.
    count: () => ({ closed: bidOrders(currentWorld()).filter(({ status }) => status === 3).length }),
    change: { closed: 1 },
    done: '已关闭',
    isHarmless: true,
  },
  {
    name: 'putting an item up for bids',
    open: () => fillIn(),
    taps: ['提交竞价'],
    endpoint: createBidOrder,
    // `mine` looks for the brand and the photo from `fillIn`, and searches the whole order as
    // text, so it doesn't matter which field holds the photo.
    count: () => ({
      orders: bidOrders(currentWorld()).length,
      mine: bidOrders(currentWorld()).filter(
        (one) => one.brand_id === 101 && JSON.stringify(one).includes('https://a/1'),
      ).length,
    }),
    change: { orders: 1, mine: 1 },
    done: () => shownScreen()?.name === 'BidOrderDetail',
    // The remark plays no part in `mine`, so an edited form still has to add exactly one matching
    // order.
    edit: () => type('瑕疵、购入渠道等（选填）', '有划痕'),
  },
]);
