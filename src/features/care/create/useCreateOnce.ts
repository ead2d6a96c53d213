import { useRef } from 'react';
import { dataOf, untoldText } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { useSendOnce } from '@/ui/useSendOnce';
import { createNurseOrder, getNurseOrderList } from '../api';
import { careStatus } from '../codes';
import type { NurseOrder } from '../types';
import { requestOf } from './rules';

/** An order's photos, projects and amount. Every upload has an address of its own, so no other order has all three. */
const termsOf = ({ order_goods, before_pay_amount }: NurseOrder) =>
  JSON.stringify([
    order_goods?.map(({ front_pic, level }) => [front_pic, level?.map(({ nurse_id }) => nurse_id).sort()]),
    before_pay_amount,
  ]);

/** Keeps the order for a preview, and creates it only when there is none of these lines and this amount. */
export function useCreateOnce() {
  const last = useRef<{ terms: string; id?: number }>(undefined);
  const send = useSendOnce<{ id: number }>();

  /** The order's id. Where the user is asked first it gives none, and `onLater` hears when the order is there. */
  async function orderFor(preview: NurseOrder, onLater: () => void) {
    const terms = termsOf(preview);
    const keptId = () => (last.current?.terms === terms ? last.current.id : undefined);
    if (keptId()) return keptId();
    async function find() {
      const unpaid = await dataOf(getNurseOrderList({ page: 1, per_page: 10, status: careStatus.unpaid }));
      return unpaid?.data?.find((order) => termsOf(order) === terms);
    }
    let isLater = false;
    await send({
      async call() {
        // After a refused payment the buyer may have gone back, and come here again with the same goods.
        const waiting = await find();
        return waiting ? { code: 0, data: waiting } : createNurseOrder({ ...requestOf(preview), loading: isLater });
      },
      lookIn: '养护订单列表',
      form: terms,
      find,
      onDone(order) {
        last.current = { terms, id: order?.id };
        if (!order?.id) ToastBox.show('创建订单失败');
        else if (isLater) onLater();
      },
      onRefused(reply) {
        ToastBox.show(untoldText(reply) || '创建订单失败');
        return true;
      },
    });
    isLater = true;
    return keptId();
  }

  return { orderFor, lastId: () => last.current?.id };
}
