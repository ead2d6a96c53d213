import { rmSync } from 'node:fs';
import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { lastSmsCode } from '@platform/login';
import { servePlatform } from '@platform/serve';
import { Hono } from 'hono';
import type { Page } from 'playwright-core';
import { launchBrowser, phone } from './lib/browser';
import { expo } from './lib/expo';

// Scrolls through 10,000 goods rows of the built app, and counts late frames, blank places and memory.

const folder = 'build/bench-list';
const port = 8797;
const rows = 10_000;

async function build() {
  const settings = { ...JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || '{}'), isDebug: true };
  const made = expo(['export', '--platform', 'web', '--output-dir', folder], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, EXPO_PUBLIC_SETTINGS: JSON.stringify(settings) },
  });
  const code = await new Promise((resolve) => made.once('exit', resolve));
  if (code !== 0) throw new Error('The app could not be built.');
}

async function logIn(page: Page) {
  const number = '13800000001';
  await page.getByPlaceholder('请输入手机号').fill(number);
  await page.getByText('获取验证码').click();
  while (!lastSmsCode(number)) await page.waitForTimeout(50);
  await page.getByPlaceholder('请输入验证码').fill(lastSmsCode(number));
  await page.getByText('我已阅读并同意').click();
  await page.getByRole('button', { name: '登录', exact: true }).click();
  await page.getByRole('tab').first().waitFor();
}

/** Scrolls on by `step` points a frame until row `last` is reached. */
const scrollTo = (page: Page, last: number, step: number) =>
  page.evaluate(
    ([end = 0, distance = 0]) =>
      new Promise<{ frames: number; late: number; slowest: number; blank: number }>((resolve) => {
        const hidden = (element: Element) => element.scrollHeight - element.clientHeight;
        const scroller = [...document.querySelectorAll('*')].reduce((a, b) => (hidden(a) >= hidden(b) ? a : b));
        const rowAt = (y: number) =>
          /(\d+) · VQ/.exec(document.elementFromPoint(195, y)?.closest('[data-testid=row]')?.textContent ?? '');
        const seen = { frames: 0, late: 0, slowest: 0, blank: 0 };
        let before = performance.now();
        const frame = (now: number) => {
          const took = now - before;
          before = now;
          seen.frames += 1;
          // The clock of a frame wavers a little around the 16.7 ms of a screen.
          if (took > 17.7) seen.late += 1;
          seen.slowest = Math.max(seen.slowest, Math.round(took));
          // Between two rows there is a gap, so one of two places must show a row.
          const shown = rowAt(500) ?? rowAt(530);
          if (!shown) seen.blank += 1;
          if (Number(shown?.[1] ?? 0) >= end) return resolve(seen);
          scroller.scrollTop += distance;
          requestAnimationFrame(frame);
        };
        requestAnimationFrame(frame);
      }),
    [last, step],
  );

async function memory(page: Page) {
  const client = await page.context().newCDPSession(page);
  await client.send('HeapProfiler.collectGarbage');
  await client.send('Performance.enable');
  const { metrics } = await client.send('Performance.getMetrics');
  const read = (name: string) => metrics.find((metric) => metric.name === name)?.value ?? 0;
  return { heap: `${(read('JSHeapUsedSize') / 2 ** 20).toFixed(1)} MB`, nodes: read('Nodes') };
}

async function main() {
  console.log('Building the app …');
  await build();
  const platform = await servePlatform(0);
  const site = serve({ fetch: new Hono().use(serveStatic({ root: folder })).fetch, port });
  const browser = await launchBrowser(platform.port);
  const page = await browser.newPage(phone);
  // The runner marks functions with a helper that the page doesn't have.
  await page.addInitScript('globalThis.__name = (given) => given');
  await page.goto(`http://localhost:${port}/`);
  await logIn(page);
  await page.evaluate(
    (params) =>
      (globalThis as unknown as { goPage: (name: string, params: object) => void }).goPage('ListTests', params),
    { count: rows, per_page: 100 },
  );
  await page.getByText('1 · VQ', { exact: false }).first().waitFor();

  for (const [last, step] of [
    [1000, 60],
    [rows - 10, 600],
  ] as const) {
    const { frames, late, slowest, blank } = await scrollTo(page, last, step);
    const { heap, nodes } = await memory(page);
    const drawn = await page.getByTestId('row').count();
    console.log(
      `to row ${last}, ${step * 60} points a second: ${late} of ${frames} frames over 16.7 ms (slowest ${slowest} ms), ` +
        `${blank} blank; then ${heap}, ${nodes} nodes, ${drawn} rows drawn`,
    );
  }
  await browser.close();
  platform.close();
  site.close();
  rmSync(folder, { recursive: true });
}

main();
