import { dataOf } from '@/core/request/outcome';
import { useRecord } from '@/ui/page/useRecord';
import { refundDetail, refundList, saleOrderDetail, salesOrderList } from './api';
import type { AfterSaleOrder, SaleOrder, SaleOrderRow } from './types';

// How a screen learns, after a lost answer, whether the server did the work; undefined when it can't.

export async function orderIs(order_no: string, test: (order: SaleOrder) => boolean) {
  const order = await dataOf(saleOrderDetail({ order_no, loading: true }));
  return order && test(order);
}

export async function afterSaleIs(order_no: string, test: (afterSale: AfterSaleOrder) => boolean) {
  const afterSale = await dataOf(refundDetail({ order_no, loading: true }));
  return afterSale && test(afterSale);
}

const lists = { order: salesOrderList, afterSale: refundList };

export async function isGone(kind: keyof typeof lists, order_no: string) {
  const query = { page: 1, keyword: order_no, loading: true };
  const found = await dataOf<{ data?: { order_no: string }[] }>(lists[kind](query));
  return found?.data?.every((row) => row.order_no !== order_no);
}

/** For a form that writes orders: finds one of this title and amount that wasn't there when the form opened. */
export function useNewOrder(isWanted = true) {
  const newest = useRecord({
    ask: isWanted ? () => salesOrderList({ page: 1, per_page: 10 }) : undefined,
    read: ({ data }) => Math.max(0, ...(data ?? []).map(({ id }) => id)),
    isQuiet: true,
  }).data;

  return async (keyword: string, fen: number): Promise<SaleOrderRow | false | undefined> => {
    if (newest === undefined) return undefined;
    const rows = (await dataOf(salesOrderList({ page: 1, per_page: 100, keyword, loading: true })))?.data;
    return rows && (rows.find((row) => row.id > newest && row.order_reality_price === fen) ?? false);
  };
}
