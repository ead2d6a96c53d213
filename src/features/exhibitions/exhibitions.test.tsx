import { next } from '@platform/answer';
import { exhibitionOrders, invites, partners, sampleOrder } from '@platform/exhibitions/records';
import { pictureUrl } from '@platform/pictures';
import { currentWorld } from '@platform/server';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, screen, waitFor } from '@testing-library/react-native';
import { sumBy } from 'es-toolkit/math/sumBy';
import { SessionStore } from '@/core/account/session';
import { openCustomUrl } from '@/core/links';
import { frontPage } from '@/core/navigation/navigation';
import { refusalText } from '@/core/request/outcome';
import { resetTapClock } from '@/core/tap';
import { answerHost } from '@/host/hostModule';
import {
  deleteExhibitionPartners,
  editExhibitionPartner,
  exhibitionOrderAddAttendee,
  exhibitionRecommandPeopleList,
  exhibitionUpdateAttendee,
  getExhibitionFaceRecognizeResult,
  getExhibitionPartnerDetail,
  getExhibitionPayInfo,
  getExpositionDetail,
  meetingOrderCommit,
  meetingPayOrder,
} from './api';
import { registerFace } from './attendees/registerFace';
import { exhTypes } from './types';

const orders = () => exhibitionOrders(currentWorld());
const paid = () => ({ paid: orders().filter(({ payment_at }) => payment_at).length });
const count = () => ({ ...paid(), orders: orders().length });
const ordered = () => ({ orders: orders().length, fen: sumBy(orders(), (order) => order.amount) });
const isOn = (name: string) => () => shownScreen()?.name === name;
const reaches = (name: string) => waitFor(() => expect(shownScreen()?.name).toBe(name));

async function tap(...names: (string | RegExp)[]) {
  for (const name of names) {
    resetTapClock();
    await press(name);
  }
}

function closeUnpaid() {
  sampleOrder(currentWorld(), 'unpaid').closure_type = 2;
}

/** The wallet pays whatever it is handed. */
const payInAlipay = () =>
  answerHost('RNAlipayManager', 'payWithOrderStr', async (order: string, done) => {
    const bill = new URLSearchParams(order);
    await fetch(`http://localhost:8790/wallet/${bill.get('out_trade_no')}?sign=${bill.get('sign')}`, {
      method: 'POST',
    });
    done({ resultStatus: '9000' });
  });

async function checkOut(sku: RegExp) {
  await renderScreen('ExpositionDetailView', { id: 1 });
  closeUnpaid();
  await tap('立即购买', sku, '确定');
  await reaches('ExhibitionPayView');
}

async function chooseAttendee() {
  await tap('已选 0/1', '林小满', '确定');
  await screen.findByText('已选 1/1');
}

const skus = [{ id: 10, spec_name: '规格', spec_value: '通票', price: 19_900, sku_count: 9, selectedcount: 2 }];

testSending([
  {
    name: 'adding an attendee to an order',
    async open() {
      const orderNum = sampleOrder(currentWorld(), 'tickets').order_num;
      await renderScreen('ExhibitionAddUserListView', { orderNum });
      sampleOrder(currentWorld(), 'tickets').places.splice(2);
      await tap('沈若琳');
    },
    taps: ['确定'],
    edit: () => tap('林小满'),
    endpoint: exhibitionOrderAddAttendee,
    count() {
      const { places } = sampleOrder(currentWorld(), 'tickets');
      return { places: places.length, hers: places.filter(({ partner_id }) => partner_id === 3).length };
    },
    change: { places: 1, hers: 1 },
    done: () => shownScreen()?.name !== 'ExhibitionAddUserListView',
  },
  {
    name: 'buying a ticket',
    async open() {
      payInAlipay();
      await checkOut(/^三日通票/);
      await chooseAttendee();
      await tap('支付宝支付');
    },
    taps: ['确认支付'],
    isCheckout: true,
    paid: () => paid().paid,
    endpoint: meetingOrderCommit,
    count: ordered,
    change: { orders: 1, fen: 19_900 },
    done: isOn('PayStatusPage'),
  },
  {
    name: 'buying on the simple pay page',
    async open() {
      payInAlipay();
      await renderScreen('PayPage', { title: '门票', skus });
      closeUnpaid();
      await tap('支付宝支付');
    },
    taps: ['确认支付'],
    isCheckout: true,
    paid: () => paid().paid,
    endpoint: meetingOrderCommit,
    count: ordered,
    change: { orders: 1, fen: 39_800 },
    done: isOn('PayStatusPage'),
  },
  {
    name: 'paying a waiting order',
    async open() {
      payInAlipay();
      await renderScreen('OrderListPage');
    },
    taps: ['去支付', () => tap('支付宝支付'), '确认支付'],
    isCheckout: true,
    endpoint: meetingPayOrder,
    count: paid,
    change: { paid: 1 },
    done: '添加入住人',
  },
]);

test('without a price nothing is ordered; a free ticket whose answer is lost is not ordered again', async () => {
  next(getExhibitionPayInfo, { code: 50000, message: '稍后再试' });
  await checkOut(/^论坛旁听票/);
  const before = count();
  await screen.findByText('重新加载');
  await tap('确认支付');
  await screen.findByText('已选 0/1');
  expect(count()).toEqual(before);
  await chooseAttendee();
  next(meetingOrderCommit, 'lost');
  await tap('确认支付', '查看订单');
  await reaches('OrderListPage');
  expect(count()).toEqual({ orders: before.orders + 1, paid: before.paid + 1 });
});

test('a cancelled payment leads to the waiting order', async () => {
  await checkOut(/^三日通票/);
  await tap('确认支付');
  await screen.findByText('请至少添加一位参会人');
  await chooseAttendee();
  await tap('确认支付', '取消支付', '查看订单');
  expect(await screen.findByText(/^剩余 /)).toBeOnTheScreen();
});

test('a free ticket that costs something by now is not ordered before its buyer has seen the price', async () => {
  await checkOut(/^论坛旁听票/);
  await chooseAttendee();
  const before = count();
  next(getExhibitionPayInfo, { code: 0, data: { attendee: 1, price: 9900 } });
  await tap('确认支付');
  await screen.findByText('订单金额有变化，请核对后再支付');
  expect(screen.getByText(/￥99$/)).toBeOnTheScreen();
  expect(count()).toEqual(before);
});

test('a pass without attendees is not ordered before it is known who may be named as its referrer', async () => {
  const late = Promise.withResolvers<void>();
  next(getExhibitionPayInfo, { code: 0, data: { attendee: 0, price: 19_900 } });
  next(exhibitionRecommandPeopleList, { after: late.promise });
  const chosen = skus.map((sku) => ({ ...sku, selected: true }));
  await renderScreen('ExhibitionPayView', { id: 1, type: exhTypes.ticketPass, skus: chosen });
  closeUnpaid();
  const before = count();
  await screen.findByText(/^合计.*199/);
  await tap('确认支付');
  await screen.findByText('正在获取推荐人，请稍后再试');
  await act(async () => late.resolve());
  await screen.findByText('微信支付');
  await tap('确认支付');
  await screen.findByText('请选择推荐人');
  expect(count()).toEqual(before);
});

test('from a payment that is still under way the way back leads to the orders', async () => {
  answerHost('RNAlipayManager', 'payWithOrderStr', (_: string, done) => done({ resultStatus: '8000' }));
  await checkOut(/^三日通票/);
  await chooseAttendee();
  await tap('支付宝支付', '确认支付');
  await screen.findByText('查看订单');
  await tap('返回');
  await reaches('OrderListPage');
});

test('a ticket that was chosen while the goods were loaded again stays chosen', async () => {
  await checkOut(/^三日通票/);
  const late = Promise.withResolvers<void>();
  next(getExpositionDetail, { after: late.promise });
  await tap('返回', '立即购买', /^贵宾票/);
  await act(async () => late.resolve());
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  expect(screen.getByRole('radio', { name: /^贵宾票/ })).toBeChecked();
});

test('an attendee who was deleted in the list is chosen no longer', async () => {
  await checkOut(/^三日通票/);
  await chooseAttendee();
  for (const order of orders()) order.places = [];
  await tap('已选 1/1');
  await screen.findByText('沈若琳');
  await act(() => deleteExhibitionPartners({ id: 2 }));
  await tap('返回');
  expect(await screen.findByText('已选 0/1')).toBeOnTheScreen();
});

test.each([
  ['owner', '商品库存发生变化，请重新下单'],
  ['staff', '当前账号未被邀请参加展会'],
] as const)('a booth that is sold is not sold again to the %s', async (as, told) => {
  await renderScreen('ExpositionHomeView', undefined, { as });
  closeUnpaid();
  const location = { name: '沈', shop_name: '云栖', phone: '13800000001', wx_code: 'a' };
  const booth = { goods_id: 2, sku_id: 20, count: 1, location_id: 2, location, pay_type: 1, referrer_id: 0 };
  let outcome = '';
  await waitFor(async () => {
    outcome = refusalText(await meetingOrderCommit(booth).catch((refusal: unknown) => refusal));
  });
  expect(outcome).toBe(told);
});

test('the person on a place is replaced by the one chosen, also after a visit to the form', async () => {
  await renderScreen('OrderDetailPage', { order_num: sampleOrder(currentWorld(), 'booth').order_num });
  await tap('更换', '沈若琳', '编辑');
  await screen.findByText('编辑用户');
  await tap('返回');
  await reaches('ExhibitionAddUserListView');
  await tap('确定');
  await reaches('OrderDetailPage');
  expect(sampleOrder(currentWorld(), 'booth').places).toMatchObject([{ partner_id: 3 }]);
});

test('an attendee who was taken out leaves the ticket to the new one, also after a visit to the form', async () => {
  await checkOut(/^三日通票/);
  await chooseAttendee();
  await tap('已选 1/1', '林小满', '沈若琳', '新增用户');
  await reaches('ExhibitionAddUserView');
  await tap('返回');
  await reaches('ExhibitionAddUserListView');
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  await tap('确定');
  await screen.findByText('已选 1/1');
  await screen.findByText('沈若琳');
});

test('an attendee is saved only when the face was taken', async () => {
  const wechatName = () => partners(currentWorld())[0]?.wx_num;
  await renderScreen('ExhibitionAddUserView', { id: 1 });
  await type('请输入微信号', 'x');
  next(getExhibitionFaceRecognizeResult, { code: 0, data: { code: -8 } }, { code: 0, data: { code: 0 } });
  await tap('提交');
  expect(await screen.findByText('该人脸已注册')).toBeOnTheScreen();
  expect(wechatName()).toBe('yunqi_1');
  await tap('提交');
  await waitFor(() => expect(wechatName()).toBe('yunqi_1x'));
});

const guest = {
  name: '林小满',
  photo: pictureUrl('woman/9.jpg'),
  phone: '13800000002',
  id_card: '330102199003070002',
  province: '浙江省',
  city: '杭州市',
  area: '上城区',
  wx_num: 'lin',
};

test('a face without a result counts as taken after 20 seconds, and is not asked about again', async () => {
  await renderScreen('ExhibitionAddUserListView');
  await screen.findByText('林小满');
  const waiting = { code: 0, data: { code: false as const } };
  next(getExhibitionFaceRecognizeResult, ...Array.from({ length: 20 }, () => waiting));
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  try {
    const ended = jest.fn();
    registerFace(guest, new AbortController().signal).then(ended);
    const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
    await pass(19_000);
    expect(ended).not.toHaveBeenCalled();
    await pass(3000);
    expect(ended.mock.calls).toEqual([[true]]);
    expect(jest.getTimerCount()).toBe(0);
  } finally {
    jest.useRealTimers();
  }
});

test('who is invited by phone completes the attendee that the buyer entered, and no other', async () => {
  invites(currentWorld()).push({ id: 4, invite_type: 1, invitee_phone: guest.phone, attendee_id: 2 });
  await renderScreen('ExhibitionAddUserView', { invite_id: 4 }, { as: 'staff' });
  await type('请输入微信号', 'x');
  next(getExhibitionFaceRecognizeResult, { code: 0, data: { code: 0 } });
  await tap('提交');
  await waitFor(() => expect(partners(currentWorld())[1]?.wx_num).toBe('yunqi_2x'));
  await act(() => expect(getExhibitionPartnerDetail({ id: 1 })).rejects.toBeDefined());
});

test("a place that was given to the user's phone can be taken, no other of that order", async () => {
  const { order_num, places } = sampleOrder(currentWorld(), 'tickets');
  const [given, empty] = places.filter(({ partner_id }) => !partner_id);
  Object.assign(given ?? {}, { phone: guest.phone });
  await renderScreen('MineExhibitionListView', undefined, { as: 'staff' });
  await tap('录入人脸');
  await screen.findByDisplayValue(guest.phone);
  await act(async () => {
    const attendee_id = (await editExhibitionPartner(guest))?.data?.id ?? 0;
    const take = (id = 0) => exhibitionUpdateAttendee({ id, order_num, attendee_id });
    await expect(take(empty?.id)).rejects.toBeDefined();
    await take(given?.id);
    expect(given?.partner_id).toBe(attendee_id);
  });
});

test.each([
  ['booth', 2, ['A03'], { amount: 680_000, location_id: 3, referrer_id: 2, places: [{ partner_id: 2 }] }],
  ['room', 4, [], { amount: 42_800, places: [] }],
])('a %s is ordered with a contact, and paid', async (kind, id, booths, order) => {
  payInAlipay();
  const contact = { name: '沈', shop_name: '云栖', phone: '1380000000', wx_code: guest.photo };
  await renderScreen('ExpositionDetailView', { id });
  await SessionStore.saveExhibitionInfo(contact);
  const [night = ''] = sampleOrder(currentWorld(), 'unpaid').dates;
  closeUnpaid();
  await tap('立即购买', booths[0] ?? night, '确定');
  await screen.findByDisplayValue('云栖');
  await tap('支付宝支付', '确认支付');
  await screen.findByText('请输入正确的手机号');
  await type('联系人手机号', '1');
  if (kind === 'booth') await tap('已选 0/2', '林小满', '确定', /推荐人/, '华南区 苏晴');
  await tap('确认支付');
  await reaches('PayStatusPage');
  expect(orders()[0]).toMatchObject({ ...order, contact: { phone: '13800000001' }, payment_at: expect.any(String) });
});

async function enterGuest() {
  playPhotos([{}]);
  await type('请输入真实姓名', guest.name);
  await type('请输入身份证号', '11010519491231002X');
  await type('请输入微信号', guest.wx_num);
  await tap(/所在地区/, /^确[定认]$/, '上传人脸照片', '相册');
  await waitFor(() => expect(screen.getByRole('button', { name: '提交' })).toBeEnabled());
  next(getExhibitionFaceRecognizeResult, { code: 0, data: { code: 0 } });
  await tap('提交');
  await waitFor(() => expect(partners(currentWorld())).toHaveLength(5));
}

test('an open invitation is answered under the login phone and takes the free place', async () => {
  await renderScreen('Tabbar', undefined, { as: 'staff' });
  await act(() => openCustomUrl(frontPage(), 'tosvi://ExhibitionAddUserView?invite_id=3'));
  expect((await screen.findByDisplayValue(guest.phone)).props.editable).toBe(false);
  await enterGuest();
  expect(partners(currentWorld())[4]).toMatchObject({ user_id: 2, phone: guest.phone });
  expect(sampleOrder(currentWorld(), 'tickets').places[3]?.partner_id).toBe(5);
});

test('who is entered for a place replaces no other person, whatever a link names', async () => {
  const { order_num, places } = sampleOrder(currentWorld(), 'tickets');
  await renderScreen('Tabbar');
  const link = `tosvi://ExhibitionAddUserView?id=2&orderNum=${order_num}&recordID=${places[3]?.id}`;
  await act(() => openCustomUrl(frontPage(), link));
  await screen.findByDisplayValue('13800000001');
  await enterGuest();
  await waitFor(() => expect(places[3]?.partner_id).toBe(5));
  expect(partners(currentWorld())[1]?.wx_num).toBe('yunqi_2');
});

const placeOf = (orderNum: string) => `ExhibitionAddUserView?id=0&cantEditPhone=false&orderNum=${orderNum}&recordID=1`;

test.each([
  ['the form', () => 'ExhibitionAddUserView?invite_id=3', '参会人信息'],
  ["the form of an order's place", () => placeOf(sampleOrder(currentWorld(), 'tickets').order_num), '新增用户'],
  ['a refusal, if it is odd', () => 'ExhibitionAddUserView?invite_id=x&id', '邀请已失效'],
  ['the exhibition', () => 'ExpositionHomeView?invite_id=3&tab=9', '展会'],
])('an invitation link leads a guest, who is no member, to %s', async (_, link, text) => {
  await renderScreen('Tabbar', undefined, { as: 'buyer' });
  const address = link();
  await act(() => openCustomUrl(frontPage(), `tosvi://${address}`));
  expect((await screen.findAllByText(text)).length).toBeGreaterThan(0);
  expect(shownScreen()?.name).toBe(address.split('?')[0]);
});

test('a lost change of an attendee is called unknown, and may be sent again unasked', async () => {
  await renderScreen('ExhibitionAddUserView', { id: 1 });
  const taken = { code: 0, data: { code: 0 } };
  next(getExhibitionFaceRecognizeResult, taken, taken);
  next(editExhibitionPartner, 'unreachable');
  await type('请输入微信号', 'x');
  await tap('提交', '我知道了', '提交');
  await waitFor(() => expect(partners(currentWorld())[0]?.wx_num).toBe('yunqi_1x'));
});
