/*
 * Works out from one order record what the pages show and which buttons they offer. The status,
 * the side of the viewer and the first goods row decide; parts that the record lacks count as
 * absent instead of throwing. The functions keep no state and leave the order unchanged.
 */
import { inspectionResults, inspectionStatus } from '@/core/codes/inspection';
import { payTypes, type TradeOrderStatus, tradeStatus, transferStatus } from '@/core/codes/trade';
import type { PaidOrder } from '@/ui/pay/earlierPayments';
import { identPayers, type TradeOrder, type TradeOrderAddress } from './types';

/** The one goods row of an order. */
export const rowOf = (order?: TradeOrder) => order?.merchant_goods_order_detail?.[0];

export const inspectionOf = (order: TradeOrder) =>
  rowOf(order)?.merchant_goods_order_detection?.physical_detection_order;

/**
 * A missing inspection counts as `none`, so offersOf can compare results by size without checking
 * for undefined.
 */
export const inspectionResult = (order: TradeOrder) =>
  inspectionOf(order)?.physical_detection_results?.result ?? inspectionResults.none;

/**
 * Has no default, unlike inspectionResult: undefined means that the order carries no photo result.
 */
export const photoResult = (order: TradeOrder) =>
  rowOf(order)?.order_jd_has_merchant_goods_stock?.order_jd?.ident_photo?.result;

/**
 * The Record type makes a new status fail to compile until it has a text here and in cardTexts.
 */
export const detailTitles: Record<TradeOrderStatus, string> = {
  [tradeStatus.unpaid]: '待付款',
  [tradeStatus.toShip]: '待发货',
  [tradeStatus.shipped]: '待收货',
  [tradeStatus.received]: '交易成功',
  [tradeStatus.settled]: '订单完成',
  [tradeStatus.closed]: '订单已关闭',
  [tradeStatus.atCentre]: '实物鉴定中',
};
/**
 * Differs from detailTitles only for closed orders and those at the centre, where the text is
 * shorter.
 */
export const cardTexts: Record<TradeOrderStatus, string> = {
  [tradeStatus.unpaid]: '待付款',
  [tradeStatus.toShip]: '待发货',
  [tradeStatus.shipped]: '待收货',
  [tradeStatus.received]: '交易成功',
  [tradeStatus.settled]: '订单完成',
  [tradeStatus.closed]: '已关闭',
  [tradeStatus.atCentre]: '鉴定中',
};

/**
 * Relies on the numeric order of the status codes: one placed between `shipped` and `settled`
 * would count as shipped too.
 */
export const isShipped = ({ status }: TradeOrder) => status >= tradeStatus.shipped && status <= tradeStatus.settled;

/** The amount that matters to the viewer; `due` is the label of an amount still to be paid. */
export function amountShown(order: TradeOrder, isSale: boolean, due: string) {
  // Comes first, so a seller sees their own proceeds even while the order is unpaid.
  if (isSale) return { words: '到手金额', fen: order.take_home_price };
  if (order.status === tradeStatus.unpaid) return { words: due, fen: order.final_amount_sum };
  return { words: '实付金额', fen: order.actual_amount_sum };
}

/**
 * join turns a missing part into an empty string, so no "undefined" gets into the address.
 */
export const addressLine = ({ province, city, county, detail }: TradeOrderAddress) =>
  [province, city, county, detail].join('');

export const receiverText = (address: TradeOrderAddress) =>
  `${address.receiver}  ${address.phone}\n${addressLine(address)}`;

/** What can be done with an order now, by the name of its button. */
export function offersOf(order: TradeOrder, isSale: boolean) {
  const { status, pay_type, appeal_status } = order;
  const row = rowOf(order);
  // This and `buyer` exclude each other: on a sale all offers made through `buyer` are false,
  // whatever the status.
  const seller = (...statuses: TradeOrderStatus[]) => isSale && statuses.includes(status);
  const buyer = (...statuses: TradeOrderStatus[]) => !isSale && statuses.includes(status);
  // Left undefined for other ways to pay, so the comparisons with an audit status below are false
  // for them.
  const audit = pay_type === payTypes.transfer ? order.merchant_goods_order_transfer?.audit_status : undefined;
  const result = inspectionResult(order);
  const isAtCentre =
    buyer(tradeStatus.atCentre) &&
    !appeal_status &&
    (inspectionOf(order)?.order_status ?? 0) <= inspectionStatus.tested;
  const hasBegun = Boolean(row?.order_jd_has_merchant_goods_stock);
  // For example, a buyer's unpaid order whose transfer is in review offers 取消订单 and 修改支付凭证 but not
  // 去付款. The comparisons with `>` depend on the order of the result codes.
  return {
    修改物流信息: seller(tradeStatus.shipped) && row?.ident_type_detection === identPayers.none,
    取消订单: buyer(tradeStatus.unpaid) || (buyer(tradeStatus.atCentre) && result > inspectionResults.passed),
    去发货: seller(tradeStatus.toShip) && row?.ident_type_detection === identPayers.none,
    发货鉴定: seller(tradeStatus.toShip) && Boolean(row?.ident_type_detection),
    查看支付失败原因: buyer(tradeStatus.closed) && audit === transferStatus.rejected,
    修改支付凭证: buyer(tradeStatus.unpaid) && audit === transferStatus.inReview,
    去付款: buyer(tradeStatus.unpaid) && pay_type !== payTypes.transfer,
    确认收货: buyer(tradeStatus.shipped),
    延迟收货: buyer(tradeStatus.shipped),
    确认平台发货: isAtCentre && result === inspectionResults.passed,
    继续购买: isAtCentre && result === inspectionResults.undecided,
    申诉:
      !appeal_status &&
      (buyer(tradeStatus.shipped, tradeStatus.received) ||
        (buyer(tradeStatus.atCentre) && result > inspectionResults.none)),
    查看申诉: Boolean(appeal_status),
    去鉴定: buyer(tradeStatus.shipped, tradeStatus.received) && Boolean(row?.ident_service_type) && !hasBegun,
    鉴定信息: hasBegun,
    验货报告: result > inspectionResults.none || hasTraceReport(order),
  };
}

/**
 * Names the payment by its order number, so a doubt noted at the checkout is found again from the
 * order's page. Two fields are enough, which lets useTradePay call it without a whole order.
 */
export const paidOrder = ({ order_no, status }: Pick<TradeOrder, 'order_no' | 'status'>): PaidOrder => ({
  kind: 'trade',
  id: order_no,
  status,
});

/**
 * Taken from the result of offersOf, so a button added or renamed there changes this type as well.
 */
export type Offer = keyof ReturnType<typeof offersOf>;

/** Goods that had been inspected before the sale have the report that their trace code names. */
export const hasTraceReport = (order: TradeOrder) =>
  Boolean(order.is_physical === 1 && rowOf(order)?.serial_string && inspectionOf(order)?.authentication?.result);
