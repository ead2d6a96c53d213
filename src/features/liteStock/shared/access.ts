import { useEffect, useEffectEvent, useState } from 'react';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { SessionStore, type StaffInfo } from '@/core/account/session';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { getShopType } from '@/erp/common/api';
import { useRecord } from '@/ui/page/useRecord';

function rolesOf(staff?: StaffInfo | null) {
  const has = (role: number) => !staff || Boolean(staff.role_ids?.includes(role));
  return { staff, isBoss: !staff, canBook: has(1), canSell: has(2), showCostPrice: has(4) };
}

export type Roles = ReturnType<typeof rolesOf>;

/** What the user may do in the simple books, once that is read. Who lacks the `needed` role is told and sent back. */
export function useRoles(needed?: 'canBook' | 'canSell') {
  const page = usePage();
  const [roles, setRoles] = useState<Roles>();
  const read = useEffectEvent(async () => {
    const own = rolesOf(await SessionStore.getStaffInfo());
    if (!needed || own[needed]) return setRoles(own);
    ToastBox.show('您没有权限');
    closePage(page);
  });
  useEffect(() => {
    read();
  }, []);
  return roles;
}

/** Whose role is to book goods in may also list and delete them, as may who has the workbench's right; others are told. */
export async function mayChangeGoods(right: 'goods_on_sale_off' | 'goods_delete') {
  if (await hasPermisson(right)) return true;
  const staff = await SessionStore.getStaffInfo();
  if (staff && rolesOf(staff).canBook) return true;
  noPermissionToast(right === 'goods_on_sale_off' ? '暂无上下架权限，请联系管理员添加' : undefined);
  return false;
}

const chainShops: Record<number, string | undefined> = { 1: '自营店铺', 2: '租赁店铺' };

/**
 * The shop's kind; `barredAs` names one that neither books in nor sells here. With `refusal`, such a shop is told so
 * and sent back.
 */
export function useShopKind(refusal?: string) {
  const page = usePage();
  return useRecord({
    ask: () => getShopType(),
    read: ({ shop_type }) => ({ barredAs: chainShops[shop_type] }),
    blank: { barredAs: undefined },
    onLoaded: ({ barredAs }) => {
      if (!barredAs || !refusal) return;
      ToastBox.show(`${barredAs}${refusal}`);
      closePage(page);
    },
  });
}
