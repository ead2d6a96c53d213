/*
 * Checks the wording rules of authentication orders directly, and the order screens by rendering
 * them against the world that `currentWorld()` gives. A screen test picks a sample order, often
 * changes that record in place or queues an answer with `next`, then presses buttons and waits for
 * the text that should follow. Two clocks are involved: `passTime` moves the platform's, while
 * Jest's fake timers move those of the screen, so a test of polling may need both. Changes made
 * before rendering reach the first load; changes made after it show up only once the screen asks
 * again.
 */
import { next } from '@platform/answer';
import { passTime } from '@platform/clock';
import { statesOf } from '@platform/goods/records';
import { startJudging } from '@platform/identifyOrders/expert';
import { sampleOrder } from '@platform/identifyOrders/samples';
import { currentWorld } from '@platform/server';
import type { Goods } from '@platform/world';
import { renderScreen, shownScreen, startAs } from '@test/render';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { SessionStore, type UserMsg } from '@/core/account/session';
import { goBack } from '@/core/navigation/navigation';
import { submitAuthenticationData } from '@/features/identify/api';
import { submitAuthenOrder } from '@/features/identify/order/api';
import { queryLogisticInfo } from '@/features/trade/api';
import {
  addExtraPhotoAction,
  appraisalReportDetail,
  getAuthenOrderDetail,
  imageIdenRefundAction,
  postMyCommodity,
} from './api';
import { paymentLine, resultImage, slotsOf, statusDescStr } from './image/rules';
import { realStateAt, timedRealOrder } from './physical/states';
import { clockText, daysText } from './shared/deadline';
import type { RealOrder } from './types';

/**
 * Looks the order up in the world of the running test and hands out the live record: what a test
 * assigns to it is what the screens get to see later.
 */
const sample = (name: Parameters<typeof sampleOrder>[1]) => sampleOrder(currentWorld(), name);
const tab = async (name: string) => userEvent.press(await screen.findByRole('tab', { name }));

// The columns are status, verdict, guarantee, `fromInside`, then the expected text and stamp.
// Verdict 3 reads differently by status: at 3 it advises a check of the item itself, at -1 it
// tells of the refund. The last row shows that a refunded order with verdict 1 gets no stamp.
test.each([
  [3, 1, 0, false, '无兜底服务订单，平台不承担兜底责任', 1],
  [3, 2, 1, false, '', 2],
  [3, 3, 0, true, '当前提供的信息无法鉴定，建议进行实物鉴定', 3],
  [-1, 3, 0, false, '当前提供的信息无法鉴定，已原路退款', 3],
  [-1, 1, 0, false, '您的退款已通过，鉴定费已原路返还', undefined],
])(
  'state %i with verdict %i and guarantee %i has its text and stamp',
  (status, result, is_insured, fromInside, text, stamp) => {
    const order = { status, is_insured, ident_photo: { status: 3, result } };
    expect([statusDescStr(order, fromInside), resultImage(order)]).toEqual([text, stamp]);
  },
);

// Amounts are in hundredths of a yuan. Way 4 shows `deduct_money`, 1000 as ￥10, while the other
// three show the fee itself, 1990 as ￥19.9.
test.each([
  [4, '使用199积分 -￥10'],
  [6, '使用1次 -￥19.9'],
  [8, '使用1张Quor检测挂牌 ￥19.9'],
  [1, '￥19.9'],
] as const)('pay way %i reads %s', (pay_type, value) => {
  expect(paymentLine({ pay_type, points: 199, cards_num: 1, deduct_money: 1000, appraisal: 1990 }).value).toBe(value);
});

test('an empty list of further photos, or a broken one of points, gives no picture', () => {
  expect(slotsOf({ photos: '{broken', other_pic: '' })).toEqual([]);
});

// 3725 seconds are 1 h 2 min 5 s. Hours do not wrap at a day, so 360000 gives 100. Below one day
// `daysText` goes down to seconds; 90060 is 1 day, 1 hour and 1 minute, of which the minute is
// dropped.
test('countdowns are written out, and close an unpaid order at zero', () => {
  expect([clockText(3725), clockText(360000), daysText(3599), daysText(90060)]).toEqual([
    '01:02:05',
    '100:00:00',
    '00小时59分59秒',
    '1天01小时',
  ]);
  // An order from 2020 is long past its day, so the computed time is negative. It still has to
  // come out as exactly 0, because `realStateAt` closes an order only on that value.
  const order = timedRealOrder({ status: 30, created_at: '2020-01-01 10:00:00' } as RealOrder);
  expect(realStateAt(order, Date.now()).status).toBe(40);
  // The countdown runs from the moment the order arrived: 5 seconds then, 2 seconds later 3 are
  // left.
  expect(realStateAt({ ...order, timeremaining: 5 }, order.arrivedAt + 2000)).toEqual({ status: 30, left: 3 });
});

test('the expert asks for what was left out, and judges once it has come', async () => {
  const { id, order_num } = sample('asked');
  // The photo is sent by a direct call before any screen is rendered, so the owner has to be set
  // up first.
  await startAs('owner');
  await addExtraPhotoAction({ ident_result_id: id, photos: '[]', other_pic: 'https://a' });
  passTime(10);
  await renderScreen('IdentificationResultView', { order_num });
  await press('查看鉴定意见书');
  expect(await screen.findByText(/经图片鉴定该委托商品基本符合/)).toBeOnTheScreen();
  await waitFor(() => expect(screen.getByRole('button', { name: '保存到相册' })).toBeEnabled());
});

test('whoever waits before their order sees the verdict come', async () => {
  // Fake timers go in before rendering, so that the timers the screen starts are already under the
  // test's control.
  jest.useFakeTimers();
  const order = sample('late');
  await renderScreen('IdentificationResultView', { order_num: order.order_num });
  await screen.findByText('鉴定中');
  // Judging starts only after the screen has shown the order as pending, so the verdict can reach
  // it only through a later request. `passTime` lets the expert finish, and the 6 seconds below
  // let the screen ask again.
  startJudging(currentWorld(), order);
  passTime(10);
  await act(() => jest.advanceTimersByTimeAsync(6000));
  expect(await screen.findByText('符合正品工艺')).toBeOnTheScreen();
});

test.each([
  ['unpaid', 'IdentificationResultView'],
  ['itemUnpaid', 'RealIdentificationDetailView'],
] as const)('a payment of which the server hears late shows without leaving the order: %s', async (name, detail) => {
  jest.useFakeTimers();
  const order = sample(name);
  // The photo screen finds its order by `order_num`, the other by `order_id`; passing both lets
  // one body serve the two.
  await renderScreen(detail, { order_num: order.order_num, order_id: order.id });
  await screen.findByText('去付款');
  // Only the server's record changes here. Nothing is pressed afterwards, so the new state has to
  // come from the screen's own repeated request.
  Object.assign(order, { state: 'paid', status: 1, payment_at: order.created_at });
  await act(() => jest.advanceTimersByTimeAsync(6000));
  expect(await screen.findByText('待鉴定')).toBeOnTheScreen();
});

test('the same holds for an order in the second unpaid state', async () => {
  jest.useFakeTimers();
  await startAs('owner');
  const { order_num } = sample('waiting');
  const paid = await getAuthenOrderDetail({ order_num });
  // Takes the true answer, replaces its status by 6 and queues it for one request. The first load
  // therefore looks unpaid, and the next one gets the order as it really stands.
  next(getAuthenOrderDetail, { code: 0, data: { ...paid?.data, status: 6 } });
  await renderScreen('IdentificationResultView', { order_num });
  await screen.findByText('待付款');
  await act(() => jest.advanceTimersByTimeAsync(6000));
  expect(await screen.findByText('待鉴定')).toBeOnTheScreen();
});

test('who sold the goods is not asked for photos, and speaks in their own name', async () => {
  const { order_num } = sample('asked');
  await renderScreen('IdentificationResultView', { order_num, fromInside: true, isSale: true });
  await SessionStore.saveUserMsg({ nickname: '卖家', phone: '13900000000' } as UserMsg);
  await press('联系客服');
  await waitFor(() => expect(shownScreen()?.name).toBe('ServicePage'));
  const { userInfo = '' } = (shownScreen()?.params ?? {}) as { userInfo?: string };
  // `toMatchObject` also compares the length of an array, so these three entries in this order are
  // all that may be sent.
  expect(JSON.parse(userInfo)).toMatchObject([{ value: '卖家' }, { value: '13900000000' }, { value: order_num }]);
  // The screen has to be back before the last check: a text that is absent proves nothing while
  // its screen is not shown.
  await act(async () => goBack());
  await screen.findByText('联系客服');
  expect(screen.queryByText('去补图')).toBeNull();
});

// The columns are the further photo, the trace status once the order is finished, and the number
// of cards given back.
test.each([
  ['with a photo is listed', 'https://a', 1, 0],
  ['without any gets no result, and the card back', undefined, 4, 1],
])('a tagged goods item %s', async (_, other_pic, trace_status, returned) => {
  await startAs('owner');
  const world = currentWorld();
  const goods = world.goods.find(({ shop_id }) => shop_id === 101) as Goods;
  const subject = { erp_goods_id: goods.id, trace_encryption_code: 'T1', other_pic };
  const made = await submitAuthenticationData({
    appraisal_classify_id: 101001,
    service_id: 1,
    photos: '[]',
    form_token: 'form',
    ...subject,
  });
  await submitAuthenOrder({ order_num: made?.data.order_jd.order_num ?? '', pay_type: 3 });
  // Counted after paying, so that `returned` measures only what the outcome gives back: 0 with the
  // photo, 1 without it.
  const cards = world.purses[0]?.ident_card_num ?? 0;
  expect(statesOf(world, goods)).toMatchObject({ is_ongoing_inspection: 1, ident_trace_info: { trace_status: 2 } });
  passTime(15);
  expect(statesOf(world, goods)).toMatchObject({ is_ongoing_inspection: 0, ident_trace_info: { trace_status } });
  expect(world.purses[0]?.ident_card_num).toBe(cards + returned);
});

test('a refund is granted after a question; one that is refused says why and leaves the question open', async () => {
  await renderScreen('CombineListView', { index: 0, orderstatus: 1 });
  await tab('待鉴定');
  await waitFor(() => expect(screen.getAllByText('申请退款')).toHaveLength(1));
  // The refusal arrives with code 0, as an ordinary answer; only `result: false` tells it from a
  // granted refund.
  next(imageIdenRefundAction, { code: 0, message: '鉴定师已接单', data: { result: false } });
  await press('申请退款');
  await press('确认退款');
  await screen.findByText('鉴定师已接单');
  expect(screen.queryByText('退款成功')).toBeNull();

  // The question is still open, so it can be confirmed again without asking for the refund anew.
  // The queued refusal is used up, and this time the platform itself decides.
  await press('确认退款');
  await screen.findByText('退款成功');
  expect(sample('waiting').status).toBe(-1);
  await waitFor(() => expect(screen.queryByText('申请退款')).toBeNull());
});

test('an unpaid order is paid from the list with the guarantee that was chosen for it', async () => {
  sample('unpaid').insured_amount = 1_000_000;
  await renderScreen('CombineListView', { index: 0, orderstatus: 1 });
  await press('去付款');
  await waitFor(() => expect(shownScreen()?.name).toBe('IdentificationConfirmView'));
  expect(shownScreen()?.params).toMatchObject({ is_insured: 1, insured_amount: 1_000_000 });
});

test('a category without a guarantee offers none to whoever pays later, either', async () => {
  const order = sample('unpaid');
  order.category = { id: 158, name: '服装' };
  await renderScreen('IdentificationResultView', { order_num: order.order_num });
  await press('去付款');
  // Waits for the checkout to be filled, since the missing guarantee below would otherwise pass on
  // an empty page.
  await screen.findByText('支付方式');
  expect(screen.queryByText('兜底服务')).toBeNull();
});

test('a corrected parcel still returns to the address that was named for it', async () => {
  const { id, way } = sample('itemSent');
  // The name is changed on the parcel's own record, so finding it on the form shows that the
  // address was taken from there.
  if (way) way.sender = { ...way.sender, name: '周晓岚' };
  await renderScreen('SendCommercialView', { order_id: id, type: 2, senderid: 1 });
  expect(await screen.findByText(/周晓岚/)).toBeOnTheScreen();
});

test('while the courier gives no answer, the sheet says so and offers another try', async () => {
  const busy = { code: 50000, message: '快递查询繁忙' };
  // Two failures are queued, so a single repeated request does not hide the first. After them the
  // platform answers normally, which is what the reload brings.
  next(queryLogisticInfo, busy, busy);
  await renderScreen('RealIdentificationDetailView', { order_id: sample('itemSent').id });
  await press('查看物流');
  await screen.findByText('快递查询繁忙');
  // An unanswered query must not read like a parcel without any news.
  expect(screen.queryByText('暂无物流信息')).toBeNull();
  await press('重新加载');
  await screen.findByText(/已揽收|已揽件/);
});

test('the letter of an order paid with points tells what they have paid', async () => {
  const order = sample('passed');
  Object.assign(order, { pay_type: 4, points: 199, deduct_money: 1990, paid_amount: 0 });
  await renderScreen('IdentificationFinalResultView', { order_num: order.order_num });
  await screen.findByText('使用199积分 -￥19.9');
});

test('an order that was paid on another phone is shown so once it refuses to be cancelled', async () => {
  const order = sample('itemUnpaid');
  await renderScreen('RealIdentificationDetailView', { order_id: order.id });
  await press('取消订单');
  // The payment falls between the question and its confirmation, while the screen still holds the
  // unpaid order.
  Object.assign(order, { state: 'paid', payment_at: order.created_at });
  await press('确认取消');
  await screen.findByText('待发货');
});

// A sum of 0 is below the full price too, yet it means that a card was used. Comparing the two
// sums alone would wrongly show a discount in the last row.
test.each([
  ['the price of members', 16_900, 1],
  ['the full price', 19_900, 0],
  ['with a card', 0, 0],
])('who has paid %s is shown that sum, and a discount only if there was one', async (_, paid_amount, discounts) => {
  const order = sample('itemSent');
  order.paid_amount = paid_amount;
  await renderScreen('RealIdentificationDetailView', { order_id: order.id });
  await screen.findByText('实付款');
  expect(screen.queryAllByText('会员优惠')).toHaveLength(discounts);
});

test("nobody reads another user's order", async () => {
  await renderScreen('IdentificationResultView', { order_num: sample('passed').order_num }, { as: 'peer' });
  expect(await screen.findByText('重新加载')).toBeOnTheScreen();
  expect(screen.queryByText('符合正品工艺')).toBeNull();
});

test('a report without a verdict ticks nothing and cannot be saved', async () => {
  next(appraisalReportDetail, { code: 0, data: { order_no: 'JC1', appraisal_result: 0 } });
  await renderScreen('NewIdentificationFinalResultView', { order_no: 'JC1' });
  expect(await screen.findByRole('button', { name: '保存到相册' })).toBeDisabled();
  expect(screen.queryByText('外观工艺符合品牌工艺标准')).toBeNull();
});

/**
 * Leaves the form complete but unsent. On the way it confirms once without a courier, which must
 * give a message instead of sending the parcel.
 */
async function fillParcel() {
  await renderScreen('SendCommercialView', { order_id: sample('itemToSend').id, type: 2 });
  await press('确认发货');
  await screen.findByText('请选择快递公司');
  await press(/快递公司/);
  await userEvent.press(await screen.findByRole('radio', { name: '京东' }));
  await type('扫描或点击输入', 'JD1');
}

testSending([
  {
    name: 'sending an item in',
    open: fillParcel,
    taps: ['确认发货'],
    // The edited number and the one in `like` both differ from JD1, so the record tells whose
    // parcel was stored.
    edit: () => fireEvent.changeText(screen.getByPlaceholderText('扫描或点击输入'), 'JD2'),
    like: { shipment_number: 'JD3' },
    endpoint: postMyCommodity,
    // Reads the platform's record, not the screen. Without a number both counts are 0; JD1 gives 1
    // and 1, any other number 1 and 0.
    count: () => {
      const number = sample('itemToSend').way?.out.number;
      return { parcels: Number(Boolean(number)), mine: Number(number === 'JD1') };
    },
    change: { parcels: 1, mine: 1 },
    done: () => shownScreen()?.name === 'RealIdentificationDetailView',
  },
]);
