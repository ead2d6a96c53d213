import { Refusal } from './answer';
import { daysAgo, nowText } from './clock';
import { records } from './records';
import type { World } from './world';

export interface Account {
  /** As a refusal names it: "余额不足". */
  kind: string;
  /** A user's id, or whatever else the kind is kept by. */
  owner: number | string;
}

const accountKind =
  (kind: string) =>
  (owner: Account['owner']): Account => ({ kind, owner });

export const balance = accountKind('余额');
export const bail = accountKind('保证金');
export const buyerBail = accountKind('买家保证金');
export const careBalance = accountKind('养护余额');
/** What the platform holds for an order, by the order's number. */
export const escrow = accountKind('担保款');

interface Transfer {
  /** Left out: the money comes from outside, such as a wallet. */
  from?: Account;
  /** Left out: it leaves, to a bank, a wallet or the platform itself. */
  to?: Account;
  /** Whole fen, above 0. */
  amount: number;
  /** What it is for, as lists of movements show it. */
  title: string;
  order_no?: string;
  /** For samples: when it was. */
  at?: string;
}

export interface Movement extends Account {
  id: number;
  /** Fen; negative when money left the account. */
  amount: number;
  title: string;
  order_no: string;
  created_at: string;
}

const samples: [Account, days: number, yuan: number, title: string][] = [
  [balance(1), 96, 86_400, '货款收入'],
  [balance(1), 94, -50_000, '提现'],
  [balance(1), 92, 32_250.5, '货款收入'],
  [balance(3), 95, 60_000, '订单退款'],
  [balance(6), 95, 128_000, '货款收入'],
  [balance(7), 95, 23_600, '货款收入'],
  [balance(8), 95, 9_800, '货款收入'],
  [balance(12), 95, 1_260, '货款收入'],
  ...[1, 6, 7, 8].map((user): (typeof samples)[number] => [bail(user), 180, 5_000, '缴纳保证金']),
  [careBalance(1), 100, 2_000, '充值'],
];

/** The only record of money: a balance is the sum of its movements. */
const ledger = records(() =>
  samples.map(
    ([account, days, yuan, title], index): Movement => ({
      ...account,
      id: index + 1,
      amount: yuan * 100,
      title,
      order_no: '',
      created_at: daysAgo(days),
    }),
  ),
);

const isOf = (account: Account) => (movement: Movement) =>
  movement.kind === account.kind && movement.owner === account.owner;

/** In fen. */
export const amountIn = (world: World, account: Account) =>
  ledger(world)
    .filter(isOf(account))
    .reduce((sum, { amount }) => sum + amount, 0);

/** The newest first, each with what was `left` after it. */
export function movementsOf(world: World, account: Account) {
  let left = 0;
  return ledger(world)
    .filter(isOf(account))
    .sort((one, other) => one.created_at.localeCompare(other.created_at))
    .map((movement) => {
      left += movement.amount;
      return { ...movement, left };
    })
    .reverse();
}

export function checkAmount(amount: number) {
  if (!Number.isSafeInteger(amount) || amount <= 0) throw new Refusal(40930, '金额不正确');
}

/** Runs `work`; when it is refused, the money that it has moved is back where it was. */
export function withMoneyBack(world: World, work: () => void) {
  const movements = ledger(world);
  const before = movements.length;
  try {
    work();
  } catch (error) {
    movements.length = before;
    throw error;
  }
}

/** The one way in which money moves: all of the transfers, or none when an account hasn't enough. */
export function moveMoney(world: World, ...transfers: Transfer[]) {
  const movements = ledger(world);
  withMoneyBack(world, () => {
    for (const { from, to, amount, title, order_no = '', at = nowText() } of transfers) {
      checkAmount(amount);
      if (from && amountIn(world, from) < amount) throw new Refusal(40931, `${from.kind}不足`);
      const write = (account: Account, change: number) =>
        movements.push({ ...account, id: movements.length + 1, amount: change, title, order_no, created_at: at });
      if (from) write(from, -amount);
      if (to) write(to, amount);
    }
  });
}
