/*
 * Reads the .ts and .tsx files in the folders below `src/`, holds each import against the rules
 * for layers and areas, then looks for circles between areas and for screens dimmed by a plain
 * view. A finding doesn't end the run, so one run lists them all.
 */
import { globSync, readFileSync } from 'node:fs';
import { circleIn, importsOf, objectionTo } from './lib/doors';
import { hasDeafOverlay } from './lib/overlays';

/**
 * Only sets the exit code: exiting here would hide later findings.
 */
function refuse(text: string) {
  console.error(text);
  process.exitCode = 1;
}

const sources = globSync('src/*/**/*.{ts,tsx}').map((found) => ({
  file: found.replaceAll('\\', '/'),
  source: readFileSync(found, 'utf8'),
}));
const imports = sources.flatMap(({ file, source }) => importsOf(source).map((specifier) => ({ file, specifier })));

for (const { file, specifier } of imports) {
  const objection = objectionTo(file, specifier);
  if (objection) refuse(`${file} imports ${specifier}: ${objection}.`);
}

const circle = circleIn(imports);
if (circle) {
  refuse('Areas import each other in a circle; move what they share below them:');
  for (const { file, specifier } of circle) refuse(`  ${file} imports ${specifier}`);
}

for (const { file, source } of sources) {
  if (hasDeafOverlay(file, source)) {
    refuse(`${file} dims its screen: the Overlay of ui/dialog does so too, and hears the back key.`);
  }
}
