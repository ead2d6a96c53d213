import type { PlatformItem } from '@/core/api';
import { skipPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';

/** From which list a style was opened. */
export const entries = { search: 1, follows: 11, records: 14 } as const;

export const firstPicture = (joined?: string | null) => joined?.split(',')[0] ?? '';

export function openStyle(
  page: PageRef,
  style: PlatformItem | null | undefined,
  path: number,
  cid = style?.category_id,
) {
  if (style?.id)
    skipPage(page, 'CheckPriceDetail', { id: style.id, cid, url: style.media?.official_positive_images, path });
}

/** A fraction as "+5.23%" or "-3.1%"; nothing for no change. */
export function changeText(fraction: unknown) {
  const change = Number(fraction);
  return change ? `${change > 0 ? '+' : ''}${Math.round(change * 10_000) / 100}%` : '';
}

export const filterNum = (count: number | string = 0) =>
  Number(count) > 10_000 ? `${Math.trunc(Number(count) / 10_000)}万+` : String(count ?? 0);

/** "2023-05" of "2023-05-17". */
export function filterDay(text = '') {
  const parts = text.split('-');
  return parts.length === 3 ? parts.slice(0, 2).join('-') : '-';
}

/** What is searched for the values of a wash label. */
export const labelKey = (theme: string, color: string) =>
  [theme.slice(0, 6), ...[theme.slice(6, 12), color].filter(Boolean)].join('-');
