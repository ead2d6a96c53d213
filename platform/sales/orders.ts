/*
 * Answers the workbench's requests about sale orders. Lists and counts read through one filter,
 * `salesFor`, which starts from the orders of the session's shop. The requests that change an
 * order fetch it with `workbenchSale`, check its state, and alter the record in place or pass it
 * to the functions shared with `./records`. Stock moves only when an order is closed or deleted.
 */
import { pick } from 'es-toolkit';
import { afterSaleStatus, saleStatus } from '@/core/codes/sales';
import {
  closeSaleOrder,
  editSaleAddress,
  getExpress,
  saleOrderDetail,
  salesDelete,
  salesListCount,
  salesOrderCount,
  salesOrderList,
  salesSendOrder,
} from '@/features/sales/api';
import { channels, type SaleOrderQuery } from '@/features/sales/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { traceOf } from '../courier';
import { isAmong } from '../records';
import { shopOf } from '../standing';
import { giveBack } from './book';
import { closeSale, figuresOf, isOverdue, ownSale, refundingNum, removeSale, salesOf, shipSale } from './records';
import { meets, saleDetail, saleRow } from './views';

/** A day as the end of a period means all of it. */
const isWithin = (time: string | undefined, start: unknown, end: unknown) =>
  (!start && !end) || (time !== undefined && time >= String(start ?? '') && time <= `${end ?? '9999'}~`);

/**
 * The `~` that `isWithin` appends sorts after a space and after digits, so a bare end day still
 * covers every time on that day. An order without a lock passes the last test only while no lock
 * period is given. For the yes/no filters 1 stands for yes and 2 for no.
 */
const salesFor = (query: SaleOrderQuery, { world, session }: Call) =>
  salesOf(world, session.shopId).filter(
    (sale) =>
      meets(world, query, sale, { ...sale, staff_id: sale.sale_staff_id, amount: sale.order_reality_price }) &&
      (['order_source', 'authorize_id', 'sub_shop_id', 'sale_type', 'c_id'] as const).every((key) =>
        isAmong(query[key], sale[key]),
      ) &&
      isAmong(query.is_refunding, refundingNum(sale) ? 1 : 2) &&
      [query.is_send_timeout, query.is_screate_end_timeout].every((wish) => isAmong(wish, isOverdue(sale) ? 1 : 2)) &&
      isWithin(sale.sales_time, query.sales_time_start, query.sales_time_end) &&
      isWithin(sale.created_at, query.create_start_time, query.create_end_time) &&
      isWithin(sale.lock?.created_at, query.lock_start_time, query.lock_end_time),
  );

answer(salesOrderList, (query, call) => {
  const { data, ...place } = page(salesFor(query, call), query);
  // Leaves the query's filters out on purpose: it counts what waits to be shipped in the whole
  // shop.
  const pending_total = salesFor({ order_status: saleStatus.toShip }, call).length;
  return { ...place, pending_total, data: data.map((sale) => saleRow(call.world, sale)) };
});

answer(
  salesListCount,
  (query, call) => {
    // `figuresOf` gives a closed order zeros, but it would still count in `orders_sale_num`.
    const figures = salesFor(query, call)
      .filter(({ order_status }) => order_status !== saleStatus.closed)
      .map(figuresOf);
    const sum = (key: 'money' | 'profit') => figures.reduce((total, one) => total + one[key], 0);
    // The rate is a percentage with two decimals: 2500 profit on 12000 is 0.20833, rounded to 2083
    // and given as 20.83. Without any money the `&&` yields 0 instead of dividing by it.
    return {
      orders_sale_num: figures.length,
      orders_sale_money: sum('money'),
      profit: sum('profit'),
      profit_rate: sum('money') && Math.round((sum('profit') / sum('money')) * 10_000) / 100,
    };
  },
  { ownerOnly: true },
);

answer(salesOrderCount, (_, call) => ({
  send: salesFor({ order_status: saleStatus.toShip }, call).length,
  refunding: salesFor({ order_status: saleStatus.toShip, is_refunding: 1 }, call).length,
}));

answer(saleOrderDetail, ({ order_no }, call) => saleDetail(call, ownSale(call, order_no)));

/** An order that the workbench may change: one of the trade market follows its trade order. */
export function workbenchSale(call: Call, order_no: string) {
  const sale = ownSale(call, order_no);
  refuseUnless(sale.order_source !== channels.trade, '贸易订单请在贸易订单详情中处理');
  return sale;
}

export const receiverKeys = ['express_name', 'express_phone', 'express_area', 'express_address'] as const;

answer(
  editSaleAddress,
  (params, call) => {
    const sale = workbenchSale(call, params.order_no);
    refuseUnless(sale.order_status !== saleStatus.closed, '该订单已关闭');
    Object.assign(sale, pick(params, receiverKeys));
  },
  { right: 'order_sale_create' },
);

answer(
  closeSaleOrder,
  ({ order_no }, call) => {
    const sale = workbenchSale(call, order_no);
    // `closeSale` itself would accept a shipped order and put its pieces back on sale, so the
    // refusal has to come first.
    refuseUnless(sale.order_status !== saleStatus.shipped, '该订单已发货，无法取消');
    closeSale(call, sale);
  },
  { right: 'order_sale_create' },
);

answer(
  salesDelete,
  ({ order_no }, call) => {
    const sale = workbenchSale(call, order_no);
    refuseUnless(
      sale.afterSales.every(({ order_status }) => order_status === afterSaleStatus.closed),
      '该订单有未关闭的售后',
    );
    // Must precede `removeSale`, which leaves stock alone. For an order closed earlier the count
    // is 0, and nothing moves twice.
    giveBack(call, sale, sale.goods_num - sale.returned_num, '订单删除');
    removeSale(call.world, sale);
  },
  { right: 'order_delete' },
);

answer(
  salesSendOrder,
  ({ order_no, express_type, express_no, express_send_phone, express_image }, call) => {
    // Only ways 1 and 2 need a parcel number.
    refuseUnless(express_type > 2 || express_no, '请输入物流单号');
    shipSale(workbenchSale(call, order_no), { express_type, express_no, express_send_phone, express_image });
  },
  { right: 'order_sale_delivery' },
);

answer(getExpress, ({ order_no }, call) => {
  const { express_no, shipped_at, express_area } = ownSale(call, order_no);
  // The city is the middle part of the area: 江苏省-苏州市-姑苏区 gives 苏州市.
  return express_no && shipped_at ? traceOf(shipped_at, shopOf(call).city, express_area.split('-')[1]) : [];
});
