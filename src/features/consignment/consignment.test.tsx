/*
 * Tests the consignment and transfer screens against a simulated platform whose records can be
 * read and changed directly. A typical test draws a screen as one of the sample users, presses
 * buttons by their text, changes a record behind the screen's back where two sides work at once,
 * and checks both the message and what was stored. `next` stages the coming answer of one
 * endpoint, to play a refusal, a lost answer or a late one. The last group leaves the screens out
 * and calls endpoints and stock moves to check the platform's own rules.
 */
import { next } from '@platform/answer';
import { payees } from '@platform/consignment/payees';
import { consignments } from '@platform/consignment/records';
import { currentWorld } from '@platform/server';
import { moveStock, type Place } from '@platform/stock';
import { renderScreen, shownScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { paramsOf, type Sample } from '@test/samples';
import { type } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { emit } from '@/core/emitter';
import { goPage } from '@/core/navigation/navigation';
import type { Endpoint } from '@/core/request/endpoint';
import { salesCustomerListApi } from '@/erp/common/api';
import { inOrOutStockScanCheck, inTransitGoodsList } from '@/features/warehouses/api';
import { playSystem } from '@/host/platform';
import * as api from './api';
import { wholeDays } from './parts/filters';
import { tabLabel, wholeYuan } from './rules';
import { pricesToSend } from './send/orders';
import { addVoucher, pickGoods, tap } from './testing';

beforeEach(() => {
  playSystem('ios');
});

/**
 * Looks the records up anew at each use, so an assertion sees them as they stand after the last
 * action.
 */
const books = () => consignments(currentWorld());
const goods = (id: number) => currentWorld().goods.find((one) => one.id === id);
/**
 * Searches by the id of the goods item. The line has another id of its own, which the endpoints
 * for lines expect, hence `line(126)?.id` further down.
 */
const line = (goodsId: number) => books().lines.find((one) => one.goods.id === goodsId);
/**
 * Calls an endpoint as a sample user without drawing a screen. `paramsOf` hands over an `ask`
 * bound to that user, and what the callback returns is the answer. `NoInfer` lets the endpoint
 * alone decide the type of the parameters, so a wrong field is an error here.
 */
const askAs = <P extends object, R>(as: Sample['as'], endpoint: Endpoint<P, R>, params: NoInfer<P>) =>
  paramsOf({ as, params: async ({ ask }) => (await ask(endpoint, params)) as object }) as Promise<R>;
/**
 * Moves one piece as a sale would. It throws when the piece isn't there to be taken from `from`.
 */
const move = (goods_id: number, from: Place, to: Place) =>
  moveStock({ world: currentWorld() }, { entry: '销售' }, [{ goods_id, count: 1, from, to }]);

afterEach(() => jest.restoreAllMocks());

test('start prices, tab counts, periods and typed prices', () => {
  // Fen are cut to whole yuan, not rounded: 999 gives 9 and 99 gives 0. A dash gives an empty
  // text, a missing price 0.
  expect([999, 99, '-', undefined].map((price) => wholeYuan(price))).toEqual(['9', '0', '', '0']);
  // `all` adds up whatever was counted, 2 + 0 + 1 = 3, including a state without a tab of its own
  // and a count that came as text. A zero or missing count leaves the bare name.
  expect(['all', 'a', 'b', 'c'].map((count) => tabLabel({ name: '页', count }, { a: '2', b: 0, d: 1 }))).toEqual([
    '页 3',
    '页 2',
    '页',
    '页',
  ]);
  // The last day counts to its final second. Without a start none is made up.
  expect(wholeDays({ end_time: '2026-03-10' })).toEqual({ end_time: '2026-03-10 23:59:59' });
  const typed = Object.fromEntries(['19.99', '', '1e3', '-1'].map((yuan, id) => [id, { stock_code: '', yuan }]));
  expect(pricesToSend(typed, [{ id: 1 }]).map(({ id, fen }) => [id, fen])).toEqual([
    [1, 0],
    [0, 1999],
    [2, null],
    [3, null],
  ]);
});

test('without a default account a new order leads to the accounts, and works once one is added', async () => {
  await renderScreen('GoodsDeliveryList', undefined, { as: 'peer' });
  // Saving the empty form must ask for the name and stay open, since the next steps fill in that
  // same form.
  await tap('新建寄出单', '去设置', '新增收款账号', '支付宝', '保存');
  await screen.findByText('请输入账户姓名');
  await type('请输入账户姓名', '周');
  await type('请输入支付宝号', 'zhou@example.com');
  await tap('保存');
  await screen.findByText('默认收款账号');
  await tap('返回', '新建寄出单');
  await waitFor(() => expect(shownScreen()?.name).toBe('GoodsDeliveryCreate'));
});

test('a refused change of the default account puts the mark back', async () => {
  await renderScreen('ConsignmentAccount');
  await screen.findByText('默认收款账号');
  // Refuses just the coming call. The mark has to return to the first account, and the second
  // press then reaches the platform and is stored.
  next(api.setDefaultConsignmentAccount, { code: 140099 });
  await tap('默认');
  await screen.findByText('设置失败');
  expect(screen.getAllByRole('radio')[0]).toBeChecked();
  await tap('默认');
  await waitFor(() => expect(payees(currentWorld()).map(({ is_default }) => is_default)).toEqual([0, 1]));
});

test('an edited account keeps a number that a colleague has corrected meanwhile', async () => {
  await renderScreen('ConsignmentAccount');
  await screen.findByText('默认收款账号');
  // Corrects the number after the list has been loaded, so the screen holds an outdated one.
  // Saving a new bank name must not write that back.
  Object.assign(payees(currentWorld())[0] ?? {}, { account_number: '6225880100009999' });
  await fireEvent.press(screen.getAllByText('编辑')[0] as never);
  await fireEvent.changeText(await screen.findByPlaceholderText('请输入开户行'), '招商银行');
  await tap('保存');
  await screen.findByText('保存成功');
  expect(payees(currentWorld())[0]).toMatchObject({ bank_name: '招商银行', account_number: '6225880100009999' });
});

test('a price typed before a search is saved, though its line is hidden', async () => {
  await renderScreen('DeliveryGoodsList', { id: 5 });
  await tap('操作', '修改价格');
  // The first field belongs to item 1426, which the search then hides. Saving has to go by what
  // was typed, not by what is visible.
  await fireEvent.changeText(screen.getAllByPlaceholderText('输入结算价')[0] as never, '19.99');
  await type('搜索编码、商品名称', 'VQ101526');
  await tap('搜索');
  await waitFor(() => expect(screen.queryByText(/VQ101426/)).toBeNull());
  await tap('确认修改');
  await screen.findByText('修改成功');
  expect(line(1426)?.settle_price).toBe(1999);
});

/** The desk or a colleague takes an item out while the screen still shows it. */
const takeOut = (goodsId: number) => {
  // `goods` is the line's own field here and hides the helper of the same name.
  books().lines = books().lines.filter(({ goods }) => goods.id !== goodsId);
};

test('typed prices are saved at the second try when one of the goods was taken out meanwhile', async () => {
  await renderScreen('DeliveryGoodsList', { id: 5 });
  // Choosing the retail price fills in all lines, so item 1426 has a price waiting to be saved
  // when it disappears.
  await tap('操作', '修改价格', '零售价');
  await fireEvent.changeText(screen.getAllByPlaceholderText('输入结算价')[1] as never, '777');
  takeOut(1426);
  // This first save doesn't go through, but it brings the list up to date. The second press sends
  // what is left, with 777 yuan stored as 77700 fen.
  await tap('确认修改');
  await waitFor(() => expect(screen.queryByText(/VQ101426/)).toBeNull());
  await tap('确认修改');
  await screen.findByText('修改成功');
  expect(line(1526)?.settle_price).toBe(77_700);
});

test('the desk goes on with what is left when the shop has taken out what it had marked', async () => {
  await renderScreen('SalesGoodsInDetail', { id: 3 }, { as: 'desk' });
  await tap('删除商品', '全选');
  // Everything was marked before item 1026 went. The first confirmation merely drops it from the
  // screen, and the second deletes the rest.
  takeOut(1026);
  await tap('确认删除');
  await waitFor(() => expect(screen.queryByText(/VQ101026/)).toBeNull());
  await tap('确认删除');
  await screen.findByText('删除成功');
});

// A row holds the screen, its parameters, the user, the presses that start marking, how many goods
// get marked, and what the other side does. The record with id 3 stands at index 2.
test.each([
  [
    'SendToSaleGoods',
    { transfer_id: 3, transfer_type: 1 },
    'owner',
    ['删除商品'],
    2,
    () => Object.assign(books().transfers[2]?.lines[0] ?? {}, { deletedBy: 'sender' }),
  ],
  ['SalesReturnDetail', { id: 3 }, 'desk', ['操作', '删除商品'], 1, () => books().returns[2]?.lines.shift()],
] as const)('%s: what the other side takes out is no longer marked', async (...row) => {
  const [name, params, as, taps, count, takeAway] = row;
  await renderScreen(name, params, { as });
  await tap(...taps, '全选');
  await screen.findByText(`已选 ${count} 件`);
  takeAway();
  // This signal makes the screen load its records again, so the loss comes to light without a
  // press. The number of marked goods must fall with it, or a deletion would name goods that are
  // gone.
  await act(async () => emit('outcomeUnknown'));
  await screen.findByText(`已选 ${count - 1} 件`);
});

test("a receiver loads the transfer's record again, and can then confirm", async () => {
  // The staged failure covers one call, so loading again gets the real record. The button to
  // confirm has to wait for it.
  next(api.sentTosaleDetail, { code: 50000, message: '稍后再试' });
  await renderScreen('SendToSaleGoods', { transfer_id: 3, transfer_type: 1, transfer_status: 1 });
  await tap('重新加载');
  await screen.findByText('核对无误，确认入库');
  expect(screen.queryByText('重新加载')).toBeNull();
});

test('a line opened before its order has come can be edited', async () => {
  // The order's own answer never arrives, yet the line must still offer editing when it is opened.
  next(api.getConsignmentDetail, 'lost');
  await renderScreen('DeliveryGoodsList', { id: 5 });
  await tap(/VQ101426/);
  await screen.findByText('编辑');
});

test('removed goods are sellable again, and the emptied order cannot be shipped', async () => {
  await renderScreen('DeliveryGoodsList', { id: 5 });
  await screen.findByText(/VQ101426/);
  await tap('操作', '删除商品', '全选', '确认删除', '确定');
  await screen.findByText('暂无数据');
  // Taking the line out gives its piece back: from locked to available.
  expect(goods(1426)).toMatchObject({ available_stock_num: 1, locked_stock_num: 0 });
  await tap('寄出发货');
  await screen.findByText('商品数量不能为空');
});

test('an edited line shows its new title and keeps a newer price, and the goods item keeps its own title', async () => {
  await renderScreen('DeliveryGoodsList', { id: 5 });
  await tap(/VQ101426/);
  await screen.findByText('编辑');
  // Changes the price while the line's page is open. The user edits the title alone, so the newer
  // price must survive the save.
  Object.assign(line(1426) ?? {}, { settle_price: 99_900 });
  await tap('编辑');
  await fireEvent.changeText(await screen.findByPlaceholderText('请输入商品名称'), '新名称');
  await tap('保存');
  await waitFor(() => expect(shownScreen()?.name).toBe('DeliveryGoodsDetail'));
  await screen.findByText('新名称');
  // The title was changed on the line; the goods item in the shop's own stock is left as it was.
  expect(goods(1426)?.goods_title).not.toBe('新名称');
  expect(line(1426)?.settle_price).toBe(99_900);
});

test('a stored order can no longer be changed', async () => {
  await renderScreen('DeliveryGoodsList', { id: 1 });
  await tap('已售出 1');
  expect(screen.queryByText('操作')).toBeNull();
  await tap(/VQ100326/);
  await screen.findByText('结算价');
  expect(screen.queryByText('移除')).toBeNull();
  // Hiding the buttons isn't enough, as a screen may be out of date: the platform must refuse the
  // change by itself.
  await expect(
    askAs('owner', api.editConsignmentGoods, { id: line(126)?.id ?? 0, goods_title: '名', settle_price: 1 }),
  ).rejects.toThrow('不能修改');
});

describe('for staff who pack parcels and see neither cost nor peer prices', () => {
  // Replaces the roles before a screen is drawn, so the narrower rights hold from its first
  // request.
  beforeEach(() => {
    const packer = currentWorld().staff.find(({ id }) => id === 12);
    if (packer) packer.role_ids = [3];
  });

  test('a new order takes the prices that they type or see, and never a hidden one as 0', async () => {
    await renderScreen('GoodsDeliveryCreate', undefined, { as: 'trainee' });
    await screen.findByText('零售价');
    expect(screen.queryByText(/成本价|同行价/)).toBeNull();
    await type('请输入10个字符', '冬季');
    await pickGoods('+ 添加商品', 'VQ100100');
    // No price has been typed and the hidden ones can't be filled in. The form must ask for one
    // and create nothing, rather than send 0.
    await tap('稍后发货');
    await screen.findByText('请输入结算价');
    expect(books().orders.some(({ name }) => name === '冬季')).toBe(false);
    await type('输入结算价', '880');
    await tap('稍后发货');
    await screen.findByText('创建成功');
    expect(line(100)?.settle_price).toBe(88_000);
  });

  test('an order offers nothing that rests on the peer price', async () => {
    await renderScreen('DeliveryGoodsList', { id: 5 }, { as: 'trainee' });
    await tap('操作');
    expect(screen.queryByText('添加商品')).toBeNull();
    // Editing prices stays possible, but cost and peer price are not offered as a basis.
    await tap('修改价格');
    expect(screen.queryByText(/成本价|同行价/)).toBeNull();
  });

  test('a transfer at the peer price keeps it to itself, also where it is edited', async () => {
    await renderScreen('SendToSale', undefined, { as: 'trainee' });
    await tap('同城调货');
    await screen.findByText(/VQ102026/);
    expect(screen.queryByText(/￥/)).toBeNull();
    await tap(/VQ102026/, '结算价');
    expect(screen.queryByText(/￥/)).toBeNull();
    // The hidden price leaves the field empty, so saving asks for one instead of storing 0 or
    // giving the real price away.
    await tap('编辑', '保存');
    await screen.findByText('请输入结算价');
  });
});

test('another price basis may be overtaken by one whose answer was lost, and the bar shows what is stored', async () => {
  await renderScreen('SendToSaleGoods', { transfer_id: 4, transfer_type: 0 });
  // With a 504 nobody knows whether the retail price was stored, so the bar keeps showing the peer
  // price until the record says otherwise.
  next(api.changeSalePrice, { status: 504 });
  await tap('同行价', '零售价', '我知道了');
  await tap('同行价', '代理价');
  // A second change while the first is in doubt could overwrite it, so the user is asked to look
  // before going on.
  await screen.findByText(/以免互相覆盖/);
  await tap('已查看，继续提交');
  await screen.findByText('修改成功');
  expect(screen.getByText('代理价')).toBeOnTheScreen();
});

/** After each action the button waits for the record. */
const untilReady = (name: string) => waitFor(() => expect(screen.getByRole('button', { name })).toBeEnabled());

/**
 * Puts the first consignment line into return 3 as well, so that the return grows after the
 * receiver has seen it.
 */
const addToReturn = () => books().returns[2]?.lines.push(...books().lines.slice(0, 1));

// The first two rows change a price and the last two the number of goods, since both must stop a
// confirmation.
test.each([
  [
    'SendToSaleGoods',
    { transfer_id: 3, transfer_type: 1 },
    'owner',
    '核对无误，确认入库',
    '确认入库成功',
    () => Object.assign(books().transfers[2]?.lines[0] ?? {}, { settle_price: 99_900 }),
  ],
  [
    'SalesGoodsInDetail',
    { id: 3 },
    'desk',
    '确认入库',
    '操作成功',
    () => Object.assign(line(1026) ?? {}, { settle_price: 99_900 }),
  ],
  ['ConsignmentRefundGoodsList', { id: 3 }, 'owner', '确认无误', '确认成功', addToReturn],
  ['ConsignmentRefundList', undefined, 'owner', '确认无误', '确认成功', addToReturn],
] as const)('%s confirms no goods or prices that the other side has changed unseen', async (...row) => {
  const [name, params, as, button, done, change] = row;
  // Puts the states of transfers, orders and returns into one list, so the same check fits every
  // row: equal after the refused confirmation, different after the accepted one.
  const stepsOf = () => [books().transfers, books().orders, books().returns].flat().map(({ status }) => status);
  await renderScreen(name, params, { as });
  await screen.findByText(button);
  // The old price or number must be on the screen before the record changes; otherwise the screen
  // might load the new one and have nothing to warn of.
  await waitFor(() => expect(screen.getAllByText(/^(结算价|退回数量)/)).not.toHaveLength(0));
  const before = stepsOf();
  change();
  await tap(button, '确定');
  await screen.findByText('商品或结算价有变化，请核对后再确认');
  expect(stepsOf()).toEqual(before);
  // The warning is followed by a reload. Only then has the user seen the new state, which the
  // second confirmation accepts.
  await untilReady(button);
  await tap(button, '确定');
  await screen.findByText(done);
  expect(stepsOf()).not.toEqual(before);
});

test.each([
  [
    'SalesGoodsInDetail',
    { id: 3 },
    'desk',
    api.salesDetailApi,
    ['删除商品', /VQ101026/, '确认删除'],
    '确认入库',
    '操作成功',
  ],
  [
    'SendToSaleGoods',
    { transfer_id: 3, transfer_type: 1 },
    'owner',
    api.sentTosaleDetail,
    ['删除商品', /^数量/, '确认', '确定'],
    '核对无误，确认入库',
    '确认入库成功',
  ],
] as const)('%s: what the user has just taken out is no change to be warned of', async (...row) => {
  const [name, params, as, endpoint, taps, button, done] = row;
  await renderScreen(name, params, { as });
  // Stops short of the last press so that the delay can be staged just before it. Staged earlier,
  // it could catch another loading of the record.
  await tap(...taps.slice(0, -1));
  const late = Promise.withResolvers<void>();
  next(endpoint, { after: late.promise });
  await tap(...taps.slice(-1));
  await screen.findByText('删除成功');
  // The record without the deleted goods is still on its way. Pressing now must not open the
  // question, as it would compare against the old record.
  await tap(button);
  expect(screen.queryByText('确定')).toBeNull();
  await act(async () => late.resolve());
  await untilReady(button);
  await tap(button, '确定');
  await screen.findByText(done);
});

test('a receiver who takes a line out on its own page then confirms the rest', async () => {
  await renderScreen('SendToSaleGoods', { transfer_id: 3, transfer_type: 1 });
  await tap(/^数量/, '移除', '确定');
  await screen.findByText('删除成功');
  // The line's page closes by itself after the removal. The list beneath must load the changed
  // transfer before it can be confirmed.
  await waitFor(() => expect(shownScreen()?.name).toBe('SendToSaleGoods'));
  await untilReady('核对无误，确认入库');
  await tap('核对无误，确认入库', '确定');
  await screen.findByText('确认入库成功');
});

test('a code that was copied with blanks loses none of its signs', async () => {
  await renderScreen('SendToSale');
  await tap('接收');
  await type(/提取码/, ' VQ8A 2K7M\n');
  // Blanks around and within the code are dropped and its eight signs stay in order.
  expect(screen.getByDisplayValue('VQ8A2K7M')).toBeOnTheScreen();
});

test('the desk keeps eight vouchers at most, and cannot sign without any', async () => {
  await renderScreen('SalesGoodsInDetail', { id: 4 }, { as: 'desk' });
  await tap('确认签收');
  await screen.findByText('请上传凭证');
  // Nine photos are offered: eight are kept and the ninth brings the message.
  await addVoucher(9);
  await screen.findByText('最多只能上传8张图片');
  expect(screen.getAllByLabelText(/^图片\d$/)).toHaveLength(8);
});

test.each([
  ['SalesGoodsInDetail', 4],
  ['SalesReturnDetail', 2],
] as const)('photos on %s are left only after a question', async (name, id) => {
  await renderScreen(name, { id }, { as: 'desk' });
  await addVoucher();
  await tap('返回');
  expect(await screen.findByText('离开后不会保留已填写的内容，确定离开吗？')).toBeOnTheScreen();
});

test('photos that the desk has signed with are left without a question', async () => {
  await renderScreen('SalesGoodsIn', undefined, { as: 'desk' });
  // Opens the order on top of the list, so that going back has a screen to return to.
  await act(async () => goPage('SalesGoodsInDetail', { id: 4 }));
  await addVoucher();
  // Holds back the order that is loaded after signing. Leaving must already be free of the
  // question then, without waiting for the new record.
  const late = Promise.withResolvers<void>();
  next(api.salesDetailApi, { after: late.promise });
  await tap('确认签收', '确定');
  await screen.findByText('签收成功');
  await tap('返回');
  await waitFor(() => expect(shownScreen()?.name).toBe('SalesGoodsIn'));
  // Lets the held answer finish, so no request is left open when the test ends.
  late.resolve();
});

test('prices that were only chosen are left only after a question', async () => {
  await renderScreen('DeliveryGoodsList', { id: 5 });
  // Picking a price basis fills in the prices without any typing, and that too counts as unsaved
  // input.
  await tap('操作', '修改价格', '零售价', '返回');
  await screen.findByText('离开后不会保留已填写的内容，确定离开吗？');
});

test("the desk sees a shop's item under its own code, and never what it has cost its owner", async () => {
  await renderScreen('SalesCustomer', undefined, { as: 'desk' });
  await tap('拾光名品', /VQ100876/, '结算价');
  expect(screen.getByText('VQ100876')).toBeOnTheScreen();
  expect(screen.queryByText('成本价')).toBeNull();
});

test('the desk searches only for what was submitted, and counts without the tab', async () => {
  const asked = watchRequests();
  await renderScreen('SalesGoods', undefined, { as: 'desk' });
  // The text is typed but never submitted, so neither request below may carry a `keyword`.
  await type('搜索编码、商品名称', 'VQ');
  await tap('已售出 1');
  await screen.findByText('VQ100376');
  // The chosen tab goes to the list as `status` 3. The counts leave it out, or the other tabs
  // would lose their numbers.
  expect(asked(api.salesStockListApi).at(-1)).toEqual({ source: 'psa_shop', status: '3', page: '1', per_page: '10' });
  expect(asked(api.salesStockCountApi).at(-1)).toEqual({ source: 'psa_shop' });
});

test.each([
  ['SalesGoodsIn', api.salesGoodsListApi, api.salesGoodsCountApi],
  ['SalesGoods', api.salesStockListApi, api.salesStockCountApi],
] as const)('%s asks without a customer who was chosen and removed again', async (name, list, count) => {
  const asked = watchRequests();
  await renderScreen(name, undefined, { as: 'desk' });
  // Has to be staged before the drawer asks for customers. The only one offered has shop id 7.
  next(salesCustomerListApi, { code: 0, data: { data: [{ customer_shop_id: 7, name: '老主顾' }] } });
  await tap('筛选', '选择人员，可多选', '老主顾');
  // The sheet's button comes before the drawer's.
  await fireEvent.press(screen.getAllByText('确定')[0] as never);
  await waitFor(() => expect(screen.queryByText('返回筛选')).toBeNull());
  // Pressing the chosen name removes it again, and the drawer is then confirmed with nobody
  // chosen.
  await tap('老主顾', '确定');
  // One request comes from opening the screen and one from the confirmed drawer. The second must
  // lack `shop_id` altogether; an empty one would fail too.
  await waitFor(() => expect(asked(list)).toHaveLength(2));
  for (const query of [asked(list)[1], asked(count)[1]]) expect(query).not.toHaveProperty('shop_id');
});

test('the orders to send out are counted with the fields of their page', async () => {
  const asked = watchRequests();
  await renderScreen('GoodsDeliveryList');
  await waitFor(() => expect(asked(api.getConsignmentListCount)).toEqual([{ page: '1', per_page: '10' }]));
});

// No screen is drawn in this group. It checks the rules of the simulated platform, on which the
// tests above rely.
describe('the platform', () => {
  test("a sale at the desk sells the shop's piece, and taking it back undoes that", async () => {
    const state = async () => (await askAs('owner', api.getConsignmentGoodsDetail, { id: line(126)?.id ?? 0 })).status;
    expect(await state()).toBe(1);
    // Item 176 is the desk's record of the shop's piece 126. Selling it moves the line from state
    // 1 to 3 and counts a sale at the shop; the move back restores both the state and the piece on
    // its way.
    move(176, 'sellable', 'sold');
    expect([await state(), goods(126)?.sold_num]).toEqual([3, 1]);
    move(176, 'sold', 'sellable');
    expect([await state(), goods(126)?.on_way_num]).toEqual([1, 1]);
  });

  test('a transferred piece is sold by one shop only, and a code is taken once', async () => {
    await askAs('owner', api.receiveExtractionCode, { extract_code: 'JM8X4A2C' });
    await expect(askAs('dealer', api.receiveExtractionCode, { extract_code: 'JM8X4A2C' })).rejects.toThrow('已被使用');
    // Items 1726 and 1776 stand for one piece in two shops. While one shop has locked it the other
    // cannot sell it, and once it is sold neither the sender nor the other shop has any available.
    move(1726, 'sellable', 'locked');
    expect(() => move(1776, 'sellable', 'sold')).toThrow('库存不足');
    move(1726, 'locked', 'sold');
    const { data } = await askAs('peer', api.sendToSaleGoods, { transfer_id: 1 });
    expect(data.map(({ transfer_status }) => transfer_status)).toEqual([3, 2]);
    expect([goods(1626)?.available_stock_num, goods(1776)?.available_stock_num]).toEqual([0, 0]);
  });

  test('a transfer counts the pieces that its list shows, also those sold after their deletion', async () => {
    const counted = async () => (await askAs('owner', api.sentTosaleDetail, { id: 1 })).stock_num;
    move(1776, 'sellable', 'locked');
    // While 1776 is locked, deleting the other line leaves a count of 1. The sale then raises it
    // to 2, because a sold piece is listed and counted again.
    await askAs('owner', api.delSendGoods, { transfer_id: 1, goods_ids: '1726' });
    expect(await counted()).toBe(1);
    move(1776, 'locked', 'sold');
    expect(await counted()).toBe(2);
  });

  test('a transfer shows and hands over no piece that its owner has locked', async () => {
    const counted = async () => (await askAs('owner', api.sentTosaleDetail, { id: 3 })).stock_num;
    const before = goods(1826)?.available_stock_num;
    // The owner locks one of the transfer's two pieces, so 1 is counted. After the confirmation
    // only the second line has a copy at the receiver.
    move(1826, 'sellable', 'locked');
    expect([before, await counted()]).toEqual([1, 1]);
    await askAs('owner', api.receiveConfirm, { transfer_id: 3 });
    expect(await counted()).toBe(1);
    expect(books().transfers[2]?.lines.map(({ copy }) => copy?.stock_num)).toEqual([undefined, 1]);
  });

  test('a piece that two shops offer cannot go to the chain as well', async () => {
    const added = askAs('owner', api.addConsignmentGoods, {
      consignment_id: 5,
      goods: [{ goods_id: 1726, settle_price: 1 }],
    });
    // The piece is already part of a transfer between shops, so the chain's order refuses it.
    await expect(added).rejects.toThrow('寄卖传送中');
  });

  test('a warehouse neither waits for a piece that is with the chain nor books it back', async () => {
    const { data } = await askAs('owner', inTransitGoodsList, {
      w_id: 1,
      per_page: 100,
      sort_order: 'asc',
      sort_field: 'created_at',
    });
    expect(data.map(({ goods_id }) => goods_id)).not.toContain(126);
    const scanned = askAs('owner', inOrOutStockScanCheck, { w_id: 1, stock_code: 'VQ100126', movement_type: 1 });
    await expect(scanned).rejects.toThrow('正在寄卖中');
  });

  test('nobody sees what belongs to others', async () => {
    expect(await askAs('owner', api.consignCount, { phone: '13800000001' })).toMatchObject({ 1: 2, 2: 1, 3: 1 });
    await expect(askAs('buyer', api.consignIncomeStatistics, { phone: '13800000001' })).rejects.toThrow('本人');
    await expect(askAs('peer', api.getConsignmentGoodsDetail, { id: line(126)?.id ?? 0 })).rejects.toThrow('不存在');
    await expect(askAs('owner', api.salesReceiveApi, { id: 4, sign_voucher: 'a' })).rejects.toThrow('仅寄卖门店');
    const seen = await askAs('desk', api.getDeskGoodsDetail, { id: line(126)?.id ?? 0 });
    // The desk's answer carries the settlement price as its cost, so what the shop itself paid
    // doesn't get out.
    expect(seen.cost_price).toBe(seen.settle_price);
  });
});
