/*
 * Checks the day ranges and comparisons under a clock set by the tests, because the functions read
 * the current day themselves. The chosen days lie where a range easily slips: the edges of a week,
 * the end of a long month and New Year.
 */
import {
  compareDate,
  compareYear,
  formatWeek,
  formDate2,
  getDurationDay,
  getLastMonth,
  getLastWeek,
  getThisMonth,
  getThisWeek,
  getYesterday,
} from './date';

afterEach(() => jest.useRealTimers());

// Months count from 0 in `new Date`, so 2 is March.
test.each([
  ['a Friday', new Date(2024, 2, 15, 23), ['2024-03-11', '2024-03-17'], ['2024-03-04', '2024-03-10']],
  ['a Monday', new Date(2024, 2, 11), ['2024-03-11', '2024-03-17'], ['2024-03-04', '2024-03-10']],
  // On a Sunday "this week" is the one about to begin.
  ['a Sunday', new Date(2024, 2, 17), ['2024-03-18', '2024-03-24'], ['2024-03-11', '2024-03-17']],
])('this and last week on %s', (_, now, thisWeek, lastWeek) => {
  jest.useFakeTimers({ now });
  // On the Friday, day 5, the range starts 4 days back and ends 2 days ahead: the 11th to the
  // 17th.
  expect(getThisWeek()).toEqual(thisWeek);
  expect(getLastWeek()).toEqual(lastWeek);
});

test('months end where the calendar says', () => {
  jest.useFakeTimers({ now: new Date(2024, 2, 31) });
  // February has no 31st; dayjs takes its last day instead, so the range doesn't slip back into
  // March.
  expect(getLastMonth()).toEqual(['2024-02-01', '2024-02-29']);
  expect(getThisMonth()).toEqual(['2024-03-01', '2024-03-31']);
  jest.setSystemTime(new Date(2025, 0, 1));
  expect(getLastMonth()).toEqual(['2024-12-01', '2024-12-31']);
  expect(getYesterday()).toBe('2024-12-31');
});

test('dates are compared', () => {
  expect(compareDate('2024-03-02', '2024-03-01')).toBe(true);
  expect(compareDate('2024-03-01', '2024-03-01')).toBe(false);
  expect(compareDate('', '2024-03-01')).toBe(false);
  expect(compareYear('2023-01-01', '2024-01-01')).toBe(true);
  // 2023-01-01 to 2024-01-01 is exactly 365 days and still passes; this is 366.
  expect(compareYear('2023-01-01', '2024-01-02')).toBe(false);
  expect(compareYear('2024-01-01', '2020-01-01')).toBe(true);
  expect(getDurationDay('2024-03-02 12:00:00', '2024-03-01 00:00:00')).toBe(1.5);
});

test('the parts of a server time', () => {
  expect(formDate2('2024-03-17 10:00:00')).toBe('2024-03-17');
  expect(formDate2(null)).toBeNull();
  expect(formatWeek('2024-03-17')).toBe('周日');
});
