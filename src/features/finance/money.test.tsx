/*
 * Tests the finance screens that pay out money against a simulated server whose records can be
 * read and changed directly. The paying screens share one table, which feeds the common sending
 * tests and the checks on sheets that are opened again. Results are mostly judged by the payouts
 * and fen in the server's records and not just by what the screen says. The remaining tests cover
 * amounts, vouchers, paging and leaving a settlement.
 */
import { next } from '@platform/answer';
import { consignNotes, purchasesOf } from '@platform/finance/records';
import { payRefund, refundsOf } from '@platform/sales/records';
import { currentWorld } from '@platform/server';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen, shownScreen } from '@test/render';
import { scrollToEnd } from '@test/scroll';
import { testSending } from '@test/sending';
import { press } from '@test/user';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { sumBy } from 'es-toolkit/math/sumBy';
import { resetTapClock } from '@/core/tap';
import { answerHost } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import {
  afterRefundList,
  afterRefundPayment,
  consignPayment,
  consignPaymentList,
  financeRecyclePayment,
  requestRecycleTransfer,
} from './api';

// The phone and its photo picker are set up again before each test; the picker offers one picture.
beforeEach(() => {
  playSystem('ios');
  playPhotos([{}]);
});

/**
 * Presses the first match unless `place` says otherwise, since a list shows the same button on
 * several rows. The tap clock is reset just before, so an earlier tap has no bearing on this one.
 */
async function tap(name: string | RegExp, place = 0) {
  const button = (await screen.findAllByText(name))[place];
  resetTapClock();
  await fireEvent.press(button as never);
}

/**
 * Waits for the picture to appear, so that a test can't send before the voucher is there.
 */
async function addVoucher() {
  await press('添加图片');
  await press('相册');
  await screen.findByLabelText('图片1');
}

/**
 * Counted from the server's records, so a second payout shows even when the screen looks right.
 */
const paidRefunds = () => refundsOf(currentWorld(), 101).filter(({ afterSale }) => afterSale.paid).length;
const paidPurchases = () => purchasesOf(currentWorld(), 101).filter(({ paid }) => paid);

/**
 * Adds up refunds, purchases and consignment lines, so money that went out by another way than the
 * tested one would show too.
 */
const paidFen = () =>
  sumBy(refundsOf(currentWorld(), 101), ({ afterSale }) => afterSale.paid?.amount ?? 0) +
  sumBy(paidPurchases(), ({ paid }) => paid?.amount ?? 0) +
  sumBy(
    consignNotes(currentWorld()).flatMap(({ lines }) => lines),
    ({ amount }) => amount,
  );
/**
 * Takes yuan as a user types them, while the records hold fen.
 */
const enter = (field: string | RegExp, yuan: string) => fireEvent.changeText(screen.getByLabelText(field), yuan);

/** The last of a row is the field of the amount; a transfer pays what is due. */
const sheets = [
  ['QuitMoneyListPage', '确认退款', '确认退款', afterRefundPayment, paidRefunds, '退款金额'],
  ['RecycleMoneyListPage', '确认打款', '确认已打款', financeRecyclePayment, () => paidPurchases().length, '打款金额'],
  ['RecycleTransferList', '去转账', '确定', requestRecycleTransfer, () => paidPurchases().length, undefined],
  [
    'ConsignMoneyListPage',
    '去结款',
    '确定提交',
    consignPayment,
    () => consignNotes(currentWorld()).length,
    /合计结款$/,
  ],
] as const;

testSending(
  sheets.map(([name, opener, sender, endpoint, payouts, field]) => ({
    name,
    // Leaves the form ready to send: opened from the first due row, with a voucher and, where
    // there is a field, 19 yuan.
    async open() {
      await renderScreen(name);
      await tap(opener);
      await addVoucher();
      if (field) await enter(field, '19');
    },
    taps: [sender],
    edit: field && (() => enter(field, '5')),
    endpoint,
    // Expects one more payout and 1900 fen for the typed 19 yuan. A transfer has no field and pays
    // the 2,140,000 fen that are due.
    count: () => ({ payouts: payouts(), fen: paidFen() }),
    change: { payouts: 1, fen: field ? 1900 : 2_140_000 },
    // The sheets lie on their list, so the name of the screen is the same before and after; the
    // vanished picture is what tells that the sheet is done.
    done: () => shownScreen()?.name === name && !screen.queryByLabelText('图片1'),
  })),
);

// Leaves out the consignment row, which is a page of its own and not a sheet with a cancel button.
test.each(sheets.slice(0, 3))(
  '%s: a sheet that is opened again has no voucher of before',
  async (name, opener, sender, _, payouts) => {
    await renderScreen(name);
    await tap(opener);
    await addVoucher();
    const before = payouts();
    await press('取消');
    await press(opener);
    await screen.findByText('添加图片');
    // Sends without adding a picture. If the voucher of before had stayed, this would pay instead
    // of asking for one.
    await press(sender);
    expect(await screen.findByText(/^请上传.*凭证/)).toBeOnTheScreen();
    expect(payouts()).toBe(before);
  },
);

// A lost answer leaves open whether the money went out, so the second attempt has to ask even
// though the sheet was closed in between.
test.each(sheets.slice(0, 3))(
  '%s: a sheet that is opened again after a lost answer asks before it pays',
  async (name, opener, sender, endpoint, payouts) => {
    await renderScreen(name);
    // Taken before the first attempt, so the check at the end covers both.
    const before = payouts();
    async function pay() {
      await tap(opener);
      await addVoucher();
      await press(sender);
    }
    // Queued for one request, so the first attempt is the one that meets it.
    next(endpoint, { status: 504 });
    await pay();
    await press('我知道了');
    await press('取消');
    await pay();
    await screen.findByText(/的提交可能已生效/);
    expect(payouts()).toBe(before);
  },
);

test('a refund that a colleague has paid leaves the list of due ones with the refusal', async () => {
  await renderScreen('QuitMoneyListPage');
  await tap('确认退款');
  await addVoucher();
  const [due] = refundsOf(currentWorld(), 101).filter(({ afterSale }) => !afterSale.paid);
  // Pays straight in the server's records, behind the app's back, so the list on the screen still
  // shows the refund as due.
  if (due) payRefund({ world: currentWorld() }, due.sale, due.afterSale, { amount: 100, refund_image: 'voucher' });
  await press('确认退款');
  await screen.findByText(/请勿重复打款|退款单不存在/);
  await press('取消');
  // The list refreshes after the refusal, hence the waiting.
  await waitFor(() => expect(screen.queryByText('确认退款')).toBeNull());
});

// Covers the moment when the rows of the paid tab could still be there while the tab of due ones
// has failed.
test('paid refunds offer no payment when the tab of due ones fails to load', async () => {
  await renderScreen('QuitMoneyListPage');
  await screen.findByText('确认退款');
  await press('已退款');
  await screen.findAllByText('查看退款信息');
  // Queued after both tabs have loaded, so it meets the return to the due ones.
  next(afterRefundList, { code: 50000, message: '稍后再试' });
  await press('待退款');
  await screen.findByText('稍后再试');
  expect(screen.queryByText('确认退款')).toBeNull();
});

// 0.29 times 100 is 28.999999999999996 in floating point, so cutting off the fraction would pay 28
// fen instead of 29.
test('a seller is paid the typed amount to the fen, and is no longer owed', async () => {
  await renderScreen('RecycleMoneyListPage');
  await tap('确认打款');
  await addVoucher();
  await fireEvent.changeText(screen.getByLabelText('打款金额'), '0.29');
  await press('确认已打款');
  await waitFor(() => expect(paidPurchases().find(({ paid }) => paid?.amount === 29)?.goods.recover_status).toBe(2));
});

test('a refund that is longer than what can be typed is corrected to the fen', async () => {
  // 13,680,055 fen are 136800.55 yuan. Set before rendering, so the list loads it as the amount
  // due.
  for (const { afterSale } of refundsOf(currentWorld(), 101)) afterSale.refund_money = 13_680_055;
  await renderScreen('QuitMoneyListPage');
  await tap('确认退款');
  for (const [typed = '', shown] of [
    ['36800.55', '36800.55'],
    ['136900.55', '136900.55'],
    ['20800', '20800'],
    ['¥136,800.00', '136800.00'],
  ]) {
    // Each value replaces the one before in the same field. The last shows that the currency sign
    // and the comma are dropped while the fen stay.
    await enter('退款金额', typed);
    expect(screen.getByLabelText('退款金额')).toHaveDisplayValue(shown ?? '');
  }
});

// Five pictures come back at once where four are allowed, and none of them is kept, not even the
// first four.
test('more vouchers than a transfer takes are refused as a whole', async () => {
  const images = [1, 2, 3, 4, 5].map((name) => ({ path: `file:///${name}`, mime: 'image/jpeg', size: 9 }));
  // Answers the native picker directly, as the picker could hand over more than it was asked for.
  answerHost('RNAlbumPickerManager', 'pickImage', (_, onDone) => onDone({ images }));
  await renderScreen('RecycleTransferList');
  await tap('去转账');
  await press('添加图片');
  await press('相册');
  expect(await screen.findByText('最多上传4张图片')).toBeOnTheScreen();
  expect(screen.queryByLabelText('图片1')).toBeNull();
});

test('several lines of one customer are settled in one note', async () => {
  await renderScreen('ConsignMoneyListPage');
  await fireEvent.changeText(await screen.findByPlaceholderText('编码、商品名、客户名'), 'VQ100723');
  await press('搜索');
  // Waits until the search has narrowed the list to one row, so the tap can't hit another
  // customer's line.
  await waitFor(() => expect(screen.getAllByText('去结款')).toHaveLength(1));
  await tap('去结款');
  await addVoucher();
  await tap('添加商品');
  await press('SP100823');
  await press('确认选择');
  // Sent with the amounts still empty, which is refused. A typed 0 is accepted further down, so
  // empty and zero are not the same.
  await press('确定提交');
  expect(await screen.findByText('请输入结款金额!')).toBeOnTheScreen();
  await fireEvent.changeText(screen.getByLabelText('VQ100723合计结款'), '100');
  await fireEvent.changeText(screen.getByLabelText('VQ100823合计结款'), '0');
  await press('确定提交');
  // One note holds both lines: 100 yuan as 10,000 fen and 0 as 0.
  await waitFor(() =>
    expect(consignNotes(currentWorld()).at(-1)).toMatchObject({ c_id: 5, lines: [{ amount: 10_000 }, { amount: 0 }] }),
  );
  await press('已结款');
  expect(await screen.findByText('VQ100723')).toBeOnTheScreen();
});

test('a line that a sale pushes onto the next page can be chosen once only', async () => {
  // Three lines, of which the second will be on both pages.
  const lines = [1, 2, 3].map((id) => ({ order_no: `JM${id}`, goods_id: id, goods_stock_code: `VQ${id}` }));
  const answer = (page: number, data: object[]) => ({ code: 0, data: { data, current_page: page, last_page: 2 } });
  next(consignPaymentList, answer(1, lines.slice(0, 2)), answer(2, lines.slice(1)));
  await renderScreen('SelectConsignGoodsListPage', { c_id: 5 });
  await scrollToEnd(await screen.findByText('VQ1'));
  await screen.findByText('VQ3');
  await press('全选');
  expect(screen.getByText('已选3条')).toBeOnTheScreen();
});

test('a settlement with a voucher is left only after a question, a refused one too', async () => {
  await renderScreen('ConsignMoneyListPage');
  await tap('去结款');
  await addVoucher();
  // The request itself succeeds with code 0, and the refusal is in the outcome's `status`.
  next(consignPayment, { code: 0, data: { status: 2 } });
  await press('确定提交');
  await screen.findByText('结款未完成，请返回列表刷新后重试');
  await press('返回');
  // Staying keeps the form open, so going back a second time asks again before it leaves.
  await press('继续填写');
  await press('返回');
  await press('离开');
  expect(await screen.findAllByText('去结款')).not.toHaveLength(0);
});

test('a settled amount is whole yuan, typed without a point', async () => {
  // The cost is 1234.56 yuan, so an amount with a fraction would be a natural thing to type.
  const goods = { order_no: 'JM1', goods_stock_code: 'VQ1', goods_num: 1, cost_price: 123_456 };
  await renderScreen('ConsignMoneyPage', { goods: goods as never });
  const amount = await screen.findByLabelText('VQ1合计结款');
  expect(amount.props.keyboardType).toBe('number-pad');
  await fireEvent.changeText(amount, '1234.5');
  // The value is read after the field loses focus: 1234.5 has become 1234, cut and not rounded up.
  await fireEvent(amount, 'blur', {});
  expect(screen.getByLabelText('VQ1合计结款').props.value).toBe('1234');
});
