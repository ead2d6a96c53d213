import { useRef, useState } from 'react';
import { useDeadlines } from '@/core/useDeadlines';
import { couponState } from '@/features/membership/types';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { getCouponListCon } from '../api';
import type { CourseCoupon } from '../types';

/** The coupons for one goods item: the committed one, and the choice in the drawer while that is open. */
export function useCoupons(goods_id: number | undefined) {
  const [committedId, commit] = useState<number>();
  const [drawer, setDrawer] = useState<{ id?: number }>();
  const takesAdvice = useRef(true);
  const lists = useRecord({
    ask: goods_id ? () => getCouponListCon({ goods_id }) : undefined,
    blank: {},
    onLoaded({ can_use }) {
      const advised = takesAdvice.current && can_use?.findLast(({ is_choose }) => is_choose === 1);
      if (!advised) return;
      commit(advised.id);
      setDrawer((open) => open && { id: open.id ?? advised.id });
    },
  });
  const load = (withAdvice: boolean) => {
    takesAdvice.current = withAdvice;
    return lists.reload();
  };

  const usable = lists.data?.can_use ?? [];
  const unusable = lists.data?.can_not_use ?? [];
  const running = [...usable, ...unusable].filter(({ state }) => state === couponState.usable);
  const now = useDeadlines(
    running.map(({ id, expiredate }) => ({ key: id, at: expiredate })),
    () => load(true),
  );
  // Looked up anew, so that a coupon that has run out counts no longer.
  const committed = usable.find(({ id }) => id === committedId);
  const chosen = usable.find(({ id }) => id === drawer?.id);

  return {
    usable,
    unusable,
    now,
    committed,
    chosen,
    isKnown: isSettled(lists),
    hasFailed: Boolean(lists.failure),
    isOpen: Boolean(drawer),
    open() {
      setDrawer({ id: committed?.id });
      // Who opens it before the first answer still gets the recommended coupon.
      load(!isSettled(lists));
    },
    /** What is being paid for stays without a coupon that comes late. */
    keep() {
      takesAdvice.current = false;
    },
    choose: ({ id }: CourseCoupon) => setDrawer({ id: id === chosen?.id ? undefined : id }),
    close: () => setDrawer(undefined),
    confirm() {
      commit(chosen?.id);
      setDrawer(undefined);
    },
  };
}
