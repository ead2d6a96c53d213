/*
 * Exports the web app and the phone bundles, and fails if one of the two scripts needed at the web
 * app's start has grown too big. With --for-tests it leaves out the phones and keeps a web build
 * newer than its sources, but still checks the sizes.
 */
import './lib/settings';
import { once } from 'node:events';
import { existsSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import path from 'node:path';
import { expo } from './lib/expo';

/**
 * With --for-tests, a change to something not listed here brings no new web build.
 */
const sources = [
  'index.ts',
  'src',
  'public',
  'assets',
  'app.json',
  'babel.config.js',
  'metro.config.js',
  'scripts/lib/animated.web.js',
  'scripts/lib/chunkTable.js',
  'scripts/lib/joinSignedIn.js',
  'package-lock.json',
  'settings.example.json',
  'settings.json',
];

/**
 * Gives the newest change time in a whole tree. Folders count themselves, so a deleted file is
 * noticed as well. A missing file gives 0: settings.json may be absent, and without index.html the
 * build is never fresh.
 */
function changed(file: string): number {
  if (!existsSync(file)) return 0;
  const state = statSync(file);
  const inside = state.isDirectory() ? readdirSync(file) : [];
  return Math.max(state.mtimeMs, ...inside.map((name) => changed(path.join(file, name))));
}

async function build(folder: string, ...platforms: string[]) {
  rmSync(folder, { recursive: true, force: true });
  const bundler = expo(['export', '--output-dir', folder, ...platforms.flatMap((name) => ['--platform', name])]);
  const [code] = await once(bundler, 'exit');
  if (code !== 0) process.exit(1);
}

/** One import too many in the shell, the login or the home makes every start slower. */
function checkStartBundles() {
  // The src begins with a slash, so /a/index-1.js leads to the folder dist/web/a.
  const [, first = ''] = /src="([^"]+\/index-[^"]+)"/.exec(readFileSync('dist/web/index.html', 'utf8')) ?? [];
  const folder = path.dirname(`dist/web${first}`);
  // The home begins with what metro.config.js makes of the bundler's output.
  const signedIn = readdirSync(folder).find(
    (name) =>
      name.startsWith('SignedIn-') &&
      readFileSync(`${folder}/${name}`, 'utf8').startsWith('//# allFunctionsCalledOnLoad\nvar __chunks'),
  );
  if (!signedIn) {
    console.error("joinSignedIn.js or chunkTable.js in scripts/lib no longer fits the bundler's output.");
    process.exit(1);
  }
  // Limits are in bytes on disk, before any compression; a file of exactly the limit passes.
  const limits = [
    [path.basename(first), 1_250_000, 'the login'],
    [signedIn, 650_000, 'the home'],
  ] as const;
  for (const [file, limit, screen] of limits) {
    const { size } = statSync(`${folder}/${file}`);
    if (size <= limit) continue;
    console.error(`${file} has ${size} bytes, over ${limit}: load lazily what ${screen} doesn't need.`);
    process.exit(1);
  }
}

async function main() {
  const isWebFresh = changed('dist/web/index.html') > Math.max(...sources.map(changed));
  // The browser tests need the web app only, and take the last one if nothing has changed since.
  const isForTests = process.argv.includes('--for-tests');
  if (!isForTests || !isWebFresh) await build('dist/web', 'web');
  checkStartBundles();
  if (!isForTests) await build('dist/phones', 'android', 'ios');
}

main();
