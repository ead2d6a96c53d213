import dayjs from 'dayjs';

/** Days as "YYYY-MM-DD" and the ranges of the statistics filters, on the calendar of the phone. */
type Instant = Date | number | string;

export const formatDate = (date: Instant | dayjs.Dayjs) => dayjs(date).format('YYYY-MM-DD');
export const formatDateTime = (date: Instant) => dayjs(date).format('YYYY-MM-DD HH:mm:ss');
export const formatWeek = (date: Instant) => `周${'日一二三四五六'.charAt(dayjs(date).day())}`;

/** The day of a server time. */
export const formDate2 = <T>(text: T) => (typeof text === 'string' ? text.split(' ')[0] : text);

export const getLastDay = (days: number) => formatDate(dayjs().subtract(days, 'day'));
export const getToday = () => getLastDay(0);
export const getYesterday = () => getLastDay(1);

/** Monday to Sunday; on a Sunday the week that is about to begin. */
export function getThisWeek() {
  const weekday = dayjs().day();
  return [getLastDay(weekday - 1), getLastDay(weekday - 7)];
}

export function getLastWeek() {
  const weekday = dayjs().day();
  return [getLastDay(weekday + 6), getLastDay(weekday)];
}

const monthOf = (day: dayjs.Dayjs) => [formatDate(day.startOf('month')), formatDate(day.endOf('month'))];
export const getThisMonth = () => monthOf(dayjs());
export const getLastMonth = () => monthOf(dayjs().subtract(1, 'month'));

/** Is the first later than the second? */
export const compareDate = (first?: Instant | null, second?: Instant | null) =>
  Boolean(first && second) && dayjs(first).isAfter(second);

/** The days from the second to the first, with the fraction. */
export const getDurationDay = (first: Instant, second: Instant) => dayjs(first).diff(second, 'day', true);

/** Does the range stay within a year? */
export const compareYear = (first: Instant, second: Instant) => getDurationDay(second, first) <= 365;
