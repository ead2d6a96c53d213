/*
 * Drives the sale screens against the simulated platform and checks both what is shown and what
 * its records hold. The helpers sign in, open a screen and fill it, and leave the deciding press
 * to the test. The results are then read from `currentWorld()`, or from watched requests where the
 * request itself matters. The money cases at the end hand the same fill helpers to `testSending`.
 */
import { next } from '@platform/answer';
import { liteShopId } from '@platform/liteSales/records';
import { amountOf, figuresOf, salesOf } from '@platform/sales/records';
import { currentWorld } from '@platform/server';
import { stockChecks } from '@platform/stockChecks/records';
import { confirmPayment, type Order, tradeOrders } from '@platform/trade/records';
import { renderApp, renderScreen, shownScreen, startAs } from '@test/render';
import { testSending } from '@test/sending';
import { press } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { sumBy } from 'es-toolkit/math/sumBy';
import { DeviceEventEmitter } from 'react-native';
import { goPage } from '@/core/navigation/navigation';
import { getMyAddressList } from '@/features/address/api';
import { nonePSAGoodsDetail } from '@/features/market/api';
import { watchRequests } from '@/features/sales/testing';
import { createOrderInside } from '@/features/trade/api';
import { editKDRecordAction, recordGoodsSale, recordRefundAction, saasOrderList } from './api';
import { periods, timeParam } from './book/rules';

const seller = { as: 'liteSeller' } as const;
/**
 * Fields are found by placeholder, which stays findable after text is entered, so a field can be
 * filled twice.
 */
const enter = async (field: string, text: string) =>
  fireEvent.changeText(await screen.findByPlaceholderText(field), text);
const sales = () => salesOf(currentWorld(), liteShopId);
/**
 * The cast hides a missing sale: with a wrong goods id, the next property read throws instead of
 * an assertion failing.
 */
const saleOf = (goodsId: number) =>
  sales().find(({ goods }) => goods.id === goodsId) as ReturnType<typeof sales>[number];
/**
 * Read afresh at each call, so a count from before a press can be compared with one from after it.
 */
const pieces = (id: number) => currentWorld().goods.find((goods) => goods.id === id)?.available_stock_num ?? 0;

/**
 * Signs in and asks for the list before looking up the id, because `saleOf` reads the world as it
 * stands at that moment.
 */
async function openSale(route: string, goodsId: number) {
  await startAs('liteSeller');
  await saasOrderList({});
  await renderApp(route, { id: saleOf(goodsId).id });
}

/**
 * Leaves a form that is ready to send, with 1999 fen as price and 50 fen as cost. It waits for
 * 更换商品 first, the sign that the goods have arrived.
 */
async function fillSale() {
  await renderScreen('CreateStockOrderView', { stock_code: 'VQ101855' }, seller);
  await screen.findByText('更换商品');
  await enter('请输入成交价', '19.99');
  await enter('请输入总成本价', '0.5');
}

/**
 * Fills in the reason only; the refund keeps the amount the sheet proposes unless a test types
 * another.
 */
async function fillReturn() {
  await openSale('StockOrderDetailView', 755);
  await press('退货');
  await enter('请输入退货原因', '有色差');
}

test('a sale is recorded in whole fen, and its detail shows it', async () => {
  await fillSale();
  // A price of 0 is a readable number, yet the form must refuse it.
  await enter('请输入成交价', '0');
  await press('确认开单');
  expect(await screen.findByText('请输入正确的成交价')).toBeOnTheScreen();
  await enter('请输入成交价', '19.99');
  await fireEvent.press(screen.getByText('零售订单'));
  await press('确认开单');
  await press('查看订单');
  expect(await screen.findByText('订单信息')).toBeOnTheScreen();
  expect(screen.getByText('零售订单')).toBeOnTheScreen();
  // 19.99 and 0.5 yuan are 1999 and 50 fen, which leaves a profit of 1949.
  expect(figuresOf(saleOf(1855))).toEqual({ money: 1999, cost: 50, profit: 1949 });
});

test('a cost that is typed before the goods arrive stays, and other goods bring their own', async () => {
  const late = Promise.withResolvers<void>();
  // Holds the goods back until `late` is resolved, so the cost can be typed into a form that has
  // none yet.
  next(nonePSAGoodsDetail, { after: late.promise });
  await renderScreen('CreateStockOrderView', { stock_code: 'VQ101855' }, seller);
  await enter('请输入总成本价', '321');
  late.resolve();
  await screen.findByText('更换商品');
  expect(screen.getByDisplayValue('321')).toBeOnTheScreen();
  await press('更换商品');
  await press(/环界 玫瑰金超薄腕表 白色/);
  await screen.findByText(/环界/);
  // Four digits or more can't be the 321 typed earlier, so the cost must have come with the new
  // goods.
  expect(screen.getByPlaceholderText('请输入总成本价')).toHaveDisplayValue(/^\d{4,}$/);
});

test('staff who may not see the cost send none', async () => {
  // The role is changed before the screen renders, so the form is built without the right to see
  // the cost.
  Object.assign(currentWorld().staff.find(({ id }) => id === 12) ?? {}, { role_ids: [2] });
  await renderScreen('CreateStockOrderView', { stock_code: 'VQ100100' }, { as: 'trainee' });
  await screen.findByText('更换商品');
  await enter('请输入成交价', '880');
  const sent = watchRequests(recordGoodsSale);
  await press('确认开单');
  await screen.findByText('查看订单');
  expect(sent).toMatchObject([{ goods_data: [{ deal_price: 88_000 }] }]);
  // `toMatchObject` ignores extra keys, so the absence of a cost has to be looked for in the whole
  // request text.
  expect(JSON.stringify(sent)).not.toContain('cost_price');
});

test('a return needs its reason, survives a tap beside its sheet, and leads back to the detail that made it', async () => {
  await openSale('StockOrderDetailView', 755);
  await press('退货');
  await press('确认退货');
  expect(await screen.findByText('请输入退货原因')).toBeOnTheScreen();
  await enter('请输入退货原因', '有色差');
  await enter('请输入退款金额', '12.5');
  // A tap on the mask must neither close the sheet nor lose its text: the next press still sends
  // the reason and the 12.5 yuan, which arrive as 1250 fen.
  await fireEvent.press(screen.getByTestId('mask'));
  await press('确认退货');
  await press('查看退货订单');
  expect(await screen.findByText('有色差')).toBeOnTheScreen();
  expect(saleOf(755).afterSales[0]?.paid?.amount).toBe(1250);
});

test('a sale that is saved unchanged stays as it was', async () => {
  await openSale('ModifyStockOrderView', 755);
  // The address parts are put on the record first, and the screen is then rendered again so that
  // it loads the sale with them.
  const sale = Object.assign(saleOf(755), { express_area: '浙江省-杭州市', express_address: '文三路1号' });
  // Copied out before saving, so the comparison has the earlier values even if the record is
  // changed in place.
  const { sales_time, express_name } = sale;
  await renderApp('ModifyStockOrderView', { id: sale.id });
  await press('保存');
  // Leaving the screen marks the end of the save; checking sooner could pass before anything was
  // written.
  await waitFor(() => expect(shownScreen()?.name).not.toBe('ModifyStockOrderView'));
  expect(sale).toMatchObject({ sales_time, express_name, express_area: '浙江省-杭州市', express_address: '文三路1号' });
});

test('the refund of a returned sale can be corrected', async () => {
  await openSale('ModifyStockOrderView', 455);
  // An empty refund parses to null, which a returned sale may not have, so the form must stay open
  // with its message.
  await enter('请输入退款金额', '');
  await press('保存');
  expect(await screen.findByText('请输入正确的退款金额')).toBeOnTheScreen();
  await enter('请输入退款金额', '100');
  await press('保存');
  // 100 yuan arrive as 10,000 fen.
  await waitFor(() => expect(saleOf(455).afterSales[0]?.paid?.amount).toBe(10_000));
});

// Each row gives the words for the title, the goods id, the helper that fills the form and the
// button that sends it.
test.each([
  ['sold', 1855, fillSale, '确认开单'],
  ['taken back', 755, fillReturn, '确认退货'],
])('goods that a stock check holds are not %s', async (_, id, fill, button) => {
  await fill();
  // Counted after the form is filled and before the press, so that any difference comes from
  // sending.
  const before = pieces(id);
  const goods = currentWorld().goods.find((one) => one.id === id);
  const running = stockChecks(currentWorld()).find(({ end_time }) => end_time);
  // Puts the goods into the check only once the form is open. The refusal therefore has to come
  // when the form is sent, not when it is opened.
  Object.assign(running?.rows[0] ?? {}, { goods });
  await press(button);
  expect(await screen.findByText('该商品正在盘点中，请盘点结束后再操作')).toBeOnTheScreen();
  expect(pieces(id)).toBe(before);
});

test('the back key closes only the filters, and the book is narrowed to what was sold today', async () => {
  await renderScreen('StockOrderListView', undefined, seller);
  await press('今年');
  // Emits the event by which React Native reports the Android back key. The first press may close
  // the filters but must not leave the list.
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(screen.queryByText('今天')).toBeNull();
  expect(shownScreen()?.name).toBe('StockOrderListView');
  await press('今年');
  await fireEvent.press(screen.getByText('今天'));
  expect(await screen.findByText('陈思远')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByText('拾光名品')).toBeNull());
});

test('a book and a sale that stay open over New Year go on with the new one', async () => {
  // The real function is kept before the spy replaces it; calling `Date.now` inside the mock would
  // call the mock again without end.
  const { now } = Date;
  const asked = watchRequests(saasOrderList);
  const recorded = watchRequests(recordGoodsSale);
  await renderScreen('StockOrderListView', undefined, seller);
  await screen.findByText('陈思远');
  await act(() => goPage('CreateStockOrderView', { stock_code: 'VQ101855' }));
  await screen.findByText('更换商品');
  await enter('请输入成交价', '100');
  // Moves the clock ten days ahead while both screens stay mounted, which carries them over the
  // turn of the year.
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now() + 10 * 24 * 3600 * 1000);
  // Waits longer than the usual second, since the form has to notice the new day by itself,
  // without any input.
  expect(await screen.findByText('2027-01-02', undefined, { timeout: 2000 })).toBeOnTheScreen();
  await press('确认开单');
  await waitFor(() => expect(recorded[0]).toMatchObject({ sales_time: '2027-01-02' }));
  await act(() => goPage('StockOrderListView'));
  // Looks at the last request, because earlier ones rightly asked for the old year.
  await waitFor(() => expect(asked.at(-1)).toMatchObject({ start_at: '2027-01-01', end_at: '2027-12-31' }));
  clock.mockRestore();
});

test('a sale through the market is neither edited nor taken back here, and opens its trade order', async () => {
  await startAs('owner');
  const addresses = await getMyAddressList({});
  const wish = { stock_code: [{ stock_code: 'VQ100255', num: 1 }], address_id: addresses?.data.data[0]?.id ?? 0 };
  const order_no = (await createOrderInside(wish))?.data.order_no;
  const order = tradeOrders(currentWorld()).find((one) => one.order_no === order_no) as Order;
  // The trade order is created and paid as the owner; the book is opened as the seller only after
  // that.
  confirmPayment(currentWorld(), order, 1);

  await renderScreen('StockOrderListView', { searchTitle: order_no }, seller);
  expect(await screen.findByText('线上销售订单')).toBeOnTheScreen();
  // The pattern is anchored, so it matches only a text that is exactly 编辑 or 退货 and not a longer
  // one containing it.
  expect(screen.queryByText(/^(编辑|退货)$/)).toBeNull();
  await press('查看订单详情');
  expect(await screen.findByText(order.order_no)).toBeOnTheScreen();
  expect(shownScreen()).toMatchObject({ name: 'OrderDetailInsidePage', params: { order_no } });
});

test.each(['StockOrderListView', 'CreateStockOrderView', 'ModifyStockOrderView'] as const)(
  '%s turns away staff who may not sell',
  async (route) => {
    // One set of params serves all three routes: it holds both the id and the stock code that they
    // need between them.
    await renderScreen(route, { id: 1, stock_code: 'VQ100100' }, { as: 'trainee' });
    expect(await screen.findByText('您没有权限')).toBeOnTheScreen();
    await waitFor(() => expect(shownScreen()?.name).not.toBe(route));
  },
);

// The rows cover the edges: a month back from a 31st into a leap February, yesterday across the
// turn of the year, and a year that runs to its last day and not just to today.
test.each([
  [periods[3], '2024-03-31', '2024-02-01', '2024-02-29'],
  [periods[0], '2025-01-01', '2024-12-31', '2024-12-31'],
  [periods[4], '2024-02-10', '2024-01-01', '2024-12-31'],
])('the days of a period: %#', (period, today, start_at, end_at) => {
  expect(timeParam(period, dayjs(today))).toEqual({ start_at, end_at });
});

// Each case opens a filled form, names the taps that send it, and gives the `change` expected in
// what `count` returns. `edit` types a different amount, and `done` tells by the screen shown that
// the sending has ended.
describe('Money', () =>
  testSending([
    {
      name: 'recording a sale',
      open: fillSale,
      taps: ['确认开单'],
      // The expected change is 1999 fen, the amount from `fillSale`, so these 500 yuan must not be
      // what is recorded.
      edit: () => enter('请输入成交价', '500'),
      endpoint: recordGoodsSale,
      count: () => ({
        sales: sales().length,
        fen: sumBy(sales(), (sale) => sale.order_reality_price),
        pieces: pieces(1855),
      }),
      change: { sales: 1, fen: 1999, pieces: -1 },
      done: () => shownScreen()?.name === 'CreateStockOrderSuccessView',
    },
    {
      name: 'taking a sale back',
      // Types the refund outright, so the expected 1999 fen don't depend on the amount the sheet
      // proposes.
      async open() {
        await fillReturn();
        await enter('请输入退款金额', '19.99');
      },
      edit: () => enter('请输入退款金额', '5'),
      taps: ['确认退货'],
      endpoint: recordRefundAction,
      // A return adds one refund and puts one piece back into stock, the reverse of a sale.
      count: () => ({
        refunds: saleOf(755).afterSales.length,
        fen: sumBy(saleOf(755).afterSales, amountOf),
        pieces: pieces(755),
      }),
      change: { refunds: 1, fen: 1999, pieces: 1 },
      done: () => shownScreen()?.name === 'StockRefundSuccessView',
    },
    {
      name: 'correcting a refund',
      async open() {
        await openSale('ModifyStockOrderView', 455);
        await enter('请输入退款金额', '28000');
      },
      edit: () => enter('请输入退款金额', '27000'),
      taps: ['保存'],
      isHarmless: true,
      endpoint: editKDRecordAction,
      // Only the sum is compared, as a correction replaces the amount. 28000 yuan are 2,800,000
      // fen, so a change of -20,000 means the refund stood at 2,820,000 before; the 27000 of
      // `edit` would give -120,000.
      count: () => ({ fen: sumBy(saleOf(455).afterSales, amountOf) }),
      change: { fen: -20_000 },
      done: () => shownScreen()?.name !== 'ModifyStockOrderView',
    },
  ]));
