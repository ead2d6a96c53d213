/*
 * Drives the sale-order screens the way a user does, against a simulated platform, and checks what
 * is shown and what is sent. A test picks a named sample sale, renders a screen with route params
 * and a role, taps and fills by visible text, then looks at the text, the recorded requests or the
 * screen on top. Requests are watched from before the render, so that those sent on opening count
 * as well. A colleague's work is played by changing the platform's records directly, and `next`
 * prepares how a coming call turns out.
 */
import { next } from '@platform/answer';
import { shipSale } from '@platform/sales/records';
import { currentWorld } from '@platform/server';
import { type Order, sendToInspection, tradeOrders } from '@platform/trade/records';
import { renderScreen, shownScreen } from '@test/render';
import { screen, waitFor } from '@testing-library/react-native';
import { getToday } from '@/core/format/date';
import { warehouseGoodsCount } from '@/features/goods/api';
import { orderDetailInside } from '@/features/trade/api';
import { identPayers } from '@/features/trade/types';
import { getExpress, salesListCount, salesOrderList, salesSendOrder } from '../api';
import { fill, sale, tap, watchRequests } from '../testing';

/**
 * `findByText` retries until the text turns up and rejects when it doesn't, or when several
 * elements match, so awaiting this is an assertion too.
 */
const sees = (text: string | RegExp) => screen.findByText(text);
/**
 * A pattern instead of the plain number, so that it also matches where the number stands inside a
 * longer text.
 */
const numbered = (name: Parameters<typeof sale>[0]) => new RegExp(sale(name).order_no);

test("the workbench's presets narrow the list, and staff get no totals", async () => {
  const [lists, totals] = [watchRequests(salesOrderList), watchRequests(salesListCount)];
  const presets = { defaultTabIndex: 1, staffInfo: { id: 11, name: '我' }, is_send_timeout: { id: 1, name: '已超时' } };
  await renderScreen('SaleOrderListPage', presets, { as: 'staff' });
  await sees(numbered('overdue'));
  // One order number on the screen means that the overdue sale is the only card left.
  expect(screen.getAllByText(/^订单号/)).toHaveLength(1);
  // Matching against an array also fixes its length: exactly one list request went out, with all
  // presets already in it. The options' ids travel as strings, so `{ id: 11 }` becomes '11'.
  expect(lists).toMatchObject([{ order_status: '2', staff_id: '11', is_send_timeout: '1' }]);
  // The totals must not even be asked for; hiding them on the screen wouldn't pass.
  expect(totals).toEqual([]);
  expect(screen.queryByText('毛利')).toBeNull();
});

test('the drawer orders amounts, extends days and drops a shop without its channel; totals cover all states', async () => {
  const totals = watchRequests(salesListCount);
  await renderScreen('SaleOrderListPage', { defaultTabIndex: 2, authorize_id: 2 });
  await sees(numbered('shipped'));
  await tap('筛选', '微信', '今天');
  // The bounds are typed the wrong way round on purpose. They have to arrive in order and in fen:
  // 500 becomes `price_start` 50000 and 800 becomes `price_end` 80000.
  await fill('订单金额最低价格', '800');
  await fill('订单金额最高价格', '500');
  await tap('确定');
  await sees('暂无数据');
  // `toEqual` fails on extra keys. So this also proves that `authorize_id` 2 from the route is
  // gone after the choice of a channel, and that no `order_status` is sent although the third tab
  // is open.
  expect(totals.at(-1)).toEqual({
    page: '1',
    per_page: '10',
    order_source: '1',
    price_start: '50000',
    price_end: '80000',
    create_start_time: `${getToday()} 00:00:00`,
    create_end_time: `${getToday()} 23:59:59`,
  });
});

test.each([
  ['SaleOrderListPage', salesListCount],
  ['WarehouseGoodsList', warehouseGoodsCount],
] as const)('%s shows figures that failed as unknown, not as 0', async (name, count) => {
  // Prepared before the render, because the screen asks for its count while it opens.
  next(count, 'unreachable');
  await renderScreen(name);
  // Waiting for the cards shows that the list itself still loads when its count fails.
  await screen.findAllByText(/^(订单号|编码)/);
  expect(screen.getAllByText('--')).toHaveLength(4);
});

test.each(['SendOrderListPage', 'SaleOrderListPage'] as const)(
  '%s no longer offers an order that a colleague has shipped meanwhile',
  async (name) => {
    // Taken while the sale still waits for shipping; the same record is shipped further down,
    // behind the screen's back.
    const order = sale('toShip');
    await renderScreen(name, { defaultTabIndex: 1 });
    await sees(numbered('toShip'));
    await tap('去发货');
    await sees(/^发货方式/);
    // The shipping page is open now, and the list beneath it still holds the old row.
    shipSale(order, { express_type: 3 });
    await tap('返回');
    await waitFor(() => expect(screen.queryByText(numbered('toShip'))).toBeNull());
    // Without this, the missing number could also mean that going back had led to some other
    // screen.
    expect(shownScreen()?.name).toBe(name);
  },
);

test('an order that a colleague has shipped says so once its cancellation is refused', async () => {
  const order = sale('toShip');
  await renderScreen('SaleOrderDetailPage', { order_no: order.order_no });
  // The page must have loaded the old state before the colleague ships, or it would open as
  // shipped and have no cancellation to tap.
  await sees('待发货');
  shipSale(order, { express_type: 3 });
  await tap('取消订单', '确定取消');
  await sees('该订单已发货，无法取消');
  // Nothing is tapped between the refusal and this state, so the page has to renew itself.
  await sees('已发货');
  expect(screen.queryByText('取消订单')).toBeNull();
});

test("one order's trace is never shown for another", async () => {
  await renderScreen('SaleOrderListPage', { defaultTabIndex: 2 });
  await tap('发货物流');
  await sees(/快递员已揽收/);
  await tap('关闭');
  // Prepared after the first trace was shown, so that just the second request fails. Any courier
  // text seen after it could only be left over from the first.
  next(getExpress, 'unreachable');
  await tap('发货物流');
  await sees('重新加载');
  expect(screen.queryByText(/快递员已揽收/)).toBeNull();
});

test('shipping sends only what its way has, and the list then goes without the order', async () => {
  const sent = watchRequests(salesSendOrder);
  await renderScreen('SendOrderListPage');
  await sees('超时未发货，请尽快发货');
  expect(screen.queryByText(numbered('heldByAfterSale'))).toBeNull();
  await tap('去发货');
  await sees('编码: '.concat(sale('overdue').goods.stock_code));
  // The button isn't enabled at once, and a tap before that would not test the check of the
  // tracking number.
  await waitFor(() => expect(screen.getByRole('button', { name: '确认发货' })).toBeEnabled());
  await tap('确认发货');
  await sees('请输入物流单号！');
  await fill('物流单号', 'YT77');
  // A whole phone number goes in and the field keeps its last four digits, 1234.
  await fill('寄件人手机尾号', '139 0000 1234');
  expect(screen.getByDisplayValue('1234')).toBeOnTheScreen();
  // Switching to the other courier happens after the phone digits were filled in, so that there is
  // something to leave out of the request.
  await tap(/^发货方式 /, '其他快递', '确认', '确认发货');
  await waitFor(() => expect(screen.queryByText(numbered('overdue'))).toBeNull());
  // A single request means that the attempt without a tracking number sent nothing. The exact
  // match also proves that the phone digits stayed behind.
  expect(sent).toEqual([{ order_no: sale('overdue').order_no, express_type: 2, express_no: 'YT77' }]);
  await tap('售后中');
  await sees(numbered('heldByAfterSale'));
});

describe('an order of the trade market', () => {
  const physical_detection_order = { id: 7, order_status: 20 };
  // An order line that has a detection order; the id 7 in it must come back as `order_id` in the
  // params of the screen that opens.
  const checked = { ident_type_detection: 1, merchant_goods_order_detection: { physical_detection_order } };
  test.each([
    [1, [], { name: 'SendOutPage', params: { order_no: 'T1' } }],
    [1, [{ ident_type_detection: 0 }], { name: 'SendOutPage' }],
    [1, [checked], { name: 'QOSendCommercialView', params: { order_id: 7, type: 'merchat' } }],
    // The courier's pickup was cancelled.
    [6, [checked], { name: 'QOSendCommercialView' }],
  ])('in status %i with the lines %j is shipped through %j', async (status, merchant_goods_order_detail, opened) => {
    // Changed before the render, so that the list's row carries 'T1'. The first case expects it as
    // the `order_no` of the opened screen, which shows that the trade number is used and not the
    // sale's own.
    sale('trade').trade_order_no = 'T1';
    await renderScreen('SendOrderListPage');
    // Replaces the trade order's detail, from whose status and lines the screen is chosen.
    next(orderDetailInside, { code: 0, data: { status, merchant_goods_order_detail } });
    await tap('去贸易发货');
    // A partial match, which is why some cases name the screen alone.
    await waitFor(() => expect(shownScreen()).toMatchObject(opened));
  });

  test('whose goods are at the testing centre is shown instead of shipped again', async () => {
    const order_no = sale('trade').trade_order_no;
    const order = tradeOrders(currentWorld()).find((one) => one.order_no === order_no) as Order;
    // `Object.assign` changes the order in place and returns it, so the world's record and the
    // argument are the same object.
    sendToInspection(currentWorld(), Object.assign(order, { physical: identPayers.buyer }));
    await renderScreen('SendOrderListPage');
    await tap('去贸易发货');
    await sees('实物鉴定中');
    expect(shownScreen()).toMatchObject({ name: 'OrderDetailInsidePage', params: { order_no } });
  });

  test.each([
    ['owner', '暂未绑定收款账户，请先前往绑定收款账户'],
    ['staff', '主账号未绑定收款账户，无法发货！'],
    ['trainee', '暂无此功能权限，请联系管理员开通权限'],
  ] as const)('is held back for the %s of a shop without a receiving account', async (as, told) => {
    // The shop loses its account before anything is rendered. Owner and staff then get different
    // advice, while the trainee is stopped by the missing permission, which `useOrderActions`
    // checks before the account.
    Object.assign(currentWorld().shops.find(({ id }) => id === 101) ?? {}, { is_open_account: 0 });
    await renderScreen('SendOrderListPage', undefined, { as });
    await tap('去贸易发货');
    await sees(told);
    expect(shownScreen()?.name).toBe('SendOrderListPage');
  });
});

// The first five rows fail on the role's permission. The last two act as the owner, so that the
// order's own after-sales are what stands in the way.
test.each([
  ['trainee', 'toShip', '取消订单', /暂无此功能权限/],
  ['trainee', 'toShip', '编辑订单', /暂无此功能权限/],
  ['trainee', 'toShip', '发起售后', /暂无此功能权限/],
  ['trainee', 'toShip', '去发货', /暂无此功能权限/],
  ['staff', 'shipped', '删除订单', /暂无此功能权限/],
  ['owner', 'heldByAfterSale', '去发货', '发货异常，当前订单有正在售后中的商品！'],
  ['owner', 'refunded', '删除订单', '该订单有未关闭的售后，请先取消或删除售后单'],
] as const)('the detail refuses the %s of an order %s: %s', async (as, name, action, told) => {
  await renderScreen('SaleOrderDetailPage', { order_no: sale(name).order_no }, { as });
  await tap(action);
  await sees(told);
  expect(shownScreen()?.name).toBe('SaleOrderDetailPage');
});

test('staff see no cost or profit, and a fourth after-sale unfolds', async () => {
  await renderScreen('SaleOrderDetailPage', { order_no: sale('manyAfterSales').order_no }, { as: 'staff' });
  await sees('零售总价');
  // The retail total was awaited first, because a check for missing text would also pass on a page
  // that is still loading.
  expect(screen.queryByText(/^(成本|毛利)$/)).toBeNull();
  expect(screen.getAllByText(/^售后单号/)).toHaveLength(3);
  await tap('展开更多');
  expect(screen.getAllByText(/^售后单号/)).toHaveLength(4);
});

// The preset survives an untouched drawer, gives way to its opposite, which is sent under another
// key, and is switched off by a tap on the chip that is already chosen.
test.each([
  [[], { is_send_timeout: '1' }],
  [['未超时'], { is_screate_end_timeout: '2' }],
  [['已超时'], {}],
])('the preset "已超时" after taps on %j is sent as %j', async (taps, expected) => {
  const lists = watchRequests(salesOrderList);
  await renderScreen('SaleOrderListPage', { is_send_timeout: { id: 1, name: '已超时' } });
  await sees(numbered('overdue'));
  await tap('筛选');
  // The chip, and the section's title that names it.
  expect(await screen.findAllByText('已超时')).toHaveLength(2);
  await tap(...taps, '确定');
  // The first request comes from opening the list and the second from confirming the drawer; the
  // second is the one compared.
  await waitFor(() => expect(lists).toHaveLength(2));
  expect(lists[1]).toEqual({ page: '1', per_page: '10', ...expected });
});
