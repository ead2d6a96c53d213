import '../scripts/lib/settings';
import assert from 'node:assert/strict';
import type { TestContext } from 'node:test';
import { serveStatic } from '@hono/node-server/serve-static';
import { listen, servePlatform } from '@platform/serve';
import { resetPlatform } from '@platform/server';
import { shiftClock, wayToStart } from '@test/clock';
import { Hono } from 'hono';
import type { BrowserContext, Page } from 'playwright-core';
import { launchBrowser, phone } from '../scripts/lib/browser';

declare const showKeyboard: (isUp: boolean) => void;

// The platform and every phone share the tests' clock.
const way = wayToStart();
shiftClock(way);

/** As on a phone, a keyboard takes its room from the window while a field is in use, which scrolls into the rest. */
async function addKeyboard(page: Page) {
  const { width, height } = phone.viewport;
  // One after the other: a size that is set while another is on its way is lost.
  let sizes = Promise.resolve();
  await page.exposeFunction('showKeyboard', (isUp: boolean) => {
    sizes = sizes.then(() => page.setViewportSize({ width, height: isUp ? height - 394 : height }));
    return sizes;
  });
  await page.addInitScript(() => {
    const fields = ':is(input, textarea, [contenteditable=true]):not([type=file], [type=checkbox], [readonly])';
    // Also after the focus has gone from one field to the next.
    for (const change of ['focusin', 'focusout']) {
      addEventListener(change, () => setTimeout(() => showKeyboard(Boolean(document.activeElement?.matches(fields)))));
    }
    addEventListener('resize', () => document.activeElement?.scrollIntoView({ block: 'nearest' }));
  });
}

/** Opens the built app in a phone's window, with a platform of its own. A script error in the app fails the story. */
export async function openApp(t: TestContext, { allowedError }: { allowedError?: RegExp } = {}) {
  resetPlatform();
  const platform = await servePlatform(0);
  const site = await listen(0, new Hono().use(serveStatic({ root: 'dist/web' })).fetch);
  const browser = await launchBrowser(platform.port);
  const errors: string[] = [];
  t.after(async () => {
    await browser.close();
    site.close();
    platform.close();
    assert.deepEqual(
      errors.filter((text) => !allowedError?.test(text)),
      [],
    );
  });

  /** Another phone, with nobody logged in; or a further window in the browser of one. */
  async function openPhone(context?: BrowserContext) {
    const page = await (context ?? (await browser.newContext(phone))).newPage();
    await page.addInitScript(shiftClock, way);
    await addKeyboard(page);
    page.setDefaultTimeout(30_000);
    page.on('pageerror', (error) => errors.push(String(error)));
    page.on('console', (message) => {
      const text = message.text();
      if (message.type() === 'error' && !text.startsWith('Failed to load resource')) errors.push(text);
    });
    await page.goto(`http://localhost:${site.port}`);
    return page;
  }
  return { page: await openPhone(), openPhone };
}
