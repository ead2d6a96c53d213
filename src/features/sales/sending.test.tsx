import { next } from '@platform/answer';
import { nowText } from '@platform/clock';
import { locks } from '@platform/locks/records';
import { afterSalesOf, amountOf, refundsOf } from '@platform/sales/records';
import type { SampleName } from '@platform/sales/samples';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { act, screen, waitFor } from '@testing-library/react-native';
import { sumBy } from 'es-toolkit/math/sumBy';
import { goPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import * as api from './api';
import { addPicture, chooseChannel, chooseCustomer, fill, sale, sales, tap } from './testing';

let began = '';
beforeEach(() => {
  began = nowText();
});
const isNew = ({ created_at }: { created_at: string }) => created_at >= began;

function count() {
  const world = currentWorld();
  const afterSales = afterSalesOf(world, 101).map(({ afterSale }) => afterSale);
  const customer = world.customers.find(({ name }) => name === '苏婉清');
  return {
    orders: sales().length,
    soldFen: sumBy(sales().filter(isNew), (order) => order.order_reality_price),
    toCustomer: sales().filter((order) => isNew(order) && order.c_id === customer?.id).length,
    shipped: sales().filter(({ shipped_at }) => shipped_at).length,
    goods: world.goods.length,
    sellable: world.goods.reduce((sum, goods) => sum + goods.available_stock_num, 0),
    locked: world.goods.reduce((sum, goods) => sum + goods.locked_stock_num, 0),
    myWaybills: sales().filter(({ express_no }) => express_no === 'SF1').length,
    afterSales: afterSales.length,
    askedFen: sumBy(afterSales.filter(isNew), amountOf),
    closedAfterSales: afterSales.filter(({ order_status }) => order_status === 3).length,
    refundedFen: refundsOf(world, 101).reduce((sum, { afterSale }) => sum + (afterSale.paid?.amount ?? 0), 0),
  };
}

const callback = jest.fn();
const isCalledBack = () => callback.mock.calls.length === 1;
/** Yuan; typed anew at each try, since the sheet closes. */
let refund = '';
beforeEach(() => {
  callback.mockClear();
  refund = '0.57';
});

const openOrder = (screenName: RouteName, name: SampleName) =>
  renderScreen(screenName, { order_no: sale(name).order_no, callback });

const openAfterSale = (name: SampleName) =>
  renderScreen('AfterSalesDetailPage', { order_no: sale(name).afterSales[0]?.order_no ?? '', callback });

/** The goods item has pieces enough in two warehouses to be sold twice. */
async function openSale(warehouses: number) {
  const stocks = currentWorld()
    .goods.find(({ id }) => id === 200)
    ?.goods_warehouse_stocks.slice(0, warehouses);
  await renderScreen('OpenOrderPage', { id: 200, stocks });
  await chooseCustomer();
  for (let row = 0; row < warehouses; row += 1) await fill('成交价', `${row + 1}00`, row);
  await chooseChannel();
}
const isSold = () => shownScreen()?.name === 'SaleOrderStatusPage';

testSending([
  {
    name: 'selling from stock',
    open: () => openSale(1),
    taps: ['确定开单'],
    edit: () => fill('成交价', '8'),
    endpoint: api.createSaleOrder,
    count,
    change: { orders: 1, soldFen: 10_000, toCustomer: 1, sellable: -1 },
    done: isSold,
  },
  {
    name: 'selling two rows after the question',
    open: () => openSale(2),
    taps: ['确定开单', '确定开单'],
    endpoint: api.createSaleOrder,
    count,
    change: { orders: 2, soldFen: 30_000, toCustomer: 2, sellable: -2 },
    done: isSold,
    edit: () => fill('成交价', '8', 1),
  },
  {
    name: 'selling a lock',
    async open() {
      const order_no = locks(currentWorld()).find(({ goods_id }) => goods_id === 300)?.order_no;
      await renderScreen('OpenOrderPage', { order_no, is_pre: true, callback });
      await fill('尾款', '1280.10');
      await chooseChannel();
    },
    taps: ['确认开单'],
    edit: () => fill('尾款', '900'),
    endpoint: api.preOpenOrder,
    count,
    // The deposit and the rest.
    change: { orders: 1, soldFen: 256_000 + 128_010, locked: -1 },
    done: isCalledBack,
  },
  {
    name: 'selling goods that are not in stock',
    async open() {
      const extra = {
        category_id: 1,
        brand_id: 101,
        brand_name: '某牌',
        title: '调货链条包',
        images: ['https://cdn/1.jpg'],
      };
      await renderScreen('NoWearhouseOpenOrder', { extra });
      await fill('成交价', '19.99');
      await chooseCustomer();
      await chooseChannel();
    },
    taps: ['确定开单'],
    edit: () => fill('成交价', '500'),
    endpoint: api.inboundWithOpenOrder,
    count,
    change: { orders: 1, soldFen: 1999, toCustomer: 1, goods: 1 },
    done: () => shownScreen()?.name === 'SaleOrderDetailPage',
  },
  {
    name: 'shipping',
    async open() {
      await openOrder('SendOrderPage', 'toShip');
      await fill('物流单号', 'SF1');
    },
    taps: ['确认发货'],
    edit: () => fill('物流单号', 'SF2'),
    like: { express_no: 'SF3' },
    endpoint: api.salesSendOrder,
    count,
    change: { shipped: 1, myWaybills: 1 },
    done: isCalledBack,
  },
  {
    name: 'cancelling an order',
    open: () => openOrder('SaleOrderDetailPage', 'toShip'),
    taps: ['取消订单', '确定取消'],
    isHarmless: true,
    endpoint: api.closeSaleOrder,
    count,
    change: { sellable: 2 },
    done: '取消成功！',
  },
  {
    name: 'deleting an order',
    open: () => openOrder('SaleOrderDetailPage', 'shipped'),
    taps: ['删除订单', '确认删除'],
    isHarmless: true,
    endpoint: api.salesDelete,
    count,
    change: { orders: -1, shipped: -1, sellable: 3 },
    done: '删除成功！',
  },
  {
    name: 'opening an after-sale on one of three pieces',
    async open() {
      await openOrder('StartAfterSalePage', 'shipped');
      await tap('减少', '减少');
      await fill('退款金额(¥)', '100');
    },
    taps: ['确认售后'],
    edit: () => fill('退款金额(¥)', '200'),
    endpoint: api.refundCreate,
    count,
    change: { afterSales: 1, askedFen: 10_000 },
    done: isCalledBack,
  },
  {
    name: 'receiving returned goods',
    open: () => openAfterSale('awaitsReturn'),
    taps: ['确认收货', addPicture, '确定'],
    like: { receive_image: 'https://cdn/theirs.jpg' },
    endpoint: api.refundReceive,
    count,
    change: { sellable: 1 },
    done: isCalledBack,
  },
  {
    name: 'confirming a refund',
    open: () => openAfterSale('awaitsRefund'),
    taps: ['确认退款', () => fill('退款金额(¥)', refund), addPicture, '确定'],
    edit: async () => {
      refund = '5';
    },
    like: { refund_image: 'https://cdn/theirs.jpg' },
    endpoint: api.refundRefund,
    count,
    change: { refundedFen: 57 },
    done: isCalledBack,
  },
  {
    name: 'cancelling an after-sale whose goods had come back',
    open: () => openAfterSale('awaitsRefund'),
    taps: ['取消售后', '确定'],
    isHarmless: true,
    endpoint: api.refundClose,
    count,
    change: { closedAfterSales: 1, sellable: -1 },
    done: isCalledBack,
  },
  {
    name: 'deleting a closed after-sale',
    open: () => openAfterSale('afterSaleClosed'),
    taps: ['删除', '确认删除'],
    isHarmless: true,
    endpoint: api.refundDelete,
    count,
    change: { afterSales: -1, closedAfterSales: -1 },
    done: '删除成功！',
  },
]);

test('the first shipment is no repeat of an address change whose answer was lost', async () => {
  await openOrder('SaleOrderDetailPage', 'toShip');
  next(api.editSaleAddress, 'lost');
  await tap('修改地址');
  await fill('收货人', '林晚');
  await tap('确定', '我知道了');
  await act(() => goPage('SendOrderPage', { order_no: sale('toShip').order_no, callback }));
  await fill('物流单号', 'SF1');
  await tap('确认发货');
  await waitFor(() => expect(callback).toHaveBeenCalled());
});

test('an order that can not be read is shipped all the same', async () => {
  next(api.saleOrderDetail, 'unreachable');
  await openOrder('SendOrderPage', 'toShip');
  await screen.findByText('重新加载');
  await fill('物流单号', 'SF1');
  await tap('确认发货');
  await waitFor(() => expect(callback).toHaveBeenCalled());
  expect(count().myWaybills).toBe(1);
});

test('while the form still waits for its order, nothing can be sent', async () => {
  next(api.saleOrderDetail, { after: new Promise(() => undefined) });
  await openOrder('SendOrderPage', 'toShip');
  expect(await screen.findByRole('button', { name: '确认发货' })).toBeDisabled();
});
