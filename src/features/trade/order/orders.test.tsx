import { addressesOf } from '@platform/address/records';
import { next } from '@platform/answer';
import { passTime } from '@platform/clock';
import { identOrders } from '@platform/identify/records';
import type { SampleAccount } from '@platform/login';
import { amountIn, balance, escrow, movementsOf } from '@platform/money';
import { currentWorld } from '@platform/server';
import { sendToInspection, takeHomeOf } from '@platform/trade/records';
import type { SampleName } from '@platform/trade/samples';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen, shownScreen } from '@test/render';
import { leaveBeforeAnswer } from '@test/requests';
import { scan } from '@test/scan';
import { testSending } from '@test/sending';
import { type } from '@test/user';
import { act, screen, waitFor } from '@testing-library/react-native';
import { getBrandListAction } from '@/core/api';
import { toThousands } from '@/core/format/price';
import { goBack, goPage } from '@/core/navigation/navigation';
import { submitAuthenticationData } from '@/features/identify/api';
import { answerHost } from '@/host/hostModule';
import {
  orderDetailInside,
  queryLogisticInfo,
  receiveGoodsInside,
  sendOutInside,
  updateCommercialAddress,
} from '../api';
import { openOrder, order, sees, tap } from '../testing';

const stockAlbum = () => playPhotos([{}]);

afterEach(() => void jest.useRealTimers());

testSending([
  {
    name: 'confirming the receipt',
    open: () => openOrder('shipped'),
    taps: ['确认收货', '确认收货'],
    isHarmless: true,
    endpoint: receiveGoodsInside,
    count: () => ({ shares: Math.floor(amountIn(currentWorld(), balance(6)) / takeHomeOf(order('shipped'))) }),
    change: { shares: 1 },
    done: '交易成功',
  },
  {
    name: 'shipping with a waybill',
    async open() {
      stockAlbum();
      await openOrder('soldToShip', 'SendOutPage');
      await tap('京东');
      await type('请输入快递单号', 'JD12345678');
      await tap('上传图片', '相册');
      await screen.findByLabelText('删除凭证1');
    },
    taps: ['确定'],
    edit: () => type('请输入快递单号', '9'),
    like: { express_id: 'JD87654321' },
    endpoint: sendOutInside,
    count: () => ({
      status: order('soldToShip').status,
      mine: Number(order('soldToShip').address.express_id === 'JD12345678'),
    }),
    change: { status: 1, mine: 1 },
    done: () => shownScreen()?.name === 'OrderDetailInsidePage',
  },
  {
    name: 'shipping',
    async open() {
      await openOrder('soldToShip', 'SendOutPage');
      await tap('无单发货');
    },
    taps: ['确定'],
    endpoint: sendOutInside,
    count: () => ({ status: order('soldToShip').status }),
    change: { status: 1 },
    done: () => shownScreen()?.name === 'OrderDetailInsidePage',
  },
]);

test('the tabs count and filter the orders, and a cancelled one leaves its tab', async () => {
  await renderScreen('OrderListInsidePage', { type: 1 });
  await tap('待付款(3)');
  await sees('待平台审核，请联系客服处理');
  expect(screen.queryByText(/待结算/)).toBeNull();
  expect(screen.getAllByText('去付款')).toHaveLength(2);
  await tap('取消订单', '确认取消');
  await sees('待付款(2)');
  expect(order('inReview').status).toBe(5);
});

test.each([
  ['has none', null],
  ['has been opened since', { id: 110 }],
])('who bought before there was a shop sees the own side: it %s', async (_, buy_user_shop) => {
  const data = { order_no: 'MY1', status: 0, final_amount_sum: 100, buy_user_shop, buy_user: { id: 3 } };
  next(orderDetailInside, { code: 0, data });
  await renderScreen('OrderDetailInsidePage', { order_no: 'MY1' }, { as: 'buyer' });
  await sees('需付款');
  await sees('去付款');
});

test('a payment of which the server hears late shows without leaving the order', async () => {
  jest.useFakeTimers();
  await openOrder('unpaid');
  await sees('去付款');
  order('unpaid').status = 1;
  await act(() => jest.advanceTimersByTimeAsync(6000));
  await sees('待发货');
});

test('a buyer without a shop is named to the seller, but leads nowhere', async () => {
  const data = { order_no: 'MY1', status: 1, buy_user_shop: { id: 0, name: '陆思齐' }, buy_user: { id: 5 } };
  next(orderDetailInside, { code: 0, data });
  await renderScreen('OrderDetailInsidePage', { order_no: 'MY1' }, { as: 'peer' });
  expect(await screen.findByRole('button', { name: '陆思齐' })).toBeDisabled();
});

test('what each order offers its buyer and its seller', async () => {
  const offers: [order: SampleName, buyer: string, seller: string][] = [
    ['unpaid', '取消订单 去付款', '取消订单'],
    ['inReview', '取消订单 修改支付凭证', '取消订单'],
    ['toShip', '', '取消订单 去发货'],
    ['toInspect', '', '取消订单 发货鉴定'],
    ['passed', '申诉 验货报告 确认平台发货', '验货报告'],
    ['undecided', '申诉 取消订单 验货报告 继续购买', '验货报告'],
    ['shipped', '申诉 延迟收货 去鉴定 确认收货', '修改物流信息'],
    ['handed', '查看申诉 延迟收货 确认收货', '查看申诉 修改物流信息'],
    ['received', '申诉 去鉴定', ''],
    ['settled', '', ''],
    ['cancelled', '', ''],
    ['rejected', '查看支付失败原因', ''],
  ];
  const names = offers.flatMap(([, buyer, seller]) => `${buyer} ${seller}`.split(' ')).filter(Boolean);
  const button = new RegExp(`^(${names.join('|')})$`);
  const shown = async (name: SampleName, as: SampleAccount) => {
    const { unmount } = await openOrder(name, undefined, { as });
    await sees(order(name).order_no);
    const buttons = screen.queryAllByText(button).map(({ children }) => children.join(''));
    await unmount();
    return buttons.join(' ');
  };
  const found: typeof offers = [];
  for (const [name] of offers) found.push([name, await shown(name, 'owner'), await shown(name, 'peer')]);
  expect(found).toEqual(offers);
});

test('a seller who cancels gives back pieces and money', async () => {
  await openOrder('toShip', undefined, { as: 'peer' });
  await tap('取消订单', '确认取消');
  await sees('订单已关闭');
  expect(order('toShip').goods.available_stock_num).toBe(2);
  expect(amountIn(currentWorld(), escrow(order('toShip').order_no))).toBe(0);
  await sees('¥0');
  await tap('已售后');
  await sees('卖家取消订单');
});

test('an address that the buyer changes while the seller is in the chat is the one to ship to, and the form stays', async () => {
  await openOrder('soldToShip', 'SendOutPage');
  await type('请输入快递单号', 'SF12345678');
  await tap('联系买家');
  Object.assign(order('soldToShip').address, { detail: '安福路 201 号', receiver: 'Christopher Montgomery' });
  await tap('返回');
  await sees(/安福路 201 号/);
  expect(await screen.findByText('Christopher Montgomery')).not.toHaveProp('numberOfLines');
  expect(screen.getByPlaceholderText('请输入快递单号')).toHaveProp('value', 'SF12345678');
});

test('a seller who has refunded a part reads what has reached the balance', async () => {
  const { order_no } = order('settled');
  const income = movementsOf(currentWorld(), balance(6)).find((one) => one.order_no === order_no);
  await openOrder('settled', undefined, { as: 'peer' });
  await sees(`¥${toThousands(Number(income?.amount) / 100)}`);
});

test('an appeal needs a reason, and holds back the shipping by the platform', async () => {
  sendToInspection(currentWorld(), order('toInspect'));
  passTime();
  await openOrder('toInspect');
  await sees('确认平台发货');
  await tap('申诉', '提交申诉');
  await sees('请填写申诉原因');
  await type('请输入申诉原因', '五金有划痕');
  await tap('提交申诉', '查看申诉');
  await sees('五金有划痕');
  expect(screen.queryByText('确认平台发货')).toBeNull();
  passTime(60);
  expect(order('toInspect').status).toBe(5);
});

test.each([
  ['OrderDetailInsidePage', { code: 0, data: { data: [] } }, '该品牌暂不支持图片鉴定'],
  ['OrderListInsidePage', { code: 0, data: { data: [] } }, '该品牌暂不支持图片鉴定'],
  ['OrderDetailInsidePage', { code: 50000, message: '品牌查询繁忙' }, '品牌查询繁忙'],
] as const)('on %s no receipt is asked for the sake of photos that nobody judges', async (name, brands, told) => {
  const { order_no } = order('shipped');
  await renderScreen(name, { order_no, type: 1 });
  if (name === 'OrderListInsidePage') await tap(/^待收货\(/);
  next(getBrandListAction, brands);
  await tap('去鉴定');
  await sees(told);
  expect(screen.queryByText('确认收货并鉴定')).toBeNull();
});

test('who leaves while the brand is looked up is not asked for the receipt on the return', async () => {
  await openOrder('shipped');
  await sees('去鉴定');
  await leaveBeforeAnswer(getBrandListAction, '去鉴定', 'DegreeListView');
  await act(async () => goBack());
  await sees('去鉴定');
  expect(screen.queryByText('确认收货并鉴定')).toBeNull();
});

test('a receipt without an answer is not asked for again before the authentication', async () => {
  next(receiveGoodsInside, 'lost');
  await openOrder('shipped');
  await tap('去鉴定', '确认收货并鉴定', '我知道了');
  await sees('交易成功');
  await tap('去鉴定');
  await waitFor(() => expect(shownScreen()?.params).toMatchObject({ order_sn: order('shipped').order_no }));
});

test('the receipt leads into the authentication by photos, which the order pays once, and the seller sees its verdict', async () => {
  const { order_no, goods } = order('shipped');
  const { brands } = currentWorld();
  // A full page of others comes before the brand of the goods.
  brands.unshift(...brands.flatMap((brand) => ({ ...brand, id: brand.id + 1000, category_ids: [goods.category_id] })));
  await openOrder('shipped');
  await tap('去鉴定', '确认收货并鉴定');
  await waitFor(() => expect(shownScreen()?.params).toMatchObject({ order_sn: order_no }));

  const photos = {
    appraisal_classify_id: 108157,
    service_id: 1,
    photos: '[]',
    other_pic: goods.front_pic,
    trade_no: order_no,
  } as const;
  const send = (form_token: string) => submitAuthenticationData({ ...photos, form_token });
  await act(async () => {
    await send('first');
    await send('first');
    await expect(send('second')).rejects.toMatch('该订单已发起图片鉴定');
  });
  expect(identOrders(currentWorld())).toMatchObject([{ state: 'paid', paid_amount: 0 }]);

  passTime(60);
  await screen.unmount();
  await openOrder('shipped', undefined, { as: 'peer' });
  await tap('鉴定信息');
  await sees('符合品牌工艺');
  expect(shownScreen()?.name).toBe('IdentificationFinalResultViewNew');
});

test('the buyer changes the address before the parcel goes, and the seller cannot', async () => {
  const other = addressesOf(currentWorld(), 1).find(({ address }) => address !== order('toShip').address.detail);
  await openOrder('toShip');
  await tap('修改', '确定修改', new RegExp(other?.address ?? 'no second address'));
  await waitFor(() => expect(order('toShip').address.detail).toBe(other?.address));
  await screen.unmount();
  await openOrder('toShip', undefined, { as: 'peer' });
  await sees(new RegExp(other?.address ?? 'no second address'));
  expect(screen.queryByText('修改')).toBeNull();
});

test('another address asks first while an earlier change may still be booked', async () => {
  const [first, second] = addressesOf(currentWorld(), 1);
  next(updateCommercialAddress, 'lost');
  await openOrder('toShip');
  await tap('修改', '确定修改', new RegExp(first?.address ?? 'no address'), '我知道了');
  await tap('修改', '确定修改', new RegExp(second?.address ?? 'no second address'));
  await sees(/提交可能已生效/);
});

test('an order whose amount was changed refuses the balance', async () => {
  order('repriced').unit_price = 10_000;
  await renderScreen('OrderDetailInsidePage', { order_no: order('repriced').order_no, isPay: true });
  await sees(/余额：/);
  await tap('确认付款');
  await sees('订单金额已修改，无法使用余额支付，请使用其他支付方式！');
});

test('the order and the form that ships to the testing centre name the same place', async () => {
  await openOrder('toInspect', undefined, { as: 'peer' });
  await sees(/江汉路 1785 号/);
  await tap('发货鉴定');
  await sees('寄往');
  await sees(/江汉路 1785 号/);
});

test('inspected goods are shipped with courier, number, proof and code', async () => {
  stockAlbum();
  await openOrder('inspected', 'SendOutPage', { as: 'peer' });
  const refuses = async (text: string) => {
    await tap('确定');
    await sees(text);
  };
  await tap('其它');
  await type('请输入快递公司名称', '中通');
  await refuses('请选择快递公司！');
  await tap('中通快递');
  await type('请输入快递单号', '1234567');
  await refuses('请输入正确的快递单号！');
  await type('请输入快递单号', '8');
  await refuses('请添加凭证！');
  await tap('上传图片', '相册');
  await screen.findByLabelText('删除凭证1');
  await refuses('请输入溯源码或鉴定编码!');
  await type('请输入溯源码', '0123456789');
  await tap('确定');
  await sees(/快递员已揽收/);
  expect(order('inspected')).toMatchObject({
    serial_string: '0123456789',
    address: { company_code: 'zhongtong', express_id: '12345678', delivery_img: expect.stringContaining('/oss/') },
  });
  await tap('验货报告');
  await sees('0123456789');
  expect(shownScreen()?.name).toBe('IdenReport');
});

test('a seller who ships reads what the given authentication costs', async () => {
  await openOrder('shipped', 'SendOutPage', { as: 'peer' });
  await sees('-¥19.90');
});

test('photos of a parcel are left only after a question', async () => {
  stockAlbum();
  await openOrder('soldToShip', 'SendOutPage');
  await tap('上传图片', '相册');
  await screen.findByLabelText('删除凭证1');
  await tap('返回', '继续填写');
  expect(shownScreen()?.name).toBe('SendOutPage');
});

test('a proof is photographed only with the right to the camera', async () => {
  answerHost('RNPermissions', 'check', async () => 'denied');
  await openOrder('inspected', 'SendOutPage', { as: 'peer' });
  await tap('上传图片', '拍照');
  await sees(/申请使用系统的相机权限/);
});

test('the trace is asked again with every load of the order', async () => {
  await openOrder('shipped');
  await sees(/快递|包裹|快件/);
  await act(async () => goPage('SelectProofPage', { proof: '' }));
  next(queryLogisticInfo, { code: 0, data: { data: [{ time: '2026-01-01 10:00:00', context: '已放入丰巢柜' }] } });
  await act(async () => goBack());
  await sees('已放入丰巢柜');
});

test('a parcel under way is not said to wait for the courier before they have answered', async () => {
  const late = Promise.withResolvers<void>();
  next(queryLogisticInfo, { after: late.promise });
  await openOrder('shipped');
  await sees('订单信息');
  expect(screen.queryByText(/等待揽收/)).toBeNull();
  late.resolve();
  await sees(/快递|包裹|快件/);
});

test('a parcel of which the courier tells nothing is said to wait for them', async () => {
  next(queryLogisticInfo, { code: 50000, message: '快递查询繁忙' });
  await openOrder('shipped');
  await sees(/等待揽收/);
});

test('goods that went without a waybill get one only with a courier', async () => {
  await openOrder('handed', 'UpdateExpressPage', { as: 'peer' });
  await tap('扫描快递单号');
  await scan('JDVB12345678901-1-1-');
  await tap('确定');
  await sees('请选择快递公司！');
  await tap('京东', '确定');
  await waitFor(() =>
    expect(order('handed').address).toMatchObject({ company_code: 'jd', express_id: 'JDVB12345678901' }),
  );
});
