/*
 * Runs the countdowns, the birthday hints and the date readers against a clock that stands at
 * 10:30 on 20 February 2024. `ahead` turns an offset in seconds into the server's text, and each
 * helper measures that text against the same frozen clock, which makes exact results possible. The
 * fake timers are installed before each test and removed after it, so a test that moves the clock
 * doesn't disturb the next one.
 */
import {
  birthDay,
  ConvertStrToDate,
  formatFullTime,
  fullMinuteToDate,
  getNextDay,
  parseFormat,
  periodToNow,
  secondToNow,
  secondToNow2,
  secondToNow3,
  secondToNow4,
  secondToNow5,
  secondToNow6,
} from './time';

/**
 * Months count from 0, so 1 is February. The year is a leap year: two days after the 28th is 1
 * March.
 */
const now = new Date(2024, 1, 20, 10, 30);

beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

/** The server's text for a time that many seconds from now. */
const ahead = (seconds: number) => formatFullTime(now.getTime() + seconds * 1000);
const day = 86400;

// secondToNow3 counts seven days from the given time: begun two days ago it leaves five, begun
// seven days ago it leaves 0 seconds and so returns 0 instead of a text.
test.each([
  [secondToNow, 7500, '125:00'],
  [secondToNow, 65, '01:05'],
  [secondToNow, -1, 0],
  [secondToNow2, 3725, '1:02:05'],
  [secondToNow2, 125, '02:05'],
  [secondToNow2, 30 * 3600, '30:00:00'],
  [secondToNow2, -1, 0],
  [secondToNow3, -2 * day, '5天0小时0分'],
  [secondToNow3, -7 * day, 0],
  [secondToNow4, 26 * 3600 + 185, '26小时3分'],
  [secondToNow4, -60, 0],
  [secondToNow6, -90, -90],
  [periodToNow, -90, '已过期1分30秒'],
  [periodToNow, day + 2 * 3600 + 184, '剩余1天2小时3分4秒'],
  [periodToNow, 0, '剩余0分0秒'],
])('%p of a time %p seconds away is %p', (countdown, seconds, text) => {
  expect(countdown(ahead(seconds))).toBe(text);
});

test('a countdown bears a missing or broken time', () => {
  // An empty time counts as now and leaves 0 seconds. "soon" gives NaN, which fails `left > 0` and
  // so ends as 0 too.
  expect([secondToNow(''), secondToNow2(undefined), secondToNow6(''), secondToNow2('soon')]).toEqual([0, 0, 0, 0]);
  expect([secondToNow4(''), secondToNow5(null, 3)]).toEqual(['', '']);
  expect(secondToNow5(ahead(-day), 3)).toBe('2天0小时0分');
});

test.each([
  ['02-20', '今天生日'],
  ['02-21', '明天生日'],
  ['02-23', '3天后生日'],
  ['02-24', ''],
  ['02-19', ''],
  ['', ''],
])('the birthday %p gives %p', (monthDay, hint) => {
  expect(birthDay(monthDay)).toBe(hint);
});

test('today is a birthday until midnight', () => {
  // One second remains until 23:59:59, so the index into the hints is still 0.
  jest.setSystemTime(new Date(2024, 1, 20, 23, 59, 58));
  expect(birthDay('02-20')).toBe('今天生日');
});

// February has no 31st, so year, month and day must be set in a single call; setting the day first
// would roll the date over. "today" has no three parts and leaves the current day in place.
test.each([
  ['2024/3/5', new Date(2024, 2, 5)],
  ['2024-3-5 7:08:09', new Date(2024, 2, 5, 7, 8, 9)],
  ['2024-03-31 10:05:00', new Date(2024, 2, 31, 10, 5)],
  ['2024-03-31T10:05:00Z', new Date(Date.UTC(2024, 2, 31, 10, 5))],
  ['today 08:00:00', new Date(2024, 1, 20, 8)],
  ['2024-03-05 07:08', null],
])('%p is read as a date', (text, date) => {
  expect(ConvertStrToDate(text)).toEqual(date);
});

test('a day at the end of a longer month is read in a short month', () => {
  expect(fullMinuteToDate('2024-03-31 10:05')).toEqual(new Date(2024, 2, 31, 10, 5));
  expect(fullMinuteToDate('2024-03-31 10:05:42')).toEqual(new Date(2024, 2, 31, 10, 5));
  expect(getNextDay(new Date(2024, 1, 28), 2)).toBe('2024-03-01');
});

// A unit without a place moves down: 1 day and 2 hours make 26 hours, 26 * 60 + 3 makes 1563
// minutes, and 1563 * 60 + 4 makes 93784 seconds. A single "S" drops the last two digits of
// 93784056.
test.each([
  ['HH:mm:ss', '26:03:04'],
  ['D[天]HH:mm:ss', '1天02:03:04'],
  ['[Days left] H:m', 'Days left 26:3'],
  ['mm:ss.SSS', '1563:04.056'],
  ['ss.S', '93784.0'],
  ['S', '937840'],
])('a countdown written as %p reads %p', (format, text) => {
  const parts = { total: 93784056, days: 1, hours: 2, minutes: 3, seconds: 4, milliseconds: 56 };
  expect(parseFormat(format, parts)).toBe(text);
});
