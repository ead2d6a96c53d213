/*
 * Builds two web apps from copies of the project, one showing a single text and one unchanged, and
 * serves each on its own port. A throttled browser then opens them in turn, and a script put into
 * the page marks the frame that shows the awaited text. The medians are printed with their ratio
 * to the single text, so the figures depend less on the computer. The home needs a stored login,
 * which is taken once before the runs.
 */
import './lib/settings';
import { once } from 'node:events';
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import { listen, servePlatform } from '@platform/serve';
import { Hono } from 'hono';
import type { Browser, BrowserContextOptions } from 'playwright-core';
import { logIn } from '../e2e/logIn';
import { launchBrowser, phone } from './lib/browser';
import { expo } from './lib/expo';

// How long a user with a slow phone waits for the login and for the home, against an app with one text to show.

const rounds = 9;
/**
 * Given to the browser as its CPU throttling rate: 4 makes the processor four times slower.
 */
const slowness = 4;
const root = mkdtempSync(path.join(tmpdir(), 'velquor-bench-'));

const oneText = `import '@expo/metro-runtime';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { Text } from 'react-native';

const Stack = createNativeStackNavigator();
const Hello = () => <Text>获取验证码</Text>;

registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator>
      <Stack.Screen name="Hello" component={Hello} />
    </Stack.Navigator>
  </NavigationContainer>
));
`;

/** A copy of the project that uses the packages of this one. */
function copyProject(name: string) {
  const folder = path.join(root, name);
  // These paths are relative, so the script has to be run from the project's root.
  const files = ['app.json', 'babel.config.js', 'package.json', 'settings.example.json', 'tsconfig.json', 'assets'];
  for (const file of [...files, 'public', 'src', 'scripts', 'index.ts']) {
    cpSync(file, path.join(folder, file), { recursive: true });
  }
  const packages = path.resolve('node_modules');
  symlinkSync(packages, path.join(folder, 'node_modules'));
  // The linked packages lie outside the copy, where Metro finds them only if their folder is
  // watched. The added line relies on a variable named config in metro.config.js and replaces any
  // watchFolders set there.
  const config = `${readFileSync('metro.config.js', 'utf8')}\nconfig.watchFolders = [${JSON.stringify(packages)}];\n`;
  writeFileSync(path.join(folder, 'metro.config.js'), config);
  return folder;
}

async function build(folder: string) {
  const bundler = expo(['export', '--platform', 'web'], { cwd: folder, stdio: 'ignore' });
  // A bundler ended by a signal gives null as its code, which counts as a failure too.
  const [code] = await once(bundler, 'exit');
  if (code !== 0) throw new Error(`The bundle of ${folder} failed; "npm run build" may tell why.`);
  const { port } = await listen(0, new Hono().use(serveStatic({ root: `${folder}/dist` })).fetch);
  return `http://localhost:${port}`;
}

/**
 * Looks once a frame, also before the root element exists. The mark is set one frame after the
 * text was found, when the frame with the text has been drawn. The text goes between single
 * quotes, so it must not contain one.
 */
const noteText = (text: string) => `(function look() {
  const isShown = document.getElementById('root')?.textContent.includes('${text}');
  requestAnimationFrame(isShown ? () => performance.mark('shown') : look);
})()`;

interface Variant {
  name: string;
  address: string;
  text: string;
  /**
   * A ratio to the median of the single text, not milliseconds. It is only printed; going over it
   * doesn't fail the run.
   */
  goal?: number;
  storageState?: BrowserContextOptions['storageState'];
}

/** Milliseconds from the start of the page to the first frame with the text in it. */
async function measure(browser: Browser, { address, text, storageState }: Variant) {
  // Each page gets a browser context of its own, so no run profits from what an earlier one has
  // cached.
  const page = await browser.newPage({ ...phone, storageState });
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowness });
  await page.addInitScript({ content: noteText(text) });
  await page.goto(address);
  // A mark's startTime counts from the start of the navigation, so it needs no clock of its own
  // here.
  const shown = await page.waitForFunction(() => performance.getEntriesByName('shown')[0]?.startTime);
  const time = await shown.jsonValue();
  await page.close();
  return time ?? Number.NaN;
}

/** What the phone of a signed-in shop owner has stored. */
async function signedIn(browser: Browser, address: string) {
  const page = await browser.newPage(phone);
  await page.goto(address);
  await logIn(page, '13800000001');
  // The state is saved only once a price is on the screen, when the login has led to the home.
  await page.getByText('¥').first().waitFor();
  const state = await page.context().storageState();
  await page.close();
  return state;
}

/**
 * Sorts the given array in place; of nine times it takes the one at index 4.
 */
const median = (times: number[]) => times.sort((one, other) => one - other)[times.length >> 1] ?? Number.NaN;

async function main() {
  const plain = copyProject('plain');
  writeFileSync(path.join(plain, 'OneText.tsx'), oneText);
  // Takes the place of the copied entry, so the app's own source is in the folder but not in the
  // bundle.
  writeFileSync(path.join(plain, 'index.ts'), "import './OneText';");
  const app = await build(copyProject('app'));
  const browser = await launchBrowser((await servePlatform(0)).port);
  const variants: Variant[] = [
    { name: 'one text', address: await build(plain), text: '获取验证码' },
    { name: 'login', address: app, text: '获取验证码', goal: 1.3 },
    { name: 'home with its first rows', address: app, text: '¥', goal: 2, storageState: await signedIn(browser, app) },
  ];
  const runs = variants.map((variant) => ({ ...variant, times: [] as number[] }));
  // The variants take turns within a round, so a busy spell of the computer doesn't fall on one of
  // them alone.
  for (let round = 0; round < rounds; round++) {
    for (const run of runs) run.times.push(await measure(browser, run));
  }
  await browser.close();
  rmSync(root, { recursive: true, force: true });

  // The single text has to stay the first variant. With a base of 400 ms, a login at 500 ms prints
  // 1.25, within its goal of 1.3.
  const base = median(runs[0]?.times ?? []);
  for (const { name, times, goal } of runs) {
    const time = median(times);
    const ratio = `${(time / base).toFixed(2)}${goal ? `  (goal: at most ${goal})` : ''}`;
    console.log(`${name.padEnd(28)}${time.toFixed(0).padStart(6)} ms  ${ratio}`);
  }
  // The servers still listen and would keep the process alive.
  process.exit();
}

main();
