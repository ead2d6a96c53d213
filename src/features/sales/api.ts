import { get, type Page, post } from '@/core/request/endpoint';
import type { ReceiverAddress, TraceRow } from '@/erp/common/order/types';
import type {
  AfterSaleOrder,
  AfterSaleRow,
  InboundSale,
  NewAfterSale,
  NewSaleOrders,
  OrderQuery,
  SaleFields,
  SaleOrder,
  SaleOrderQuery,
  SaleOrderRow,
  SaleOrderShipment,
  SaleOrderTotals,
} from './types';

interface Numbered {
  order_no: string;
}

export const salesOrderList = get<SaleOrderQuery, Page<SaleOrderRow> & { pending_total?: number }>(
  'api/v1/erp/sales/list',
);
/** For the owner and administrators. */
export const salesListCount = get<SaleOrderQuery, SaleOrderTotals>('api/v1/erp/sales/list-count');
/** Orders that wait to be shipped, and those of them with pieces in after-sales. */
export const salesOrderCount = get<object, { send?: number; refunding?: number }>('api/v1/erp/sales/count');
export const saleOrderDetail = get<Numbered, SaleOrder>('api/v1/erp/sales/detail');

/** One order for each row of goods. Like the next two it may answer 160000 with a `StockErrorReply`. */
export const createSaleOrder = post<NewSaleOrders>('api/v1/erp/sales/create');
export const editSaleOrder = post<NewSaleOrders & Numbered & { order_reality_price: string }>('api/v1/erp/sales/edit');
/** Turns the lock of that number into a sale. */
export const preOpenOrder = post<SaleFields & Numbered & { after_money: number }>('api/v1/erp/sales/create-from-lock');
export const inboundWithOpenOrder = post<InboundSale, Numbered>('api/v1/erp/sales/create-with-inbound');
/** `cost_price`: fen, as text. */
export const requestBatchEditCost = post<{ goods_data: { id: number; cost_price: string }[] }>(
  'api/v1/erp/sales/batch-edit-cost',
);

export const editSaleAddress = post<Numbered & ReceiverAddress>('api/v1/erp/sales/edit-address');
export const closeSaleOrder = post<Numbered>('api/v1/erp/sales/close');
export const salesDelete = post<Numbered>('api/v1/erp/sales/delete');
export const salesSendOrder = post<Numbered & SaleOrderShipment>('api/v1/erp/sales/send');
export const getExpress = get<Numbered, TraceRow[]>('api/v1/erp/sales/express');

export const refundList = get<OrderQuery, Page<AfterSaleRow>>('api/v1/erp/refund/list');
/** After-sales that wait for the goods, and for the refund. */
export const refundOrderCount = get<object, { return_goods?: number; refund?: number }>('api/v1/erp/refund/count');
export const refundDetail = get<Numbered, AfterSaleOrder>('api/v1/erp/refund/detail');
export const refundCreate = post<NewAfterSale>('api/v1/erp/refund/create');
export const refundReceive = post<Numbered & { receive_image: string }>('api/v1/erp/refund/receive');
export const refundRefund = post<Numbered & { refund_image: string; refund_money: number }>('api/v1/erp/refund/refund');
export const refundClose = post<Numbered>('api/v1/erp/refund/close');
/** A finished after-sale takes its sale order with it. */
export const refundDelete = post<Numbered>('api/v1/erp/refund/delete');
