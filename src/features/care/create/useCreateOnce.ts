import { useRef } from 'react';
import { dataOf, isOk, untoldText } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { createNurseOrder, getNurseOrderList } from '../api';
import type { ChosenOrder } from '../types';

const photosOf = (lines: { front_pic?: string }[] = []) => lines.map(({ front_pic }) => front_pic).join();

/** Gives the id of the order for these lines, and creates it only when there is none yet. */
export function useCreateOnce() {
  const last = useRef<{ lines: string; id?: number; isInDoubt?: boolean }>({ lines: '' });

  async function orderFor(request: ChosenOrder) {
    const lines = JSON.stringify(request);
    if (last.current.lines !== lines) last.current = { lines };
    const order = last.current;
    if (order.isInDoubt) {
      // Every upload has an address of its own, so the photos tell the order.
      const unpaid = await dataOf(getNurseOrderList({ page: 1, per_page: 10, status: 2 }));
      if (!unpaid) return undefined;
      order.id = unpaid.data?.find(({ order_goods }) => photosOf(order_goods) === photosOf(request.data))?.id;
      order.isInDoubt = false;
    }
    if (order.id) return order.id;

    const outcome = await createNurseOrder(request).catch((failure: unknown) => failure);
    order.isInDoubt = outcome instanceof Error;
    if (isOk(outcome)) order.id = (outcome.data as { id?: number } | null)?.id;
    if (!order.id) ToastBox.show(untoldText(outcome) || '创建订单失败');
    return order.id;
  }

  return { orderFor, lastId: () => last.current.id };
}
