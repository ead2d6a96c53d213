import { type Context, Hono } from 'hono';
import { genNoncestr, genSign } from '@/core/request/signature';
import type { PayBody } from '@/ui/pay/makePayment';
import { Refusal } from './answer';
import { records } from './records';
import { currentWorld } from './server';
import { settings } from './settings';
import type { World } from './world';

/** What a wallet is asked to pay. */
interface Bill {
  id: string;
  title: string;
  /** In fen. */
  amount: number;
  /** Marks as paid what the money is for; refuses when that can't be paid any more. */
  settle: () => void;
  isPaid?: boolean;
}

export const bills = records((): Bill[] => []);

const signOf = (id: string) => genSign({ id }, settings.signingKey);

/** Writes a bill and gives what the app hands over to the wallet: 1 WeChat Pay, 2 Alipay. */
export function writeBill(world: World, way: number, order: string, bill: Omit<Bill, 'id'>): PayBody {
  const id = `${order}-${bills(world).length + 1}`;
  const sign = signOf(id);
  bills(world).push({ id, ...bill });
  if (way === 2) {
    const total_amount = (bill.amount / 100).toFixed(2);
    return new URLSearchParams({ out_trade_no: id, subject: bill.title, total_amount, sign }).toString();
  }
  return {
    partnerid: 1900000109,
    prepayid: id,
    noncestr: genNoncestr(),
    timestamp: Math.trunc(Date.now() / 1000),
    package: 'Sign=WXPay',
    sign,
  };
}

function findBill(context: Context) {
  const bill = bills(currentWorld()).find(({ id }) => id === context.req.param('id'));
  return bill && context.req.query('sign') === signOf(bill.id) ? bill : undefined;
}

/** Asked by the wallets, not by the app: what a bill is about, and that the user has paid it. */
export const wallets = new Hono();

wallets.get('/:id', (context) => {
  const bill = findBill(context);
  return bill ? context.json({ title: bill.title, amount: bill.amount }) : context.notFound();
});

wallets.post('/:id', (context) => {
  const bill = findBill(context);
  if (!bill) return context.notFound();
  try {
    if (bill.isPaid) throw new Refusal(40920, '订单已支付，请勿重复支付');
    bill.settle();
    bill.isPaid = true;
    return context.text('');
  } catch (error) {
    if (error instanceof Refusal) return context.text(error.message, 409);
    throw error;
  }
});
