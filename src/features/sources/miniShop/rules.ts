/*
 * Holds the blank state of the sync form and turns a filled one into the setting to send. Prices
 * remain text until `settingOf` checks and converts them. Its callers must tell two results apart:
 * a string is a message for the user, an object is the setting.
 */
import { yuanToFen } from '@/core/format/price';
import type { SyncSetting } from '../types';

export interface Named {
  id: number;
  name?: string;
}

/** What is chosen for a new setting; prices in yuan, as typed. */
export interface SyncGoodsFilter {
  categoryId: number[];
  levelId: number[];
  brandId: number[];
  selectShops: Named[];
  peer_price_start: string;
  peer_price_end: string;
  profit: number;
}

export const noFilter: SyncGoodsFilter = {
  categoryId: [],
  levelId: [],
  brandId: [],
  selectShops: [],
  peer_price_start: '',
  peer_price_end: '',
  profit: 10,
};

/**
 * Text that is no number passes unchanged, as NaN is above nothing; `settingOf` refuses it later.
 */
export const cappedPrice = (text: string) => (Number(text) > 20_000_000 ? '20000000' : text);

/** The setting to send, or what is wrong with the choices. */
export function settingOf(filter: SyncGoodsFilter): Omit<SyncSetting, 'id'> | string {
  const bounds = [filter.peer_price_start, filter.peer_price_end].map((text) => text.trim());
  // Accepts "", "12", "12." and "12.50"; refuses ".5", "-1" and "12.345".
  if (bounds.some((text) => !/^(\d+(\.\d{0,2})?)?$/.test(text))) return '请输入正确的价格';
  const [peer_price_start, peer_price_end] = bounds.map((text) => (text ? Number(yuanToFen(text)) : undefined));
  // An open bound is undefined and turns into NaN here, which makes the comparison false, so a
  // range with one bound passes. Equal bounds pass too.
  if (Number(peer_price_start) > Number(peer_price_end)) return '最低价格不能高于最高价格';
  return {
    category_ids: filter.categoryId,
    degrees: filter.levelId,
    brand_ids: filter.brandId,
    shop_ids: filter.selectShops.map(({ id }) => id),
    peer_price_start,
    peer_price_end,
    profit: filter.profit,
  };
}
