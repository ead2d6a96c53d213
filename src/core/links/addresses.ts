import { AppConfig } from '../config';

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
