import { useEffect, useState } from 'react';
import { fenToYuan } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { succeed } from '@/core/request/succeed';
import { getSmsXyd } from '../api';

const payingAnOrder = 9;

/** The SMS code that confirms a payment from the balance, and the seconds until another may be asked. */
export function useBankCode(phone = '') {
  const [code, setCode] = useState('');
  /** The amount that the last code was sent for. */
  const [sentFor, setSentFor] = useState<number>();
  const [seconds, setSeconds] = useState(0);

  const isCounting = seconds > 0;
  useEffect(() => {
    if (!isCounting) return;
    const timer = setInterval(() => setSeconds((left) => left - 1), 1000);
    return () => clearInterval(timer);
  }, [isCounting]);

  const ask = useLockFn(async (fen: number) => {
    if (!(await succeed(getSmsXyd({ tradeType: payingAnOrder, mobile: phone, amount: String(fenToYuan(fen)) }))))
      return;
    setSentFor(fen);
    setSeconds(59);
  });

  return { phone, code, setCode, sentFor, seconds, isCounting, ask };
}

export type BankCode = ReturnType<typeof useBankCode>;
