/*
 * Lists the school's broadcasts, with times counted from now so that there are upcoming, running
 * and past ones. The content ids in the rows have to exist in contents, since cover and link are
 * made from them.
 */
import { daysAgo } from '../clock';
import { pictureUrl } from '../pictures';
import { records } from '../records';
import { settings } from '../settings';
import { schoolPicture } from './contents';

/**
 * daysAgo counts in days, so an hour is a fraction of one.
 */
const hour = 1 / 24;

/**
 * Hours ahead are negative once a broadcast has begun: -0.5 started half an hour ago and, at two
 * hours' length, ends in an hour and a half.
 */
const rows: [content: number, title: string, hoursAhead: number, type: number][] = [
  [702, '腕表专场：一件一鉴，现场开盖', 5, 1],
  [701, '链条包连麦鉴定，带上你的包', -0.5, 1],
  [722, '开店答疑：第一场直播怎么排品', 52, 1],
  [713, '回放：皮具补色全过程', -72, 2],
];

/** The course platform's broadcasts, each two hours long. */
export const schoolLives = records(() =>
  rows.map(([content, title, hoursAhead, type], place) => ({
    id: place + 1,
    content,
    title,
    type,
    cover_image: schoolPicture(`cover-${content}`),
    link: `${settings.htmlUrl}/pages/content/content?id=${content}`,
    broadcast_start: daysAgo(-hoursAhead * hour),
    broadcast_end: daysAgo(-(hoursAhead + 2) * hour),
    promotional_image: place === 0 ? pictureUrl('banner/live.jpg') : '',
  })),
);
