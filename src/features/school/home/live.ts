/*
 * Holds the time rules of the broadcasts, without any state or drawing. Rows of the server become
 * items with times in milliseconds, and the other functions derive texts, the promoted broadcast
 * and the next moment of change from them. Most take `now` as an argument, so a caller can pass
 * one value to several and get answers that agree.
 */
import dayjs from 'dayjs';
import { minBy } from 'es-toolkit/array/minBy';
import { twoDigits } from '@/core/format/time';
import { timeParts } from '@/ui/text/Countdown';
import type { LiveRow } from '../types';

export interface SchoolLiveItem {
  id: number;
  icon?: string;
  title?: string;
  url?: string;
  /** In milliseconds. */
  begintime: number;
  endtime: number;
  promotional_image?: string;
  type?: number;
}

/**
 * A missing time becomes 0. A broadcast without an end therefore never counts as playing.
 */
const timeOf = (text?: string) => (text ? dayjs(text).valueOf() : 0);

export const liveItemOf = (row: LiveRow): SchoolLiveItem => ({
  id: row.id,
  icon: row.cover_image,
  title: row.title || row.name,
  url: row.link,
  begintime: timeOf(row.broadcast_start),
  endtime: timeOf(row.broadcast_end),
  promotional_image: row.promotional_image,
  type: row.type,
});

/**
 * With both times at 0 and no type, these are never playing, upcoming or promoted, so `headingOf`
 * falls back to "热门推荐".
 */
export const placeholderLives: SchoolLiveItem[] = [1, 2].map((id) => ({
  id,
  title: 'Plessa二奢创业营业',
  begintime: 0,
  endtime: 0,
}));

export const isPlaying = ({ begintime, endtime }: SchoolLiveItem, now: number) => begintime < now && now < endtime;

const minute = 60_000;

/** Milliseconds until a broadcast has begun or ended; a minute at most, since timers stand still while the phone sleeps. */
export function untilNextTurn(list: SchoolLiveItem[], now: number) {
  // `isPlaying` is still false at the very start and already false at the very end. So the change
  // comes one millisecond after the start but exactly at the end: 1000 to 5000 gives the turns
  // 1001 and 5000.
  const turns = list.flatMap(({ begintime, endtime }) => [begintime + 1, endtime]).filter((time) => time > now);
  return Math.min(minute, ...turns.map((time) => time - Date.now()));
}

export const beginText = ({ begintime }: SchoolLiveItem) => dayjs(begintime).format('MM月DD日 HH:mm');

export function timeannounce(live: SchoolLiveItem, now: number) {
  if (live.type === 2) return '热门推荐';
  if (isPlaying(live, now)) return '正在直播';
  const begin = dayjs(live.begintime);
  // The index of the word is the number of days added to `now`: 0 for "今天", 1 for "明天". Any other
  // day falls back to the full date.
  const day = ['今天', '明天'].find((_, days) => begin.isSame(dayjs(now).add(days, 'day'), 'day'));
  return `${day ? day + begin.format('HH:mm') : beginText(live)}直播`;
}

export function headingOf(list: SchoolLiveItem[], now: number) {
  if (list.some((live) => isPlaying(live, now))) return '直播·正在直播';
  // Only type 1 counts as upcoming. `minBy` gives undefined for an empty list, which leads to the
  // fallback text.
  const next = minBy(
    list.filter(({ type, begintime }) => type === 1 && begintime > now),
    ({ begintime }) => begintime,
  );
  return next ? `直播·${beginText(next)}` : '热门推荐';
}

const threeDays = 259_200_000;

/**
 * Takes the first match in list order, not the soonest. One that has begun still matches until its
 * end, as its difference is negative.
 */
export const promotedOf = (list: SchoolLiveItem[], now: number) =>
  list.find(
    (live) => live.type === 1 && live.promotional_image && live.begintime - now <= threeDays && live.endtime > now,
  );

export function timeDiff({ begintime }: SchoolLiveItem, now: number) {
  const { days, hours, minutes, seconds } = timeParts(Math.max(0, begintime - now));
  return (days ? `${days}天` : '') + [hours, minutes, seconds].map(twoDigits).join(':');
}
