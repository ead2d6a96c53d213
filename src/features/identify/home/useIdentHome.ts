/*
 * Gathers what the home shows and hands it over as one object. Categories and prices are loaded in
 * turn by `getData`, which runs on opening, on the `lineBack` signal while prices are missing, and
 * whenever the screen calls it. The other parts are separate quiet records that don't hold up
 * `onReady`.
 */
import { withTimeout } from 'es-toolkit/promise/withTimeout';
import { useEffectEvent, useState } from 'react';
import { getVajraList, getVajraSwitch, mineInfoAction } from '@/core/api';
import { dataOf } from '@/core/request/outcome';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { useSignal } from '@/core/useSignal';
import { useRecord } from '@/ui/page/useRecord';
import { getIdentityCategory } from '../api';
import type { IdentifyCategory } from '../types';
import { getIdentExperts, getIdentHistory, getIdentityPrice, getIdentSummary } from './api';
import { categorizeAndSortData, type Prices, readPrices } from './rules';

/** What the home shows; `onReady` comes once, when the first try for categories and prices has ended or takes long. */
export function useIdentHome(onReady: () => void) {
  // Undefined while a request is under way, empty after a failed one.
  const [categories, setCategories] = useState<IdentifyCategory[]>();
  const [prices, setPrices] = useState<Prices>();

  /** An empty list when the categories didn't come. */
  async function getData() {
    setCategories(undefined);
    const list = await dataOf(getIdentityCategory());
    setCategories(list ?? []);
    // Without categories no prices are asked for, so they stay missing and `lineBack` tries both
    // again.
    if (!list) return;
    const rows = await dataOf(getIdentityPrice());
    if (rows) setPrices(readPrices(rows));
  }
  const open = useEffectEvent(async () => {
    // After 5 seconds just the waiting ends: `getData` runs on and still fills the state. The
    // catch lets `onReady` run after a timeout too.
    await withTimeout(getData, 5000).catch(() => undefined);
    onReady();
  });

  // A part of the home whose request fails is left out without a word.
  const isQuiet = true;
  const history = useRecord({ ask: () => getIdentHistory(), isQuiet }).data;
  const experts = useRecord({ ask: () => getIdentExperts(), read: categorizeAndSortData, blank: {}, isQuiet }).data;
  const isMember = useRecord({ ask: () => mineInfoAction(), isQuiet }).data?.is_member === 1;
  const summary = useRecord({ ask: () => getIdentSummary(), isQuiet }).data;
  const hasMerchants = useRecord({ ask: () => getVajraSwitch(), isQuiet }).data?.merchant_identification_status === 1;
  // Nothing is asked for until the switch has answered with 1.
  const merchant = useRecord({ ask: hasMerchants ? () => getVajraList({ position: 3 }) : undefined, isQuiet })
    .data?.[0];
  useAsyncEffect(open, []);
  useSignal('lineBack', () => {
    if (!prices) getData();
  });

  return { categories, prices, getData, history, experts, isMember, summary, merchant };
}
export type IdentHome = ReturnType<typeof useIdentHome>;
