import { type Amount, fenToYuan, isHiddenPrice } from '@/core/format/price';

/** Fen as yuan without groups or fixed decimals; a hidden amount stays as it came. */
export const plainYuan = (fen: Amount) => (isHiddenPrice(fen) ? fen : String(fenToYuan(Number(fen) || 0)));
