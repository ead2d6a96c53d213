/*
 * Drives the goods pickers through their screens against a simulated server whose data the tests
 * can read and change. Expected rows are worked out from currentWorld and compared with the codes
 * on the screen, while callbacks show what a form would receive. Changes to the world and answers
 * queued with next have to come before the request that they are meant for.
 */
import { next } from '@platform/answer';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen } from '@test/render';
import { scan } from '@test/scan';
import { scrollToEnd } from '@test/scroll';
import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { ToastBox } from '@/core/toast';
import { type ErpGoodsRecord, erpGoodsList2, workbenchGoodsList } from '../api';

const press = async (text: string) => fireEvent.press(await screen.findByText(text));
const isShown = (text: string) => screen.queryByText(text) !== null;
const search = (text: string) => userEvent.type(screen.getByPlaceholderText('搜索商品'), text, { submitEditing: true });
/**
 * Read from ToastBox itself and not from the screen.
 */
const toast = () => ToastBox.toast?.text;
/** In no order: a list draws its rows wherever it has room for them. */
const codes = () =>
  screen
    .queryAllByText(/^编码:/)
    .map((code) => String(code.children[1]))
    .sort();
const codesOf = (goods: { stock_code: string }[]) => goods.map(({ stock_code }) => stock_code);
/**
 * Cuts before it sorts: the ten must be the first by the order under test, and only then are they
 * put in code order to match codes().
 */
const firstTen = (goods: { stock_code: string }[]) => codesOf(goods.slice(0, 10)).sort();
/**
 * The label of a row by its number: 100 gives 编码:VQ100100 and 2700 gives 编码:VQ102700.
 */
const code = (id: number) => `编码:VQ${100_000 + id}`;

/** The shop's goods with pieces in the default warehouse. */
const stocked = () =>
  currentWorld().goods.filter(({ shop_id, goods_warehouse_stocks }) =>
    goods_warehouse_stocks.some(
      ({ warehouse_id, available_stock_num: free, locked_stock_num: locked }) =>
        shop_id === 101 && warehouse_id === 1 && free + locked > 0,
    ),
  );
/** As many as a form may hold, none of them in the list. */
const others = (count: number) => Array.from({ length: count }, (_, index) => `VQ${index}-1`);

test('ticked goods are handed over whole, and a new search starts without ticks', async () => {
  const callback = jest.fn();
  await renderScreen('SelectGoodsListPage', { title: '选择移库商品', callback });
  await waitFor(() => expect(codes()).toHaveLength(10));
  await press('确认选择');
  expect(toast()).toBe('请选择商品');
  await press('全选');
  expect(screen.getByText('已选10条')).toBeOnTheScreen();
  // The second page brings ten rows that aren't ticked, so 全选 must lose its tick although the
  // first ten keep theirs.
  await scrollToEnd(screen.getByText(code(100)));
  await waitFor(() => expect(codes()).toHaveLength(20));
  expect(screen.getByRole('checkbox', { name: '全选' })).not.toBeChecked();
  await press('搜索');
  expect(await screen.findByText('已选0条')).toBeOnTheScreen();

  // Ticked in the reverse of the order expected below, which shows that the order of the taps
  // doesn't carry over to the form.
  await press(code(2700));
  await press(code(100));
  // Copying must not count as a tap on the card, or it would change the two ticks.
  await fireEvent.press(screen.getAllByLabelText('复制编码')[0] as never);
  expect(await screen.findByText('复制成功')).toBeOnTheScreen();
  await press('确认选择');
  const [chosen] = callback.mock.calls[0];
  expect(codesOf(chosen)).toEqual(['VQ100100', 'VQ102700']);
  expect(chosen[0]).toMatchObject({ goods_code: 'SP100100', degree: 990, available_stock_num: 1 });
  expect(shownScreen()?.name).not.toBe('SelectGoodsListPage');
});

test('with those on the form there are never more than 100', async () => {
  // 98 on the form and two ticks make 100, so the third tap is refused. Unticking one frees a
  // place for it, and 全选 then finds no room and leaves the count at 2.
  await renderScreen('SelectGoodsListPage', { goods_w_ids: others(98) });
  await press(code(100));
  await press(code(2700));
  await press(code(3201));
  expect(toast()).toBe('移库商品超出100个上限');
  await press(code(100));
  await press(code(3201));
  expect(screen.getByRole('checkbox', { name: /VQ103201/ })).toBeChecked();
  await press('全选');
  expect(screen.getByText('已选2条')).toBeOnTheScreen();
});

test('what the form holds in the warehouse is left out, and the rest is found behind it', async () => {
  // The oldest goods item is kept free and all newer ones are held, so the page has to get past
  // them to find its only row. stocked() returns a new array, so sorting it in place leaves the
  // world as it was.
  const [last, ...held] = stocked().sort((one, other) => one.in_stock_time.localeCompare(other.in_stock_time));
  const goods_w_ids = codesOf(held).map((stock_code) => `${stock_code}-1`);
  await renderScreen('SelectGoodsListPage', { w_id: 1, goods_w_ids });
  await waitFor(() => expect(codes()).toEqual([last?.stock_code]));
});

test('goods are sorted, filtered and scanned for', async () => {
  await renderScreen('SelectGoodsListPage', { w_id: 1 });
  await waitFor(() => expect(codes()).toHaveLength(10));
  await press('价格排序');
  // The back key must close the menu and not the page: the next press needs the page to be there
  // still.
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(isShown('零售价从低到高')).toBe(false);
  await press('价格排序');
  await press('零售价从高到低');
  expect(await screen.findByText('入库排序')).toBeOnTheScreen();
  const dearest = stocked().sort((one, other) => other.retail_price - one.retail_price);
  await waitFor(() => expect(codes()).toEqual(firstTen(dearest)));

  await press('筛选');
  await fireEvent.press(screen.getByRole('button', { name: '寄卖' }));
  await press('确定');
  // filter keeps the order of dearest, so the price order is expected to go on under the filter.
  const consigned = dearest.filter(({ goods_type }) => goods_type === 2);
  await waitFor(() => expect(codes()).toEqual(firstTen(consigned)));

  await fireEvent.press(screen.getByRole('button', { name: '扫码' }));
  // The last one is the cheapest, the farthest from the top of the list in this order.
  await scan(consigned.at(-1)?.stock_code ?? '');
  await waitFor(() => expect(codes()).toEqual([consigned.at(-1)?.stock_code]));
});

test('without a connection the rows stay, and the next search goes on', async () => {
  await renderScreen('SelectGoodsListPage');
  await waitFor(() => expect(codes()).toHaveLength(10));
  // Only the coming request fails; the search further down is answered as usual.
  next(workbenchGoodsList, 'unreachable');
  await press('搜索');
  expect(await screen.findByText('网络异常，请检查网络')).toBeOnTheScreen();
  expect(codes()).toHaveLength(10);
  await search('VQ100200');
  await waitFor(() => expect(codes()).toEqual(['VQ100200']));
});

test('what the form holds is left out, also when it has come from another warehouse', async () => {
  // This is the world's own array, so the unshift below changes what the server answers. The form
  // names warehouse 2, while the added stock, with nothing free, puts warehouse 1 in front:
  // looking at the first stock alone would miss that the goods are held.
  const stocks = currentWorld().goods.find(({ stock_code }) => stock_code === 'VQ100100')?.goods_warehouse_stocks ?? [];
  const [held] = stocks;
  if (held) stocks.unshift({ ...held, id: 1, warehouse_id: 1, available_stock_num: 0 });
  await renderScreen('SelectGoodsSingleListPage', { goods_w_ids: ['VQ100100-2'] });
  // Rows must have arrived first, since an empty list would pass the next check as well.
  await waitFor(() => expect(codes().length).toBeGreaterThan(8));
  expect(codes()).not.toContain('VQ100100');
});

test('goods in several warehouses are taken from those that are ticked, and both pickers close', async () => {
  const callback = jest.fn();
  // VQ100200-1 means that the form already holds it in warehouse 1, which is why 默认仓库 starts out
  // ticked. Unticking it leaves no warehouse, and the choice is refused until another is ticked.
  await renderScreen('SelectGoodsSingleListPage', { goods_w_ids: ['VQ100100-2', 'VQ100200-1'], callback });
  await search('VQ100200');
  await press(code(200));
  // The third warehouse has locked pieces only.
  expect(await screen.findByRole('checkbox', { name: /默认仓库/ })).toBeChecked();
  expect(screen.getAllByRole('checkbox')).toHaveLength(2);
  await press('默认仓库');
  await press('确认选择');
  expect(toast()).toBe('请选择仓库');
  await press('湖滨门店');
  await press('确认选择');
  const [[goods]] = callback.mock.calls;
  // stock_num stays the total of 8; only the list of warehouses is narrowed to the ticked one,
  // with its 2 free pieces.
  expect(goods).toMatchObject({ stock_code: 'VQ100200', stock_num: 8 });
  expect(goods.goods_warehouse_stocks).toEqual([expect.objectContaining({ warehouse_id: 2, available_stock_num: 2 })]);
  expect(['SelectGoodsStockPage', 'SelectGoodsSingleListPage']).not.toContain(shownScreen()?.name);
});

test('staff without the right see no cost price, and stars for what the server hides', async () => {
  // Covers each way a price can show: '-' becomes stars, 1234500 fen becomes ￥12,345, and the cost
  // of 100000 fen, which would read ￥1,000, must not appear for a trainee.
  const goods: ErpGoodsRecord = {
    id: 1,
    stock_code: 'VQ1',
    goods_code: 'SP1',
    goods_title: '被锁定的包',
    goods_type: 1,
    stock_num: 1,
    available_stock_num: 0,
    locked_stock_num: 1,
    cost_price: 100_000,
    peer_price: '-',
    retail_price: 1_234_500,
  };
  // Has a free piece but no warehouse in its list, so it passes the stock check and is stopped by
  // the next one.
  const elsewhere = { ...goods, id: 2, goods_title: '别处的包', available_stock_num: 1, goods_warehouse_stocks: [] };
  next(erpGoodsList2, { code: 0, data: { data: [goods, elsewhere], current_page: 1, last_page: 1 } });
  await renderScreen('SelectGoodsSingleListPage', undefined, { as: 'trainee' });
  expect(await screen.findAllByText('同行：****')).toHaveLength(2);
  expect(screen.getAllByText('零售：￥12,345')).toHaveLength(2);
  expect(isShown('成本：￥1,000')).toBe(false);
  await press('被锁定的包');
  expect(toast()).toBe('可售库存为0，该商品不能选择！');
  await press('别处的包');
  expect(toast()).toBe('您不可见该商品所在的仓库，请联系管理员');
  expect(shownScreen()?.name).toBe('SelectGoodsSingleListPage');
});

test('a form that fixes the type of the goods fixes it in the list and the filter', async () => {
  // Type 0 is the telling case: a check for truthiness would take it for no type at all and list
  // everything.
  await renderScreen('SelectGoodsSingleListPage', { goods_type: 0, c_id: '' });
  await press('筛选');
  expect(await screen.findByText('商品来源')).toBeOnTheScreen();
  expect(isShown('商品类型')).toBe(false);
  await waitFor(() => expect(codes().length).toBeGreaterThan(0));
  const types = new Map(currentWorld().goods.map(({ stock_code, goods_type }) => [stock_code, goods_type]));
  expect(new Set(codes().map((one) => types.get(one)))).toEqual(new Set([0]));
});
