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

/** The megabytes of that heap which are the engine's own: what it has compiled of the app's code, and its notes on it. */
export async function compiledOf(page: Page) {
  const session = await page.context().newCDPSession(page);
  const chunks: string[] = [];
  session.on('HeapProfiler.addHeapSnapshotChunk', ({ chunk }) => chunks.push(chunk));
  await session.send('HeapProfiler.takeHeapSnapshot');
  await session.detach();
  const { snapshot, nodes } = JSON.parse(chunks.join(''));
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const [type, size, code] = [fields.indexOf('type'), fields.indexOf('self_size'), types[0].indexOf('code')];
  let bytes = 0;
  for (let at = 0; at < nodes.length; at += fields.length) if (nodes[at + type] === code) bytes += nodes[at + size];
  return bytes / 2 ** 20;
}
