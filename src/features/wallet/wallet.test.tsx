/*
 * Drives the wallet's screens as a user would, against a simulated platform: a test renders a
 * screen by its name, types and taps by the visible Chinese texts, and then checks the screen, the
 * platform's own records or both. Those records are read and changed directly through
 * `currentWorld()`, which also lets a test alter them behind the app's back. `next` prepares the
 * coming answer of one endpoint, so it has to run before the step that sends the request. The
 * three forms that send something share `testSending`; the other tests each follow one special
 * course of events.
 */
import { next } from '@platform/answer';
import { passTime } from '@platform/clock';
import { amountIn, balance, moveMoney } from '@platform/money';
import { currentWorld } from '@platform/server';
import { sampleOrder } from '@platform/trade/records';
import { bankCards, cardsOf, withdrawals } from '@platform/wallet/records';
import { renderScreen, shownScreen } from '@test/render';
import { watchRequests } from '@test/requests';
import { scrollToEnd } from '@test/scroll';
import { testSending } from '@test/sending';
import { pause, press } from '@test/user';
import { act, screen, waitFor } from '@testing-library/react-native';
import { typedFen } from '@/core/format/price';
import { goBack, goPage } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';
import {
  addBank,
  balanceWithdraw,
  deleteBank,
  getAccountSms,
  getBalanceDetail,
  getBankList,
  getBankName,
  setDefaultBank,
} from './api';
import { keepAmount } from './shared/rules';
import { codeSentTo, enterCard, enterCode, fill, stockAlbum, tap } from './testing';

/**
 * The withdrawal tests never type this number but look up the code sent to it, so it has to be the
 * one that the platform sends withdrawal codes to.
 */
const phone = '13800000001';
/**
 * Reads the balance anew at each call, in fen, so that values from before and after a step can be
 * compared.
 */
const money = () => amountIn(currentWorld(), balance(1));

// Each case has the typed text, the text that is kept and its value in fen. Surplus decimals are
// cut, not rounded. 19.99 is there because 19.99 * 100 is slightly below 1999 in floating point,
// so cutting the product would lose a fen.
test.each([
  ['12.345', '12.34', 1234],
  ['1.2.3', '1.2', 120],
  ['¥100', '100', 10_000],
  ['.5', '5', 500],
  ['0.50', '0.50', 50],
  ['19.99', '19.99', 1999],
  ['abc', '', 0],
  ['500.01', '500', 50_000],
])('the amount %s is kept as %s', (typed, kept, fen) => {
  // The limit is 50,000 fen, so 500.01 yuan, one fen above it, becomes 500.
  expect([keepAmount(typed, 50_000), typedFen(kept)]).toEqual([kept, fen]);
});

/**
 * Leaves a form that lacks only the SMS code: `enterCard` returns once the bank's name is shown,
 * so the bank is known before the phone is typed.
 */
async function fillNewCard() {
  await renderScreen('AddBank');
  await enterCard('6228480322187654321', /农业银行/);
  await fill('请输入该银行卡预留手机号', phone);
}

testSending([
  {
    name: 'a withdrawal',
    async open() {
      await renderScreen('Withdraw');
      await fill('请输入提现金额', '19.99');
      await tap('提现');
    },
    taps: ['确认提现', () => enterCode('balance', phone), '确认提现'],
    edit: () => fill('请输入提现金额', '500'),
    endpoint: balanceWithdraw,
    // `change` holds differences to these figures: 19.99 yuan withdrawn is 1999 fen less and one
    // record more.
    count: () => ({ fen: money(), withdrawals: withdrawals(currentWorld()).length }),
    change: { fen: -1999, withdrawals: 1 },
    done: () => shownScreen()?.name !== 'Withdraw',
  },
  {
    name: 'adding a card',
    open: fillNewCard,
    taps: ['完成', () => enterCode('account', phone), '完成'],
    // Another valid number of the same bank, so the text that `enterCard` waits for stays the same
    // and only the last digits tell the cards apart.
    edit: () => enterCard('6228480322187654339', /农业银行/),
    like: { primaryAccount: '6228480322187654339' },
    endpoint: addBank,
    // The number from `fillNewCard` ends in 4321 and the one from `edit` in 4339, so `mine` tells
    // which of the two was stored. It turns from 0 to 1 only if no card of the owner contained
    // 4321 before.
    count: () => ({
      cards: cardsOf(currentWorld(), 1).length,
      mine: Number(JSON.stringify(cardsOf(currentWorld(), 1)).includes('4321')),
    }),
    change: { cards: 1, mine: 1 },
    done: () => shownScreen()?.name !== 'AddBank',
  },
  {
    name: 'unbinding a card',
    // The first card must not be the main one, which can't be unbound.
    open: () => renderScreen('SetBank', { data: cardsOf(currentWorld(), 1)[0] as never }),
    taps: ['解绑', '确定解绑'],
    endpoint: deleteBank,
    count: () => ({ cards: cardsOf(currentWorld(), 1).length }),
    change: { cards: -1 },
    done: () => shownScreen()?.name !== 'SetBank',
    isHarmless: true,
  },
]);

test('a wrong code frees its button; a withdrawal that the bank sends back is in the balance again', async () => {
  await renderScreen('Withdraw');
  const before = money();
  // 9.99 yuan is one fen below the minimum of 10, so the form refuses it before any code is asked
  // for.
  await fill('请输入提现金额', '9.99');
  await tap('提现');
  await screen.findByText('提现失败，最小提现金额为10元');
  await tap('到账银行');
  await tap('**** **** **** 0000');
  // Replaces the 9.99 with the whole balance, which is why exactly 0 is left after the withdrawal.
  await tap('全部提现');
  await tap('提现');
  await tap('获取验证码');
  await screen.findByText('60秒后重新获取');
  // A wrong code while the countdown still runs: the refusal has to end the countdown and empty
  // the field, as `useCodeForm` does in `onRefused`.
  await fill('请输入验证码', '1');
  await tap('确认提现');
  await screen.findByText('重新发送');
  expect(screen.getByPlaceholderText('请输入验证码')).toHaveDisplayValue('');
  // Types the code that was already sent, which is still good after one wrong try. `enterCode`
  // would have sent a new one.
  await fill('请输入验证码', codeSentTo('balance', phone));
  await tap('确认提现');
  await screen.findByText('提现成功');
  expect(money()).toBe(0);
  // The withdrawal is accepted at first; only with the passing of platform time does the bank turn
  // it down and the money return.
  passTime(10);
  expect(money()).toBe(before);
  await screen.unmount();
  await renderScreen('MyBalance');
  await tap('提现记录');
  expect(await screen.findAllByText('提现失败')).toHaveLength(2);
});

test('the main card stands in for a chosen one that was unbound meanwhile', async () => {
  await renderScreen('Withdraw');
  await tap('到账银行');
  await tap('**** **** **** 0000');
  await screen.findByText(/工商银行/);
  // Leaving the screen and coming back makes `useReceivingCard` load the cards again, since it
  // asks on focus.
  await act(() => goPage('AboutPage'));
  // Takes the chosen card away on the platform only. The reloaded list then has no card with the
  // held number, and the hook falls back to the main one.
  bankCards(currentWorld()).splice(0, 1);
  await act(() => goBack());
  expect(await screen.findByText(/招商银行/)).toBeOnTheScreen();
});

test('after a refusal the balance is shown as it is by now', async () => {
  await renderScreen('Withdraw');
  await tap('全部提现');
  // Runs after the whole balance was filled in, so the form asks for more than is left. Of
  // 12,220,950 fen, for example, 12,170,950 are moved away and 50,000 remain, the 500 yuan
  // expected below.
  moveMoney(currentWorld(), { from: balance(1), amount: money() - 50_000, title: '提现' });
  await tap('提现');
  await enterCode('balance', phone);
  await tap('确认提现');
  expect(await screen.findByText('当前可提现金额：500元')).toBeOnTheScreen();
});

test('nobody hears of an empty balance before the balance has come', async () => {
  // This promise never settles, so the balance stays unknown for the whole test. Unknown must not
  // be treated as zero.
  next(getBalanceDetail, { after: new Promise(() => {}) });
  await renderScreen('MyBalance');
  await press('提现');
  // Gives a wrong message time to appear; without it the check could pass too early.
  await pause();
  expect(screen.queryByText('暂无可提现余额')).toBeNull();
});

test('a movement stands once in the bill, also when money comes in meanwhile', async () => {
  const world = currentWorld();
  // Each piece has its own title, so a row that is listed twice can be counted by its text.
  const sell = (piece: number) => moveMoney(world, { to: balance(1), amount: 100 + piece, title: `货款${piece}号` });
  for (let piece = 1; piece <= 30; piece += 1) sell(piece);
  await renderScreen('MyBalance');
  const newest = await screen.findByText('货款30号');
  // The new movement pushes the older ones down by one place. With pages of 20 rows, the first
  // page held 30 to 11, and the second now starts with 11 again.
  sell(31);
  await scrollToEnd(newest);
  // Number 10 shows that the next page has arrived; only then does counting number 11 mean
  // anything.
  await screen.findByText('货款10号');
  expect(screen.getAllByText('货款11号')).toHaveLength(1);
});

test('staff see the balance and may not withdraw', async () => {
  await renderScreen('MyBalance', undefined, { as: 'staff' });
  await screen.findByText('¥ 122,209.50');
  await press('提现');
  await screen.findByText('员工账号暂无此功能权限，敬请期待！');
  // The message alone would not prove that the withdrawal screen stayed closed.
  expect(shownScreen()?.name).toBe('MyBalance');
});

test('a changed number loses its bank, and a refused code request starts no countdown', async () => {
  await fillNewCard();
  // Only the request for the code is refused, so the button has to keep its first text instead of
  // counting down.
  next(getAccountSms, { code: 140099, message: '请稍后再试' });
  await tap('获取验证码');
  await screen.findByText('请稍后再试');
  expect(screen.getByText('获取验证码')).toBeOnTheScreen();
  // Sends the code on the platform itself, without the button, and fills the last open field. The
  // missing bank is then the only reason for the disabled button below.
  await enterCode('account', phone);
  await fill('请输入银行卡卡号', '6222021202044511111');
  expect(screen.getByRole('button', { name: '完成' })).toBeDisabled();
});

// Phone and code come first, so the form is complete as soon as the bank of the number is known,
// with no blur of the card's field.
test('who types the card last needn’t leave its field, and hears nothing of a number that was not complete', async () => {
  await renderScreen('AddBank');
  await fill('请输入该银行卡预留手机号', phone);
  await enterCode('account', phone);
  const asked = watchRequests();
  next(getBankName, { code: 140100, message: '卡号有误' });
  await fill('请输入银行卡卡号', '6228480322187654');
  // Waits until the 16 digits have been asked about, so that the prepared refusal goes to them and
  // not to the full 19 digits typed next.
  await waitFor(() => expect(asked(getBankName)).toHaveLength(1));
  await fill('请输入银行卡卡号', '6228480322187654321');
  await waitFor(() => expect(screen.getByRole('button', { name: '完成' })).toBeEnabled());
  expect(screen.queryByText('卡号有误')).toBeNull();
});

test('the bank of a card is asked again until an answer comes', async () => {
  await renderScreen('AddBank');
  await fill('请输入该银行卡预留手机号', phone);
  await enterCode('account', phone);
  // `advanceTimers` lets the faked clock also run on with real time, so that waiting helpers don't
  // hang.
  jest.useFakeTimers({ advanceTimers: true });
  // Two failures in a row: the third request is the first to get a proper answer.
  next(getBankName, 'unreachable', 'lost');
  await fill('请输入银行卡卡号', '6228480322187654321');
  // The first step covers the wait after typing, the other two a retry each. The button is checked
  // before each step, so it must stay disabled through both failures.
  for (const ms of [600, 3000, 3000]) {
    expect(screen.getByRole('button', { name: '完成' })).toBeDisabled();
    await act(() => jest.advanceTimersByTimeAsync(ms));
  }
  await waitFor(() => expect(screen.getByRole('button', { name: '完成' })).toBeEnabled());
});

test.each([
  [1.4, /农业银行/],
  [1.6, '图片大小超过3M，请调整后重新上传'],
])('a photo of a card with %d MiB', async (size, shown) => {
  await renderScreen('AddBank');
  // The album takes bytes: 1.4 MiB is about 1,468,006 and still gets read, 1.6 MiB is about
  // 1,677,722 and is refused.
  stockAlbum(size * 1024 * 1024);
  await press('识别银行卡');
  await tap('相册');
  expect(await screen.findByText(shown)).toBeOnTheScreen();
});

test('the main card stays; another one is unbound and gone from the list', async () => {
  await renderScreen('MyBank');
  await tap('主卡');
  await screen.findByText('若要解绑主卡请先将其他银行卡设为主卡');
  resetTapClock();
  await tap('中国建设银行');
  await tap('解绑');
  await tap('确定解绑');
  // Both conditions are compared together, because the screen can change before the list has been
  // loaded again.
  await waitFor(() => expect([shownScreen()?.name, screen.queryByText('中国建设银行')]).toEqual(['MyBank', null]));
});

test('a card that became the main one unheard of is not called unbound', async () => {
  const card = cardsOf(currentWorld(), 1).find(({ setDefault }) => !setDefault);
  await renderScreen('SetBank', { data: card as never });
  // The platform carries out the change but its answer gets lost, and the list that could tell is
  // out of reach as well. The screen therefore still takes the card for an ordinary one.
  next(setDefaultBank, 'lost');
  next(getBankList, 'unreachable');
  await tap('设为主卡');
  await tap('确定设置');
  await tap('我知道了');
  await tap('解绑');
  await tap('确定解绑');
  await screen.findByText('主卡不能解绑');
  // The refusal must not be mistaken for a card that is already gone, which would close the
  // screen.
  expect(shownScreen()?.name).toBe('SetBank');
});

test('proofs of a transfer are handed in in their order, and the order opens', async () => {
  const order = sampleOrder(currentWorld(), 'inReview');
  await renderScreen('CompanyPayView', { orderNo: order.order_no, files: 'http://a/1,http://a/2,http://a/3' });
  await press('删除凭证2');
  // Going back with changed proofs asks first; choosing to go on must keep the deletion of the
  // second proof.
  await press('返回');
  await press('继续填写');
  await press('提交凭证');
  await waitFor(() => expect(shownScreen()?.name).toBe('OrderDetailInsidePage'));
  expect(sampleOrder(currentWorld(), 'inReview').transfer?.payment_doc).toBe('http://a/1,http://a/3');
});

test('the refused proof of a closed order asks for no further money', async () => {
  const order = sampleOrder(currentWorld(), 'inReview');
  const refused = { cantEdit: true, files: 'http://a/1', failureReason: '凭证模糊' };
  await renderScreen('CompanyPayView', { orderNo: order.order_no, ...refused });
  // Waits for the reason of the refusal first, so that the absent texts below are missing from a
  // drawn screen and not from an empty one.
  await screen.findByText('审核未通过：凭证模糊');
  expect(screen.getByRole('button', { name: '查看凭证1' })).toBeOnTheScreen();
  expect([screen.queryByText('转账金额'), screen.queryByText('收款账户')]).toEqual([null, null]);
});
