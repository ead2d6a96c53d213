import type { TradeOrder, TradeOrderAddress } from './types';

/** The one goods row of an order. */
export const rowOf = (order?: TradeOrder) => order?.merchant_goods_order_detail?.[0];

export const inspectionOf = (order: TradeOrder) =>
  rowOf(order)?.merchant_goods_order_detection?.physical_detection_order;

/** 0 without a report, 1 passed, 3 no result, anything else failed. */
export const inspectionResult = (order: TradeOrder) => inspectionOf(order)?.physical_detection_results?.result ?? 0;

/** 1 genuine, 2 not genuine; otherwise there is no result yet. */
export const photoResult = (order: TradeOrder) =>
  rowOf(order)?.order_jd_has_merchant_goods_stock?.order_jd?.ident_photo?.result;

/** By status. */
export const detailTitles = ['待付款', '待发货', '待收货', '交易成功', '订单完成', '订单已关闭', '实物鉴定中'];
export const cardTexts = ['待付款', '待发货', '待收货', '交易成功', '订单完成', '已关闭', '鉴定中'];

export const isShipped = ({ status }: TradeOrder) => status >= 2 && status <= 4;

/** The amount that matters to the viewer; `due` is what an unpaid one is called. */
export function amountShown(order: TradeOrder, isSale: boolean, due: string) {
  if (isSale) return { words: '到手金额', fen: order.take_home_price };
  if (order.status === 0) return { words: due, fen: order.final_amount_sum };
  return { words: '实付金额', fen: order.actual_amount_sum };
}

export const addressLine = ({ province, city, county, detail }: TradeOrderAddress) =>
  [province, city, county, detail].join('');

export const receiverText = (address: TradeOrderAddress) =>
  `${address.receiver}  ${address.phone}\n${addressLine(address)}`;

/** What can be done with an order now, by the name of its button. */
export function offersOf(order: TradeOrder, isSale: boolean) {
  const { status, pay_type, appeal_status } = order;
  const row = rowOf(order);
  const seller = (...statuses: number[]) => isSale && statuses.includes(status);
  const buyer = (...statuses: number[]) => !isSale && statuses.includes(status);
  const audit = pay_type === 4 ? order.merchant_goods_order_transfer?.audit_status : undefined;
  const result = inspectionResult(order);
  const isAtCentre = buyer(6) && !appeal_status && (inspectionOf(order)?.order_status ?? 0) <= 65;
  const hasBegun = Boolean(row?.order_jd_has_merchant_goods_stock);
  return {
    修改物流信息: seller(2) && row?.ident_type_detection === 0,
    取消订单: buyer(0) || (buyer(6) && result > 1),
    去发货: seller(1) && row?.ident_type_detection === 0,
    发货鉴定: seller(1) && Boolean(row?.ident_type_detection),
    查看支付失败原因: buyer(5) && audit === 2,
    修改支付凭证: buyer(0) && audit === 0,
    去付款: buyer(0) && pay_type !== 4,
    确认收货: buyer(2),
    延迟收货: buyer(2),
    确认平台发货: isAtCentre && result === 1,
    继续购买: isAtCentre && result === 3,
    申诉: !appeal_status && (buyer(2, 3) || (buyer(6) && result > 0)),
    查看申诉: Boolean(appeal_status),
    去鉴定: buyer(2, 3) && Boolean(row?.ident_service_type) && !hasBegun,
    鉴定信息: hasBegun,
    验货报告: result > 0 || hasTraceReport(order),
  };
}

export type Offer = keyof ReturnType<typeof offersOf>;

/** Goods that had been inspected before the sale have the report that their trace code names. */
export const hasTraceReport = (order: TradeOrder) =>
  Boolean(order.is_physical === 1 && rowOf(order)?.serial_string && inspectionOf(order)?.authentication?.result);
