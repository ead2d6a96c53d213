import { sumBy } from 'es-toolkit/math/sumBy';
import { startYuan, yuanToFen } from '@/core/format/price';
import type { ConsignSettleRecord } from '../types';

/** A line on the settlement form: `amount` is yuan as typed, empty until there is one. */
export type Line = Omit<ConsignSettleRecord, 'amount'> & { amount: string; error?: string };

export const lineOf = (record: ConsignSettleRecord, fen = 0): Line => ({
  ...record,
  amount: fen ? startYuan(fen) : '',
});

export const piecesOf = ({ goods_num = 0, num }: Line) => goods_num - (num ?? 0);
export const fenOf = ({ amount }: Line) => yuanToFen(amount) ?? 0;
export const totalsOf = (lines: Line[]) => ({
  total_num: sumBy(lines, piecesOf),
  total_actual_amount: sumBy(lines, fenOf),
});
