import { createHash } from 'node:crypto';
import { setTimeout as sleep } from 'node:timers/promises';
import type { SampleAccount } from '@platform/login';
import { resetPlatform } from '@platform/server';
import { uniqBy } from 'es-toolkit';
import type { Browser, BrowserContextOptions, Page, Request } from 'playwright-core';
import type { RouteName } from '@/core/navigation/routes';
import { phone } from './lib/browser';
import { type TakeMoves, watchMoves } from './lib/moves';
import { cancelQuestion, planVisits, signIn, type Visit } from './lib/visits';

declare const takeMoves: TakeMoves;

/** How many pages look for moves side by side; no times are taken here. */
const hands = 4;

const dot = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');
/** These stay open until there is news, or as long as a video plays. */
const isEndless = (request: Request) => request.resourceType() === 'media' || request.url().includes('/im/news');

/**
 * Lets each endpoint of the platform take its own time, as on a slow line, but the same each time; another seed brings
 * another order. The returned function waits until all that was asked is there.
 */
async function slowDown(page: Page, seed: string) {
  const delayOf = (path: string) => 300 + (createHash('md5').update(`${seed} ${path}`).digest().readUInt32BE() % 1500);
  await page.route(/./, async (route) => {
    const request = route.request();
    if (request.resourceType() === 'image') return route.fulfill({ body: dot, contentType: 'image/gif' });
    const { port, pathname } = new URL(request.url());
    if (port === '8790' && !isEndless(request)) await sleep(delayOf(pathname));
    return route.fallback().catch(() => undefined);
  });

  const open = new Set<Request>();
  let last = 0;
  const end = (request: Request) => {
    open.delete(request);
    last = Date.now();
  };
  page.on('request', (request) => isEndless(request) || open.add(request));
  page.on('requestfinished', end);
  page.on('requestfailed', end);
  return async () => {
    last = Date.now() + 100;
    const limit = Date.now() + 9000;
    while (Date.now() < limit && (open.size > 0 || Date.now() - last < 400)) await sleep(50);
  };
}

/** Acts on a slow line, prints what moves then, and tells whether something did. */
async function seeMoves(page: Page, settle: () => Promise<void>, name: string, act: () => Promise<unknown>) {
  await act();
  await settle();
  const moves = await page.evaluate(() => takeMoves());
  // One answer may push away a whole list.
  const rows = moves.slice(0, 5).map(({ name, by, now }) => `"${name}" moves by ${by}, and "${now}" takes its place`);
  if (rows.length > 0) console.log([`  ${name}`, ...new Set(rows)].join('\n    '));
  return rows.length > 0;
}

const openScreen = (page: Page, { name, params }: Visit) =>
  page.evaluate(
    ([name, params]) => {
      takeMoves();
      const given = JSON.parse(params, (_, value) => (value === '()' ? () => undefined : value));
      globalThis.goPage(name as RouteName, given);
    },
    [name, params] as const,
  );

/** What the browser keeps of a login, for further pages. */
async function signedIn(browser: Browser, address: string, account: SampleAccount) {
  const page = await browser.newPage(phone);
  await signIn(page, address, account);
  const storageState = await page.context().storageState();
  await page.close();
  return storageState;
}

/** Opens all states of the screens, and first the tabs, while each answer takes its own time. */
export async function benchMoves(browser: Browser, address: string, areas: string[], seed: string) {
  resetPlatform();
  const plan = await planVisits(areas, (states) => (states.length > 0 ? states : [{}]));
  console.log('What moves under the finger while answers come late (goal: nothing)');
  const seen: boolean[] = [];
  for (const [account, visits] of plan) {
    // Many states differ only in what is tapped.
    const openings = uniqBy(visits, ({ name, params }) => name + params);

    async function search(storageState: BrowserContextOptions['storageState'], hand: number) {
      const page = await browser.newPage({ ...phone, deviceScaleFactor: 1, storageState });
      await page.addInitScript({ content: `globalThis.__name = (marked) => marked; (${watchMoves})()` });
      const settle = await slowDown(page, seed);
      const tab = (name: string) => page.getByRole('tab', { name }).last();
      const start = () => page.goto(address).then(() => tab('首页').waitFor());
      if (hand > 0) await start().then(settle);
      else {
        seen.push(await seeMoves(page, settle, `The start as ${account}`, start));
        for (const name of ['知识库', '共享仓', '我的', '首页'])
          seen.push(
            await seeMoves(page, settle, `${name} as ${account}`, () =>
              tab(name).evaluate((one: HTMLElement) => one.click()),
            ),
          );
      }
      for (let opening = openings.shift(); opening; opening = openings.shift()) {
        const name = `${opening.name} ${opening.params.slice(0, 100)}`;
        seen.push(await seeMoves(page, settle, name, () => openScreen(page, opening)));
        await page.evaluate(() => globalThis.goBack(Number.POSITIVE_INFINITY));
        await page.evaluate(cancelQuestion);
        await settle();
      }
      await page.close();
    }

    // On a busy computer a page may not come in time: the others then take its screens.
    const tell = ({ message }: Error) => console.log(`  A page as ${account} has ended early. ${message}`);
    const storageState = await signedIn(browser, address, account).catch(tell);
    if (storageState)
      await Promise.all(Array.from({ length: hands }, (_, hand) => search(storageState, hand).catch(tell)));
    if (openings.length > 0) console.log(`  ${openings.length} openings as ${account} are left out.`);
  }
  console.log(`  ${seen.filter(Boolean).length} of ${seen.length} openings`);
}
