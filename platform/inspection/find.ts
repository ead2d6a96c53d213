import { inspectionStatus } from '@/core/codes/inspection';
import type { Call } from '../answer';
import { now } from '../clock';
import { found } from '../records';
import { momentOf } from '../world/time';
import { type Detection, detections } from './records';
import { tradedDetections } from './traded';

/** How long an order waits for its payment and for its item, in seconds. */
const patience: Record<number, number> = {
  [inspectionStatus.unpaid]: 86_400,
  [inspectionStatus.toHandOver]: 15 * 86_400,
};

export function secondsLeft({ order_status, created_at, pay_time }: Detection) {
  const waited = Math.floor((now() - momentOf(pay_time || created_at)) / 1000);
  return Math.max(0, (patience[order_status] ?? 0) - waited);
}

export const ownDetections = ({ world, session }: Call) =>
  detections(world).filter(({ user_id }) => user_id === session.userId);

type DetectionKey = { id: number } | { order_no: string };

const hasKey = (key: DetectionKey) => (order: Detection) =>
  'id' in key ? order.id === Number(key.id) : order.order_no === key.order_no;

/** An order that the user has made. */
export const ownDetection = (call: Call, key: DetectionKey) =>
  found(ownDetections(call).find(hasKey(key)), '订单不存在', 40420);

/** The same, or that of a trade order in which the user takes part. */
export const seenDetection = (call: Call, key: DetectionKey) =>
  tradedDetections(call).find(hasKey(key)) ?? ownDetection(call, key);
