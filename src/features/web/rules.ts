import type { CourseId } from '@/core/api/pages';
import { getParameterByName } from '@/core/format/text';
import { isOwnPage } from '@/core/links';
import { linkPart } from '@/ui/share/link';

const isOneOf = (parts: string[], url: string) => parts.some((part) => url.includes(part));

export const isActivity = (url: string) => isOwnPage(url) && url.includes('/pages/activity/index');
export const isRanking = (url: string) => isOwnPage(url) && url.includes('/pages/storeRanking/index');

/** Own pages that nobody shares, or that are shared in a way of their own. */
const unshared = [
  '/content/study-gift',
  '/pages/handbook/index',
  '/pages/handbook/search',
  '/pages/handbook/detail',
  '/pages/coupon/index',
  '/pages/activity/index',
  '/pages/exam/index',
  '/pages/exam/exam',
  '/pages/exam/form',
  '/pages/exam/comment',
  '/pages/content/goods-offline',
  '/pages/storeRanking/index',
];

/** May the page be shared as a link or a poster? `start` is the address that the screen was opened with. */
export const canShareLink = (url: string, start: string) =>
  url !== '' && (isOneOf(['/content/index', '/content/content'], start) || (isOwnPage(url) && !isOneOf(unshared, url)));

/** These pages have a title of their own. */
export const hidesTitle = (url: string) => isOneOf(['/content/index', '/handbook/detail'], url);

const pairsOf = (url: string) => (url.split('?')[1] ?? '').split('&').map((pair) => pair.split('='));

/** The course item that a page shows, as the first id in its address names it. */
export function getRequestObjBuyUrl(url: string): CourseId {
  const names = ['cid', 'id', 'md5_id', 'resource_id'];
  const [name = '', value] = pairsOf(url).find(([key = '', given]) => names.includes(key) && given !== undefined) ?? [];
  return name ? { [name === 'cid' ? 'resource_id' : name]: value } : {};
}

/** The code of the person whose link led to an own page. */
export function invitationIn(url: string) {
  const [name, code = ''] = pairsOf(url).findLast((pair) => pair.join('=').includes('invite_code')) ?? [];
  return name === 'invite_code' && isOwnPage(url) ? code : '';
}

export interface Person {
  avatar: string;
  username: string;
  invite_code: string;
}

/** Tells an activity who has shared it. */
export const withPerson = (url: string, { avatar, username, invite_code }: Person) =>
  isActivity(url)
    ? `${url}&avatar=${linkPart(avatar)}&username=${linkPart(encodeURI(username))}&invite_code=${invite_code}`
    : url;

/** The page of the mini-program that stands for the activity. */
export const activityPath = (start: string) => `/pages/activity/index?id=${getParameterByName('activity_id', start)}`;
