import { existsSync, mkdirSync, openSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { setTimeout as sleep } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import { servePlatform } from '@platform/serve';
import { chunk } from 'es-toolkit';
import type { Browser, Page } from 'playwright-core';
import { launchBrowser, phone } from './lib/browser';
import { expo, isFree, untilServing } from './lib/expo';

const help = `Saves a picture of a screen as it looks on a phone.

  npm run look -- SaleOrderListPage                     the screen without parameters, seen by a shop owner
  npm run look -- SaleOrderListPage '{"status":2}'      with parameters

  --as staff            another sample account, or nobody
  --tap 新增            presses something first, by its text or label; repeatable
  --type 手机号=138     fills a field first, by its placeholder; repeatable, in the order given
  --wait 500            waits some more milliseconds before the picture
  --full                makes the window as high as the screen's content
  --out file.png        in place of look/<screen>.png
  --all                 one sheet of every screen there is
  --stop                ends the app's server, which otherwise stays for the next picture`;

let port = 8792;
const log = 'look/server.log';
const pidFile = 'look/server.pid';

const { values, positionals, tokens } = parseArgs({
  allowPositionals: true,
  tokens: true,
  options: {
    as: { type: 'string' },
    tap: { type: 'string', multiple: true },
    type: { type: 'string', multiple: true },
    wait: { type: 'string' },
    full: { type: 'boolean' },
    out: { type: 'string' },
    all: { type: 'boolean' },
    stop: { type: 'boolean' },
  },
});

/** The folder whose app is served there. */
const servedFolder = () =>
  fetch(`http://localhost:${port}/status`).then(({ headers }) => headers.get('x-react-native-project-root'));

/** Each copy of the project gets a server of its own. */
async function ensureApp() {
  if (await isFree(port)) await startApp();
  else await untilServing(port);
  if ((await servedFolder()) === process.cwd()) return;
  port += 1;
  await ensureApp();
}

/** Several pictures may be taken at once: whoever comes first starts the server, and a second one ends by itself. */
async function startApp() {
  console.log('Starting the app; the next pictures come at once.');
  const output = openSync(log, 'w');
  const args = ['start', '--port', String(port), '--max-workers', '4'];
  const server = expo(args, { detached: true, stdio: ['ignore', output, output] });
  server.unref();
  await untilServing(port);
  if (server.exitCode === null) writeFileSync(pidFile, String(server.pid));
}

/** Opens a screen, and tells when nothing has been asked of a server for a moment. */
async function openScreen(browser: Browser, query: Record<string, string | undefined>) {
  const page = await browser.newPage(phone);
  // Pictures taken at the same time come from one device, or their accounts would log each other out.
  await page.addInitScript(() => sessionStorage.setItem('deviceId', 'look'));
  const errors = new Set<string>();
  let open = 0;
  let last = Date.now();
  const count = (step: number) => () => {
    open += step;
    last = Date.now();
  };
  page.on('request', count(1));
  page.on('requestfinished', count(-1));
  page.on('requestfailed', count(-1));
  page.on('pageerror', (error) => errors.add(String(error)));
  page.on('console', (message) => message.type() === 'error' && errors.add(message.text()));
  page.on('response', async (response) => {
    // The bundler tells in its answer which file it can't read.
    if (response.status() === 500) errors.add((await response.json().catch(() => ({}))).message ?? response.url());
  });
  // Files that are saved meanwhile don't change the picture.
  await page.routeWebSocket(/./, () => undefined);

  const spinner = page.getByLabel('加载中').filter({ visible: true });
  async function settle() {
    // What the last tap has opened slides in for 300 ms.
    last = Date.now() + 100;
    for (const end = Date.now() + 15_000; Date.now() < end; await sleep(50)) {
      if (open === 0 && Date.now() - last > 300 && (await spinner.count()) === 0) return;
    }
    errors.add('It is still loading.');
  }

  const given = Object.entries(query).filter((entry): entry is [string, string] => entry[1] !== undefined);
  await page.goto(`http://localhost:${port}/?${new URLSearchParams(given)}`, { timeout: 180_000 });
  await page
    .locator('.brand')
    .waitFor({ state: 'detached', timeout: 10_000 })
    .catch(() => errors.add('The app has drawn nothing.'));
  await settle();
  return { page, errors, settle };
}

/** What a user would take for it: the topmost thing with this text or label. */
async function tap(page: Page, text: string) {
  for (const exact of [true, false]) {
    const found = page.getByText(text, { exact }).or(page.getByLabel(text, { exact })).locator('visible=true');
    if (await found.count()) return found.last().click({ timeout: 3000 });
  }
  throw new Error(`There is no "${text}" on the screen.`);
}

function fill(page: Page, given: string) {
  const [, placeholder = '', value = ''] = /^(.*?)=(.*)$/s.exec(given) ?? [];
  return page.getByPlaceholder(placeholder).locator('visible=true').last().fill(value, { timeout: 3000 });
}

/** The window grows by what the longest list hides. */
async function unfold(page: Page) {
  const hidden = await page.evaluate(() =>
    Math.max(...[...document.querySelectorAll('*')].map((element) => element.scrollHeight - element.clientHeight)),
  );
  await page.setViewportSize({ width: 390, height: Math.min(844 + hidden, 8000) });
}

const screenNames = (page: Page) =>
  page.evaluate(() => (globalThis as unknown as { screenNames?: string[] }).screenNames ?? []);

async function lookAt(browser: Browser, name: string, params?: string) {
  const { page, errors, settle } = await openScreen(browser, { open: name, with: params, as: values.as });
  if (!(await screenNames(page)).includes(name)) errors.add('No routes.ts registers a screen of this name.');
  try {
    for (const token of tokens) {
      if (token.kind !== 'option' || !token.value) continue;
      if (token.name === 'tap') await tap(page, token.value);
      if (token.name === 'type') await fill(page, token.value);
      await settle();
    }
  } catch (error) {
    errors.add(`--tap or --type: ${(error as Error).message}`);
  }
  if (values.full) {
    await unfold(page);
    await settle();
  }
  await sleep(Number(values.wait ?? 0));
  const picture = await page.screenshot();
  await page.context().close();
  return { name, picture, errors };
}
type Look = Awaited<ReturnType<typeof lookAt>>;

async function lookAtAll(browser: Browser) {
  const { page } = await openScreen(browser, { as: values.as ?? 'owner' });
  const names = await screenNames(page);
  const looks: Look[] = [];
  const rest = names.entries();
  const work = async () => {
    for (const [index, name] of rest) looks[index] = await lookAt(browser, name);
  };
  await Promise.all([work(), work(), work(), work()]);
  return looks;
}

/** Up to forty pictures beside each other, each under its name. */
async function drawSheet(browser: Browser, looks: Look[]) {
  const page = await browser.newPage({ viewport: { width: 1720, height: 100 } });
  const figure = ({ name, picture }: Look) =>
    `<figure><figcaption>${name}</figcaption><img src="data:image/png;base64,${picture.toString('base64')}"></figure>`;
  await page.setContent(`<style>
    body { display: grid; grid-template-columns: repeat(8, 195px); gap: 20px; margin: 10px; background: #cfd3dc; font: 13px sans-serif }
    figure { margin: 0 } figcaption { overflow: hidden; text-overflow: ellipsis; padding: 4px 0 } img { width: 195px }
  </style>${looks.map(figure).join('')}`);
  return page.screenshot({ fullPage: true });
}

function save(file: string, picture: Buffer) {
  writeFileSync(file, picture);
  console.log(file);
}

function tell({ name, errors }: Look) {
  for (const error of errors) console.log(`${name}: ${error.slice(0, 600)}`);
}

async function main() {
  const [name, params] = positionals;
  if (!name && !values.all) return console.log(help);
  await ensureApp();
  const platform = await servePlatform(0);
  const browser = await launchBrowser(platform.port);
  if (values.all) {
    const looks = await lookAtAll(browser);
    looks.forEach(tell);
    for (const [index, part] of chunk(looks, 40).entries()) {
      save(`look/all-${index + 1}.png`, await drawSheet(browser, part));
    }
  } else if (name) {
    const look = await lookAt(browser, name, params);
    tell(look);
    save(values.out ?? `look/${name}.png`, look.picture);
  }
  await browser.close();
  platform.close();
}

function stop() {
  if (existsSync(pidFile)) process.kill(Number(readFileSync(pidFile, 'utf8')));
  rmSync(pidFile, { force: true });
}

mkdirSync('look', { recursive: true });
if (values.stop) stop();
else main();
