import dayjs from 'dayjs';
import { uniq } from 'es-toolkit/array/uniq';
import { range } from 'es-toolkit/math/range';

/** Years, months and days of the next seven days, hours, and quarters of an hour. */
export function wheelsFrom(now: Date) {
  const week = range(7).map((ahead) => dayjs(now).add(ahead, 'day'));
  return [
    uniq(week.map((day) => day.year())),
    uniq(week.map((day) => day.month() + 1)),
    week.map((day) => day.date()),
    range(24),
    [0, 15, 30, 45],
  ];
}

/** The time that the wheels show; a day that its month lacks becomes the month's last. */
export function timeOn(wheels: number[][], chosen: number[]) {
  const [year = 0, month = 1, day = 1, hour, minute] = wheels.map((wheel, at) => wheel[chosen[at] ?? 0]);
  return new Date(year, month - 1, Math.min(day, new Date(year, month, 0).getDate()), hour, minute);
}
