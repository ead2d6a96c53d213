import { useRef, useState } from 'react';
import { ownKey } from '@/core/account/ownKey';
import { StorageUtil } from '@/core/storage';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import type { ErpGoodsRecord } from '@/erp/common/api';

type Drafts = Record<string, ErpGoodsRecord[] | undefined>;

/** The goods of an order that isn't sent yet, kept on the phone under `key`, one list for each of the shop's warehouses. */
export function useDraft(key: string, warehouseId: number | string) {
  const [rows, setRows] = useState<ErpGoodsRecord[]>([]);
  const latest = useRef(rows);
  const found = useRef<{ place: string; drafts: Drafts }>(undefined);

  useAsyncEffect(async () => {
    const place = await ownKey(key);
    const drafts = (await StorageUtil.get<Drafts>(place)) ?? {};
    found.current = { place, drafts };
    const kept = drafts[warehouseId];
    if (!Array.isArray(kept)) return;
    latest.current = kept;
    setRows(kept);
  }, [key, warehouseId]);

  // Stored at once, not in an effect: a sent order empties the list as its screen closes.
  const changeRows = (next: (current: ErpGoodsRecord[]) => ErpGoodsRecord[]) => {
    latest.current = next(latest.current);
    setRows(latest.current);
    if (!found.current) return;
    const { place, drafts } = found.current;
    StorageUtil.save(place, { ...drafts, [warehouseId]: latest.current });
  };
  return [rows, changeRows] as const;
}
