import { next } from '@platform/answer';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { freeForms, isReading } from '@/core/media/reading';
import { goBack, goPage } from '@/core/navigation/navigation';
import { getMyAddressList } from '@/features/address/api';
import { answerHost } from '@/host/hostModule';
import { askUser } from '@/ui/dialog/askUser';
import { leaveForms } from '@/ui/form/useLeaveQuestion';
import { playPhotos } from './phone/imagePicker';
import { all, type Name, open, type Place, type Step, settle, take } from './quick';

/** A form, its fields for photos and videos, the button that sends it, and the steps that lead to it. */
const forms: [place: Place, fields: Name[], button: Name, before?: Step[]][] = [
  ['PublishPost', ['添加图片'], '发布'],
  ['PublishPost', ['添加图片'], '发布', ['投票']],
  ['CommunityDetail', ['添加图片'], '发布', ['说点什么...']],
  ['HomeGuidePage', ['上传店铺logo'], '提交'],
  ['OpenOrderPage', ['添加图片'], '确定开单'],
  ['NoWearhouseOpenOrder', ['添加图片'], '确定开单'],
  ['CreateStockOrderView', ['上传图片'], '确认开单'],
  ['SendOrderPage', ['添加图片'], '确认发货'],
  ['AfterSalesDetailPage', ['添加图片'], /^确/, ['确认收货']],
  ['BuildInQuitePage', ['添加图片'], '确定提交', [/^退货原因 /, '鉴定不通过', '已退款']],
  ['InQuitDetailPage', ['添加图片'], '确认提交', ['确认退款']],
  ['ConsignMoneyPage', ['添加图片'], '确定提交'],
  ['QuitMoneyListPage', ['添加图片'], /^确/, ['确认退款']],
  ['RecycleTransferList', ['添加图片'], '确定', ['去转账']],
  ['SalesGoodsInDetail', ['上传凭证'], '确认签收'],
  ['SalesReturnDetail:toShip', ['上传凭证'], '确认发货'],
  ['PutInGoods', ['上传图片', '拍照识款，自动填写'], '仅入库'],
  ['Inbound:edit', ['添加商品图片'], /^保存|^确/],
  ['Inbound', ['添加内码图', '添加细节图', '添加备注图'], '仅入库'],
  ['ErpGoodsDetail:traced', ['挂牌照片'], '开始鉴定', [/去挂牌/]],
  ['QOSendCommercialView', ['正面图', '其他补充'], '确认发货'],
  ['SendOutPage', ['上传图片'], '确定'],
  ['CompanyPayView', ['上传凭证'], '提交凭证'],
  ['CtcFindPublish', ['添加图片'], '确认发布'],
  ['CtcQuote', ['添加图片'], '提交报价'],
  ['LiveApplyPage', ['更换封面', '上传海报'], '提交申请'],
  ['AppointmentMaintenance', ['添加图片'], '预约上门取件'],
  ['ConservationCreateOrder', ['上传商品图片'], '去下单'],
  ['ExhibitionPayView:booth', ['上传微信二维码'], '确认支付'],
  ['ExhibitionAddUserView', ['上传人脸照片'], '提交'],
  ['EditShopRealityPage', ['上传图片', '上传视频'], '完成'],
  ['ShopEditPage', ['头像', '微信二维码', '上传图片', '上传视频'], '保存'],
  ['ShopInfoSettingPage', ['微信二维码', '上传封面'], '保存'],
  ['SetShop', ['上传图片'], '保存'],
  ['EmpAddPage', ['员工头像'], '保存'],
  ['StudentIdentityPage', ['上传证书'], '提交审核'],
  ['StudentNewIdentityPage', ['上传证书'], '提交审核'],
  ['NoteEditPage', ['插入图片', '插入视频'], '保存'],
];

type Element = ReturnType<typeof all>[number];

const around = (element: Element | null): Element[] => (element ? [element, ...around(element.parent)] : []);
const windowOf = (element: Element) => around(element).find(({ type }) => type === 'Modal');

/** Whether a spinner lies over the button in the same window: it would take the tap, which a test's press can't feel. */
function isCovered(button: Element) {
  const layers = around(button);
  return screen.queryAllByLabelText('加载中').some(({ parent }) => {
    // That of an album lies in a frame, as it can be tapped.
    const layer = parent?.props.accessible === false ? parent.parent : parent;
    return layer && layers.includes(layer) && windowOf(layer) === windowOf(button);
  });
}

/** What a finger on the button brings to the screen, apart from the word that something is still going up. */
async function touch(name: Name) {
  const read = () => (screen.toJSON()?.children ?? []).map(String).filter((line) => !line.includes('上传中'));
  const before = read();
  const button = all(name).at(-1);
  if (!button) throw new Error(`There is no button ${name}.`);
  if (!isCovered(button)) await take([name]);
  return read().filter((line) => !before.includes(line));
}

/** The phone closes its album first, then reads what was chosen, and then sends it up: each step ends as a test says. */
const reading: ((chosen: object[]) => void)[] = [];
const underWay: ((isStored: boolean) => void)[] = [];

beforeEach(() => {
  freeForms();
  reading.length = underWay.length = 0;
  playPhotos(() => new Promise((resolve) => reading.push(resolve)));
  answerHost('AliyunOSS', 'upload', () => new Promise((resolve) => underWay.push(resolve)));
});

async function choose(field: Name) {
  await take([field]);
  if (reading.length === 0) await take([/相册/]);
  expect(reading).toHaveLength(1);
}

async function endReading() {
  reading.pop()?.([{}]);
  await settle();
}

async function endUpload(isStored: boolean) {
  underWay.pop()?.(isStored);
  await settle();
}

/** Neither the proofs of a student nor the sheets of a page ask before they are left, and a note can't be meanwhile. */
const isLeftUnasked = (place: Place, button: Name) =>
  /^Student|^Note/.test(place) || windowOf(all(button).at(-1) as Element) !== undefined;

for (const [place, fields, button, before = []] of forms) {
  test(`${[place, ...before].join(', ')}: ${button} waits for ${fields.join(', ')}`, async () => {
    await open(place);
    await take(before);
    const wayBack = isLeftUnasked(place, button) ? [] : ['返回', '继续填写'];
    for (const field of fields) {
      await choose(field);
      expect(await touch(button)).toEqual([]);
      await take(wayBack);
      await endReading();
      expect(underWay).toHaveLength(1);
      expect(await touch(button)).toEqual([]);
      await take(wayBack);
      await endUpload(true);
    }
    expect(await touch(button)).not.toEqual([]);
  });
}

const shown = () => (screen.toJSON()?.children ?? []).map(String);

test.each<[place: Place, field: Name]>([
  ['SendOutPage', '上传图片'],
  ['EditShopRealityPage', '上传视频'],
  ['Inbound:edit', '添加商品图片'],
  ['AddBank', '识别银行卡'],
])('who leaves %s before %s has brought its photo hears no more of it', async (place, field) => {
  for (const leavesWhile of ['it is read', 'it fails', 'it goes up']) {
    const isRead = leavesWhile !== 'it is read';
    await open(place);
    // The app knows a screen as left once it has seen it come to the front.
    await act(() => goPage('AboutPage'));
    await act(() => goBack());
    await choose(field);
    if (isRead) await endReading();
    await take(['返回', '离开']);
    const nextPage = shown();
    await endReading();
    expect(underWay).toHaveLength(Number(isRead));
    expect(shown()).toEqual(nextPage);
    await endUpload(leavesWhile === 'it goes up');
    expect(shown()).toEqual(nextPage);
    await screen.unmount();
  }
});

test('a draft stays when its form is left, but not the photos on their way', async () => {
  await open('Inbound');
  await take([['请输入成本价', '900']]);
  await choose('添加细节图');
  await endReading();
  const isAsked = () => expect(screen.getByText(/^照片还在上传/)).toBeOnTheScreen();
  // For a notification.
  await act(async () => leaveForms(goBack));
  await settle();
  isAsked();
  await take(['继续填写', '返回']);
  isAsked();
  await take(['离开']);
  await endUpload(true);
  await act(() => goPage('Inbound', { type: 'in', goods_type: 1 }));
  await settle();
  await take(['带入']);
  expect(screen.getByPlaceholderText('请输入成本价')).toHaveDisplayValue('900');
  expect(all('细节图1')).toEqual([]);
});

test('a comment whose picture is on its way is left only after a question', async () => {
  await open('CommunityDetail');
  await take(['说点什么...']);
  await choose('添加图片');
  await endReading();
  await act(async () => void DeviceEventEmitter.emit('hardwareBackPress'));
  await take(['返回', '继续填写']);
});

test.each<[place: Place, opener: Name]>([
  ['AfterSalesDetailPage', '确认收货'],
  ['InQuitDetailPage', '确认退款'],
])('the sheet of %s that was closed during an upload opens again without its spinner', async (place, opener) => {
  await open(place);
  await take([opener]);
  await choose('添加图片');
  await endReading();
  expect(isCovered(all('添加图片').at(-1) as Element)).toBe(true);
  await take(['取消', opener]);
  expect(isCovered(all('添加图片').at(-1) as Element)).toBe(false);
  await choose('添加图片');
  await endReading();
  // The first upload ends, and the sheet still waits for the second.
  underWay.shift()?.(true);
  await settle();
  expect(isCovered(all('添加图片').at(-1) as Element)).toBe(true);
});

test('photos that take long hold up neither a question nor who won’t wait for them, and a lost request doesn’t let go', async () => {
  playPhotos(() => new Promise(() => undefined));
  const isFree = (name: Name) => !isCovered(all(name).at(-1) as Element);
  const choose: Step[] = ['添加图片', /相册/];
  await open('AfterSalesDetailPage');
  await take(['确认收货', ...choose]);
  next(getMyAddressList, 'lost');
  await act(() => getMyAddressList({ page: 1 }).catch(() => undefined));
  expect(isFree(/^确/)).toBe(false);

  await act(async () => askUser({ content: '离开吗？', confirmText: '离开', handleConfirm() {} }));
  expect(isFree('离开')).toBe(true);
  await take(['离开', '加载中']);
  // The second of two quick taps was not meant for the button that the first has brought.
  await fireEvent.press(screen.getByText('不再等待'));
  expect(isFree(/^确/)).toBe(false);
  await take(['不再等待']);
  expect(isFree(/^确/)).toBe(true);

  await take(choose);
  expect(isFree(/^确/)).toBe(false);
  await act(async () => goPage('AddressListView'));
  await settle();
  expect(isReading()).toBe(false);
});
