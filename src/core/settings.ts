import example from '../../settings.example.json';

export type Settings = typeof example;

/** Plain names, and what only the developers' screens read: a release may share them with the example. */
const shared = ['bucket', 'bucketTest', 'bucketAccount', 'schoolMiniPage', 'devSamples'];

/** Is this a key, an id or an address of the local platform? */
function isSample(name: keyof Settings, value: unknown) {
  if (typeof value === 'boolean' || value === '' || shared.includes(name)) return false;
  const text = JSON.stringify(value);
  return text === JSON.stringify(example[name]) || /\/\/localhost\b|\.example[/:"]/.test(text);
}

/** The committed example, overlaid by a build's own JSON text. Throws when they can't be those of a release. */
export function readSettings(text: string | undefined): Settings {
  const given = JSON.parse(text || '{}') as Partial<Settings>;
  const settings = { ...example, ...given };
  // Stand-ins must not reach a real server because somebody forgot them.
  const isUndecided = settings.baseUrl !== example.baseUrl && given.standIns === undefined;
  if (isUndecided || typeof settings.standIns !== 'boolean') {
    throw new Error('Set "standIns": false for a release, true for development.');
  }
  if (settings.standIns) return settings;

  // A release knows no test site, and so trusts none.
  settings.htmlUrlTest = settings.htmlUrl;
  const left = (Object.keys(example) as (keyof Settings)[]).filter(
    (name) => name !== 'htmlUrlTest' && isSample(name, settings[name]),
  );
  if (left.length > 0) throw new Error(`Without "standIns" these need values of your own: ${left.join(', ')}.`);
  return settings;
}
