import { type IdentPayType, identPayTypes } from '@/core/codes/identification';
import type { Terms } from './types';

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

export const byCard = ({ cardneeded, cardnum = 0 }: Terms, title = '鉴定卡'): PayCard => ({
  payway: identPayTypes.card,
  title,
  needed: cardneeded,
  unit: '张',
  remaining: cardnum,
  isShort: cardneeded > cardnum,
});

export const byPoints = ({ scoreneeded, scoreavailable = 0 }: Terms): PayCard => ({
  payway: identPayTypes.points,
  title: '积分',
  needed: scoreneeded,
  unit: '积分',
  remaining: scoreavailable,
  isShort: scoreneeded > scoreavailable,
});

/** The card of the chosen way when the user has too little for it. */
export const shortCard = (cards: PayCard[], payway: IdentPayType) =>
  cards.find((card) => card.payway === payway && card.isShort);
