import type { RouteName } from '@/core/navigation/routes';
import './lib/settings';
import { mkdtempSync, rmSync } from 'node:fs';
import { availableParallelism, loadavg, tmpdir } from 'node:os';
import path from 'node:path';
import { parseArgs } from 'node:util';
import { serveStatic } from '@hono/node-server/serve-static';
import { listen, servePlatform } from '@platform/serve';
import { intersection } from 'es-toolkit';
import { Hono } from 'hono';
import type { Browser, Page } from 'playwright-core';
import { benchMoves } from './benchMoves';
import { buildWeb, compiledOf, heapOf } from './lib/bench';
import { launchBrowser, phone } from './lib/browser';
import { type Leftovers, watchLeftovers } from './lib/leftovers';
import { cancelQuestion, planVisits, signIn, usualOf, type Visit } from './lib/visits';

// Opens and closes the built app's screens: how soon each is there, what it leaves behind, and what moves under the finger
// while answers come late.
// `npm run bench:screens -- sales wallet` takes these areas only; `--built dist/web` takes a finished build; `--late` does
// only the last part, and `--seed 2` lets the answers come in another order there.

const rounds = 3;
const { values, positionals: areas } = parseArgs({
  allowPositionals: true,
  options: { built: { type: 'string' }, late: { type: 'boolean' }, seed: { type: 'string', default: '1' } },
});

declare const leftovers: Leftovers;

/** Milliseconds to the screen's first frame and to the first without a spinner; none if it did not come. */
const openAndClose = (page: Page, visit: Visit, round: number) =>
  page.evaluate(
    async ({ name, params, owner }) => {
      // A covered screen keeps its room, but is hidden.
      const isShown = (one: Element) => one.checkVisibility({ visibilityProperty: true });
      const isAnyShown = (label: string) => [...document.querySelectorAll(`[aria-label=${label}]`)].some(isShown);
      const tabs = document.querySelector('[role=tab]');
      const areTabsShown = () => Boolean(tabs && isShown(tabs));
      const isSpinning = () => isAnyShown('加载中');
      // A message that is sent as a frame begins arrives when that frame has been drawn.
      const drawn = () =>
        new Promise((resolve) => {
          const { port1, port2 } = new MessageChannel();
          port1.onmessage = () => resolve(port1.close());
          port2.postMessage(0);
        });
      async function until(isThere: () => boolean, limit: number) {
        for (const end = performance.now() + limit; performance.now() < end; ) {
          await new Promise(requestAnimationFrame);
          if (!isThere()) continue;
          await drawn();
          return performance.now() - start;
        }
        return undefined;
      }

      const given = JSON.parse(params, (_, value) => (value === '()' ? () => undefined : value));
      leftovers.own(owner);
      const start = performance.now();
      globalThis.goPage(name as RouteName, given);
      const frame = await until(() => !areTabsShown(), 3000);
      // biome-ignore lint/performance/useDomNodeTextContent: only what is shown counts.
      const isBare = !isAnyShown('返回') && document.body.innerText.trim() === '';
      const filled = frame && (isSpinning() ? await until(() => !isSpinning(), 3000) : frame);
      // Its effects have to run before it can leave anything.
      await until(() => false, 50);
      leftovers.own();
      globalThis.goBack(Number.POSITIVE_INFINITY);
      if (!(await until(areTabsShown, 10_000))) throw new Error(`${name} does not close.`);
      await until(() => leftovers.of(owner).length === 0, 300);
      const left = leftovers.of(owner);
      return { name, frame, filled, isBare, left };
    },
    { ...visit, owner: `${visit.name} ${round}` },
  );
type Result = Awaited<ReturnType<typeof openAndClose>>;

function printTimes(title: string, results: Result[], key: 'frame' | 'filled') {
  // What never came counts as the slowest.
  const sorted = results
    .map((result) => ({ name: result.name, time: Math.round(result[key] ?? Number.POSITIVE_INFINITY) }))
    .sort((one, other) => one.time - other.time || 0);
  const shown = (time = 0) => (Number.isFinite(time) ? `${time} ms` : 'not in 3 s');
  const at = (share: number) => shown(sorted[Math.ceil(sorted.length * share) - 1]?.time);
  const slowest = sorted.slice(-5).map(({ name, time }) => `${name} ${shown(time)}`);
  console.log(`  ${title}: median ${at(0.5)}, 95th percentile ${at(0.95)}; slowest: ${slowest.reverse().join(', ')}`);
}

/** Three rounds with one account; gives back the results of each. */
async function measure(page: Page, visits: Visit[]) {
  const all: Result[][] = [];
  const heaps: { whole: number; data: number }[] = [];
  await page.evaluate(() => leftovers.rest());
  for (let round = 1; round <= rounds; round++) {
    const results: Result[] = [];
    for (const visit of visits) {
      results.push(await openAndClose(page, visit, round));
      await page.evaluate(cancelQuestion);
    }
    all.push(results);
    const whole = await heapOf(page);
    const data = whole - (await compiledOf(page));
    heaps.push({ whole, data });
    const load = `load ${loadavg()[0]?.toFixed(1)} on ${availableParallelism()} cores`;
    console.log(`  round ${round}, ${load}: ${whole.toFixed(1)} MB in use, ${data.toFixed(1)} without compiled code`);
  }
  const growth = (key: 'whole' | 'data') =>
    (((heaps.at(-1)?.[key] ?? 0) / (heaps[0]?.[key] ?? 0) - 1) * 100).toFixed(1);
  console.log(
    `  memory has grown by ${growth('whole')} % (goal: at most 10), without compiled code by ${growth('data')} %`,
  );

  const left = new Set(all.flat().flatMap(({ name, left }) => left.map((what) => `${name}: ${what}`)));
  console.log([`  left 300 ms after closing (goal: nothing): ${left.size}`, ...left].join('\n    '));
  // Also what began as a screen closed, or by a late answer, and so is booked to none. The tabs' own delays run out first.
  await page.waitForTimeout(5000);
  let lasting = await page.evaluate(() => leftovers.of());
  // A carousel's turn or a request is over at one of the next looks.
  for (let look = 0; look < 3; look++) {
    await page.waitForTimeout(400);
    lasting = intersection(lasting, await page.evaluate(() => leftovers.of()));
  }
  console.log(
    [`  running at the end, but not at the start (goal: nothing): ${lasting.length}`, ...lasting].join('\n    '),
  );
  return all;
}

function printRound(round: number, results: Result[]) {
  console.log(`Round ${round}, all ${results.length} screens`);
  printTimes('first frame (goal: 95 of 100 within 100 ms)', results, 'frame');
  printTimes('without a spinner', results, 'filled');
  const bare = results.filter(({ isBare }) => isBare).map(({ name }) => name);
  console.log(`  first frame with neither a way back nor a text: ${bare.join(', ') || 'none'}`);
}

/** Opens the screens again and again, each in its usual state, and prints the times and what is left. */
async function benchTimes(browser: Browser, address: string) {
  const results: Result[][][] = [];
  for (const [account, screens] of await planVisits(areas, usualOf)) {
    const page = await browser.newPage(phone);
    // The runner marks functions with a helper that the page doesn't have.
    await page.addInitScript({ content: `globalThis.__name = (marked) => marked; (${watchLeftovers})()` });
    await signIn(page, address, account);
    console.log(`As ${account}, ${screens.length} screens`);
    results.push(await measure(page, screens));
    await page.close();
  }
  for (let round = 0; round < rounds; round++)
    printRound(
      round + 1,
      results.flatMap((all) => all[round] ?? []),
    );
}

async function main() {
  const root = values.built ?? mkdtempSync(path.join(tmpdir(), 'velquor-screens-'));
  if (!values.built) {
    process.on('exit', () => rmSync(root, { recursive: true, force: true }));
    await buildWeb(root);
  }
  const site = await listen(0, new Hono().use(serveStatic({ root })).fetch);
  const address = `http://localhost:${site.port}`;
  const browser = await launchBrowser((await servePlatform(0)).port);
  try {
    if (!values.late) await benchTimes(browser, address);
    await benchMoves(browser, address, areas, values.seed);
  } finally {
    await browser.close();
  }
  process.exit();
}

main().catch((error) => {
  console.error(error.message);
  process.exit(1);
});
