import { rowOf } from '../rules';
import { identPayers, type TradeOrder } from '../types';

/** The authentication of an order, if it has one: its name, its explanation, its fee in fen, and who pays that. */
export function identOf(order: TradeOrder) {
  const row = rowOf(order);
  const paidBy = (code: number) => {
    const isBought = code === identPayers.buyer;
    return { isBought, payer: isBought ? '买家购买' : '商家赠送' };
  };
  if (row?.ident_service_type) {
    return { label: '图片鉴定', openType: 1, fee: row.ident_price, ...paidBy(row.ident_service_type) };
  }
  if (row?.ident_type_detection) {
    return { label: '实物鉴定', openType: 2, fee: row.ident_appraisal_detection, ...paidBy(row.ident_type_detection) };
  }
  return order.is_physical
    ? { label: '已验货', openType: 2, fee: undefined, ...paidBy(identPayers.seller) }
    : undefined;
}
