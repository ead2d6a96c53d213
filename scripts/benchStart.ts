import './lib/settings';
import { once } from 'node:events';
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import { listen } from '@platform/serve';
import { Hono } from 'hono';
import type { Browser } from 'playwright-core';
import { launchBrowser, phone } from './lib/browser';
import { expo } from './lib/expo';

// How long a user with a slow phone waits for the login, against an app of the same toolkit with one text to show.

const rounds = 9;
const slowness = 4;
const moreScreens = 300;
const goal = 1.5;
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
  const files = ['app.json', 'babel.config.js', 'package.json', 'settings.example.json', 'tsconfig.json', 'assets'];
  for (const file of [...files, 'public', 'src', 'index.ts']) {
    cpSync(file, path.join(folder, file), { recursive: true });
  }
  const packages = path.resolve('node_modules');
  symlinkSync(packages, path.join(folder, 'node_modules'));
  const config = `${readFileSync('metro.config.js', 'utf8')}\nconfig.watchFolders = [${JSON.stringify(packages)}];\n`;
  writeFileSync(path.join(folder, 'metro.config.js'), config);
  return folder;
}

/** Screens as an area would add them, each with a few widgets that others use too. */
function addScreens(folder: string) {
  const area = path.join(folder, 'src/features/bench');
  mkdirSync(area);
  const names = Array.from({ length: moreScreens }, (_, index) => `Bench${index}`);
  for (const name of names) {
    writeFileSync(
      path.join(area, `${name}.tsx`),
      `import { MainButton } from '@/ui/MainButton';
import { PageTop } from '@/ui/page/PageTop';
export default () => <><PageTop title="${name}" /><MainButton title="${name}" onPress={() => undefined} /></>;
`,
    );
  }
  const entries = names.map((name) => `${name}: { screen: lazy(() => import('./${name}')) },`);
  writeFileSync(
    path.join(area, 'routes.ts'),
    `import { lazy } from '@/core/navigation/lazy';\nexport const benchScreens = {\n${entries.join('\n')}\n};\n`,
  );
  const routes = path.join(folder, 'src/shell/routes.ts');
  const text = readFileSync(routes, 'utf8').replace('screens: ScreenTable = {', '$& ...benchScreens,');
  writeFileSync(routes, `import { benchScreens } from '@/features/bench/routes';\n${text}`);
}

async function build(folder: string) {
  const bundler = expo(['export', '--platform', 'web'], { cwd: folder, stdio: 'ignore' });
  const [code] = await once(bundler, 'exit');
  if (code !== 0) throw new Error(`The bundle of ${folder} failed; "npm run build" may tell why.`);
  const { port } = await listen(0, new Hono().use(serveStatic({ root: `${folder}/dist` })).fetch);
  return `http://localhost:${port}`;
}

const noteFirstText = `(function look() {
  const isShown = document.getElementById('root')?.textContent.includes('获取验证码');
  requestAnimationFrame(isShown ? () => performance.mark('shown') : look);
})()`;

/** Milliseconds from the start of the page to the first frame with the login's text in it. */
async function measure(browser: Browser, address: string) {
  const page = await browser.newPage(phone);
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowness });
  await page.addInitScript({ content: noteFirstText });
  await page.goto(address);
  const shown = await page.waitForFunction(() => performance.getEntriesByName('shown')[0]?.startTime);
  const time = await shown.jsonValue();
  await page.close();
  return time ?? Number.NaN;
}

const median = (times: number[]) => times.sort((one, other) => one - other)[times.length >> 1] ?? Number.NaN;

async function main() {
  const plain = copyProject('plain');
  writeFileSync(path.join(plain, 'OneText.tsx'), oneText);
  writeFileSync(path.join(plain, 'index.ts'), "import './OneText';");
  const app = copyProject('app');
  const large = copyProject('large');
  addScreens(large);

  const variants = [];
  for (const [name, folder] of Object.entries({
    'one text': plain,
    login: app,
    [`login, ${moreScreens} screens more`]: large,
  })) {
    variants.push({ name, address: await build(folder), times: [] as number[] });
  }
  const browser = await launchBrowser(1);
  for (let round = 0; round < rounds; round++) {
    for (const { address, times } of variants) times.push(await measure(browser, address));
  }
  await browser.close();
  rmSync(root, { recursive: true, force: true });

  const base = median(variants[0]?.times ?? []);
  for (const { name, times } of variants) {
    const time = median(times);
    console.log(`${name.padEnd(28)}${time.toFixed(0).padStart(6)} ms  ${(time / base).toFixed(2)}`);
  }
  console.log(`Goal: at most ${goal}`);
  process.exit();
}

main();
