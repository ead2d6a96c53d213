import { passTradeGate } from '../gates';
import { openPage } from '../navigation/navigation';
import { isForGuests, mayLinkOpen } from '../navigation/registry';
import type { PageRef } from '../navigation/routes';
import { outsideParams } from './outsideParams';
import { passVerification } from './push';

export interface CustomUrl {
  path: string;
  params: Record<string, string>;
}

/** Reads a link of the app's own scheme, such as "tosvi://Name?id=5". Its values are taken as they stand. */
export function parseCustomUrl(url: string): CustomUrl {
  const start = url.indexOf('://');
  if (start < 0) return { path: '', params: {} };
  const [path = ''] = url.slice(start + 3).split(/[?/]/);
  const pairs = (url.split('?')[1] ?? '').split('&').map((pair) => pair.split('='));
  return { path, params: Object.fromEntries(pairs.flatMap(([key, value = '']) => (key ? [[key, value]] : []))) };
}

/**
 * Anyone can write such a link, so it opens only screens marked for it, and only for users who pass both gates, unless
 * guests are invited there.
 */
export async function openCustomUrl(page: PageRef, url: string) {
  const { path, params } = parseCustomUrl(url);
  if (!mayLinkOpen(path)) return;
  // An invitation binds unasked, and nothing tells whose page the link comes from.
  const { invite_code: _, ...given } = params;
  const mayEnter = isForGuests(path) || ((await passVerification(page)) && (await passTradeGate()));
  if (mayEnter) openPage(page, path, outsideParams(path, given));
}
