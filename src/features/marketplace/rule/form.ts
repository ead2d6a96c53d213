/*
 * Converts between the rule as the server stores it and the texts and id lists that the form
 * edits. Stored lists are comma-separated ids and the stored price is signed fen, while the form
 * has arrays, a direction and an unsigned yuan text. On the way back `priceSettingOf` comes first,
 * as it may refuse, and `ruleOf` needs its result.
 */
import { omitBy } from 'es-toolkit/object/omitBy';
import { typedFen, yuanText } from '@/core/format/price';
import { type PriceSetting, type RuleList, ruleLists, type XianYuAutoSyncSetting } from '../types';

export const peerPrice = 2;
export const incompletePrice = '请完善闲鱼售价信息';

export interface PriceForm {
  price_type: number;
  /** 1 raises, 2 lowers. */
  priceSizeType: number;
  /** Yuan. */
  price: string;
}

type RuleForm = PriceForm &
  Record<RuleList, number[]> &
  Record<'price_min' | 'price_max' | 'expect_sync_time' | 'trade_rule' | 'assume_rule', string>;

/** What an amount field holds after typing: whole yuan, or what it held before. */
export const wholeYuan = (typed: string, before: string) =>
  /^\d*$/.test(typed) ? typed.replace(/^0+(?=\d)/, '') : before;

/**
 * The sign is dropped because `priceSizeType` carries it in the form.
 */
const unsignedYuan = (fen?: number) => yuanText(Math.abs(fen ?? 0));
const eachList = <T>(make: (list: RuleList) => T) =>
  Object.fromEntries(ruleLists.map((list) => [list, make(list)])) as Record<RuleList, T>;

/**
 * The empty parts are filtered out as texts, before they become numbers, so that id 0 survives:
 * "0,2" gives 0 and 2, while a missing list gives an empty one.
 */
export const formOf = (rule: Partial<XianYuAutoSyncSetting>): RuleForm => ({
  ...eachList((list) =>
    String(rule[list] ?? '')
      .split(',')
      .filter(Boolean)
      .map(Number),
  ),
  price_min: unsignedYuan(rule.price_min),
  price_max: unsignedYuan(rule.price_max),
  price_type: rule.price_type || 1,
  priceSizeType: (rule.price ?? 0) < 0 ? 2 : 1,
  price: unsignedYuan(rule.price),
  expect_sync_time: rule.expect_sync_time ?? '',
  trade_rule: rule.trade_rule || 'yhbOptional',
  assume_rule: rule.assume_rule || 'buyer',
});

/** Nothing while the amount is missing, or the basis is a price that the user may not see. */
export function priceSettingOf(
  { price_type, priceSizeType, price }: PriceForm,
  maySeePeer?: boolean,
): PriceSetting | undefined {
  // Only an empty text counts as missing; "0" is a valid amount.
  if (price === '' || (price_type === peerPrice && !maySeePeer)) return undefined;
  // Subtracting from 0 keeps a lowering by nothing at plain 0, where a minus sign would give -0.
  return { price_type, price: priceSizeType === 2 ? 0 - typedFen(price) : typedFen(price) };
}

export function ruleOf(authorize_id: number, form: RuleForm, price: PriceSetting): XianYuAutoSyncSetting {
  const { expect_sync_time, trade_rule, assume_rule } = form;
  // Only these texts are dropped when empty. The amounts are added afterwards and stay even as 0,
  // and a list with just id 0 stays too, as it joins to "0".
  const texts = { ...eachList((list) => form[list].join()), expect_sync_time, trade_rule, assume_rule };
  return {
    authorize_id,
    ...omitBy(texts, (text) => text === ''),
    ...price,
    price_min: typedFen(form.price_min),
    price_max: typedFen(form.price_max),
  };
}
