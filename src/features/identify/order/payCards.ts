import type { IdentifyOrderType, IdentPayType } from '../types';
import type { Terms } from './useTerms';

/** A way to pay as the confirmation offers it. */
export interface PayCard {
  payway: IdentPayType;
  title: string;
  needed: number;
  /** Left out: yuan. */
  unit?: string;
  /** What the user has of it. */
  remaining?: number;
  isShort?: boolean;
}

/** The cards that each kind of order offers; orders for an item that is sent in list the wallets below them. */
export function payCardsOf(type: IdentifyOrderType, terms: Terms, isTraced: boolean): PayCard[] {
  const { price, cardneeded, cardnum, scoreneeded, scoreavailable } = terms;
  const card: PayCard = {
    payway: 3,
    title: type === 4 ? '估价卡' : '鉴定卡',
    needed: cardneeded,
    unit: '张',
    remaining: cardnum,
    isShort: cardneeded > cardnum,
  };
  if (type === 4) return [card];
  const points: PayCard = {
    payway: 4,
    title: '积分',
    needed: scoreneeded,
    unit: '积分',
    remaining: scoreavailable,
    isShort: scoreneeded > scoreavailable,
  };
  if (type !== 0) return [card, points];
  const online: PayCard = { payway: 1, title: '在线支付', needed: price / 100 };
  const listingTag: PayCard = { payway: 8, title: 'Quor挂牌', needed: 1, unit: '张' };
  return [online, card, points, ...(isTraced ? [listingTag] : [])];
}

/** The card of the chosen way when the user has too little for it. */
export const shortCard = (cards: PayCard[], payway: IdentPayType) =>
  cards.find((card) => card.payway === payway && card.isShort);
