import { addressesOf } from '@platform/address/records';
import { next } from '@platform/answer';
import { passTime } from '@platform/clock';
import { detections, sampleDetection } from '@platform/inspection/records';
import { currentWorld } from '@platform/server';
import { tradeOrders } from '@platform/trade/records';
import { leaveApp, renderScreen, shownScreen, startAs } from '@test/render';
import { watchRequests } from '@test/requests';
import { pullDown, scrollToEnd } from '@test/scroll';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, screen, userEvent, waitFor, within } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { Image } from 'react-native';
import { goBack, goPage } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';
import { answerHost } from '@/host/hostModule';
import {
  getDetectionOrderConfirm,
  getDetectionOrderDetail,
  getDetectionOrderList,
  getDetectionShipmentDetail,
  payOrderDetection,
  postDetectionShipCustomer,
} from './api';
import { daysAt, earliestPickup, pickupFields, pickupLeft, timeList } from './shared/pickup';

const sample = (name: Parameters<typeof sampleDetection>[1]) => sampleDetection(currentWorld(), name);
const newOrders = () => detections(currentWorld()).filter(({ name }) => !name);
const cards = () => currentWorld().purses[0]?.all_card_num;
const openCheckout = () =>
  renderScreen('QOIdentificationConfirmView', { brand: sample('toSend').brand, category_id: 1, category_name: '箱包' });
const agree = async () => userEvent.press(await screen.findByRole('checkbox'));

test.each([
  [7, [1, 2, 3], '08:00-09:00', 11],
  [14, [1, 2, 3], '一小时内', 5],
  [18, [1, 2, 3], '一小时内', 1],
  [19, [2, 3], '08:00-09:00', 11],
])('at %i o’clock a courier can come on the days %j, first %s', (hour, days, first, count) => {
  const { timeType, slot } = earliestPickup(hour);
  expect([daysAt(hour), slot?.time, timeList(timeType, hour).length]).toEqual([days, first, count]);
});

test.each([
  [8, 9, 1],
  [18, 19, 2],
])('a time chosen at %i is asked for again once it has passed at %i', (chosenAt, hour, timeType) => {
  const pickup = {
    timeType: 1 as const,
    slot: timeList(1, 8).find(({ value }) => value === `${chosenAt + 1}:00:00`.padStart(8, '0')),
  };
  expect(pickupLeft(pickup, chosenAt - 1)).toEqual(pickup);
  expect(pickupLeft(pickup, hour)).toEqual({ timeType, slot: undefined });
});

test('an appointment is sent as its day and the end of its hour', () => {
  const appointment_time = `${dayjs().add(1, 'day').format('YYYY-MM-DD')} 16:00:00`;
  expect(
    timeList(2, 14)
      .slice(7, 8)
      .map((slot) => pickupFields(2, slot)),
  ).toEqual([{ pickup_type: 2, appointment_time }]);
});

test('nothing can be ordered before the price is known', async () => {
  next(getDetectionOrderConfirm, { code: 50000, message: '服务器繁忙' });
  await openCheckout();
  await screen.findByText('重新加载');
  expect(screen.queryByText('去支付')).toBeNull();
});

test('who has never had a card is told that there is none', async () => {
  next(getDetectionOrderConfirm, { code: 0, data: { card_num: 1, all_card_num: null, payment_paid: 19900 } });
  await openCheckout();
  await press(/^需1张，可用0张/);
  await screen.findByText('鉴定卡不足');
});

test('two quick taps make one order and spend one card', async () => {
  await openCheckout();
  await press('去支付');
  await screen.findByText('请先阅读并同意鉴定服务协议');
  await agree();
  const button = screen.getByRole('button', { name: '去支付' });
  await act(async () => {
    button.props.onClick({});
    button.props.onClick({});
  });
  await screen.findByText('稍后发货');
  expect([newOrders().map(({ order_status }) => order_status), cards()]).toEqual([[20], 1]);
});

test.each([
  ['cancelled', () => press('取消支付'), undefined],
  ['refused', () => undefined, { code: 50000, message: '服务器繁忙' }],
])('a %s payment leaves the order waiting in the list', async (_, wallet, refusal) => {
  if (refusal) next(payOrderDetection, refusal);
  await openCheckout();
  await agree();
  await userEvent.press(screen.getByText('支付宝支付'));
  await press('去支付');
  await wallet();
  await waitFor(() => expect(shownScreen()?.name).toBe('QoCombineListView'));
  expect(newOrders().map(({ order_status }) => order_status)).toEqual([10]);
});

test('an unpaid order is paid in its detail, and cancelling it gives the card back', async () => {
  await renderScreen('QORealIdentificationDetailView', { order_id: sample('unpaid').id, isShowPay: true });
  await press('立即支付');
  await screen.findByText('待发货');
  expect(cards()).toBe(1);
  await press('取消订单');
  await press('确定');
  await screen.findByText('已关闭');
  expect(cards()).toBe(2);
});

test('an order opened for paying offers its panel again after a cancelled payment, never after a made one', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  await renderScreen('QORealIdentificationDetailView', { order_id: sample('unpaid').id, isShowPay: true });
  for (const name of ['支付宝支付', '立即支付', '取消支付']) await press(name);
  await screen.findByText('用户取消支付');
  // The server hears of this payment late.
  answerHost('RNAlipayManager', 'payWithOrderStr', (_: string, done) => done({ resultStatus: '9000' }));
  await press('立即支付');
  await screen.findByText('支付成功');
  await waitFor(() => expect(screen.getByRole('button', { name: '去付款' })).toBeEnabled());
  expect(screen.queryByText('立即支付')).toBeNull();
  sample('unpaid').order_status = 20;
  await act(() => jest.advanceTimersByTimeAsync(6000));
  expect(await screen.findByText('待发货')).toBeOnTheScreen();
});

test('the ways to pay are asked for when the panel opens, not each time the unpaid order is looked at', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  await renderScreen('QORealIdentificationDetailView', { order_id: sample('unpaid').id });
  await screen.findByText('去付款');
  const asked = watchRequests();
  await act(() => jest.advanceTimersByTimeAsync(13_000));
  expect(asked(getDetectionOrderConfirm)).toHaveLength(0);
  await press('去付款');
  await screen.findByText('立即支付');
  expect(asked(getDetectionOrderConfirm)).toHaveLength(1);
});

test('a payment that was left open brings no panel back, and is asked about before another one', async () => {
  await renderScreen('QORealIdentificationDetailView', { order_id: sample('unpaid').id, isShowPay: true });
  answerHost('RNAlipayManager', 'payWithOrderStr', (_: string, done) => done({ resultStatus: '8000' }));
  for (const name of ['支付宝支付', '立即支付']) await press(name);
  await screen.findByText('支付结果确认中，请以订单状态为准');
  await act(async () => goPage('AboutPage'));
  await act(async () => goBack());
  expect(screen.queryByText('立即支付')).toBeNull();
  const asked = watchRequests();
  for (const name of ['去付款', '立即支付']) await press(name);
  await screen.findByText(/的支付可能已成功/);
  expect(asked(payOrderDetection)).toHaveLength(0);
});

const home = () => addressesOf(currentWorld(), 1).find(({ is_default }) => is_default);

async function openHandOver() {
  const order = sample('toSend');
  const { shipment } = sample('booked');
  order.shipment = shipment && { ...shipment, return: home() ?? shipment.return };
  await renderScreen('QOSendCommercialView', { order_id: order.id, type: 'home' });
  await screen.findByText('取件地址');
  await waitFor(() => expect(screen.queryByText('点击选择地址')).toBeNull());
}

test('an item that is picked up is tested and comes back', async () => {
  await openHandOver();
  await press('确认发货');
  await screen.findByText('待取件');
  passTime(60);
  expect(sample('toSend')).toMatchObject({ order_status: 80, verdict: { result: 1 }, back: { code: 'shunfeng' } });
  await leaveApp('restart');
  await renderScreen('QORealIdentificationDetailView', { order_id: sample('toSend').id });
  await press('确认收货');
  await press('确定');
  await screen.findByText('已完成');
});

test('after a cancelled pickup the return address is kept for the next one, also on a slow line', async () => {
  const order = sample('booked');
  Object.assign(order.shipment?.return ?? {}, { name: '周晓岚' });
  await renderScreen('QORealIdentificationDetailView', { order_id: order.id });
  const returnAddress = { name: /周晓岚 .*武康路/ };
  expect(await screen.findByRole('button', returnAddress)).toBeEnabled();
  await press('取消取件');
  await press('确定');
  await screen.findByText('去发货');
  expect(screen.getByRole('button', returnAddress)).toBeDisabled();
  next(getDetectionOrderDetail, { after: new Promise((resolve) => setTimeout(resolve, 500)) });
  await press('去发货');
  await press('确认发货');
  await screen.findByText('待取件');
  expect(order.shipment?.return.name).toBe('周晓岚');
});

test('who may not see the order can hand the item over all the same', async () => {
  next(getDetectionOrderDetail, { code: 50000, message: '无权查看该订单' });
  await openHandOver();
  await press('确认发货');
  await screen.findByText('待取件');
});

test('a corrected pickup address is the one that is sent, however late the order answers', async () => {
  await openHandOver();
  await press(/^选择取件地址 沈知远 .*湖滨路/);
  resetTapClock();
  await press('修改沈知远的地址');
  await type(/请输入详细地址/, ' B 座');
  await press('保存');
  await press('确定');
  await screen.findByText(/B 座/);
  next(getDetectionShipmentDetail, 'unreachable');
  resetTapClock();
  await press('返回');
  await press('确认发货');
  await screen.findByText('待取件');
  expect(sample('toSend').shipment?.user?.address).toMatch(/B 座$/);
});

test('a pull at the list brings the count on its tab up to date', async () => {
  await renderScreen('QoCombineListView');
  const tab = within(await screen.findByRole('tab', { name: '待发货' }));
  expect(await tab.findByText('1')).toBeOnTheScreen();
  sample('toSend').order_status = 100;
  await pullDown((await screen.findAllByText('去发货'))[0] as never);
  await waitFor(() => expect(tab.queryByText('1')).toBeNull());
});

test('a list of orders that turns out empty is asked for once', async () => {
  await renderScreen('QoCombineListView');
  await screen.findAllByText('去发货');
  const asked = watchRequests();
  await type('请输入订单号', 'JC0');
  await press('搜索');
  await scrollToEnd(await screen.findByText('暂无数据'));
  await act(async () => undefined);
  // The count on a tab asks for one row.
  expect(asked(getDetectionOrderList).filter(({ per_page }) => per_page !== '1')).toHaveLength(1);
});

test('the list of orders is as it was when a hand-over is left, and when it is done', async () => {
  const { shipment } = sample('booked');
  sample('toSend').shipment = shipment;
  await renderScreen('QoCombineListView');
  await userEvent.press(await screen.findByRole('tab', { name: '待发货' }));
  for (const leave of ['返回', '确认发货']) {
    await press('去发货');
    await screen.findByText('取件地址');
    resetTapClock();
    await press(leave);
    if (leave === '确认发货') {
      await screen.findByText('待取件');
      await act(async () => goBack());
    }
    expect(await screen.findByRole('tab', { name: '待发货', selected: true })).toBeOnTheScreen();
    resetTapClock();
  }
});

test('without a front photo nothing is handed over', async () => {
  await renderScreen('QOSendCommercialView', { order_id: sample('toSend').id });
  await press('确认发货');
  await screen.findByText('请上传鉴定商品实物图');
  expect(sample('toSend').order_status).toBe(20);
});

test("the seller hands over the goods of a trade order, which then has the centre's report", async () => {
  const world = currentWorld();
  const order = tradeOrders(world).find((one) => one.status === 1 && one.physical);
  const { physical_detection_order, order_no_jc = '' } = order?.detection ?? {};
  const { shipment } = sample('booked');
  if (!physical_detection_order || !shipment) throw new Error('No sample waits for its test.');
  await startAs('peer');
  await postDetectionShipCustomer({ ...shipment, id: physical_detection_order.id, platform: shipment.return });
  expect(order?.status).toBe(6);
  passTime();
  await renderScreen('IdenReport', { order_no: order_no_jc, type: 'merchat' }, { as: 'peer' });
  expect(await screen.findAllByText('符合')).toHaveLength(2);
});

test('a report is saved only with its pictures', async () => {
  const arrive: (() => void)[] = [];
  jest.spyOn(Image, 'prefetch').mockImplementation(() => new Promise((resolve) => arrive.push(() => resolve(true))));
  await renderScreen('IdenReport', { order_no: sample('sentBack').order_no });
  expect(await screen.findByRole('button', { name: '保存到相册' })).toBeDisabled();
  await act(async () => {
    for (const come of arrive) come();
  });
  expect(screen.getByRole('button', { name: '保存到相册' })).toBeEnabled();
});

test('an item that comes back untested is received, but has no report to open', async () => {
  const order = sample('sentBack');
  order.verdict = undefined;
  await renderScreen('QORealIdentificationDetailView', { order_id: order.id });
  await screen.findByText('确认收货');
  expect(screen.queryByText('查看检测报告')).toBeNull();
});

test('a payment that the order refuses shows what has become of it', async () => {
  const order = sample('unpaid');
  await renderScreen('QORealIdentificationDetailView', { order_id: order.id });
  await press('去付款');
  await screen.findByText('立即支付');
  order.order_status = 100;
  await press('立即支付');
  await screen.findByText('已关闭');
});

test.each([
  [20, '去发货', '取消订单'],
  [30, '取消取件', '取消订单'],
  [80, '查看检测报告', '确认收货'],
  [80, '物品已从检测中心寄出', '物品已寄回，请当面验收'],
])('in state %i the seller of traded goods sees "%s", not "%s"', async (order_status, offered, own) => {
  const test = tradeOrders(currentWorld()).find((one) => one.status === 1 && one.physical)?.detection;
  Object.assign(test?.physical_detection_order ?? {}, { order_status, physical_detection_results: { result: 1 } });
  const order_id = test?.physical_detection_order?.id;
  await renderScreen('QORealIdentificationDetailView', { order_id, type: 'merchat' }, { as: 'peer' });
  await screen.findByText(offered);
  expect(screen.queryByText(own)).toBeNull();
});

test('photos for a hand-over are thrown away only after a question', async () => {
  await openHandOver();
  await press('删除正面图');
  await press('返回');
  await screen.findByText(/确定离开吗/);
  await press('离开');
  await waitFor(() => expect(shownScreen()?.name).not.toBe('QOSendCommercialView'));
});

testSending([
  {
    name: 'handing an item over',
    open: openHandOver,
    taps: ['确认发货'],
    endpoint: postDetectionShipCustomer,
    count() {
      const { order_status, shipment } = sample('toSend');
      const isMine = order_status !== 20 && shipment?.user?.phone === home()?.phone;
      return {
        pickups: Number(order_status === 30),
        fromHome: Number(isMine && shipment?.delivery_type === 1),
        backHome: Number(isMine && shipment?.return.phone === home()?.phone),
      };
    },
    change: { pickups: 1, fromHome: 1, backHome: 1 },
    done: () => shownScreen()?.name === 'QORealIdentificationDetailView',
  },
]);
