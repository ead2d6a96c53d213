import { refundsOf } from '@platform/sales/records';
import { currentWorld } from '@platform/server';
import { renderScreen, shownScreen } from '@test/render';
import { screen, waitFor } from '@testing-library/react-native';
import { refundCreate } from '../api';
import { addPicture, fill, sale, sales, tap, watchRequests } from '../testing';

const sees = (text: string | RegExp) => screen.findByText(text);

test('from the list to the refund: the goods are in stock again and finance sees the money', async () => {
  const order = sale('shipped');
  order.order_reality_price = 1999;
  const sent = watchRequests(refundCreate);
  await renderScreen('AfterSalesOrderListPage');
  await tap('发起售后', new RegExp(order.order_no));
  await fill('收款人', '不该发送');
  await tap('自行确认退款', '确认售后');
  await waitFor(() => expect(shownScreen()?.name).toBe('AfterSalesOrderListPage'));
  expect(sent).toEqual([
    {
      order_no: order.order_no,
      refund_num: 3,
      refund_money: 1999,
      order_type: 1,
      refund_status: 0,
      order_way: 1,
      remark: '',
    },
  ]);

  await tap(new RegExp(order.afterSales[0]?.order_no ?? '?'));
  await sees('售后信息');
  await tap('确认收货', '确定');
  await sees('请选择收货图片');
  await addPicture();
  await tap('确定');
  await sees('售后图片');
  expect(order.goods.available_stock_num).toBe(3);
  await tap('确认退款', '确定');
  await sees('请输入退款金额');
  await fill('退款金额(¥)', '0');
  await addPicture();
  await tap('确定');
  await fill('退款金额(¥)', '19.99');
  await tap('确定');
  await sees('已退款');
  expect(refundsOf(currentWorld(), 101)[0]?.afterSale.paid?.amount).toBe(1999);
});

test('who takes back some of the pieces is asked to refund those only', async () => {
  const order = sale('shipped');
  order.order_reality_price = 3000_00;
  const amount = async () => (await screen.findByLabelText('退款金额(¥)')).props.value;
  await renderScreen('StartAfterSalePage', { order_no: order.order_no });
  expect(await amount()).toBe('3000');
  await tap('减少');
  expect(await amount()).toBe('2000');
  await tap('确认售后');
  await waitFor(() => expect(order.afterSales).toMatchObject([{ goods_num: 2, refund_money: 2000_00 }]));
  await renderScreen('StartAfterSalePage', { order_no: order.order_no });
  expect(await amount()).toBe('1000');
});

test('a proposed refund is never more than was paid, and gives way to a typed one for good', async () => {
  const order = sale('shipped');
  order.order_reality_price = 200_00;
  const amount = () => screen.getByLabelText('退款金额(¥)').props.value;
  await renderScreen('StartAfterSalePage', { order_no: order.order_no });
  await tap('减少');
  expect(amount()).toBe('133.33');
  await tap('减少');
  expect(amount()).toBe('66.66');
  for (const typed of ['80', '0']) {
    await fill('退款金额(¥)', typed);
    await tap('增加', '减少');
    expect(amount()).toBe(typed);
  }
  await tap('确认售后');
  await waitFor(() => expect(order.afterSales).toMatchObject([{ goods_num: 1, refund_money: 0 }]));
});

test('a refund of an order that was never shipped gives its pieces back and closes it', async () => {
  const order = sale('toShip');
  await renderScreen('StartAfterSalePage', { order_no: order.order_no });
  await fill('退款金额(¥)', '99999999');
  await tap('已退款', '确认售后');
  await sees(/退款金额不能超过/);
  await fill('退款金额(¥)', '1');
  await tap('确认售后');
  await waitFor(() => expect(order).toMatchObject({ order_status: 4, goods: { available_stock_num: 2 } }));
});

test('an order whose pieces are all in after-sales takes no further one', async () => {
  await renderScreen('StartAfterSalePage', { order_no: sale('awaitsReturn').order_no });
  await tap('确认售后');
  await sees('可售后数量为0');
});

test("the refund sheet keeps one customer's amount and voucher from the next", async () => {
  await renderScreen('AfterSalesOrderListPage', { defaultTabIndex: 2 });
  await sees('售后退款单处理中');
  await tap('确认退款');
  await fill('退款金额(¥)', '88');
  await addPicture();
  await tap('取消');
  await fill('单号、商品名、客户名', sale('heldByAfterSale').order_no);
  await tap('搜索');
  await waitFor(() => expect(screen.getAllByText(/^售后订单号/)).toHaveLength(1));
  await waitFor(() => expect(screen.queryByText('退款凭证*')).toBeNull());
  await tap('确认退款');
  expect((await screen.findByLabelText('退款金额(¥)')).props.value).toBe('');
  expect(screen.queryByLabelText('图片1')).toBeNull();
});

test('deleting a finished after-sale leaves the detail of its order too, which is gone', async () => {
  const order = sale('refunded');
  await renderScreen('SaleOrderDetailPage', { order_no: order.order_no });
  await tap('售后完成', '删除');
  await sees('删除后订单也会一并删除，若需查看销售额请重新开单？');
  await tap('确认删除');
  await sees('删除成功！');
  expect(sales()).not.toContain(order);
  expect(screen.queryByText(/^(订单详情|售后单详情)$/)).toBeNull();
});
