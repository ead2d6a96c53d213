import { yuanToFen } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { askUser } from '@/ui/dialog/askUser';
import { useSendOrRenew } from '@/ui/useSendOrRenew';
import { consignmentReturnConfirm, getConsignmentReturnDetail, type PricedGoods } from '../api';
import { confirmSeen } from '../parts/confirmSeen';
import { type ConsignmentOrder, type ConsignmentReturnOrder, orderStatus } from '../types';

/** Until the desk has stored an order, the shop may change its goods. */
export const canChangeGoods = (status?: number) => status !== undefined && status < orderStatus.stored;

export function openShipping(page: PageRef, { id, goods_num }: ConsignmentOrder) {
  if (goods_num) skipPage(page, 'ConsignmentSend', { id });
  else ToastBox.show('商品数量不能为空');
}

/** Where the price isn't for this viewer, there is no settlement price until one is typed. */
export const areAllPriced = (goods: (Partial<PricedGoods> & { goods_id: number })[]): goods is PricedGoods[] =>
  goods.every(({ settle_price }) => settle_price !== undefined);

/** New prices in yuan, by line; each keeps its code, since a search may hide its line. */
export type TypedPrices = Record<number, { stock_code: string; yuan: string }>;

/** All typed prices in fen, those of the shown lines first; null for what is no amount. */
export function pricesToSend(typed: TypedPrices, shown: { id: number }[]) {
  const ids = new Set([...shown.map(({ id }) => id), ...Object.keys(typed).map(Number)]);
  return [...ids].flatMap((id) => {
    const entry = typed[id];
    if (!entry) return [];
    const isAmount = /^\d*\.?\d*$/.test(entry.yuan) && entry.yuan !== '.';
    return { id, stock_code: entry.stock_code, fen: isAmount ? yuanToFen(Number(entry.yuan)) : null };
  });
}

/** The shop agrees to what the desk wants to send back, as far as the screen shows it. */
export function useConfirmReturn(renew: () => unknown) {
  const send = useSendOrRenew(renew);
  return (seen: ConsignmentReturnOrder) =>
    askUser({
      title: '确认无误',
      content: '确认无误后，将无法修改退回单信息',
      handleConfirm: () =>
        send({
          call: () =>
            confirmSeen({
              seen,
              ask: () => getConsignmentReturnDetail({ id: seen.id }),
              confirm: () => consignmentReturnConfirm({ id: seen.id }),
            }),
          isHarmless: true,
          successToast: '确认成功',
          onDone: renew,
        }),
    });
}
