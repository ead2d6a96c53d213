import type { TraceRow } from '@/erp/common/order/types';
import { now } from './clock';
import { records } from './records';
import { timeText, type World } from './world';
import { momentOf } from './world/time';

/** The trace of a parcel that was handed in at `sentAt`: the steps that the clock has reached, the latest first. */
export function traceOf(sentAt: string, from = '杭州市', to = '收件城市'): TraceRow[] {
  const sent = momentOf(sentAt);
  const steps: [hours: number, context: string][] = [
    [0, `【${from}】快递员已揽收`],
    [4, `【${from}】快件已到达转运中心，准备发往${to}`],
    [19, `【${to}】快件已到达转运中心`],
    [26, `【${to}】快件正在派送中，请保持电话畅通，贵重物品请当面验收`],
    [30, `【${to}】快件已由本人签收`],
  ];
  return steps
    .map(([hours, context]) => ({ at: sent + hours * 3_600_000, context }))
    .filter(({ at }) => at <= now())
    .map(({ at, context }) => ({ time: timeText(at), context }))
    .reverse();
}

/** A parcel to or from one of the platform's own centres. */
export interface Parcel {
  /** Of the courier. */
  code: string;
  number: string;
  /** Whoever asks for the trace has to know it. */
  phone: string;
  sentAt: string;
  from: string;
  to: string;
}

const parcels = records((): Parcel[] => []);

/** Makes a parcel known to the courier. */
export function handIn(world: World, parcel: Parcel) {
  parcels(world).push(parcel);
  return parcel;
}

/** Empty for a number that the courier doesn't know. */
export function traceOfParcel(world: World, number: unknown, phone: unknown) {
  const parcel = parcels(world).findLast((one) => one.number === String(number) && one.phone === String(phone));
  return parcel ? traceOf(parcel.sentAt, parcel.from, parcel.to) : [];
}
