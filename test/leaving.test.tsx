import { all, open, type Place, type Step, take } from './quick';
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
