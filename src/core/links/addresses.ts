import { AppConfig } from '../config';
import { isOwnPage } from './hosts';

/** The page of a course column, and that of one course item. */
const columnPage = `${AppConfig.htmlUrl}/pages/content/index`;
const contentPage = `${AppConfig.htmlUrl}/pages/content/content`;

/** The own page for a course link, which the web container opens in its place; any other address stays. */
export function urlIdentify(url: string) {
  const path = url.split('?')[0] ?? '';
  const id = path.slice(path.lastIndexOf('/') + 1);
  if (path.includes('course/column')) return `${columnPage}?cid=${id}`;
  if (/course\/(audio|video|text)/.test(path)) return `${contentPage}?resource_id=${id}`;
  return url;
}

/** An address that isn't properly encoded is used as it stands. */
export function decodeAddress(url: string) {
  try {
    return decodeURIComponent(url);
  } catch {
    return url;
  }
}

/** Between the parts of a query; the web container decodes an address before it opens it. */
const separators = /([?&#]|%3f|%26|%23)/i;
const isInvitation = (part: string) => decodeAddress(decodeAddress(part)).startsWith('invite_code=');

/**
 * Takes the invitation out of an address that another user or a foreign page has written: it may lead to an own page,
 * but not bind whoever follows it to the writer.
 */
export function withoutInvitation(url: string) {
  const page = urlIdentify(url);
  if (!isOwnPage(decodeAddress(page))) return url;
  const parts = page.split(separators);
  return parts.map((part) => (isInvitation(part) ? 'invite_code=' : part)).join('');
}
