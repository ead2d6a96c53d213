import { sumBy } from 'es-toolkit/math/sumBy';
import { checkInputNumber } from '@/core/format/input';
import { startYuan, yuanToFen } from '@/core/format/price';
import type { ConsignSettleRecord } from '../types';

/** A line on the settlement form: `amount` is yuan as typed, empty until there is one. */
export type Line = Omit<ConsignSettleRecord, 'amount'> & { amount: string; error?: string };

export const lineOf = (record: ConsignSettleRecord, fen = 0): Line => ({
  ...record,
  amount: fen ? startYuan(fen) : '',
});

/** Whole yuan only; a starting amount loses its decimals and may be longer than what can be typed. */
export function editedAmount(before: string, text: string) {
  const digits = checkInputNumber(text.split('.')[0] ?? '');
  return digits.length <= Math.max(7, before.length) ? digits : before;
}

export const piecesOf = ({ goods_num = 0, num }: Line) => goods_num - (num ?? 0);
export const fenOf = ({ amount }: Line) => yuanToFen(amount) ?? 0;
export const totalsOf = (lines: Line[]) => ({
  total_num: sumBy(lines, piecesOf),
  total_actual_amount: sumBy(lines, fenOf),
});
