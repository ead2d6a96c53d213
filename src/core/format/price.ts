import { GoodClass } from '../grades';
import { shiftPoint } from './decimal';
import { checkInputNumber3 } from './input';

/** An amount as the server or a form gives it; a price that the viewer may not see is "-" or has stars in it. */
export type Amount = number | string | null | undefined;

export const isHiddenPrice = (value: unknown): value is string =>
  typeof value === 'string' && (value === '-' || value.includes('*'));

/** A hidden price comes back as it is, to be shown and never to be sent. */
export function fenToYuan(value: number | null | undefined): number;
export function fenToYuan(value: Amount): number | string;
export function fenToYuan(value: Amount) {
  return isHiddenPrice(value) ? value : Number(value) / 100 || 0;
}

/** Plain yuan, as an amount field begins with them: "19.9". A hidden price stays as it is. */
export const yuanText = (fen: Amount) => String(fenToYuan(fen));

/** The amount to send for what was typed; null when that is no amount. */
export function yuanToFen(value: Amount, options: { text: true }): string | null;
export function yuanToFen(value: Amount, options?: { text?: false }): number | null;
export function yuanToFen(value: Amount, { text = false } = {}) {
  const fen = Math.round(shiftPoint(value ?? '', 2));
  if (Number.isNaN(fen)) return null;
  return text ? String(fen) : fen;
}

const grouped = (whole: number | string) => String(whole).replace(/\B(?=(\d{3})+$)/g, ',');

/** An amount in yuan with commas and at most two decimals; `raw` is the server's field, which may be masked. */
export function formatPrice(value: Amount, raw?: unknown): string {
  if (isHiddenPrice(raw)) return raw;
  if (isHiddenPrice(value)) return value;
  // A sum of yuan that should be 0 may keep a binary remainder, smaller than even a fen counted in ten thousands.
  if (!(Math.abs(Number(value)) >= 0.000001)) return '0';
  const [whole = '', decimals] = String(value).split('.');
  return grouped(whole) + (decimals ? `.${decimals.slice(0, 2)}` : '');
}

/** Whole yuan, and from 100000 on in ten thousands. */
export function formatPriceNew(value: Amount) {
  if (isHiddenPrice(value)) return value;
  const yuan = Number(value) || 0;
  return yuan < 100000 ? grouped(Math.trunc(yuan)) : `${(Math.round(yuan / 100) / 100).toFixed(2)}万`;
}

/** Whole yuan, and from 10000 on in rounded ten thousands. */
export function formatPriceNew2(value: Amount) {
  const yuan = Number(value);
  if (!(yuan >= 10000)) return formatPriceNew(value);
  return `${(yuan / 10000).toFixed(yuan > 100000 ? 0 : 1)}万`;
}

/** A count or a sum, rounded to two decimals: sums of yuan carry traces of the binary fractions. */
export const toThousands = (value: Amount) =>
  formatPrice(isHiddenPrice(value) ? value : Math.round(shiftPoint(value ?? 0, 2)) / 100);

/** Yuan as most prices show them: "12,800" and "19.90". */
export const priceText = (yuan: number) => toThousands(yuan).replace(/\.\d$/, '$&0');

/** Yuan to the fen, as on a bill: "19.90". */
export const twoPlaces = (yuan: number) => yuan.toFixed(2);

/** 12345 is "1.23万": cut, so that nothing looks dearer than it is. */
export const numberToTenThousands = (value: number) => `${formatPrice(Math.floor(value / 100) / 100)}万`;

export const wanText = (value: Amount) =>
  Number(value) >= 10000 ? numberToTenThousands(Number(value)) : toThousands(value);

/** What an amount field keeps of the typed text. */
export const cleanYuan = (text: string, places = 2) => checkInputNumber3(text, places);

type Grade = number | string | null | undefined;

export const getLevel = (code: Grade) => GoodClass[Number(code)] ?? '级别缺失';

const shortGrades: Record<number, string> = {
  1000: '全新',
  990: '99新',
  980: '98新',
  950: '95新',
  900: '90新',
  850: '85新',
  800: '80新',
};

export const getLevelTwo = (code: Grade) => shortGrades[Number(code)] ?? '暂无';

/** Whole fen for what an amount field holds, "12." too; an empty one is 0. */
export const typedFen = (yuan: string) => yuanToFen(Number(yuan) || 0) ?? 0;

// A field that starts with a price of the server: where that isn't for this viewer, nobody has entered anything yet.

/** The yuan that the field starts with, for `count` pieces; none for a hidden price. */
export const startYuan = (price: Amount, count = 1) =>
  isHiddenPrice(price) ? '' : yuanText((Number(price) || 0) * count);

/** What the field holds when its price or the count has changed. Only a price that shows replaces what was typed. */
export const followYuan = (held: string, price: Amount, count = 1) =>
  isHiddenPrice(price) ? held : startYuan(price, count);

/** The fen to send, 0 for an emptied field; undefined, which a request leaves out, while a hidden price stands. */
export const fenToSend = (held: string, price: Amount) =>
  held === '' && isHiddenPrice(price) ? undefined : typedFen(held);
