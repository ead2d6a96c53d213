import type { PayBody } from '@/ui/pay/makePayment';
import { type Account, checkAmount, moveMoney, withMoneyBack } from './money';
import { writeBill } from './wallets';
import type { World } from './world';

export interface Charge {
  /** A wallet, or an account on the platform such as `balance(userId)`. */
  way: 'wechat' | 'alipay' | Account;
  order_no: string;
  title: string;
  /** In fen; 0 is settled at once. */
  amount: number;
  /** Where the money goes; left out, the platform keeps it. */
  to?: Account;
  /** Refuses what can't be paid. Asked now, and again when the wallet pays. */
  check?: () => void;
  /** Gives what was bought. When it refuses, no money is taken. */
  settle: () => void;
}

/** Has something paid. An account pays at once; for a wallet it gives the `body` that the app hands over. */
export function charge(world: World, { way, order_no, title, amount, to, check, settle }: Charge): { body?: PayBody } {
  const from = typeof way === 'string' ? undefined : way;
  const pay = () =>
    withMoneyBack(world, () => {
      check?.();
      if (amount !== 0) moveMoney(world, { from, to, amount, title, order_no });
      settle();
    });
  if (from || amount === 0) {
    pay();
    return {};
  }
  checkAmount(amount);
  check?.();
  return { body: writeBill(world, way === 'alipay' ? 2 : 1, order_no, { title, amount, settle: pay }) };
}
