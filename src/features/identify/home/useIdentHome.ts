import { useEffectEvent, useState } from 'react';
import { getVajraList, getVajraSwitch, mineInfoAction } from '@/core/api';
import { dataOf } from '@/core/request/outcome';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { getIdentityCategory } from '../api';
import type { IdentifyCategory } from '../types';
import { getIdentExperts, getIdentHistory, getIdentityPrice, getIdentSummary } from './api';
import { categorizeAndSortData, type Prices, readPrices } from './rules';

/** Asked when the screen opens; a part that doesn't come stays away. */
function useLoaded<T>(load: () => Promise<T>) {
  const [data, setData] = useState<T>();
  useAsyncEffect(async () => setData(await load()), []);
  return data;
}

/** The merchants' own entry, while the server has it switched on. */
async function getIdenConfig() {
  const config = await dataOf(getVajraSwitch());
  if (config?.merchant_identification_status !== 1) return undefined;
  return (await dataOf(getVajraList({ position: 3 })))?.[0];
}

/** What the home shows; `onReady` comes once, when the first try for categories and prices has ended. */
export function useIdentHome(onReady: () => void) {
  const [categories, setCategories] = useState<IdentifyCategory[]>();
  const [prices, setPrices] = useState<Prices>();

  /** An empty list when the categories didn't come. */
  async function getData() {
    setCategories(undefined);
    const list = await dataOf(getIdentityCategory());
    setCategories(list ?? []);
    if (!list) return;
    const rows = await dataOf(getIdentityPrice());
    if (rows) setPrices(readPrices(rows));
  }
  const open = useEffectEvent(async () => {
    await getData();
    onReady();
  });

  const history = useLoaded(() => dataOf(getIdentHistory()));
  const experts = useLoaded(async () => categorizeAndSortData((await dataOf(getIdentExperts())) ?? []));
  const isMember = useLoaded(async () => (await dataOf(mineInfoAction()))?.is_member === 1);
  const summary = useLoaded(() => dataOf(getIdentSummary()));
  const merchant = useLoaded(getIdenConfig);
  useAsyncEffect(open, []);

  return { categories, prices, getData, history, experts, isMember, summary, merchant };
}
export type IdentHome = ReturnType<typeof useIdentHome>;
