import { existsSync } from 'node:fs';
import path from 'node:path';
import { type BrowserContextOptions, chromium } from 'playwright-core';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const folders = String(process.env.PATH).split(path.delimiter);
const found = folders.flatMap((folder) => names.map((name) => path.join(folder, name))).find(existsSync);

/**
 * Chromium from the path, else Chrome where its installer put it; the app finds its platform at another port there. As on
 * a phone, a pull at the top of a page loads that anew.
 */
export const launchBrowser = (platformPort: number) =>
  chromium.launch({
    ...(found ? { executablePath: found } : { channel: 'chrome' }),
    args: [`--host-resolver-rules=MAP localhost:8790 localhost:${platformPort}`, '--pull-to-refresh=1'],
  });

/** The window of a phone, as Chinese users have it. */
export const phone = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  isMobile: true,
  hasTouch: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
} satisfies BrowserContextOptions;
