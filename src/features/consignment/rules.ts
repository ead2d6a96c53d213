import { sum } from 'es-toolkit/math/sum';
import { type Amount, fenToYuan, followYuan, formatPrice } from '@/core/format/price';
import type { Counts } from './types';

export interface StateTab {
  name: string;
  /** Left out: all. */
  status?: number;
  /** The key of its count; "all" is the sum of every count. */
  count?: string;
}

export const goodsTabs = [
  { name: '出售中', status: 1, count: 'on_sale' },
  { name: '锁单中', status: 2, count: 'locked' },
  { name: '已售出', status: 3, count: 'sold' },
  { name: '已结款', status: 4, count: 'settled' },
  { name: '已退回', status: 5, count: 'returned' },
] as const;

export const orderGoodsTabs: readonly StateTab[] = [{ name: '全部' }, ...goodsTabs];

export const returnTabs: readonly StateTab[] = [
  { name: '待确认', status: 0, count: 'wait' },
  { name: '待发货', status: 1, count: 'wait_delivery' },
  { name: '已退回', status: 2, count: 'returned' },
];

const countOf = (value: unknown) => Number.parseInt(String(value), 10) || 0;

export function tabLabel({ name, count }: StateTab, counts: Counts = {}) {
  const shown = count === 'all' ? sum(Object.values(counts).map(countOf)) : count && countOf(counts[count]);
  return shown ? `${name} ${shown}` : name;
}

/** The whole yuan that a settlement price starts at; `held` stays where the price isn't for this viewer. */
export const wholeYuan = (price: Amount, held = '') => followYuan(held, price).replace(/\..*/, '');

export const groupedYuan = (fen: Amount) => formatPrice(fenToYuan(fen));
