import { globSync, readFileSync } from 'node:fs';
import { circleIn, importsOf, objectionTo } from './lib/doors';

function refuse(text: string) {
  console.error(text);
  process.exitCode = 1;
}

const imports = globSync('src/*/**/*.{ts,tsx}').flatMap((found) =>
  importsOf(readFileSync(found, 'utf8')).map((specifier) => ({ file: found.replaceAll('\\', '/'), specifier })),
);

for (const { file, specifier } of imports) {
  const objection = objectionTo(file, specifier);
  if (objection) refuse(`${file} imports ${specifier}: ${objection}.`);
}

const circle = circleIn(imports);
if (circle) {
  refuse('Areas import each other in a circle; move what they share below them:');
  for (const { file, specifier } of circle) refuse(`  ${file} imports ${specifier}`);
}
