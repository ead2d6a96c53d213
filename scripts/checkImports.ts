import { globSync, readFileSync } from 'node:fs';
import { importsOf, objectionTo } from './lib/doors';

for (const found of globSync('src/*/**/*.{ts,tsx}')) {
  const file = found.replaceAll('\\', '/');
  for (const specifier of importsOf(readFileSync(file, 'utf8'))) {
    const objection = objectionTo(file, specifier);
    if (!objection) continue;
    console.error(`${file} imports ${specifier}: ${objection}.`);
    process.exitCode = 1;
  }
}
