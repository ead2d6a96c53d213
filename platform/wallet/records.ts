/*
 * Keeps the wallet's settings, bank cards and withdrawals, with the rules for recognising, finding
 * and binding a card. The cards of all users share one list, so cardsOf and ownCard narrow it to
 * one user before a card is shown or changed. Binding a card and choosing the main one change the
 * stored objects in place. The sample withdrawals also book money movements when they are made.
 */
import { type AccountSetting, type BankCard, type WithdrawRecord, withdrawalStatus } from '@/features/wallet/types';
import { type Call, Refusal } from '../answer';
import { daysAgo } from '../clock';
import { numberOf } from '../login';
import { balance, moveMoney } from '../money';
import { found, nextId, records } from '../records';
import { userOf } from '../standing';
import type { World } from '../world';

/** Amounts in fen. */
export const accountSettings: Record<AccountSetting, number> = {
  recharge_bond: 200_000,
  buy_recharge_bond: 50_000,
  withdraw_amount_min: 1000,
  month_withdraw_count: 5,
  withdraw_fee_min: 200,
  withdraw_fee_max: 500,
};

/**
 * The order matters, since the first prefix that fits wins. The bare 62 has to stay last: 6225
 * falls through to it, but placed first it would also take 6222 and the rest.
 */
const banks = [
  { prefix: '6222', bankName: '中国工商银行股份有限公司', bankNo: '102' },
  { prefix: '6228', bankName: '中国农业银行股份有限公司', bankNo: '103' },
  { prefix: '6216', bankName: '中国银行股份有限公司', bankNo: '104' },
  { prefix: '6217', bankName: '中国建设银行股份有限公司', bankNo: '105' },
  { prefix: '62', bankName: '招商银行股份有限公司', bankNo: '308' },
];

export function bankOf(number: string) {
  // Anything but 16 to 19 plain digits is refused like an unknown bank, so a number with spaces
  // fails too.
  const bank = /^\d{16,19}$/.test(number) ? banks.find(({ prefix }) => number.startsWith(prefix)) : undefined;
  const { bankName, bankNo } = found(bank, '无法识别该银行卡，请核对卡号');
  return { bankName, bankNo };
}

/** Money sent to a card that ends in 0000 comes back, for this reason. */
export const bounceOf = (number: string) =>
  number.endsWith('0000') ? '收款银行卡单笔限额不足，请联系银行或更换银行卡' : undefined;

type OwnCard = BankCard & { id: number; user_id: number };

/**
 * User 1's first card ends in 0000, which makes a withdrawal to it bounce. The owner of a shop
 * with an opened account gets a main card numbered by user id: 36800 + 1 gives 6225885710236801,
 * which falls under the bare 62.
 */
export const bankCards = records((world) => {
  const card = (user_id: number, primaryAccount: string, setDefault: number) => {
    const { bankName } = bankOf(primaryAccount);
    return { user_id, primaryAccount, bankName, setDefault, mobile: userOf(world, user_id).phone };
  };
  const owners = world.shops.filter((shop) => shop.is_open_account).map((shop) => shop.user_id);
  return [
    card(1, '6222021202044510000', 0),
    ...owners.map((user) => card(user, `62258857102${36800 + user}`, 1)),
    card(1, '6217001540012345672', 0),
  ].map((fields, index): OwnCard => ({ id: index + 1, ...fields }));
});

export const cardsOf = (world: World, userId: number) => bankCards(world).filter(({ user_id }) => user_id === userId);

export const ownCard = ({ world, session }: Call, number: string) =>
  found(
    cardsOf(world, session.userId).find(({ primaryAccount }) => primaryAccount === number),
    '银行卡不存在或已解绑',
  );

export function makeMain(world: World, main: OwnCard) {
  // Compares by identity, so main must be the object stored in bankCards. A copy would leave the
  // user without a main card.
  for (const card of cardsOf(world, main.user_id)) card.setDefault = Number(card === main);
}

/** The first card is the main one in any case. */
export function bindCard({ world, session }: Call, primaryAccount: string, mobile: string, isMain: boolean) {
  // A filtered copy taken before the push, so a length of 0 further down still means that the user
  // had no card before this one.
  const own = cardsOf(world, session.userId);
  if (own.some((card) => card.primaryAccount === primaryAccount)) throw new Refusal(41901, '该银行卡已绑定');
  const { bankName } = bankOf(primaryAccount);
  const card = {
    id: nextId(bankCards(world)),
    user_id: session.userId,
    primaryAccount,
    bankName,
    mobile,
    setDefault: 0,
  };
  // Has to come before makeMain, which only marks cards that it finds in the list; the new one
  // starts with 0.
  bankCards(world).push(card);
  if (isMain || own.length === 0) makeMain(world, card);
}

/** Where the codes go, by what they confirm. */
export const codeFor = {
  account: (phone: string) => numberOf(phone, undefined, '绑卡'),
  balance: (phone: string) => numberOf(phone, undefined, '提现'),
  bail: (phone: string) => numberOf(phone, undefined, '保证金'),
};

/** The newest first. */
export const withdrawals = records(
  (world): (WithdrawRecord & { user_id: number })[] => {
    const amount = 2_000_000;
    // The two movements cancel out: 2000000 fen leave user 1's balance and come back a day later,
    // in step with the failed withdrawal below.
    moveMoney(
      world,
      { from: balance(1), amount, title: '提现', at: daysAgo(61) },
      { to: balance(1), amount, title: '提现失败退回', at: daysAgo(60) },
    );
    return [
      {
        id: 2,
        user_id: 1,
        amount,
        status: withdrawalStatus.failed,
        created_at: daysAgo(61),
        fail_reason: bounceOf('0000'),
      },
      { id: 1, user_id: 1, amount: 5_000_000, status: withdrawalStatus.paidOut, created_at: daysAgo(94) },
    ];
  },
  { early: true },
);
