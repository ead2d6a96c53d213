import './lib/settings';
import { once } from 'node:events';
import { existsSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import path from 'node:path';
import { expo } from './lib/expo';

const sources = [
  'index.ts',
  'src',
  'public',
  'assets',
  'app.json',
  'babel.config.js',
  'metro.config.js',
  'scripts/lib/chunkTable.js',
  'package-lock.json',
  'settings.example.json',
  'settings.json',
];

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

const firstBundleLimit = 1_250_000;

/** One import too many in the shell or the login makes every start slower. */
function checkFirstBundle() {
  const [, file] = /src="([^"]+\/index-[^"]+)"/.exec(readFileSync('dist/web/index.html', 'utf8')) ?? [];
  const { size } = statSync(`dist/web${file}`);
  if (size <= firstBundleLimit) return;
  console.error(
    `The first bundle has ${size} bytes, over ${firstBundleLimit}: load lazily what the login doesn't need.`,
  );
  process.exit(1);
}

async function main() {
  const isWebFresh = changed('dist/web/index.html') > Math.max(...sources.map(changed));
  // The browser tests need the web app only, and take the last one if nothing has changed since.
  const isForTests = process.argv.includes('--for-tests');
  if (!isForTests || !isWebFresh) await build('dist/web', 'web');
  checkFirstBundle();
  if (!isForTests) await build('dist/phones', 'android', 'ios');
}

main();
