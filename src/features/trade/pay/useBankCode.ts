import { useState } from 'react';
import { fenToYuan } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { succeed } from '@/core/request/succeed';
import { useResendPause } from '@/ui/form/useResendPause';
import { getSmsXyd } from '../api';

const payingAnOrder = 9;

/** The SMS code that confirms a payment from the balance, and the seconds until another may be asked. */
export function useBankCode(phone = '') {
  const [code, setCode] = useState('');
  /** The amount that the last code was sent for. */
  const [sentFor, setSentFor] = useState<number>();
  const { left: seconds, start } = useResendPause(phone, 59);

  const ask = useLockFn(async (fen: number) => {
    if (!(await succeed(getSmsXyd({ tradeType: payingAnOrder, mobile: phone, amount: String(fenToYuan(fen)) }))))
      return;
    setSentFor(fen);
    start();
  });

  return { phone, code, setCode, sentFor, seconds, isCounting: seconds > 0, ask };
}

export type BankCode = ReturnType<typeof useBankCode>;
