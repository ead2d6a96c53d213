import { dataOf } from '@/core/request/outcome';
import { refundDetail, refundList, saleOrderDetail, salesOrderList } from './api';
import type { AfterSaleOrder, SaleOrder } from './types';

// What a screen can find on the server after a lost answer.

export async function orderIs(order_no: string, test: (order: SaleOrder) => boolean) {
  const order = await dataOf(saleOrderDetail({ order_no }));
  return order && test(order);
}

export async function afterSaleIs(order_no: string, test: (afterSale: AfterSaleOrder) => boolean) {
  const afterSale = await dataOf(refundDetail({ order_no }));
  return afterSale && test(afterSale);
}

const lists = { order: salesOrderList, afterSale: refundList };

export async function isGone(kind: keyof typeof lists, order_no: string) {
  const query = { page: 1, keyword: order_no };
  const found = await dataOf<{ data?: { order_no: string }[] }>(lists[kind](query));
  return found?.data?.every((row) => row.order_no !== order_no);
}
