import { records } from '../records';

/** The ids of the goods that a running stock check counts. */
export const goodsInCheck = records(() => new Set<number>());
