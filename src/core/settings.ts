import example from '../../settings.example.json';

export type Settings = typeof example;

/** Settings that a release may share with the example: plain names, and what only the developers' screens read. */
const shared = ['bucket', 'bucketTest', 'bucketAccount', 'schoolMiniPage', 'devSamples'];

/** Is this a key, an id or an address of the local platform? */
function isSample(name: keyof Settings, value: unknown) {
  if (typeof value === 'boolean' || value === '' || shared.includes(name)) return false;
  const text = JSON.stringify(value);
  return text === JSON.stringify(example[name]) || /\/\/localhost\b|\.example[/:"]/.test(text);
}

/** Sites with a second setting for test builds, such as `htmlUrlTest`. */
const testedSites = ['htmlUrl', 'cdnUrl', 'cardSaleSite', 'xianyuPartnerSite', 'xianyuBindSite'] as const;

const hostOf = (url: string) => /\/\/([^/:?#]*)/.exec(url)?.[1]?.toLowerCase();

function refuseUnsafe(settings: Settings) {
  if (settings.isDebug) throw new Error('Without "standIns", "isDebug" must be false.');
  for (const name of ['baseUrl', 'baseUrl2'] as const) {
    if (!/^https:\/\//i.test(settings[name]))
      throw new Error(`Without "standIns", "${name}" must begin with https://.`);
  }
  // Anybody can upload a file. From a host that gets the token, it would open as one of that site's pages, and read it.
  for (const name of ['cdnUrl', 'cdnUrlAccount'] as const) {
    const host = hostOf(settings[name]);
    const getsToken =
      [settings.htmlUrl, settings.xianyuBindSite].some((site) => hostOf(site) === host) ||
      settings.courseHosts.some((course) => `.${host}`.endsWith(`.${course.toLowerCase()}`));
    if (getsToken) throw new Error(`"${name}" needs a host of its own: pages of ${host} get the session token.`);
  }
}

/** The committed example, overlaid by a build's own JSON text. Throws when they can't be those of a release. */
export function readSettings(text: string | undefined): Settings {
  const given = JSON.parse(text || '{}') as Partial<Settings>;
  const settings = { ...example, ...given };
  // A build for a real server has to say whether it has stand-ins: they must not get there by an oversight.
  const isUndecided = settings.baseUrl !== example.baseUrl && given.standIns === undefined;
  if (isUndecided || typeof settings.standIns !== 'boolean') {
    throw new Error('Set "standIns": false for a release, true for development.');
  }
  if (settings.standIns) return settings;

  // A release knows no test site, and so trusts none.
  for (const name of testedSites) settings[`${name}Test`] = settings[name];
  const left = (Object.keys(example) as (keyof Settings)[]).filter(
    (name) => !name.endsWith('Test') && isSample(name, settings[name]),
  );
  if (left.length > 0) throw new Error(`Without "standIns" these need values of your own: ${left.join(', ')}.`);
  refuseUnsafe(settings);
  return settings;
}
