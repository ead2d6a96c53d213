import { useEffect, useRef, useState } from 'react';
import { payTypes, tradeStatus } from '@/core/codes/trade';
import { settleDoubt } from '@/core/doubts';
import { fenToYuan, formatPrice } from '@/core/format/price';
import { usePage } from '@/core/navigation/usePage';
import { replyCodes } from '@/core/request/codes';
import type { Envelope, Reply } from '@/core/request/endpoint';
import { isOk } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { useRecord } from '@/ui/page/useRecord';
import { notePayment } from '@/ui/pay/earlierPayments';
import { type PayBody, type PaymentHandlers, tellOpen, tellPaid } from '@/ui/pay/makePayment';
import { type PayWayRow, walletOf, walletWays } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import { colors } from '@/ui/theme';
import { useLatest } from '@/ui/useLatest';
import {
  balanceRefusedCode,
  getBalanceInside,
  getTradeConfig,
  type OrderPayment,
  type PayFlag,
  type PayReply,
  payOrderInside,
  selectBalanceInside,
} from '../api';
import { paidOrder } from '../rules';
import { useBankCode } from './useBankCode';

const allWays: PayWayRow[] = [
  { code: payTypes.balance, icon: 'coins', color: colors.orange, title: '余额支付' },
  ...walletWays,
  { code: payTypes.transfer, icon: 'credit-card', color: '#6B7CE8', title: '对公转账支付' },
];
const flags: Record<number, PayFlag> = { 1: 'is_wxpay', 2: 'is_alipay', 3: 'is_balance', 4: 'is_public_transfer' };

const [paid, inProgress] = [1, 3];
const stateOf = ({ body }: PayReply = {}) =>
  typeof body === 'object' && body && 'payState' in body ? body.payState : 0;

interface TradePayOptions {
  /** The order can be paid: the ways to pay and the balance are asked. */
  isPayable: boolean;
  /** Takes the reason why the order can't be paid as asked; left out, that is a toast. */
  onChanged?: (reason: string) => void;
}

const duePart = ({ order_no }: OrderPayment) => paidOrder({ order_no, status: tradeStatus.unpaid });

/** Pays a trade order by a wallet or from the balance, one payment at a time. */
export function useTradePay(handlers: PaymentHandlers, { isPayable, onChanged }: TradePayOptions) {
  const payment = usePayment(usePage(), handlers);
  const latest = useLatest(handlers);
  const config = useRecord({ ask: isPayable ? () => getTradeConfig({}) : undefined });
  const wallet = useRecord({ ask: isPayable ? () => getBalanceInside({}) : undefined, focus: true });
  const sms = useBankCode(wallet.data?.account_phone);
  const [isChecking, setIsChecking] = useState(false);
  const run = useRef({ isOpen: true, isChecking: false });
  useEffect(() => {
    run.current.isOpen = true;
    return () => {
      run.current.isOpen = false;
    };
  }, []);

  const availBalance = wallet.data?.availBalance ?? 0;
  const isOffered = (code: number) => Number(config.data?.[flags[code] as PayFlag]?.config_value) === 1;
  const covers = (fen: number) => availBalance > 0 && availBalance >= fen;

  /** The answer, and whether the server has said no; with neither, the outcome is unknown. */
  async function send(params: OrderPayment) {
    let isRefused = true;
    const ask = () =>
      payOrderInside({ ...params, loading: true }).catch((failure: Envelope | Error | string): Reply<PayReply> => {
        if (failure instanceof Error) isRefused = false;
        else if (onChanged && typeof failure === 'object' && failure.code === replyCodes.orderChanged) {
          isRefused = false;
          onChanged(failure.message ?? '');
          return undefined;
        }
        throw failure;
      });
    const reply = await payment.charge(duePart(params), ask, params.pay_type !== payTypes.balance);
    return { reply, isRefused: !reply && isRefused };
  }

  /** Asks once a second while the bank is at work. The user may leave meanwhile, but not pay again. */
  async function awaitBank(params: OrderPayment, first: number) {
    let state: number | undefined = first;
    run.current.isChecking = true;
    setIsChecking(true);
    const noted = await notePayment(duePart(params));
    while (state === inProgress && run.current.isOpen) {
      const reply = await selectBalanceInside(params).catch(() => undefined);
      // A question that is refused or lost says nothing about the payment.
      state = isOk(reply) ? stateOf(reply.data ?? {}) : undefined;
      await new Promise((resolve) => setTimeout(resolve, 1000));
    }
    if (state !== undefined && state !== inProgress && state !== paid) settleDoubt(noted);
    if (!run.current.isOpen) return;
    run.current.isChecking = false;
    setIsChecking(false);
    const { onPaid, onUnpaid, showOrder, reload } = latest.current;
    if (state === paid) {
      tellPaid();
      return onPaid();
    }
    if (state !== undefined) return onUnpaid();
    tellOpen();
    (showOrder ?? reload)();
  }

  return {
    sms,
    covers,
    config,
    wallet,
    isChecking,
    isBusy: payment.isBusy || isChecking,
    isUnsure: payment.isUnsure,
    isOffered,

    /** The ways on offer; the balance is grey when it doesn't cover the amount. */
    waysFor: (fen: number) =>
      allWays
        .filter(({ code }) => isOffered(code))
        .map((way) =>
          way.code === payTypes.balance
            ? { ...way, note: `余额：¥${formatPrice(fenToYuan(availBalance))}`, isOff: !covers(fen) }
            : way,
        ),

    submit: async (action: () => unknown) => (run.current.isChecking ? tellOpen() : payment.submit(action)),

    async byWallet(params: OrderPayment) {
      const { reply } = await send(params);
      const way = walletOf(params.pay_type);
      if (reply) await payment.pay({ order: duePart(params), way, body: reply.data?.body as PayBody | undefined });
    },

    /** True: the SMS code was declined, and the user needs the field for another one. */
    async byBalance(order_no: string, final_amount_sum: number) {
      const params = { order_no, pay_type: payTypes.balance, final_amount_sum, captcha: sms.code };
      const { reply, isRefused } = await send(params);
      if (isRefused) latest.current.onUnpaid();
      if (!reply) return false;
      if (reply.data?.code === balanceRefusedCode) {
        ToastBox.show(reply.data.msg);
        sms.setCode('');
        return true;
      }
      awaitBank(params, stateOf(reply.data ?? {}));
      return false;
    },
  };
}

export type TradePay = ReturnType<typeof useTradePay>;
