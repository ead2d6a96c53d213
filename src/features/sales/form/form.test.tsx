import { next } from '@platform/answer';
import { locks } from '@platform/locks/records';
import { salesOf } from '@platform/sales/records';
import { currentWorld } from '@platform/server';
import { moveStock } from '@platform/stock';
import { temporaries } from '@platform/warehouses/records';
import { renderScreen, shownScreen } from '@test/render';
import { scan } from '@test/scan';
import { type } from '@test/user';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { goPage } from '@/core/navigation/navigation';
import { dataOf } from '@/core/request/outcome';
import { getStaffList } from '@/erp/common/api';
import { requestShopAppList } from '@/erp/common/filter/api';
import {
  createSaleOrder,
  editSaleAddress,
  editSaleOrder,
  inboundWithOpenOrder,
  requestBatchEditCost,
  saleOrderDetail,
} from '../api';
import { chooseChannel, chooseCustomer, fill, goodsOf, sale, sales, tap, watchRequests } from '../testing';

const sees = (text: string | RegExp) => screen.findByText(text);

test('a sale from an empty form: its checks, a scanned goods item, the price, the cost and the channel', async () => {
  const sent = watchRequests(createSaleOrder);
  await renderScreen('OpenOrderPage');
  await tap('确定开单');
  await sees('请选择客户！');
  await chooseCustomer('方以宁');
  await tap('确定开单');
  await sees('请选择销售途径！');
  await chooseChannel('闲鱼');
  await tap(/^开单店铺 /, '云栖腕表小铺', '确认');
  await chooseChannel('微信');
  await tap('确定开单');
  await sees('请选择添加商品！');

  await tap('扫码添加');
  await scan('VQ100100');
  await screen.findByLabelText('成交价');
  // A member has no price of their own.
  await tap('确定开单');
  await sees('请输入成交价');
  expect(sent).toEqual([]);
  await fill('成交价', '1280.10');
  await fill('单件成本价', '4.35');
  await tap('返回');
  await sees('离开后不会保留已填写的内容，确定离开吗？');
  await tap('继续填写', '无需发货', '确定开单');
  await sees('开单成功');
  expect(sent).toEqual([
    {
      c_id: 5,
      order_source: 1,
      sales_time: expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
      is_send: 2,
      remark: '',
      sale_staff_id: 1,
      goods_data: [{ goods_num: 1, goods_code: 'SP100100', order_reality_price: '128010', w_id: 2, stock_id: 1000 }],
    },
  ]);
  expect(goodsOf(100)).toMatchObject({ available_stock_num: 0, cost_price: 435 });
  const order_no = sales()[0]?.order_no ?? '';
  expect(await dataOf(saleOrderDetail({ order_no }))).toMatchObject({ order_status: 3, express_goods_num: 1 });
  await tap('订单管理');
  await sees(new RegExp(order_no));
});

test('goods without a price for the customer are sold for nothing only where that was typed', async () => {
  const sent = watchRequests(createSaleOrder);
  await renderScreen('OpenOrderPage', { id: 9701 });
  await chooseCustomer('方以宁');
  await chooseChannel('微信');
  await fireEvent(await screen.findByLabelText('成交价'), 'blur');
  await tap('无需发货', '确定开单');
  await sees('请输入成交价');
  expect(sent).toEqual([]);
  await fill('成交价', '0');
  await tap('确定开单');
  await sees('开单成功');
});

test('scanned goods go by the rules of the picker', async () => {
  const codeOf = (goods_type: number) => currentWorld().goods.find((one) => one.goods_type === goods_type)?.stock_code;
  await renderScreen('OpenOrderPage');
  const read = async (code = '') => {
    await tap('扫码添加');
    await scan(code);
  };
  await read(codeOf(3));
  await sees('质押商品不可开单！');
  await read(codeOf(-1));
  await sees('该商品无商品类型，请去编辑商品补充信息');
  expect(screen.queryByLabelText('成交价')).toBeNull();
  await read(goodsOf(200)?.stock_code);
  await tap('湖滨门店', '确认选择');
  expect(await screen.findAllByLabelText('成交价')).toHaveLength(1);
});

test('a goods item that is scanned again keeps its typed price', async () => {
  await renderScreen('OpenOrderPage', { id: 100 });
  await fill('成交价', '25000');
  await tap('扫码添加');
  await scan('VQ100100');
  await sees('请勿重复添加');
  expect(screen.getByLabelText('成交价')).toHaveDisplayValue('25000');
});

test('pieces that somebody else has sold meanwhile mark their row, and nothing is sold', async () => {
  await renderScreen('OpenOrderPage', { id: 200 });
  await chooseCustomer();
  await chooseChannel();
  const before = sales().length;
  moveStock({ world: currentWorld() }, { entry: '销售开单' }, [
    { goods_id: 200, warehouse_id: 2, count: 2, from: 'sellable', to: 'sold' },
  ]);
  await tap('确定开单');
  await sees('共2个商品，会生成2个订单，确定提交吗？');
  await tap('确定开单');
  await sees('库存不足');
  expect(sales()).toHaveLength(before);
  await tap('删除商品', '确定开单');
  await sees('开单成功');
  expect(sales()[0]).toMatchObject({ w_id: 1, goods_num: 1 });
});

test('a temporary warehouse sells no more than it holds, over all rows, and counts down', async () => {
  await renderScreen('OpenOrderPage', { id: 200, temporary_warehouse_id: 1 });
  const held = () => temporaries(currentWorld())[0]?.lines.get(200)?.count;
  const step = async (name: string, row: number) => fireEvent.press(screen.getAllByLabelText(name)[row] as never);
  await chooseCustomer();
  await chooseChannel();
  for (const row of [0, 0, 1]) await step('增加', row);
  await sees('共5件');
  await tap('确定开单', '确定开单');
  expect(await screen.findAllByText('库存不足')).toHaveLength(2);
  expect(held()).toBe(4);
  await step('减少', 1);
  await tap('确定开单', '确定开单');
  await waitFor(() => expect(shownScreen()?.name).not.toBe('OpenOrderPage'));
  expect(held()).toBe(0);
  expect(sales().slice(0, 2)).toMatchObject([{ sale_type: 2 }, { sale_type: 2 }]);
});

test('a franchisee names a sub-shop, and another salesperson keeps the one they may sell for', async () => {
  const { staff, subShops, goods: all } = currentWorld();
  const goods = all.find((one) => one.shop_id === 103 && one.available_stock_num === 1);
  const owner = staff.find(({ id }) => id === 3) as (typeof staff)[number];
  staff.push({ ...owner, id: 99, staff_name: '阿青', is_default: 0 });
  subShops.find(({ id }) => id === 4)?.staff_ids.push(99);
  const sent = watchRequests(createSaleOrder);
  const late = Promise.withResolvers<void>();
  next(requestShopAppList, { after: late.promise });
  await renderScreen('OpenOrderPage', { id: goods?.id }, { as: 'franchisee' });
  await chooseCustomer('邱泽言');
  await chooseChannel();
  await tap('确定开单');
  await sees('正在获取渠道店铺，请稍后再试');
  await act(async () => late.resolve());
  await tap('确定开单');
  await sees('请选择渠道店铺！');
  await tap(/^渠道店铺 /, '太古里店', '确定', /^销售员 /, '阿青');
  await sees('该销售员无此渠道店铺权限，请重新选择！');
  await tap(/^销售员 /, owner.staff_name, /^渠道店铺 /, '春熙路店', '确定', /^销售员 /, '阿青', '确定开单');
  await sees('开单成功');
  expect(sent).toMatchObject([{ sub_shop_id: 4, sale_staff_id: 99 }]);
});

test('a sale waits for its usual salesperson', async () => {
  const late = Promise.withResolvers<void>();
  next(getStaffList, { after: late.promise });
  const sent = watchRequests(createSaleOrder);
  await renderScreen('OpenOrderPage', { id: 100 });
  await chooseCustomer();
  await chooseChannel();
  await tap('确定开单');
  await sees('正在获取销售员，请稍后再试');
  await act(async () => late.resolve());
  await screen.findByLabelText(/^销售员 (?!请选择)/);
  await tap('确定开单');
  await sees('开单成功');
  expect(sent).toMatchObject([{ sale_staff_id: expect.any(Number) }]);
});

test('goods that are not in stock are not sold before the only sub-shop has been filled in', async () => {
  const [, other] = currentWorld().subShops.filter(({ shop_id }) => shop_id === 103);
  Object.assign(other ?? {}, { shop_id: 0 });
  const late = Promise.withResolvers<void>();
  next(requestShopAppList, { after: late.promise });
  const sent = watchRequests(inboundWithOpenOrder);
  await renderScreen(
    'NoWearhouseOpenOrder',
    { extra: { title: '调货链条包', images: 'https://cdn/1.jpg' } },
    { as: 'franchisee' },
  );
  await screen.findByLabelText(/^销售员 (?!请选择)/);
  await tap('箱包', /^品牌 /, 'CORVELLE/珂薇尔');
  await fill('成交价', '19.99');
  await chooseCustomer('邱泽言');
  await chooseChannel();
  await tap('确定开单');
  await sees('正在获取渠道店铺，请稍后再试');
  await act(async () => late.resolve());
  await screen.findByLabelText(/^渠道店铺 (?!请选择)/);
  await tap('确定开单');
  await waitFor(() => expect(sent).toMatchObject([{ sub_shop_id: expect.any(Number) }]));
});

test("an only sub-shop isn't chosen for a seller who may not sell for it, however late the staff come", async () => {
  const { subShops } = currentWorld();
  const [only, other] = subShops.filter(({ shop_id }) => shop_id === 103);
  Object.assign(only ?? {}, { staff_ids: [] });
  Object.assign(other ?? {}, { shop_id: 0 });
  const late = Promise.withResolvers<void>();
  next(getStaffList, { after: late.promise });
  const asked = watchRequests(requestShopAppList);
  await renderScreen('NoWearhouseOpenOrder', undefined, { as: 'franchisee' });
  await screen.findByLabelText(/^渠道店铺/);
  late.resolve();
  await waitFor(() => expect(asked.at(-1)).toEqual({ staff_id: '3' }));
  expect(screen.getByLabelText(/^渠道店铺/)).toHaveAccessibleName('渠道店铺 请选择');
});

test('an edit keeps the sub-shop 0 as chosen', async () => {
  const goods = currentWorld().goods.find((one) => one.shop_id === 103 && one.available_stock_num === 1);
  await renderScreen('OpenOrderPage', { id: goods?.id }, { as: 'franchisee' });
  await chooseCustomer('邱泽言');
  await chooseChannel();
  await tap(/^渠道店铺 /, '春熙路店', '确定', '确定开单');
  await sees('开单成功');
  const [order] = salesOf(currentWorld(), 103);
  if (order) order.sub_shop_id = 0;
  await act(async () => goPage('OpenOrderPage', { order_no: order?.order_no }));
  await screen.findByLabelText(/^渠道店铺/);
  const edits = watchRequests(editSaleOrder);
  await fill('成交价', '999');
  await tap('确定修改');
  await waitFor(() => expect(edits).toHaveLength(1));
});

test('editing saves the price, and the receiver only when that has changed', async () => {
  const order = sale('toShip');
  const moves = watchRequests(editSaleAddress);
  await renderScreen('SaleOrderDetailPage', { order_no: order.order_no });
  await tap('编辑订单');
  await fill('成交价', '999.99');
  await tap('确定修改');
  await waitFor(() => expect(shownScreen()?.name).toBe('SaleOrderDetailPage'));
  expect(order).toMatchObject({ order_reality_price: 99999, order_status: 2 });
  expect(moves).toEqual([]);

  await tap('编辑订单', /^收货地址 /);
  await fill('手机号码', '110 0000 0000');
  await tap('确定');
  await sees('请输入正确的手机号');
  await fill('手机号码', '13912345678');
  await tap('确定', '确定修改');
  await sees('13912345678');
  expect(moves).toHaveLength(1);
});

test('a sale and an edit leave a cost alone that nobody has typed there', async () => {
  const setCost = (fen: number) => Object.assign(goodsOf(100) ?? {}, { cost_price: fen });
  await renderScreen('OpenOrderPage', { id: 100 });
  await chooseCustomer();
  await chooseChannel();
  setCost(777_00);
  await tap('确定开单');
  await sees('开单成功');
  expect(goodsOf(100)?.cost_price).toBe(777_00);

  await act(async () => goPage('OpenOrderPage', { order_no: sales()[0]?.order_no }));
  await fill('成交价', '999');
  setCost(888_00);
  await tap('确定修改');
  await waitFor(() => expect(sales()[0]?.order_reality_price).toBe(99900));
  expect(goodsOf(100)?.cost_price).toBe(888_00);

  next(requestBatchEditCost, { code: 40004, message: '商品不存在' });
  await act(async () => goPage('OpenOrderPage', { order_no: sales()[0]?.order_no }));
  await fill('单件成本价', '1');
  await tap('确定修改');
  await sees('商品不存在');
});

test('a corrected price asks first while the server may still book the one before', async () => {
  const order = sale('toShip');
  await renderScreen('OpenOrderPage', { order_no: order.order_no });
  await fill('成交价', '999');
  next(editSaleOrder, { status: 504 });
  await tap('确定修改', '我知道了');
  await fill('成交价', '888');
  await tap('确定修改');
  await sees(/请先到销售订单查看，以免互相覆盖/);
  await tap('已查看，继续提交');
  await waitFor(() => expect(order.order_reality_price).toBe(88800));
});

test('a receiver that did not reach the server stands in the form when it is opened again', async () => {
  const order = sale('toShip');
  await renderScreen('SaleOrderDetailPage', { order_no: order.order_no });
  next(editSaleAddress, 'unreachable');
  await tap('修改地址');
  await fill('收货人', '林晚');
  await tap('确定', '我知道了', '修改地址');
  expect(await screen.findByDisplayValue('林晚')).toBeOnTheScreen();
  await tap('确定');
  await sees(/林晚/);
  expect(order.express_name).toBe('林晚');
});

test('a lock is sold for its deposit and the tail money, which must be there', async () => {
  const lock = locks(currentWorld()).find(({ goods_id }) => goods_id === 300);
  await renderScreen('OpenOrderPage', { order_no: lock?.order_no, is_pre: true });
  await chooseChannel();
  await fill('尾款', '0');
  await tap('确认开单');
  await sees('请输入尾款金额!');
  await fill('尾款', '1280.10');
  expect(screen.getByLabelText('成交价')).toHaveDisplayValue(String((Number(lock?.before_money) + 128010) / 100));
  await tap('确认开单');
  await waitFor(() => expect(lock).toMatchObject({ order_status: 1, reality_after_money: 128010 }));
  expect(sales()[0]).toMatchObject({ c_id: lock?.c_id, order_reality_price: Number(lock?.before_money) + 128010 });
  await act(async () => goPage('PreDetailPage', { order_no: lock?.order_no ?? '' }));
  await tap('查看销售订单');
  await sees(sales()[0]?.order_no ?? '?');
});

test('staff sell under their own name, unless they choose another', async () => {
  await renderScreen('NoWearhouseOpenOrder', undefined, { as: 'staff' });
  expect(await screen.findByLabelText('销售员 林小满')).toBeOnTheScreen();
});

test('goods that are not in stock: every missing cell says so, and the amounts go out as whole fen', async () => {
  const sent = watchRequests(inboundWithOpenOrder);
  await renderScreen('NoWearhouseOpenOrder', {
    extra: { title: '调货链条包', images: 'https://cdn/1.jpg,https://cdn/2.jpg' },
  });
  await screen.findByLabelText(/^销售员 (?!请选择)/);
  await type(/标题/, '调货链条包 黑色');
  await tap('返回');
  await sees('离开后不会保留已填写的内容，确定离开吗？');
  await tap('继续填写', '确定开单');
  await sees('请选择类目');
  expect(screen.getAllByText('必填项未填')).toHaveLength(4);
  await tap('箱包', /^品牌 /, '云栖工坊');
  await fill('成本价', '0.5');
  await fill('成交价', '19.99');
  await chooseCustomer();
  await chooseChannel();
  await tap('确定开单');
  await sees('订单详情');
  await sees('不在库开单');
  expect(sent).toMatchObject([
    {
      erp_brand_id: 1,
      cost_price: '50',
      order_reality_price: 1999,
      replenish_pic: 'https://cdn/2.jpg',
      c_name: '苏婉清',
    },
  ]);
  expect(Object.keys(sent[0] ?? {})).not.toContain('brand_id');
});
