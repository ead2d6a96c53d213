import dayjs from 'dayjs';

/** Reads and counts down the server's times, "YYYY-MM-DD HH:mm:ss" on the clock of the phone. */
type Text = string | null | undefined;
type Instant = Date | number | string;

const dayLength = 86400;
export const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Hours, minutes and seconds of a span in seconds, two digits each. */
export const clockParts = (seconds: number) =>
  [seconds / 3600, (seconds / 60) % 60, seconds % 60].map((part) => twoDigits(Math.floor(part)));

/** Also reads days and times written with single digits or slashes; null when the time is no time. */
export function ConvertStrToDate(text: string): Date | null {
  if (/^\d{4}(-\d\d){0,2}(T\S+)?$/.test(text)) return new Date(text);
  const [day = '', time = '0:0:0'] = text.split(' ');
  const days = day.split(day.includes('-') ? '-' : '/').map(Number);
  const times = time.split(':').map(Number);
  if (times.length !== 3) return null;
  const date = new Date();
  const [year = 0, month = 0, dayOfMonth = 0] = days;
  const [hours = 0, minutes = 0, seconds = 0] = times;
  if (days.length === 3) date.setFullYear(year, month - 1, dayOfMonth);
  date.setHours(hours, minutes, seconds, 0);
  return date;
}

export const fullMinuteToDate = (text: string) => dayjs(text).startOf('minute').toDate();

export const formatDateTime = (date: Instant) => dayjs(date).format('YYYY-MM-DD');
export const formatDateMonth = (date: Instant) => dayjs(date).format('YYYY-MM');
export const formatFullMinute = (date?: Instant | null) => (date ? dayjs(date).format('YYYY-MM-DD HH:mm') : '');
export const formatFullTime = (date?: Instant | null) => (date ? dayjs(date).format('YYYY-MM-DD HH:mm:ss') : '');
export const getNextDay = (date: Date | number, days: number) => formatDateTime(Number(date) + days * dayLength * 1000);

/** "2024年3月" */
export const formatMonth = (time: Text) => (time ? dayjs(time).format('YYYY年M月') : '');

const birthdayHints = ['今天生日', '明天生日', '2天后生日', '3天后生日'];

/** Reminds of a birthday, "MM-DD", from three days before. */
export function birthDay(monthDay: Text) {
  if (!monthDay) return '';
  const left = dayjs(`${dayjs().year()}-${monthDay} 23:59:59`).diff();
  return (left > 0 && birthdayHints[Math.floor(left / dayLength / 1000)]) || '';
}

const split = (seconds: number) => ({
  days: Math.floor(seconds / dayLength),
  hours: Math.floor(seconds / 3600) % 24,
  minutes: Math.floor(seconds / 60) % 60,
  seconds: seconds % 60,
});

/** "剩余1天2小时3分4秒", or since when it has been over. */
export function periodToNow(text: string) {
  const left = dayjs(text).diff();
  const { days, hours, minutes, seconds } = split(Math.floor(Math.abs(left) / 1000));
  const prefix = left < 0 ? '已过期' : '剩余';
  return `${prefix}${days ? `${days}天` : ''}${hours ? `${hours}小时` : ''}${minutes}分${seconds}秒`;
}

/** Whole seconds until then, negative once it has passed; no time counts as now. */
export const secondToNow6 = (text: Text) => dayjs(text || undefined).diff(dayjs(), 'second');

/** What is left as "125:00"; like all of these countdowns, 0 once the time has passed. */
export function secondToNow(text: Text) {
  const left = secondToNow6(text);
  return left > 0 ? `${twoDigits(Math.floor(left / 60))}:${twoDigits(left % 60)}` : 0;
}

/** "1:02:05", and "02:05" in the last hour. */
export function secondToNow2(text: Text) {
  const left = secondToNow6(text);
  if (!(left > 0)) return 0;
  const { minutes, seconds } = split(left);
  const hours = Math.floor(left / 3600);
  return `${hours ? `${hours}:` : ''}${twoDigits(minutes)}:${twoDigits(seconds)}`;
}

/** What is left of the `length` days that began then, as "5天0小时0分". */
export function secondToNow5(text: Text, length = 7) {
  if (!text) return '';
  const left = secondToNow6(text) + length * dayLength;
  const { days, hours, minutes } = split(left);
  return left > 0 ? `${days}天${hours}小时${minutes}分` : 0;
}
export const secondToNow3 = (text: Text) => secondToNow5(text);
export const secondToNowN = (text: Text, length: number) => secondToNow5(text, length);

/** "26小时3分" */
export function secondToNow4(text: Text) {
  if (!text) return '';
  const left = secondToNow6(text);
  return left > 0 ? `${Math.floor(left / 3600)}小时${split(left).minutes}分` : 0;
}

/** The state of a running countdown. */
export interface TimeParts {
  total: number;
  days: number;
  hours: number;
  minutes: number;
  seconds: number;
  milliseconds: number;
}

/** Moves what the format has no place for into the next smaller unit. */
export function rightCurrentTime(format: string, parts: TimeParts): TimeParts {
  const shown = format.replace(/\[.*?\]/g, '');
  const folded = { ...parts };
  if (!shown.includes('D')) folded.hours += folded.days * 24;
  if (!/h/i.test(shown)) folded.minutes += folded.hours * 60;
  if (!shown.includes('m')) folded.seconds += folded.minutes * 60;
  if (!shown.includes('s')) folded.milliseconds += folded.seconds * 1000;
  return folded;
}

/** Writes a countdown by a format such as "D[天]HH:mm:ss". */
export function parseFormat(format: string, parts: TimeParts) {
  const { days, hours, minutes, seconds, milliseconds } = rightCurrentTime(format, parts);
  const units: Record<string, number> = { D: days, H: hours, h: hours, m: minutes, s: seconds };
  return format.replace(/\[(.*?)\]|DD?|HH?|hh?|mm?|ss?|S{1,3}/g, (token, literal?: string) => {
    if (literal !== undefined) return literal;
    const unit = units[token.charAt(0)];
    if (unit !== undefined) return String(unit).padStart(token.length, '0');
    const fraction = String(milliseconds).padStart(3, '0');
    return fraction.slice(0, fraction.length - 3 + token.length);
  });
}
