import dayjs from 'dayjs';
import { formatDate, getLastDay, getLastMonth, getThisMonth, getToday, getYesterday } from '@/core/format/date';

/** The first and the last day of each quick option; weeks begin on Sunday. */
const periods: Record<string, () => string[]> = {
  yesterday: () => [getYesterday(), getYesterday()],
  today: () => [getToday(), getToday()],
  threeDays: () => [getLastDay(3), getToday()],
  sevenDays: () => [getLastDay(7), getToday()],
  thisWeek: () => [formatDate(dayjs().startOf('week')), formatDate(dayjs().endOf('week'))],
  lastMonth: getLastMonth,
  month: getThisMonth,
};

export const quickPeriod = (id: unknown) => periods[String(id)]?.();
