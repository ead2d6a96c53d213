import type { PlatformItem } from '@/core/api';
import { formatDateMonth } from '@/core/format/time';
import type { AiSummary, PriceDealRecord } from '../types';

export type MarketRecord = PriceDealRecord & { isSame?: boolean };
/** Between the records stand the title of the near styles and the place of the recommended article. */
export type RecordRow = MarketRecord | { isTitle: 1 } | { isIden: true };

export function arrange(own: PriceDealRecord[], near: PriceDealRecord[], hasArticle: boolean): RecordRow[] {
  const rows: RecordRow[] = [...own];
  if (hasArticle && own.length > 0) rows.splice(2, 0, { isIden: true });
  if (own.length === 0 && near.length > 0) rows.push({ isTitle: 1 });
  return [...rows, ...near.map((record) => ({ ...record, isSame: true }))];
}

/** `origin` of what is offered in the trade market. */
const fromMarket = 120;
/** Either status of such goods: sold, or no longer on offer. */
const gone = 2;

/** The stock code of an offer that can still be bought. */
export const openOffer = (record: PriceDealRecord) =>
  record.origin === fromMarket && record.merchant_goods_sale_status !== gone && record.merchant_goods_status !== gone
    ? record.merchant_goods_stock?.stock_code
    : undefined;

export const checkNull = (quotes?: AiSummary) => !quotes?.old_market && !quotes?.pubilc_price_history?.[0]?.price;

const day = 86_400_000;

/** The months of a trend of so many days; it ends a month ago. */
export const trendMonths = (days: number, now = Date.now()) => ({
  start_date: formatDateMonth(now - (days + 30) * day),
  end_date: formatDateMonth(now - 30 * day),
});

export function sizeLine({ official_size_subtable: size }: PlatformItem) {
  if (size?.tag_default) return '默认尺寸';
  return size?.name ? `${size.name_en ?? ''}${size.name}` : '-';
}

export function lengthLine({ length, width }: PlatformItem) {
  const size = Math.trunc(Number(length) || Number(width));
  return size ? `底长${size}cm` : '-';
}
