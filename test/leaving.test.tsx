import { open, type Place, type Step, take } from './quick';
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
];

test.each(forms)('%s is left only after a question, once it holds %j', async (place, entry) => {
  await open(place);
  const { name } = shownScreen() ?? {};
  await take([entry, '返回', '继续填写']);
  expect(shownScreen()?.name).toBe(name);
  await take(['返回', '离开']);
  expect(shownScreen()?.name).not.toBe(name);
});
