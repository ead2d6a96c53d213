import { typedFen } from '@/core/format/price';
import type { AccountSetting, AccountSettings, BankCard } from '../types';

/** What a field for yuan keeps of the typed text; more than `most` fen becomes `most`. */
export function keepAmount(text: string, most = Number.POSITIVE_INFINITY) {
  const kept = /^\d+(\.\d{0,2})?/.exec(text.replace(/^\D/, ''))?.[0] ?? '';
  return typedFen(kept) > most ? String(most / 100) : kept;
}

/** Nothing for a setting that the server hasn't sent. */
export function settingOf(settings: AccountSettings | undefined, name: AccountSetting) {
  const value = Number(settings?.[name]?.config_value ?? Number.NaN);
  return Number.isNaN(value) ? undefined : value;
}

export const isMain = (card: BankCard) => card.setDefault === 1;

/** The main card changes places with the first one. */
export function mainFirst(cards: BankCard[]) {
  const at = Math.max(0, cards.findIndex(isMain));
  return cards.map((card, index) => (index === 0 ? cards[at] : index === at ? cards[0] : card) ?? card);
}

/** Fen from which a withdrawal costs the higher fee. */
export const higherFeeFrom = 5_000_000;

export const staffText = '员工账号暂无此功能权限，敬请期待！';
