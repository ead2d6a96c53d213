/*
 * Lets a simulated worker call the platform through typed endpoints. A session is opened once when
 * the phone is made, and its token goes with every later request, each signed afresh. A reply with
 * code 0 yields its data; another code becomes Refused.
 */
import { mapValues, pickBy } from 'es-toolkit';
import type { Endpoint } from '@/core/request/endpoint';
import { genSign, randomText } from '@/core/request/signature';
import { platform } from '../index';
import { currentWorld } from '../server';
import { openSession } from '../sessions';
import { settings } from '../settings';

export type Ask = <P extends object, R>(endpoint: Endpoint<P, R>, params: NoInfer<P>) => Promise<R>;

/** What a refused request ends with; anything else is a fault of the platform. */
export class Refused extends Error {}

/** The phone of someone who works in a shop. */
export function phoneOf(userId: number, shopId: number): Ask {
  const staff =
    currentWorld().staff.find(
      (one) => one.staff_user_id === userId && one.boss_shop_id === shopId && !one.is_default,
    ) ?? null;
  const Authorization = `Bearer ${openSession({ userId, shopId, staff }).token}`;
  return async ({ method, path }, params) => {
    // Null and undefined go before signing, so that the signature covers the same values that are
    // sent; String would otherwise put the word 'undefined' into a query. A 0 stays, as in w_id:
    // 0.
    const given = pickBy(params as Record<string, unknown>, (value) => value != null);
    const stamp = { noncestr: randomText(16), timestamp: Math.floor(Date.now() / 1000) };
    const headers = {
      ...mapValues(stamp, String),
      Authorization,
      scenestr: genSign({ ...given, ...stamp }, settings.signingKey),
    };
    const query = method === 'get' ? `?${new URLSearchParams(mapValues(given, String))}` : '';
    const body = method === 'get' ? undefined : JSON.stringify(given);
    const response = await platform.request(settings.baseUrl + path.replace(/^\//, '') + query, {
      method: method.toUpperCase(),
      headers,
      body,
    });
    const reply = await response.json();
    if (reply.code !== 0) throw new Refused(`${path}: ${reply.message}`);
    return reply.data;
  };
}

/**
 * Spread after the query in rowsOf, so it overrides a page given there. Rows beyond the first 2000
 * aren't seen.
 */
export const all = { page: 1, per_page: 2000 };

/** All rows of a list, in whichever of the two forms it comes. */
export async function rowsOf<P extends object, T>(
  ask: Ask,
  list: Endpoint<P, T[] | { data?: T[] }>,
  query: NoInfer<P>,
): Promise<T[]> {
  const reply = await ask(list, { ...query, ...all });
  return Array.isArray(reply) ? reply : (reply.data ?? []);
}
