/*
 * Checks the pure rules behind the home's broadcasts and the strips of entries, with no rendering
 * or requests. The current time is passed in as a fixed value, so the labels and countdowns don't
 * depend on the clock.
 */
import { brandPlaceOf, categoryPlaceOf, contentIdOf, placeOf, teacherEntries } from './entries/rules';
import { headingOf, liveItemOf, promotedOf, timeannounce, timeDiff } from './home/live';

/**
 * Months count from 0, so this is noon on 10 March 2026, local time.
 */
const now = new Date(2026, 2, 10, 12).getTime();
/**
 * `start` holds the day and time within March 2026; passing undefined as `end` picks the default.
 */
const live = (start: string, end = '2026-04-01 00:00:00', type = 1) =>
  liveItemOf({ id: 1, type, broadcast_start: `2026-03-${start}`, broadcast_end: end, promotional_image: 'wide.jpg' });

test.each([
  [live('10 11:00:00'), '正在直播', '00:00:00', true],
  [live('10 12:05:00'), '今天12:05直播', '00:05:00', true],
  [live('11 14:03:04'), '明天14:03直播', '1天02:03:04', true],
  [live('17 12:00:00'), '03月17日 12:00直播', '7天00:00:00', false],
  [live('09 08:00:00', '2026-03-09 10:00:00'), '03月09日 08:00直播', '00:00:00', false],
  [live('10 11:00:00', undefined, 2), '热门推荐', '00:00:00', false],
])('broadcast %# has its label and countdown, and is promoted within three days', (item, label, left, isPromoted) => {
  expect([timeannounce(item, now), timeDiff(item, now), Boolean(promotedOf([item], now))]).toEqual([
    label,
    left,
    isPromoted,
  ]);
});

test('the heading names what plays, else the earliest broadcast to come', () => {
  const ahead = [live('12 20:00:00'), live('11 19:00:00'), live('10 13:00:00', undefined, 2)];
  expect(headingOf(ahead, now)).toBe('直播·03月11日 19:00');
  expect(headingOf([...ahead, live('10 11:00:00', undefined, 2)], now)).toBe('直播·正在直播');
  expect(headingOf(ahead.slice(2), now)).toBe('热门推荐');
});

test('a strip opens on the entry that was asked for', () => {
  const teachers = teacherEntries([{ id: 16 }, { id: 3 }, { id: 18 }, { id: 4 }]);
  // Id 4 was given fourth but stands at place 1, and 16 is not found, because teacherEntries
  // changes the list first.
  expect([undefined, '4', 16].map((id) => placeOf(teachers, id))).toEqual([0, 1, -1]);
  const brands = [{ id: 1 }, { id: 2, brand_id: '31,32' }];
  // '32' matches inside the comma-separated brand_id, and an unknown brand falls back to 0 instead
  // of -1.
  expect([undefined, 2, '32', 3].map((id) => brandPlaceOf(brands, id))).toEqual([0, 1, 1, 0]);
  const words = [{ id: 58 }, { id: 59 }];
  expect([undefined, 157, 158, 160].map((id) => categoryPlaceOf(words, id))).toEqual([0, 1, -1, -1]);
  expect(categoryPlaceOf([{ id: 7 }, ...words], 158)).toBe(0);
});

test.each([
  ['?id=1&md5_id=a', { md5_id: 'a' }],
  ['?cid=9', { resource_id: '9' }],
  ['?detail_id=2', undefined],
])('the page %s names its content as %j', (query, id) => {
  expect(contentIdOf(`https://h5.example/#/pages/content/index${query}`)).toEqual(id);
});
