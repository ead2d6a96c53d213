import { useEffect, useRef, useState } from 'react';
import { StorageUtil } from '@/core/storage';
import type { ErpGoodsRecord } from '@/erp/common/api';

type Drafts = Record<string, ErpGoodsRecord[] | undefined>;

/** The goods of an order that isn't sent yet, kept on the phone under `key`, one list for each warehouse. */
export function useDraft(key: string, warehouseId: number | string) {
  const [rows, setRows] = useState<ErpGoodsRecord[]>([]);
  const latest = useRef(rows);
  const drafts = useRef<Drafts>(undefined);

  useEffect(() => {
    StorageUtil.get<Drafts>(key).then((stored) => {
      drafts.current = stored ?? {};
      const kept = stored?.[warehouseId];
      if (!Array.isArray(kept)) return;
      latest.current = kept;
      setRows(kept);
    });
  }, [key, warehouseId]);

  // Stored at once, not in an effect: a sent order empties the list as its screen closes.
  const changeRows = (next: (current: ErpGoodsRecord[]) => ErpGoodsRecord[]) => {
    latest.current = next(latest.current);
    setRows(latest.current);
    if (drafts.current) StorageUtil.save(key, { ...drafts.current, [warehouseId]: latest.current });
  };
  return [rows, changeRows] as const;
}
