import { isHiddenPrice } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import type { InboundReturnOrder } from './types';

/** What the returned pieces have cost; a hidden cost stays as it came. */
export const costOfReturn = ({ goods, return_num }: InboundReturnOrder) =>
  isHiddenPrice(goods?.cost_price) ? goods.cost_price : Number(goods?.cost_price) * return_num || 0;

/** What the customer has paid back, or still has to. */
export const refundOf = (order: InboundReturnOrder) =>
  order.is_refunded === 1 ? order.refund_amount : order.refund_amount_c;

export const vouchersOf = (order?: InboundReturnOrder) => commaList(order?.refund_voucher);
