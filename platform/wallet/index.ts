/*
 * Answers the wallet's requests: sending codes, listing and binding bank cards, and showing and
 * withdrawing the balance. A code is sent under a number made by codeFor and later spent under one
 * made the same way, so the phone and the purpose must match in both steps. Cards and withdrawals
 * are kept in the world's records, while the balance is worked out from money movements. A
 * withdrawal starts in review and is settled by a delayed step.
 */
import { mapValues, sumBy } from 'es-toolkit';
import {
  addBank,
  balanceWithdraw,
  deleteBank,
  getAccountSet,
  getAccountSms,
  getBailSms,
  getBalanceDetail,
  getBalanceList,
  getBalanceRecord,
  getBalanceSms,
  getBankList,
  getBankName,
  getOrcBank,
  setDefaultBank,
} from '@/features/wallet/api';
import { withdrawalStatus } from '@/features/wallet/types';
import { answer, type Call, page, Refusal } from '../answer';
import { aMoment, later, nowText } from '../clock';
import { isPhone, sendCode, spendCode } from '../login';
import { amountIn, balance, escrow, moveMoney, movementsOf } from '../money';
import { found, nextId } from '../records';
import { ownerIdOf, userOf } from '../standing';
import { storedFile } from '../storage';
import { isSeller, takeHomeOf, tradeOrders } from '../trade/records';
import {
  accountSettings,
  bankCards,
  bankOf,
  bindCard,
  bounceOf,
  cardsOf,
  codeFor,
  makeMain,
  ownCard,
  withdrawals,
} from './records';

const owner = { ownerOnly: 'strictly' } as const;

answer(getAccountSet, () => mapValues(accountSettings, (value) => ({ config_value: String(value) })));

answer(
  getAccountSms,
  ({ mobile }) => {
    if (!isPhone(mobile)) throw new Refusal(40010, '手机号格式不正确');
    sendCode(codeFor.account(mobile));
  },
  owner,
);
// Unlike the other two, this code goes to the phone of the account itself; nothing in the request
// can redirect it.
answer(getBailSms, (_, { world, session }) => sendCode(codeFor.bail(userOf(world, session.userId).phone)), owner);
answer(
  getBalanceSms,
  ({ phone }, { world, session }) => {
    // The phone must belong to one of the user's bound cards, because the withdrawal later spends
    // the code under the phone of the chosen card.
    if (!cardsOf(world, session.userId).some(({ mobile }) => mobile === phone)) {
      throw new Refusal(41902, '请先选择到账银行卡');
    }
    sendCode(codeFor.balance(phone));
  },
  owner,
);

// Bank cards

answer(getBankList, (_, { world, session }) => ({ detailList: cardsOf(world, session.userId) }));
answer(getBankName, ({ card_no }) => bankOf(card_no));
/** Nothing is read here: every photo shows a card that isn't bound yet. */
answer(getOrcBank, ({ image_src }, { world }) => {
  found(storedFile(image_src), '图片不存在，请重新上传');
  // Fifteen fixed digits and four counted ones make 19, a length that bankOf accepts, and the
  // start 6228 finds a bank. With 7 as the next id the number ends in 4307.
  return { data: { cardNumber: `622848032218765${4300 + nextId(bankCards(world))}` } };
});

answer(
  addBank,
  ({ primaryAccount, mobile, verifyCode, setDefault, bankNo }, call) => {
    // The bank chosen in the form has to be the one that the number itself points to. This comes
    // before the code is spent, so a mismatch doesn't use it up.
    if (bankOf(primaryAccount).bankNo !== bankNo) throw new Refusal(41903, '开户银行与卡号不符');
    spendCode(codeFor.account(mobile), verifyCode);
    bindCard(call, primaryAccount, mobile, setDefault === 1);
  },
  owner,
);
answer(
  deleteBank,
  ({ primaryAccount }, call) => {
    const card = ownCard(call, primaryAccount);
    // Another card has to be made the main one first, so unbinding doesn't take the main card
    // away.
    if (card.setDefault === 1) throw new Refusal(41904, '主卡不能解绑');
    bankCards(call.world).splice(bankCards(call.world).indexOf(card), 1);
  },
  owner,
);
answer(setDefaultBank, ({ primaryAccount }, call) => makeMain(call.world, ownCard(call, primaryAccount)), owner);

// The balance

const withdrawalsOf = (call: Call) => withdrawals(call.world).filter(({ user_id }) => user_id === ownerIdOf(call));

/**
 * A withdrawal counts in the month it was written, whatever became of it, so a failed one uses up
 * a turn too. The first seven characters of the time are year and month. With a limit of 5 and two
 * withdrawals this month, 3 are left.
 */
const withdrawalsLeft = (call: Call) =>
  accountSettings.month_withdraw_count -
  withdrawalsOf(call).filter(({ created_at }) => created_at.startsWith(nowText().slice(0, 7))).length;

/** The seller's share of the orders whose money the platform still holds. */
const awaitedBy = (call: Call) =>
  sumBy(tradeOrders(call.world), (order) =>
    isSeller(call, order) && amountIn(call.world, escrow(order.order_no)) > 0 ? takeHomeOf(order) : 0,
  );

// Money in review has already been taken off the balance, so frozen_amount stands beside it and
// isn't part of it.
answer(getBalanceDetail, (_, call) => ({
  balance: amountIn(call.world, balance(ownerIdOf(call))),
  take_home_price: awaitedBy(call),
  frozen_amount: sumBy(withdrawalsOf(call), ({ status, amount }) =>
    status === withdrawalStatus.inReview ? amount : 0,
  ),
  withdraw_count: withdrawalsLeft(call),
}));

answer(getBalanceList, (paging, call) => {
  const all = movementsOf(call.world, balance(ownerIdOf(call)));
  // Fen become yuan here, so 2000000 is shown as 20000. Only the page asked for is converted,
  // while the total counts all movements.
  const detailList = page(all, paging).data.map(({ title, amount, created_at, order_no }) => ({
    remark: title,
    transAmount: amount / 100,
    tradeTime: created_at,
    payOrderNo: order_no,
  }));
  return { detailList, totalRecords: all.length };
});

answer(getBalanceRecord, (paging, call) => page(withdrawalsOf(call), paging));

answer(
  balanceWithdraw,
  ({ amount, primaryAccount, verifyCode }, call) => {
    const { world, session } = call;
    const { mobile = '' } = ownCard(call, primaryAccount);
    if (amount < accountSettings.withdraw_amount_min) throw new Refusal(41905, '低于最小提现金额');
    if (withdrawalsLeft(call) < 1) throw new Refusal(41906, '本月提现次数已用完');
    // Spent after the checks on amount and count, so a withdrawal refused by them leaves the code
    // unused.
    spendCode(codeFor.balance(mobile), verifyCode);
    moveMoney(world, { from: balance(session.userId), amount, title: '提现' });
    const all = withdrawals(world);
    const withdrawal = {
      id: nextId(all),
      user_id: session.userId,
      amount,
      status: withdrawalStatus.inReview,
      created_at: nowText(),
    };
    all.unshift(withdrawal);
    // The closure holds the same object that was put in the list, so assigning to it changes the
    // stored withdrawal. Without a reason from bounceOf it counts as paid out.
    later(2 * aMoment, () => {
      const fail_reason = bounceOf(primaryAccount);
      Object.assign(withdrawal, {
        status: fail_reason ? withdrawalStatus.failed : withdrawalStatus.paidOut,
        fail_reason,
      });
      // The whole amount returns as a movement of its own, so the balance list shows both the
      // withdrawal and its return.
      if (fail_reason) moveMoney(world, { to: balance(session.userId), amount, title: '提现失败退回' });
    });
  },
  owner,
);
