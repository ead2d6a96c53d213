import { next } from '@platform/answer';
import { act } from '@testing-library/react-native';
import { goBack, goPage } from '@/core/navigation/navigation';
import { getConsignmentAccountList } from '@/features/consignment/api';
import { getGoodsPoster } from '@/features/goods/api';
import { postMyCommodity } from '@/features/identifyOrders/api';
import { getLiveDetail } from '@/features/live/api';
import { tradeOfferInfo } from '@/features/market/api';
import { requestXianYuAutoSyncGc } from '@/features/marketplace/api';
import { checkReturn } from '@/features/merchant/api';
import { checkGoodsIsChecking } from '@/features/stockChecks/api';
import { all, type Name, open, type Place, type Step, settle, take } from './quick';
import { shownScreen } from './render';

/** A form and one entry of the user in it. */
const forms: [place: Place, entry: Step][] = [
  ['AddBank', ['请输入银行卡卡号', '6228']],
  ['Withdraw', ['请输入提现金额', '500']],
  ['BuyerRefund', ['请输入联系电话或微信号', 'shen']],
  ['MerchantBidQuote', ['最低价', '1000']],
  ['BidMerchantJoin', '箱包'],
  ['CtcFindPublish', ['请输入颜色', '黑']],
  ['CtcFindPublish', '30天'],
  ['InputAddressPage', ['请输入手机号', '13800000000']],
  ['GivePage', ['请输入好友的手机号', '138']],
];

test.each(forms)('%s is left only after a question, once it holds %j', async (place, entry) => {
  await open(place);
  const { name } = shownScreen() ?? {};
  await take([entry, '返回', '继续填写']);
  expect(shownScreen()?.name).toBe(name);
  await take(['返回', '离开']);
  expect(shownScreen()?.name).not.toBe(name);
});

/** What was sent, stays behind as a draft or was typed back isn't lost, and a stock move is begun anew in a moment. */
test.each<[place: Place, steps: Step[]]>([
  ['SetSyncShopRules:stored', [['最低价', '100'], '更新自动同步', '确定']],
  ['Inbound', [['请输入成本价', '900']]],
  ['ErpBuildMoveStockPage', [['请输入备注信息', '店庆']]],
  [
    'AddBank',
    [
      ['请输入银行卡卡号', '6228'],
      ['请输入银行卡卡号', ''],
    ],
  ],
])('%s is left unasked after %j', async (place, steps) => {
  await open(place);
  const { name } = shownScreen() ?? {};
  await take([...steps, '返回']);
  expect(all('离开')).toEqual([]);
  expect(shownScreen()?.name).not.toBe(name);
});

/** A tap whose answer opens a question, a sheet or a poster. */
const asking: [place: Place, steps: Step[], endpoint: Parameters<typeof next>[0], opened: Name][] = [
  ['ErpGoodsDetail', ['更多', '删除商品'], checkGoodsIsChecking, /是否确认删除该商品/],
  ['ErpGoodsDetail', ['下载转发', '海报下载'], getGoodsPoster, '海报'],
  [
    'ConsignmentSend',
    [['请扫描或点击输入快递单号', 'SF1'], '确认发货'],
    getConsignmentAccountList,
    /请确认默认收款账号/,
  ],
  ['SetSyncShopRules:stored', [['最低价', '100'], '更新自动同步'], requestXianYuAutoSyncGc, '确认自动同步'],
  ['MyGoodsDetailView', ['议价'], tradeOfferInfo, '我要议价'],
  ['MyBail:back', ['退回'], checkReturn, '退回保证金'],
  ['MyLiveListPage', ['结束直播'], getLiveDetail, /是否确认关闭直播/],
  ['MyLiveListPage', ['继续直播'], getLiveDetail, /是否确认继续直播/],
];

test.each(asking)('on %s an answer to %j that comes late opens nothing', async (place, steps, endpoint, opened) => {
  await open(place);
  const late = Promise.withResolvers<void>();
  next(endpoint, { after: late.promise });
  await take(steps);
  await act(() => goPage('AboutPage'));
  late.resolve();
  await settle();
  expect(all(opened)).toEqual([]);
  await act(() => goBack());
  await settle();
  expect(all(opened)).toEqual([]);
  // A menu has closed meanwhile, a sheet has not.
  const last = steps.slice(-1);
  await take(all(String(last)).length > 0 ? last : steps);
  expect(all(opened)).not.toEqual([]);
});

test('who is asked whether to leave a form gets no other question under the finger', async () => {
  const typed: Step = ['请扫描或点击输入快递单号', 'SF1'];
  const askLate = async () => {
    const late = Promise.withResolvers<void>();
    next(getConsignmentAccountList, { after: late.promise });
    await take(['确认发货', '返回']);
    late.resolve();
    await settle();
    expect(all(/请确认默认收款账号/)).toEqual([]);
  };
  await open('ConsignmentSend');
  await take([typed]);
  await askLate();
  await take(['继续填写']);
  expect(all(/请确认默认收款账号/)).not.toEqual([]);
  await take(['取消']);
  await askLate();
  await take(['离开']);
  expect(shownScreen()?.name).not.toBe('ConsignmentSend');
  expect(all(/请确认默认收款账号/)).toEqual([]);
});

test('a form that was sent is no longer asked about', async () => {
  await open('SendCommercialView');
  await take(['快递公司*', '京东', [/扫描或点击输入/, 'JD1']]);
  const late = Promise.withResolvers<void>();
  next(postMyCommodity, { after: late.promise });
  await take(['确认发货', '返回']);
  expect(all('离开')).not.toEqual([]);
  late.resolve();
  await settle();
  expect(shownScreen()?.name).toBe('RealIdentificationDetailView');
  expect(all('离开')).toEqual([]);
});

test('a poster that is given up while it is made stays away', async () => {
  await open('ErpGoodsDetail');
  const late = Promise.withResolvers<void>();
  next(getGoodsPoster, { after: late.promise });
  await take(['下载转发', '海报下载', '取消']);
  late.resolve();
  await settle();
  expect(all('海报')).toEqual([]);
  await take(['下载转发', '海报下载']);
  expect(all('海报')).not.toEqual([]);
});
