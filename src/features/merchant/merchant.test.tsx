/*
 * Renders the merchant screens against the simulated platform, works them by their visible Chinese
 * texts and checks what is shown, which screen is open and how much money has moved. Helpers bring
 * a form close to sending, and the table given to `testSending` covers the four requests that pay,
 * ask back or bind. The tests after it take single cases: refused identity cards, the least bail,
 * payments whose outcome is unknown or comes late, and who is led where. Money in the world is
 * counted in fen while the screens show yuan, so 1999 there is 19.99 here.
 */
import { next } from '@platform/answer';
import { amountIn, bail, buyerBail, moveMoney } from '@platform/money';
import { currentWorld } from '@platform/server';
import { storedFiles } from '@platform/storage';
import { tradeOrders } from '@platform/trade/records';
import { bankCards, cardsOf } from '@platform/wallet/records';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import * as permission from '@/core/media/permission';
import { resetTapClock } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { getBankName } from '@/features/wallet/api';
import { enterCard, enterCode, fill, payEveryBill, payLater, stockAlbum, tap } from '@/features/wallet/testing';
import { answerHost } from '@/host/hostModule';
import { applyReturnBail, buyerApplyReturn, confirmOpen, getOrcCard, handleDiscern, rechargeBail } from './api';

const phone = '13800000001';
/**
 * Reads the world anew at each call, so that a count taken before sending and one taken after can
 * be compared.
 */
const shopBail = () => ({ fen: amountIn(currentWorld(), bail(1)) });
const removed: string[] = [];

/**
 * Takes the emblem side, then the portrait side, both from the album. It returns right after the
 * second pick, so callers have to wait for the outcome of the reading themselves. A test passes
 * its own `download` to make fetching the portrait fail.
 */
async function photographIdentity(download = async () => 'file:///portrait') {
  stockAlbum();
  removed.length = 0;
  answerHost('RNFiles', 'download', download);
  answerHost('RNFiles', 'remove', async (path: string) => removed.push(path));
  const stored = storedFiles().length;
  await tap('身份证国徽面');
  await tap('相册');
  // The first photo must be stored and the loading sign gone before the second is taken: the
  // screen joins each new photo to those it already holds, and it reads the card as soon as it has
  // both.
  await waitFor(() =>
    expect([storedFiles().length, screen.queryAllByLabelText('加载中').length]).toEqual([stored + 1, 0]),
  );
  await tap('身份证人像面');
  await tap('相册');
}

/**
 * Fills in everything that binding needs except the code, which each test enters when it suits its
 * case.
 */
async function fillAccount() {
  await renderScreen('BindAccount', undefined, { as: 'newcomer' });
  await photographIdentity();
  await screen.findByText(/湖滨路/);
  // The portrait that was downloaded for the reading has to be removed from the device again.
  expect(removed).toContain('file:///portrait');
  // The first tap opens the sheet and the other three choose province, city and district; the form
  // is refused without the third level.
  for (const text of ['请选择行政区划', '浙江省', '杭州市', '上城区']) await tap(text);
  await enterCard('6228480322187654321', /农业银行/);
  await fill('请输入该银行卡预留手机号', phone);
  await tap('我已阅读并同意');
}

/**
 * Waits for the shop's 5,000 before changing the tab, so that the amount found afterwards belongs
 * to the buyer's bail. `yuan` is the balance as the screen formats it.
 */
async function openBuyersBail(yuan: string) {
  await renderScreen('MyBail');
  await screen.findByText('5,000');
  await tap('买家保证金');
  await screen.findByText(yuan);
}

// Each row gives the taps that send, the endpoint they reach, a count and the change expected in
// it, and how to tell that the screen is done.
testSending([
  {
    name: 'paying bail',
    // The type "other" pays into the shop's bail. The typed 19.99 yuan must arrive as exactly 1999
    // fen.
    async open() {
      payEveryBill();
      await renderScreen('Recharge', { type: 'other' });
      await fill('请输入充值金额', '19.99');
    },
    taps: ['确认支付'],
    isCheckout: true,
    endpoint: rechargeBail,
    count: shopBail,
    change: { fen: 1999 },
    done: '支付成功',
  },
  {
    name: 'asking the bail back',
    // Types far more than the bail holds. The field keeps the amount down to the 5,000 yuan that
    // are there, which is why the expected change is -500,000 fen and not -9,999,900.
    async open() {
      await renderScreen('MyBail');
      await screen.findByText('5,000');
      await fireEvent.press(screen.getByRole('button', { name: '退回' }));
      await fill('请输入退回金额', '99999');
    },
    taps: ['确认退回', () => enterCode('bail', phone), '确认退回'],
    endpoint: applyReturnBail,
    count: shopBail,
    change: { fen: -500_000 },
    // Both halves are needed: the new record has to show as under review, and the sheet with its
    // confirm button has to be gone.
    done: () => Boolean(screen.queryByText('待审核')) && !screen.queryByText('确认退回'),
    edit: () => fill('请输入退回金额', '500'),
  },
  {
    name: "asking the buyer's bail back",
    isOwnView: true,
    // Tops the buyer's bail up to 1999 fen instead of adding a fixed sum. With nothing in it 1999
    // are moved; if it already holds 1999 the difference is 0 and nothing moves, so opening again
    // leaves the same balance.
    async open() {
      const world = currentWorld();
      const amount = 1999 - amountIn(world, buyerBail(1));
      if (amount) moveMoney(world, { to: buyerBail(1), amount, title: '缴纳保证金' });
      await openBuyersBail('19.99');
      await tap('退回');
      await enterCard('6228480322187654321', /农业银行/);
      await fill('请输入联系电话或微信号', 'shen');
    },
    taps: ['提交', () => enterCode('bail', phone), '提交'],
    endpoint: buyerApplyReturn,
    count: () => ({ fen: amountIn(currentWorld(), buyerBail(1)) }),
    change: { fen: -1999 },
    // Success closes the form, so having left it is the sign.
    done: () => shownScreen()?.name !== 'BuyerRefund',
    edit: () => fill('请输入联系电话或微信号', 'lin'),
  },
  {
    name: 'opening the receiving account',
    open: fillAccount,
    taps: ['确认绑定', () => enterCode('account', phone), '确认绑定'],
    endpoint: confirmOpen,
    // `cards` tells that one card was added, and `mine` goes from 0 to 1 when a card with the
    // typed ending 4321 is among them. Together they show that the new card is the one from the
    // form.
    count: () => ({
      cards: cardsOf(currentWorld(), 13).length,
      mine: Number(JSON.stringify(cardsOf(currentWorld(), 13)).includes('4321')),
    }),
    change: { cards: 1, mine: 1 },
    done: () => shownScreen()?.name === 'MyBank',
    like: { primaryAccount: '6228480322187650011' },
    edit: () => enterCard('6228480322187654339', /农业银行/),
  },
]);

// Replaces the card number after the code and presses at once, without waiting for the bank's name
// to appear. This works because submitting awaits the lookup of the card before it checks the
// bank.
test('the number of the card may be typed last: the button waits for its bank', async () => {
  await fillAccount();
  await enterCode('account', phone);
  await fill('请输入银行卡卡号', '6228480322187654339');
  await tap('确认绑定');
  await waitFor(() => expect(shownScreen()?.name).toBe('MyBank'));
});

// Keeps two failures apart. While the lookup is refused, the user sees the bank system's own
// message. Once it answers again, the short number 6228 belongs to no bank, and then the number
// itself is called wrong.
test('a card whose bank can’t be asked is not called wrong', async () => {
  await fillAccount();
  const refusal = { code: 140100, message: '银行系统维护中' };
  next(getBankName, refusal, refusal);
  await fill('请输入银行卡卡号', '6228480322187654339');
  await tap('确认绑定');
  await screen.findByText('银行系统维护中');
  await fill('请输入银行卡卡号', '6228');
  await tap('确认绑定');
  await screen.findByText('请填写正确的银行卡号');
});

// The card with the typed number is in the user's list before anything is sent, and the request
// then goes unanswered. Finding the card must not count as success, because the account still
// isn't reported as open; the outcome stays unknown and the form stays open.
test('a card that was bound before is no proof that the receiving account was opened', async () => {
  await fillAccount();
  const card = {
    id: 99,
    user_id: 13,
    primaryAccount: '6228480322187654321',
    bankName: '',
    mobile: phone,
    setDefault: 1,
  };
  bankCards(currentWorld()).push(card);
  await enterCode('account', phone);
  next(confirmOpen, 'unreachable');
  await tap('确认绑定');
  await screen.findByText('提交结果未知');
  expect(shownScreen()?.name).toBe('BindAccount');
});

/**
 * Builds an answer of the card reading: the number comes from the side with the face, the validity
 * from the back.
 */
const reading = (idNumber: string, validPeriod: string) => ({
  code: 0,
  data: { data: { face: { data: { idNumber } }, back: { data: { validPeriod } } } },
});

// The first card ran out in 2011; the second has no end date but a number that can't be right. In
// the third the portrait check fails, and its raw message with the code in brackets must give way
// to advice on taking the photos again.
test.each([
  ['您的身份证已过期，请重新上传', getOrcCard, reading('', '2001.01.01-2011.01.01')],
  ['信息校验失败，请核对身份证是否正确', getOrcCard, reading('1', '2001.01.01-长期')],
  ['您的身份证识别失败，请按照拍照指引重新拍摄', handleDiscern, { code: 50000, message: '人脸识别失败(3)' }],
])('an identity card is refused: %s', async (told, endpoint, answer) => {
  await renderScreen('BindAccount', undefined, { as: 'newcomer' });
  next(endpoint, answer, answer);
  await photographIdentity();
  await screen.findByText(told);
  // The rows for name, number and address are all back to their placeholder, so nothing of the
  // refused card is kept.
  expect(screen.getAllByText('自动识别')).toHaveLength(3);
});

// The download fails in both cases. With permission to store, one message tells of it; without
// permission this test expects no toast.
test.each([
  ['could not be downloaded', true, ['照片下载失败，请重新上传']],
  ['may not be stored', false, []],
])('a portrait that %s makes no card unreadable, and both photos go', async (_, isAllowed, told) => {
  await renderScreen('BindAccount', undefined, { as: 'newcomer' });
  const ask = jest.spyOn(permission, 'hasAndroidStorage').mockResolvedValue(isAllowed);
  const show = jest.spyOn(ToastBox, 'show');
  await photographIdentity(() => Promise.reject(new Error()));
  await waitFor(() => expect([ask.mock.calls.length, screen.queryByLabelText('加载中')]).toEqual([1, null]));
  // Compares the arguments of all toasts at once, so an additional message fails the test too.
  expect(show.mock.calls.flat()).toEqual(told);
  expect(screen.getAllByText('自动识别')).toHaveLength(3);
  ask.mockRestore();
  show.mockRestore();
});

// 1999.99 yuan is one fen short of the least bail and must be refused, 2000 must pass. The final
// balance of 200,000 fen shows that the first attempt took no money.
test('settling in takes no less than the least bail, and ends behind both screens', async () => {
  payEveryBill();
  await renderScreen('SettleIn', undefined, { as: 'liteSeller' });
  await screen.findByText('已完成');
  await tap('去缴纳');
  await fill('请输入充值金额', '1999.99');
  await tap('确认支付');
  await waitFor(() => expect(screen.getAllByText('店铺入驻最低需缴纳保证金2000元')).toHaveLength(2));
  await fill('请输入充值金额', '2000');
  await tap('确认支付');
  await waitFor(() => expect(shownScreen()?.name).not.toMatch(/Recharge|SettleIn|PayResult/));
  expect(amountIn(currentWorld(), bail(12))).toBe(200_000);
});

// The money arrives, yet Alipay answers 8000, its code for a payment still being processed. The
// page of settling in must find out from the platform that the bail is there.
test('a bail whose payment went through unheard is not asked for again', async () => {
  answerHost('RNAlipayManager', 'payWithOrderStr', (_: string, done) => {
    moveMoney(currentWorld(), { to: bail(12), amount: 200_000, title: '缴纳保证金' });
    done({ resultStatus: '8000' });
  });
  await renderScreen('SettleIn', undefined, { as: 'liteSeller' });
  for (const text of ['去缴纳', /支付宝/, '确认支付', '查看保证金']) await tap(text);
  await screen.findByText('2,000');
  resetTapClock();
  await fireEvent.press(screen.getByRole('button', { name: '返回' }));
  // One step was completed before the payment; the second mark is the bail's.
  await waitFor(() => expect(screen.getAllByText('已完成')).toHaveLength(2));
  expect(screen.queryByText('去缴纳')).toBeNull();
});

test.each([
  ['buyer', '买家保证金'],
  ['staff', '店铺保证金'],
] as const)('for %s, %s comes first', async (as, tab) => {
  // No channel is passed, so the tab is chosen once it is known whether the user has a shop. Until
  // then neither is selected, hence the waiting.
  await renderScreen('MyBail', undefined, { as });
  await waitFor(() => expect(screen.getByRole('tab', { name: tab })).toBeSelected());
});

test.each([
  ['student', 'to open one', '商家入驻'],
  ['buyer', 'to be verified first', '同行认证'],
] as const)("who has no shop, as the %s, is led %s when paying a shop's bail", async (as, _, shown) => {
  // Asks for the shop's bail by its channel, since these users would otherwise begin with the
  // buyer's. The student passes the check and goes on to settle in; the buyer is stopped by a
  // dialog and stays here.
  await renderScreen('MyBail', { channel: 1 }, { as });
  await tap('缴纳');
  await screen.findByText(shown);
  expect(shownScreen()?.name).toBe(as === 'student' ? 'SettleIn' : 'MyBail');
});

// The second row pays 500 yuan in and takes them out again. The balance is 0 in both rows, so the
// records alone tell that this user has paid before.
test.each([
  ['FirstRecharge', []],
  ['Recharge', [{ to: buyerBail(1) }, { from: buyerBail(1) }]],
])("only who has never paid a buyer's bail reads its agreement first: %s", async (opened, moves) => {
  for (const move of moves) moveMoney(currentWorld(), { ...move, amount: 50_000, title: '缴纳保证金' });
  await openBuyersBail('0');
  // The records must have arrived before the button is pressed, because the choice of the page
  // depends on them.
  await screen.findByText(moves.length ? '+500' : '暂无数据');
  await fireEvent.press(screen.getByRole('button', { name: '缴纳' }));
  await waitFor(() => expect(shownScreen()?.name).toBe(opened));
  expect(shownScreen()?.params).toBeUndefined();
});

test.each(['查看保证金', '返回'])(
  "from a buyer's payment whose outcome is open %s leads to the buyer's bail",
  async (way) => {
    // The 19.99 are there beforehand. The host below answers without moving money, so this balance
    // must still show after the open payment of 5 yuan, whichever way the user leaves.
    moveMoney(currentWorld(), { to: buyerBail(1), amount: 1999, title: '缴纳保证金' });
    answerHost('RNAlipayManager', 'payWithOrderStr', (_: string, done) => done({ resultStatus: '8000' }));
    await renderScreen('Recharge');
    await fill('请输入充值金额', '5');
    for (const text of [/支付宝/, '确认支付']) await tap(text);
    await screen.findByText('查看保证金');
    await fireEvent.press(screen.getByRole('button', { name: way }));
    expect(await screen.findByText('19.99')).toBeOnTheScreen();
    expect(screen.getByRole('tab', { name: '买家保证金' })).toBeSelected();
  },
);

// The payment is completed when the user already looks at the bail. Both the balance and the list
// have to follow without a pull: 5,000 becomes 5,005 and a row of +5 appears.
test('a bail that WeChat reports late shows on the page where the user looks for it', async () => {
  await renderScreen('Recharge', { type: 'other' });
  await fill('请输入充值金额', '5');
  const pay = await payLater();
  await screen.findByText('5,000');
  await pay();
  expect(await screen.findByText('5,005')).toBeOnTheScreen();
  expect(await screen.findByText('+5')).toBeOnTheScreen();
});

// Goes back to the page of settling in before the payment completes; that page, too, must ask
// again by itself and drop its request to pay.
test('a bail that WeChat reports late is not asked for again by the page of settling in', async () => {
  await renderScreen('SettleIn', undefined, { as: 'liteSeller' });
  await tap('去缴纳');
  const pay = await payLater();
  await screen.findByText('暂无数据');
  await fireEvent.press(screen.getByRole('button', { name: '返回' }));
  await screen.findByText('去缴纳');
  await pay();
  await waitFor(() => expect(screen.getAllByText('已完成')).toHaveLength(2));
});

test("the buyer's bail stays while an unpaid rush order hangs on it", async () => {
  const order = tradeOrders(currentWorld()).find(({ buyer_id, status }) => buyer_id === 1 && status === 0);
  // Ties bail to the buyer's unpaid order. If no such order were found, this would change a
  // throwaway object and the test would fail further down, at the missing message.
  Object.assign(order ?? {}, { rush_bail: 10_000 });
  moveMoney(currentWorld(), { to: buyerBail(1), amount: 50_000, title: '缴纳保证金' });
  await openBuyersBail('500');
  await tap('退回');
  await screen.findByText(/付款或取消后才能退回/);
  expect(shownScreen()?.name).toBe('MyBail');
});

// The mark on the record can be tapped and opens the reason that came with the refusal.
test('a refused return tells its reason', async () => {
  await renderScreen('MyBail');
  await tap('审核拒绝');
  expect(await screen.findByText(/单笔限额不足/)).toBeOnTheScreen();
});
