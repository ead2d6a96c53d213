const { createHash } = require('node:crypto');

const address = /"(\/_expo\/static\/js\/web\/[^"]+\.js)"/g;
const list = new RegExp(`"(\\d+)":\\[((?:${address.source},?)+)\\]`, 'g');

/**
 * For every lazy screen the bundler spells out the address of each file that it needs, which would be half of the
 * home's bundle. Here each address stands once, and a screen's list is made from their numbers when it is asked for.
 */
function withChunkTable(source) {
  // All bundles share one global scope.
  const table = `__chunks${createHash('sha1').update(source).digest('hex').slice(0, 8)}`;
  const numbers = new Map();
  const numberOf = ([, file]) => numbers.get(file) ?? numbers.set(file, numbers.size).get(file);
  const short = source.replace(
    list,
    (_, id, files) => `get ${id}(){return ${table}("${[...files.matchAll(address)].map(numberOf)}")}`,
  );
  if (numbers.size === 0) return source;
  // No line is added, so that the lines of a source map stay right.
  return `var ${table}=(t=>n=>n.split(",").map(i=>t[i]))(${JSON.stringify([...numbers.keys()])});${short}`;
}

module.exports = { withChunkTable };
