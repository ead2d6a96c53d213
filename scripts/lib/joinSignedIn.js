const { createHash } = require('node:crypto');

const list = /\[(?:"[^"]+\.js",)*"[^"]+\/SignedIn-[^"]+\.js"(?:,"[^"]+\.js")*\]/;

/**
 * What the home shares with the login's screens lies in small files, and each of them costs a slow phone about 10 ms
 * before the first rows. Here the home's bundle takes copies of them; a module that comes twice is defined once.
 * Gives back that bundle.
 */
function joinSignedIn(files) {
  const asker = files.find(
    ({ type, source }) => type === 'js' && typeof source === 'string' && source.includes('/SignedIn-'),
  );
  const [addresses] = asker?.source.match(list) ?? [];
  if (!addresses) return undefined;
  const parts = JSON.parse(addresses).map((address) => files.find(({ filename }) => address.endsWith(filename)));
  const home = parts.find(({ filename }) => filename.includes('/SignedIn-'));
  home.source = parts.map(({ source }) => source).join('\n');
  // Browsers keep a file by its name.
  const hash = createHash('md5').update(home.source).digest('hex');
  home.filename = home.filename.replace(/SignedIn-\w+/, `SignedIn-${hash}`);
  const address = JSON.parse(addresses).find((one) => one.includes('/SignedIn-'));
  asker.source = asker.source.replace(addresses, JSON.stringify([address.replace(/SignedIn-\w+/, `SignedIn-${hash}`)]));
  return home;
}

module.exports = { joinSignedIn };
