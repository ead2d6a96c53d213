import { clockText, daysText, secondsLeft, type Timed, timed } from '@/features/identifyOrders/shared/deadline';
import type { DetectionOrder } from '../types';

export const detectionStates: Record<number, string> = {
  10: '待付款',
  20: '待发货',
  30: '待取件',
  40: '待签收',
  50: '待鉴定',
  60: '鉴定中',
  70: '已鉴定',
  80: '已回寄',
  90: '已完成',
  100: '已关闭',
};

export const testingList = { index: 1, orderstatus: 2 };

export const timedDetection = (order: DetectionOrder) =>
  timed(order, { 10: order.unpaid_cancel_seconds, 20: order.undelivered_cancel_seconds }[order.order_status]);

/** The state that the user sees, and when an order that waits for the user closes. */
export function detectionStateAt(order: Timed<DetectionOrder>, now: number) {
  const left = secondsLeft(order, now);
  if (left === 0) return { status: 100 };
  const countdown =
    left === undefined ? undefined : `${(order.order_status === 10 ? clockText : daysText)(left)}后自动关闭`;
  return { status: order.order_status, countdown };
}

export const stampOf = ({ appraisal_result }: DetectionOrder) =>
  [1, 2, 3].includes(appraisal_result) ? appraisal_result : undefined;

export const isTrackingNumber = (text: string) => text.length >= 11 && text.length <= 18;
