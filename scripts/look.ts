/*
 * Takes pictures of the app's screens in a browser the size of a phone. The app's dev server
 * outlives the run, while the platform and the browser are started here and closed at the end. The
 * app is loaded once, and the shots follow one another in that same page, each opening its screen,
 * waiting for rest, doing its taps and inputs, and waiting again. A single picture is saved as it
 * is; with `--all` they are gathered into sheets.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { parseArgs } from 'node:util';
import { servePlatform } from '@platform/serve';
import { resetPlatform } from '@platform/server';
import { areaFolders, paramsOf, type Sample, samplesIn } from '@test/samples';
import { chunk, once } from 'es-toolkit';
import type { Browser, Page, Request } from 'playwright-core';
import { launchBrowser, phone } from './lib/browser';
import { ensureApp, stopApp } from './lib/lookServer';

const help = `Saves a picture of a screen as it looks on a phone.

  npm run look -- SaleOrderDetailPage                the screen with its first sample
  npm run look -- SaleOrderDetailPage:shipped        with another of its area's samples.ts
  npm run look -- ErpTab '{"screen":"数据"}'          with other parameters
  npm run look -- --all sales Login                  sheets of these areas and screens; without names, of all

  --as staff            another sample account, or nobody
  --tap 新增            presses something first, by its text or label; repeatable
  --type 手机号=138     fills a field first, by its placeholder; repeatable, in the order given
  --text 1.3            with the phone's text so much larger, up to 1.3
  --wait 500            waits some more milliseconds before the picture
  --full                makes the window as high as the screen's content
  --out file.png        in place of look/<screen>.png
  --stop                ends the app's server, which otherwise waits five minutes for the next picture`;

/**
 * Set in `main` before `openApp` reads it for the page's address.
 */
let port: number;

/**
 * The tokens keep the order in which `--tap` and `--type` were mixed; `values` holds a separate
 * list for each and loses it.
 */
const { values, positionals, tokens } = parseArgs({
  allowPositionals: true,
  tokens: true,
  options: {
    as: { type: 'string' },
    tap: { type: 'string', multiple: true },
    type: { type: 'string', multiple: true },
    text: { type: 'string' },
    wait: { type: 'string' },
    full: { type: 'boolean' },
    out: { type: 'string' },
    all: { type: 'boolean' },
    stop: { type: 'boolean' },
  },
});

/** In a browser the texts that stop growing at 1.3 would go on. */
const textSize = Math.min(Number(values.text ?? 1), 1.3);

/** What `shell/debugEntry.ts` offers in the page. */
declare const look: {
  screensByFolder: Record<string, string[]>;
  close: () => Promise<void>;
  open: (name: string, params: string, as?: string) => Promise<void>;
};

/** Loads the app, and tells when it has come to rest. */
async function openApp(browser: Browser) {
  // On a sheet the pictures are small anyway.
  const page = await browser.newPage({ ...phone, ...(values.all && { deviceScaleFactor: 1 }) });
  // Shared by the listeners, `settle` and `lookAt`, which prints and clears it after each picture.
  // What goes wrong while the app starts is therefore printed under the first screen.
  const errors = new Set<string>();
  const open = new Set<Request>();
  let last = Date.now();
  const ended = (request: Request) => {
    open.delete(request);
    last = Date.now();
  };
  // A film is loaded for as long as it plays, and the line to the chat service stays open.
  const isEndless = (request: Request) => request.resourceType() === 'media' || request.url().includes('/im/news');
  page.on('request', (request) => isEndless(request) || open.add(request));
  page.on('requestfinished', ended);
  page.on('requestfailed', ended);
  page.on('pageerror', (error) => errors.add(String(error)));
  page.on('console', (message) => message.type() === 'error' && errors.add(message.text()));
  page.on('response', async (response) => {
    // The bundler tells in its answer which file it can't read.
    if (response.status() === 500) errors.add((await response.json().catch(() => ({}))).message ?? response.url());
  });
  // Files that are saved meanwhile don't change the picture.
  await page.routeWebSocket(/./, () => undefined);

  /** The time that the bundler takes doesn't count: the first time it may be minutes. */
  async function until(isDone: () => Promise<boolean>) {
    // While a bundle is on its way the end moves to 15 s from now, though never past five minutes
    // in all. A bundle that arrives after 40 s leaves the page until about 55 s.
    const limit = Date.now() + 300_000;
    for (let end = Date.now() + 15_000; Date.now() < Math.min(end, limit); await sleep(100)) {
      if (await isDone()) return true;
      if ([...open].some((request) => request.url().includes('.bundle'))) end = Date.now() + 15_000;
    }
    return false;
  }

  const spinner = page.getByLabel('加载中').filter({ visible: true });
  // With `mayWait`, a spinner that is still there after more than 3 s without requests counts as
  // part of the picture.
  async function settle(mayWait = false) {
    // What the last tap has opened slides in for 300 ms.
    last = Date.now() + 100;
    // With no request at all, quiet comes 400 ms after the call: `last` lies 100 ms ahead, and
    // more than 300 ms must pass since then. A request that ends sets `last` to that moment.
    const isQuiet = () => open.size === 0 && Date.now() - last > 300;
    const hasSettled = await until(async () => {
      if (!isQuiet()) return false;
      // On a busy computer the page may be silent only because it is still at work.
      await page.evaluate('new Promise((resolve) => requestIdleCallback(resolve, { timeout: 1000 }))');
      const hasWaited = mayWait && Date.now() - last > 3000;
      // Asked again, because a request may have begun during the waits above.
      return (hasWaited || (await spinner.count()) === 0) && isQuiet();
    });
    // Noted, not thrown, so that the picture is still taken and shows what hangs.
    if (!hasSettled) errors.add('It is still loading.');
  }

  await page.goto(`http://localhost:${port}/?as=nobody&text=${textSize}`, { timeout: 300_000 });
  // Unlike a zoom, this leaves pictures and gaps as they are, as a phone does.
  await page.addStyleTag({ content: `html { text-size-adjust: ${textSize * 100}% !important }` });
  // The page's `look` is the sign that the app runs; the calls below need it. If it doesn't come,
  // the errors noted so far are added to the message.
  if (!(await until(() => page.evaluate(() => 'look' in globalThis)))) {
    throw new Error(["The app doesn't start.", ...errors].join('\n'));
  }
  const screensByFolder = await page.evaluate(() => look.screensByFolder);
  return { page, errors, settle, screensByFolder };
}
type App = Awaited<ReturnType<typeof openApp>>;

/** What a user would take for it: the topmost thing with this text or label. */
async function tap(page: Page, text: string) {
  // What has just come up takes no taps yet.
  await page.waitForTimeout(300);
  // An exact match goes first, so "新增" doesn't press a "新增客户" that is also shown; part of a text
  // will do only when nothing matches whole. Of several, the last in the document is taken, which
  // tends to lie on top.
  for (const exact of [true, false]) {
    const shown = page.locator(':not([aria-hidden=true] *)').locator('visible=true');
    const found = page.getByText(text, { exact }).or(page.getByLabel(text, { exact })).and(shown);
    if (await found.count()) return found.last().click({ timeout: 3000 });
  }
  throw new Error(`There is no "${text}" on the screen.`);
}

function fill(page: Page, given: string) {
  // The first "=" divides, so "备注=a=b" fills "a=b" into the field "备注".
  const [, placeholder = '', value = ''] = /^(.*?)=(.*)$/s.exec(given) ?? [];
  return page.getByPlaceholder(placeholder).locator('visible=true').last().fill(value, { timeout: 3000 });
}

/** The window grows by what the longest list hides. */
async function unfold(page: Page) {
  // The largest overflow of any one element, not the sum: with 1200 hidden pixels the window
  // becomes 2044 high. It stops at 8000.
  const hidden = await page.evaluate(() =>
    Math.max(...[...document.querySelectorAll('*')].map((element) => element.scrollHeight - element.clientHeight)),
  );
  await page.setViewportSize({ width: 390, height: Math.min(844 + hidden, 8000) });
}

/** One state of one screen. */
interface Shot {
  screen: string;
  state?: string;
  sample: Sample;
}

/** An area whose samples can't be read keeps no other from its pictures. */
const samples = once(() =>
  areaFolders().map((folder) => {
    try {
      return samplesIn(folder);
    } catch (error) {
      console.log(`${folder}/samples.ts: ${error}`);
      return {};
    }
  }),
);

/**
 * Gives at least one shot, so the caller for a single picture can take the first. Without a state
 * after the colon all the screen's samples come, in their order. A screen without samples gets an
 * empty one, but a state that doesn't exist is an error.
 */
function shotsOf(given: string): [Shot, ...Shot[]] {
  const [screen = '', wanted] = given.split(':');
  const states = samples().flatMap((area) => Object.entries(area[screen] ?? {}));
  const [first, ...others] = states
    .filter(([state]) => !wanted || state === wanted)
    .map(([state, sample]) => ({ screen, state, sample }));
  if (first) return [first, ...others];
  if (wanted)
    throw new Error(`${screen} has no sample "${wanted}". It has: ${states.map(([state]) => state).join(', ')}`);
  return [{ screen, sample: {} }];
}

async function lookAt({ page, errors, settle, screensByFolder }: App, { screen, state, sample }: Shot) {
  const name = state ? `${screen}:${state}` : screen;
  const as = (values.as as Sample['as']) ?? sample.as;
  // Only noted here; the steps below are tried all the same.
  if (!Object.values(screensByFolder).flat().includes(screen))
    errors.add('No routes.ts registers a screen of this name.');
  try {
    // All shots share one page and one platform, so the last screen is closed and the platform
    // reset before the next opens. Otherwise what one shot has changed could show in another.
    await page.evaluate(() => look.close());
    resetPlatform();
    const params = (await paramsOf({ ...sample, as })) ?? {};
    // JSON would drop a function without a word, so "()" takes its place.
    const text = JSON.stringify(params, (_, value) => (typeof value === 'function' ? '()' : value));
    await page.evaluate((given) => look.open(...given), [screen, text, as] as const);
    await settle(sample.waits);
    // The sample's own taps come before those of the command line, which start from the state that
    // the sample describes.
    for (const text of sample.tap ?? []) {
      await tap(page, text);
      await settle(sample.waits);
    }
    for (const token of tokens) {
      // Passes over names of screens and options such as `--wait`, which are tokens as well.
      if (token.kind !== 'option' || !token.value || !['tap', 'type'].includes(token.name)) continue;
      if (token.name === 'tap') await tap(page, token.value);
      if (token.name === 'type') await fill(page, token.value);
      await settle();
    }
  } catch (error) {
    // A failed step ends the steps but not the shot: the picture shows how far it came, and a
    // sheet goes on with its next screen.
    errors.add((error as Error).message);
  }
  if (values.full) {
    await unfold(page);
    await settle();
  }
  await sleep(Number(values.wait ?? 0));
  const picture = await page.screenshot();
  // The next shot uses the same page and must find it at its usual height.
  if (values.full) await page.setViewportSize({ width: 390, height: 844 });
  for (const error of errors) console.log(`${name}: ${error.slice(0, 600)}`);
  errors.clear();
  return { name, picture };
}
type Look = Awaited<ReturnType<typeof lookAt>>;

/** The screens of the areas among these names, and the other names as they are. */
function screensNamed({ screensByFolder }: App, names: string[]) {
  const folders = Object.entries(screensByFolder);
  if (names.length === 0) return folders.flatMap(([, screens]) => screens);
  return names.flatMap((name) => {
    // The slashes at both ends let only whole parts of a path match: "sales" fits `features/sales`
    // but not `features/presales`.
    const areas = folders.filter(([folder]) => `/${folder}/`.includes(`/${name}/`));
    return areas.length > 0 ? areas.flatMap(([, screens]) => screens) : [name];
  });
}

/** Pictures beside each other, each under its name, large enough to be read. */
async function drawSheet(browser: Browser, looks: Look[]) {
  // A figure takes 300 pixels with its margins and the body's margins take 20, so two pictures
  // need 620, and six or more 1820. The height hardly matters, as the full page is captured.
  const page = await browser.newPage({ viewport: { width: 20 + Math.min(looks.length, 6) * 300, height: 100 } });
  const figure = ({ name, picture }: Look) =>
    `<figure><figcaption>${name}</figcaption><img src="data:image/png;base64,${picture.toString('base64')}"></figure>`;
  await page.setContent(`<style>
    body { display: flex; flex-wrap: wrap; margin: 10px; background: #cfd3dc; font: 14px sans-serif }
    figure { margin: 4px 7px; width: 286px } figcaption { overflow: hidden; text-overflow: ellipsis; padding: 4px 0 } img { width: 100% }
  </style>${looks.map(figure).join('')}`);
  const sheet = await page.screenshot({ fullPage: true });
  await page.context().close();
  return sheet;
}

function save(file: string, picture: Buffer) {
  writeFileSync(file, picture);
  console.log(file);
}

async function takePictures(browser: Browser) {
  const app = await openApp(browser);
  if (values.all) {
    // Named after the first name given: `features/sales` becomes `sales`, and `Login:error`
    // becomes `Login-error`.
    const file = path.basename(positionals[0] ?? 'all').replace(':', '-');
    const shots = screensNamed(app, positionals).flatMap(shotsOf);
    // Twelve pictures make two rows of six. Thirty shots give sheets of 12, 12 and 6, numbered
    // from 1.
    for (const [index, part] of chunk(shots, 12).entries()) {
      const looks: Look[] = [];
      for (const shot of part) looks.push(await lookAt(app, shot));
      save(`look/${file}-${index + 1}.png`, await drawSheet(browser, looks));
    }
    return;
  }
  const [name = '', params] = positionals;
  const [shot] = shotsOf(name);
  // Parameters from the command line replace the whole sample except its account, so its taps and
  // waits fall away too.
  const given = params && { screen: shot.screen, sample: { as: shot.sample.as, params: JSON.parse(params) } };
  const { picture } = await lookAt(app, given || shot);
  save(values.out ?? `look/${name.replace(':', '-')}.png`, picture);
}

async function main() {
  if (values.stop) return stopApp();
  if (positionals.length === 0 && !values.all) return console.log(help);
  port = await ensureApp();
  const platform = await servePlatform(0);
  // Comes after the platform, whose port must be known to lead the app's requests there.
  const browser = await launchBrowser(platform.port);
  try {
    await takePictures(browser);
  } finally {
    await browser.close();
    platform.close();
  }
}

// Must exist before `main` runs: the lease and log of the app's server are written here, as are
// the pictures unless `--out` names another place.
mkdirSync('look', { recursive: true });
main().catch((error) => {
  console.error(error.message);
  process.exit(1);
});
