import { useRef, useState } from 'react';
import { ownKey } from '@/core/account/ownKey';
import { doubtsAbout } from '@/core/doubts';
import { StorageUtil } from '@/core/storage';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import type { ErpGoodsRecord } from '@/erp/common/api';
import { askUser } from '@/ui/dialog/askUser';

/** An order takes all goods that are on the list, so those of a doubt were entered before it. */
export type DraftRow = ErpGoodsRecord & { entered_at?: number };
type Drafts = Record<string, DraftRow[] | undefined>;

/**
 * The goods of an order that isn't sent yet, kept on the phone under `key`, one list for each of the shop's warehouses.
 * `lookIn` is where the user sees a sent one: after a lost answer, goods found here may have been in it.
 */
export function useDraft(key: string, warehouseId: number | string, lookIn: string) {
  const [rows, setRows] = useState<DraftRow[]>([]);
  const latest = useRef(rows);
  const found = useRef<{ place: string; drafts: Drafts }>(undefined);

  // Stored at once, not in an effect: a sent order empties the list as its screen closes.
  const changeRows = (next: (current: DraftRow[]) => DraftRow[]) => {
    latest.current = next(latest.current);
    setRows(latest.current);
    if (!found.current) return;
    const { place, drafts } = found.current;
    StorageUtil.save(place, { ...drafts, [warehouseId]: latest.current });
  };

  useAsyncEffect(async () => {
    const place = await ownKey(key);
    const drafts = (await StorageUtil.get<Drafts>(place)) ?? {};
    found.current = { place, drafts };
    const kept = drafts[warehouseId];
    if (!Array.isArray(kept)) return;
    latest.current = kept;
    setRows(kept);
    const latestDoubt = (await doubtsAbout(`${lookIn} ${warehouseId}`)).at(-1);
    const isInDoubt = ({ entered_at = 0 }: DraftRow) => latestDoubt !== undefined && entered_at <= latestDoubt.since;
    if (!kept.some(isInDoubt)) return;
    askUser({
      title: '信息带入',
      content: `上次提交的商品可能已经生效，请先到${lookIn}查看。是否仍带入上次信息？`,
      cancelText: '清空',
      confirmText: '带入',
      handleConfirm() {},
      handleCancel: () => changeRows((current) => current.filter((row) => !isInDoubt(row))),
      backOnlyCloses: true,
    });
  }, [key, warehouseId]);
  return [rows, changeRows] as const;
}
