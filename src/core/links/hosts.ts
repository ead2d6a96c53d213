import { AppConfig, buildSettings, isDebug } from '../config';

/**
 * The host of a plain web address, with its port. Blanks, backslashes or a user name before the host are read
 * differently by different programs, so an address with them has none. Over http only test builds know a host,
 * unless it is this very device, where nobody is on the line.
 */
function hostOf(url: string) {
  const [, scheme, host = ''] = /^(https?):\/\/([a-z\d.-]+(?::\d+)?)(?:[/?#]|$)/i.exec(url) ?? [];
  const isSafe = scheme?.toLowerCase() === 'https' || isDebug || /^localhost(:\d+)?$/.test(host);
  return isSafe && host ? host.toLowerCase() : undefined;
}

const ownHosts = [AppConfig.htmlUrl, buildSettings.htmlUrlTest].map((url) => url.split('/')[2]);

/** A page of the platform's own H5 site. Only such pages may ask the app to do something. */
export function isOwnPage(url: string) {
  const host = hostOf(url);
  return host !== undefined && ownHosts.includes(host);
}

/** May the page at this address get the session token? To be asked again after every navigation. */
export function mayHoldToken(url: string) {
  const host = hostOf(url);
  return isOwnPage(url) || buildSettings.courseHosts.some((course) => `.${host}`.endsWith(`.${course}`));
}

/** Links open web pages, never files, scripts or other programs. */
export const isWebAddress = (text: string) => /^https?:\/\/[^\s/?#]/i.test(text);
