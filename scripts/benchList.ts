import type { RouteName } from '@/core/navigation/routes';
import './lib/settings';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import { daysAgo } from '@platform/clock';
import { marketGoods } from '@platform/market/records';
import { listen, servePlatform } from '@platform/serve';
import { currentWorld, resetPlatform } from '@platform/server';
import { codesOf, type Goods } from '@platform/world/goods';
import { Hono } from 'hono';
import type { Page } from 'playwright-core';
import { logIn } from '../e2e/logIn';
import { benchRoom } from './benchRoom';
import { buildWeb, heapOf } from './lib/bench';
import { launchBrowser, phone } from './lib/browser';

// Scrolls through the built app's longest lists, and counts late frames, blank places and memory.
// `npm run bench -- market` takes one list only, `npm run bench -- room` only the busy live room.
// `npm run bench -- market whole` keeps a reader's pace to the list's end, which takes some minutes.

const folder = mkdtempSync(path.join(tmpdir(), 'velquor-list-'));

/** Puts so many goods at the top of the market, with their places in their titles. */
function fillMarket(count: number) {
  const world = currentWorld();
  const models = marketGoods(world);
  const updated_at = daysAgo(-1);
  for (let place = 1; place <= count; place += 1) {
    const model = models[place % models.length] as Goods;
    const codes = codesOf(900_000 - place);
    const goods_title = `VQ${place} ${model.goods_title}`;
    world.goods.push({ ...model, ...codes, goods_title, updated_at });
  }
}

const lists = {
  stock: { rows: 10_000, fill: fillShelf, testId: 'row', name: 'ErpGoodsList', params: undefined },
  market: { rows: 5000, fill: fillMarket, testId: 'goods', name: 'Tabbar', params: { screen: 'PurchaseTabGoodsList' } },
};

interface Way {
  testId: string;
  /** Up to which row, and by how many points a frame. */
  last: number;
  step: number;
}

/** The owner's shelf holds its sample goods over and over, each with its place in the list as its code. */
function fillShelf(rows: number) {
  const world = currentWorld();
  const samples = world.goods.filter(({ shop_id, goods_status_v2 }) => shop_id === 101 && goods_status_v2 === 2);
  const in_stock_time = samples[0]?.in_stock_time ?? '';
  world.goods = Array.from({ length: rows }).flatMap((_, index) => {
    const goods = samples[index % samples.length];
    return goods ? { ...goods, ...codesOf(100_000 - index), stock_code: `VQ${index + 1}`, in_stock_time } : [];
  });
}

const scrollOn = (page: Page, way: Way) =>
  page.evaluate(({ testId, last, step }) => {
    // The tabs behind the screen have lists too.
    let around: Element | null | undefined = [...document.querySelectorAll(`[data-testid=${testId}]`)].at(-1);
    while (around && !/auto|scroll/.test(getComputedStyle(around).overflowY)) around = around.parentElement;
    const list = around as Element;
    const rowAt = (y: number) => {
      const row = document.elementFromPoint(150, y)?.closest(`[data-testid=${testId}]`);
      return Number(/VQ(\d+)/.exec(row?.textContent ?? '')?.[1] ?? 0);
    };
    const seen = { frames: 0, late: 0, slowest: 0, blank: 0, reached: 0 };
    return new Promise<typeof seen>((resolve) => {
      let before = performance.now();
      const giveUp = before + 900_000;
      const look = (now: number) => {
        const took = now - before;
        before = now;
        seen.frames += 1;
        // The beat of a screen that shows 60 frames a second wavers by some tenths.
        if (took > 17.7) seen.late += 1;
        seen.slowest = Math.max(seen.slowest, Math.round(took));
        // The gap between two rows is no blank.
        const row = rowAt(500) || rowAt(530);
        if (!row) seen.blank += 1;
        seen.reached = row || seen.reached;
        if (row >= last || now > giveUp) return resolve(seen);
        list.scrollTop += step;
        requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    });
  }, way);

const memory = async (page: Page) => `${(await heapOf(page)).toFixed(1)} MB`;

async function main() {
  await buildWeb(folder);
  const platform = await servePlatform(0);
  const site = await listen(0, new Hono().use(serveStatic({ root: folder })).fetch);
  const browser = await launchBrowser(platform.port);
  async function openApp() {
    const page = await browser.newPage(phone);
    // The runner marks functions with a helper that the page doesn't have.
    await page.addInitScript({ content: 'globalThis.__name = (marked) => marked' });
    await page.goto(`http://localhost:${site.port}`);
    await logIn(page, '13800000001');
    await page.getByRole('tab').first().waitFor();
    return page;
  }
  const [wanted, extent] = process.argv.slice(2);
  for (const [list, { rows, fill, testId, ...opened }] of Object.entries(lists)) {
    if (wanted && wanted !== list) continue;
    resetPlatform();
    fill(rows);
    const page = await openApp();
    await page.evaluate(({ name, params }) => globalThis.goPage(name as RouteName, params), opened);
    // The home's feed begins with the same goods as the market.
    await page.getByRole('tab', { name: '首页', selected: true }).waitFor({ state: 'hidden' });
    await page
      .getByTestId(testId)
      .and(page.locator(':not([aria-hidden=true] *)'))
      .filter({ hasText: /VQ1(?!\d)/ })
      .last()
      .waitFor();

    // As one reads, then in a hurry.
    const end = rows - 10;
    const usual = [
      { last: 1000, step: 60 },
      { last: end, step: 600 },
    ];
    for (const way of extent === 'whole' ? [{ last: end, step: 60 }] : usual) {
      const { frames, late, slowest, blank, reached } = await scrollOn(page, { ...way, testId });
      const drawn = await page.getByTestId(testId).count();
      console.log(`${list}, to row ${reached}, at ${way.step * 60} points a second:`);
      console.log(`  ${late} of ${frames} frames over 16.7 ms, the slowest ${slowest} ms; ${blank} with a blank place`);
      console.log(`  ${await memory(page)} in use, ${drawn} rows drawn`);
    }
    await page.close();
  }
  if (!wanted || wanted === 'room') {
    resetPlatform();
    const page = await openApp();
    await benchRoom(page, () => memory(page));
  }
  await browser.close();
  rmSync(folder, { recursive: true });
  process.exit();
}

main();
