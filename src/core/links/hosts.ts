import { AppConfig, buildSettings, isDebug } from '../config';

/**
 * The host of a plain web address, with its port. Blanks, backslashes or a user name before the host are read
 * differently by different programs, so an address with them has none.
 */
const hostIn = (url: string) => /^https?:\/\/([a-z\d.-]+(?::\d+)?)(?:[/?#]|$)/i.exec(url)?.[1]?.toLowerCase();

/**
 * The host that an address is trusted for. Others may read along over http: a release trusts only this device there.
 */
function hostOf(url: string) {
  const host = hostIn(url);
  return /^https:/i.test(url) || isDebug || /^localhost(:\d+)?$/.test(host ?? '') ? host : undefined;
}

const isWithin = (host: string | undefined, domains: string[]) =>
  domains.some((domain) => `.${host}`.endsWith(`.${domain.toLowerCase()}`));

const ownHosts = [AppConfig.htmlUrl, buildSettings.htmlUrlTest].map((url) => url.split('/')[2]);

/** A page of the platform's own H5 site. Only such pages may ask the app to do something. */
export function isOwnPage(url: string) {
  const host = hostOf(url);
  return host !== undefined && ownHosts.includes(host);
}

export const isCoursePage = (url: string) => !isOwnPage(url) && isWithin(hostOf(url), buildSettings.courseHosts);

/** May the page at this address get the session token? To be asked again after every navigation. */
export const mayHoldToken = (url: string) => isOwnPage(url) || isCoursePage(url);

const siteHosts = [...ownHosts, hostIn(buildSettings.websiteUrl)];

/** A page of the platform or its course platform, also over http, where others may read along. */
export function isPlatformPage(url: string) {
  const host = hostIn(url);
  return host !== undefined && (siteHosts.includes(host) || isWithin(host, buildSettings.courseHosts));
}

const uploadHosts = [AppConfig.cdnUrl, AppConfig.cdnUrlTest].map(hostIn);

/**
 * The address, if the platform serves that picture or video. A sender names it in a message, and any other host would
 * learn where everybody is who sees the message.
 */
export function ownPicture(url: string) {
  const host = hostIn(url);
  return host && (uploadHosts.includes(host) || isWithin(host, buildSettings.pictureHosts)) ? url : undefined;
}

/** Links open web pages, never files, scripts or other programs. */
export const isWebAddress = (text: string) => /^https?:\/\/[^\s/?#]/i.test(text);
