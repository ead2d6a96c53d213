/*
 * Turns the status codes and remaining seconds of a testing order into what the user sees. An
 * order has to pass through timedDetection when it is loaded, so that detectionStateAt can later
 * measure its deadline against a clock.
 */
import { inspectionStatus } from '@/core/codes/inspection';
import { clockText, daysText, secondsLeft, type Timed, timed } from '@/features/identifyOrders/shared/deadline';
import type { DetectionOrder } from '../types';

export const detectionStates: Record<number, string> = {
  [inspectionStatus.unpaid]: '待付款',
  [inspectionStatus.toHandOver]: '待发货',
  [inspectionStatus.pickupBooked]: '待取件',
  [inspectionStatus.onItsWay]: '待签收',
  [inspectionStatus.received]: '待鉴定',
  [inspectionStatus.inWork]: '鉴定中',
  [inspectionStatus.toSendBack]: '已鉴定',
  [inspectionStatus.sentBack]: '已回寄',
  [inspectionStatus.completed]: '已完成',
  [inspectionStatus.closed]: '已关闭',
};

export const testingList = { index: 1, orderstatus: 2 };

/**
 * The lookup has entries for two statuses; for the others it yields undefined, which means no
 * deadline.
 */
export const timedDetection = (order: DetectionOrder) =>
  timed(
    order,
    {
      [inspectionStatus.unpaid]: order.unpaid_cancel_seconds,
      [inspectionStatus.toHandOver]: order.undelivered_cancel_seconds,
    }[order.order_status],
  );

/** The state that the user sees, and when an order that waits for the user closes. */
export function detectionStateAt(order: Timed<DetectionOrder>, now: number) {
  const left = secondsLeft(order, now);
  // Zero means the time is up, while undefined means there is no limit. A plain falsy test would
  // close every order without a deadline.
  if (left === 0) return { status: inspectionStatus.closed };
  const countdown =
    left === undefined
      ? undefined
      : `${(order.order_status === inspectionStatus.unpaid ? clockText : daysText)(left)}后自动关闭`;
  return { status: order.order_status, countdown };
}

/**
 * A result of 2 gives stamp 2; a result of 0 gives none.
 */
export const stampOf = ({ appraisal_result }: DetectionOrder) =>
  [1, 2, 3].includes(appraisal_result) ? appraisal_result : undefined;

/**
 * Length alone decides: 11 and 18 characters pass, 10 and 19 do not. Spaces count, so trim first.
 */
export const isTrackingNumber = (text: string) => text.length >= 11 && text.length <= 18;
