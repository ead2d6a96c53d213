import type { Activity } from '../types';

/** The height of a cover for its width. One of unknown size gets a height by its id, so that it never jumps. */
export const coverRatio = ({ id, width, height }: Activity) =>
  width && height ? height / width : (350 + (((id || 0) * 37) % 131)) / 350;

/** Without the years while both days lie in this one. */
export function periodOf({ start_time, end_time }: Activity, year = new Date().getFullYear()) {
  const days = [start_time, end_time].map((time) => (time ?? '').slice(0, 10).replaceAll('-', '.'));
  const isThisYear = days.every((day) => day.startsWith(String(year)));
  return days.map((day) => (isThisYear ? day.slice(5) : day)).join(' - ');
}
