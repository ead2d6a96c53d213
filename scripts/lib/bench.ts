import { once } from 'node:events';
import type { Page } from 'playwright-core';
import { expo } from './expo';

export async function buildWeb(folder: string) {
  const bundler = expo(['export', '--platform', 'web', '--output-dir', folder], { stdio: 'ignore' });
  const [code] = await once(bundler, 'exit');
  if (code !== 0) throw new Error('The bundle failed; "npm run build" may tell why.');
}

/** The megabytes that the page's heap holds after a collection. */
export async function heapOf(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return usedSize / 2 ** 20;
}
