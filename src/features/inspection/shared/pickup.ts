import dayjs from 'dayjs';
import { twoDigits } from '@/core/format/time';

export interface Slot {
  time: string;
  /** The end of the slot. */
  value: string;
}

/** 1 today, 2 tomorrow, 3 the day after. */
type TimeType = 1 | 2 | 3;

export interface Pickup {
  timeType: TimeType;
  slot?: Slot;
}

export const dayNames: Record<TimeType, string> = { 1: '今天', 2: '明天', 3: '后天' };

const soon: Slot = { time: '一小时内', value: '一小时内' };
const [opens, closes] = [8, 19];
const hourText = (hour: number) => `${twoDigits(hour)}:00`;

const slotsFrom = (first: number) =>
  Array.from({ length: closes - first }, (_, at) => ({
    time: `${hourText(first + at)}-${hourText(first + at + 1)}`,
    value: `${hourText(first + at + 1)}:00`,
  }));

export const daysAt = (hour: number): TimeType[] => (hour >= closes ? [2, 3] : [1, 2, 3]);

/** When a courier can come on that day, as seen in this hour of today. */
export const timeList = (timeType: TimeType, hour: number) =>
  timeType === 1 && hour > opens && hour < closes ? [soon, ...slotsFrom(hour + 1)] : slotsFrom(opens);

export function earliestPickup(hour: number): Pickup {
  const [timeType = 1] = daysAt(hour);
  return { timeType, slot: timeList(timeType, hour)[0] };
}

/** What is left of a choice in a later hour: a time that has passed is chosen anew. */
export function pickupLeft({ timeType, slot }: Pickup, hour = new Date().getHours()): Pickup {
  const day = daysAt(hour).find((one) => one >= timeType) ?? timeType;
  const isOpen = day === timeType && timeList(day, hour).some(({ value }) => value === slot?.value);
  return { timeType: day, slot: isOpen ? slot : undefined };
}

/** Another day leaves the time open, unless the courier can come at once. */
export const pickupOn = (timeType: TimeType, hour: number): Pickup => ({
  timeType,
  slot: timeList(timeType, hour).find((slot) => slot === soon),
});

export const pickupFields = (timeType: TimeType, slot: Slot) =>
  slot === soon
    ? ({ pickup_type: 1 } as const)
    : ({
        pickup_type: 2,
        appointment_time: `${dayjs()
          .add(timeType - 1, 'day')
          .format('YYYY-MM-DD')} ${slot.value}`,
      } as const);
