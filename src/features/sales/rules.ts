import { isOneOf } from '@/core/codes/isOneOf';
import { afterSaleStatus, saleStatus } from '@/core/codes/sales';
import { compareDate, getToday } from '@/core/format/date';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import type { ReceiverAddress } from '@/erp/common/order/types';
import type { SaleOrder, SaleOrderRow } from './types';

type Counts = Partial<Pick<SaleOrderRow, 'goods_num' | 'refund_num' | 'refunding_num'>>;

export const piecesToShip = ({ goods_num = 0, refund_num = 0 }: Counts) => goods_num - refund_num;

/** The pieces that a new after-sale may still cover. */
export const piecesToReturn = (order: Counts) => piecesToShip(order) - (order.refunding_num ?? 0);

/** What the customer has paid for so many pieces of the order, in fen; shares never add up to more than was paid. */
export const paidFor = (count: number, { order_reality_price, goods_num }: SaleOrder) =>
  Math.floor((order_reality_price * count) / goods_num);

/** Only a courier has a tracking number and a trace. */
export const isCourier = (express_type?: number) => express_type === 1 || express_type === 2;

export const isOverdue = ({ timeout_date }: SaleOrderRow) => compareDate(getToday(), timeout_date);

export const receiverOf = (record?: Partial<ReceiverAddress>): ReceiverAddress => ({
  express_name: record?.express_name ?? '',
  express_phone: record?.express_phone ?? '',
  express_area: record?.express_area ?? '',
  express_address: record?.express_address ?? '',
});

/** The receiver in one line, as a courier's form takes it. */
export function receiverText(record: Partial<ReceiverAddress>) {
  const { express_name, express_phone } = receiverOf(record);
  return `${express_name} ${express_phone} ${ErpUtil.getAddress(record)}`;
}

const afterSaleTexts: Record<number, string> = {
  [afterSaleStatus.awaitsGoods]: '售后中',
  [afterSaleStatus.awaitsRefund]: '售后中',
  [afterSaleStatus.completed]: '售后完成',
  [afterSaleStatus.closed]: '售后关闭',
};

/** The state of an after-sale as its sale order names it. */
export const AfterSaleStatus = (code: number) => afterSaleTexts[code] ?? '其它';

export const OrderSource = ErpUtil.getSource;

/** The state of a sale order; every card has its own word for one that it doesn't know. */
export const OrderStatus = (code: number, otherwise = '') =>
  isOneOf(code, [saleStatus.unpaid, saleStatus.toShip, saleStatus.shipped, saleStatus.closed])
    ? ErpUtil.getStatus(code)
    : otherwise;
